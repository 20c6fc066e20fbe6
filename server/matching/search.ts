import { cmsg } from '#proto';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import { TUTORIAL_MODE } from '../gathering/admission.ts';
import type { Member } from '../gathering/member.ts';
import type { World } from '../world.ts';
import { ReadyCheck } from './readyCheck.ts';

/** With "robotRefuses" the first match that each search finds fails, and the second comes about. */
export type MatchingPace = 'normal' | 'atOnce' | 'never' | 'robotRefuses';

/** So long other people may turn up; then robots take the seats that are left. */
const SECONDS_IN_QUEUE = 2;

/** A player or a team that looks for a game: in the queue, then in a ready check, and maybe in the queue again. */
export class Search {
  check: ReadyCheck | undefined;
  /** How many ready checks others have spoilt. */
  failures = 0;
  private callOff: (() => void) | undefined;

  static begin(world: World, mode: ModeConf, members: readonly Member[]) {
    const search = new Search(world, mode, [...members]);
    for (const { account } of members) if (account) account.search = search;
    search.queue();
  }

  private constructor(
    private readonly world: World,
    readonly mode: ModeConf,
    readonly members: readonly Member[],
  ) {}

  queue() {
    this.check = undefined;
    this.world.queue.add(this);
    for (const { account } of this.members) account?.session?.send('CNotifyStartMatch', { mode_id: this.mode.ModeId });
    this.plan();
  }

  /** Sets the moment anew at which a match is found. */
  plan() {
    this.callOff?.();
    const pace = this.world.matchingPace;
    if (pace === 'atOnce') this.find();
    else if (pace !== 'never') this.callOff = this.world.clock.after(SECONDS_IN_QUEUE, () => this.find());
  }

  /** Without a reason nobody is told: the table follows. */
  end(reason?: cmsg.LeaveMatchReason) {
    this.leaveQueue();
    for (const { account } of this.members) {
      if (!account) continue;
      account.search = undefined;
      if (reason) account.session?.send('CNotifyLeaveMatch', { reason });
    }
  }

  /** A member is gone, from the server or from his team. */
  abandon(userId: number) {
    if (this.check) this.check.fail([userId]);
    else this.end(cmsg.LeaveMatchReason.LeaveMatchReasonTeamMemberCancel);
  }

  private leaveQueue() {
    this.callOff?.();
    this.world.queue.delete(this);
  }

  /** Takes along whoever fits of those who wait for the same mode. The tutorial's opponent is always a robot. */
  private find() {
    const { world, mode } = this;
    const found: Search[] = [this];
    let free = mode.ModeId === TUTORIAL_MODE ? 0 : mode.MaxPlayerCount - this.members.length;
    for (const other of world.queue) {
      if (other === this || other.mode !== mode || other.members.length > free) continue;
      found.push(other);
      free -= other.members.length;
    }
    const check = new ReadyCheck(world, mode, found);
    for (const search of found) {
      search.leaveQueue();
      search.check = check;
    }
    check.begin();
  }
}
