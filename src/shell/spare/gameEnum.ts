// The enums of `gameEnum.ts` that nothing in the game names.

/** The kind of a spell in the tables; the protocol has an enum of the same name. */
export enum SpellType {
  /**
   * The numbers are written out, so reordering the lines changes no value. The enum also maps
   * back: `SpellType[1]` is "SpellTypeCard".
   */
  SpellTypeCard = 1,
  SpellTypeEquip = 2,
  SpellTypeHero = 3,
  SpellTypeRule = 4,
}

/**
 * The first kind is 0 and thus falsy, so compare with `undefined` to find a missing value.
 */
export enum SpellEffectType {
  SpellEffectTypeCommon = 0,
  SpellEffectTypeCancel = 1,
  SpellEffectTypeDying = 2,
}

export enum SpellFilterType {
  Card = 1,
  Role = 2,
}

/**
 * `None` is 0, so a plain truth test tells it from the effects 1 to 10.
 */
export enum BuffEffectType {
  None = 0,
  CanNotCombo = 1,
  ModAttack = 2,
  ModAllStat = 3,
  ModStatStrength = 4,
  ModStatIntellect = 5,
  ModStatSpeed = 6,
  ComboNoLimit = 7,
  ImmunityDead = 8,
  CanNotUseCard = 9,
  CanNotEquip = 10,
}

export enum BuffType {
  DamageReduction = 1,
  Control = 2,
  Intensify = 3,
  Damage = 4,
  Weakened = 5,
}

export enum ShieldType {
  Phycis = 1,
  All = 2,
}

export enum SpellIconType {
  active = 1,
  passive = 2,
  limit = 3,
}

export enum HeroAnimateType {
  Start = 1,
  Atk = 2,
  Hurt = 3,
  Spell = 4,
}

export enum BuildTagType {
  BuildTagTypeDamage = 1,
  BuildTagTypeHelp = 2,
  BuildTagTypeDrawCard = 3,
  BuildTagTypeWeaken = 4,
}

/**
 * The number 3 is `control` here but `BuildTagTypeDrawCard` in `BuildTagType`, so a bare number
 * means nothing without its enum.
 */
export enum HeroCardTagType {
  restore = 1,
  outbreak = 2,
  control = 3,
  strengthen = 4,
}

/**
 * `Daily` is falsy: `type || other` would replace it, `type ?? other` keeps it.
 */
export enum RewardQuestType {
  Daily = 0,
  Collection = 1,
}

export enum VipSpecialItemType {
  USERSIMPLEINFOITEM = 1,
  LOGINPOSTCARD = 2,
  USERPOSTCARDEFF = 3,
}

export enum BPRewardType {
  MAIN = 1,
  FINAL = 2,
}

export enum DynamicGuideDataType {
  none = 0,
  handCard = 1,
  spell = 2,
}

export enum GuildAvatarType {
  small = 1,
  big = 2,
}

export enum SpiritQuestDiffType {
  Easy = 1,
  Normal = 2,
  Hard = 3,
}
