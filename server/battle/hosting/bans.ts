import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import { refuse } from '../../feature.ts';
import { ladderOf } from '../../ladder.ts';
import type { Messages } from '../../messages.ts';
import type { World } from '../../world.ts';
import type { Told } from '../match.ts';
import { modeOf } from '../modes/index.ts';
import type { Contestant } from './contestant.ts';

const WRONG_HERO = 30250;
const PHASE_IS_OVER = 30251;
const HAS_BANNED = 30252;
const IS_BANNED = 30254;

/** Two foes may ban from one list. */
const LEAST_HEROES = 3;

type Ban = { user_id: number; hero_id: number; op_user_id: number };

/** Before the first choice of a match each player bans a hero of some foe, who is without him to the end. */
export class HeroBans {
  /** When the open question's time is up. */
  endsAt = 0;
  /** The heroes that each player might choose. */
  private lists: ReadonlyMap<Contestant, readonly number[]> = new Map();
  private readonly bans: Ban[] = [];
  /** Those of one turn ban at the same time. */
  private turns: Contestant[][] = [];

  constructor(
    private readonly world: World,
    private readonly mode: ModeConf,
    private readonly isWished = world.options.bans,
  ) {}

  /** Asks for the first bans, if there are to be any. */
  begin(lists: ReadonlyMap<Contestant, readonly number[]>): Told[] {
    if (!this.areDue(lists)) return [];
    this.lists = lists;
    const players = [...lists.keys()];
    this.turns = modeOf(this.mode.ModeId).bansInTurn ? players.map((one) => [one]) : [players];
    return [this.listNotice(), ...this.askTurn()];
  }

  /** From a rank on, or by a switch; and only where enough heroes are left to choose from. */
  private areDue(lists: ReadonlyMap<Contestant, readonly number[]>): boolean {
    const { LadderType, LadderHeroBanParam } = this.mode;
    const { IsOpen, MinHeroCount = 0, MinPlayerCount = 0, Rank = 0 } = LadderHeroBanParam ?? {};
    const haveHeroes = (count: number) => [...lists.values()].every((heroIds) => heroIds.length >= count);
    if (!IsOpen || this.isWished === false) return false;
    if (this.isWished) return haveHeroes(LEAST_HEROES);
    const ranks = [...lists.keys()].map(({ account }) => account && ladderOf(account.data, LadderType)?.rank);
    return haveHeroes(MinHeroCount) && ranks.filter((rank = 0) => rank >= Rank).length >= MinPlayerCount;
  }

  /** Those who are asked now; nobody once the bans are over. */
  get awaited(): Contestant[] {
    return this.turns[0]?.filter((one) => !this.hasBanned(one)) ?? [];
  }

  isBanned({ userId }: Contestant, heroId: number): boolean {
    return this.bans.some((ban) => ban.user_id === userId && ban.hero_id === heroId);
  }

  /** Takes an answer, or without one bans in his place; the last of a turn is followed by the next question. */
  ban(one: Contestant, answer?: Messages['CReqBanHero']): Told[] {
    const ban = answer ? this.checked(one, answer) : this.world.pick(this.possibleFor(one));
    this.bans.push(ban);
    const result = this.results().slice(-1);
    if (this.awaited.length) return result;
    this.turns.shift();
    return [...result, ...this.askTurn()];
  }

  /** With the time that is left. */
  questions(): Told[] {
    const wait_time = Math.max(0, this.endsAt - this.world.clock.now);
    return this.awaited.map(({ roleId: role_id }) => ({
      to: this.all,
      name: 'CAskBanHero',
      fields: { role_id, wait_time: { wait_time } },
    }));
  }

  /** For whoever comes back. */
  notices(): Told[] {
    if (!this.wereHeld) return [];
    const list_data = this.bans.map(({ user_id, hero_id }) => ({ user_id, hero_id }));
    return [this.listNotice(), { to: this.all, name: 'CNotifyBanHeroResultList', fields: { list_data } }];
  }

  /** Who has banned whom, one by one. */
  results(): Told[] {
    return this.bans.map((data) => ({ to: this.all, name: 'CNotifyBanHeroResult', fields: { data } }));
  }

  get wereHeld(): boolean {
    return this.lists.size > 0;
  }
  private get all(): number[] {
    return [...this.lists.keys()].map((one) => one.roleId);
  }

  private askTurn(): Told[] {
    this.endsAt = this.world.clock.now + (this.mode.LadderHeroBanParam?.WaitTime ?? 0);
    return this.questions();
  }

  listNotice(): Told {
    const list_data = [...this.lists].map(([{ userId }, heroIds]) => ({ user_id: userId, hero_id: [...heroIds] }));
    return { to: this.all, name: 'CNotifyBanHeroList', fields: { list_data } };
  }

  private hasBanned({ userId }: Contestant): boolean {
    return this.bans.some((ban) => ban.op_user_id === userId);
  }

  private possibleFor({ userId, role }: Contestant): Ban[] {
    const foes = [...this.lists].filter(([foe]) => foe.role.side !== role.side);
    const all = foes.flatMap(([foe, heroIds]) => heroIds.map((hero_id) => ({ foe, hero_id })));
    const free = all.filter(({ foe, hero_id }) => !this.isBanned(foe, hero_id));
    return free.map(({ foe, hero_id }) => ({ user_id: foe.userId, hero_id, op_user_id: userId }));
  }

  private checked(one: Contestant, { user_id, hero_id }: Messages['CReqBanHero']): Ban {
    if (this.hasBanned(one)) refuse(HAS_BANNED);
    if (!this.awaited.includes(one)) refuse(PHASE_IS_OVER);
    const isNamed = (ban: Ban) => ban.user_id === user_id && ban.hero_id === hero_id;
    if (this.bans.some(isNamed)) refuse(IS_BANNED);
    return this.possibleFor(one).find(isNamed) ?? refuse(WRONG_HERO);
  }
}
