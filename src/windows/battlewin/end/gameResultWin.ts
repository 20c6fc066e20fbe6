import { assets, Change, type Label, Node } from '#engine';
import { type cmsg, gameconf, gamedef } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { HandlerData } from '#src/shell/handlerData.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { createPackItems } from '#src/ui/items/packItems.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { EfeMgr } from '#src/ui/runtime/efeMgr.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playToEnd } from '#src/ui/runtime/spines.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import type { MvpInfoView } from './mvpInfoView.ts';
import type { ResultExpBar } from './resultExpBar.ts';

const { GRTNone, GRTWin, GRTLose } = gameconf.GameResultType;
const { DT_BASE } = gamedef.GameOver_DetailType;

const ARENA_LIVES = 3;
const LIFE_SIZE = 84;
const ROW_WIDTH = 800;
/** The first waits until the window has faded in. */
const POP = { delay: 0.3, seconds: 0.1, fromScale: 1.6 };

const isTutorialOver = () => UserDataMgr.instance.guideData.isFinishAll;

/** The entries of a reward map that have a value, by ascending source. */
const bySource = <Detail>(details: Record<number, Detail | undefined>) =>
  Object.entries(details).flatMap(([source, detail]) => (detail ? [{ source: Number(source), detail }] : []));

/** The last window of a battle: who has won, and what it has brought the player. */
export class GameResultWin extends BaseWindow {
  result!: RuntimeSpine;
  userHead!: UserHeadComp;
  nickNameLabel!: Label;
  genderSP!: RuntimeImg;
  expBar!: ResultExpBar;
  /** What the experience is made of, if there is any: the tutorial's first victories bring none. */
  expGains!: Node;
  baseExpValue!: Label;
  addExpValue!: Label;
  /** The lower half of the player's panel, if there is something in it. */
  rewards!: Node;
  rewardContainer!: Node;
  mvpInfo!: MvpInfoView;
  btnAgain!: CommonBtn;
  btnBack!: CommonBtn;
  /** In their place where there is no other battle to ask for. */
  btnContinue!: CommonBtn;

  override isBlur = true;

  private resultType = GRTNone;
  private hasRewardRecord = false;

  /** The tutorial's scripted battles have no record, only a result. `guideRewards` count until the tutorial is over. */
  override show(
    record?: cmsg.CNotifyGameOver_Result,
    closed?: HandlerData,
    resultType = GRTNone,
    guideRewards: readonly ItemPack[] = [],
  ) {
    this._cb = closed;
    this.resultType = record?.result ?? resultType;
    this.showPlayer();

    const update = UserDataMgr.instance.lastUpdateExpByGameResult;
    if (update) this.onUpdateExp(update);
    else GameCore.on(GameCore.NOTIFY_EXP_BATTLEREWARD, this.onUpdateExp, this);

    if (!isTutorialOver()) this.showRewardItem(guideRewards);
    else if (BattleMgr.curGameResultReward) this.updateReward();
    else GameCore.on(GameCore.NOTIFY_GAMERESULT_DATA, this.updateReward, this);

    this.showArenaLives();
    this.mvpInfo.node.active = !!record && record.user_id === GameCore.myUserData?.userId;
    if (this.mvpInfo.node.active) this.mvpInfo.setData(record);
    this.showButtons();
    if (this.resultType === GRTWin) AudioMgr.inst.playUIEffect('ui_win');
    if (this.resultType === GRTLose) AudioMgr.inst.playUIEffect('ui_lose');
  }

  override onLoad() {
    const row = this.rewardContainer;
    const fit = () => row.setScale(ROW_WIDTH / Math.max(ROW_WIDTH, row.width));
    row.watch(Change.size, fit);
    fit();
  }

  override start() {
    const type = this.resultType;
    if (type) playToEnd(this.result, `UI/gameresult/${type}/gameresult${type}`);
  }

  override onDestroy() {
    super.onDestroy();
    UserDataMgr.instance.lastUpdateExpByGameResult = undefined;
  }

