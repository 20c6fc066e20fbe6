/*
 * Shows a workshop score with its icon and explains it on demand. Setting `bannerItemType` starts
 * everything: it fills the view and registers `updateCount` for later changes. The explanation is
 * stored with its placeholders and filled in only when read, so a tooltip or dialog shows the
 * score of that moment.
 */
import type { InputEvent, Label, Node } from '#engine';
import { WorkShopConfMgr } from '#src/data/config/workShopConfMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BannerItemType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord } from '#src/shell/words.ts';
import { BaseComponent } from '../baseComponent.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { CommonTips } from '../tips/commonTips.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { WinMgr } from '../window/winMgr.ts';

/** In the banner: one of the player's scores in the workshop, with what it is for. */
export class BannerItemComp extends BaseComponent {
  iconImg!: RuntimeImg;
  itemCountLabel!: Label;
  questionIcon!: Node;

  private type: BannerItemType | undefined;
  private text = '';

  /**
   * The type is stored first because `updateCount` reads it by way of `score`. Each call registers
   * with GameCore again; CurrencyView creates a new entry per score and sets this once.
   */
  set bannerItemType(type: BannerItemType) {
    this.type = type;
    this.desc = findWord(`bannerItemTip_${type}`) ?? '';
    this.iconImg.load(`banneritem/${type}`);
    this.updateCount();
    GameCore.onBannerItem(type, this.updateCount, this);
  }

  /**
   * Gives back more than was set: with a score of 30, "{0}" reads 30 and "{1}" the cost of a
   * design, or 0 while its table is absent. Other types keep their text as it is.
   */
  get desc(): string {
    if (this.type !== BannerItemType.workshopScoreDesign) return this.text;
    return StringUtils.Format(this.text, this.score, WorkShopConfMgr.heroDesignData?.DesignHeroNeedScore ?? 0);
  }
  /**
   * An empty text takes away both the tooltip and the question mark.
   */
  set desc(text: string) {
    this.text = text;
    this.toolTip = text ? CommonTips : undefined;
    this.questionIcon.active = !!text;
  }

  override onLoad() {
    super.onLoad();
    // Looked at once, when the entry loads; a later change of device doesn't reach it.
    if (GameCore.isNative) this.node.on('touchEnd', this.explain, this);
  }

  override showTips(event?: InputEvent): Node | undefined {
    return this.text ? TipsMgr.showTip(CommonTips, 'CommonTips', this.desc, event) : undefined;
  }
  clickQuestion(event: InputEvent) {
    this.showTips(event);
  }

  private get score(): number {
    const info = WorkShopDataMgr.instance.baseInfo;
    // Types other than the design score share `score`. Before the workshop's data has arrived,
    // both read 0.
    return (this.type === BannerItemType.workshopScoreDesign ? info?.design_score : info?.score) ?? 0;
  }
  private updateCount() {
    this.itemCountLabel.text = String(this.score);
  }
  private explain() {
    if (this.text) WinMgr.showConfirm(this.desc);
  }
}
