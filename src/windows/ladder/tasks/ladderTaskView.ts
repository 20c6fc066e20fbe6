/*
 * Lists the daily hero tasks of one ladder and lets the player swap them for others, free at first
 * and then for an item. `init` stores the ladder type, subscribes to the events that redraw the
 * view and draws it once. The tasks are read from the shared user data at each use, so the view
 * holds no copy that could grow stale. A refresh goes from `clickRefresh` through a question to
 * the server.
 */
import { Component, type Label, type Node, type RichText } from '#engine';
import { type cmsg, type gameconf, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { hasOrOffers } from '#src/ui/goods/shortage.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';
import { LadderTaskItem } from './ladderTaskItem.ts';

/** What a refresh of the tasks takes once the free ones are gone. */
export const refreshPrice = (): ItemPack | undefined => GameCore.globalData?.LadderHeroDailyQuestRefreshItem;

/** A day's tasks of one ladder: a win with a named hero each. */
export class LadderTaskView extends Component {
  descText!: RichText;
  ctrl!: ListViewCtrl;
  priceNode!: Node;
  priceIcon!: RuntimeImg;
  priceLabel!: Label;

  private ladderType: gameconf.LadderType = 0;
  private readonly refresh = new OneRequest(ProtoBufId.CMSG_CRESPLADDERHERODAILYQUESTREFRESH);

  init(ladderType: gameconf.LadderType) {
    // Must come before `showTasks`, which finds the tasks by this type.
    this.ladderType = ladderType;
    GameCore.on(GameCore.NOTIFY_LADDER_UPDATE, this.onUpdate, this);
    // The link of a task may have led to its hero.
    GameCore.on(GameCore.NOTIFY_UPDATEHERO, this.showTasks, this);
    GameCore.onDataRestored(this.showTasks, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPLADDERHERODAILYQUESTREFRESH, this.onRefreshed, this);
    this.descText.text = words_ch.hero_task_reward;
    this.showTasks();
  }

  clickRefresh() {
    const price = refreshPrice();
    // A free refresh skips the check of the goods. Otherwise a player who lacks the item gets no
    // question here.
    if (!price || (!this.isFree && !hasOrOffers(price))) return;
    // Taken once, so that the question and the request agree even if the free refreshes change
    // while the question stands open.
    const { isFree } = this;
    const question = isFree
      ? words_ch.task_free_refresh
      : StringUtils.Format(words_ch.task_refresh, ItemDataMgr.getItemDataById(price.Id)?.Name ?? '', price.Count);
    const ask = () =>
      this.refresh.send(() => WebSocketMgr.instance.ReqLadderHeroDailyQuestRefresh(isFree, this.ladderType));
    askFirst(question, ask);
  }

  private get tasks() {
    return UserDataMgr.ladderData.getQuestType(this.ladderType);
  }
  private get isFree(): boolean {
    // With one free refresh a day, 1 > 0 is free and, after its use, 1 > 1 is not. Missing global
    // data counts as 0.
    return (GameCore.globalData?.LadderHeroDailyQuestFreeRefreshTimes ?? 0) > (this.tasks?.free_refresh_count ?? 0);
  }

  private onUpdate() {
    this.showTasks();
    // `LadderTaskWin` listens to this category and marks its tabs again.
    GameCore.emitWarning(UserDataWarningType.ladderTask, this.ladderType);
  }
  private onRefreshed({ error_code }: cmsg.CRespLadderHeroDailyQuestRefresh) {
    // Redraws the price alone, which may have turned from free to paid; an error leaves it as it
    // was.
    if (!error_code && this.tasks) this.showPrice();
  }

  private showTasks() {
    // Without tasks for this ladder, the rows already shown stay.
    if (!this.tasks) return;
    this.ctrl.removeAllItems();
    for (const task of this.tasks.quests) {
      const item = ViewUtil.createPrefabNode('prefabs/win/ladder/ladderHeroTaskItem')?.component(LadderTaskItem);
      if (!item) continue;
      this.ctrl.addItem(item.node);
      item.init(task, this.ladderType);
    }
    this.ctrl.resizeContent();
    this.showPrice();
  }

  private showPrice() {
    const price = refreshPrice();
    // A price whose item is not in the item table is hidden just like a missing one.
    const isKnown = !!price && !!ItemDataMgr.getItemDataById(price.Id);
    this.priceNode.active = isKnown;
    if (!isKnown) return;
    this.priceIcon.load(ItemDataMgr.getItemIconRes(price.Id));
    this.priceLabel.text = this.isFree ? words_ch.free : `x${price.Count}`;
  }
}
