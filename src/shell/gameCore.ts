import { type Asset, assets, device, host, type Node, stage } from '#engine';
import type { cmsg, gameconf } from '#proto';
import type { AnnounceConfig, ErrorConf, GlobalConf } from '#src/data/config/sheets/global_conf.ts';
import type { ShopItem } from '#src/data/config/shopDataMgr.ts';
import type { UserData } from '#src/data/player/userData.ts';
import type { GameDataListner } from '#src/net/routes/gameDataListner.ts';
import type * as loginState from '#src/net/session/loginState.ts';
import type { serverClock } from '#src/net/session/serverClock.ts';
import type { ActionInfo, GameActionInfo } from '#src/ui/feedback/gameActionInfo.ts';
import type * as recharge from '#src/ui/goods/recharge.ts';
import type { SceneBase } from '#src/ui/scene/sceneBase.ts';
import { DateUtils } from './dateUtils.ts';
import { type PayChannelType, Platform } from './gameEnum.ts';
import { GameEvents } from './gameEvents.ts';
import { type HostApi, hostApi } from './host/hostApi.ts';
import { LocalDataMgr } from './localDataMgr.ts';
import { assetCache } from './res/assetCache.ts';
import { cardPool } from './res/cardPool.ts';
import { PoolMgr } from './res/poolMgr.ts';
import { ResLoader } from './res/resLoader.ts';
import { sceneSwitch } from './scene/sceneSwitch.ts';
import { StringUtils } from './stringUtils.ts';
import { words_ch } from './words.ts';

/** What the hub passes calls on to. It knows the whole game, so the hub imports none of it: `startServices` hands it in. */
type Services = {
  login: typeof loginState;
  recharge: typeof recharge;
  clock: typeof serverClock;
};

/** The hub that every part of the client reads. */
export class GameCore extends GameEvents {
  static services: Services;

  // ---- fixed ids and limits ----
  static readonly goldID = 100099;
  static readonly diamonID = 100088;
  static readonly heroItemId = 4444449;
  static readonly skinItemId = 4333339;
  static readonly buildItemId = 4222229;
  static readonly refineItemId = 10017;
  static readonly arenaRefreshItemId = 10053;
  static readonly unLockDeckShopId = 106;
  static readonly MAX_COUNT_BUY = 99;
  /** The camera's bit for full-screen windows. */
  static readonly WIN_LAYER = 1 << 19;
  /** The room that a phone's notch takes. */
  static readonly iphoneWidth = 90;
  /** The error codes by which the server keeps minors out. */
  static readonly NotAdault: readonly number[] = [4015, 4016, 4052];

  // ---- the host ----
  static appIsHide = false;
  /** Steam's token for signing in again; never for a log. */
  static NativeToken = '';
  /** On a phone, as opposed to a desktop. */
  static get isNative(): boolean {
    return host.isNative;
  }
  /** The phone's bridge or the desktop shell's object; none on a desktop without a shell. */
  static get nativeAPI(): HostApi | undefined {
    return hostApi();
  }
  static startRecharge(shopItem: ShopItem | undefined) {
    GameCore.services.recharge.startRecharge(shopItem);
  }
  static handleRecharge(answer: cmsg.CRespPayCreateOrder) {
    GameCore.services.recharge.handleRecharge(answer);
  }
  static rechargeNative(channel: PayChannelType, order: string) {
    GameCore.services.recharge.rechargeNative(channel, order);
  }

  // ---- who is signed in, and what they are doing ----
  static gameDataListner: GameDataListner | undefined;
  static myUserData: UserData | undefined;
  static isLogin = false;
  /** A battle scene is running. */
  static isInGame = false;
  /** The error code by which the server ended the last login. */
  static LoginOutCode = 0;
  /** The player has chosen to log out: the next sign-in scene asks for another account. */
  static hasLeftAccount = false;
  /** Account and user id of the last authentication. */
  static account_test = '';
  static loginUser_Id = 0;
  /** The ladder window queues again as soon as it opens. */
  static autoMatch = false;
  /** The mode on which the lobby opens the ladder window after a match. */
  static lastMatchModeId = 0;
  /** The place on the ladder before the rank changed, until that change has been shown. */
  static oldLadder: { rank: number; star: number; ladder_type: gameconf.LadderType } | undefined;