  // ---- showing ----

  private showPlayer() {
    const { nickname = '', avatar_data, gender, level } = GameCore.myUserData?.baseInfo ?? {};
    this.nickNameLabel.text = nickname;
    this.userHead.headId = avatar_data?.head_item_id;
    this.userHead.borderId = avatar_data?.head_border_item_id;
    this.genderSP.spriteFrame = gender ? assets.get(`base/baseui/gender_${gender}`, 'picture') : undefined;
    this.expBar.levelLabel.text = String(level ?? '');
  }

  private onUpdateExp(update: cmsg.CNotifyUpdateExp) {
    // The update tells the whole gain, the record its parts.
    if (!this.hasRewardRecord) this.baseExpValue.text = `+${update.change_exp}`;
    this.expGains.active = update.change_exp > 0;
    this.expBar.run(update);
  }

  private updateReward() {
    const reward = BattleMgr.curGameResultReward;
    if (!reward || this.hasRewardRecord) return;
    this.hasRewardRecord = true;
    let bonus = 0;
    for (const { source, detail } of bySource(reward.exp_detail)) {
      if (source === DT_BASE) this.baseExpValue.text = `+${detail.exp}`;
      else bonus += detail.exp;
    }
    this.addExpValue.text = `+${bonus}`;
    this.addExpValue.node.parent!.active = bonus > 0;
    for (const { source, detail } of bySource(reward.gold_detail))
      this.showRewardItem([{ Id: GameCore.goldID, Count: detail.gold }], source);
    for (const { source, detail } of bySource(reward.item_detail)) this.showRewardItem(detail.items, source);
  }

  private showRewardItem(packs: readonly ItemPack[], source = DT_BASE) {
    const views = createPackItems(packs, 1, { enableName: true, addDetailType: source });
    this.rewards.active ||= !!views.length;
    for (const [i, { node }] of views.entries()) {
      this.rewardContainer.addChild(node);
      ViewUtil.fadeIn(node, POP.delay + i * POP.seconds, POP.seconds, POP.fromScale);
    }
  }

  private showArenaLives() {
    const arenaType = TableDataMgr.gameModeData?.ArenaType;
    const run = arenaType ? UserDataMgr.arenaData.getArenaDataByType(arenaType)?.base_data : undefined;
    if (!run) return;
    this.rewards.active = true;
    // The run's record of this battle is among the messages that are still held.
    const left = ARENA_LIVES - run.lose_count - (this.resultType === GRTLose ? 1 : 0);
    for (let i = 0; i < ARENA_LIVES; i++) {
      const life = new Node(i < left ? 'life' : 'lostLife');
      life.setSize(LIFE_SIZE, LIFE_SIZE);
      const path = `popup/arena/bg_tiaozhanchishu_0${i < left ? 1 : 2}`;
      life.addComponent(RuntimeImg).spriteFrame = assets.get(path, 'picture');
      this.rewardContainer.addChild(life);
      if (i < left) EfeMgr.playJJCITEM(life);
    }
  }

  private showButtons() {
    const isTrial = !!TableDataMgr.instance.lastGameData;
    const mayRepeat = !!BattleMgr.instance && !TableDataMgr.isWSQZ && !isTrial && isTutorialOver();
    this.btnAgain.node.active = this.btnBack.node.active = mayRepeat;
    this.btnContinue.node.active = !mayRepeat;
  }

  // ---- leaving ----

  /** The ladder window finds the wish when the lobby has opened it. */
  onemoreClick() {
    const team = UserDataMgr.teamData;
    if (!team.isInAnyTeam || team.isLeader(GameCore.myUserData?.userId ?? 0)) GameCore.autoMatch = true;
    this.onClose(true);
  }

  override onClose(withSound?: unknown) {
    // Delivers the table leave inside this call. Once a scene is on its way, what is held is meant for that one.
    if (isTutorialOver() && !GameCore.isLoadingScene) WebSocketMgr.instance.isCaching = false;
    super.onClose(withSound);
  }
}
