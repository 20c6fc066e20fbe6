/*
 * Shows a hero's card counts as a tip. Setting the role id chooses the tip and, for some heroes,
 * turns the badge into a button. The id is all that is kept: the role is looked up anew for each
 * tip or window, so the counts are those of that moment.
 */
import { assets, type InputEvent, type Node, type Sprite } from '#engine';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { BaseComponent } from '#src/ui/baseComponent.ts';
import { CommonTips } from '#src/ui/tips/commonTips.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../../model/battleMgr.ts';

/** The badge on a hero that counts his hand. That of a team-mate opens the hand. */
export class CardCountArea extends BaseComponent {
  icon!: Sprite;

  private _roleId = 0;

  set roleId(roleId: number) {
    this._roleId = roleId;
    this.toolTip = roleId > 0 ? CommonTips : undefined;
    // Outside 2v2, and for an enemy or the player himself, the badge keeps its picture and gets no
    // touch listener here.
    if (!TableDataMgr.is2v2 || BattleMgr.isEnemy(roleId) || BattleMgr.isSelf(roleId)) return;
    this.icon.picture = assets.get('battle/hero/btn_shoupai', 'picture');
    this.node.on('touchEnd', this.showHand, this);
  }

  get desc(): string {
    const role = BattleMgr.getRoleById(this._roleId);
    if (!role) return '';
    const { pubCardCount, buildCardCount, buildPileCount, handLimit } = role;
    // With 3 and 2 cards, the text gets 5 as the hand.
    const inHand = pubCardCount + buildCardCount;
    return StringUtils.Format(words_ch.cardcount_info, pubCardCount, buildCardCount, buildPileCount, inHand, handLimit);
  }
  override showTips(event?: InputEvent): Node | undefined {
    const { desc } = this;
    // An unknown role has an empty text, so no tip opens.
    return desc ? TipsMgr.showTip(CommonTips, 'CommonTips', desc, event) : undefined;
  }

  showBossInfoWin() {
    this.hideTips();
    WinMgr.showWin(WinMgr.BOSSINFOWin, WinMgr.None, BattleMgr.getRoleById(this._roleId));
  }
  private showHand() {
    this.hideTips();
    WinMgr.showWin(WinMgr.HANDCARDINFOWIN, WinMgr.None, this._roleId);
  }
}
