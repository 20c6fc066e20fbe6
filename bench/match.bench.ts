import type { Browser, Page } from 'playwright-core';
import { paintOnlyForScreenshots } from '../e2e/painting.ts';
import { startBrowser } from '../scripts/browser.js';
import { serveSources } from '../scripts/sources.js';
import type { Battle } from '../server/battle/hosting/battle.ts';
import { startServer } from '../server/index.ts';
import type { Bench } from './bench.ts';
import { scriptOfFrames } from './scriptTime.ts';

declare global {
  interface Window {
    game: typeof import('../e2e/inside.ts');
    stepsShown: number;
  }
}

const ROUNDS = 2;
const [ACCOUNT, MODE, ME] = ['rich', 3, 101];
const SETUP = { heroes: [1, 7], noSwap: true };
const STAGES = ['match', 'shatter', 'result', 'log', 'between'];
const RECORDS = 500;

type Server = Awaited<ReturnType<typeof startServer>>;

const until = (page: Page, isSo: () => unknown) => page.waitForFunction(isSo, null, { polling: 100, timeout: 120_000 });
const mark = (page: Page, stage: string) => page.evaluate((stage) => void performance.mark(stage), stage);

async function enterLobby(page: Page, address: string, { port }: Server) {
  await paintOnlyForScreenshots(page);
  await page.goto(address);
  await page.evaluate(`import('/e2e/inside.ts').then((game) => { window.game = game; })`);
  await until(page, () => window.game.stage.scene?.name === 'loginscene' && !window.game.GameCore.isLoadingScene);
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
  await until(page, () => window.game.GameCore.currentSceneIsLobby && !window.game.GameCore.isLoadingScene);
  await page.waitForTimeout(2000);
}

/** A robot's mind plays for the person too; each move comes when the page has shown the one before. */
async function play(page: Page, { world }: Server, battle: Battle) {
  const { match } = battle;
  const { session } = world.account(ACCOUNT);
  for (let steps = 1; session && match.waiting; steps++) {
    session.send('CNotifyCancel');
    await page.waitForFunction((steps) => window.stepsShown >= steps, steps, { polling: 250 });
    const { id, roleIds } = match.waiting;
    if (roleIds.includes(ME)) battle.move(session, match.robotMove(ME));
    else while (match.waiting?.id === id) world.clock.advance(0.1);
  }
}

/** The roles are told in the scene's first frame, and the shatter follows the death. */
const markStages = (page: Page) =>
  page.evaluate(() => {
    const { ProtoBufId, WebSocketMgr, WinMgr } = window.game;
    WebSocketMgr.instance.on(ProtoBufId.LOGICMSG_CNOTIFYROLES, () => performance.mark('match'), window);
    WebSocketMgr.instance.on(ProtoBufId.LOGICMSG_CNOTIFYDEAD, () => performance.mark('shatter'), window);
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
    performance.mark('log');
    info?.showRecord();
  }, RECORDS);
  const lines = () => window.game.stage.world.componentBelow(window.game.BattleInfo)?.recordView?.ctrl.items.length;
  await page.waitForFunction(`(${lines})() >= ${RECORDS}`, null, { polling: 100 });
  await page.waitForTimeout(500);
}

/** In a new page, which has yet to make all that is made on first use. */
async function measure(browser: Browser, address: string) {
  const server = await startServer({ seed: 1, timeStands: true });
  const page = await browser.newPage({ viewport: { width: 1600, height: 900 } });
  await enterLobby(page, address, server);
  await markStages(page);
  const frames = await scriptOfFrames(browser, page, STAGES, async () => {
    const battle = server.startBattle(ACCOUNT, MODE, SETUP);
    await play(page, server, battle);
    await until(page, () => window.game.WinMgr.hasPopup && performance.getEntriesByName('result').length);
    await page.waitForTimeout(2000);
    await mark(page, 'between');
    await openLog(page);
  });
  await page.close();
  server.stop();
  return frames;
}

export const bench: Bench = {
  name: 'Milliseconds of script in the longest frame of a battle',
  aim: 'at most 25 in the match, 50 for the shatter and for the log',
  async run() {
    const [{ server, address }, browser] = [await serveSources(), await startBrowser()];
    const rounds: Map<string, number[]>[] = [];
    for (let round = 0; round < ROUNDS; round++) rounds.push(await measure(browser, address));
    await Promise.all([browser.close(), server.close()]);
    const longest = (stage: string) => Math.min(...rounds.map((all) => Math.max(...(all.get(stage) ?? [])))).toFixed(1);
    return [
      `${longest('match')} in a whole match`,
      `${longest('shatter')} in the shatter`,
      `${longest('result')} as the result opens`,
      `${longest('log')} as the log opens with ${RECORDS} records`,
    ].join(', ');
  },
};
