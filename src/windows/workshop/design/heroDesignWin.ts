import type { Label, Node } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { BannerItemType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { HeroDesignAttriCtrl } from './heroDesignAttriCtrl.ts';
import type { HeroDesignSpellCtrl } from './heroDesignSpellCtrl.ts';

const { color_white_pure: CHOSEN, color_label_normal: QUIET } = GameStyles;

/** Seconds after the opening. Painted for the first time with all else, the card would make it stall. */
const ENTRANCE = { card: 0.05, fade: 0.15 };

/** Designs a hero: his numbers in the first tab, a spell in each of the other two. */
export class HeroDesignWin extends BaseWindow {
  attriBtnLabel!: Label;
  spellBtnLabel!: Label;
  spell2BtnLabel!: Label;
  /** On the tab that is shown. */
  attriMark!: Node;
  spellMark!: Node;
  spell2Mark!: Node;
  /** What is pressed of the spells' tabs. */
  spellBtn!: Node;
  spell2Btn!: Node;
  /** Before each of these. */
  btnLine!: Node;
  btnLine2!: Node;
  attriCtrl!: HeroDesignAttriCtrl;
  spellCtrl!: HeroDesignSpellCtrl;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';
  override banner_itemTypes = [BannerItemType.workshopScoreDesign, BannerItemType.workshopScoreVip];

  private heroId = 0;

  override show(heroId: number) {
    this.heroId = heroId;
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPWORKSHOPSAVEHERODESIGNDATA, this.onSaved, this);
    this.updateTabs();
    this.spellCtrl.heroId = heroId;
    // It adds the first spell's tab to a design that is ready for it.
    this.attriCtrl.heroId = heroId;
    ViewUtil.fadeIn(this.attriCtrl.heroItem.node, ENTRANCE.card, ENTRANCE.fade);
  }

  clickAttri() {
    this.showTab(this.attriBtnLabel);
  }
  /** The index comes from the prefab as a text. */
  clickSpell(_: unknown, index: string) {
    const { pointRemain, node } = this.attriCtrl;
    if (!node.active || !pointRemain) return this.showSpell(Number(index));
    askFirst(StringUtils.Format(words_ch.herodesign_point_remain_prompt, pointRemain), () =>
      this.showSpell(Number(index)),
    );
  }
  clickPrev() {
    if (this.spellCtrl.spellIndex) this.showSpell(0);
    else this.clickAttri();
  }
  clickAddSpell() {
    this.showSpell(1);
  }

  private showSpell(index: number) {
    this.showTab(index ? this.spell2BtnLabel : this.spellBtnLabel);
    this.spellCtrl.spellIndex = index;
    this.updateTabs();
  }
  private showTab(chosen: Label) {
    const tabs = [
      [this.attriBtnLabel, this.attriMark],
      [this.spellBtnLabel, this.spellMark],
      [this.spell2BtnLabel, this.spell2Mark],
    ] as const;
    for (const [label, mark] of tabs) {
      mark.active = label === chosen;
      label.color = mark.active ? CHOSEN : QUIET;
    }
    this.attriCtrl.node.active = chosen === this.attriBtnLabel;
    this.spellCtrl.node.active = chosen !== this.attriBtnLabel;
  }
  private updateTabs() {
    const { length } = WorkShopDataMgr.instance.getDesignHeroData(this.heroId).spells;
    this.spellBtn.active = this.btnLine.active = length > 0;
    this.spell2Btn.active = this.btnLine2.active = length > 1;
  }

  private onSaved({ error_code }: cmsg.CRespWorkshopSaveHeroDesignData) {
    const isOwn = this.spellCtrl.isSubmitted || !WorkShopDataMgr.instance.heroIsDesigning(this.heroId);
    if (error_code) this.spellCtrl.isSubmitted = false;
    else if (isOwn) this.onClose();
  }
}
