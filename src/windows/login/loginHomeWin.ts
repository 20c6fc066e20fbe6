import { type Button, device, storage } from '#engine';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

const GUEST = 'GuestAccount';
const LOCK_SECONDS = 1;

/** This device's guest of the local server, which tells by the name what an account starts with. */
function guestAccount(): string {
  const chosen = import.meta.env.DEV && new URLSearchParams(globalThis.location?.search).get('account');
  if (chosen) return chosen;
  if (!storage.get(GUEST)) storage.set(GUEST, `normal ${Math.floor(device.random() * 1e8)}`);
  return storage.get(GUEST);
}

/** The ways into the game; so far only that of a guest. */
export class LoginHomeWin extends BaseWindow {
  btnEntryGame!: Button;

  onClickEntryGame() {
    this.btnEntryGame.interactable = false;
    this.scheduleOnce(() => {
      this.btnEntryGame.interactable = true;
    }, LOCK_SECONDS);
    if (GameCore.isLoginUnAdults(GameCore.LoginOutCode)) return ViewUtil.showPreventAddiction();
    WebSocketMgr.instance.Connect(false, () => WebSocketMgr.instance.ReqAccountAuth(guestAccount()));
  }
}
