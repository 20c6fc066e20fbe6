import { cmsg } from '#proto';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import { TUTORIAL_MODE } from '../gathering/admission.ts';
import { looksOfMember, type Member, playedMember } from '../gathering/member.ts';
import { newRobotLike } from '../people/looks.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import { openMatchedTable } from './matchedTable.ts';
import { punish } from './penalty.ts';
import type { Search } from './search.ts';

const { LeaveMatchReasonCancel, LeaveMatchReasonTeamMemberCancel } = cmsg.LeaveMatchReason;

/** Robots decide one by one within these seconds. */
const ROBOTS_DECIDE = 1.5;
/** An answer at the ring's very end still has its way to go. */
const GRACE = 1;

/** Asks everybody who was found for a game. All accept and get a table, or those who would have search again. */
export class ReadyCheck {
  /** In the order of their seats. */
  private readonly members: Member[];
  private readonly accepted = new Set<number>();
  private readonly appointments: (() => void)[] = [];

  constructor(
    private readonly world: World,
    private readonly mode: ModeConf,
    private readonly searches: readonly Search[],
  ) {
    // Teams first, which puts partners on one side.
    const people = searches.toSorted((a, b) => b.members.length - a.members.length).flatMap(({ members }) => members);
    const model = looksOfMember(people[0], mode);
    // In the arena one meets who has won as often.
    const record = mode.ArenaType ? { win: model.win, lose: model.lose } : {};
    const robot = () => playedMember({ ...newRobotLike(world, model), ...record });
    this.members = [...people, ...Array.from({ length: mode.MaxPlayerCount - people.length }, robot)];
  }

  begin() {
    const { world, members } = this;
    const wait_time = rows('global_conf', 'GlobalConf')[0].MatchConfirmTime ?? 0;
    const datas = members.map(({ userId }, i) => ({ user_id: userId, pos: i + 1 }));
    for (const { account } of members) account?.session?.send('CNotifyMatchSuccess', { wait_time, datas });
    const sleepers = () => members.flatMap(({ userId }) => (this.accepted.has(userId) ? [] : userId));
    this.after(wait_time + GRACE, () => this.reject(sleepers()));

    const robots = members.filter(({ account }) => !account);
    const oneRefuses = world.matchingPace === 'robotRefuses' && !this.searches[0].failures;
    for (const [i, { userId }] of robots.entries()) {
      const refuses = oneRefuses && i === robots.length - 1;
      if (world.matchingPace === 'atOnce') this.decide(userId, true);
      else this.after((ROBOTS_DECIDE * (i + 1)) / robots.length, () => this.decide(userId, !refuses));
    }
  }

  /** Who has accepted has decided for good. */
  decide(userId: number, isReady: boolean) {
    if (this.accepted.has(userId)) return;
    if (!isReady) return this.reject([userId]);
    this.accepted.add(userId);
    for (const member of this.members) this.tellDecision(member, userId, true);
    if (this.accepted.size < this.members.length) return;
    this.stop();
    for (const search of this.searches) search.end();
    openMatchedTable(this.world, this.mode, this.members);
  }

  private reject(userIds: number[]) {
    this.fail(userIds);
    // A guide leads its player straight to the start button again.
    if (this.mode.ModeId === TUTORIAL_MODE) return;
    for (const { account, userId } of this.members)
      if (account && userIds.includes(userId)) punish(this.world, account);
  }

  /** Ends the check because of these players, whose partners leave the queue with them. */
  fail(userIds: number[]) {
    this.stop();
    const goOn: Search[] = [];
    for (const search of this.searches) {
      const own = search.members.find(({ userId }) => userIds.includes(userId));
      // Each hears of the nearest culprit only: of anybody else's his client would say that the search goes on.
      for (const member of search.members)
        this.tellDecision(member, userIds.includes(member.userId) ? member.userId : (own?.userId ?? userIds[0]), false);
      if (own) search.end(search.members.length > 1 ? LeaveMatchReasonTeamMemberCancel : LeaveMatchReasonCancel);
      else goOn.push(search);
    }
    for (const search of goOn) {
      search.failures++;
      search.queue();
    }
  }

  private tellDecision({ account }: Member, user_id: number, is_ready: boolean) {
    const pos = 1 + this.members.findIndex(({ userId }) => userId === user_id);
    account?.session?.send('CNotifyMatchConfirm', { user_id, pos, is_ready });
  }

  private after(seconds: number, run: () => void) {
    this.appointments.push(this.world.clock.after(seconds, run));
  }

  private stop() {
    for (const callOff of this.appointments.splice(0)) callOff();
  }
}
