import { assets, Component, FingerReach, type InputEvent, Sprite } from '#engine';
import { WorkShopConfMgr } from '#src/data/config/workShopConfMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { SpellPart } from './spellParts.ts';

/** Lets the links in the text of a part glow; each leads to the choice of its parameter. */
export class EcaRichtextComp extends Component {
  static override readonly linkTargets = ['onClickEca'] satisfies (keyof EcaRichtextComp)[];

  data: SpellPart | undefined;

  onClickEca(_: InputEvent, parameterId: string) {
    const { data } = this;
    if (!data) return;
    AudioMgr.inst.playClick();
    if (Number(parameterId) === WorkShopConfMgr.PARAMETERID_ACTION)
      WinMgr.showWin(WinMgr.AddEca, WinMgr.None, data.ecaType, data.optionId);
    else WinMgr.showWin(WinMgr.SelectParam, WinMgr.None, parameterId, data);
  }

  /** For the links of a text that has just been set. */
  light() {
    for (const link of this.node.children) {
      if (link.component(Sprite)) continue;
      link.addComponent(Sprite).picture = assets.get('kit/linkGlow', 'picture');
      link.addComponent(FingerReach);
    }
  }
}
