// For headless tests of the battle, in a file that has called `useGame()`.

import { stage } from '#engine';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { finger, nodeNamed, pass, server, signIn, tap } from '#src/testing.ts';
import { UNNAMED_WINDOWS } from '#src/ui/window/windowPaths.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Battle } from '../../server/battle/hosting/battle.ts';
import type { BattleSetup } from '../../server/battle/hosting/setup.ts';
import { BattleMgr } from './model/battleMgr.ts';

/** The roles of the player and of the robot. */
export const [ME, FOE] = [101, 102];

export const role = (id: number) => BattleMgr.getRoleById(id)!;

export type TestBattle = BattleSetup & { account?: string; modeId?: number };

/** Lets time pass until something is so; fails if it isn't after that many seconds. */
export function passUntil(isSo: () => unknown, seconds = 30) {
  for (let tenths = 0; !isSo(); tenths++) {
    if (tenths >= seconds * 10) throw new Error(`after ${seconds} s still not: ${isSo}`);
    pass(0.1);
  }
}

/** Until the player may play freely, and no effect holds messages back. */
export const passUntilFreePlay = (seconds = 60) =>
  passUntil(() => BattleMgr.isActive && !WebSocketMgr.instance.isCaching, seconds);

/** Until something is so and no effect holds messages back. Reads the hints that come meanwhile. */
export function passTo(isSo: () => unknown, seconds = 60) {
  passUntil(() => {
    if (stage.scene?.root.child('guidePrompt')?.active) return void tap('guidePrompt');
    return !WebSocketMgr.instance.isCaching && isSo();
  }, seconds);
}

/** Until the result is on top. Touches away the windows of the winners, which come before it. */
export function passToResult(seconds = 30) {
  const before: string[] = [UNNAMED_WINDOWS.camp, UNNAMED_WINDOWS.campZszb, WinMgr.MVP_WIN];
  passUntil(() => {
    if (before.includes(WinMgr.lastPopupName)) finger.tap(nodeNamed('close', WinMgr.lastPopup));
    return WinMgr.isPopWin(WinMgr.GAME_RESULT);
  }, seconds);
}

/**
 * Signs in unless that is done, and seats the player against a robot; returns when the scene has started. What the
 * setup doesn't fix is as in a real match: the question for the heroes, the swap of the first hand, who begins.
 */
export function enterBattle({ account = 'normal', modeId = 3, ...setup }: TestBattle = {}): Battle {
  if (!GameCore.isLogin) signIn(account);
  const battle = server.startBattle(account, modeId, setup);
  passUntil(() => BattleMgr.selfRole);
  return battle;
}

/**
 * The same up to the player's first free play; he begins unless told otherwise. Lists go by seats, his first:
 * `startBattle({ heroes: [2, 5], hands: [[1, 2], []], hp: [0, 3] })`. `server.setRobots('idle')` stops the robot,
 * and `server.endBattle('normal', result)` the match.
 */
export function startBattle(setup: TestBattle = {}): Battle {
  const battle = enterBattle({ heroes: [2, 5], firstSeat: 1, noSwap: true, ...setup });
  passUntilFreePlay();
  return battle;
}

export const drop = () => server.world.account('normal').session?.drop();

/** Drops the line, and returns when a new scene has caught up. */
export function dropAndResume() {
  const before = BattleMgr.instance;
  drop();
  passUntil(() => BattleMgr.instance !== before && BattleMgr.selfRole && !TableDataMgr.gameIsReconnect, 10);
  pass(0.5);
}
