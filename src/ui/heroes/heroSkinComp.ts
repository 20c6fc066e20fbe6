import { Component, type Label, type Node, type Sprite } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WarningIconType } from '#src/shell/gameEnum.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { WinMgr } from '../window/winMgr.ts';
import type { CountdownLabel } from './countdownLabel.ts';
import { showBadge, showPicture } from './heroMarks.ts';

/** A hero's skin as a card, 191 × 266. It looks up by itself whether the player owns it. */
export class HeroSkinComp extends Component {
  runtimeImg!: RuntimeImg;
  skin_name!: Label;
  forceIcon!: Sprite;
  qualityIcon!: Sprite;
  newIcon!: Sprite;
  selectedBorder!: Node;
  isUsing!: Node;
  notOwnNode!: Node;
  getWayNode!: Node;
  countdownLabel!: CountdownLabel;
  /** Darkens a drawn skin that the player had already. */
  newGetMask!: Node;

  /** Whether a skin that can't be composed offers to tell where it comes from. Set before `skinId`. */
  canShowGetway = false;
  /** Whether the skin counts as seen once a list shows it. */
  isNew = false;
  /** Screens set it on heroes and skins alike; a skin has no tooltip. */
  enableTips = false;

  private _skinId = 0;
  private _expireTime = 0;

  get id(): number {
    return this._skinId;
  }
  get skinId(): number {
    return this._skinId;
  }
  /** One that the table lacks leaves all as it was shown. */
  set skinId(id: number) {
    this._skinId = id;
    const skin = HeroDataMgr.getHeroSkinData(id);
    if (!skin) return;
    const hero = HeroDataMgr.getHeroCard(skin.HeroId);
    this.runtimeImg.loadSkin(id, true);
    this.skin_name.text = skin.Name;
    showPicture(this.forceIcon, hero?.Force ? `battle/hero/force_${hero.Force}` : undefined);
    showPicture(this.qualityIcon, HeroDataMgr.getSkinQualityRes(skin.Quality));

    const record = UserDataMgr.skinData.getSkin(id);
    const isOwn = !!record || (hero?.OriginSkin === id && UserDataMgr.heroData.hasHero(hero.Id));
    this.notOwnNode.active = !isOwn;
    this.getWayNode.active = !isOwn && this.canShowGetway && !!skin.HowToGet && !skin.ComposeReqItem?.length;
    this.expireTime = record?.expire_time ?? 0;
  }

  get notOwnActive(): boolean {
    return this.notOwnNode.active;
  }
  get selected(): boolean {
    return this.selectedBorder.active;
  }
  set selected(isSelected: boolean) {
    this.selectedBorder.active = isSelected;
  }
  set skinIsUsing(isUsing: boolean) {
    this.isUsing.active = isUsing;
  }
  set isNewGet(isNewGet: boolean) {
    this.newGetMask.active = !isNewGet;
  }
  setWarningType(type = WarningIconType.None, isNew = false) {
    this.isNew = isNew;
    showBadge(this.newIcon, type);
  }

  get expireTime(): number {
    return this._expireTime;
  }
  /** In the server's seconds; 0 is never. */
  set expireTime(time: number) {
    this._expireTime = time;
    this.countdownLabel.node.active = !!time;
    this.onTick();
  }
  /** For the screen to call each second. */
  onTick() {
    this.countdownLabel.countdown = this._expireTime - GameCore.serverTimeStamp;
  }

  onClickGetWay() {
    const way = HeroDataMgr.getHeroSkinData(this._skinId)?.HowToGet;
    if (way) WinMgr.showConfirm(way);
  }

  isInViewRect(isSeen: boolean) {
    if (isSeen && this.isNew) UserDataMgr.skinData.consumeNewGet(this._skinId);
  }
  /** Keeps a list from destroying the view: that is the screen's business. */
  recover() {}
}
