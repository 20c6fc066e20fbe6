/*
 * Rerolls a hero's three attributes, with locks on those that must not change, and shows the
 * price. Setting `heroId` redraws rows, buttons and prices from the player's record, the hero
 * table and the global settings; the two buttons only send requests, and the answer to a roll is
 * played on the rows. A result that waits is kept in the player's record, whereas the locks live
 * in this view alone. The price grows with the number of locks, so a change of locks must be
 * followed by `updatePrices`.
 */
import { Component, type Node, type RichText } from '#engine';
import { type cmsg, gameconf, ProtoBufId } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CheckBox } from '../controls/checkBox.ts';
import { PriceViewComp } from '../items/priceViewComp.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { maxStatsOf } from './heroNumbers.ts';
import type { RefineRow } from './refineRow.ts';

const { HSTIntellect, HSTSpeed, HSTStrength } = gameconf.HeroStatType;

/**
 * One name serves the view's row fields, the player's record and the maxima alike, so they can
 * only be renamed together.
 */
const NAMES = { [HSTStrength]: 'strength', [HSTIntellect]: 'intellect', [HSTSpeed]: 'speed' } as const;
type Stat = keyof typeof NAMES;
const STATS: readonly Stat[] = [HSTStrength, HSTIntellect, HSTSpeed];

/**
 * Read at each use, so a later change of the settings counts; the empty object lets each caller's
 * default apply.
 */
const settings = () => GameCore.globalData ?? {};

/** Rolls an owned hero's attributes anew, for the adventure. Each result is kept at once, or waits for the player. */
export class HeroRefineView extends Component {
  /** By attribute. */
  strength!: RefineRow;
  intellect!: RefineRow;
  speed!: RefineRow;
  priceContent!: Node;
  notEnoughNode!: Node;
  /** All that refines; `refineFinishNode` takes its place once there is nothing left to raise. */
  refineOptNode!: Node;
  refineFinishNode!: Node;
  /** The button with the tick box beside it, and what takes their place while a result waits. */
  refineNode!: Node;
  saveNode!: Node;
  saveBox!: CheckBox;
  promptText!: RichText;