  static isLoginUnAdults(code: number): boolean {
    return GameCore.NotAdault.includes(code);
  }
  /** Forgets the player's state; scene and connection stay. */
  static clearWhenLogout() {
    GameCore.services.login.clear();
  }
  /** Ends the connection, if there is one, and leads back to the sign-in scene whatever else is wished for. */
  static onLogout() {
    GameCore.services.login.logOut();
  }
  /** Signs in again on a connection that has replaced a dropped one. */
  static reLogin() {
    GameCore.services.login.authenticateAgain();
  }
  /** Connects anew and asks for a phone number. */
  static relogin() {
    GameCore.services.login.askForPhone();
  }
  /** Forgets the stored token and closes the connection, which logs out. */
  static clearAccountInfo() {
    GameCore.services.login.forgetToken();
  }
  /** The player's own log-out: the sign-in scene then asks for another account. */
  static leaveAccount() {
    GameCore.services.login.leaveAccount();
  }

  // ---- the clock ----
  /** Whole seconds since 1970 by the server's clock. */
  static serverTimeStamp = 0;
  static get serverDate(): Date {
    return new Date(GameCore.serverTimeStamp * 1000);
  }
  /** Sets the clock; from now on it ticks, and the heart beats. */
  static initGameTime(seconds: number) {
    GameCore.serverTimeStamp = seconds;
    GameCore.services.clock.start();
  }
  static stopGameTick() {
    GameCore.services.clock.stop();
  }

  // ---- scenes ----
  /** Where windows and toasts go: none from the wish for a scene until it is there. */
  static popupLayer: Node | undefined;
  static actionInfo: GameActionInfo | undefined;
  /** The toasts that a scene had only begun to show when it ended. */
  static lastGameActionInfo: ActionInfo[] = [];

  /** The switch comes later, also to the running scene; the latest wish wins, except over a log-out. */
  static loadScene(name: string) {
    sceneSwitch.load(name);
  }
  static gotoLobby() {
    GameCore.loadScene('lobbyscene');
  }
  /** For whoever didn't ask for it. The reason is shown there, as the lobby clears what was said before. */
  static sendToLobby(reason: string) {
    // A toast that has just told it would go along, be cleared there, and keep the same text from coming again.
    GameCore.clearActionInfo();
    GameCore.gotoLobby();
    stage.once('scene', () => GameCore.addActionInfo(reason));
  }
  static gotoAdventure() {
    GameCore.loadScene('adventurescene');
  }
  static gotoWorkShop() {
    GameCore.loadScene('workshopscene');
  }
  /** From the wish for a scene until that scene starts. */
  static get isLoadingScene(): boolean {
    return sceneSwitch.isLoading;
  }
  /** None in the launch scene, and from the moment a scene's destruction begins. */
  static get currentScene(): SceneBase | undefined {
    return sceneSwitch.current;
  }
  static get currentSceneIsLobby(): boolean {
    return stage.scene?.name === 'lobbyscene';
  }
  /** A full-screen window covers the scene. */
  static get currentSceneIsPopup(): boolean {
    return GameCore.currentScene?.visibility === GameCore.WIN_LAYER;
  }

  // ---- what the running scene offers; without one nothing happens ----
  /** When the view gives up, it logs out unless it is to go to the lobby. */
  static showLoading(isReconnect = false, backToLobby = false, text = '') {
    GameCore.currentScene?.showLoading(isReconnect, backToLobby, text);
  }
  /** The view of a reconnect goes only with that reconnect's end. */
  static hideLoading(isReconnect = false) {
    GameCore.currentScene?.hideLoading(isReconnect);
  }
  /** Each further press on the title would begin anew: on a slow line, nobody impatient would ever get in. */
  static coverSignIn() {
    GameCore.showLoading(false, false, words_ch.logining);
  }
  /** Shows a toast. */
  static addActionInfo(text: string) {
    GameCore.actionInfo?.addInfo(text);
  }
  static clearActionInfo() {
    GameCore.actionInfo?.clearAllBubble();
  }
  static showErrorMsg(code: number) {
    GameCore.addActionInfo(GameCore.errorText(code));
  }
  static errorText(code: number): string {
    return GameCore.errorCodeMap.get(code) || StringUtils.Format(words_ch.unknowError, code);
  }
  static showGuide(stepKey: number, target?: Node) {
    GameCore.currentScene?.showGuide(stepKey, target);
  }
  static hideGuide() {
    GameCore.currentScene?.hideGuide();
  }
  /** A battle has shown a hero whom only the server knows: the next other scene asks for a restart. */
  static needsRestart = false;
  /** Asks the player to restart, as the server knows a hero that the tables lack. */
  static restartConfirm() {
    // The beginning of a battle closes all windows.
    GameCore.needsRestart = GameCore.isInGame;
    if (!GameCore.isInGame) GameCore.currentScene?.restartConfirm(words_ch.restartConfirm_Hero);
  }

