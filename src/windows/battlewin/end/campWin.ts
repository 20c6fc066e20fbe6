import { assets, type Node, type Sprite } from '#engine';
import type { RoleData } from '#src/battle/model/roleData.ts';
import { FORCES } from '#src/data/config/forces.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { campNodeOf } from './campNode.ts';

/** The force that has won a battle of factions, with all who fought for it. */
export class CampWin extends BaseWindow {
  titleIcon!: RuntimeImg;
  userContent!: Node;
  forceAni!: Sprite;
  forceBg!: Sprite;

  override isBlur = true;
  override hideBanner = true;

  override show(winners: readonly RoleData[], force: number) {
    AudioMgr.inst.playUIOpen();
    // Whoever wins without a hero has no force, and only the debug panel lets one of the Old Ones win.
    if (FORCES.some((each) => each === force)) {
      this.titleIcon.load(`winforce/${force}`);
      this.forceAni.picture = assets.get(`base/baseui/force_${force}`, 'picture');
      this.forceBg.picture = assets.get(`popup/illustratedbook/mainwin/force_${force}`, 'picture');
    }
    for (const role of winners) this.userContent.addChild(campNodeOf(role));
  }
}
