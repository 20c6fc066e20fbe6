/*
 * Checks the token's window: buying the token from the price to the running countdown, and what is
 * shown for tokens with different ends.
 */
import { expect, test } from 'vitest';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { pass, receive, signIn, tap, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

/**
 * Without an argument the end is 0, which the window shows as lasting forever. A negative number
 * gives a token that has already run out.
 */
function holdToken(seconds?: number) {
  const expire_time = seconds === undefined ? 0 : GameCore.serverTimeStamp + seconds;
  receive('CNotifyUpdateItem', { items: [{ item_id: ItemDataMgr.GODSTOKENFREE, count: 1, expire_time }] });
}

test('the token is paid for in its window, which then counts down', () => {
  signIn();
  tap(words_ch.lobby_godsToken);
  const win = WinMgr.getWin(WinMgr.ZSLWin)!;
  expect([win.btnBuy.label?.text, win.buyPrompLabel.node.active]).toEqual(['￥30', true]);
  tap('buy');
  pass(0.5);
  tap(words_ch.btn_confirmPay);
  pass(4);
  expect(win.btnBuy).toMatchObject({ interactable: false, label: { text: words_ch.zsl_active_label } });
  // The last digit stays open, since some seconds pass during the payment.
  expect(win.zslCountDownLabel.text).toMatch(/^权益剩余 29天 23:59:5\d$/);
});

// The extra second is the one that `pass(1)` uses up: 90061 is one day, one hour, one minute and
// one second. No text means that the countdown is hidden and the button can be used.
test.each([
  [90061 + 1, '权益剩余 1天 01:01:01'],
  [59 + 1, '权益剩余  00:00:59'],
  [undefined, '权益剩余 永久 '],
  [-5, undefined],
])('a token that ends in %s seconds', (seconds, text) => {
  signIn();
  holdToken(seconds);
  const win = WinMgr.showWin(WinMgr.ZSLWin)!;
  pass(1);
  const { node, text: shown } = win.zslCountDownLabel;
  expect(node.active ? shown : undefined).toBe(text);
  expect(win.btnBuy.interactable).toBe(!text);
});
