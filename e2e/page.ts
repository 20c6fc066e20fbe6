import { randomUUID } from 'node:crypto';
import { rmSync } from 'node:fs';
import type { Browser, CDPSession, Page } from 'playwright-core';
import { afterAll, expect, inject, onTestFinished, type TestContext } from 'vitest';
import type { Point, Size } from '#engine';
import { startBrowser } from '../scripts/browser.js';
import { drawFewPicturesAtOnce, paintOnlyForScreenshots } from './painting.ts';

declare module 'vitest' {
  interface ProvidedContext {
    address: string;
    /** Where the page finds `inside.ts`. */
    inside: string;
  }
}

export type PageOptions = {
  /** How the game finds itself at home: fingers on a phone, a mouse on a desktop. */
  host?: 'phone' | 'desktop';
  size?: Size;
  /** Pixels of the screen for one of the page. */
  density?: number;
  /** Another page than the game, such as a development page, and what follows the question mark. */
  path?: string;
  /** Complaints of the page that this test is about; any other fails it. */
  expected?: RegExp[];
  /** Every frame is painted, as for a player: slow, for tests of the drawing itself. */
  paintsAlways?: boolean;
};

export type Inside = typeof import('./inside.ts');

const DESIGN = { width: 1600, height: 900 };

let browser: Promise<Browser> | undefined;

afterAll(async () => {
  await (await browser)?.close();
  browser = undefined;
});

/** Everything that a page complains about, as it comes. */
export function complaintsOf(page: Page): string[] {
  const complaints: string[] = [];
  page.on('console', (message) => {
    if (message.type() === 'error') complaints.push(`console: ${message.text()} (${message.location().url})`);
  });
  page.on('pageerror', (error) => complaints.push(`uncaught: ${error.stack ?? error}`));
  page.on('requestfailed', (request) => {
    const reason = request.failure()?.errorText;
    // Given up by the page itself, or by its end.
    if (reason !== 'net::ERR_ABORTED') complaints.push(`request: ${request.url()} ${reason}`);
  });
  page.on('crash', () => complaints.push('the page crashed'));
  return complaints;
}

/** The real page in a real browser, touched at places of the design space: 1600 × 900, middle at 0, 0, y up. */
export class GamePage {
  constructor(
    readonly page: Page,
    private readonly devTools: CDPSession,
    private readonly withFinger: boolean,
  ) {}

  private onPage(place: Point): Point {
    const { width, height } = this.page.viewportSize() ?? DESIGN;
    const scale = Math.min(width / DESIGN.width, height / DESIGN.height);
    return { x: width / 2 + place.x * scale, y: height / 2 - place.y * scale };
  }

  private finger(type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) {
    return this.devTools.send('Input.dispatchTouchEvent', { type, touchPoints });
  }

  async press(place: Point) {
    const at = this.onPage(place);
    if (this.withFinger) return this.finger('touchStart', at);
    await this.page.mouse.move(at.x, at.y);
    await this.page.mouse.down();
  }

  /** Moves the finger that is down, or the mouse. */
  async move(place: Point) {
    const at = this.onPage(place);
    if (this.withFinger) return this.finger('touchMove', at);
    await this.page.mouse.move(at.x, at.y);
  }

  async release() {
    if (this.withFinger) return this.finger('touchEnd');
    await this.page.mouse.up();
  }

  async tap(place: Point) {
    await this.press(place);
    await this.release();
  }

  /** The middle of the first node of that name that is shown; waits until there is one. */
  async middleOf(name: string): Promise<Point> {
    const find = async ({ stage }: Inside, name: string) => {
      const nodes = [stage.world];
      for (const node of nodes) nodes.push(...node.children);
      const found = nodes.find((node) => node.name === name && node.activeInTree);
      if (!found) return undefined;
      // What has just been shown gets its place with the next step, which not every frame has.
      for (const _ of [1, 2]) await new Promise(requestAnimationFrame);
      const { x, y, width, height } = found.worldBox();
      return found.activeInTree ? { x: x + width / 2, y: y + height / 2 } : undefined;
    };
    return this.until(find, name);
  }

  async tapOn(name: string) {
    await this.tap(await this.middleOf(name));
  }

  /** Draws something along and rests there before letting go, so that no list coasts on. */
  async drag(from: Point, to: Point, moves = 10) {
    await this.press(from);
    for (let i = 1; i <= moves; i++) {
      await this.move({ x: from.x + ((to.x - from.x) * i) / moves, y: from.y + ((to.y - from.y) * i) / moves });
    }
    await this.rest(10);
    await this.release();
  }

