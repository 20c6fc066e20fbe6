/*
 * Fills a row from a jump record and, on a click, closes the last popup before following the
 * record's link.
 */
import { Component, type Node, type RichText } from '#engine';
import type { VipJumpConf } from '#src/data/config/sheets/quest.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** One way to VIP experience. */
export class VipGuildComp extends Component {
  text!: RichText;
  button!: Node;

  private row: VipJumpConf | undefined;

  setData(row: VipJumpConf) {
    this.row = row;
    this.button.active = !!row.LinkTo;
    this.text.text = row.Name;
  }

  clickBtn() {
    // A click before setData, or on a record without a link, does nothing.
    if (!this.row?.LinkTo) return;
    WinMgr.closeWin(WinMgr.lastPopup);
    ViewUtil.questLinkto([this.row.LinkTo, this.row.Param?.[0] ?? 0]);
  }
}
