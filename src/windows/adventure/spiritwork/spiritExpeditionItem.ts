/*
 * Draws one expedition and handles its buttons. Setting questId fills in the texts, picture and
 * rewards if the id is another one, and then redraws the status from the player's data in any
 * case. Nothing here changes the status by itself: claims and exchanges are sent to the server,
 * and the view follows when the window sets the id again after an update. Between updates onTick
 * moves only the countdown.
 */
import { assets, Component, type Label, type Node, type RichText, type Sprite } from '#engine';
import { gamedef, ProtoBufId } from '#proto';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { showExpeditionRewards } from './expeditionRewards.ts';
import { timeLeftText } from './timeLeft.ts';

const {
  HERO_SPIRIT_QUEST_STATUS_NONE: OFFERED,
  HERO_SPIRIT_QUEST_STATUS_INCOMPLETE: UNDER_WAY,
  HERO_SPIRIT_QUEST_STATUS_COMPLETE: DONE,
  HERO_SPIRIT_QUEST_STATUS_REWARD: CLAIMED,
} = gamedef.HeroSpiritQuestStatus;

/** An expedition: what it brings, how far it is, and what can be done with it. */
export class SpiritExpeditionItem extends Component {
  bgImg!: Sprite;
  nameLabel!: Label;
  contentLabel!: Label;
  rewardContainer!: Node;
  iconFinish!: Node;
  statuText!: RichText;
  speedUpBtn!: Node;
  confirmBtn!: CommonBtn;
  refreshNode!: Node;

  private id = 0;
  /**
   * Bound to the message that answers it. The expeditions test taps a finished expedition twice
   * and expects a single claim to go out.
   */
  private readonly claim = new OneRequest(ProtoBufId.CMSG_CRESPHEROSPIRITQUESTREWARD);
  private readonly refresh = new OneRequest(ProtoBufId.CMSG_CRESPHEROSPIRITQUESTREFRESH);

  get questId(): number {
    return this.id;
  }
  set questId(id: number) {
    // Texts and rewards depend on the id alone, so they are rebuilt only for another one. The
    // status can change under the same id and is therefore redrawn below each time.
    if (id !== this.id) {
      this.id = id;
      // An expedition that is not in the sheet gets the background of difficulty 1.
      const { ClientDiffType = 1, Name, Desc } = HeroSpiritDataMgr.getSpiritQuest(id) ?? {};
      this.bgImg.picture = assets.get(`adventure/spirit_questbg_${ClientDiffType}`, 'picture');
      this.nameLabel.text = Name;
      this.contentLabel.text = Desc;
      showExpeditionRewards(this.rewardContainer, id);
    }
    this.updateStatu();
  }

  /** For the window to call each second. */
  onTick() {
    const { quest } = this;
    // For an end at 1000 the tick at 1000 still writes zero, and the one at 1001 leaves the text
    // alone. What comes after the end is shown only once the status itself has changed.
    if (quest?.status === UNDER_WAY && quest.complete_time >= GameCore.serverTimeStamp)
      this.statuText.text = timeLeftText(quest.complete_time);
  }

  clickConfirm() {
    // The one button has two uses, depending on the status; in any other status a click does
    // nothing.
    if (this.quest?.status === OFFERED) WinMgr.showWin(WinMgr.ExpeditionStartWin, WinMgr.None, this.id);
    else if (this.quest?.status === DONE) this.claim.send(() => WebSocketMgr.instance.ReqSpiritQuestReward(this.id));
  }
  clickSpeedup() {
    WinMgr.showWin(WinMgr.ExpeditionSpeedupWin, WinMgr.None, this.id);
  }
  clickRefresh() {
    const { QuestFreeRefreshTimes = 0, QuestRefreshItem: card } = HeroSpiritDataMgr.globalData ?? {};
    // With 1 free exchange allowed and none used, 1 > 0 asks the free question. Once it is used, 1
    // > 1 fails and a card is needed.
    if (QuestFreeRefreshTimes > UserDataMgr.spiritData.questFreeRefreshCount)
      return this.confirmRefresh(words_ch.expedition_free_refresh_prompt, true);
    if (!card) return;
    const name = ItemDataMgr.getItemDataById(card.Id)?.Name ?? '';
    // Too few cards bring a notice instead of a question, and nothing is sent.
    if (UserDataMgr.getItemCount(card.Id) >= card.Count)
      this.confirmRefresh(StringUtils.Format(words_ch.expedition_refresh_prompt, name, card.Count), false);
    else GameCore.addActionInfo(StringUtils.Format(words_ch.spirit_questfresh_item_notenough, name));
  }

  private get quest(): gamedef.HeroSpiritQuest | undefined {
    return UserDataMgr.spiritData.getQuestById(this.id);
  }

  private confirmRefresh(question: string, isFree: boolean) {
    // Another expedition may have taken the place by the time of the answer.
    const { id } = this;
    const send = () => this.refresh.send(() => WebSocketMgr.instance.ReqSpiritQuestRefresh(id, isFree));
    askFirst(question, send);
  }

  private updateStatu() {
    const { quest, confirmBtn } = this;
    const status = quest?.status;
    const isUnderWay = status === UNDER_WAY;
    this.speedUpBtn.active = isUnderWay;
    // A claimed expedition can be exchanged too, which brings a new one to its place.
    this.refreshNode.active = status === OFFERED || status === CLAIMED;
    this.iconFinish.active = status === CLAIMED;
    this.statuText.node.active = status === OFFERED || isUnderWay;
    confirmBtn.node.active = status !== CLAIMED;
    confirmBtn.interactable = !isUnderWay;
    // A claimed one shows neither button text nor time, so there is nothing more to fill in.
    if (!quest || status === CLAIMED) return;

    // The words are keyed by the number of the status; the cast leaves out the claimed one, which
    // has returned above.
    confirmBtn.labelstring = words_ch[`expeditionStatu_${quest.status as 0 | 1 | 2}`];
    const duration = DateUtils.countdownFormat(HeroSpiritDataMgr.getSpiritQuest(this.id)?.Duration ?? 0);
    // For a finished expedition this text is written but not seen, since its node was switched off
    // above.
    this.statuText.text = isUnderWay
      ? timeLeftText(quest.complete_time)
      : StringUtils.Format(words_ch.spirit_questtime, duration);
  }
}
