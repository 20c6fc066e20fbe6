/*
 * Shows a room before its game, with the seat view and the buttons that suit the mode's rule type.
 * Room messages and GameCore events redraw the seats through the view and, where it matters, the
 * start button through updateBtnStatu. Most of what is drawn comes from TableDataMgr, so the store
 * must already hold a change when its handler runs here. Leaving goes its own way: a host or a
 * ready member is asked first, then the request is sent, and the window closes once the answer
 * brings no error.
 */
import type { Label, Node } from '#engine';
import { type cmsg, gameconf, ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { rulePicturesOf } from '../battlewin/bossStudyWin.ts';
import { TableRoomView } from './tableRoomView.ts';

const { GameRuleType } = gameconf;

type RoomKind = { view: string; fillsWithRobots?: boolean; hasBosses?: boolean };
/**
 * A rule type that is not listed gets no seat view and neither the robot nor the boss button,
 * which is why the handlers below allow for a view that is undefined.
 */
const ROOM_KINDS: Partial<Record<gameconf.GameRuleType, RoomKind>> = {
  [GameRuleType.GRTNew1v1]: { view: 'table1V1View' },
  [GameRuleType.GRTBestOfN1v1]: { view: 'table1V1View' },
  [GameRuleType.GRT2v2]: { view: 'table2V2View' },
  [GameRuleType.GRTFactionBattle]: { view: 'tableForcesView', fillsWithRobots: true, hasBosses: true },
  [GameRuleType.GRTZhuShenZhengBa]: { view: 'tableZszbView', fillsWithRobots: true },
};

/** A room before its game. The routes write what happens there into the room store; this window only redraws. */
export class TableWin extends BaseWindow {
  title!: Label;
  roomId!: Label;
  /** Takes the seat view. */
  content!: Node;
  deckNote!: Node;
  btnStart!: CommonBtn;
  btnSetting!: CommonBtn;
  btnRobot!: CommonBtn;
  btnBossBook!: CommonBtn;
  btnHelp!: CommonBtn;

  override isFullScreen = true;
  override hideBanner = true;
  protected override _showChat = true;

  private modeId = 0;
  private view: TableRoomView | undefined;
  /**
   * The same button starts the game for the host and changes the readiness of a member, so both
   * answers belong to it.
   */
  private readonly startRequest = new OneRequest(ProtoBufId.CMSG_CRESPTABLESTART, ProtoBufId.CMSG_CRESPTABLEREADY);
  private readonly robotRequest = new OneRequest(ProtoBufId.CMSG_CRESPTABLEENTERROBOT);
  private readonly leaving = new OneRequest(ProtoBufId.CMSG_CRESPTABLELEAVE);

  override show() {
    AudioMgr.inst.playUIOpen();
    const { tableId, gameMode } = TableDataMgr.instance;
    const mode = TableDataMgr.gameModeData;
    const kind = mode && ROOM_KINDS[mode.RuleType as gameconf.GameRuleType];
    this.modeId = gameMode;
    this.title.text = mode?.Name;
    this.roomId.text = words_ch.roomid + tableId;
    this.btnRobot.node.active = !!kind?.fillsWithRobots;
    this.btnBossBook.node.active = !!kind?.hasBosses;
    this.btnHelp.node.active = !!rulePicturesOf(gameMode);
    this.view = kind && ViewUtil.createPrefabNode(`prefabs/win/table/${kind.view}`)?.component(TableRoomView);
    if (this.view) this.content.addChild(this.view.node);

    this.listen();
    GameCore.emit(GameCore.UPDATE_CHATPC);
    // The button must be right from the start, since no room message needs to follow the opening.
    this.updateBtnStatu();
  }

  override handleClose() {
    // Everything in listen() is registered with this window as its owner, the arrow function too,
    // so one call for each emitter removes it all.
    WebSocketMgr.instance.removeAll(this);
    GameCore.removeAll(this);
    // An open seat menu may be such a tip, and it would outlast the seat that it was opened for.
    TipsMgr.hideTip();
    super.handleClose();
  }

  // ---- what happens in the room ----

  private listen() {
    const net = WebSocketMgr.instance;
    net.on(ProtoBufId.CMSG_CNOTIFYTABLEOTHERJOIN, this.onJoin, this);
    net.on(ProtoBufId.CMSG_CNOTIFYTABLEUSERBASEINFO, () => this.view?.onLooks(), this);
    net.on(ProtoBufId.CMSG_CNOTIFYTABLEREADY, this.onReady, this);
    net.on(ProtoBufId.CMSG_CNOTIFYTABLESETTING, this.onSetting, this);
    net.on(ProtoBufId.CMSG_CNOTIFYTABLEHOST, this.onHost, this);
    net.on(ProtoBufId.CMSG_CNOTIFYTABLESEATSTATUS, this.onSeatStatus, this);
    net.on(ProtoBufId.CMSG_CNOTIFYTABLECHANGESEAT, this.onChangeSeat, this);
    // The message itself is not read here; showWait takes the seconds from the store.
    net.on(ProtoBufId.CMSG_CNOTIFYWAITHOSTSTARTGAME, this.showWait, this);
    net.on(ProtoBufId.CMSG_CRESPTABLELEAVE, this.onLeft, this);
    net.on(ProtoBufId.CMSG_CNOTIFYRECONNECTINFO, this.onReconnect, this);
    GameCore.on(GameCore.UPDATE_TABLE_LEAVE, this.onSeatLeft, this);
    GameCore.on(GameCore.UPDATE_TABLE_DESKINFO, this.updateBtnStatu, this);
  }

  private onJoin(message: cmsg.CNotifyTableOtherJoin) {
    this.view?.onTableInfoJoin(message);
    this.updateBtnStatu();
  }
  private onSeatLeft(seat: number) {
    this.view?.onTableLeave(seat);
    this.updateBtnStatu();
  }
  private onReady() {
    this.view?.onReady();
    this.updateBtnStatu();
  }
  private onSetting() {
    GameCore.addActionInfo(words_ch.table_setting_modify);
    this.view?.onSetting();
  }
  private onHost() {
    this.view?.onNotifyTableHost();
    // What a player may change in the view depends on who is host, so the setting is drawn again
    // although its values are the same.
    this.view?.onSetting();
    this.updateBtnStatu();
  }
  private onSeatStatus({ seat_pos, is_close }: cmsg.CNotifyTableSeatStatus) {
    this.view?.onUpdateLock(seat_pos, is_close);
  }
  private onChangeSeat({ user_id }: cmsg.CNotifyTableChangeSeat) {
    const table = TableDataMgr.instance;
    // A player who moves is put on his new seat like a newcomer. The store's record already names
    // that seat.
    this.view?.onTableInfoJoin({ table_id: table.tableId, user_info: table.getTableUserInfo(user_id) });
    // Filling a seat stops its countdown, so a host who has moved needs his remaining seconds
    // shown again.
    if (table.isHost(user_id)) this.showWait();
  }
  private showWait() {
    this.view?.onWait(TableDataMgr.instance.hostWaitSeconds);
  }
  /** Who loses his line loses his seat. */
  private onReconnect() {
    // Windows opened above the room go with it, and no leave request is sent.
    WinMgr.closeAllToTarget(WinMgr.TABLE);
  }

  private updateBtnStatu() {
    const table = TableDataMgr.instance;
    // The deck window also closes when the room is gone, and after a reconnect.
    if (!table.isInTable) return;
    const hasDeck = UserDataMgr.deckData.isCommonDeckComplete;
    if (!hasDeck) GameCore.addActionInfo(words_ch.table_deck_error);
    this.deckNote.active = !hasDeck;
    this.btnSetting.node.active = table.selfIsHost;
    // A host also needs everybody ready, while a member needs only a complete deck.
    this.btnStart.interactable = hasDeck && (!table.selfIsHost || table.getIsAllReady());
    if (table.selfIsHost) {
      this.btnStart.labelstring = words_ch.start_game;
      return;
    }
    // With a broken deck the label already offers to get ready, even before the server has
    // confirmed the withdrawal below.
    this.btnStart.labelstring = hasDeck && table.selfIsRead ? words_ch.cancel_prepare : words_ch.prepare;
    // A member whose deck became incomplete must not stay ready. Once the store shows him as not
    // ready, later calls send nothing more.
    if (!hasDeck && table.selfIsRead) WebSocketMgr.instance.ReqTablePrepare(false);
  }

  // ---- buttons ----

  onClickStartMatch() {
    // A penalty ends the press without a word, whereas an incomplete deck is reported.
    if (UserDataMgr.instance.punishRemain > 0) return;
    if (!UserDataMgr.deckData.isCommonDeckComplete) return GameCore.addActionInfo(words_ch.table_deck_error);
    const { selfIsHost, selfIsRead } = TableDataMgr.instance;
    const net = WebSocketMgr.instance;
    // For a member the request is a switch: it sends true when he is not ready and false when he
    // is.
    this.startRequest.send(() => (selfIsHost ? net.StartGame() : net.ReqTablePrepare(!selfIsRead)));
  }
  onClickEnterRobot() {
    this.robotRequest.send(() => WebSocketMgr.instance.ReqTableEnterRobot(true));
  }
  showRoomSetting() {
    WinMgr.showWin(WinMgr.TALBESETTING, WinMgr.None);
  }
  showBuild() {
    WinMgr.showWin(WinMgr.BUILDWIN, WinMgr.Hide);
  }
  showBossBook() {
    WinMgr.showWin(WinMgr.BOSSPUBCARD_WIN, WinMgr.None);
  }
  onClickHelp() {
    WinMgr.showWin(WinMgr.BossStudy, WinMgr.None, this.modeId);
  }
  showPubcardBook() {
    WinMgr.showWin(WinMgr.PUBCARD_WIN, WinMgr.None, this.modeId);
  }
  showGameRecord() {
    WinMgr.showWin(WinMgr.GAMERECORD, WinMgr.Hide, this.modeId);
  }

  showConfirm() {
    const { selfIsHost, selfIsRead } = TableDataMgr.instance;
    // Only a host or a ready member is asked, each with his own question; anybody else leaves at
    // once.
    if (!selfIsHost && !selfIsRead) return this.leaveRoom();
    askFirst(selfIsHost ? words_ch.exitRoom : words_ch.exitRoomReady, () => this.leaveRoom());
  }

  /** No other way of closing sends this: once the game has begun, the same request is flight from it. */
  private leaveRoom() {
    // The game may have begun while the question was fading out.
    if (GameCore.isLoadingScene || GameCore.isInGame) return;
    // The window stays open until onLeft hears that the server has agreed.
    this.leaving.send(() => WebSocketMgr.instance.ReqLeaveTable());
  }
  /** After a refusal the player still sees the room that he is in. */
  private onLeft({ error_code }: cmsg.CRespTableLeave) {
    if (!error_code) this.onClose(true);
  }
}
