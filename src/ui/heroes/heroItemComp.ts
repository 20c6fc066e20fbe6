import { assets, type Label, type Node, type Sprite } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { HeroCardConf } from '#src/data/config/sheets/heroes.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AliveState, WarningIconType } from '#src/shell/gameEnum.ts';
import { cleanForPool } from '#src/shell/res/pooled.ts';
import { BaseComponent } from '../baseComponent.ts';
import type { NumLabel } from '../display/numLabel.ts';
import type { RuntimeImg } from '../runtime/runtimeImg.ts';
import { HeroTips } from '../tips/heroTips.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { CountdownLabel } from './countdownLabel.ts';
import { showBadge, showPicture, showRareGlow } from './heroMarks.ts';
import { defaultNumbersOf } from './heroNumbers.ts';

const SHADE = 'battle/select2v2/mask';
const TIP_PLACE = { x: 222, y: -100 };
const COUNTDOWN_Y = -50;

/**
 * A hero as a card, 191 × 266, with the marks that screens put on it. Those that darken it share one `mask`, so the
 * last one set decides. The flags are set before `heroId`.
 */
export class HeroItemComp extends BaseComponent {
  private static nodePool: Node[] = [];

  /** The view that was given back last, or a new one. */
  static createNode(forceNew = false): Node | undefined {
    // A view that was given back below its parent may have died with it.
    HeroItemComp.nodePool = HeroItemComp.nodePool.filter((node) => !node.life.destroyed);
    return (!forceNew && HeroItemComp.nodePool.pop()) || ViewUtil.createHeroItem();
  }
  /** The view becomes as a new one. */
  static returnNode(node: Node) {
    if (node.life.destroyed || HeroItemComp.nodePool.includes(node)) return;
    cleanForPool(node, () => node.component(HeroItemComp)?.renew());
    HeroItemComp.nodePool.push(node);
  }
  static clearPool() {
    for (const node of HeroItemComp.nodePool.splice(0)) node.destroy();
  }

  img!: RuntimeImg;
  hero_name!: Label;
  force!: Sprite;
  hpLabel!: NumLabel;
  attLabel!: NumLabel;
  attriNode!: Node;
  strengthLabel!: NumLabel;
  intellectLabel!: NumLabel;
  speedLabel!: NumLabel;
  strengthbg!: Sprite;
  intellectBg!: Sprite;
  speedBg!: Sprite;
  rareIcon!: Node;
  newIcon!: Sprite;
  selectedBorder!: Node;
  mask!: Sprite;
  /** In a team, or picked for good. */
  usedIcon!: Sprite;
  recommendNode!: Sprite;
  preNode!: Sprite;
  /** Won, lost or banned. */
  heroAliveState!: Sprite;
  /** Free with the gods' token. */
  zslNode!: Node;
  notOwnNode!: Node;
  /** Darkens a drawn hero that the player had already. */
  newGetMask!: Node;

  /** Whether a hero that isn't owned says so if the gods' token frees it. */
  showZsl = false;
  /** Whether an owned hero shows its refined attributes. */
  usePveAttri = false;
  /** Whether the hero counts as seen once a list shows it. */
  isNew = false;

  private _heroId = 0;
  private _enableTips = false;
  private _selectedComfirm = false;
  private _selectedBan = false;
  private _expiredTime = 0;
  private countdown: CountdownLabel | undefined;

  override onLoad() {
    super.onLoad();
    for (const label of [this.strengthLabel, this.intellectLabel, this.speedLabel]) label.init(16, -2);
    for (const label of [this.hpLabel, this.attLabel]) label.init(19, -4);
  }

  // ---- the hero ----

  get id(): number {
    return this._heroId;
  }
  get heroId(): number {
    return this._heroId;
  }
  /** One that the table lacks has no name, and 0 for all numbers. */
  set heroId(id: number) {
    if (id === this._heroId) return;
    this._heroId = id;
    const hero = HeroDataMgr.getHeroCard(id);
    const numbers = defaultNumbersOf(id);
    const { strength, intellect, speed } = (this.usePveAttri && UserDataMgr.heroData.getHeroById(id)) || numbers;

    if (hero) this.img.loadByHeroId(id);
    else this.img.spriteFrame = assets.get('battle/hero/back', 'picture');
    this.hero_name.text = hero?.Name;
    showPicture(this.force, hero?.Force ? `battle/hero/force_${hero.Force}` : undefined);
    this.initHpAndAtk(numbers.hp, numbers.atk);
    this.markMainAttribute(hero);
    this.initAttribute(strength, intellect, speed);
    this.isSuperRare = HeroDataMgr.isSuperRare(id);
    this.enableTips = this._enableTips;
  }

  initAttribute(strength = 0, intellect = 0, speed = 0) {
    this.strengthLabel.num = strength;
    this.intellectLabel.num = intellect;
    this.speedLabel.num = speed;
  }
  initHpAndAtk(hp = 0, atk = 0) {
    this.hpLabel.num = hp;
    this.attLabel.num = atk;
  }
  /** Marks a `HeroStatType` as the main one, whatever the hero's own is; -1 marks none. */
  updateAttributeView(mainStat = -1) {
    this.markMainAttribute(undefined, mainStat);
  }
  hideAttriNode() {
    this.attriNode.active = false;
  }
  set isSuperRare(isSuperRare: boolean) {
    showRareGlow(this.rareIcon, isSuperRare);
  }

  // ---- what the player has ----

