/*
 * Runs the tab where a spirit's skills and level are seen, where items raise it, and where it is
 * reshaped once it is complete. open stores the kind and the spirit id, and refresh draws
 * everything from these two and the player's data. Feeding and reshaping share one request object,
 * but their results come back by separate ways: a rise through NOTIFY_UPDATESPIRIT, a reshaping
 * through its own answer. The list of skill steps is a popup that each touch on the tab closes
 * first.
 */
import type { Node } from '#engine';
import { type cmsg, gamedef, ProtoBufId } from '#proto';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { hasOrOffers } from '#src/ui/goods/shortage.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { HeroSpiritSkillsItem } from '#src/ui/spirits/heroSpiritSkillsItem.ts';
import type { HeroSpiritSpellView } from '#src/ui/spirits/heroSpiritSpellView.ts';
import { TabView } from '#src/ui/tabView.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';
import type { SpiritConsumables } from './spiritConsumables.ts';
import type { SpiritLevelView } from './spiritLevelView.ts';
import { isComplete, maxLevelOf, rarityOf, skillsAt } from './spiritRules.ts';

const { HeroSpiritStatus } = gamedef;

/** Why a spirit can't be reshaped now. */
const BUSY: { readonly [status in gamedef.HeroSpiritStatus]?: string } = {
  [HeroSpiritStatus.HERO_SPIRIT_STATUS_QUEST]: words_ch.herospirit_yuanzeng,
  [HeroSpiritStatus.HERO_SPIRIT_STATUS_GUARD_TREASURY]: words_ch.herospirit_baoku,
  [HeroSpiritStatus.HERO_SPIRIT_STATUS_OG_EXPEL]: words_ch.herospirit_og_expel,
};

/** What a spirit can do and how it rises; at its highest level it can be reshaped. A kind that is not owned is only shown. */
export class HeroSpiritAttributeComp extends TabView {
  levelView!: SpiritLevelView;
  consumeView!: SpiritConsumables;
  notOwn!: Node;
  listCtrl!: ListViewCtrl;
  /** Lists the steps of a skill, or what a rise has brought. */
  skiIlUpgradeView!: HeroSpiritSpellView;

  /**
   * Zero when only a kind is shown; then the spirit getter is expected to find nothing.
   */
  private heroSpiritId = 0;
  private heroConfigId = 0;
  /**
   * The steps that updateSkills drew last. onUpdateSpirit needs them to tell what a rise has
   * changed.
   */
  private shownStepIds: number[] = [];
  /** The row whose steps are listed. */
  private previewed: HeroSpiritSkillsItem | undefined;
  /** That of the list which the touch under way has closed. */
  private closed: HeroSpiritSkillsItem | undefined;
  private readonly request = new OneRequest(
    ProtoBufId.CMSG_CRESPHEROSPIRITADDEXP,
    ProtoBufId.CMSG_CRESPHEROSPIRITRESHAPE,
  );

  override onLoad() {
    GameCore.on(GameCore.NOTIFY_UPDATESPIRIT, this.onUpdateSpirit, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPHEROSPIRITRESHAPE, this.onReshaped, this);
    // This listener sits on the root node but runs ahead of those on the rows, and showSteps
    // relies on that order.
    this.node.on('touchEnd', this.onTouch, this, true);
  }

  open(templateId: number, spiritId = 0) {
    this.heroConfigId = templateId;
    this.heroSpiritId = spiritId;
    this.refresh();
  }
  refresh() {
    this.updateSkills();
    this.updateLevel();
  }

  onClickUserItem() {
    this.feed(1);
  }
  /** At the highest level it reshapes. */
  onClickUserAllItem() {
    if (this.spirit && isComplete(this.spirit)) this.reshape(this.spirit);
    else this.feed(this.consumeView.selectedItem?.itemCount ?? 0);
  }

  private get spirit(): gamedef.HeroSpirit | undefined {
    return UserDataMgr.spiritData.getSpiritById(this.heroSpiritId);
  }
  private get level(): number {
    // A kind that is not owned is shown at its highest level, so its skills appear as they would
    // be in the end.
    return this.spirit?.level ?? maxLevelOf(this.heroConfigId);
  }

  // ---- what is shown ----

