import { device } from '#engine';
import { cmsg, gameconf, gamedef } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { ModeDataMgr } from './config/modeDataMgr.ts';
import type { ModeConf } from './config/sheets/mode.ts';
import { removeFirst, replaceOrAppend } from './keyedLists.ts';
import { UserDataMgr } from './player/userDataMgr.ts';
import { withNews } from './social/friendData.ts';

/** A seated player. */
export type TableUserInfo = cmsg.CNotifyTableInfo_TableUserInfo;

const RECENT_PLAYERS = 10;
/** For a mode without a row. */
const MOST_SEATS = 8;

const idOf = (seated: TableUserInfo) => seated.user_info?.user_id ?? 0;
const myId = () => GameCore.myUserData?.userId ?? 0;

/** The table at which the player sits: a room, a matched game, an adventure battle or the trial of a design. */
export class TableDataMgr {
  private static _instance: TableDataMgr | undefined;
  static get instance(): TableDataMgr {
    TableDataMgr._instance ??= new TableDataMgr();
    return TableDataMgr._instance;
  }

  /** While the server restores a resumed battle, whose views then skip records and animations. */
  static gameIsReconnect = false;

  tableId = 0;
  gameMode = 0;
  stageId = 0;
  roomPassword = '';
  /** The table information came during a battle, so the lobby opens the room again. */
  isFromGameExit = false;
  /** Set by the workshop for the trial of a design. */
  lastGameData: { modeId: number; designId: number; heroId: number } | undefined;
  /** The last real players met at tables, oldest first. */
  readonly recentlyUserInfo: TableUserInfo[] = [];
  /** Counted from 1. The table information doesn't name them: the server tells of each after it. */
  readonly closedSeats = new Set<number>();

  /** When the host should have started, by the device's clock. */
  private hostWaitEnd: number | undefined;
  private _tableInfo: cmsg.CNotifyTableInfo | undefined;
  private readonly tableUserInfo = new Map<number, TableUserInfo>();

  // What the server tells

  get tableInfo(): cmsg.CNotifyTableInfo | undefined {
    return this._tableInfo;
  }
  /** Takes a table, and leads the player to where it is shown. */
  set tableInfo(message: cmsg.CNotifyTableInfo) {
    const info = structuredClone(message);
    TableDataMgr.gameIsReconnect = false;
    this.isFromGameExit = false;
    this._tableInfo = info;
    this.closedSeats.clear();
    this.hostWaitEnd = undefined;
    this.tableId = info.table_id;
    this.gameMode = info.game_mode;
    this.stageId = info.stage_id;
    for (const seated of info.user_info) {
      this.remember(seated);
      this.tableUserInfo.set(idOf(seated), seated);
    }
    this.roomPassword = info.setting?.pw ?? '';

    if (info.notify_type === cmsg.CNotifyTableInfo_NotifyType.NOTIFY_TYPE_RECONNECT) {
      this.recallTrial();
      this.enterBattle();
      TableDataMgr.gameIsReconnect = true;
      return;
    }
    this.storeTrial();
    if (GameCore.isInGame) {
      this.isFromGameExit = true;
      GameCore.gotoLobby();
    } else if (this.isInRoom) {
      WinMgr.showWin(WinMgr.TABLE, WinMgr.Hide);
    }
  }

  /** The device knows of a running trial, so that it leads back to its design also after a new start of the game. */
  private storeTrial() {
    const trial = this.lastGameData;
    const values = trial && [this.tableId, trial.modeId, trial.designId, trial.heroId];
    LocalDataMgr.writeArrayValue(LocalDataMgr.WORKSHOP_TRIAL, values);
  }
  private recallTrial() {
    const [tableId, modeId, designId, heroId] = LocalDataMgr.readArrayValue(LocalDataMgr.WORKSHOP_TRIAL);
    if (tableId === this.tableId) this.lastGameData = { modeId, designId, heroId };
  }

  /** The battle's messages follow at once; they wait until its scene starts. */
  enterBattle() {
    // Loaded by the scene itself, its backdrop would come after a black frame.
    GameCore.res.load('resruntime/popup/bg_battle', 'picture');
    if (TableDataMgr.isWSQZ) UserDataMgr.wsqzData.enterBattle(this.stageId);
    GameCore.loadScene(this.modeSceneName);
    WebSocketMgr.instance.isCaching = true;
  }

