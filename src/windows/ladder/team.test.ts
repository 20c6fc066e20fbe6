/*
 * Tests the team of two in the ladder window: forming it, inviting, being ready, starting,
 * leaving, and what remains after closing or a reconnect. Before each test the player signs in and
 * his id is kept in `me`. `formTeam` makes him the leader by taps, while `receive` delivers
 * notices as if the server had sent them, such as those about the partner. Results are read from
 * the requests sent, from the visible nodes and from the shared team data.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Skeleton } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ModeFilterType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import {
  doubleTap,
  finger,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  signIn,
  tap,
  toasts,
  useGame,
} from '#src/testing.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { CASUAL, DUO, DUO_LADDER, ladderShows, ladderWin, openLadder, ownRecord, startSight } from './testing.ts';

useGame();

/**
 * 950 points make Math.floor(950 / 100) = 9 stars, which lead to the `rank_5` picture expected
 * below.
 */
const PARTNER = { user_id: 200_001, nickname: '阿青', ladder_score: 950 };
let me = 0;
beforeEach(() => {
  me = signIn().data.user.user_id;
  pass(1);
});

const partnerJoins = () => receive('CNotifyTeamOtherJoin', { info: { user: PARTNER } });
const getsReady = (user_id: number, is_prepare = true) =>
  receive('CNotifyTeamPrepare', {
    data: [
      { user_id: 1, is_prepare },
      { user_id, is_prepare },
    ],
  });

/**
 * One button both forms a team and leaves it. The surplus taps check that they neither ask for a
 * second team nor leave the new one.
 */
function formTeam(modeId = DUO) {
  openLadder(modeId);
  finger.tap(nodeNamed('gotoTeam'));
  doubleTap('gotoTeam');
}

test('only the buttons that a new team changes wait for the end of a double tap', () => {
  openLadder(DUO);
  tap('gotoTeam', 0.1);
  expect(textsOf(nodeNamed('gotoTeam'))).toEqual(['离开组队']);
  // This button is not changed by the team, so it must answer although the tap before it was only
  // a moment ago.
  tap(words_ch.ladder_records);
  expect(WinMgr.lastPopupName).toBe(WinMgr.GAMERECORD);
});

test('the leader invites, and may start only while his partner is ready', () => {
  formTeam();
  expect(sent('CReqCreateTeam')).toMatchObject([{ mode_id: DUO }]);
  expect([ladderShows('casualBlock'), textsOf(nodeNamed('gotoTeam')), startSight().usable]).toEqual([
    false,
    ['离开组队'],
    false,
  ]);
  // The window is only recorded, not opened, so the ladder window stays on top for the next taps.
  const show = vi.spyOn(WinMgr, 'showWin').mockReturnValue(undefined);
  tap('invite');
  partnerJoins();
  // The seat is taken by now, so this tap must not add a second call to the list below.
  tap('memberSeat');
  expect(show.mock.calls).toEqual([[WinMgr.LADDERINVITEWIN, WinMgr.None, DUO]]);
  expect(textsOf(nodeNamed('memberSeat'))).toEqual(['阿青']);
  expect(artOf(nodeNamed('memberSeat'))).toContain('popup/ladder/rank_5');

  const sight = () => [ladderShows('ready'), startSight().usable];
  getsReady(PARTNER.user_id);
  expect(sight()).toEqual([true, true]);
  getsReady(PARTNER.user_id, false);
  expect(sight()).toEqual([false, false]);
  getsReady(PARTNER.user_id);
  // He leaves while ready: his mark must go with him, and the seat must offer an invitation again.
  receive('CNotifyTeamLeave', { user_id: PARTNER.user_id });
  expect([...sight(), ladderShows('invite')]).toEqual([false, false, true]);
});

test('what happens to the team while no window is open is seen afterwards; lacking ladder decks still hold it back', () => {
  // The ladder window is not open yet, so the notices can only reach the shared team data.
  receive('CNotifyTeamJoin', {
    team_id: 1,
    mode_id: DUO_LADDER,
    leader_user_id: me,
    user_info: [{ user: { user_id: me } }],
  });
  partnerJoins();
  // The same notice again must not spoil a team that is already full.
  partnerJoins();
  getsReady(PARTNER.user_id);
  openLadder(DUO_LADDER);
  expect([UserDataMgr.teamData.teamIsfull, ladderShows('ready'), startSight().usable]).toEqual([true, true, true]);
  // Takes away the decks of all heroes used in this ladder. The team is still full and ready, so
  // only the decks can hold back the start.
  receive('CNotifyLadderRemoveDeck', {
    ladder_type: 2,
    season_id: 2,
    hero_ids: ownRecord(2).used_decks.map((deck) => deck.hero_id),
  });
  expect(startSight().usable).toBe(false);
});

