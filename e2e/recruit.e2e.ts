/*
 * Draws ten cards on two kinds of screen, turns them over and leaves each window of a new card,
 * until the button for another draw shows. Asking for ten more must then end at the purchase of
 * tickets.
 */
import { expect, test } from 'vitest';
import { type GamePage, openGame } from './page.ts';

/** What the player is asked for next: to leave the window of a new card, or to end the draw. */
const nextStation = (game: GamePage) =>
  game.until(({ Animation, WinMgr }) => {
    // False while the window's animation still plays, so `until` asks again; the button for
    // another draw is not looked at before this window has gone.
    if (WinMgr.isPopWin(WinMgr.NEWGET)) return !WinMgr.lastPopup?.component(Animation)?.playing && 'new';
    return WinMgr.getWin(WinMgr.GET_DRAWITEM)?.againBtn.node.active && 'end';
  });

test.each([
  ['desktop', 1600],
  ['phone', 2000],
] as const)('on a %s ten cards are drawn and turned, and ten more have to be paid for', async (host, width) => {
  const game = await openGame({ host, size: { width, height: 900 } });
  await game.signIn();
  await game.tapOn('招募');
  await game.inWindow('recruitWin');
  await game.tapOn('铸造构筑卡');
  await game.screenshot(`recruit-${host}-1-offer`);
  await game.tapOn('multi');
  await game.inWindow('drawcardWin');
  await game.middleOf('turnAll');
  await game.screenshot(`recruit-${host}-2-backs`);
  // One card is turned singly, so that `turnAll` meets a card already turned.
  await game.tapOn('card 8');
  await game.tapOn('turnAll');

  let windows = 0;
  while ((await nextStation(game)) === 'new') {
    if (!windows++) await game.screenshot(`recruit-${host}-3-new`);
    await game.tap({ x: 0, y: 0 });
    // Without this wait the next round could find the same window and tap twice for one card.
    await game.until(({ WinMgr }) => !WinMgr.isPopWin(WinMgr.NEWGET));
  }
  await game.screenshot(`recruit-${host}-4-end`);
  const left = await game.inGame(
    ({ WinMgr }) => WinMgr.getWin(WinMgr.GET_DRAWITEM)?.cardEffNodeParent.filter((slot) => !slot.hasTurned).length,
  );
  expect(left).toBe(0);

  await game.tapOn('again');
  await game.inWindow('quickBuy');
  await game.until(({ WinMgr }) => !WinMgr.hasDrawWin() && WinMgr.getWin(WinMgr.RECRUIT)?.content.active);
  await game.screenshot(`recruit-${host}-5-tickets`);
});
