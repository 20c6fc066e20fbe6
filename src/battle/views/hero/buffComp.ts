/*
 * Draws one buff: its icon, its number and whether it is grey. init may run many times on the same
 * icon, as each update of the buff brings a new message, so it sets every part afresh. The message
 * is kept because it is needed later: BuffArea reads it through `buff` to decide whether the icon
 * is visible, and showTips passes it to the tooltip.
 */
import type { InputEvent, Node, Sprite } from '#engine';
import type { logicmsg } from '#proto';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { BuffNumType, DirectorType } from '#src/shell/gameEnum.ts';
import { BaseComponent } from '#src/ui/baseComponent.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import { GuidePromptComp } from '#src/ui/guide/guidePromptComp.ts';
import { BuffTips } from '#src/ui/tips/buffTips.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { DIGIT_SPACING } from './heroNumberLabels.ts';
import { heroPicture } from './heroPicture.ts';

const BUFF_HINT = 100001;
/** Widths of a digit: alone, and where two share the room. */
const [DIGIT, NARROW_DIGIT] = [8, 6.5];

/** The icon of one buff, with its stack or its turns; grey while it waits to act. */
export class BuffComp extends BaseComponent {
  icon!: Sprite;
  /** Holds the number. */
  num!: Node;
  digits!: NumLabel;

  private _data: logicmsg.CNotifyRoleBuffEffect | undefined;

  get buff(): logicmsg.CNotifyRoleBuffEffect | undefined {
    return this._data;
  }

  init(buff: logicmsg.CNotifyRoleBuffEffect) {
    this._data = buff;
    const row = SpellDataMgr.getBuff(buff.buff_id);
    this.icon.picture = heroPicture(`buff_${row?.IconId}`);
    this.icon.grey = buff.wait_turn > 0;
    // A buff whose row is unknown or has no number type hides the number altogether.
    this.num.active = !!row?.NumType;
    if (row?.NumType) {
      // Any type of number other than the stack shows the duration.
      const count = row.NumType === BuffNumType.Stack ? buff.stack : buff.duration;
      // Two digits have to share the room: at 6.5 each they take 13 before spacing, where the
      // normal width would need 16. So 9 is drawn wide and 10 narrow.
      if (count > 9) this.digits.init(NARROW_DIGIT, DIGIT_SPACING);
      else this.digits.init(DIGIT, 0);
      this.digits.num = count;
    }
    this.toolTip = BuffTips;
    this.explain(buff.role_id);
  }

  private explain(roleId: number) {
    const role = BattleMgr.getRoleById(roleId);
    // Without a hero card the arrow points to the right.
    const arrowDirection = role?.heroCard?.isLeftDir ? DirectorType.left : DirectorType.right;
    if (role) GuidePromptComp.explain(this.node, BUFF_HINT, { roleId, arrowDirection });
  }

  override showTips(event?: InputEvent): Node | undefined {
    // Before init there is no message, and so no tooltip.
    return this._data && TipsMgr.showTip(BuffTips, 'BuffTips', this._data, event);
  }
}
