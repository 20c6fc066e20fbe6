import type { InputEvent, Node, Sprite } from '#engine';
import type { logicmsg } from '#proto';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { LocalDataMgr } from '#src/data/localDataMgr.ts';
import { BuffNumType } from '#src/shell/gameEnum.ts';
import { notBuilt } from '#src/shell/notBuilt.ts';
import { BaseComponent } from '#src/ui/baseComponent.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { BuffTips } from '#src/ui/tips/buffTips.ts';
import { TipsMgr } from '#src/ui/tips/tipsMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { heroPicture } from './heroPicture.ts';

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
    const needsHint = !LocalDataMgr.getStorageValue(LocalDataMgr.GuidePrompt_Buff);
    if (needsHint && BattleMgr.getRoleById(buff.role_id)) notBuilt('guidePrompt');
  }

  override showTips(event?: InputEvent): Node | undefined {
    return this._data && TipsMgr.showTip(BuffTips, 'BuffTips', this._data, event);
  }
}
