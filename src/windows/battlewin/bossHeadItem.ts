/*
 * Loads the head for the boss id in its data and clears the check mark, so the mark of the current
 * page must be set after a refresh.
 */
import { Toggle } from '#engine';
import { PageItemComp } from '#src/ui/controls/pageItemComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

/** The head of the boss whose page it stands for. */
export class BossHeadItem extends PageItemComp<number> {
  head!: RuntimeImg;

  override refreshUi() {
    this.isChecked = false;
    this.head.load(ViewUtil.getheadIconPath(this.mData ?? 0));
  }

  set isChecked(isChecked: boolean) {
    this.node.component(Toggle)?.setQuietly(isChecked);
  }
}
