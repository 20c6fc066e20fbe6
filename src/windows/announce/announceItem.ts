import type { Label, Node } from '#engine';
import type { AnnounceConfig } from '#src/data/config/sheets/global_conf.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';

/** An announcement in the list; its value is the announcement's id. The node emits "choose". */
export class AnnounceItem extends CheckBox {
  title!: Label;
  titleSub!: Label;
  /** Shown until it has been read. */
  red!: Node;

  init({ tabTitle, tabSubTitle = '' }: AnnounceConfig) {
    this.title.text = tabTitle;
    this.titleSub.text = tabSubTitle;
    this.titleSub.node.active = !!tabSubTitle;
    this.updateRedPoint();
  }
  choose() {
    this.node.emit('choose');
  }
  updateRedPoint() {
    this.red.active = UserDataMgr.instance.getAnnounceRed(this.value);
  }
}
