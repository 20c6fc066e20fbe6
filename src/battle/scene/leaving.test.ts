// Who dies or flees before the others are done.
import { expect, test } from 'vitest';
import { stage } from '#engine';
import { gameconf, logicmsg } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { pass, server, signIn, tap, useGame, windows } from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { DUO, openLadder, startSight } from '#src/windows/ladder/testing.ts';
import { createRoom, DUEL, otherPlayer, PAIRS } from '#src/windows/table/testing.ts';
import type { Referee } from '../../../server/battle/referee.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { differences } from '../selfplay/compare.ts';
import { dropAndResume, enterBattle, passTo, passToResult, passUntil, passUntilFreePlay } from '../testing.ts';
import { heroPicture } from '../views/hero/heroPicture.ts';

useGame();

const { GRTWin } = gameconf.GameResultType;
const { PLAYER_STATE_TRUSTEESHIP, PLAYER_STATE_ESCAPE } = logicmsg.PlayerState;

/**
 * Read anew at each call, so the tests see the server's present room, battle and records.
 */
const account = () => server.world.account('normal');

function fromQueue() {
  openLadder(DUO);
  tap('startMatch', 3);
  tap('confirmBtn');
}

function startWithRobots() {
  // The half second gives the robots time to take their seats before the start is tapped.
  WebSocketMgr.instance.ReqTableEnterRobot(true);
  pass(0.5);
  tap('start');
}

function fromRoom() {
  createRoom(PAIRS);
  startWithRobots();
}

/** He falls soon, while a robot plays for him. `playOn` sees the others play on, and lets his partner win. */
function dieEarly(sitDown: () => void) {
  signIn();
  sitDown();
  passUntil(() => BattleMgr.selfRole);
  const battle = account().room!.battle!;
  const { roles } = battle.match as Referee;
  // Robots fill the other seats, so the only role played by a person is his.
  const own = roles.find((role) => role.isPerson)!;
  // Set before plan is called, so that the new plan already treats him as one whom a robot plays
  // for.
  battle.contestants.find(({ role }) => role === own)!.state = PLAYER_STATE_TRUSTEESHIP;
  battle.plan();
  passTo(() => {
    // Applied again at each look. His health is capped at 1 and a fallen 0 stays 0, while the
    // others are lifted back to 99, so he is the first to fall.
    for (const role of roles) role.hp = role === own ? Math.min(1, role.hp) : 99;
    return BattleMgr.selfRole?.isDead;
  }, 300);
  // Works on the server's battle alone, so it can be called later, when the client has already
  // left that table.
  return function playOn() {
    const { id } = battle.match.waiting!;
    // If question 40 is open now, this waits for number 44 or a later one: the others went on
    // without him.
    passUntil(() => battle.match.waiting!.id > id + 3);
    battle.endNow(own.userId, GRTWin);
  };
}

/**
 * The last entry of each row is the window expected on top after the battle. The table decides
 * where the player is led back to.
 */
const WAYS = [
  ['a matched table', fromQueue, 'ladderWin'],
  ['a room', fromRoom, 'tableWin'],
] as const;

test.each(WAYS)('at %s the dead player watches to the end, and wins with his partner', (_, sitDown, back) => {
  // The second pair of brackets lets the others play on at once, while he is still watching.
  dieEarly(sitDown)();
  passToResult(200);
  pass(5);
  tap('back', 3);
  // His early death doesn't count as an escape, and he shares the win of his partner.
  expect(account().gameRecords).toMatchObject([{ result: GRTWin, is_escape: false }]);
  expect([stage.scene?.name, windows()?.at(-1)]).toEqual(['lobbyscene', back]);
});

