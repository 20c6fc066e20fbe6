import { expect, test } from 'vitest';
import { doubleTap, enterLobby, tap, useGame, windows } from '#src/testing.ts';

useGame();

/** The buttons on a way from the lobby, of which the last is tapped twice, and the windows to which it leads. */
test.each([
  ['首充 recharge', 'rechargeWin'],
  ['公会', 'guildWin'],
  ['图鉴 category_1', 'mainWin'],
  ['备战 edit', 'buildWin editBuildWin'],
  ['开始对战 双人匹配 startMatch', 'modeSelectWin ladderWin matchReadyWin'],
])('a double tap at the end of %s acts on nothing that it has just opened', (way, open) => {
  enterLobby();
  const buttons = way.split(' ');
  const last = buttons.pop() ?? '';
  for (const button of buttons) tap(button, 1);
  doubleTap(last, 2);
  expect(windows()?.join(' ')).toBe(open);
});
