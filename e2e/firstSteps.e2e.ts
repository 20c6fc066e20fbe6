/*
 * Follows newcomers and the pretend platforms from the login scene into the game. The long test
 * keeps one account throughout: a login by text message gives it a token, which then has to carry
 * it through a reload and a dropped connection, until it logs out. Its server records the frames,
 * so the proofs of identity can be compared at the end. The shorter tests open the page with
 * wishes in its address and check where the login leads.
 */
import { expect, onTestFinished, test } from 'vitest';
import { gamedef } from '#proto';
import { startServer } from '../server/index.ts';
import { type GamePage, openGame } from './page.ts';

const { ALT_PHONE_SMS, ALT_PHONE_TOKEN } = gamedef.AccountLoginType;

const NUMBER = '13912345678';
/** Each leads to a window, or says that this isn't built yet. */
const LOBBY_BUTTONS =
  'head mail 天梯对决 休闲匹配 竞技场 开始对战 签到 任务 公告 宝典 7日任务 首充 商店 诸神令 招募 备战 排行 背包';

const music = (game: GamePage) =>
  expect.poll(() => game.inGame(({ AudioMgr }) => AudioMgr.inst.audioSource.clip?.name));
const musicVolume = (game: GamePage) => game.inGame(({ UserDataMgr }) => UserDataMgr.settingData.musicVolume);

async function touchEverything(game: GamePage) {
  for (const name of LOBBY_BUTTONS.split(' ')) {
    await game.tapOn(name);
    // A button may answer with a toast or with a window. Two empty texts mean no answer yet, and
    // the poll goes on.
    const answers = async () => (await game.textsIn('actionInfo')) || (await game.textsIn('popup'));
    await expect.poll(answers, { message: name }).toBeTruthy();
    await game.inGame(({ GameCore, WinMgr }) => {
      // The same toast never comes twice in a row.
      GameCore.addActionInfo('…');
      GameCore.clearActionInfo();
      WinMgr.clear();
    });
    // What is still open would lie over the next button, or pass for its answer.
    await game.until(({ WinMgr, stage }) => !WinMgr.hasPopup && !stage.scene?.root.child('popup')?.children.length);
  }
}

async function visitOtherScenes(game: GamePage) {
  const ways = {
    adventurescene: () => game.tapOn('奇遇征程'),
    workshopscene: () => game.tapOn('工坊'),
  };
  // Each way starts in the lobby, so the tour has to return there before the next.
  for (const [scene, go] of Object.entries(ways)) {
    await go();
    await game.inScene(scene);
    await game.screenshot(scene);
    await game.tapOn('back');
    await game.inLobby();
  }
}

