/*
 * Plays whole matches from the ladder window through search, ready check, versus screen and
 * battle, against a server that runs inside the test. Each test signs in, steers that server with
 * setMatching or pushes a message by receive, taps nodes by name and lets time pass. The outcome
 * is read from three places: the messages sent, the window on top and the toasts. The helpers
 * build on each other: search leads to awaitCheck, and that to playAndWin.
 */
import { expect, test, vi } from 'vitest';
import { assets, Sprite, stage } from '#engine';
import { gameconf } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { drop, passToResult, passUntil } from '#src/battle/testing.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import {
  finger,
  isShown,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  signIn,
  tap,
  tapTwice,
  toasts,
  useGame,
} from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { modeOf } from '../../../server/gathering/admission.ts';
import { playedMember, realMember } from '../../../server/gathering/member.ts';
import { Team } from '../../../server/gathering/team.ts';
import { looksOf } from '../../../server/people/looks.ts';
import { scriptedPerson } from '../../../server/people/people.ts';
import { CASUAL, DUO, FACTIONS, openLadder, ownRecord, SOLO_LADDER, startSight } from './testing.ts';

useGame();

/**
 * With no popup open it reads the whole stage.
 */
const topTexts = () => textsOf(WinMgr.lastPopup ?? stage.world).join(' ');
/**
 * The answers to ready checks in the order sent. An empty list means that neither accepting nor
 * rejecting has reached the server.
 */
const decisions = () => sent('CReqMatchConfirm').map(({ is_ready }) => is_ready);
/**
 * Whoever is handed to the Team constructor leads and whoever is added is the guest, so this
 * partner serves as either.
 */
const friend = () => playedMember(looksOf(scriptedPerson(0, server.world.clock.now), modeOf(DUO)));

/**
 * Gives back the server's account, through which a test can set a penalty or look into the running
 * search.
 */
function search(modeId = CASUAL) {
  const account = signIn();
  openLadder(modeId);
  tap('startMatch');
  return account;
}
function awaitCheck() {
  passUntil(() => isShown('confirmBtn'), 3);
  pass(0.2);
}
/** From the ready check through the versus screen and the battle to the result. */
function playAndWin(account = 'normal') {
  // The battle is ended on the server by account name, so a test that signs in under another name
  // must pass it on.
  tap('confirmBtn');
  passUntil(() => WinMgr.isPopWin(WinMgr.MatchStartInfoWin), 2);
  passUntil(() => BattleMgr.selfRole, 4);
  pass(1);
  server.endBattle(account, gameconf.GameResultType.GRTWin);
  passToResult();
  pass(5);
}

test('cancel, reject, wait out the penalty, accept, win a rank and search again', () => {
  search(SOLO_LADDER);
  // The second tap must not send a second leave message, and it must not fall through to the
  // ladder window and start something there.
  tapTwice('cancelBtn');
  expect([sent('CReqLeaveMatch').length, WinMgr.lastPopupName]).toEqual([1, WinMgr.LADDERWIN]);

  tap('startMatch');
  awaitCheck();
  tap('rejectBtn');
  // The first tap on reject has only opened the warning with its 10 seconds; nothing is sent until
  // the warning itself is answered.
  expect([topTexts().includes('10秒'), decisions()]).toEqual([true, []]);
  tapTwice('cancel');
  expect([decisions(), WinMgr.lastPopupName, startSight().notes]).toEqual([[false], WinMgr.LADDERWIN, ['punishTip']]);
  // This tap falls into the penalty and sends nothing, so the count stays at the two searches
  // before it. The 11 outlasts the 10 seconds of the penalty, and the next tap counts again.
  tap('startMatch', 11);
  expect(sent('CReqStartMatch')).toHaveLength(2);

  tap('startMatch');
  awaitCheck();
  playAndWin();
  tap('again', 1);
  expect([stage.scene?.name, WinMgr.lastPopupName]).toEqual(['lobbyscene', WinMgr.MatchReadyWin]);
  // Four starts: the cancelled search, the rejected one, the one that was won, and the one that
  // "again" sent without a tap on the start button.
  expect([sent('CReqStartMatch').length, ownRecord().rank, toasts()]).toEqual([4, 2, []]);
});