  private remember(seated: TableUserInfo) {
    const id = idOf(seated);
    const recent = this.recentlyUserInfo;
    if (UserDataMgr.isRobot(id) || id === myId() || recent.some((other) => idOf(other) === id)) return;
    if (recent.length >= RECENT_PLAYERS) recent.shift();
    recent.push(seated);
  }

  onRespCreateTable({ error_code, table_id, game_mode }: cmsg.CRespTableCreate) {
    if (error_code) return;
    this.tableId = table_id;
    this.gameMode = game_mode;
  }

  onNotifyTalbeJoin({ table_id, user_info }: Pick<cmsg.CNotifyTableOtherJoin, 'table_id' | 'user_info'>) {
    this.tableId ||= table_id;
    if (user_info) this.joinUser(user_info);
  }

  /** Before any table information a player is only found by his id; the information will list him. */
  joinUser(seated: TableUserInfo) {
    const list = this._tableInfo?.user_info ?? [];
    replaceOrAppend(list, seated, idOf);
    for (const entry of list) this.tableUserInfo.set(idOf(entry), entry);
  }

  onNotifyTableLeave({ table_id, leave_user_id, is_match_table, mode_id }: cmsg.CNotifyTableLeave) {
    if (table_id !== this.tableId) return;
    if (leave_user_id !== myId()) return this.leave(leave_user_id);

    if (is_match_table && UserDataMgr.instance.guideData.isFinishAll) GameCore.lastMatchModeId = mode_id;
    if (!GameCore.isInGame) {
      TipsMgr.hideTip();
      WinMgr.closeAllToTarget(WinMgr.TABLE);
    } else if (this.lastGameData?.designId) GameCore.gotoWorkShop();
    else if (TableDataMgr.isWSQZ) GameCore.gotoAdventure();
    else GameCore.gotoLobby();
    this.clear();
    GameCore.emit(GameCore.UPDATE_CHATPC);
  }

  /** Frees a player's seat. */
  leave(userId: number) {
    const seated = this.getTableUserInfo(userId);
    if (!seated) return;
    this.tableUserInfo.delete(userId);
    removeFirst(this.seats, (entry) => idOf(entry) === userId);
    GameCore.emit(GameCore.UPDATE_TABLE_LEAVE, seated.seat);
    if (userId === myId()) GameCore.emit(GameCore.UPDATE_CHATPC);
  }

  onNotifyTableSetting({ setting }: cmsg.CNotifyTableSetting) {
    if (!this._tableInfo) return;
    this._tableInfo.setting = structuredClone(setting);
    this.roomPassword = setting?.pw ?? '';
  }

  onNotifyTableReady({ info }: cmsg.CNotifyTableReady) {
    for (const { user_id, is_ready } of info) {
      const seated = this.getTableUserInfo(user_id);
      if (seated) seated.is_ready = is_ready;
    }
  }

  onNotifyTableHost({ host_user_id }: cmsg.CNotifyTableHost) {
    if (this._tableInfo && this.tableUserInfo.has(host_user_id)) this._tableInfo.host_user_id = host_user_id;
  }

  onNotifyTableChangeSeat({ user_id, to_seat }: cmsg.CNotifyTableChangeSeat) {
    const seated = this.getTableUserInfo(user_id);
    if (!seated) return;
    const left = seated.seat;
    seated.seat = to_seat;
    GameCore.emit(GameCore.UPDATE_TABLE_LEAVE, left);
  }

  onNotifyTableSeatStatus({ seat_pos, is_close }: cmsg.CNotifyTableSeatStatus) {
    if (is_close) this.closedSeats.add(seat_pos);
    else this.closedSeats.delete(seat_pos);
  }

  onNotifyWaitHostStartGame({ wait_type, wait_time }: cmsg.CNotifyWaitHostStartGame) {
    if (wait_type > 0) this.hostWaitEnd = undefined;
    else if (wait_time > 0) this.hostWaitEnd = device.now() + wait_time * 1000;
  }

  updateTableUserInfo({ info }: cmsg.CNotifyTableUserBaseInfo) {
    const seated = this.getTableUserInfo(info?.user_id ?? 0);
    if (seated?.user_info && info) seated.user_info = withNews(seated.user_info, structuredClone(info));
  }

