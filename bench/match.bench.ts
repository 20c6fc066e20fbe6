/*
 * Plays a whole battle in a browser page and tells the script time of its longest frames by stage.
 * `markStages` sets its listeners before the battle starts, so the first roles are not missed.
 * `measure` then waits for the result, and opens a log of 500 records afterwards. The names in
 * `STAGES` have to be those of the marks set on the way.
 */
import type { Browser, Page } from 'playwright-core';
import { ACCOUNT, longestFrames, mark, play, type Server, until } from './battlePage.ts';
import type { Bench } from './bench.ts';
import { scriptOfFrames } from './scriptTime.ts';

const MODE = 3;
const SETUP = { heroes: [1, 7], noSwap: true };
const STAGES = ['match', 'shatter', 'result', 'log', 'between'];
const RECORDS = 500;

/** The roles are told in the scene's first frame, and the shatter follows the death. */
const markStages = (page: Page) =>
  page.evaluate(() => {
    const { ProtoBufId, WebSocketMgr, WinMgr } = window.game;
    WebSocketMgr.instance.on(ProtoBufId.LOGICMSG_CNOTIFYROLES, () => performance.mark('match'), window);
    WebSocketMgr.instance.on(ProtoBufId.LOGICMSG_CNOTIFYDEAD, () => performance.mark('shatter'), window);
    // Bound, as the wrapper calls it without its object. The wrapper marks the moment and passes
    // arguments and result on unchanged.
    const show = WinMgr.showWinInQueue.bind(WinMgr);
    WinMgr.showWinInQueue = (...what) => {
      performance.mark('result');
      return show(...what);
    };
  });

async function openLog(page: Page) {
  await page.evaluate((count) => {
    const { BattleInfo, stage } = window.game;
    const info = stage.world.componentBelow(BattleInfo);
    const line = (n: number) => `<color=#FFC046>宙斯(我)</color>受到<color=#FF6B6B>${n}</color>法术伤害，当前生命值为9`;
    for (let n = 0; n < count; n++) info?.addRecord(0, line(n));
    // Set after the records are added and before they are shown, so adding them does not count as
    // opening the log.
    performance.mark('log');
    info?.showRecord();
  }, RECORDS);
  // Sent to the page as text, so it may use nothing from this module but what is written into the
  // string. While there is no log yet, it gives undefined, and the comparison stays false.
  const lines = () => window.game.stage.world.componentBelow(window.game.BattleInfo)?.recordView?.ctrl.items.length;
  await page.waitForFunction(`(${lines})() >= ${RECORDS}`, null, { polling: 100 });
  await page.waitForTimeout(500);
}

async function measure(browser: Browser, page: Page, server: Server) {
  await markStages(page);
  return scriptOfFrames(browser, page, STAGES, async () => {
    const battle = server.startBattle(ACCOUNT, MODE, SETUP);
    await play(page, server, battle);
    await until(page, () => window.game.WinMgr.hasPopup && performance.getEntriesByName('result').length);
    await page.waitForTimeout(2000);
    // Ends the stage of the result, which would otherwise take in the adding of the records. Its
    // own figure is not reported.
    await mark(page, 'between');
    await openLog(page);
  });
}

export const bench: Bench = {
  name: 'Milliseconds of script in the longest frame of a battle',
  aim: 'at most 25 in the match, 50 for the shatter and for the log',
  async run() {
    const longest = await longestFrames(measure);
    return [
      `${longest('match')} in a whole match`,
      `${longest('shatter')} in the shatter`,
      `${longest('result')} as the result opens`,
      `${longest('log')} as the log opens with ${RECORDS} records`,
    ].join(', ');
  },
};
