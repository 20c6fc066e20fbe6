import { type logicmsg, ProtoBufId } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import type { TimeBar } from '#src/battle/views/controls/timeBar.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

/** Tells when the player's question is over. Held messages make a bar start late, so that can be before its end. */
export function onTimeUp(handler: () => void, owner: object) {
  const onRemove = ({ remove_all, role_id }: logicmsg.CNotifyRemoveTimeBar) => {
    if (remove_all || role_id.includes(BattleMgr.selfRoleId)) handler();
  };
  WebSocketMgr.instance.on(ProtoBufId.LOGICMSG_CNOTIFYREMOVETIMEBAR, onRemove, owner);
}

/** Answers one question of a battle, once. When the question is over it goes without a word: the server has chosen. */
export abstract class TimedChoiceWin extends BaseWindow {
  timebar!: TimeBar;
  override hideBanner = true;
  override isBlur = true;

  /** No answer frees it: after a refusal the server asks again, and that opens a new window. */
  private readonly request = new OneRequest();

  protected countDown(seconds = 0) {
    this.timebar.node.active = seconds > 0;
    if (seconds <= 0) return;
    this.timebar.showCountDown(seconds);
    // Without the exit clip, during which a tap would answer the next question.
    this.timebar.node.on('hide', this.handleClose, this);
    onTimeUp(() => this.handleClose(), this);
  }

  protected answer(send: (roleId: number) => void) {
    this.request.send(() => send(BattleMgr.selfRoleId));
    this.onClose();
  }
}
