import { logicmsg } from '#proto';
import type { MessageName } from '../messages.ts';
import { seeded } from '../seeded.ts';
import { rows } from '../tables.ts';
import { World } from '../world.ts';
import { templateConf } from './conf.ts';
import type { BattleSetup } from './hosting/setup.ts';
import type { HeroChoice, Move, Seat, Told } from './match.ts';
import { modeOf } from './modes/index.ts';
import { Referee } from './referee.ts';
import * as requests from './requests.ts';
import { type Battle, idsOf, type Role } from './state.ts';

export const SWAP_ITEM = 10060;

/** The id of a card of that spell; of a public one, that with the lowest number from this one up. */
export function cardOf(spellId: number, leastNumber = 0): number {
  const isMeant = (row: { TemplateId: number }) => templateConf(row.TemplateId).SpellId === spellId;
  const byNumber = rows('cards', 'Card').filter((row) => isMeant(row) && (row.Number ?? 0) >= leastNumber);
  byNumber.sort((a, b) => (a.Number ?? 0) - (b.Number ?? 0));
  return [...byNumber, ...rows('cards', 'BuildCardConf').filter(isMeant)][0].Id;
}

/** Their targets are gone after a few rounds, so they have to come early. */
export const AGAINST_THE_HIDDEN = [100089, 100091, 100092].map((id) => cardOf(id));

/** A monster without spells, so that a test sees only the rules that it names. */
const PLAIN: HeroChoice = {
  heroId: 100003,
  deck: [],
  hand: [],
  hp: 20,
  stats: { strength: 5, intellect: 5, speed: 5 },
};

/** So many players as their mode seats them. */
export function seatsFor(modeId: number, players: number, setup: BattleSetup = {}, seed = 1): Seat[] {
  const world = new World({ seed, timeStands: true }, () => {});
  const seats = Array.from({ length: players }, (_, i) => ({ seat: i + 1, userId: i + 1 }));
  const all = modeOf(modeId).seat?.({ seats, setup, shuffled: (list) => world.shuffled(list) }) ?? seats;
  return all.toSorted((a, b) => a.seat - b.seat);
}

/** Each battle of the adventure, and each spirit at each of its steps, in turn. Other modes don't read it. */
export const adventureOf = (seed: number) => ({
  stage: (seed % 7) + (seed % 4) + 1,
  spirit: (seed % 10) + 1,
  spiritLevel: [1, 25, 50, 75, 100][Math.floor(seed / 10) % 5],
  potions: [420001 + (seed % 3), 410001],
});

export const monsters = rows('heroes', 'HeroCardConf').filter((row) => row.HideInBook && !row.OriginSkin);

/** The debug panel brings in the monsters that no battle has. */
export const newMonster = (battle: Battle) =>
  logicmsg.CReqDebugCommand.create({
    id: logicmsg.CReqDebugCommand_CMDType.NEW_ROLE,
    dest_id: 101,
    params: [battle.pick(monsters.filter(({ Id }) => Id > 100100)).Id, battle.pick([1, 2]), 0, 0, 0],
  });

type TableSetup = Pick<BattleSetup, 'firstSeat' | 'figure' | 'stage' | 'spirit' | 'spiritLevel' | 'potions'> & {
  modeId?: number;
  seats?: Partial<Seat>[];
};

/** A running match of plain roles with an attack of 2, of whom the first begins. `told` is what the last call told. */
export class Table {
  time = 0;
  told: Told[];
  readonly match: Referee;

  /** The mode seats them, and `seats` overrules that: `new Table([{}, {}, {}, {}], { modeId: 7 })`. */
  constructor(choices: Partial<HeroChoice>[], { modeId = 3, seats: fixed = [], ...setup }: TableSetup = {}) {
    const seats = seatsFor(modeId, choices.length, setup).map((seat, i) => ({ ...seat, ...fixed[i] }));
    const paySwap = (_: number, itemId: number) => itemId === SWAP_ITEM;
    this.match = new Referee({
      modeId,
      gameId: 1,
      seats,
      firstSeat: setup.firstSeat ?? 1,
      paySwap,
      random: seeded(1),
      now: () => this.time,
    });
    this.match.begin();
    for (const [i, role] of this.roles.entries())
      this.match.setHero(role.id, { ...PLAIN, ...seats[i].choice, ...choices[i] });
    this.told = this.match.start();
  }

  get roles(): Role[] {
    return this.match.roles;
  }

  get waited() {
    return this.match.waiting?.roleIds;
  }

  state(role: Role) {
    return this.match.snapshot().roles[role.id];
  }

  /** Gives the error code. */
  send(role: Role, move: Move): number {
    const { error, told } = this.match.request(role.id, move);
    this.told = told;
    return error;
  }

  play(role: Role, spellId: number, target?: Role, effect_idx = 0) {
    const { fields } = requests.useCard(role, role.held(spellId)[0], target ? [target] : []);
    return this.send(role, { name: 'CReqUseCard', fields: logicmsg.CReqUseCard.create({ ...fields, effect_idx }) });
  }

  /** Pays with the first public cards of the hand. */
  cast(role: Role, spellId: number, target?: Role, price = 0) {
    return this.send(role, requests.useSpell(role, spellId, role.publicCards.slice(0, price), target ? [target] : []));
  }

  give(role: Role, spellId: number, count = 1) {
    return this.send(role, requests.operate(role, idsOf(role.held(spellId).slice(0, count))));
  }

  cancel(role: Role) {
    return this.send(role, requests.cancel(role));
  }

  /** Lets every question run out until that role may play in a later turn. */
  skipTo(role: Role) {
    const { battle } = this.match;
    const turn = () => `${battle.round} ${battle.acting.id}`;
    for (const first = turn(); this.waited && (turn() === first || battle.acting !== role); )
      this.told = this.match.timeUp();
  }

  /** Makes the next card that is drawn or judged one of this suit. */
  stackPile(suit: number) {
    this.match.battle.pile.cards.sort((a, b) => Number(b.face.suit === suit) - Number(a.face.suit === suit));
  }

  heard(role: Role, name?: MessageName): Told[] {
    return this.told.filter((one) => one.to.includes(role.id) && (!name || one.name === name));
  }

  names(role: Role): string[] {
    return this.heard(role).map((one) => one.name.replace(/^C(Notify)?/, ''));
  }
}
