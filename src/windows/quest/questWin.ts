/*
 * Holds the daily quests and the level gifts in two tabs and passes game events on to the one that
 * is open. A hidden tab mostly isn't touched by events; instead `onTabChanged` brings it up to
 * date when it is shown. The warning marks on the tabs are kept apart from that and follow the
 * data whichever tab is open. `start` registers the listeners before the tabs are initialised, so
 * that the first selection already draws its content.
 */
import { gameconf } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WarningIconType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { ActLevelView } from './actLevelView.ts';
import type { DailyContent } from './dailyContent.ts';

const { QTDaily } = gameconf.QuestType;
/** The tab of the level gifts; the other has the value of its quests' type. */
const LEVELSHOP = 1000;

/** The quests of the day with the chests for activity, and the gifts for levels. */
export class QuestWin extends BaseWindow {
  tabGroup!: TabGroup;
  dailyContent!: DailyContent;
  actLevelView!: ActLevelView;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';

  override show() {
    AudioMgr.inst.playUIEffect('ui_task');
  }

  override start() {
    GameCore.on(GameCore.NOTIFY_QUEST, this.onQuestsRemoved, this);
    GameCore.on(GameCore.UPDATE_SHOP_LIMIT_DATA, this.onLevelGiftChanged, this);
    GameCore.on(GameCore.UPDATE_REWARDED_QUEST, this.onRewarded, this);
    GameCore.on(GameCore.NOTIFY_QUESTDATA, this.onQuestData, this);
    GameCore.on(GameCore.NOTIFY_QUESTCOMPLETE_DATA, this.onCompleteChanged, this);
    // Goes straight to the daily content, even under the other tab, so a claim begun there can
    // still ask for the chests it has filled.
    GameCore.on(GameCore.GET_ITEM, this.dailyContent.onGain, this.dailyContent);
    GameCore.onDataRestored(this.onDataRestored, this);
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    const tabs = [
      { label: words_ch.quest_name_1, value: QTDaily, needWarning: true },
      { label: words_ch.act_seven_tab3, value: LEVELSHOP, needWarning: true },
    ];
    // Selecting the first tab here leads to `onTabChanged`, which draws the list.
    this.tabGroup.init(tabs, 0, false);
    this.markTabs();
  }

  /**
   * Read from the tab group, so there is no second flag that could disagree with it.
   */
  private get isDaily(): boolean {
    return this.tabGroup.selectedValue === QTDaily;
  }

  private onTabChanged() {
    const { actLevelView, dailyContent, isDaily } = this;
    dailyContent.node.active = isDaily;
    // Has to be active before it is updated: `ActLevelView.updateView` returns at once while its
    // node is inactive.
    actLevelView.node.active = !isDaily;
    // What happened under the other tab has not been drawn.
    if (isDaily) dailyContent.redraw();
    else actLevelView.updateView(true);
  }

  /**
   * Under the level tab the removal can be ignored, as the daily list is rebuilt on return.
   */
  private onQuestsRemoved(ids: readonly number[]) {
    if (this.isDaily) this.dailyContent.onNotifyQuest(ids);
  }
  private onQuestData(id: number, isNew = false) {
    // Updates without scrolling, so that ordinary progress doesn't move the list under the
    // player's finger.
    if (!this.isDaily) this.actLevelView.updateView();
    else if (isNew) this.dailyContent.onOfferedAgain(id);
    else this.dailyContent.onNotifyQuestData(id);
    this.markLevelTab();
  }
  private onRewarded(id: number) {
    if (this.isDaily) this.dailyContent.onUpdateRewarded(id);
    this.onLevelGiftChanged();
  }
  private onLevelGiftChanged() {
    // After a reward or a purchase the list moves on to the next gift that can be claimed.
    if (!this.isDaily) this.actLevelView.updateView(true);
    this.markLevelTab();
  }
  private onCompleteChanged(type: number, ids: readonly number[]) {
    // The quest type serves as the tab's value, so the daily type marks the daily tab directly.
    this.mark(type, ids.length > 0);
    if (type === QTDaily && this.isDaily) this.dailyContent.updateCompleteDataView();
  }
  private onDataRestored() {
    // A full redraw also forgets the last joint claim, so no follow-up is sent for a request that
    // was lost with the connection.
    if (this.isDaily) this.dailyContent.redraw();
    else this.actLevelView.updateView();
    this.markTabs();
  }

  /**
   * Sets both marks from the current data, at the start and after a reconnect, when no event may
   * have told of a change.
   */
  private markTabs() {
    this.mark(QTDaily, UserDataMgr.questData.dailyCompleteIds.length > 0);
    this.markLevelTab();
  }
  private markLevelTab() {
    this.mark(LEVELSHOP, UserDataMgr.activityData.isLevelGiftRed);
  }
  private mark(tab: number, isRed: boolean) {
    this.tabGroup.setWarningActive(tab, isRed ? WarningIconType.Warning : WarningIconType.None);
  }
}