test('the search counts its seconds; then the ring runs out, and the player is back with a penalty', () => {
  server.setMatching('never');
  search();
  pass(4);
  expect(WinMgr.getWin(WinMgr.MatchReadyWin)?.matchingNode.numLabel.num).toBeOneOf([4, 5]);
  server.setMatching('atOnce');
  pass(5);
  // After about 5 seconds a third of the time is gone: two thirds of the ring are left, and the
  // arm has turned by 120 degrees.
  expect(nodeNamed('slider_loop').component(Sprite)?.fill?.share).toBeCloseTo(2 / 3, 1);
  expect(Math.abs(nodeNamed('arm').angle + 120)).toBeLessThan(3);
  expect([isShown('ring_loop'), isShown('pipei_line'), isShown('cancelBtn')]).toEqual([false, false, false]);
  // Opens the warning and leaves it unanswered. With the 5 seconds before, these 12 outlast the
  // ring, so the search ends with a penalty although no decision was sent.
  tap('rejectBtn', 12);
  expect([WinMgr.lastPopupName, startSight().notes, decisions()]).toEqual([WinMgr.LADDERWIN, ['punishTip'], []]);
});

// The warned time grows with the rejections so far, but is the same 600 seconds after 3 as after
// 7.
test.each([
  [1, '60秒'],
  [3, '600秒'],
  [7, '600秒'],
])('after %i rejections the warning names %s, and can still accept', (total_cancel_count, seconds) => {
  search();
  receive('CNotifyMatchCancelPunishInfo', { total_cancel_count });
  awaitCheck();
  tap('rejectBtn');
  // The bracket before the number ties the match to its first digit; otherwise a longer number
  // with the same ending would pass too.
  expect(topTexts()).toContain(`>${seconds}`);
  tap('confirm');
  expect(decisions()).toEqual([true]);
});

test('who accepts twice answers once; after a rejection by the other a new window searches, alone', () => {
  server.setMatching('robotRefuses');
  search();
  awaitCheck();
  const first = WinMgr.getWin(WinMgr.MatchReadyWin);
  tapTwice('confirmBtn');
  expect([decisions(), isShown('confirmBtn'), isShown('rejectBtn')]).toEqual([[true], false, false]);
  expect(first?.readyPrompt.picture).toBe(assets.get('popup/match/bg_tishiyu_03', 'picture'));

  passUntil(() => toasts().length, 2);
  // The next match is found while the first window still fades.
  const sounds: string[] = [];
  // The first window stopped its sound before the spies were set, in the same step that raised the
  // toast. A "stop" in this list would come from its fading remains and would silence the ready
  // sound of the next match.
  vi.spyOn(AudioMgr.inst, 'playUIEffect').mockImplementation((name) => sounds.push(name));
  vi.spyOn(AudioMgr.inst, 'stopEffect').mockImplementation(() => sounds.push('stop'));
  server.setMatching('atOnce');
  pass(0.05);
  expect(first?.isValid).toBe(true);
  pass(1);
  expect([toasts(), sounds, first?.isValid]).toEqual([[words_ch.matchReject_1], ['ui_matchwait'], false]);
  // Nobody has tapped the start button again: this button belongs to the second window, which came
  // by itself.
  tap('confirmBtn');
  expect(WinMgr.lastPopupName).toBe(WinMgr.MatchStartInfoWin);
});

// Three ends that reach the window by different ways while the warning lies over it. The first is
// a decision for another place that leaves is_ready unset; the second table has no mark, so its
// MATCH bit is missing and no versus screen may follow.
test.each<[string, () => void]>([
  ["the other's rejection", () => receive('CNotifyMatchConfirm', { user_id: 5, pos: 2 })],
  ['a table that is no match', () => receive('CNotifyTableInfo', { table_id: 5, game_mode: CASUAL, join_type: 2 })],
  ['the clearing of all windows', () => WinMgr.clear()],
])('%s takes window, warning and sound away, and rejects nothing', (_, end) => {
  search();
  awaitCheck();
  tap('rejectBtn');
  const stop = vi.spyOn(AudioMgr.inst, 'stopEffect');
  end();
  pass(0.5);
  expect(['matchReadyWin', 'confirmWin', 'matchStartInfoWin'].filter((name) => isShown(name))).toEqual([]);
  // No decision, because the rejection hangs on the warning's cancel button and not on its
  // closing. One stop, although closing and destroying both let go of everything.
  expect([decisions(), stop.mock.calls.length]).toEqual([[], 1]);
});

test('a search that the server knows nothing of can be left', () => {
  signIn();
  openLadder(CASUAL);
  // The window opens on the server's word alone; no search stands behind it, so the cancel has
  // nothing to end there.
  receive('CNotifyStartMatch', { mode_id: CASUAL });
  pass(0.5);
  tap('cancelBtn');
  expect(isShown('matchReadyWin')).toBe(false);
  tap('startMatch');
  expect(sent('CReqStartMatch')).toHaveLength(1);
});

