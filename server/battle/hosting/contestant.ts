import { logicmsg } from '#proto';
import type { Account } from '../../account.ts';
import type { Session } from '../../session.ts';
import type { HeroChoice, RoleFacts } from '../match.ts';

const { PLAYER_STATE_NORMAL, PLAYER_STATE_DISCONNECTED } = logicmsg.PlayerState;

/** Whoever plays a role, a person or a robot. */
export class Contestant {
  readonly roleId: number;
  readonly seat: number;
  readonly userId: number;
  state: logicmsg.PlayerState = PLAYER_STATE_NORMAL;
  /** Waits in a row that he has let run out. */
  missedWaits = 0;
  choice: HeroChoice | undefined;
  /** The connection that follows this battle. A new one does only once it has resumed. */
  session: Session | undefined;

  constructor(
    readonly role: RoleFacts,
    /** None for a robot, and after a flight. */
    public account: Account | undefined,
    /** The hero whom he has without a question. */
    readonly fixedChoice?: HeroChoice,
  ) {
    ({ id: this.roleId, seat: this.seat, userId: this.userId } = role);
    this.session = account?.session;
  }

  /** Who has lost his line keeps one wait, so that a quick return finds the same question. */
  get isPlayedByRobot(): boolean {
    if (!this.account) return true;
    return this.state === PLAYER_STATE_DISCONNECTED ? this.missedWaits > 0 : this.state !== PLAYER_STATE_NORMAL;
  }
}
