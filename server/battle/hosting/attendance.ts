import { logicmsg } from '#proto';
import { refuse } from '../../feature.ts';
import type { Session } from '../../session.ts';
import { REFUSED } from '../conf.ts';
import type { RoleFacts, Told } from '../match.ts';
import { Contestant } from './contestant.ts';

const { PLAYER_STATE_NORMAL, PLAYER_STATE_TRUSTEESHIP } = logicmsg.PlayerState;

const WAITS_UNTIL_TRUSTEESHIP = 2;

/** Who plays the roles of a battle, who of them is away, and the lines to those who are there. */
export class Attendance {
  constructor(public contestants: readonly Contestant[]) {}

  /** A monster may have joined the table, or left it. */
  follow(roles: readonly RoleFacts[]) {
    this.contestants = roles.map(
      (role) => this.contestants.find((one) => one.role === role) ?? new Contestant(role, undefined),
    );
  }

  playedOn(session: Session): Contestant {
    return this.contestants.find((one) => one.session === session) ?? refuse(REFUSED.notNow);
  }

  of(userId: number): Contestant {
    return this.contestants.find((one) => one.userId === userId) ?? refuse(REFUSED.notNow);
  }

  tell(told: readonly Told[]) {
    for (const { to, name, fields } of told)
      for (const { roleId, session } of this.contestants) if (to.includes(roleId)) session?.send(name, fields);
  }

  setState(one: Contestant, state: logicmsg.PlayerState): Told[] {
    one.state = state;
    return [this.stateOf(one)];
  }

  /** For a resume. */
  absences(): Told[] {
    return this.contestants.filter(({ state }) => state !== PLAYER_STATE_NORMAL).map((one) => this.stateOf(one));
  }

  /** A robot takes over from a person who lets too many waits run out. */
  missWait(one: Contestant): Told[] {
    if (!one.account || ++one.missedWaits < WAITS_UNTIL_TRUSTEESHIP || one.state !== PLAYER_STATE_NORMAL) return [];
    return this.setState(one, PLAYER_STATE_TRUSTEESHIP);
  }

  private stateOf({ roleId, state }: Contestant): Told {
    const to = this.contestants.map((one) => one.roleId);
    return { to, name: 'CNotifyPlayerState', fields: { role_id: roleId, state } };
  }
}