test('a guest gets one new ladder window, says whether he is ready, and can neither start nor cancel', () => {
  WinMgr.showWin(WinMgr.MODESELECTWIN, WinMgr.None, ModeFilterType.COMMMON);
  openLadder(CASUAL);
  const user_info = [{ user: PARTNER }, { user: { user_id: me } }];
  // The ladder window stands open on another mode. The notice must leave just one popup, now
  // titled for the mode of the team.
  receive('CNotifyTeamJoin', { team_id: 1, mode_id: DUO, leader_user_id: PARTNER.user_id, user_info });
  pass(1);
  expect([WinMgr.hasOnePop, ladderWin().title.text, GameCore.currentSceneIsPopup]).toEqual([true, '双人匹配', true]);
  for (const [says, isReady] of [
    ['准备', true],
    ['取消准备', false],
  ] as const) {
    expect(startSight()).toMatchObject({ says, usable: true });
    // An empty answer stands in for the server's own, so readiness changes only through
    // `getsReady` below.
    server.answerNext('CReqTeamPrepare', () => ({}));
    finger.tap(nodeNamed('startMatch'));
    // A second tap before the notice must not send a second request; each round adds one to the
    // final list.
    tap('startMatch');
    getsReady(me, isReady);
    // Meant for the word before.
    tap('startMatch');
  }
  expect(sent('CReqTeamPrepare')).toMatchObject([{ is_prepare: true }, { is_prepare: false }]);

  const show = vi.spyOn(WinMgr, 'showWin').mockReturnValue(undefined);
  receive('CNotifyStartMatch', { mode_id: DUO });
  // The guest gets only a toast. The one recorded window comes from the start of the match, and no
  // request leaves the client.
  tap('取消匹配');
  expect([show.mock.calls.length, toasts()]).toEqual([1, [words_ch.cancel_match]]);
  expect([sent('CReqStartMatch'), sent('CReqLeaveMatch')]).toEqual([[], []]);

  // His window has never shown the banner.
  receive('CNotifyTeamLeave', { user_id: me });
  expect(nodeNamed('flag_bg').component(Skeleton)?.clip).toBe('animation');
});

test('alone the leader leaves at once; with a partner he is asked', () => {
  formTeam();
  tap('gotoTeam');
  expect([sent('CReqTeamLeave').length, ladderShows('casualBlock'), startSight().usable]).toEqual([1, true, true]);
  // The same button now forms a new team, as the first one has been left.
  tap('gotoTeam');
  partnerJoins();
  // The numbers are running totals: the leave above counts as 1, `cancel` keeps it there, and
  // `confirm` makes it 2.
  for (const [answer, leaves] of [
    ['cancel', 1],
    ['confirm', 2],
  ] as const) {
    tap('gotoTeam');
    tap(answer);
    expect(sent('CReqTeamLeave')).toHaveLength(leaves);
  }
  expect(textsOf(nodeNamed('gotoTeam'))).toEqual(['前往组队']);
});

test.each([DUO, CASUAL])('closing the window on mode %i asks first, and leaves the team', (modeId) => {
  formTeam();
  // Set to a mode beforehand, so that the 0 at the end proves that closing clears it.
  GameCore.lastMatchModeId = DUO;
  // With `CASUAL` the leader looks at another mode while his team still stands; closing must ask
  // all the same.
  tap(`mode ${modeId}`);
  tap('back');
  tap('cancel');
  expect([WinMgr.lastPopupName, UserDataMgr.teamData.isInAnyTeam]).toEqual([WinMgr.LADDERWIN, true]);
  tap('back');
  tap('confirm', 1);
  expect([WinMgr.hasPopup, UserDataMgr.teamData.isInAnyTeam, GameCore.lastMatchModeId]).toEqual([false, false, 0]);
});

test('who closes the window before his team is formed is not left in it', () => {
  openLadder(DUO);
  finger.tap(nodeNamed('gotoTeam'));
  // Closes before the answer to the request has been handled. A second later neither the server
  // nor the client may hold a team.
  tap('back', 1);
  expect([server.world.teams.size, UserDataMgr.teamData.isInAnyTeam, WinMgr.hasPopup]).toEqual([0, false, false]);
});

test('after a reconnect the team is gone', () => {
  formTeam();
  server.world.account('normal').session?.drop();
  // Leaves the client time to connect again by itself after the dropped session.
  pass(7);
  expect([ladderShows('hostSeat'), ladderShows('casualBlock'), startSight().usable]).toEqual([false, true, true]);
});
