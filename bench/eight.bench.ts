/*
 * Plays two rounds of a battle of eight in a real page, then resumes it twice: after the server
 * drops the line and after the page is loaded anew. Marks set in the page split the run into
 * stages, and the longest frame of script in each is reported. Since some stages begin when a
 * certain message arrives, their listeners must be in place before whatever makes the server send
 * it.
 */
import type { Browser, Page } from 'playwright-core';
import { ACCOUNT, longestFrames, mark, play, type Server, signIn, until } from './battlePage.ts';
import type { Bench } from './bench.ts';
import { scriptOfFrames } from './scriptTime.ts';

const IDENTITY = 8;
/** The second seat is a king, and falls early. */
const SETUP = { heroes: [1, 2, 3, 4, 5, 6, 7, 8], figure: [2, 3], hp: [0, 3, 4], noSwap: true };
/**
 * Time marked `loading` is measured but not reported, which keeps it out of the other stages.
 * `resumed` covers both resumes.
 */
const STAGES = ['opening', 'battle', 'drop', 'loading', 'restart', 'resumed'];

/** A mark counts from the next frame on: the scene's first, in which the roles are told, is the last of its stage. */
const markAt = (page: Page, message: 'LOGICMSG_CNOTIFYROLES' | 'CMSG_CRESPRECONNECT', stage: string) =>
  page.evaluate(
    ({ message, stage }) => {
      const { ProtoBufId, WebSocketMgr } = window.game;
      // A new object for each call, so removing its listeners leaves those of other marks alone.
      const owner = {};
      const markOnce = () => {
        performance.mark(stage);
        WebSocketMgr.instance.removeAll(owner);
      };
      WebSocketMgr.instance.on(ProtoBufId[message], markOnce, owner);
    },
    { message, stage },
  );

/** Until the table stands again. */
async function resume(page: Page, stage: string, comeBack: (setMarks: () => Promise<void>) => Promise<void>) {
  // `comeBack` decides when the marks are set: before the drop in one case, but only after the new
  // page has loaded in the other, as a page load takes listeners and marks with it.
  await mark(page, 'loading');
  await comeBack(async () => {
    await page.evaluate(() => performance.clearMarks());
    await markAt(page, 'CMSG_CRESPRECONNECT', stage);
    await markAt(page, 'LOGICMSG_CNOTIFYROLES', 'resumed');
  });
  // Old marks were cleared, so a `resumed` found here belongs to this resume and not to an earlier
  // one.
  await until(page, () => performance.getEntriesByName('resumed').length && !window.game.TableDataMgr.gameIsReconnect);
}

const measure = (browser: Browser, page: Page, server: Server) =>
  scriptOfFrames(browser, page, STAGES, async () => {
    await mark(page, 'opening');
    // Must come before the battle starts, or the message could arrive with nobody listening.
    await markAt(page, 'LOGICMSG_CNOTIFYROLES', 'battle');
    const battle = server.startBattle(ACCOUNT, IDENTITY, SETUP);
    // Ends as round 3 begins, or earlier if the match waits for nobody.
    await play(page, server, battle, () => battle.match.snapshot().round > 2);
    await resume(page, 'drop', (setMarks) => setMarks().then(() => server.world.account(ACCOUNT).session?.drop()));
    // `signIn` calls `setMarks` once the login scene stands and before it connects.
    await resume(page, 'restart', (setMarks) => signIn(page, page.url(), server, setMarks));
  });

export const bench: Bench = {
  name: 'Milliseconds of script in the longest frame of a battle of eight',
  aim: 'at most 25 in the battle, 300 for the first frame of a resume',
  async run() {
    const longest = await longestFrames(measure);
    return [
      `${longest('battle')} in two rounds`,
      `${longest('opening')} as the scene is built`,
      `${longest('drop')} in the first frame of a resume after a lost line`,
      `${longest('restart')} after a restart of the game`,
      `${longest('resumed')} in the frames that follow those`,
    ].join(', ');
  },
};