  private _heroId = 0;
  /** They stay as long as the view, whatever is rolled. */
  private readonly locked = new Set<Stat>();
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPREFINEHEROCARD, ProtoBufId.CMSG_CRESPREFINEHEROSAVE);

  get heroId(): number {
    return this._heroId;
  }
  /**
   * The order matters: `updateView` drops the locks of full attributes, and `updatePrices` then
   * charges for those that are left. The same id is not skipped, so setting it again redraws
   * everything.
   */
  set heroId(id: number) {
    this._heroId = id;
    this.updateView();
    this.updatePrices();
  }

  override onLoad() {
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPREFINEHEROCARD, this.onRefined, this);
    for (const event of [GameCore.UPDATE_ITEM, GameCore.DELETE_ITEM]) GameCore.on(event, this.updatePrices, this);
    GameCore.listenUserInfo(0, this.updatePrices, this);
  }

  onClickLock(_: unknown, text: string) {
    const stat = Number(text) as Stat;
    // Unlocking is tried first, so it works at the limit too. With a limit of 2 and two locks, a
    // third attribute is refused, but a click on a locked one frees it. Without the setting the
    // limit is 0 and nothing can be locked.
    const { HeroRefineLockStatMaxCount: most = 0 } = settings();
    if (this.locked.has(stat)) this.locked.delete(stat);
    else if (this.locked.size >= most)
      return GameCore.addActionInfo(StringUtils.Format(words_ch.refine_lock_max_prompt, most));
    else if (this.isFull(stat)) return GameCore.addActionInfo(words_ch.refine_lock_maxfull_prompt);
    else this.locked.add(stat);
    this.rowOf(stat).showLock(this.locked.has(stat));
    this.updatePrices();
  }
  onBoxClick() {
    this.saveBox.selected = !this.saveBox.selected;
  }

  clickRefine() {
    // Sent in the order of `STATS`, whatever the order of the clicks.
    const locks = STATS.filter((stat) => this.locked.has(stat));
    this.request.send(() => WebSocketMgr.instance.ReqRefineHerocard(this._heroId, locks, this.saveBox.selected));
  }
  /**
   * The button passes its choice as text: '1' keeps the result, '0' drops it.
   */
  clickSave(_: unknown, isKept: string) {
    this.request.send(() => WebSocketMgr.instance.ReqRefineHeroSave(this._heroId, Number(isKept) > 0));
  }

  private updateView() {
    const { record } = this;
    const hero = HeroDataMgr.getHeroCard(this._heroId);
    const maxima = maxStatsOf(this._heroId);
    for (const stat of STATS) {
      const row = this.rowOf(stat);
      // Must come before `showLock`, or the row would still show a lock that no longer counts.
      if (this.isFull(stat)) this.locked.delete(stat);
      row.showValue(hero, stat, record?.[NAMES[stat]] ?? 0, maxima[NAMES[stat]]);
      row.showLock(this.locked.has(stat));
      row.showResult(this.waiting[stat]);
    }
    const isWaiting = Object.keys(this.waiting).length > 0;
    const isFinished = STATS.every((stat) => this.isFull(stat));
    this.refineNode.active = !isWaiting;
    this.saveNode.active = isWaiting;
    this.refineOptNode.active = !isFinished;
    this.refineFinishNode.active = isFinished;

    const { HeroRefineMaxTimes: period = 0 } = settings();
    // With a period of 10 and 23 rolls, 23 % 10 is 3, so 7 are left; after 20 rolls it is 10
    // again, never 0. Only a period of 0 gives 0, which selects the prompt without a number.
    const left = period && period - ((record?.refine?.total_times ?? 0) % period);
    this.promptText.text = left ? StringUtils.Format(words_ch.refine_prompt, left) : words_ch.refine_prompt2;
  }

  private updatePrices() {
    const hero = HeroDataMgr.getHeroCard(this._heroId);
    // Item and user events can come before a hero is set; the prices then stay as they are.
    if (!hero) return;
    const locks = this.locked.size;
    // Lock items are charged per lock: a count of 3 with two locks makes 6. Without locks they are
    // left out, not shown as 0.
    const perLock = locks ? (settings().HeroRefineLockStatReqItem ?? []) : [];
    this.priceContent.destroyChildren();
    const prices = [
      ...perLock.map(({ Id, Count }) => this.addItemPrice({ Id, Count: Count * locks })),
      ...(hero.RefineReqItem ?? []).map((pack) => this.addItemPrice(pack)),
    ];
    if (hero.RefineReqCoin)
      prices.push(this.addPrice({ currencyType: gameconf.CurrencyType.CURTGold, price: hero.RefineReqCoin }));
    // A price whose prefab could not be made is skipped here.
    this.notEnoughNode.active = prices.some((price) => price && !price.isEnough);
  }
  private addItemPrice = ({ Id, Count }: ItemPack) => this.addPrice({ itemId: Id, price: Count });
  private addPrice(fields: Partial<PriceViewComp>): PriceViewComp | undefined {
    const price = ViewUtil.createPrefabNode('prefabs/common/priceview')?.component(PriceViewComp);
    if (price) this.priceContent.addChild(Object.assign(price, fields).node);
    return price;
  }

  /** The hero has been brought up to date before. */
  private onRefined({ error_code, hero_id, stats }: cmsg.CRespRefineHeroCard) {
    // An answer for a hero that is no longer shown must not play on the rows of the present one.
    if (error_code || hero_id !== this._heroId) return;
    for (const stat of STATS) this.rowOf(stat).playResult(stats[stat]);
  }

  private rowOf(stat: Stat): RefineRow {
    return this[NAMES[stat]];
  }
  private get record() {
    return UserDataMgr.heroData.getHeroById(this._heroId);
  }
  /** What the last roll would change, if the player still has to say whether he keeps it. */
  private get waiting(): Record<number, number> {
    return this.record?.refine?.stats ?? {};
  }
  /**
   * A missing value counts as 0, so an attribute whose maximum is 0 is full from the start.
   */
  private isFull(stat: Stat): boolean {
    return (this.record?.[NAMES[stat]] ?? 0) >= maxStatsOf(this._heroId)[NAMES[stat]];
  }
}
