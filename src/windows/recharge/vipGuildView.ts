import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { VipGuildComp } from './vipGuildComp.ts';

/** Lists the ways to a higher VIP level, and leads to them. */
export class VipGuildView extends BaseWindow {
  ctrl!: ListViewCtrl;

  override isBlur = true;

  override show() {
    AudioMgr.inst.playUIOpen();
    for (const row of QuestDataMgr.jumpDataMap.values()) {
      const view = row.isHiden ? undefined : ViewUtil.createPrefabNode('prefabs/win/recharge/vipGuilditem');
      if (!view) continue;
      view.component(VipGuildComp)?.setData(row);
      this.ctrl.addItem(view);
    }
    this.ctrl.resizeContent();
  }

  /** Without a sound: a button's event, passed on, would ask for one. */
  override onClose() {
    super.onClose();
  }
}
