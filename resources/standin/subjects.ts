/*
 * Decides which icon and colours stand for a hero, skin, spirit, card, buff, item, shop good or
 * game mode, given its number. Each lookup reads the game's config tables, prefers an icon chosen
 * by hand for that number, and otherwise falls back to a list for its kind, often through `pick`,
 * which deals icons out by the rank of the id. Items and goods come together in `thingOf`, which
 * passes on to the hero, card and spirit lookups when the item stands for one of those. Numbers
 * that the tables don't know mostly end in a default icon and the colours at index 0.
 */
import { gameconf } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import type { CardTemplate } from '#src/data/config/sheets/cards.ts';
import type { HeroCardConf } from '#src/data/config/sheets/heroes.ts';
import type { ItemConf } from '#src/data/config/sheets/item.ts';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import type { Subject } from './draw/figures.ts';
import { type IconName, iconList } from './draw/icon.ts';
import {
  byCardQuality,
  byForce,
  byItemQuality,
  byRarity,
  bySkinQuality,
  type Palette,
  palettes,
} from './draw/palette.ts';
import { ownItemIcons } from './itemIcons.ts';

const { CardCategoryType, CurrencyType, HeroRarityType, ItemType } = gameconf;

/** The n-th row of a kind, by rising id, takes the n-th icon of its list, round and round. */
const pick = <T>(icons: readonly T[], kind: readonly { Id: number }[], id: number): T =>
  icons[kind.filter((row) => row.Id < id).length % icons.length];

/** By force. */
const heroes = [
  iconList('spartan-helmet'),
  iconList('zeus-sword trident medusa-head minotaur hydra spartan-helmet herald lyre winged-leg centaur harpy'),
  iconList(
    'thor-hammer raven viking-head wolf-howl drakkar-dragon battle-axe dwarf-face rune-sword direwolf ice-golem swordwoman',
  ),
  iconList(
    'dragon-head fox-head monkey tiger-head swan lotus-flower sun-archer sea-dragon peach moon handheld-fan sun-spear',
  ),
  iconList(
    'anubis sun-priest horus egyptian-sphinx scarab-beetle cat ankh cleopatra egyptian-bird croc-jaws snake-tongue',
  ),
  iconList('squid-head kraken-tentacle beast-eye six-eyes daemon-skull rock-golem ifrit evil-moon ogre'),
];
/**
 * Indexed by force in the same order as `heroes`, so both lists must change together. The lands
 * below swap the emblems at 1 and 3 and have no sixth entry.
 */
export const forceEmblems = iconList('spartan-helmet greek-temple viking-helmet pagoda eye-of-horus tentacles-skull');
/** Lands have another order than forces. */
export const landEmblems = iconList('spartan-helmet pagoda viking-helmet greek-temple eye-of-horus');

/** Bosses and monsters have no skin, and look like the fifth force. */
const kindOf = ({ OriginSkin, Force = 0 }: HeroCardConf) => (OriginSkin ? Force : 5);

/**
 * `pick` counts ranks within this group only, so a new hero with a low id moves the icons and
 * accents of those of its kind that come after it, but leaves other kinds alone.
 */
const kindredOf = (hero: HeroCardConf) => HeroDataMgr.heroCards.filter((other) => kindOf(other) === kindOf(hero));

/** The adventure's monsters look like their names, in the order of their ids. */
const FIRST_MONSTER = 100101;
/**
 * The place in the list is the id less `FIRST_MONSTER`: 100101 is the ogre and 100116 the wizard's
 * staff. A name put in the middle would shift all that follow.
 */
const monsters = iconList(
  'ogre tree-branch spark-spirit vine-flower turtle-shell griffin-symbol hydra ice-golem direwolf lamprey-mouth snake-bite wolf-howl raven deer visored-helm wizard-staff',
);