test.each([
  ['phone', 2000],
  ['desktop', 1600],
] as const)(
  'on a %s a newcomer signs in, looks round, comes back after a reload and a drop, and logs out',
  async (host, width) => {
    // A server of its own: this test breaks its lines.
    const server = await startServer();
    onTestFinished(() => server.stop());
    const frames = server.record();
    const game = await openGame({ host, size: { width, height: 900 } });
    let stations = 0;
    const station = (name: string) => game.screenshot(`first steps ${host} ${++stations} ${name}`);
    // The port is set anew each time because a reload brings a new connection manager. It must be
    // in place before the button is pressed, which is what makes the page connect.
    async function pressEnter() {
      await game.inScene('loginscene');
      await game.inGame(({ WebSocketMgr }, Port) => void Object.assign(WebSocketMgr.instance, { Port }), server.port);
      await game.tapOn('进入游戏');
    }

    await game.inScene('loginscene');
    await music(game).toBe('login');
    // The effect of a touch must appear exactly where the finger was.
    await game.tap({ x: 400, y: 200 });
    expect(await game.middleOf('runtimespine')).toEqual({ x: 400, y: 200 });
    await station('home');

    await pressEnter();
    await game.inWindow('loginPhoneWin');
    await game.typeInto('editPhone', NUMBER);
    await game.tapOn('《用户协议》');
    await game.inWindow('privacysWin');
    await station('agreement');
    await game.tapOn('confirm');
    await game.inWindow('loginPhoneWin');
    await game.tapOn('btnCode');
    await game.typeInto('editSmsCode', '246810');
    await station('phone number');
    await game.tapOn('btnLogin');

    await game.inLobby();
    await music(game).toBe('lobby');
    const account = server.world.account(NUMBER);
    expect(await game.textsIn('header')).toContain(account.data.user.nickname);
    await station('lobby');
    // The hero's picture comes after its node: drawn too coarsely it would be a plain area of a few hundred bytes.
    const picture = await game.page.screenshot({ clip: { x: width / 2 - 250, y: 200, width: 200, height: 200 } });
    expect(picture.length).toBeGreaterThan(5000);
    await touchEverything(game);
    await visitOtherScenes(game);

    await game.tapOn('settings');
    await game.inWindow('gameSettingWin');
    const knob = await game.middleOf('musicSlider');
    await game.drag(knob, { ...knob, x: knob.x + 120 });
    await game.tapOn('dubSwitch');
    await expect.poll(() => musicVolume(game)).toBeCloseTo(0.45);
    await station('settings');

    await game.page.reload();
    // No window for the phone number is awaited this time: the kept token must lead straight to
    // the lobby.
    await pressEnter();
    await game.inLobby();
    // The volume was set before the reload, so the page must have stored it.
    expect(await musicVolume(game)).toBeCloseTo(0.45);
    await station('back by token');

    account.session?.drop();
    // The loss has to be seen first. Until the page notices it, the old login would already
    // satisfy the wait for the recovery below.
    await game.until(({ WebSocketMgr }) => WebSocketMgr.instance.IsReconnect);
    await station('plug pulled');
    await game.until(({ GameCore, WebSocketMgr }) => !WebSocketMgr.instance.IsReconnect && GameCore.isLogin);
    await station('recovered');
    const proofs = frames.filter(({ name }) => name === 'CReqAccountAuth').map(({ message }) => message);
    const byToken = { login_type: ALT_PHONE_TOKEN, token: account.token };
    // One proof for each of the login, the reload and the drop, and no fourth. Both later ones
    // carry the token that the account still has now, so it hasn't been replaced in between.
    expect(proofs).toMatchObject([{ login_type: ALT_PHONE_SMS }, byToken, byToken]);

    await game.tapOn('settings');
    await game.inWindow('gameSettingWin');
    await game.tapOn('quit');
    await game.inWindow('loginPhoneWin');
    await station('logged out');
    // Logging out takes the token away but leaves the line open, ready for the next login.
    const left = await game.inGame(({ secrets, WebSocketMgr }) => [
      secrets.get('GameToken'),
      WebSocketMgr.instance.IsConnected,
    ]);
    expect(left).toEqual(['', true]);
  },
);

test.each([
  ['phone', 'platform=taptap', 'TapTap 登录', 30],
  ['desktop', 'platform=steam&profile=rich', '进入游戏', 100],
] as const)('the pretend host of a %s signs in with %s', async (host, wishes, button, level) => {
  // The wishes travel in the address. Without a profile the account has level 30, with the rich
  // one 100, which shows that the wish has reached the server's data.
  const game = await openGame({ host, path: `?${wishes}` });
  await game.inScene('loginscene');
  await game.screenshot(`first steps ${host} platform`);
  await game.tapOn(button);
  await game.inScene('lobbyscene');
  expect(await game.inGame(({ GameCore }) => GameCore.myUserData?.baseInfo?.level)).toBe(level);
});

test('a page opened for a fresh player leads a new number to the tutorial', async () => {
  const game = await openGame({ path: '?profile=fresh' });
  await game.tapOn('进入游戏');
  await game.inWindow('loginPhoneWin');
  // Nothing is typed here: this button alone makes the form ready for the login.
  await game.tapOn('fillIn');
  await game.tapOn('btnLogin');
  await game.inScene('guidescene');
});
