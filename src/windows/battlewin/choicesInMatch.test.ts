/*
 * Plays against a simulated server to see that an open question survives a broken connection. Each
 * case brings up its window by a real move, drops the session, waits for the window to come back
 * and answers there. The hand of the other player then proves that the answer has reached the
 * battle.
 */
import { expect, test } from 'vitest';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { passUntil, passUntilFreePlay, startBattle } from '#src/battle/testing.ts';
import { CardComp } from '#src/battle/views/cards/cardComp.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { finger, nodeNamed, pass, server, tap, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

const [DESTROY, DUEL, ATTACK, DEFENCE] = [44, 38, 10, 2];
const ODIN = 8;

function tapInHand(name: string) {
  const views = nodeNamed('operateArea').componentsBelow(CardComp);
  finger.tap(views.find(({ card }) => card?.name === name)!.node);
  pass(0.5);
}
const play = (name: string) => {
  tapInHand(name);
  tap('confirm_btn');
};
const useSpell = () => {
  finger.tap(BattleMgr.selfRole!.spellArea!.buttons.find(({ activated }) => activated)!.node);
  pass(0.5);
  tap('confirm_btn');
};
const chooseCard = () => {
  finger.tap(WinMgr.lastPopup!.componentBelow(CardComp)!.node);
  tap('confirm');
};
const chooseSuit = () => {
  tap('suit1');
  tap('confirm');
};

test.each([
  ['selectCardWindow', () => play('摧毁'), chooseCard],
  ['duelCardWin', () => play('决斗'), () => play('进攻')],
  ['selectSuitWin', useSpell, chooseSuit],
])('%s is back after a lost line, and its answer counts', (name, ask, answer) => {
  startBattle({ heroes: [ODIN, 5], hands: [[DESTROY, DUEL, ATTACK], Array(4).fill(DEFENCE)] });
  pass(1);
  ask();
  // Undefined while another window, or none, is on top, so that passUntil goes on waiting.
  const shown = () => (WinMgr.lastPopup?.name === name ? WinMgr.lastPopup : undefined);
  passUntil(shown, 5);
  pass(3);
  const before = shown();
  server.world.account('normal').session?.drop();
  // The old window may still be there just after the drop. Only a different object under the same
  // name shows that the question was asked anew, and the socket must have stopped caching before
  // the answer is given.
  passUntil(() => shown() && shown() !== before && !WebSocketMgr.instance.isCaching, 8);
  pass(1);
  answer();
  passUntil(() => !WinMgr.hasPopup, 4);
  passUntilFreePlay(2);
  // He started with four cards, and in every case the answer costs him exactly one.
  expect(BattleMgr.roles.find((role) => !role.isSelf)?.pubCardCount).toBe(3);
});