/**
 * The order matters: the one fixed hero comes first, then the monsters by id. For any other id the
 * index lies outside `monsters` and gives undefined, which lets `pick` choose by kind and rank.
 */
const heroIcon = (hero: HeroCardConf): IconName =>
  hero.Id === HeroDataMgr.YADIANNA
    ? 'owl'
    : (monsters[hero.Id - FIRST_MONSTER] ?? pick(heroes[kindOf(hero)], kindredOf(hero), hero.Id));

/** Tell the heroes of one force apart. */
const heroAccents = (['sand', 'blue', 'green', 'grey', 'crimson', 'red', 'teal', 'purple'] as const).map(
  (name) => palettes[name],
);

/** Each force begins elsewhere in the list, so that their first heroes differ too. */
function heroAccent(hero: HeroCardConf): Palette {
  // Kinds 1 to 4 start at 0, 6, 4 and 2. For kind 0 the remainder is -6, which both slices below
  // count from the end, so the list still turns as a whole and starts at index 2.
  const first = (6 * (kindOf(hero) - 1)) % heroAccents.length;
  return pick([...heroAccents.slice(first), ...heroAccents.slice(0, first)], kindredOf(hero), hero.Id);
}

/** A hero by its skin or, if it has none, by itself, in the colours of its force; `edge` is that of a special skin. */
export function heroOf(id: number): Subject & { isSuperRare: boolean } {
  // The id may be that of a skin or of a hero: it is tried as a skin first, and taken as the
  // hero's own id when no skin is found. If there is no hero either, the result is the Spartan
  // helmet in the colours of force 0, without an accent.
  const skin = HeroDataMgr.getHeroSkinData(id);
  const hero = HeroDataMgr.getHeroCard(skin?.HeroId ?? id);
  return {
    icon: hero ? heroIcon(hero) : 'spartan-helmet',
    palette: byForce[hero?.Force ?? 0],
    accent: hero && heroAccent(hero),
    edge: skin && !HeroDataMgr.skinIsOrigin(id) ? bySkinQuality[skin.Quality][0] : undefined,
    isSuperRare: hero?.Rarity === HeroRarityType.HRTSuperRare,
  };
}

/** The colours that tell the skins of a hero apart. */
export function skinOf(id: number): Subject {
  // `edge` is set only for a skin that is not the hero's original one, so it serves here as the
  // test for a special skin. Such a skin gives its quality colours to both palette and accent;
  // otherwise the hero keeps those of its force.
  const hero = heroOf(id);
  const colors = hero.edge && bySkinQuality[HeroDataMgr.getHeroSkinData(id)?.Quality ?? 0];
  return colors ? { ...hero, palette: colors, accent: colors } : hero;
}

const spirits = iconList(
  'sword-in-stone swordwoman devil-mask wizard-face witch-face cloak-dagger breaking-chain bowman magic-lamp blacksmith',
);
/**
 * An unknown id still gets an icon, since `pick` only counts the spirits with lower ids, and takes
 * the colours of rarity 0.
 */
export const spiritOf = (id: number): Subject => ({
  icon: pick(spirits, HeroSpiritDataMgr.heroSpirits, id),
  palette: byRarity[HeroSpiritDataMgr.getHeroSpiritData(id)?.Rare ?? 0],
});

