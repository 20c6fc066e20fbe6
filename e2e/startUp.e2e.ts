import { expect, test } from 'vitest';
import { words_ch } from '#src/shell/words.ts';
import { type GamePage, openGame } from './page.ts';

const HEROES = '**/config/heroes.json*';

/** All that is written below a child of the scene's root. */
const textsIn = (game: GamePage, part: string) =>
  game.inGame(({ Label, RichText, stage }, part) => {
    const node = stage.scene?.root.child(part);
    return node && [...node.componentsBelow(Label), ...node.componentsBelow(RichText)].map(({ text }) => text).join();
  }, part);

const music = (game: GamePage) =>
  expect.poll(() => game.inGame(({ AudioMgr }) => AudioMgr.inst.audioSource.clip?.name));

/** Opens a room of a mode, fills it with robots and starts its game. */
const startBattle = (game: GamePage, mode: number) =>
  game.inGame(({ WebSocketMgr }, mode) => {
    WebSocketMgr.instance.ReqCreateTable(mode);
    WebSocketMgr.instance.ReqTableEnterRobot(true);
    WebSocketMgr.instance.StartGame();
  }, mode);

test.each(['phone', 'desktop'] as const)(
  'on a %s the road leads through every scene and out again',
  async (host) => {
    const game = await openGame({ host });
    await game.inScene('loginscene');
    await music(game).toBe('login');
    await game.tap({ x: 400, y: -100 });
    expect(await game.middleOf('runtimespine')).toEqual({ x: 400, y: -100 });
    await game.screenshot(`sign-in ${host}`);

    await game.signIn();
    await music(game).toBe('lobby');
    const player = await game.inGame(({ GameCore }) => GameCore.myUserData?.baseInfo);
    expect(await textsIn(game, 'header')).toBe(`${player?.level},${player?.nickname}`);
    await game.tapOn('天梯对决');
    await expect.poll(() => textsIn(game, 'actionInfo')).toBe(words_ch.window_not_built);
    await game.screenshot(`lobby ${host}`);
    // The hero's picture comes after its node: drawn too coarsely it would be a plain area of a few hundred bytes.
    const picture = await game.page.screenshot({ clip: { x: 550, y: 200, width: 200, height: 200 } });
    expect(picture.length).toBeGreaterThan(5000);

    const ways = {
      adventurescene: () => game.tapOn('奇遇征程'),
      workshopscene: () => game.tapOn('工坊'),
      battlescene1v1: () => startBattle(game, 1),
      battlescenemultiplayer: () => startBattle(game, 12),
    };
    for (const [scene, go] of Object.entries(ways)) {
      await go();
      await game.inScene(scene);
      await game.screenshot(scene);
      await game.tapOn('back');
      await game.inScene('lobbyscene');
    }
    const held = () =>
      game.inGame(({ assets }) => assets.all.filter((asset) => asset.refCount).map(({ path }) => path));
    await expect.poll(held).toContain('resruntime/popup/bg_lobby');
    expect(await held()).not.toContain('resruntime/popup/bg_battle');

    await game.inGame(({ GameCore }) => {
      GameCore.addActionInfo('一路平安');
      GameCore.gotoLobby();
    });
    await game.inScene('lobbyscene');
    expect(await textsIn(game, 'actionInfo')).toContain('一路平安');

    await game.tapOn('退出登录');
    await game.signIn(`guide:0 ${host}`);
    await game.inScene('guidescene');
    await game.tapOn('退出登录');
    await game.inScene('loginscene');
  },
  120_000,
);

test('a mouse lights what it is over, and a press that ends elsewhere does nothing', async () => {
  const game = await openGame({ host: 'desktop' });
  const enter = await game.middleOf('进入游戏');
  /** How far the button has sunk, and whether it is lit. */
  const look = () =>
    game.inGame(({ Button, stage }) => {
      const { face, light } = stage.scene?.root.componentBelow(Button) ?? {};
      return [face?.y, light?.active];
    });
  await game.move(enter);
  await expect.poll(look).toEqual([0, true]);
  await game.press(enter);
  await expect.poll(look).toEqual([-2, true]);
  await game.move({ x: 0, y: 0 });
  await game.release();
  await expect.poll(look).toEqual([0, false]);
  expect(await game.inGame(({ WebSocketMgr }) => WebSocketMgr.instance.Closed)).toBe(true);
});

test('the bar waits for a table; if that does not load, the player can try again', async () => {
  const game = await openGame({ path: 'bench/empty.html', expected: [/heroes/] });
  let fail = () => {};
  await game.page.route(HEROES, (route) => {
    fail = () => route.abort();
  });
  await game.page.goto(new URL('..', game.page.url()).href);
  await expect.poll(() => textsIn(game, 'hotUpdateView')).toContain('46%');
  await game.screenshot('launch');
  fail();
  await game.middleOf('重试');
  await game.screenshot('retry');
  await game.page.unroute(HEROES);
  await game.tapOn('重试');
  await game.inScene('loginscene');
});
