import type { gameconf } from '#proto';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import { rows } from '../../tables.ts';
import type { HeroChoice } from '../match.ts';

/** A battle on a run through the adventure, which decides who may fight, and how he comes to it. */
export type RunBattle = {
  stageId: number;
  heroes: HeroChoice[];
  /** Hears once how it went for the hero who fought, if one was chosen. Who has lost has no hit points left. */
  ended(result: gameconf.GameResultType, heroId: number | undefined, hitPoints: number): void;
};

/** What development and tests may fix of a battle. Lists go by seats, and the person has the first; 0 fixes nothing. */
export type BattleSetup = {
  /** A seat whose hero is named isn't asked for one. */
  heroes?: number[];
  /** Ids of `Card` and `BuildCardConf`. A named hand is never offered the swap. */
  hands?: (number[] | undefined)[];
  hp?: number[];
  firstSeat?: number;
  /** Nobody is offered the swap of the first hand. */
  noSwap?: boolean;
  /** For choosing the heroes, in place of the mode's. */
  pickSeconds?: number;
  /** Whether heroes are banned first, in a mode that knows it; else the players' ranks decide. */
  bans?: boolean;
  /** How many players sit at the table; else as many as the mode allows. */
  seats?: number;
  /** In the identity mode: the first seat's figure, or those of the first seats. */
  figure?: number | number[];
  /** The adventure's battle and the player's spirit in it. */
  stage?: number;
  spirit?: number;
  /** Decides the steps of the spirit's spells; else 1. */
  spiritLevel?: number;
  /** What else a run gives the hero: the buff of the land, and the potions that he has taken for this battle. */
  potions?: number[];
  run?: RunBattle;
  /** The person has this hero, and isn't asked: a designed one. */
  hero?: HeroChoice;
};

/** Reads the values of an address: "battle=3&heroes=1,8&hand=1,2,1025/3,4&hp=5,3&first=1&seats=5". */
export function readSetup(query: string): { modeId: number; setup: BattleSetup } {
  const values = new URLSearchParams(query);
  const numbers = (text: string | null) => (text ? text.split(',').map(Number) : undefined);
  const number = (name: string) => numbers(values.get(name))?.[0];
  const setup = {
    heroes: numbers(values.get('heroes')),
    hands: values.get('hand')?.split('/').map(numbers),
    hp: numbers(values.get('hp')),
    firstSeat: number('first'),
    bans: values.has('bans') ? values.get('bans') !== '0' : undefined,
    seats: number('seats'),
    figure: numbers(values.get('figure')),
    stage: number('stage'),
    spirit: number('spirit'),
    spiritLevel: number('spiritLevel'),
    potions: numbers(values.get('potions')),
  };
  return { modeId: Number(values.get('battle')), setup };
}

/** Throws if the setup names what doesn't exist. */
export function checkSetup({ heroes = [], hands = [], hp = [], seats }: BattleSetup, mode: ModeConf) {
  const { MinPlayerCount: least, MaxPlayerCount: most } = mode;
  if (seats !== undefined && !(Number.isInteger(seats) && seats >= least && seats <= most))
    throw new Error(`mode ${mode.ModeId} isn't played by ${seats}`);
  const cards = [...rows('cards', 'Card'), ...rows('cards', 'BuildCardConf')];
  for (const id of heroes)
    if (id !== 0 && !rows('heroes', 'HeroCardConf').some((row) => row.Id === id))
      throw new Error(`there is no hero ${id}`);
  for (const id of hands.flatMap((hand) => hand ?? []))
    if (!cards.some((row) => row.Id === id)) throw new Error(`there is no card ${id}`);
  for (const points of hp) if (!Number.isInteger(points) || points < 0) throw new Error(`${points} are no hit points`);
}