/** By the spell of the card, counted from 100000. */
const cardIcons: { readonly [spell: number]: IconName } = {
  0: 'sword-brandish',
  1: 'running-ninja',
  2: 'shield-reflect',
  3: 'muscle-up',
  4: 'brain',
  5: 'wingfoot',
  6: 'hammer-break',
  7: 'enrage',
  8: 'crossed-chains',
  9: 'lightning-trio',
  10: 'snatch',
  11: 'card-draw',
  12: 'healing',
  14: 'bow-arrow',
  15: 'wizard-staff',
  16: 'barbed-spear',
  17: 'curvy-knife',
  18: 'breastplate',
  19: 'lion',
  20: 'scale-mail',
  21: 'wing-cloak',
  22: 'eye-shield',
  23: 'mirror-mirror',
  24: 'kimono',
  25: 'hooded-figure',
  27: 'fire-gem',
  28: 'open-treasure-chest',
  29: 'scroll-unfurled',
  34: 'skull-signet',
  35: 'power-ring',
  36: 'shiny-apple',
  37: 'fire-axe',
  38: 'lightning-storm',
  39: 'skeletal-hand',
  40: 'dread-skull',
  41: 'strong',
  44: 'snake-tongue',
  45: 'duality-mask',
  46: 'magick-trick',
  48: 'spectre',
  49: 'swords-power',
  50: 'silenced',
  51: 'eclipse',
  52: 'shield-bash',
  53: 'hidden',
  59: 'bloody-sword',
  63: 'cartwheel',
  69: 'magic-palm',
  77: 'thor-hammer',
  78: 'broadsword',
  79: 'round-shield',
  81: 'punch-blast',
  85: 'brain-tentacle',
  88: 'whirlwind',
  89: 'warlock-eye',
  91: 'sunken-eye',
  92: 'misdirection',
  108: 'totem',
  123: 'cracked-shield',
  124: 'upgrade',
  125: 'card-pick',
  126: 'broken-bone',
  133: 'sword-clash',
  134: 'bo',
  144: 'shield-bounces',
  156: 'snake-spiral',
  157: 'wolf-trap',
  159: 'raven',
  160: 'deer',
  166: 'cancel',
  171: 'winged-shield',
  172: 'shieldcomb',
  178: 'wizard-face',
  184: 'hand-bandage',
  185: 'bleeding-wound',
};
/**
 * Types 0 to 4 share this list, but each type is ranked by itself in `cardIcon`, so cards of
 * different types can get the same icon. A type beyond the last entry of the table below would
 * leave `pick` without a list and make it throw.
 */
const magic = iconList('ice-bolt sunbeams poison-bottle');
/** Cards without an icon of their own, by type. */
const cardIconsByType = [
  magic,
  magic,
  magic,
  magic,
  magic,
  iconList('two-handed-sword sharp-halberd crossbow'),
  iconList('scale-mail visored-helm'),
  iconList('crystal-ball gem-necklace'),
  iconList('magic-swirl spell-book'),
];
/**
 * Indexed by card type. The first entry also stands in for cards and spells that have no template.
 */
export const cardTypes = iconList(
  'card-random crossed-swords magic-swirl up-card scales broadsword breastplate gem-pendant spell-book',
);

/**
 * Spell 100012 gives index 12, 'healing'; 100013 has no entry and gives undefined, which sends the
 * card on to the list of its type.
 */
const ownCardIcon = ({ SpellId }: CardTemplate): IconName | undefined => cardIcons[SpellId - 100_000];

function cardIcon(template: CardTemplate): IconName {
  // Cards with an icon of their own are left out of the count, so that they use up no place in the
  // list. The whole table is read again on each call.
  const like = templates().filter((other) => other.Type === template.Type && !ownCardIcon(other));
  return ownCardIcon(template) ?? pick(cardIconsByType[template.Type], like, template.Id);
}
/**
 * Being a constant, this can't be used before the module has run this far; `cardIcon` above may
 * name it because it is called only later.
 */
const templates = () => JsonUtil.rows('cards', 'CardTemplate');

/** The icon of a spell's card, on equipment and judgements. */
export function spellIcon(spell: number): IconName {
  // Several cards may share a spell. The first row decides, which matters when the icon comes from
  // the card's rank and not from its spell.
  const template = templates().find((row) => row.SpellId === spell);
  return template ? cardIcon(template) : cardTypes[0];
}

