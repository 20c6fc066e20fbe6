/*
 * Tests what a page gets from its host: a place for secrets, sound, payments, platform logins and
 * error reports. The first tests start from an empty page and load single engine modules into it,
 * so that no game is in the way. The later ones run the whole game on a pretend host, which keeps
 * a list of payments and answers logins by events of the client. Such an answer is kept on the
 * page's window, where the test waits for it.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { type GamePage, openGame } from './page.ts';

/** Runs code in an empty page, with the engine and its page modules at hand. */
const run = (page: Page, code: string): Promise<unknown> =>
  page.evaluate(`(async () => {
    const engine = await import('/src/engine/index.ts');
    const { connectHost } = await import('/src/engine/browser/host.ts');
    const { openVault } = await import('/src/engine/browser/vault.ts');
    const { startSound } = await import('/src/engine/browser/sound.ts');
    ${code}
  })()`);

test('a secret outlives the page, and nobody else can read it', async () => {
  const { page } = await openGame({ path: 'bench/empty.html' });
  await run(page, `await connectHost(); engine.secrets.set('token', 'open sesame');`);
  // Setting a secret doesn't wait for the storage, so the vault is asked until it has it. A reload
  // before that could lose the secret.
  await expect.poll(() => run(page, 'return (await openVault()).read()')).toEqual({ token: 'open sesame' });
  await page.reload();
  // The secrets are there only once the host is connected, which has to come first in the new
  // page.
  expect(await run(page, `await connectHost(); return [engine.secrets.get('token'), engine.host.profile]`)).toEqual([
    'open sesame',
    'phone',
  ]);
  // Goes past the vault to the raw database. It holds a key that can't be exported, hence the
  // `false`, and data that doesn't show the secret when read as text.
  const stored = await run(
    page,
    `const answer = (request) => new Promise((resolve) => { request.onsuccess = () => resolve(request.result); });
    const database = await answer(indexedDB.open('secrets'));
    const kept = await answer(database.transaction('vault').objectStore('vault').getAll());
    return kept.map((each) => (each instanceof CryptoKey ? each.extractable : new TextDecoder().decode(each.data)))`,
  );
  expect(stored).toEqual([false, expect.not.stringContaining('sesame')]);
});

test('a real host wins over the pretend one, and keeps the secrets where it offers to', async () => {
  const game = await openGame({ path: 'bench/empty.html' });
  // The script takes effect with the next page that loads. That is why an empty page comes first,
  // and the game is opened only afterwards.
  await game.page.addInitScript(`window.gameHost = {
    readSecrets: async () => '{"token":"old"}',
    writeSecrets: (text) => { window.kept = text; },
  }`);
  await game.page.goto(new URL('/?host=phone', game.page.url()).href);
  await game.inScene('loginscene');
  await game.inGame(({ secrets }) => secrets.set('other', 'new'));
  // The old secret must be written along with the new one: the host gets the whole set each time,
  // not just the change.
  await expect.poll(() => game.page.evaluate('window.kept')).toBe('{"token":"old","other":"new"}');
});

test('music is heard from the first touch on, and ends a full length later', async () => {
  const game = await openGame({ path: 'bench/empty.html' });
  // The clip has half as many samples as its rate, so it lasts 0.5 seconds. The wait of 0.8 would
  // be enough for it to end, had it been playing without a touch.
  await run(
    game.page,
    `startSound();
    window.heard = [];
    const source = new engine.Node().addComponent(engine.SoundSource);
    source.node.on('ended', () => heard.push(performance.now()));
    const render = (context) => context.createBuffer(1, context.sampleRate / 2, context.sampleRate);
    source.clip = new engine.SoundAsset('music', 0.5, { render });
    source.play();
    setInterval(engine.step, 1000 / 60);
    await new Promise((resolve) => setTimeout(resolve, 800));`,
  );
  expect(await game.page.evaluate('heard')).toEqual([]);
  const touched = await game.page.evaluate('performance.now()');
  await game.tap({ x: 0, y: 0 });
  await expect.poll(() => game.page.evaluate('heard.length')).toBe(1);
  // Counted from the touch, the clip needs 500 milliseconds. The 50 less allow for coarse timers,
  // yet still rule out that part of it had passed unheard.
  expect(await game.page.evaluate('heard[0]')).toBeGreaterThan(Number(touched) + 450);
});

