import { type Row, sheet } from './sheet.ts';

export const HeroSpiritConf = sheet({
  Id: 'key',
  Name: 't',
  Rare: 'n',
  Story: 't?',
  SortIndex: 'n?',
  Spells: 'n[]',
  // Ids of previews, such as "19,20,21,22", from a spirit's level on.
  TreasurePeview: [{ ClientPreviewLevel: 'n', ClientPreviewData: 't' }],
  IsNewOnline: '1?',
  HideInBook: 'f?',
});
export type HeroSpiritConf = Row<typeof HeroSpiritConf>;

export const HeroSpiritGlobalConf = sheet({
  QuestCount: 'n',
  QuestFreeRefreshTimes: 'n',
  DisbandReturnExpItemPCT: 'n',
  QuestRefreshItem: 'pack',
});
export type HeroSpiritGlobalConf = Row<typeof HeroSpiritGlobalConf>;

export const HeroSpiritLevelConf = sheet({ Rare: 'key', Level: 'key', TotalExp: 'n' });
export type HeroSpiritLevelConf = Row<typeof HeroSpiritLevelConf>;

export const HeroSpiritRareConf = sheet({
  RareType: 'key',
  Name: 't',
  QuestValue: 'n',
  ReshapeConsumeItems: 'pack[]',
  DisbandReturnItems: 'pack[]',
  ReshapeSpiritId: 'n[]',
  // Read by the game server only.
  TreasuryGuardMaxRewardAccumTime: 'n',
});
export type HeroSpiritRareConf = Row<typeof HeroSpiritRareConf>;

/** Expeditions of spirits. */
export const HeroSpiritQuestConf = sheet({
  QuestId: 'key',
  Name: 't',
  Desc: 't?',
  Duration: 'n',
  DifficultyValue: 'n',
  HeroSpiritCount: 'n',
  ClientDiffType: 'n',
  FinishRewards: 'pack[]',
  PerfectRewards: 'pack[]',
});
export type HeroSpiritQuestConf = Row<typeof HeroSpiritQuestConf>;

/** Steps of a spirit's skills: the id is the skill's × 1000 + the step. */
export const HeroSpiritSpellConf = sheet({
  SpellId: 'key',
  Name: 't',
  LevelReq: 'n',
  SpellType: 'n',
  Desc: 'rt?',
  param: 't[]',
  GameSpellId: 'n?',
  // Read by the game server only.
  TreasuryGuardDrop: 'n[]',
});
export type HeroSpiritSpellConf = Row<typeof HeroSpiritSpellConf>;

/** One row a skill; its steps fill the placeholders. */
export const HeroSpiritSpellPrompt = sheet({ SpellId: 'key', Name: 't', templeDesc: 'rt' });
export type HeroSpiritSpellPrompt = Row<typeof HeroSpiritSpellPrompt>;

export const HeroSpiritTreasuryGuardDropConf = sheet({
  Id: 'key',
  // Read by the game server only.
  Interval: 'n',
  Item: 'pack',
});
export type HeroSpiritTreasuryGuardDropConf = Row<typeof HeroSpiritTreasuryGuardDropConf>;

export const SpiritTreasuryPreview = sheet({
  Id: 'key',
  TimeStamp: 'n',
  // The count is a range such as "10-50".
  Data: [{ TreasuryPreviewItemId: 'n', TreasuryPreviewItemCount: 't' }],
});
export type SpiritTreasuryPreview = Row<typeof SpiritTreasuryPreview>;
