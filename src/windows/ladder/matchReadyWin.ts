import { assets, type Label, type Node, type Sprite } from '#engine';
import { cmsg, ProtoBufId } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuideIndexedId } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ConfirmWin } from '#src/ui/feedback/confirmWin.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { ReadyRing } from './readyRing.ts';
import type { SearchDial } from './searchDial.ts';
import { onSearchEnd } from './searchEnd.ts';

/** The steps of the tutorial that point at the button which accepts. */
const GUIDED_STEPS = [GuideIndexedId.match4_4, GuideIndexedId.match7_4];

/** Stands over the ladder window from the start of a search, through the ready check, until the table comes. */
export class MatchReadyWin extends BaseWindow {
  modeName!: Label;
  matchingNode!: SearchDial;
  readyNode!: ReadyRing;
  readyPrompt!: Sprite;
  punishTip!: Node;
  confirmBtn!: CommonBtn;
  rejectBtn!: CommonBtn;
  cancelBtn!: CommonBtn;

  override isBlur = true;
  override hideBanner = true;

  private readonly decision = new OneRequest(ProtoBufId.CMSG_CRESPMATCHCONFIRM);
  private readonly cancelling = new OneRequest(ProtoBufId.CMSG_CRESPLEAVEMATCH);
  /** The player's place in the ready check. */
  private _pos = 0;
  /** The warning before a rejection. */
  private _confirmNode: Node | undefined;
  private isOver = false;

  override show(modeId: number) {
    const server = WebSocketMgr.instance;
    server.on(ProtoBufId.CMSG_CNOTIFYMATCHSUCCESS, this.onMatchSuccess, this);
    server.on(ProtoBufId.CMSG_CNOTIFYMATCHCONFIRM, this.onDecision, this);
    server.on(ProtoBufId.CMSG_CNOTIFYTABLEINFO, this.onTableInfo, this);
    onSearchEnd(() => this.onClose(), this);
    // With the line the player has lost his place in the queue, of which nothing else tells.
    server.on(ProtoBufId.CMSG_CNOTIFYRECONNECTINFO, () => this.onClose(), this);

    // A link on a player's card could close this window, and with it the ready check.
    TipsMgr.hideTip();
    const team = UserDataMgr.teamData;
    const guide = UserDataMgr.instance.guideData;
    const isGuest = team.isInAnyTeam && !team.isLeader(GameCore.myUserData?.userId ?? 0);
    this.modeName.text = ModeDataMgr.getModeByid(modeId)?.Name ?? '';
    this.cancelBtn.node.active = !isGuest && guide.isFinishAll;
    this.punishTip.active = !ModeDataMgr.isGuideMode(modeId);
    if (isGuest) return;
    for (const step of GUIDED_STEPS) guide.checkAndAddGuide(this.confirmBtn.node, step);
  }

  // ---- what the player does ----

  cancel() {
    this.cancelling.send(() => WebSocketMgr.instance.ReqCancelMatch());
  }
  confirm() {
    this.decide(true);
  }
  reject() {
    const seconds = UserDataMgr.instance.getNextPunishTime();
    if (!seconds) return this.decide(false);
    if (this.decision.isUnderWay) return;
    const warning = StringUtils.Format(words_ch.matchReject_content, seconds);
    const accept = { btnName: words_ch.matchConfirm, callback: () => this.confirm() };
    this._confirmNode = WinMgr.showConfirm(warning, accept, { btnName: words_ch.matchReject }, false, false);
    // Not the dialog's callback, which also runs when all windows are cleared.
    this._confirmNode?.component(ConfirmWin)?.cancel.node.on('click', () => this.decide(false), this);
  }

  private decide(isReady: boolean) {
    // In the tutorial the overlay holds the button, beyond this window's refusal of input.
    if (!this.isOver) this.decision.send(() => WebSocketMgr.instance.ReqMatchConfirm(isReady));
  }

  // ---- what the server tells ----

  private onMatchSuccess({ wait_time, datas }: cmsg.CNotifyMatchSuccess) {
    AudioMgr.inst.playUIEffect('ui_matchwait', true);
    const guide = UserDataMgr.instance.guideData;
    if (guide.currentIndexHasStop) guide.gotoNext();
    // He has accepted before, but somebody else hasn't.
    if (GUIDED_STEPS.includes(guide.currentIndexedId - 1)) guide.gotoPrev();
    this._pos = datas.find(({ user_id }) => user_id === GameCore.myUserData?.userId)?.pos ?? 0;
    this.matchingNode.finish();
    this.readyNode.countDown(wait_time);
  }

  private onDecision({ user_id, pos, is_ready }: cmsg.CNotifyMatchConfirm) {
    const isOwn = pos === this._pos;
    if (isOwn && is_ready) this.showAccepted();
    if (isOwn || is_ready) return;
    GameCore.addActionInfo(UserDataMgr.teamData.getMember(user_id) ? words_ch.matchReject_2 : words_ch.matchReject_1);
    this.onClose();
  }

  private showAccepted() {
    this.confirmBtn.node.active = this.rejectBtn.node.active = false;
    this.readyPrompt.picture = assets.get('popup/match/bg_tishiyu_03', 'picture');
    this.readyNode.calmDown();
  }

  private onTableInfo(table: cmsg.CNotifyTableInfo) {
    this.onClose();
    if (table.mark & cmsg.CNotifyTableInfo_Mark.MATCH) WinMgr.showWin(WinMgr.MatchStartInfoWin, WinMgr.None, table);
  }

  // ---- every way out ----

  override onClose(withSound?: unknown) {
    this.letGo();
    super.onClose(withSound);
  }
  override handleClose() {
    this.letGo();
    super.handleClose();
  }
  override onDestroy() {
    this.letGo();
    super.onDestroy();
  }

  /** Once, and before the exit clip: while that plays, messages and sound may be those of the next search. */
  private letGo() {
    if (this.isOver) return;
    this.isOver = true;
    WebSocketMgr.instance.removeAll(this);
    AudioMgr.inst.stopEffect();
    if (this._confirmNode?.isValid) WinMgr.closeWin(this._confirmNode);
  }
}