  /** Runs a function inside the page, with the running game at hand. It sees nothing of the test around it. */
  async inGame<T, A>(run: (game: Inside, argument: A) => T, argument?: A): Promise<Awaited<T>> {
    const call = `import('${inject('inside')}').then((game) => (${run})(game, ${JSON.stringify(argument)}))`;
    return (await this.page.evaluate(call)) as Awaited<T>;
  }

  /** Waits until a function inside the page, with the game at hand, gives something true, and gives that. */
  async until<T, A>(run: (game: Inside, argument: A) => T, argument?: A) {
    let found: Awaited<T> | undefined;
    await expect
      .poll(async () => {
        found = await this.inGame(run, argument);
        return found;
      })
      .toBeTruthy();
    return found as NonNullable<Awaited<T>>;
  }

  /** Waits until a scene of that name has started. */
  async inScene(name: string) {
    await expect
      .poll(() => this.inGame(({ GameCore, stage }) => !GameCore.isLoadingScene && stage.scene?.name))
      .toBe(name);
  }

  /** Lets steps of the game pass, which take the longer the slower the page is. */
  rest(steps: number) {
    return this.inGame(async ({ clock }, steps) => {
      for (const end = clock.step + steps; clock.step < end; ) await new Promise(requestAnimationFrame);
    }, steps);
  }

  /** Waits until the lobby has come to rest. */
  async inLobby() {
    await this.inScene('lobbyscene');
    // Its things begin to move a few steps after its start.
    await this.rest(10);
    await this.until(({ Animation, stage }) => !stage.scene?.root.component(Animation)?.playing);
  }

  /** Waits until a window of that name lies on top and has come to rest. */
  async inWindow(name: string) {
    await this.until(({ Animation, WinMgr: { lastPopup } }, name) => {
      return lastPopup?.name === name && !lastPopup.component(Animation)?.playing;
    }, name);
  }

  /** All that is written in a child of the scene's root, such as "actionInfo" for the toasts. */
  textsIn(part: string) {
    return this.inGame(({ Label, RichText, stage }, part) => {
      const node = stage.scene?.root.child(part);
      return node && [...node.componentsBelow(Label), ...node.componentsBelow(RichText)].map(({ text }) => text).join();
    }, part);
  }

  /** Writes into the field of that name, in place of what stood there. */
  async typeInto(name: string, text: string) {
    await this.tapOn(name);
    await this.page.locator('input, textarea').fill(text);
    await this.page.keyboard.press('Enter');
  }

  /** The short way to the scene behind the sign-in: as a new player, or as an account such as "rich 2" or "guide:0". */
  async signIn(account = `normal ${randomUUID()}`) {
    await this.inScene('loginscene');
    await this.inGame(
      ({ WebSocketMgr: { instance } }, account) => instance.Connect(false, () => instance.ReqAccountAuth(account)),
      account,
    );
    await this.until(({ GameCore, stage }) => stage.scene?.name !== 'loginscene' && !GameCore.isLoadingScene);
  }

  /** Keeps a picture of the page in `screenshots/`, for people to look at: as JPEG it takes half the time. */
  async screenshot(name: string) {
    await this.page.screenshot({ path: `screenshots/${name}.jpg` });
  }
}

async function finish(page: Page, complaints: string[], expected: RegExp[], { task }: TestContext) {
  const picture = `screenshots/failed ${task.name.replace(/[\\/:*?"<>|]/g, '')}.jpg`;
  if (task.result?.state === 'fail') await page.screenshot({ path: picture });
  // That of an earlier run would mislead.
  else rmSync(picture, { force: true });
  await page.context().close();
  const surprises = complaints.filter((complaint) => !expected.some((pattern) => pattern.test(complaint)));
  if (surprises.length) throw new Error(`The page complained:\n${surprises.join('\n')}`);
}

/** Opens the game for the test that runs; at its end the page closes, and fails it if it complained unexpectedly. */
export async function openGame(options: PageOptions = {}): Promise<GamePage> {
  const { host = 'phone', size = DESIGN, density = 1, path = '', expected = [] } = options;
  browser ??= startBrowser();
  const context = await (await browser).newContext({
    viewport: size,
    deviceScaleFactor: density,
    hasTouch: host === 'phone',
  });
  // The test's own limit is enough: a busy machine needs long to serve the sources for the first time.
  context.setDefaultNavigationTimeout(0);
  const page = await context.newPage();
  if (!options.paintsAlways) {
    await paintOnlyForScreenshots(page, inject('inside'));
    await drawFewPicturesAtOnce(page);
  }
  const complaints = complaintsOf(page);
  onTestFinished((test) => finish(page, complaints, expected, test));

  const address = new URL(path, inject('address'));
  address.searchParams.set('host', host);
  await page.goto(address.href);
  return new GamePage(page, await context.newCDPSession(page), host === 'phone');
}
