// A page that plays a battle against a server whose time stands.
import type { Browser, Page } from 'playwright-core';
import { paintOnlyForScreenshots } from '../e2e/painting.ts';
import { startBrowser } from '../scripts/browser.js';
import { serveSources } from '../scripts/sources.js';
import type { Battle } from '../server/battle/hosting/battle.ts';
import { startServer } from '../server/index.ts';

declare global {
  interface Window {
    game: typeof import('../e2e/inside.ts');
    stepsShown: number;
  }
}

const ROUNDS = 2;
const ME = 101;
export const ACCOUNT = 'rich';

export type Server = Awaited<ReturnType<typeof startServer>>;

export const until = (page: Page, isSo: () => unknown) =>
  page.waitForFunction(isSo, null, { polling: 100, timeout: 120_000 });
export const mark = (page: Page, stage: string) => page.evaluate((stage) => void performance.mark(stage), stage);

/** Opens the game anew, and sets off the sign-in. */
export async function signIn(page: Page, address: string, { port }: Server, before?: () => Promise<void>) {
  await page.goto(address, { timeout: 120_000 });
  await page.evaluate(`import('/e2e/inside.ts').then((game) => { window.game = game; })`);
  await until(page, () => window.game.stage.scene?.name === 'loginscene' && !window.game.GameCore.isLoadingScene);
  await before?.();
  await page.evaluate(
    ({ port, account }) => {
      const { instance } = window.game.WebSocketMgr;
      // A debugger drives this page, which makes each line on its console costly.
      window.game.setLogSink((level, text, error) => level === 'error' && console.error(text, error));
      instance.Port = port;
      instance.Connect(false, () => instance.ReqAccountAuth(account));
      // No client reads this message, but it waits in line like the others.
      window.stepsShown = 0;
      instance.on(window.game.ProtoBufId.LOGICMSG_CNOTIFYCANCEL, () => window.stepsShown++, window);
    },
    { port, account: ACCOUNT },
  );
}

async function enterLobby(page: Page, address: string, server: Server) {
  await paintOnlyForScreenshots(page);
  await signIn(page, address, server);
  await until(page, () => window.game.GameCore.currentSceneIsLobby && !window.game.GameCore.isLoadingScene);
  await page.waitForTimeout(2000);
}

/** A robot's mind plays for the person too; each move comes when the page has shown the one before. */
export async function play(page: Page, { world }: Server, battle: Battle, isEnough = () => false) {
  const { match } = battle;
  const { session } = world.account(ACCOUNT);
  const shown = await page.evaluate(() => window.stepsShown);
  for (let steps = shown + 1; session && match.waiting; steps++) {
    session.send('CNotifyCancel');
    await page.waitForFunction((steps) => window.stepsShown >= steps, steps, { polling: 250 });
    // The page may have answered by itself, when its countdown ended.
    if (isEnough() || !match.waiting) return;
    const { id, roleIds } = match.waiting;
    if (roleIds.includes(ME)) battle.move(session, match.robotMove(ME));
    else while (match.waiting?.id === id) world.clock.advance(0.1);
  }
}

/** Measures in new pages that stand in the lobby, one after the other. */
export async function inNewPages<T>(
  count: number,
  measure: (browser: Browser, page: Page, server: Server) => Promise<T>,
) {
  const [{ server: sources, address }, browser] = [await serveSources(), await startBrowser()];
  const results: T[] = [];
  for (let round = 0; round < count; round++) {
    const server = await startServer({ seed: 1, timeStands: true });
    const page = await browser.newPage({ viewport: { width: 1600, height: 900 } });
    await enterLobby(page, address, server);
    results.push(await measure(browser, page, server));
    await page.close();
    server.stop();
  }
  await Promise.all([browser.close(), sources.close()]);
  return results;
}

/**
 * Measures in pages that have yet to make all that is made on first use. Gives a function for the longest frame of a
 * stage, in the page that was least disturbed.
 */
export async function longestFrames(
  measure: (browser: Browser, page: Page, server: Server) => Promise<Map<string, number[]>>,
  count = ROUNDS,
) {
  const rounds = await inNewPages(count, measure);
  return (stage: string) => {
    const times = rounds.map((all) => all.get(stage) ?? []);
    if (times.some(({ length }) => !length)) throw new Error(`no frame of "${stage}" was measured`);
    return Math.min(...times.map((frames) => Math.max(...frames))).toFixed(1);
  };
}
