import type { Label, Node } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { inSlices } from '#src/ui/lists/slices.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { SignItemComp } from './signItemComp.ts';
import { SigninRewardItemComp } from './signinRewardItemComp.ts';

const countRewardHeight = 140;
const progressWidthTotal = 560;
/** The first frames paint the window itself. */
const PAUSE = 0.05;

/** The month's calendar: a reward for each sign-in, and chests for many. */
export class SigninWin extends BaseWindow {
  runtimeImg!: RuntimeImg;
  /** The days, in rows. */
  signItemContainer!: Node;
  consecutiveLabel!: Label;
  /** The fill of the bar beside the chests. */
  progressTrans!: Node;
  /** The chests, from the lowest up. */
  countRewardContainer!: Node;

  override isBlur = true;
  override hideBanner = true;

  /** The day that is shown as today. */
  private today = 0;
  /** Makes some more days and chests. */
  private addParts: (() => boolean) | undefined;

  override init() {
    GameCore.on(GameCore.NOTIFY_SIGNINDATA, this.onNotifySignin, this);
    GameCore.on(GameCore.SECOND_TICK, this.onTick, this);
    GameCore.onDataRestored(this.refresh, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPSIGNINLIST, this.onSigninListResp, this);
    AudioMgr.inst.playUIEffect('ui_shop');
    this.showMonth();
  }
  override start() {
    this.runtimeImg.load('popup/bg_signin');
  }
  override update() {
    if (this.addParts?.()) this.addParts = undefined;
  }

  private get hasMonth(): boolean {
    return UserDataMgr.signinData.currentMonth === GameCore.serverDate.getMonth() + 1;
  }
  private showMonth() {
    const { signinConfData, consecutive_sign_in_days } = UserDataMgr.signinData;
    this.today = GameCore.serverDate.getDate();
    this.showStreak(consecutive_sign_in_days);
    if (this.hasMonth) this.updateView(signinConfData);
    else WebSocketMgr.instance.ReqSignInList();
  }

  private onSigninListResp({ error_code }: cmsg.CRespSignInList) {
    // The next opening asks again.
    if (!error_code) this.updateView(UserDataMgr.signinData.signinConfData);
  }

  /** Builds the month anew, a few parts in each frame. */
  private updateView(days: readonly cmsg.CRespSignInList_SignInDayConf[]) {
    this.signItemContainer.destroyChildren();
    this.countRewardContainer.destroyChildren();
    const chests = UserDataMgr.signinData.signCounts.map((count, k) => () => this.addChest(count, k));
    const parts = [...days.map((day) => () => this.addDay(day)), ...chests];
    this.addParts = undefined;
    this.scheduleOnce(() => {
      this.addParts = inSlices(parts, (add) => add());
    }, PAUSE);
    this.updateCountRewardView();
  }
  private addDay(day: cmsg.CRespSignInList_SignInDayConf) {
    const item = ViewUtil.createPrefabNode('prefabs/win/signin/signinItem')?.component(SignItemComp);
    if (!item) return;
    this.signItemContainer.addChild(item.node);
    item.data = day;
  }
  private addChest(count: number, k: number) {
    const item = ViewUtil.createPrefabNode('prefabs/win/signin/signinRewardItem')?.component(SigninRewardItemComp);
    if (!item) return;
    this.countRewardContainer.addChild(item.node);
    item.node.setPosition(0, countRewardHeight * (k + 0.5));
    item.count = count;
  }

  private updateCountRewardView() {
    const { signedCount, signCounts } = UserDataMgr.signinData;
    this.progressTrans.width = progressWidthTotal * Math.min(1, signedCount / (signCounts.at(-1) ?? 1));
    for (const item of this.countRewardContainer.componentsBelow(SigninRewardItemComp)) item.udpateView();
  }

  private onNotifySignin(streak = 0, day = 0) {
    if (streak) this.showStreak(streak);
    if (day) this.updateDays();
    this.updateCountRewardView();
  }
  private updateDays() {
    for (const item of this.signItemContainer.componentsBelow(SignItemComp)) item.updateView();
  }
  private showStreak(days: number) {
    this.consecutiveLabel.text = StringUtils.Format(words_ch.signin_streak, days);
  }

  /** The month is asked for once more if its answer was lost with the line. */
  private refresh() {
    if (!this.hasMonth) return this.showMonth();
    this.showStreak(UserDataMgr.signinData.consecutive_sign_in_days);
    this.updateDays();
    this.updateCountRewardView();
  }
  /** Midnight has passed: another day can be signed, or another month has begun. */
  private onTick() {
    if (this.today === GameCore.serverDate.getDate()) return;
    this.today = GameCore.serverDate.getDate();
    this.refresh();
  }
}
