/*
 * Shows one gift of a VIP level with its items and a button whose meaning depends on the current
 * kind. Init picks the rewards and works out the button's state, from the quest data for the
 * weekly gift and from the VIP data for the exclusive one. In the level announcement setBtnPostion
 * then turns the same button into a link, so it has to be called after init, which would otherwise
 * overwrite the kind and the label.
 */
import { Component, type Label } from '#engine';
import { gamedef, ProtoBufId } from '#proto';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest, REST_WITHOUT_ANSWER } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { VipRewardType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { showVipPage } from '#src/ui/goods/offerRecharge.ts';
import { createPackItems } from '#src/ui/items/packItems.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { vipNameOf } from './privileges.ts';

const { QUEST_STATUS_INCOMPLETE } = gamedef.QuestStatus;
const ITEM_SCALE = 0.9;

/**
 * Covers just the two kinds that init accepts; the kinds of the announcement get their labels in
 * setBtnPostion.
 */
const LOOKS = {
  [VipRewardType.Week]: { title: words_ch.vip_weekreward, button: words_ch.btl_getAll },
  [VipRewardType.Exclusive]: { title: words_ch.vip_zuanshureward, button: words_ch.btl_getReward },
};

type ButtonState = { isShown: boolean; isUsable: boolean };

function weeklyState(questId: number): ButtonState {
  const { questData } = UserDataMgr;
  const quest = questData.getQuestById(questId);
  // An unfinished quest hides the button. With any other status it shows, usable if the quest is
  // complete; without a quest record it is usable unless the quest counts as rewarded.
  if (quest?.status === QUEST_STATUS_INCOMPLETE) return { isShown: false, isUsable: false };
  return { isShown: true, isUsable: quest ? questData.questIsComplete(questId) : !questData.questIsRewarded(questId) };
}

function exclusiveState(level: number): ButtonState {
  const { vipData } = UserDataMgr;
  // Below the required VIP standing the button is hidden; once the gift has been taken it stays
  // visible but can't be pressed.
  return { isShown: vipData.isVip(level), isUsable: !vipData.isGotReward(level) };
}

/** The weekly gift of a VIP level, or the one that comes with it once. */
export class VipRewardComp extends Component {
  title!: Label;
  ctrl!: ListViewCtrl;
  button!: CommonBtn;

  private kind = VipRewardType.Week;
  private level = 1;
  /**
   * Each gift has a request of its own, tied to the message that answers it.
   */
  private readonly weekly = new OneRequest(ProtoBufId.CMSG_CNOTIFYUPDATEREWARDEDQUESTDATA);
  private readonly exclusive = new OneRequest(ProtoBufId.CMSG_CRESPGETVIPREWARD);

  init(kind: VipRewardType.Week | VipRewardType.Exclusive, level: number) {
    this.kind = kind;
    this.level = level;
    const isWeekly = kind === VipRewardType.Week;
    const { vipData } = UserDataMgr;
    const quest = vipData.getQuestConfig(level);
    // A level without a quest or reward ends up with an empty list, so the code below needs no
    // further checks.
    const rewards = (isWeekly ? quest?.Reward : vipData.getReward(level)) ?? [];
    this.title.text = StringUtils.Format(LOOKS[kind].title, vipNameOf(level));
    this.button.labelstring = LOOKS[kind].button;
    this.showItems(rewards);
    this.setButton(isWeekly ? weeklyState(quest?.QuestId ?? 0) : exclusiveState(level));
    // This must follow setButton, which would switch the button on again for a level that has
    // nothing to give.
    if (!rewards.length) this.button.node.active = false;
  }

  /** In the announcement of a level the button leads to where its gift is claimed, if it can be. */
  setBtnPostion(kind: VipRewardType.goto | VipRewardType.active) {
    this.kind = kind;
    this.button.node.active = kind === VipRewardType.goto;
    this.button.labelstring = kind === VipRewardType.goto ? words_ch.vip_goto : words_ch.vip_active;
  }

  onClickGetReward() {
    const { instance } = WebSocketMgr;
    if (this.kind === VipRewardType.Week) {
      // The gifts of all levels at once.
      const ids = UserDataMgr.questData.vipCompleteIds;
      // With nothing to claim, or when the request isn't sent, no timer is started either.
      if (!ids.length || !this.weekly.send(() => instance.ReqQuestsReward(ids))) return;
      // Nothing comes back of what couldn't be claimed.
      this.scheduleOnce(() => this.weekly.free(), REST_WITHOUT_ANSWER);
    } else if (this.kind === VipRewardType.Exclusive) {
      this.exclusive.send(() => instance.ReqGetVipReward(this.level));
    } else {
      // The rise is forgotten before its window closes and the VIP page opens.
      UserDataMgr.vipData.vipUpgradeInfo = undefined;
      WinMgr.closeWin(WinMgr.lastPopup);
      showVipPage();
    }
  }

  private setButton({ isShown, isUsable }: ButtonState) {
    this.button.node.active = isShown;
    this.button.interactable = isUsable;
  }

  private showItems(rewards: readonly ItemPack[]) {
    // Init runs again on each change of level or data, so the old items have to go first.
    this.ctrl.removeAllItems();
    for (const { node } of createPackItems(rewards, ITEM_SCALE)) this.ctrl.addItem(node);
    this.ctrl.resizeContent();
    ViewUtil.markEmpty(this.node, !rewards.length, words_ch.vip_noReward);
  }
}
