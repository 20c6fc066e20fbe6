import { describe, expect, test, vi } from 'vitest';
import { secrets, stage } from '#engine';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { enter, finger, nodeNamed, pass, sent, server, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

function tapEnter() {
  finger.tap(nodeNamed('进入游戏'));
  pass(0.5);
}

test('a device is the same guest each time', () => {
  enter('loginscene');
  tapEnter();
  expect(stage.scene?.name).toBe('lobbyscene');
  const { userId } = GameCore.myUserData ?? {};
  finger.tap(nodeNamed('退出登录'));
  pass(0.5);
  tapEnter();
  expect([stage.scene?.name, GameCore.myUserData?.userId]).toEqual(['lobbyscene', userId]);
});

test('an account without a real name logs in only when it has given one', () => {
  server.world.account('anna').hasRealName = false;
  enter('loginscene');
  const show = vi.spyOn(WinMgr, 'showWin');
  WebSocketMgr.instance.Connect(false, () => WebSocketMgr.instance.ReqAccountAuth('anna'));
  pass(0.5);
  expect([show.mock.lastCall?.[0], sent('CReqLogin')]).toEqual([WinMgr.authenWin, []]);
  WebSocketMgr.instance.ReqReqSetRealName('Anna', '110101900101001');
  pass(0.5);
  expect(GameCore.isLogin).toBe(true);
});

describe('a refusal', () => {
  test.each([
    ['CReqAccountAuth', 3005],
    ['CReqLogin', 4007],
  ] as const)('of %s forgets the token, and asks for a phone number on an open connection', (request, code) => {
    secrets.set('GameToken', 'old');
    server.answerNext(request, code);
    enter('loginscene');
    const show = vi.spyOn(WinMgr, 'showWin');
    tapEnter();
    expect([secrets.get('GameToken'), show.mock.lastCall?.[0]]).toEqual(['', WinMgr.LoginPhoneWin]);
    expect([WebSocketMgr.instance.IsConnected, GameCore.isLogin]).toEqual([true, false]);
  });

  test('of a minor keeps the token, and the button only repeats the notice', () => {
    server.answerNext('CReqLogin', 4052);
    enter('loginscene');
    tapEnter();
    const show = vi.spyOn(WinMgr, 'showWin');
    tapEnter();
    expect([show.mock.lastCall?.[0], sent('CReqAccountAuth').length]).toEqual([WinMgr.authenWin, 1]);
    expect(secrets.get('GameToken')).not.toBe('');
  });
});
