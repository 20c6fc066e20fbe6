/*
 * Runs the window of the pass with its three tabs. `start` subscribes to the data and spreads the
 * first drawing over timed steps: the summit, the tabs, then the effect. A chosen tab arrives in
 * `onTabChanged`, which shows its node and makes its content if there is none yet. News of the
 * pass goes through `updateView` to the track, the level panel and the shop, while buying levels
 * or the advance pass is left to windows of their own.
 */
import type { Component, ComponentClass, Node } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType, WarningIconType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattlepassShopView } from './battlepassShopView.ts';
import { BattlepassTaskView } from './battlepassTaskView.ts';
import type { LevelPanel } from './levelPanel.ts';
import type { LevelTrack } from './levelTrack.ts';

const { pbPassSeason, pbPassWeek } = UserDataWarningType;
const DAY = 86_400;

/** Seconds after the opening: what is drawn for the first time is spread over several frames. */
const ENTRANCE = { summit: 0.1, tabs: 0.2, effect: 0.4 };
/**
 * Values that `buildTabs` gives the tabs and `onTabChanged` compares with. They are not positions:
 * the shop comes first in the row and has 3.
 */
const TABS = { shop: 3, tasks: 2, rewards: 1 };

/** The season's pass: the rewards of its levels, its tasks and its shop. */
export class BattlepassWin extends BaseWindow {
  bg!: RuntimeImg;
  /** Holds the light behind the great reward. */
  effect!: Node;
  topReward!: RuntimeImg;
  tabGroup!: TabGroup;
  /** What the rewards and the tasks have in common. */
  summit!: Node;
  levelPanel!: LevelPanel;
  buyAdvanceBtn!: Node;
  track!: LevelTrack;
  /** Hold the views of their tabs, which are made when first chosen. */
  taskNode!: Node;
  shopNode!: Node;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';

  private taskView: BattlepassTaskView | undefined;
  private shopView: BattlepassShopView | undefined;

  override show() {
    const { currentSeasonData } = UserDataMgr.bpData;
    // Without a season there is no coin to name, and the banner gets no list.
    this.banner_itemIds = currentSeasonData && [currentSeasonData.CurrencyItem];
    AudioMgr.inst.playUIOpen();
    this.bg.load('popup/bg_battlepass', true);
    this.topReward.load('battlepass/bigest_reward', true);
  }

  // Not in `show`: the lists need the window's size.
  override start() {
    GameCore.on(GameCore.NOTIFY_UPDATEBATTLEPASS, this.updateView, this);
    GameCore.on(GameCore.UPDATE_ITEM, this.onItems, this);
    GameCore.onDataRestored(this.onDataRestored, this);
    for (const category of [pbPassSeason, pbPassWeek]) GameCore.onWarning(category, this.markTasks, this);
    // Has to come before `buildTabs`, which runs later from the schedule, so that no choice of a
    // tab goes unheard.
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    this.scheduleOnce(this.showSummit, ENTRANCE.summit);
    this.scheduleOnce(this.buildTabs, ENTRANCE.tabs);
    this.scheduleOnce(this.addEffect, ENTRANCE.effect);

    const { currentTimeRemain, hasAdvanced } = UserDataMgr.bpData;
    this.buyAdvanceBtn.active = !hasAdvanced;
    // True from the moment less than 86400 seconds are left until the season ends: 50000 opens the
    // offer below, 90000 does not, and neither does 0.
    const isLastDay = currentTimeRemain > 0 && currentTimeRemain < DAY;
    if (!hasAdvanced && isLastDay) WinMgr.showWin(WinMgr.BPAdvanceRewardWin, WinMgr.None, false);
  }

  getAllClick() {
    if (UserDataMgr.bpData.canReward) this.track.claimAll();
    else GameCore.addActionInfo(words_ch.bp_rewarded_all);
  }
  buyLevelClick() {
    const { currentLevel, currentSeasonData } = UserDataMgr.bpData;
    // At the top level a message takes the place of the window. A season without a shop id for
    // levels lets the press pass without effect.
    if (UserDataMgr.bpData.isMaxLevel(currentLevel)) GameCore.addActionInfo(words_ch.battlepass_buylevelPrompt);
    else if (currentSeasonData?.LevelUpShopId)
      WinMgr.showWin(WinMgr.BPBuyLevelWin, WinMgr.None, currentSeasonData.LevelUpShopId);
  }
  buyAdvanceClick() {
    WinMgr.showWin(WinMgr.BPBuyAdvanceWin, WinMgr.None);
  }
  moreRewardClick() {
    WinMgr.showWin(WinMgr.BPAdvanceRewardWin, WinMgr.None);
  }

  private showSummit() {
    this.summit.active = true;
  }
  private buildTabs() {
    const tabs = [
      { label: words_ch.battlepass_tab_3, value: TABS.shop, needWarning: true },
      { label: words_ch.battlepass_tab_2, value: TABS.tasks, needWarning: true },
      { label: words_ch.battlepass_tab_1, value: TABS.rewards, needWarning: true },
    ];
    this.tabGroup.init(tabs, 2, false);
    // The tabs exist from here on, so what was due before is marked now.
    this.markTasks();
  }
  private addEffect() {
    const effect = ViewUtil.createPrefabNode('base/animate/bg_battlepass/bg_battlepass');
    if (effect) this.effect.addChild(effect);
  }

  private onTabChanged(tab: number) {
    this.summit.active = tab !== TABS.shop;
    this.track.node.active = tab === TABS.rewards;
    this.taskNode.active = tab === TABS.tasks;
    this.shopNode.active = tab === TABS.shop;
    // Built once, while the list is empty; later changes reach the rows through `updateView`.
    if (tab === TABS.rewards && !this.track.ctrl.items.length) this.track.build();
    // Made at the first choice and kept afterwards. If the prefab gave no view, the next choice
    // tries again.
    if (tab === TABS.tasks) this.taskView ??= createView('bpPassTaskView', BattlepassTaskView, this.taskNode);
    if (tab === TABS.shop) this.shopView ??= createView('bpShopView', BattlepassShopView, this.shopNode);
  }

  private updateView(levels?: ReadonlySet<number>) {
    // The set limits only the rows of the track that are redrawn; without it all are. The rest of
    // the window is brought up to date either way.
    this.track.updateView(levels);
    this.levelPanel.updateView();
    this.buyAdvanceBtn.active = !UserDataMgr.bpData.hasAdvanced;
    // There is no shop view until its tab has been chosen.
    this.shopView?.refresh();
  }
  private onItems() {
    // Items matter here only to a player with the advance pass. Which levels they concern is not
    // known, so the whole track is redrawn.
    if (UserDataMgr.bpData.hasAdvanced) this.updateView();
  }
  private onDataRestored() {
    this.updateView();
    this.markTasks();
  }
  private markTasks() {
    // One of the two kinds is enough to mark the tab.
    const isDue = [pbPassSeason, pbPassWeek].some((category) => UserDataMgr.instance.userDataNeedwarning(category));
    this.tabGroup.setWarningActive(TABS.tasks, isDue ? WarningIconType.Warning : WarningIconType.None);
  }
}

/** A tab's view lives as long as the window. */
function createView<View extends Component & { open(): void }>(
  name: string,
  type: ComponentClass<View>,
  holder: Node,
): View | undefined {
  const view = ViewUtil.createPrefabNode(`prefabs/win/battlepass/${name}`)?.component(type);
  if (!view) return undefined;
  holder.addChild(view.node);
  // Comes after the view has been added, so that it already stands in the window when it
  // subscribes and fills itself.
  view.open();
  return view;
}
