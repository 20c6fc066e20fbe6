import type { Browser, Page } from 'playwright-core';
import { ACCOUNT, longestFrames, mark, play, type Server, until } from './battlePage.ts';
import type { Bench } from './bench.ts';
import { scriptOfFrames } from './scriptTime.ts';

const IDENTITY = 8;
/** The second seat is a king, and falls early. */
const SETUP = { heroes: [1, 2, 3, 4, 5, 6, 7, 8], figure: [2, 3], hp: [0, 3, 4], noSwap: true };
const STAGES = ['opening', 'battle', 'resume'];

/** A mark counts from the next frame on: the scene's first, in which the roles are told, is the last of its stage. */
const markBattle = (page: Page) =>
  page.evaluate(() => {
    const { ProtoBufId, WebSocketMgr } = window.game;
    WebSocketMgr.instance.on(ProtoBufId.LOGICMSG_CNOTIFYROLES, () => performance.mark('battle'), window);
    performance.mark('opening');
  });

async function resume(page: Page, { world }: Server) {
  await mark(page, 'resume');
  world.account(ACCOUNT).session?.drop();
  await until(
    page,
    () => performance.getEntriesByName('battle').length > 1 && !window.game.TableDataMgr.gameIsReconnect,
  );
}

const measure = (browser: Browser, page: Page, server: Server) =>
  scriptOfFrames(browser, page, STAGES, async () => {
    await markBattle(page);
    const battle = server.startBattle(ACCOUNT, IDENTITY, SETUP);
    await play(page, server, battle, () => battle.match.snapshot().round > 2);
    await resume(page, server);
    await page.waitForTimeout(2000);
  });

export const bench: Bench = {
  name: 'Milliseconds of script in the longest frame of a battle of eight',
  aim: 'at most 25 in the battle, 300 for the first frame of a resume',
  async run() {
    const longest = await longestFrames(measure);
    return [
      `${longest('battle')} in two rounds and after a resume`,
      `${longest('resume')} in the resume's first frame`,
      `${longest('opening')} as the scene is built`,
    ].join(', ');
  },
};
