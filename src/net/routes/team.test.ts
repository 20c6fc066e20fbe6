/*
 * Checks invitations to teams and rooms, and the life of a team of two from joining to leaving.
 * Messages are received as if from the server, then the chat, the team data and the window calls
 * are compared. The player's id comes from a fresh sign-in before each test, and PEER plays the
 * partner.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { hearEvents, receive, signIn, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

const DUO = 6;
const PEER = 200_001;
const inviter_info = { user_id: PEER, nickname: '阿青', ladder_score: 300 };
let me = 0;

beforeEach(() => {
  me = signIn('normal').data.user.user_id;
});

/**
 * Both players are in the team, but only PEER is prepared. Who leads therefore decides whether the
 * team can start.
 */
function join(leader_user_id: number, mode_id = DUO) {
  const user_info = [me, PEER].map((user_id) => ({ user: { user_id }, is_prepare: user_id === PEER }));
  receive('CNotifyTeamJoin', { team_id: 12, mode_id, leader_user_id, user_info });
}

// The rows give the player's state, how to bring it about, the invitation's mode and whether a
// window may open. A team blocks only invitations to its own mode: in a team of mode 7 he is still
// asked about mode 6.
test.each([
  ['free', () => {}, DUO, true],
  ['in a team of another mode', () => join(me, 7), DUO, true],
  ['in a team of that mode', () => join(me), DUO, false],
  ['in a room', () => receive('CNotifyTableInfo', { table_id: 88, game_mode: 10 }), DUO, false],
  ['in a battle', () => Object.assign(GameCore, { isInGame: true }), DUO, false],
  ['without that mode', () => {}, 999, false],
])('invitations to a player who is %s land in the chat, and may open their window', (_, prepare, mode_id, opens) => {
  prepare();
  // Replaced by a stub, so that the calls are recorded but no window opens.
  const showWin = vi.spyOn(WinMgr, 'showWin').mockReturnValue(undefined);
  receive('CNotifyTeamInvite', { inviter_info, mode_id, team_id: 5 });
  receive('CNotifyTableInvite', { inviter_info, mode_id, table_id: 77 });
  // Has no inviter, so it must leave neither a chat line nor a window: the lists below hold two
  // entries, not three.
  receive('CNotifyTeamInvite', { mode_id, team_id: 6 });
  expect(SocialDataMgr.instance.getPrivateChatData(PEER)).toMatchObject([
    { sender: inviter_info, receiver: { user_id: me }, param: { mode_id, team_id: 5, table_id: 0 } },
    { send_time: GameCore.serverTimeStamp, param: { mode_id, team_id: 0, table_id: 77 } },
  ]);
  const windows = [{ team_id: 5 }, { table_id: 77 }].map((invite) => [WinMgr.TALBEBEINVITE, WinMgr.None, invite]);
  // Only the first three arguments are compared; what else showWin is given doesn't matter here.
  expect(showWin.mock.calls.map((call) => call.slice(0, 3))).toMatchObject(opens ? windows : []);
});

test("joining another's team closes all windows and opens the ladder; the own team opens nothing", () => {
  const [clear, showWin] = [vi.spyOn(WinMgr, 'clear'), vi.spyOn(WinMgr, 'showWin')];
  join(me);
  expect([clear.mock.calls, showWin.mock.calls]).toEqual([[], []]);
  // `member` is the one who doesn't lead. Here that is PEER, who is prepared; below it is the
  // player himself, who isn't, so teamIsSatisfy turns false.
  expect(UserDataMgr.teamData).toMatchObject({ teamIsfull: true, teamIsSatisfy: true });
  join(PEER);
  expect(showWin.mock.calls).toEqual([[WinMgr.LADDERWIN, WinMgr.None, DUO]]);
  // The other way round, clearing would close the ladder window just opened.
  expect(clear).toHaveBeenCalledBefore(showWin);
  expect(UserDataMgr.teamData).toMatchObject({ member: { user: { user_id: me } }, teamIsSatisfy: false });
});

test('the team outlives its partner, but not the player', () => {
  const team = UserDataMgr.teamData;
  const { names } = hearEvents();
  join(me);
  receive('CNotifyTeamUpdateUserBaseInfo', { info: { user_id: PEER, nickname: '新名' } });
  // The new name is taken over while is_prepare survives, though the message doesn't carry it.
  expect(team.member).toMatchObject({ user: { nickname: '新名' }, is_prepare: true });
  receive('CNotifyTeamLeave', { user_id: PEER });
  expect([team.isInTeam(DUO), team.member, team.leaderUserInfo?.user?.user_id]).toEqual([true, undefined, me]);
  receive('CNotifyTeamLeave', { user_id: me });
  expect([team.isInAnyTeam, team.userInfos]).toEqual([false, undefined]);
  // Four messages, but three events. They come from the team data, as none of the handlers
  // involved emits.
  expect(names).toEqual(Array(3).fill('UPDATE_TEAM_DATA'));
});
