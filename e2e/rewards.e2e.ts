/*
 * Hands the signed-in game a notice of three gains and follows the windows that result: two heroes
 * revealed one by one, a list of them, then the remaining item. Each stop is recognised by its
 * texts.
 */
import { expect, test } from 'vitest';
import { type GamePage, openGame } from './page.ts';

/**
 * Waits by the game's steps, 60 to a second, so a slow machine gets as far into an animation as a
 * fast one.
 */
const rest = (game: GamePage, seconds: number) =>
  game.inGame(async ({ clock }, steps) => {
    for (const end = clock.step + steps; clock.step < end; ) await new Promise(requestAnimationFrame);
  }, seconds * 60);

/** All that is written in the window on top. */
const texts = (game: GamePage) =>
  game.inGame(({ WinMgr, Label }) =>
    WinMgr.lastPopup?.componentsBelow(Label).flatMap(({ node, text }) => (node.activeInTree ? [text] : [])),
  );

test.each(['desktop', 'phone'] as const)('on a %s two new heroes are revealed, then all is listed', async (host) => {
  const game = await openGame({ host, size: { width: host === 'phone' ? 2000 : 1600, height: 900 } });
  const reach = async (station: string, ...words: string[]) => {
    await expect.poll(() => texts(game)).toEqual(expect.arrayContaining(words));
    // The words are there before the window has finished moving; 1.3 seconds are 78 steps.
    await rest(game, 1.3);
    await game.screenshot(`rewards ${host} ${station}`);
  };
  await game.signIn();
  await rest(game, 1);
  await game.inGame(({ cmsg, UserDataMgr, WinMgr }) => {
    // Closes what the lobby has opened, since `texts` reads only the topmost window.
    WinMgr.clear();
    const get_items = [300001, 300007, 10017].map((Id) => ({ Id, Count: 1 }));
    UserDataMgr.itemData.getItems(cmsg.CNotifyGetItems.create({ get_items }));
  });

  await reach('1 first hero', '宙斯', '主动技能 神雷裁决');
  await game.tap({ x: 500, y: -100 });
  await reach('2 second hero', '托尔');
  await game.tapOn('next');
  await reach('3 heroes', '恭喜获得', '宙斯', '托尔');
  await game.tapOn('take');
  await reach('4 items', '恭喜获得', '洗炼石');
  await game.tapOn('take');
  // The reveal is over only when the camera shows its normal layers again, not just when the last
  // window has closed.
  await game.until(({ NORMAL_MASK, stage, WinMgr }) => !WinMgr.hasPopup && stage.cameraMask === NORMAL_MASK);
});
