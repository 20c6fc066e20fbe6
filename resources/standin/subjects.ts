import type { Subject } from './draw/figures.ts';
import { type IconName, iconList } from './draw/icon.ts';
import { byCardQuality, byForce, byItemQuality, byRarity, bySkinQuality } from './draw/palette.ts';
import { factsOf } from './names.ts';

/** The n-th of a kind takes the n-th icon of its list, round and round. */
const pick = <T>(list: readonly T[], n: number): T => list[n % list.length];

/** By force. */
const heroes = [
  iconList('spartan-helmet'),
  iconList('zeus-sword trident medusa-head minotaur hydra spartan-helmet greek-sphinx lyre winged-leg centaur harpy'),
  iconList(
    'thor-hammer raven viking-head wolf-howl drakkar-dragon battle-axe dwarf-face rune-sword direwolf ice-golem swordwoman',
  ),
  iconList(
    'dragon-head fox-head monkey tiger-head swan lotus-flower yin-yang sea-dragon peach moon handheld-fan sun-spear',
  ),
  iconList(
    'anubis sun-priest horus egyptian-sphinx scarab-beetle cat ankh cleopatra egyptian-bird croc-jaws snake-tongue',
  ),
  iconList('squid-head kraken-tentacle beast-eye six-eyes daemon-skull rock-golem lamprey-mouth evil-moon ogre'),
];
export const forceEmblems = iconList('spartan-helmet greek-temple viking-helmet pagoda eye-of-horus tentacles-skull');
/** Lands have another order than forces. */
export const landEmblems = iconList('spartan-helmet pagoda viking-helmet greek-temple eye-of-horus');

/** A hero by its skin, in the colours of its force; `edge` is that of the skin's quality. */
export function heroOf(skin: number): Subject & { isSuperRare: boolean } {
  const { force, nth, quality, isSuperRare } = factsOf('hero', skin);
  return {
    icon: skin === 4 ? 'owl' : pick(heroes[force] ?? heroes[5], nth),
    palette: byForce[force] ?? byForce[5],
    edge: quality > 1 ? bySkinQuality[quality]?.[0] : undefined,
    isSuperRare,
  };
}

const spirits = iconList(
  'sword-in-stone black-knight-helm samurai-helmet wizard-face witch-face ninja-head centurion-helmet bowman queen-crown',
);
export const spiritOf = (id: number): Subject => ({
  icon: pick(spirits, id - 1),
  palette: byRarity[factsOf('spirit', id).rarity],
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
  16: 'thrown-spear',
  17: 'cloak-dagger',
  23: 'mirror-mirror',
  27: 'rune-stone',
  28: 'open-treasure-chest',
  29: 'scroll-unfurled',
  34: 'skull-signet',
  35: 'power-ring',
  36: 'shiny-apple',
  37: 'fire-axe',
  38: 'lightning-storm',
  40: 'dread-skull',
  41: 'strong',
  44: 'snake-bite',
  45: 'duality-mask',
  46: 'magick-trick',
  48: 'soul-vessel',
  49: 'swords-power',
  51: 'eclipse',
  59: 'bloody-sword',
  63: 'cartwheel',
  69: 'magic-palm',
  77: 'thor-hammer',
  78: 'broadsword',
  79: 'round-shield',
  108: 'totem',
  123: 'cracked-shield',
  124: 'upgrade',
  125: 'card-pick',
  126: 'broken-bone',
  133: 'sword-clash',
  134: 'bo',
  144: 'shield-impact',
  156: 'snake-spiral',
  157: 'wolf-trap',
  159: 'raven',
  160: 'deer',
  166: 'cancel',
  172: 'shieldcomb',
  184: 'hand-bandage',
  185: 'bleeding-wound',
};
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
  iconList('fireball meteor-impact'),
];
export const cardTypes = iconList(
  'card-random crossed-swords magic-swirl up-card scales broadsword breastplate gem-pendant spell-book',
);

/** A spell's icon on cards, equipment and judgements. */
export const spellIcon = (spell: number, type = 8, nth = spell): IconName =>
  cardIcons[spell - 100_000] ?? pick(cardIconsByType[type] ?? magic, nth);

export function cardOf(template: number): Subject & { name: string; type: number } {
  const { name, type, quality, spell, nth } = factsOf('card', template);
  return { name, type, icon: spellIcon(spell, type, nth), palette: byCardQuality[quality] };
}

const buffs = iconList('spark-spirit bordered-shield manacles sunbeams flame broken-shield');
const buffColors = ['#dfe7fa', '#8cb9ff', '#e3b6ff', '#ffd76a', '#ff8f70', '#9aa4bb'];
export function buffOf(icon: number): { icon: IconName; color: string } {
  const { type } = factsOf('buff', icon);
  const own: { readonly [icon: number]: IconName } = { 26: 'shield-echoes', 36: 'shield' };
  return { icon: own[icon] ?? pick(buffs, type), color: pick(buffColors, type) };
}

const itemIcons: readonly [icon: IconName, types: readonly number[]][] = [
  ['ribbon-medal', [8]],
  ['drama-masks', [9]],
  ['portrait', [10]],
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
const iconByItemType = new Map(itemIcons.flatMap(([icon, types]) => types.map((type) => [type, icon])));

/** An item by its icon's id: some are heroes, skins, cards or spirits themselves. */
export function itemOf(icon: number): Subject {
  const { type, effect, quality } = factsOf('item', icon);
  const palette = byItemQuality[quality];
  if (type === 3 || type === 5) return heroOf(effect);
  if (type === 4 || type === 7) return cardOf(effect);
  if (type === 49) return spiritOf(effect);
  if (type === 2)
    return {
      icon: effect === 1 ? 'cut-diamond' : 'two-coins',
      palette: effect === 1 ? byItemQuality[2] : byItemQuality[4],
    };
  return { icon: iconByItemType.get(type) ?? 'cardboard-box', palette };
}

/** The functions of the lobby, 1 to 25. */
export const lobbyFunctions = iconList(
  'help calendar scroll-unfurled ringing-bell star-medal party-flags compass magic-portal breastplate open-book castle trophy-cup knapsack spartan-helmet trophy world crossed-swords shop fireball anvil checklist price-tag ticket rule-book present laurel-crown',
);

const modeIcons: { readonly [picture: number]: IconName } = {
  2: 'crossed-swords',
  4: 'trophy',
  5: 'tower-flag',
  6: 'crossed-axes',
  7: 'three-friends',
  8: 'duality-mask',
  9: 'tentacles-skull',
  11: 'tower-flag',
  12: 'three-friends',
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
