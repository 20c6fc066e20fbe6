import type { InputEvent, Node, Sprite } from '#engine';
import type { logicmsg } from '#proto';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { BuffNumType, DirectorType } from '#src/shell/gameEnum.ts';
import { BaseComponent } from '#src/ui/baseComponent.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { GuidePromptComp } from '#src/ui/guide/guidePromptComp.ts';
import { BuffTips } from '#src/ui/tips/buffTips.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { heroPicture } from './heroPicture.ts';

const BUFF_HINT = 100001;

/** The icon of one buff, with its stack or its turns; grey while it waits to act. */
export class BuffComp extends BaseComponent {
  icon!: Sprite;
  num!: Node;

  private _data: logicmsg.CNotifyRoleBuffEffect | undefined;

  get buff(): logicmsg.CNotifyRoleBuffEffect | undefined {
    return this._data;
  }

  init(buff: logicmsg.CNotifyRoleBuffEffect) {
    this._data = buff;
    const row = SpellDataMgr.getBuff(buff.buff_id);
    this.icon.picture = heroPicture(`buff_${row?.IconId}`);
    this.icon.grey = buff.wait_turn > 0;
    const digits = this.num.component(NumLabel);
    this.num.active = !!row?.NumType;
    if (digits && row?.NumType) {
      digits.init(8, 0);
      digits.num = row.NumType === BuffNumType.Stack ? buff.stack : buff.duration;
    }
    this.toolTip = BuffTips;
    this.explain(buff.role_id);
  }

  private explain(roleId: number) {
    const role = BattleMgr.getRoleById(roleId);
    const arrowDirection = role?.heroCard?.isLeftDir ? DirectorType.left : DirectorType.right;
    if (role) GuidePromptComp.explain(this.node, BUFF_HINT, { roleId, arrowDirection });
  }

  override showTips(event?: InputEvent): Node | undefined {
    return this._data && TipsMgr.showTip(BuffTips, 'BuffTips', this._data, event);
  }
}
