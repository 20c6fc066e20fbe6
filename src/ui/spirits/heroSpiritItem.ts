import { assets, type Label, type Node, type Sprite } from '#engine';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WarningIconType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { BaseComponent } from '../baseComponent.ts';
import { showBadge, showPicture } from '../heroes/heroMarks.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { SpiritBookTips } from '../tips/spiritBookTips.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { ConverItemComp } from './converItemComp.ts';
import { spiritStatusPicture } from './spiritMarks.ts';

const NOT_OWN = 'adventure/herospirit/not_own';
const TIP_PLACE = { x: 126, y: 169 };

/** A hero spirit as a card, 216 × 338: one that the player owns, or only its kind. `spiritId` is set before `isOwn`. */
export class HeroSpiritItem extends BaseComponent {
  selectedNode!: Node;
  /** The art. */
  heroSpirit!: RuntimeImg;
  /** Its rarity as a sign. */
  skinQuilty!: Sprite;
  mask!: Node;
  nickName!: Label;
  level!: Label;
  newIcon!: Sprite;
  /** What a busy spirit is doing, or that it isn't owned. */
  statuIcon!: Sprite;
  border!: Sprite;
  /** Holds what a drawn spirit was turned into. */
  converItemLayout!: Node;

  /** Whether the spirit counts as seen once a list shows it. */
  isNew = false;

  private _heroId = 0;
  private _spiritId = 0;
  private maxLevel = 0;

  /** The kind. */
  get heroId(): number {
    return this._heroId;
  }
  set heroId(templateId: number) {
    const template = HeroSpiritDataMgr.getHeroSpiritData(templateId);
    if (templateId === this._heroId || !template) return;
    this._heroId = templateId;
    this.maxLevel = HeroSpiritDataMgr.getMaxLevel(template.Rare);
    this.heroSpirit.loadByHeroSpiritCard(templateId);
    this.skinQuilty.picture = assets.get(`base/quality/rare_${template.Rare}`, 'picture');
    this.border.picture = assets.get(`adventure/spiritborder_${template.Rare}`, 'picture');
    this.nickName.text = template.Name;
  }

  /** The owned spirit, or 0. */
  get spiritId(): number {
    return this._spiritId;
  }
  set spiritId(id: number) {
    this._spiritId = id;
    const spirit = this.record;
    this.level.text = spirit ? words_ch.herospirit + spirit.level : '';
    this.showStatus(spirit && spiritStatusPicture(spirit.status));
  }
  set isOwn(isOwn: boolean) {
    if (!isOwn) this.showStatus(NOT_OWN);
    else if (UserDataMgr.spiritData.spiritIsIdle(this._spiritId)) this.showStatus(undefined);
    this.level.node.active = isOwn;
  }

  setWarningType(type = WarningIconType.None, isNew = false) {
    this.isNew = isNew;
    showBadge(this.newIcon, type);
  }
  get selected(): boolean {
    return this.selectedNode.active;
  }
  set selected(isSelected: boolean) {
    this.selectedNode.active = isSelected;
  }
  /** What the spirit was turned into, as the player could not take it. */
  set converItem(items: readonly ItemPack[]) {
    this.mask.active = true;
    for (const item of items) {
      const badge = ViewUtil.addView(this.converItemLayout, 'adventure/prefabs/herospirit/converitem', ConverItemComp);
      if (badge) badge.itemPack = item;
    }
  }

  set enableTips(isEnabled: boolean) {
    this.toolTip = isEnabled ? SpiritBookTips : undefined;
  }
  override showTips(): Node | undefined {
    const level = this.record?.level ?? this.maxLevel;
    const configSpellId = HeroSpiritDataMgr.getSpiritSpells(this._heroId, level, 0);
    if (!configSpellId.length) return undefined;
    const value = { spiritId: this._heroId, configSpellId, level: 1 };
    return TipsMgr.showTip(SpiritBookTips, 'SpiritBookTips', value, undefined, this.node.toWorld(TIP_PLACE));
  }

  isInViewRect(isSeen: boolean) {
    if (isSeen && this.isNew) UserDataMgr.spiritData.consumeNewGet(this._spiritId);
  }
  /** Keeps a list from destroying the view: that is the screen's business. */
  recover() {}

  private get record() {
    return UserDataMgr.spiritData.getSpiritById(this._spiritId);
  }
  private showStatus(picture: string | undefined) {
    this.mask.active = !!picture;
    showPicture(this.statuIcon, picture);
  }
}
