import { expect, test } from 'vitest';
import { type GamePage, openGame } from './page.ts';

/** Waits until the guide has said all of a line that ends so. */
const hears = (game: GamePage, end: string) =>
  game.until(({ Label, stage }, end) => {
    const words = stage.scene?.root.find('guide/guideDialogView/words');
    return words?.activeInTree && words.component(Label)?.text?.endsWith(end);
  }, end);

const isInTutorial = (game: GamePage) => game.inGame(({ UserDataMgr }) => !UserDataMgr.instance.guideData.isFinishAll);

/** Waits until a window has come fully into view. */
const seesWindow = (game: GamePage) => game.until(({ WinMgr }) => WinMgr.lastPopup?.opacity === 255);

async function comeBack(game: GamePage, account: string) {
  await game.inGame(({ WebSocketMgr }) => WebSocketMgr.instance.Close());
  await game.signIn(account);
}

test.each([
  ['desktop', 1600],
  ['phone', 2000],
] as const)(
  'on a %s, players at the end, in the middle and at the beginning of the tutorial reach the lobby',
  async (host, width) => {
    const game = await openGame({ host, size: { width, height: 900 } });
    await game.signIn(`guide:8 book ${host}`);
    await hears(game, '【宝典】。');
    await game.screenshot(`guide-${host}-1-book`);
    // Under the cover.
    await game.tapOn('背包');
    await game.tapOn('宝典');
    await expect.poll(() => isInTutorial(game)).toBe(false);
    expect(await game.inGame(({ WinMgr }) => WinMgr.isPopWinShow(WinMgr.BAG))).toBe(false);

    await comeBack(game, `guide:4 recruit ${host}`);
    await hears(game, '手气如何。');
    await game.screenshot(`guide-${host}-2-recruit`);
    await game.tapOn('招募');
    await game.inWindow('recruitWin');
    await game.screenshot(`guide-${host}-3-draw`);

    await comeBack(game, `guide:0 new ${host}`);
    await game.inScene('guidescene');
    await game.screenshot(`guide-${host}-4-scene`);
    await game.tapOn('back');
    await game.inScene('lobbyscene');
    await comeBack(game, `guide:0 new ${host}`);
    await game.inScene('lobbyscene');
    await game.tapOn('背包');
    await seesWindow(game);
    await game.screenshot(`guide-${host}-5-rewards`);
  },
);