  // ---- the player's settings for battles ----
  static get disableHeroAnimate(): boolean {
    return LocalDataMgr.getStorageValue(LocalDataMgr.disableHeroAnimate) > 0;
  }
  static get disableAutoSkip(): boolean {
    return LocalDataMgr.getStorageValue(LocalDataMgr.disableAutoSkipJInzhi) > 0;
  }

  // ---- the global settings ----
  /** Limits, costs and texts for all parts of the game. */
  static globalData: GlobalConf | undefined;
  /** Where the next connection goes. */
  static readonly server = { host: '127.0.0.1', port: 8010 };
  /** The debug server, and what only developers see. */
  static isDebug = false;
  static readonly errorCodeMap = new Map<number, string>();
  /** The announcements that were open at start-up, the last row first. */
  static announceData: AnnounceConfig[] = [];
  static announceBannerId: string[] = [];

  static get platform(): Platform {
    return GameCore.globalData?.platform?.value ?? Platform.official;
  }
  static getAnnounceArr(): AnnounceConfig[] {
    return GameCore.announceData;
  }

  /** Once a run, when `globalData` is set. */
  static initGlobalData(errors: readonly ErrorConf[], announcements: readonly AnnounceConfig[]) {
    for (const { ErrorCode, Message } of errors) GameCore.errorCodeMap.set(ErrorCode, Message);

    // The server's clock is not known yet.
    const now = device.now() / 1000;
    const isOpen = ({ OpenTime, CloseTime }: AnnounceConfig) => DateUtils.isValidDate(OpenTime, CloseTime, now);
    GameCore.announceData = announcements.filter(isOpen).reverse();
    GameCore.announceBannerId = GameCore.announceData.flatMap(({ bannerId }) => bannerId || []);

    GameCore.nativeAPI?.onToken?.(GameCore.services.login.takeSteamToken);

    const { isDebug = false, Adds = [], DebugAdds = [] } = GameCore.globalData?.platform ?? { isDebug: true };
    GameCore.isDebug = isDebug;
    const address = isDebug ? DebugAdds[0] : Adds[Math.floor(device.random() * Adds.length)];
    // Without one the connection has its own.
    if (!address) return;
    GameCore.server.host = address.host;
    GameCore.server.port = Number(address.port);
  }

  // ---- assets ----
  static get res(): ResLoader {
    return ResLoader.instance;
  }
  /** Whether views share an asset under this path. Each `getRes` or `addResRef` wants one `delResRef`. */
  static hasRef(path: string): boolean {
    return assetCache.has(path);
  }
  static getRes<T extends Asset>(path: string): T | undefined {
    return assetCache.take(path) as T | undefined;
  }
  static addResRef(path: string, asset?: Asset) {
    assetCache.take(path, asset);
  }
  static delResRef(path: string) {
    assetCache.drop(path);
  }
  static clearAllCachedTexture() {
    PoolMgr.instance.clearAll();
    assetCache.clear();
  }

  static getBuildCardNode(forceNew = false): Node | undefined {
    return cardPool.take(forceNew);
  }
  static returnBuildCardNode(node: Node) {
    cardPool.put(node);
  }
  static clearCardPool() {
    cardPool.clear();
  }

  static getWarningIcon() {
    return assets.get('base/baseui/icon_warning', 'picture');
  }
  static getNewIcon() {
    return assets.get('base/baseui/icon_new', 'picture');
  }
  static getTitleIcon(id: number) {
    return assets.get(`base/title/${id}`, 'picture');
  }
  static getRankIcon(rank: number) {
    return assets.get(`popup/ladder/ladder_s_${rank}`, 'picture');
  }
  static getGameFont() {
    return assets.get('base/SourceHanSerifCN-Heavy', 'font');
  }

  /** A copy of plain data that shares nothing with it. */
  static deepClone<T>(value: T): T {
    return structuredClone(value);
  }
}
