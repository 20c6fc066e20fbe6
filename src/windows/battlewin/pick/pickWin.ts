/*
 * Holds what the pick windows share: the countdown, the request that sends a choice, and the
 * handling of its answer. A subclass calls open and countFrom from its show, sends with choose,
 * and fills in onTimeUp and, if it needs it, onAccepted.
 */
import { type logicmsg, ProtoBufId } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { PickFrame } from './pickFrame.ts';

/** A window in which the player chooses his hero against the clock. The battle's scene closes it. */
export abstract class PickWin extends BaseWindow {
  frame!: PickFrame;

  override isFullScreen = true;
  override hideBanner = true;
  override black = 'popup/bg/bg/spriteFrame';

  protected readonly request = new OneRequest(ProtoBufId.LOGICMSG_CRESPSELECTHERO);
  private countdown = 0;

  /** The server has taken the player's choice. */
  protected onAccepted() {}
  /** Each second from the end of the countdown on. */
  protected abstract onTimeUp(): void;

  /** For `show`. */
  protected open() {
    AudioMgr.inst.playUIOpen();
    GameCore.on(GameCore.SECOND_TICK, this.onSecond, this);
    WebSocketMgr.instance.on(ProtoBufId.LOGICMSG_CRESPSELECTHERO, this.selectHeroResp, this);
  }

  protected countFrom(seconds: number) {
    this.frame.seconds = this.countdown = seconds;
  }
  protected onSecond() {
    // The number is shown first and lowered afterwards. After countFrom(30) the first tick shows
    // 30 again, the thirtieth shows 1 and leaves 0, and the thirty-first calls onTimeUp. Every
    // later tick calls it too, until the subclass stops listening or sets a new time.
    if (this.countdown > 0) this.frame.seconds = this.countdown--;
    else this.onTimeUp();
  }

  protected choose(heroId: number, deckId = 0) {
    this.request.send(() => WebSocketMgr.instance.ReqSelectHero(heroId, deckId, BattleMgr.selfRoleId));
  }
  private selectHeroResp({ error_code }: logicmsg.CRespSelectHero) {
    // A refusal is only told. The window stays as it is, so the player can choose again.
    if (error_code) GameCore.addActionInfo(`${words_ch.SelectHeroWin}${error_code}`);
    else this.onAccepted();
  }

  override handleClose() {
    BattleMgr.instance?.clearAskInfo();
    super.handleClose();
  }
}
