/*
 * Looks for memory that stays in use after matches and windows are closed. One page plays a match,
 * visits every window and is measured, then does the same with twenty matches. The first round is
 * the base, so what is loaded once and kept does not count as growth. The page returns to the
 * lobby before each measurement.
 */
import type { Page } from 'playwright-core';
import { ACCOUNT, inNewPages, play, type Server, until } from './battlePage.ts';
import type { Bench } from './bench.ts';
import { visitEveryWindow } from './everyWindow.ts';

const [MATCHES, MODE] = [20, 3];
const SETUP = { heroes: [1, 7], hp: [4, 4], noSwap: true };

/** The game's time runs as fast as the page can. */
const hurry = (page: Page) =>
  page.evaluate(() => {
    // Ten steps of the game at each tick, with no delay asked for between ticks.
    setInterval(() => {
      for (let i = 0; i < 10; i++) window.game.step();
    });
  });

async function backToLobby(page: Page) {
  await page.evaluate(() => window.game.GameCore.gotoLobby());
  // Being in the lobby is not enough: the next battle waits until no scene is loading.
  await until(page, () => window.game.GameCore.currentSceneIsLobby && !window.game.GameCore.isLoadingScene);
}

async function playMatches(page: Page, server: Server, count: number) {
  for (let i = 0; i < count; i++) {
    await play(page, server, server.startBattle(ACCOUNT, MODE, SETUP));
    await until(page, () => window.game.WinMgr.isPopWin(window.game.WinMgr.GAME_RESULT));
    await backToLobby(page);
  }
}

async function lookAround(page: Page, server: Server, isFirst: boolean) {
  await visitEveryWindow(page, server, isFirst);
  server.endBattle(ACCOUNT);
  // The winners come first.
  await until(page, () => window.game.WinMgr.hasPopup);
  await backToLobby(page);
}

/**
 * Passed as text, so the import is run by the page and not here.
 */
const heapOf = (page: Page) => page.evaluate<number>(`import('/bench/heap.ts').then(({ heap }) => heap())`);

export const bench: Bench = {
  name: `Megabytes of heap after ${MATCHES} matches and a visit to every window, and how many came since the first round`,
  aim: 'under 150, and under 10',
  async run() {
    const [[first, last]] = await inNewPages(1, async (_, page, server) => {
      await hurry(page);
      await playMatches(page, server, 1);
      await lookAround(page, server, true);
      const first = await heapOf(page);
      await playMatches(page, server, MATCHES);
      await lookAround(page, server, false);
      return [first, await heapOf(page)];
    });
    // With 100 megabytes at first and 104.2 at last, this reads "104, 4.2 more".
    return `${last.toFixed(0)}, ${(last - first).toFixed(1)} more`;
  },
};
