import type { Label, Node } from '#engine';
import { gameconf, ProtoBufId } from '#proto';
import { GuildDataMgr } from '#src/data/config/guildDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { QuestDataMgr } from '#src/data/config/questDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { hasOrOffers } from '#src/ui/goods/shortage.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { TabView } from '#src/ui/tabView.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import type { GuildTaskItem } from './guildTaskItem.ts';

const REST_OF_BUTTON = 1;
/** Seconds: the quests come in one after the other, as all in one frame would make it stall. */
const ENTRANCE = { step: 0.05, fade: 0.15 };
/** Without a bounty the day is only told by so many others. */
const NORMAL_QUESTS = 2;

const isGuildDaily = (id: number) => QuestDataMgr.getQuestData(id)?.QuestType === gameconf.QuestType.QTGuildDaily;
const isBounty = (id: number) => !!QuestDataMgr.getQuestData(id)?.Tag?.includes(gameconf.QuestTagType.QTTReward);

/** The guild's quests of the day. The sign-in is one of them, but it is claimed elsewhere and its place stays empty. */
export class GuildTaskView extends TabView<[]> {
  taskSpecial!: GuildTaskItem;
  taskNormal: GuildTaskItem[] = [];
  /** All quests, or what stands in their place. */
  content!: Node;
  flag!: Node;
  /** The ticket for a refresh, and how many there are. */
  consumeicon!: RuntimeImg;
  lbTaskCounsume!: Label;
  btnRefresh!: CommonBtn;

  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPQUESTREFRESHGUILDDAILY);

  override open() {
    for (const event of [GameCore.NOTIFY_QUESTDATA, GameCore.UPDATE_REWARDED_QUEST])
      GameCore.on(event, this.updateSoon, this);
    for (const event of [GameCore.UPDATE_ITEM, GameCore.DELETE_ITEM]) GameCore.on(event, this.updateNum, this);
    GameCore.onDataRestored(this.refresh, this);
    // The first frame has enough to do with the view itself.
    this.scheduleOnce(() => this.refresh(), ENTRANCE.step / 2);
    for (const [i, { node }] of [this.taskSpecial, ...this.taskNormal].entries())
      ViewUtil.fadeIn(node, (i + 1) * ENTRANCE.step, ENTRANCE.fade);
  }
  override refresh() {
    this.updateTaskView();
    this.updateNum();
  }

  onClickRefresh() {
    this.btnRefresh.rest(REST_OF_BUTTON);
    const price = GuildDataMgr.globalData?.DailyQuestRefreshItem;
    if (price && hasOrOffers(price)) this.request.send(() => WebSocketMgr.instance.ReqGuildRefresh());
  }

  /** Midnight and a ticket change many quests at once. */
  private updateSoon() {
    this.scheduleOnce(this.updateTaskView);
  }

  private updateTaskView() {
    const { quests, questRewarded } = UserDataMgr.questData;
    const ids = [...quests, ...questRewarded].map(({ quest_id }) => quest_id).filter(isGuildDaily);
    const bounty = ids.findLast(isBounty);
    const others = ids.filter((id) => !isBounty(id));
    const isEmpty = !bounty && others.length !== NORMAL_QUESTS;
    this.content.active = !isEmpty;
    this.flag.active = isEmpty;
    if (isEmpty) return;
    const signIn = GuildDataMgr.globalData?.GuildSignInQuestId;
    this.taskSpecial.show(bounty);
    for (const [i, item] of this.taskNormal.entries()) item.show(others[i] === signIn ? undefined : others[i]);
  }

  private updateNum() {
    const { Id = 0 } = GuildDataMgr.globalData?.DailyQuestRefreshItem ?? {};
    this.consumeicon.load(ItemDataMgr.getItemIconRes(Id));
    this.lbTaskCounsume.text = String(UserDataMgr.getItemCount(Id));
  }
}
