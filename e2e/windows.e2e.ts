/*
 * Tests windows, tooltips, toasts and the loading view on a development page. The functions at the
 * top run inside the page and return plain values, which the tests poll until they fit. Places to
 * tap are looked up in the top window, because windows beneath may have nodes of the same name.
 */
import { expect, test } from 'vitest';
import type { Point } from '#engine';
import { type GamePage, type Inside, openGame } from './page.ts';

const openPage = (host: 'phone' | 'desktop') =>
  openGame({
    host,
    path: 'dev/stage.html?show=pages/windows',
    size: { width: host === 'phone' ? 2000 : 1600, height: 900 },
  });

/** The open windows from the bottom, hidden ones in brackets, once none of them moves any more. */
const windows = ({ Animation, GameCore }: Inside) =>
  GameCore.popupLayer?.children.map((node) => {
    // A moving window spoils the expected list, so polling goes on until the animation is over.
    if (node.component(Animation)?.playing) return 'moving';
    return node.active ? node.name : `(${node.name})`;
  });
const toasts = ({ RichText, GameCore }: Inside) =>
  GameCore.actionInfo?.node.children.map((line) => line.componentBelow(RichText)?.text);
const isTipInside = ({ stage, TipsMgr }: Inside) => {
  // Waits for the tooltip to be fully faded in.
  if (TipsMgr.currentTip?.opacity !== 255) return false;
  const { x, y, width, height } = TipsMgr.currentTip.worldBox();
  // Coordinates start from the middle of the world, so the farther edge decides. In a world 2000
  // wide, a box at x -900 with width 300 gives max(900, -600) = 900, which is within 1000.
  return Math.max(-x, x + width) <= stage.world.width / 2 && Math.max(-y, y + height) <= stage.world.height / 2;
};

/** The middle of the node of that name in the top window. */
const placeInWindow = (game: GamePage, name: string) =>
  game.inGame(({ WinMgr }, name) => {
    const nodes = WinMgr.lastPopup ? [WinMgr.lastPopup] : [];
    // The list grows while it is walked, so nodes are visited level by level and the one nearest
    // the window's root wins.
    for (const node of nodes) {
      if (node.name === name) return node.toWorld({ x: 0, y: 0 });
      nodes.push(...node.children);
    }
    throw new Error(`the top window has no "${name}"`);
  }, name);

test.each(['phone', 'desktop'] as const)(
  'on a %s windows stack, queue and close; tooltips and toasts show',
  async (host) => {
    const game = await openPage(host);
    // Taps in the top window and waits for exactly the windows in `open`, from the bottom up; with
    // none given, all must be closed.
    async function tapInWindow(name: string, ...open: string[]) {
      await game.tap(await placeInWindow(game, name));
      await expect.poll(() => game.inGame(windows)).toEqual(open);
    }

    // A phone shows a tooltip while the finger is held down, a desktop while the mouse is over the
    // place.
    const askAbout = (place: Point) => (host === 'phone' ? game.press(place) : game.move(place));

    for (const corner of ['top left', 'top right', 'bottom left', 'bottom right']) {
      await askAbout(await game.middleOf(`tip ${corner}`));
      await game.until(isTipInside);
      if (host === 'phone') await game.release();
      if (corner === 'bottom right') await game.screenshot(`windows ${host} tooltip`);
      await game.tap({ x: 0, y: -400 });
      // The old tooltip must be gone, or the next corner's check could pass on it.
      await game.until(({ TipsMgr }) => !TipsMgr.currentTip);
    }

    await game.tapOn('询问');
    await expect.poll(() => game.inGame(windows)).toEqual(['confirmWin']);
    await game.screenshot(`windows ${host} question`);
    await tapInWindow('confirm');
    await expect.poll(() => game.inGame(toasts)).toContain('已确定');

    await game.tapOn('排队窗口');
    await expect.poll(() => game.inGame(windows)).toEqual(['small']);
    // The two windows were queued by one tap: `full` appears only when `small` has closed.
    await tapInWindow('close', 'full');
    await tapInWindow('小窗口', 'full', 'small');
    await tapInWindow('长通知', 'full', 'small', 'confirmWin');
    await game.screenshot(`windows ${host} stacked`);
    await tapInWindow('confirm', 'full', 'small');
    // The new window hides those below but leaves them in the stack, and `back` shows them again.
    await tapInWindow('全屏并隐藏', '(full)', '(small)', 'full');
    await tapInWindow('提示', '(full)', '(small)', 'full');
    await askAbout(await placeInWindow(game, 'tip top right'));
    await game.until(isTipInside);
    await game.screenshot(`windows ${host} above a full window`);
    if (host === 'phone') await game.release();
    await game.tap({ x: 0, y: 0 });
    await tapInWindow('back', 'full', 'small');
    await tapInWindow('全部关闭');

    await game.tapOn('提示并换场景');
    await expect.poll(() => game.inGame(toasts)).toContain('这条提示来自上一个场景');
  },
);

test('the loading view covers a full-screen window and gives up', async () => {
  const game = await openPage('phone');
  await game.tapOn('全屏窗口');
  await expect.poll(() => game.inGame(windows)).toEqual(['full']);
  await game.tap(await placeInWindow(game, '加载'));
  await game.middleOf('loadingView');
  // The loading view lies over the button and takes the tap, so `full` is still open afterwards.
  await game.tap(await placeInWindow(game, 'back'));
  await game.screenshot('windows loading');
  expect(await game.inGame(windows)).toEqual(['full']);
  await expect.poll(() => game.inGame(toasts)).toContain('重连出现错误，请尝试重新登录');
  await game.inScene('loginscene');
});
