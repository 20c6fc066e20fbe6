// What the tests of the sign-in do as a player, and what they look at.
import { afterEach } from 'vitest';
import { host, secrets, stage } from '#engine';
import { parseConfData } from '#src/data/config/managers.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { tap, useGame, windows, write } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

export const NUMBER = '13912345678';

/** The game, whose platform and host a test may change. */
export function useSignIn() {
  useGame();
  const { system } = host;
  afterEach(() => {
    parseConfData();
    host.system = system;
    GameCore.NativeToken = '';
  });
}

/** In the phone window, with the agreements not yet accepted. */
export function signInBySms(seconds?: number) {
  tap('agree');
  write('editPhone', NUMBER);
  write('editSmsCode', '246810');
  tap('btnLogin', seconds);
}

export const state = () => ({
  scene: stage.scene?.name,
  windows: windows(),
  isConnected: WebSocketMgr.instance.IsConnected,
  hasToken: !!secrets.get('GameToken'),
});

/** Where every road back ends. */
export const ASKED_FOR_PHONE = {
  scene: 'loginscene',
  windows: ['homeWin', 'loginPhoneWin'],
  isConnected: true,
  hasToken: false,
};

export const phoneWin = () => WinMgr.getWin(WinMgr.LoginPhoneWin);
