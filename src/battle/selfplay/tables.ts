// The table at which a seed plays.
import { gameconf } from '#proto';
import { heroConf, spellConf } from '../../../server/battle/conf.ts';
import { listedHeroes } from '../../../server/battle/hosting/heroOffer.ts';
import type { BattleSetup } from '../../../server/battle/hosting/setup.ts';
import { FIGURE } from '../../../server/battle/modes/figures.ts';
import { AGAINST_THE_HIDDEN, adventureOf } from '../../../server/battle/testing.ts';

/** A whole number, from the least to the most. */
type Dice = (least: number, most: number) => number;

const MOST_SEATS = 8;

/** With their full hit points many heroes would play for an hour. The player may fall first, or outlive all. */
const frail = (dice: Dice) => [dice(0, 2) ? dice(8, 20) : 2, ...Array.from({ length: MOST_SEATS }, () => dice(1, 6))];

const anyOf = (list: number[], dice: Dice) => list[dice(0, list.length - 1)];

const FIGURES = [...Object.values(FIGURE), FIGURE.forgotten];
/** The few heroes who have a spell that can be prepared. */
const PREPARING = listedHeroes().filter((id) =>
  heroConf(id).SpellIds?.some((spellId) => spellConf(spellId).Tags?.includes(gameconf.SpellTagType.SpellTagTrigger)),
);

const factionSetup = (dice: Dice): BattleSetup => ({
  seats: dice(5, 7),
  hp: frail(dice),
  ...(dice(0, 2) && { heroes: [anyOf(PREPARING, dice)] }),
  ...(!dice(0, 2) && { hands: [AGAINST_THE_HIDDEN] }),
});

/** A mode of each rule, in the order in which the seeds take them. */
const TABLES = new Map<number, (dice: Dice) => BattleSetup>([
  [3, () => ({})],
  [7, (dice) => ({ hp: frail(dice) })],
  [6, (dice) => ({ heroes: [], bans: !!dice(0, 2), hp: frail(dice) })],
  [5, factionSetup],
  [8, (dice) => ({ seats: dice(5, MOST_SEATS), figure: anyOf(FIGURES, dice), hp: frail(dice), firstSeat: dice(0, 1) })],
  [9, (dice) => adventureOf(dice(0, 9999))],
  [16, (dice) => ({ hp: [dice(3, 8), dice(3, 8)] })],
  [15, (dice) => ({ heroes: [], bans: !!dice(0, 2), hp: [dice(3, 8), dice(3, 8)] })],
  [1, () => ({})],
]);

export const MODE_IDS = [...TABLES.keys()];

export const modeOfSeed = (seed: number) => MODE_IDS[(seed - 1) % MODE_IDS.length];

export function setupOf(modeId: number, random: () => number): BattleSetup {
  const setup = TABLES.get(modeId)?.((least, most) => least + Math.floor(random() * (most - least + 1)));
  if (!setup) throw new Error(`self-play knows the modes ${MODE_IDS.join(', ')}, but not ${modeId}`);
  return setup;
}