  /** The player sits nowhere. What the next screens still read of the last table stays. */
  clear() {
    this._tableInfo = undefined;
    this.tableUserInfo.clear();
    this.closedSeats.clear();
    this.hostWaitEnd = undefined;
    this.gameMode = 0;
    this.tableId = 0;
  }

  /** At a real log-out: the next account learns nothing of this one's tables. */
  forgetAccount() {
    this.recentlyUserInfo.length = 0;
    this.roomPassword = '';
    this.lastGameData = undefined;
  }

  // The setting

  /** Whether the teams stay as they sit. */
  get areTeamsLocked(): boolean {
    return !this._tableInfo?.setting?.is_random_seat;
  }

  // The seats

  private get seats(): TableUserInfo[] {
    return this._tableInfo?.user_info ?? [];
  }
  get isInTable(): boolean {
    return this.tableId > 0;
  }
  /** At a table that has a window before its game, unlike a matched one. */
  get isInRoom(): boolean {
    return !!this._tableInfo && this._tableInfo.join_type !== gamedef.JoinTableType.JOIN_TABLE_TYPE_MATCH;
  }
  getTableUserInfo(userId: number): TableUserInfo | undefined {
    return this.tableUserInfo.get(userId);
  }
  get myUserInfo(): TableUserInfo | undefined {
    return this.getTableUserInfo(myId());
  }
  isInTableRoom(userId: number): boolean {
    return !!this.getTableUserInfo(userId)?.user_info;
  }
  getTableUserBorderId(userId: number): number {
    return this.getTableUserInfo(userId)?.user_info?.game_border_item_id ?? 0;
  }

  get hostUserId(): number | undefined {
    return this._tableInfo?.host_user_id;
  }
  isHost(userId: number): boolean {
    return userId === this.hostUserId;
  }
  get selfIsHost(): boolean {
    return this.isHost(myId());
  }
  /** The seconds that the host has left to start; -1 while nobody waits for him. */
  get hostWaitSeconds(): number {
    if (this.hostWaitEnd === undefined) return -1;
    return Math.max(-1, Math.round((this.hostWaitEnd - device.now()) / 1000));
  }

  isReady(userId: number): boolean {
    return this.getTableUserInfo(userId)?.is_ready ?? false;
  }
  get selfIsRead(): boolean {
    return this.isReady(myId());
  }
  /** Whether the host may start. */
  getIsAllReady(): boolean {
    const enough = this.seats.length >= (TableDataMgr.gameModeData?.MinPlayerCount ?? 0);
    return enough && this.seats.every((seated) => seated.is_ready || this.isHost(idOf(seated)));
  }
  get isFull(): boolean {
    return this.seats.length >= (TableDataMgr.gameModeData?.MaxPlayerCount ?? MOST_SEATS);
  }

  // The mode

  get modeSceneName(): 'battlescenemultiplayer' | 'battlescene1v1' {
    const manySeats = (TableDataMgr.gameModeData?.MaxPlayerCount ?? 0) > 2;
    return manySeats || TableDataMgr.isWSQZ ? 'battlescenemultiplayer' : 'battlescene1v1';
  }

  static get gameModeData(): ModeConf | undefined {
    return ModeDataMgr.getModeByid(TableDataMgr.instance.gameMode);
  }
  static get is1v1(): boolean {
    return ModeDataMgr.is1v1(TableDataMgr.instance.gameMode);
  }
  static get is2v2(): boolean {
    return ModeDataMgr.is2v2(TableDataMgr.instance.gameMode);
  }
  static get is2v2normal(): boolean {
    return ModeDataMgr.is2v2Normal(TableDataMgr.instance.gameMode);
  }
  static get isBattleBoss(): boolean {
    return ModeDataMgr.isFactionBattle(TableDataMgr.instance.gameMode);
  }
  static get isGuideMode(): boolean {
    return ModeDataMgr.isGuideMode(TableDataMgr.instance.gameMode);
  }
  static get isArena(): boolean {
    return ModeDataMgr.isArena(TableDataMgr.instance.gameMode);
  }
  /** An adventure battle. */
  static get isWSQZ(): boolean {
    return TableDataMgr.gameModeData?.RuleType === gameconf.GameRuleType.GRTOGExpel;
  }
  static get isBest1V1(): boolean {
    return ModeDataMgr.isBest1V1(TableDataMgr.instance.gameMode);
  }
  static get isZSZB(): boolean {
    return ModeDataMgr.isZSZB(TableDataMgr.instance.gameMode);
  }
}