test('a cancel that crosses the found match leaves the player in the ready check', () => {
  search();
  finger.tap(nodeNamed('cancelBtn'));
  // The match is found after the cancel was tapped. The window must stay and its accept button
  // must still work.
  server.setMatching('atOnce');
  pass(0.5);
  tap('confirmBtn');
  expect(WinMgr.lastPopupName).toBe(WinMgr.MatchStartInfoWin);
});

test.each([
  ['while searching', 0],
  ['in the ready check', 1],
  ['on the versus screen', 2],
])('after a drop %s the player starts again, and his rejections are remembered', (_, progress) => {
  server.setMatching(progress ? 'atOnce' : 'never');
  // Two rejections whose penalty is already over: the start button is free after the drop, while
  // the count has to come back from the server.
  search().penalty = { total_cancel_count: 2, punish_end_time: 0 };
  if (progress > 1) tap('confirmBtn');
  drop();
  pass(7);
  expect([WinMgr.lastPopupName, UserDataMgr.instance.ladderCancleCount]).toEqual([WinMgr.LADDERWIN, 2]);
  tap('startMatch');
  expect(WinMgr.lastPopupName).toBe(WinMgr.MatchReadyWin);
});

test("a team's guest can't cancel, and is told when his partner rejects", () => {
  const account = signIn();
  const leader = friend();
  // The friend is given first and leads, so the player is the guest.
  new Team(server.world, modeOf(DUO), leader).add(realMember(account));
  pass(1);
  tap('startMatch');
  expect([WinMgr.lastPopupName, isShown('cancelBtn')]).toEqual([WinMgr.MatchReadyWin, false]);
  awaitCheck();
  // The leader has no window here, so his rejection is entered straight into the server's check.
  account.search?.check?.decide(leader.userId, false);
  pass(0.5);
  // This toast, unlike matchReject_1, is chosen because the one who rejected is found in the
  // player's own team.
  expect([toasts(), WinMgr.lastPopupName]).toEqual([[words_ch.matchReject_2], WinMgr.LADDERWIN]);
});

test('with a scripted partner "play again" searches at once', () => {
  const account = signIn();
  openLadder(DUO);
  new Team(server.world, modeOf(DUO), realMember(account)).add(friend());
  pass(0.5);
  tap('startMatch');
  awaitCheck();
  playAndWin();
  tap('again', 1);
  // Both members are in the new search, so the team has outlived the battle.
  expect([WinMgr.lastPopupName, account.search?.members.length]).toEqual([WinMgr.MatchReadyWin, 2]);
});

test.each([
  [FACTIONS, 7],
  [8, 8],
  // The mode of a room, which the window offers too.
  [13, 8],
])('mode %i is matched with %i players', (modeId, count) => {
  server.setMatching('atOnce');
  search(modeId);
  tap('confirmBtn');
  // The versus screen lays one card for each player at the table.
  expect(nodeNamed('userContent').children).toHaveLength(count);
  passUntil(() => BattleMgr.selfRole, 4);
  expect(stage.scene?.name).toBe('battlescenemultiplayer');
});

// The account has finished the guide before the one under test; at the end guide_step must have
// reached this one.
test.each([4, 7])('guide %i leads into a match, also after the ring has run out, and on to the next guide', (guide) => {
  const name = `guide:${guide - 1}`;
  const { data } = signIn(name);
  tap('休闲匹配', 2);
  tap('单人匹配', 1);
  // In the first round the player sleeps through the ready check, 17 seconds being longer than the
  // ring runs. The tutorial must then point at the start button again, and the second round
  // accepts.
  for (const sleeps of [true, false]) {
    // While the tutorial points at a button, that button hangs under the node named "guide".
    expect(nodeNamed('startMatch').parent?.name).toBe('guide');
    tap('startMatch');
    expect([isShown('cancelBtn'), isShown('punishTip')]).toEqual([false, false]);
    awaitCheck();
    expect(nodeNamed('confirmBtn').parent?.name).toBe('guide');
    if (sleeps) pass(17);
  }
  // Both searches ask for the tutorial's own mode 14, whatever card was tapped.
  expect(sent('CReqStartMatch').map(({ mode_id }) => mode_id)).toEqual([14, 14]);
  playAndWin(name);
  // Closes whatever window is on top, one after another, until the lobby is there.
  passUntil(() => {
    if (stage.scene?.name === 'lobbyscene') return true;
    WinMgr.getWin(WinMgr.lastPopupName)?.onClose();
  });
  pass(1);
  expect([data.user.guide_step, nodeNamed('招募').parent?.name]).toEqual([guide, 'guide']);
});