/** Public cards have no quality: their colour tells what they are for. By the spell, counted from 100000. */
const publicColors: readonly [palette: Palette, spells: readonly number[]][] = [
  [palettes.red, [0, 78]],
  [palettes.green, [1]],
  [palettes.ice, [2, 79]],
  [palettes.teal, [12]],
  [palettes.sand, [3, 4, 5]],
];

function cardPalette(template: CardTemplate | undefined): Palette {
  // A missing template takes this way too, with id 0, and ends at quality 0 if no built card is
  // found for it.
  if (template?.Category !== CardCategoryType.CCATTPublic)
    return byCardQuality[CardDataMgr.GetBuildCardByTmplId(template?.Id ?? 0)?.Quality ?? 0];
  // Spell 100079 becomes 79 and is ice; a public card whose spell is in none of the lists is
  // violet.
  return publicColors.find(([, spells]) => spells.includes(template.SpellId - 100_000))?.[0] ?? palettes.violet;
}

export function cardOf(id: number): Subject & { name: string; type: number } {
  // This takes the id of a template, not of a built card; `thingOf` translates before it calls. An
  // unknown id gives an empty name, type 0 and the first of `cardTypes`.
  const template = CardDataMgr.GetCardTmplData(id);
  return {
    name: template?.Name ?? '',
    type: template?.Type ?? 0,
    icon: template ? cardIcon(template) : cardTypes[0],
    palette: cardPalette(template),
  };
}

const buffs = iconList('spark-spirit bordered-shield manacles sunbeams flame broken-shield');
/**
 * Runs parallel to `buffs`: both are indexed by the buff's type, 0 to 5, and must keep the same
 * length and order.
 */
const buffColors = ['#dfe7fa', '#8cb9ff', '#e3b6ff', '#ffd76a', '#ff8f70', '#9aa4bb'];
const ownBuffIcons: { readonly [icon: number]: IconName } = {
  2: 'medusa-head',
  3: 'ice-bolt',
  4: 'dread-skull',
  5: 'bread',
  6: 'wolf-trap',
  8: 'poison-bottle',
  9: 'fox-head',
  17: 'shiny-apple',
  18: 'brain',
  22: 'thor-hammer',
  25: 'strong',
  26: 'shield-echoes',
  29: 'crossed-chains',
  30: 'soul-vessel',
  36: 'shield',
  40: 'magic-palm',
  44: 'totem',
  48: 'broken-bone',
  51: 'enrage',
  53: 'stone-block',
  64: 'greek-temple',
  67: 'daemon-skull',
  72: 'broken-bone',
  77: 'wooden-crate',
  85: 'feathered-wing',
  103: 'cancel',
  108: 'shield-reflect',
  109: 'swords-power',
};
export function buffOf(icon: number): { icon: IconName; color: string } {
  // The first buff with this icon sets the type, or 0 if there is none. The type always decides
  // the colour, even where the icon has a picture of its own.
  const type = JsonUtil.rows('spell', 'Buff').find((buff) => buff.IconId === icon)?.BuffType ?? 0;
  return { icon: ownBuffIcons[icon] ?? buffs[type], color: buffColors[type] };
}

const itemIcons: readonly [icon: IconName, types: readonly number[]][] = [
  ['ribbon-medal', [8]],
  ['drama-masks', [9]],
  ['ring', [11, 32]],
  ['chat-bubble', [12]],
  ['present', [13]],
  ['locked-chest', [14]],
  ['upgrade', [15, 58]],
  ['ticket', [16, 25, 52]],
  ['calendar', [17, 62, 63]],
  ['scroll-unfurled', [18, 19, 20]],
  ['puzzle', [21, 22, 23]],
  ['quill-ink', [24, 45]],
  ['megaphone', [26]],
  ['speaker', [27]],
  ['crown', [28]],
  ['star-medal', [29, 30, 33]],
  ['card-pickup', [31]],
  ['rune-stone', [34]],
  ['treasure-map', [35]],
  ['light-backpack', [36]],
  ['hunting-horn', [37, 48]],
  ['castle', [38, 39, 40, 41, 44]],
  ['medal', [42]],
  ['envelope', [43]],
  ['clockwise-rotation', [46, 47, 53, 59, 60]],
  ['spark-spirit', [50]],
  ['hourglass', [51]],
  ['anvil', [54]],
  ['hand-of-god', [55]],
  ['templar-shield', [56]],
  ['coins-pile', [57]],
  ['stars-stack', [61]],
  ['laurel-crown', [64]],
];
/**
 * Turns the table round, from icon with types to type with icon. A type listed twice would
 * silently keep the later icon.
 */