  private readonly updateLevel = () => {
    this.levelView.show(this.heroConfigId, this.heroSpiritId);
    // The notice and the consumables exclude each other: without an owned spirit there is nothing
    // to feed.
    this.notOwn.active = !this.spirit;
    if (!this.spirit) this.consumeView.node.active = false;
    else if (isComplete(this.spirit)) this.consumeView.showReshaping(rarityOf(this.heroConfigId));
    else this.consumeView.showFood();
  };

  private updateSkills() {
    const skills = skillsAt(this.heroConfigId, this.level);
    this.shownStepIds = skills.map(({ stepId }) => stepId);
    this.hideSteps();
    this.listCtrl.removeAllItems();
    for (const { stepId, isLocked } of skills) {
      const row = ViewUtil.createHeroSpiritSkillItem()?.component(HeroSpiritSkillsItem);
      if (!row) continue;
      Object.assign(row, { level: this.level, isLock: isLocked, isPreview: true, spellConfigId: stepId });
      row.node.on('preview', () => this.showSteps(row), this);
      this.listCtrl.addItem(row.node, HeroSpiritSkillsItem, true);
    }
    this.listCtrl.resizeContent();
  }

  /** Comes before the button that was touched. */
  private onTouch() {
    // Has to be kept before hideSteps clears it. If row A is open and touched again, A lands here
    // and its preview event is ignored; if row B is touched, B differs from A and opens.
    this.closed = this.previewed;
    this.hideSteps();
  }
  private hideSteps() {
    this.previewed = undefined;
    this.skiIlUpgradeView.node.active = false;
  }
  /** The button that has opened the list closes it too. */
  private showSteps(row: HeroSpiritSkillsItem) {
    if (row === this.closed) return;
    this.previewed = row;
    this.skiIlUpgradeView.previewData(row.spellConfigId, row.level, this.heroConfigId);
  }

  // ---- rising ----

  private feed(count: number) {
    const { selectedItem: item } = this.consumeView;
    if (item && count > 0)
      this.request.send(() => WebSocketMgr.instance.ReqHeroSpiritAddExp(this.heroSpiritId, item.itemId, count));
  }

  private onUpdateSpirit(levelsBefore: ReadonlyMap<number, number>) {
    if (!this.spirit) return;
    this.hideSteps();
    // The map holds former levels by spirit id. No entry means that this spirit gets no rise, and
    // just the filling of the level view is played.
    const before = levelsBefore.get(this.heroSpiritId);
    if (before === undefined) return this.levelView.fill(this.consumeView.selectedItem?.node);
    // Taken before updateSkills, which puts a new array in the field and leaves this one as it
    // was.
    const { shownStepIds } = this;
    this.updateSkills();
    // Comes after updateSkills, because that hides this same view.
    this.skiIlUpgradeView.upgradeSpellView(this.heroSpiritId, shownStepIds, before);
    // The level and the consumables are redrawn when rise calls back. updateLevel is an arrow
    // function, so it keeps its `this` when handed over.
    this.levelView.rise(this.updateLevel);
  }

  // ---- reshaping ----

  private reshape(spirit: gamedef.HeroSpirit) {
    // A status without an entry gives undefined and lets the reshaping go on.
    const busy = BUSY[spirit.status];
    if (busy) return GameCore.addActionInfo(busy);
    const costs = HeroSpiritDataMgr.getRareData(rarityOf(spirit.hero_spirit_id))?.ReshapeConsumeItems ?? [];
    // Stops at the first cost that isn't met, so no more than one shortage is offered at a time.
    // An empty list of costs passes.
    if (!costs.every(hasOrOffers)) return;
    const send = () => this.request.send(() => WebSocketMgr.instance.ReqHeroSpiritReshape(spirit.id));
    askFirst(words_ch.herospirit_reshape, send);
  }

  /** The store has the new spirit by now. */
  private onReshaped({ error_code, spirit_id, new_spirit }: cmsg.CRespHeroSpiritReshape) {
    const spirit = new_spirit?.spirit;
    // Leaves the tab as it is after an error, when no new spirit came, when it was decomposed, or
    // when the answer is about another spirit than the one shown.
    if (error_code || !spirit || new_spirit.is_decompose || spirit_id !== this.heroSpiritId) return;
    // The window refreshes this tab when it shows it again.
    this.heroConfigId = spirit.hero_spirit_id;
    this.heroSpiritId = spirit.id;
  }
}
