/*
 * Adds the team lock to the room view. A click shows the new state at once and asks the server for
 * it; a refusal brings back the state that the table data holds. The check box and the picture are
 * set together in showLock.
 */
import type { Node } from '#engine';
import { ProtoBufId } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import type { CheckBox } from '#src/ui/controls/checkBox.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { TableRoomView } from './tableRoomView.ts';

/** Two against two: the host says whether the teams stay as they sit, or are drawn by lot. */
export class Table2v2View extends TableRoomView {
  lockToggle!: CheckBox;
  lockPicture!: Node;

  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPTABLEMODIFYSETTING);

  override onLoad() {
    super.onLoad();
    // After a refusal no notification would take the lock back.
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPTABLEMODIFYSETTING, this.onAnswer, this);
  }

  override onSetting() {
    const { areTeamsLocked, selfIsHost } = TableDataMgr.instance;
    this.showLock(areTeamsLocked);
    // Guests see the lock but can't press it.
    this.lockToggle.node.component(CommonBtn)!.interactable = selfIsHost;
  }

  onClickLock() {
    this.request.send(() => {
      const isLocked = !this.lockToggle.selected;
      // Stands inside the callback, so the lock changes only together with a request.
      this.showLock(isLocked);
      // The setting goes out along with the room's present password.
      WebSocketMgr.instance.ReqTableModifySetting(TableDataMgr.instance.roomPassword, isLocked);
    });
  }

  private onAnswer({ error_code }: { error_code: number }) {
    // A click leaves the table data untouched, so reading it again undoes the display: unlocked,
    // shown as locked after the click, unlocked again after the refusal.
    if (error_code) this.onSetting();
  }
  private showLock(isLocked: boolean) {
    this.lockToggle.selected = this.lockPicture.active = isLocked;
  }
}