  set isOwn(isOwn: boolean) {
    const isFree = this.showZsl && UserDataMgr.itemData.hasGodsToken && HeroDataMgr.heroCanTokenFree(this._heroId);
    this.zslNode.active = !isOwn && isFree;
    this.notOwnNode.active = !isOwn && !isFree;
  }
  set isNewGet(isNewGet: boolean) {
    this.newGetMask.active = !isNewGet;
  }
  setWarningType(type = WarningIconType.None, isNew = false) {
    this.isNew = isNew;
    showBadge(this.newIcon, type);
  }

  get expiredTime(): number {
    return this._expiredTime;
  }
  /** In the server's seconds; 0 is never. */
  set expiredTime(time: number) {
    this._expiredTime = time;
    if (time) this.countdown ??= this.addCountdown();
    if (this.countdown) this.countdown.node.active = !!time;
    this.onTick();
  }
  /** For the screen to call each second. */
  onTick() {
    if (this.countdown) this.countdown.countdown = this._expiredTime - GameCore.serverTimeStamp;
  }

  // ---- choosing ----

  get selected(): boolean {
    return this.selectedBorder.active;
  }
  set selected(isSelected: boolean) {
    this.selectedBorder.active = isSelected;
  }
  get recommend(): boolean {
    return this.recommendNode.node.active;
  }
  set recommend(isRecommended: boolean) {
    this.recommendNode.node.active = isRecommended;
  }
  /** Whose recommendation `recommend` shows: the player's own or a teammate's. */
  setRecommend(isOwnPick = true) {
    this.recommendNode.picture = assets.get(
      `battle/select2v2/${isOwnPick ? 'recommend' : 'recommendFriend'}`,
      'picture',
    );
  }
  get preSelected(): boolean {
    return this.preNode.node.active;
  }
  set preSelected(isPreSelected: boolean) {
    this.preNode.node.active = isPreSelected;
    this.isShaded = isPreSelected;
  }
  get selectedComfirm(): boolean {
    return this._selectedComfirm;
  }
  /** Takes the place of a pre-selection, whose shade stays, and of a recommendation. */
  set selectedComfirm(isConfirmed: boolean) {
    this._selectedComfirm = isConfirmed;
    showPicture(this.usedIcon, isConfirmed ? 'battle/select2v2/select' : undefined);
    if (!isConfirmed) return;
    if (this.preSelected) this.isShaded = true;
    this.preNode.node.active = this.recommend = false;
  }
  get selectedBan(): boolean {
    return this._selectedBan;
  }
  set selectedBan(isBanned: boolean) {
    this._selectedBan = this.isShaded = isBanned;
    showPicture(this.heroAliveState, isBanned ? 'battle/hero/bg_jy' : undefined);
  }
  /** Darkens a hero whom somebody else has taken. */
  lock() {
    this.isShaded = true;
  }
  get usedInLadder(): boolean {
    return this.usedIcon.node.active;
  }
  set usedInLadder(isUsed: boolean) {
    showPicture(this.usedIcon, isUsed ? 'battle/hero/used_inladder' : undefined);
    showPicture(this.mask, isUsed ? 'battle/hero/role_mask_8' : undefined);
  }
  setAliveState(state: AliveState) {
    const isDecided = state !== AliveState.None;
    const stamp = state === AliveState.Win ? 'battle/hero/icon_winner' : 'battle/hero/icon_defeated';
    showPicture(this.heroAliveState, isDecided ? stamp : undefined);
    this.isShaded = isDecided;
  }

  // ---- tooltip and lists ----

  get enableTips(): boolean {
    return this._enableTips;
  }
  set enableTips(isEnabled: boolean) {
    this._enableTips = isEnabled;
    this.toolTip = isEnabled && this._heroId ? HeroTips : undefined;
  }
  override showTips(): Node | undefined {
    return TipsMgr.showTip(HeroTips, 'HeroTips', { heroId: this._heroId }, undefined, this.node.toWorld(TIP_PLACE));
  }

  isInViewRect(isSeen: boolean) {
    if (isSeen && this.isNew) UserDataMgr.heroData.consumeNewGet(this._heroId);
  }
  /** Keeps a list from destroying the view: the screen gives it back to the pool. */
  recover() {}

  /** Takes the hero and all marks away; the flags stay. */
  clear() {
    this.hideOwnTip();
    this.toolTip = undefined;
    this._heroId = 0;
    this.img.unLoad();
    this.isOwn = this.isNewGet = true;
    this.isSuperRare = this.selected = this.recommend = this.preSelected = false;
    this.selectedComfirm = this.selectedBan = false;
    this.setRecommend();
    this.setAliveState(AliveState.None);
    this.setWarningType();
    this.expiredTime = 0;
  }

  private renew() {
    this.clear();
    this.showZsl = this.usePveAttri = this.enableTips = this.enableNativeTips = false;
    this.attriNode.active = true;
  }
  private set isShaded(isShaded: boolean) {
    showPicture(this.mask, isShaded ? SHADE : undefined);
  }
  private markMainAttribute(hero: HeroCardConf | undefined, mainStat?: number) {
    const { strengthbg, strengthLabel, speedBg, speedLabel, intellectBg, intellectLabel } = this;
    ViewUtil.updateAttriView(
      hero,
      strengthbg,
      strengthLabel,
      speedBg,
      speedLabel,
      intellectBg,
      intellectLabel,
      mainStat,
    );
  }
  private addCountdown(): CountdownLabel | undefined {
    const node = ViewUtil.createCountdownLabel();
    if (!node) return undefined;
    node.y = COUNTDOWN_Y;
    this.node.addChild(node);
    return node.component(CountdownLabel);
  }
}