test('a touch brings back the sound that a phone call has stopped', async () => {
  const game = await openGame({ path: 'bench/empty.html' });
  // The class is replaced before the sound starts, so that the context made later can be reached
  // as `window.context`. Until the first touch there may be none.
  await run(
    game.page,
    `window.AudioContext = class extends AudioContext {
      constructor(options) {
        super(options);
        window.context = this;
      }
    };
    startSound();`,
  );
  const state = () => game.page.evaluate('window.context?.state');
  await game.tap({ x: 0, y: 0 });
  await expect.poll(state).toBe('running');
  // Stands for the phone call: the context stops without the game having asked for it.
  await game.page.evaluate('context.suspend()');
  await game.tap({ x: 0, y: 0 });
  await expect.poll(state).toBe('running');
});

/** Makes the game one of Steam or TapTap, and notes the client event by which that platform answers. */
const becomePlatform = (game: GamePage, value: number, event: string) =>
  game.inGame(
    ({ GameCore }, { value, event }) => {
      Object.assign(GameCore.globalData?.platform ?? {}, { value });
      // Keeps the arguments of the event as a list. The listener has to be there before the
      // platform is asked for a token or a login.
      GameCore.on(event, (...answer: unknown[]) => Object.assign(window, { answer }), window);
    },
    { value, event },
  );

const pay = async (game: GamePage, channel: number) => {
  // The host notes the payment by the name of its method: channel 1 arrives as `aliPay`, channel 2
  // as `wechatPay`.
  await game.inGame(({ GameCore }, channel) => GameCore.rechargeNative(channel, 'order'), channel);
  return game.page.evaluate('gameHost.payments');
};

test('the phone app pays, signs in by TapTap, and reports an error once, without the token', async () => {
  const game = await openGame({ expected: [/broken/] });
  const { page } = game;
  await game.inScene('loginscene');
  expect(await pay(game, 1)).toEqual([['aliPay', 'order']]);

  await becomePlatform(game, 3, 'TapTapLogin');
  const token = () => game.inGame(({ GameCore }) => GameCore.nativeAPI?.getToken?.());
  // Before the login there is no token, so the one found later must come from it.
  expect(await token()).toBeUndefined();
  await game.inGame(({ GameCore }) => GameCore.nativeAPI?.reqlogin?.());
  await page.waitForFunction('window.answer');
  expect(await token()).toEqual({ access_token: 'pretend-access', mac_key: 'pretend-mac' });

  const reports: string[] = [];
  // The server answers a report with the status 204, which tells reports from the other traffic of
  // the page.
  page.on('response', (answer) => answer.status() === 204 && reports.push(answer.request().postData() ?? ''));
  // The first two errors are alike and must give one report between them. The last one differs,
  // and shows that reporting goes on after a repeated error.
  for (const what of ['pretend-access', 'pretend-access', 'last'])
    await page.evaluate(`setTimeout(() => { throw new Error('broken ${what}'); })`);
  await expect
    .poll(() => reports.map((report) => /"msg":"(.*?)"/.exec(report)?.[1]).sort())
    .toEqual(['broken ***', 'broken last']);
  // Looks through the whole reports, not only their messages, since a token could also stand in
  // another field.
  expect(reports.join()).not.toContain('pretend-access');
});

test('the desktop shell hands over a Steam token, pays and restarts', async () => {
  const game = await openGame({ host: 'desktop' });
  await game.inScene('loginscene');
  await becomePlatform(game, 2, 'NOTIFY_NATIVE_ONTOKEN');
  await game.inGame(({ GameCore }) => GameCore.nativeAPI?.getToken?.());
  await game.page.waitForFunction('window.answer');
  const token = await game.inGame(({ GameCore }) => GameCore.NativeToken);
  expect(await game.page.evaluate('answer')).toEqual([expect.stringContaining('steam'), token]);
  expect(await pay(game, 2)).toEqual([['wechatPay', 'order']]);
  // The wait for the new page begins before the restart is asked for. The other way round, the
  // page could have loaded already and the wait would never end well.
  await Promise.all([game.page.waitForEvent('load'), game.inGame(({ GameCore }) => GameCore.nativeAPI?.restart?.())]);
});