test.each(WAYS)('from %s the dead player leaves without loss, and his result spares his next battle', (_, sitDown) => {
  // Kept for later: the first battle must still be running on the server when he leaves and when
  // his next one begins.
  const playOn = dieEarly(sitDown);
  tap('settingBtn');
  tap('quit');
  expect(textsOf(WinMgr.lastPopup).join()).toContain(words_ch.leave_prompt);
  tap('confirm', 3);
  // Leaving takes him to the lobby itself and not back into the room.
  expect([GameCore.currentSceneIsLobby, windows()?.includes('tableWin')]).toEqual([true, false]);
  WinMgr.clear();
  openLadder(DUO);
  // The battle he left must not block a new search, although it hasn't ended yet.
  expect(startSight()).toMatchObject({ usable: true, notes: [] });

  const { match } = enterBattle({ heroes: [2, 5], firstSeat: 1, noSwap: true });
  passUntilFreePlay();
  // Ends the old battle in the middle of the new one.
  playOn();
  pass(1);
  expect(account().gameRecords).toMatchObject([{ result: GRTWin, is_escape: false }]);
  // The old result reaches his records but neither changes the scene nor opens a window, and the
  // new battle's client still agrees with its server.
  expect([stage.scene?.name, windows(), differences(match.snapshot())]).toEqual(['battlescene1v1', [], []]);
});

test('a robot plays on for a partner who flees, and his card shows it, also after a drop', () => {
  signIn();
  const table_id = createRoom(PAIRS);
  // A second account that acts through bare requests, without a client of its own.
  const partner = otherPlayer();
  partner.ask('CReqTableJoin', { table_id });
  partner.ask('CReqTableReady', { is_ready: true });
  startWithRobots();
  passUntil(() => BattleMgr.selfRole);
  const battle = account().room!.battle!;
  // Found before he leaves, so that his role can still be followed afterwards.
  const fled = battle.contestants.find(({ userId }) => userId === partner.user_id)!;
  partner.ask('CReqTableLeave');
  // Looks up role and card at each call, because resuming after a drop may put new objects in
  // their place.
  const icon = () => BattleMgr.getRoleById(fled.roleId)?.heroCard?.playerStateIcon;
  const isShown = () =>
    icon()?.node.activeInTree && icon()?.picture === heroPicture(`playerstate_${PLAYER_STATE_ESCAPE}`);
  passTo(isShown);
  dropAndResume();
  // The icon has to be there again after the resume, and the one who fled gets the escape in his
  // records at once, before the battle ends.
  expect([isShown(), partner.account.gameRecords]).toMatchObject([true, [{ is_escape: true }]]);
  const isWaitedFor = () => battle.match.waiting?.roleIds.includes(fled.roleId);
  passTo(isWaitedFor, 200);
  // Two seconds later the number has grown, so a robot has answered in his place and nobody waited
  // for his time to run out.
  const { id } = battle.match.waiting!;
  pass(2);
  expect(battle.match.waiting?.id).toBeGreaterThan(id);
});

// Covers both stages of a battle: the first ends while the window for heroes is open, the second
// once the player has a hero and the server waits for an answer.
test.each([
  ['the heroes are chosen', () => WinMgr.isPopWin(WinMgr.SELECTHEROWIN)],
  ['the match runs', () => BattleMgr.selfRole?.hero_id && account().room?.battle?.match.waiting],
])('the only opponent flees while %s: victory, and back to the room', (_, isSo) => {
  signIn();
  const table_id = createRoom(DUEL);
  const opponent = otherPlayer();
  opponent.ask('CReqTableJoin', { table_id });
  // The opponent has to be seated and ready before the start is tapped.
  opponent.ask('CReqTableReady', { is_ready: true });
  tap('start');
  passTo(isSo, 100);
  opponent.ask('CReqTableLeave');
  passToResult();
  expect(textsOf(WinMgr.lastPopup)).toContain(words_ch.back);
  pass(5);
  tap('back', 3);
  expect(account().gameRecords).toMatchObject([{ result: GRTWin, is_escape: false }]);
  // The room outlives the battle, so its window is on top again in the lobby.
  expect([stage.scene?.name, windows()?.at(-1)]).toEqual(['lobbyscene', 'tableWin']);
});