const iconByItemType = new Map(itemIcons.flatMap(([icon, types]) => types.map((type) => [type, icon])));

/** Some items are heroes, skins, cards or spirits themselves. */
function thingOf(item: ItemConf | undefined): Subject {
  // What `EffectId` refers to depends on the type: a hero or skin, a built card, a spirit or a
  // currency. A missing item counts as 0 in all four fields instead of failing.
  const { ItemType: type = 0, EffectId = 0, QualityType = 0, IconId = 0 } = item ?? {};
  switch (type) {
    case ItemType.ITCardHero:
    case ItemType.ITSkinHero:
      return heroOf(EffectId);
    case ItemType.ITAvatarHead:
      // A portrait borrows only the hero's icon; its colours tell the quality of the item, not the
      // force.
      return { icon: heroOf(EffectId).icon, palette: byItemQuality[QualityType] };
    case ItemType.ITCardBuild:
      return cardOf(CardDataMgr.getCardTmplIdBy(EffectId));
    case ItemType.ITCardHeroSpirit:
    case ItemType.ITHeroSpirit:
      return spiritOf(EffectId);
    case ItemType.ITCurrency:
      // Every currency other than diamonds is drawn as coins.
      return EffectId === CurrencyType.CURTDiamond
        ? { icon: 'cut-diamond', palette: palettes.blue }
        : { icon: 'two-coins', palette: palettes.orange };
  }
  return {
    icon: ownItemIcons[IconId] ?? iconByItemType.get(type) ?? 'cardboard-box',
    palette: byItemQuality[QualityType],
  };
}
/**
 * Searches by the icon's number, not by the item's id, so among items that share an icon the first
 * one decides type and colours.
 */
export const itemOf = (icon: number): Subject =>
  thingOf(ItemDataMgr.GetConfData().find((item) => item.IconId === icon));
/** The first thing that a good gives. */
export const goodOf = (id: number): Subject =>
  thingOf(ItemDataMgr.getItemDataById(ShopDataMgr.getShopDataById(id)?.ItemPack?.[0].Id ?? 0));

/** The functions of the lobby, 1 to 25. */
export const lobbyFunctions = iconList(
  'help calendar scroll-unfurled ringing-bell star-medal party-flags compass magic-portal breastplate open-book castle trophy-cup knapsack spartan-helmet trophy world crossed-swords shop fireball anvil checklist price-tag ticket rule-book present laurel-crown',
);

/**
 * Pictures 11 to 13 repeat the icons of 5, 7 and 8.
 */
const modeIcons: { readonly [picture: number]: IconName } = {
  2: 'crossed-swords',
  4: 'trophy',
  5: 'tower-flag',
  6: 'crossed-axes',
  7: 'shaking-hands',
  8: 'duality-mask',
  9: 'tentacles-skull',
  11: 'tower-flag',
  12: 'shaking-hands',
  13: 'duality-mask',
};
export const modeIcon = (picture: number): IconName => modeIcons[picture] ?? 'spartan-helmet';

/** Sides and parts in battles of gods against demons; 100 is the forgotten one's. */
export const figureIcons: { readonly [figure: number]: IconName } = {
  0: 'help',
  1: 'crown',
  2: 'winged-shield',
  3: 'daemon-skull',
  4: 'horned-helm',
  100: 'cowled',
};
