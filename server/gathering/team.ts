import type { cmsg } from '#proto';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import type { Account } from '../account.ts';
import { isInTeamRange } from '../ladder.ts';
import type { Fields, MessageName, Messages } from '../messages.ts';
import type { World } from '../world.ts';
import { looksOfMember, type Member, realMember } from './member.ts';

/**
 * Two who queue together. It tells them of who comes and goes, and ends with its leader or its last real person.
 * A scripted person joins by `team.add(playedMember(looksOf(person, team.mode)))`, and may also be the leader.
 */
export class Team {
  readonly id: number;
  partner: Member | undefined;
  /** Whether the partner is ready. */
  isPrepared = false;

  constructor(
    private readonly world: World,
    readonly mode: ModeConf,
    readonly leader: Member,
  ) {
    this.id = world.nextTeamId++;
    world.teams.set(this.id, this);
    this.welcome(leader);
  }

  get members(): Member[] {
    return this.partner ? [this.leader, this.partner] : [this.leader];
  }

  /** Whether somebody of it searches or plays. */
  get isBusy(): boolean {
    return this.members.some(({ account }) => account?.search || account?.room);
  }

  /** On a ladder a partner's rank has to be near the leader's. */
  fitsRank(member: Member): boolean {
    const rankOf = (one: Member) => looksOfMember(one, this.mode).rank ?? 1;
    return !this.mode.LadderType || isInTeamRange(rankOf(this.leader), rankOf(member));
  }

  /** Whom the server plays gets ready by himself. */
  add(partner: Member) {
    this.tell('CNotifyTeamOtherJoin', { info: this.recordOf(partner) });
    this.partner = partner;
    this.welcome(partner);
    if (!partner.account) this.prepare(true);
  }

  prepare(is_prepare: boolean) {
    this.isPrepared = is_prepare;
    this.tell('CNotifyTeamPrepare', { data: [{ user_id: this.partner?.userId, is_prepare }] });
  }

  /** A real partner gets ready for each game, or the leader could start a search while he still reads his result. */
  beginGame() {
    if (this.partner?.account && this.isPrepared) this.prepare(false);
  }

  remove(userId: number) {
    this.members.find(({ account }) => account?.search)?.account?.search?.abandon(userId);
    const ends = userId === this.leader.userId || !this.leader.account;
    for (const { account, userId: own } of this.members) {
      account?.session?.send('CNotifyTeamLeave', { user_id: ends ? own : userId });
      if (account && (ends || own === userId)) account.team = undefined;
    }
    this.partner = undefined;
    this.isPrepared = false;
    if (ends) this.world.teams.delete(this.id);
  }

  private welcome({ account }: Member) {
    if (!account) return;
    account.team = this;
    account.session?.send('CNotifyTeamJoin', {
      team_id: this.id,
      mode_id: this.mode.ModeId,
      leader_user_id: this.leader.userId,
      user_info: this.members.map((member) => this.recordOf(member)),
    });
  }

  /** Somebody of it looks different, or has other stars. */
  tellRecordOf(account: Account) {
    this.tell('CNotifyTeamUpdateUserBaseInfo', { info: this.recordOf(realMember(account)).user });
  }

  /** A newcomer isn't ready, and a leader never. */
  private recordOf(member: Member): Fields<cmsg.CNotifyTeamJoin_TeamMember> {
    const looks = looksOfMember(member, this.mode);
    return { user: { ...looks, title_data: looks.show_title?.id ? looks.show_title : undefined } };
  }

  private tell<Name extends MessageName>(name: Name, fields: Fields<Messages[Name]>) {
    for (const { account } of this.members) account?.session?.send(name, fields);
  }
}
