import { cmsg, ProtoBufId } from '#proto';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { WorkShopConfMgr } from '#src/data/config/workShopConfMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { AsyncQueue } from '#src/shell/asyncQueue.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { SceneBase } from '#src/ui/scene/sceneBase.ts';
import { MainWindow } from '#src/ui/window/mainWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

type DataType = cmsg.CReqWorkshopUserData_DataType;
const { BASE_DATA, DATA_TYPE_NONE, HERO_DESIGN, HERO_VOTE } = cmsg.CReqWorkshopUserData_DataType;
/** What is asked for once a part of the player's data is there; nothing after the last. */
const NEXT = new Map<DataType, DataType>([
  [DATA_TYPE_NONE, BASE_DATA],
  [BASE_DATA, HERO_DESIGN],
  [HERO_DESIGN, HERO_VOTE],
]);
const SECONDS_TO_RETRY = 1;

/** Where players design heroes, and vote on those of others. All that is seen of it are its windows. */
export class WorkShopScene extends SceneBase {
  protected override _bgMusicName = 'fight_force';

  private readonly hub = new MainWindow(WinMgr.WorkshopWin);

  override onLoad() {
    super.onLoad();
    GameCore.showLoading(false, true);
    const connection = WebSocketMgr.instance;
    connection.on(ProtoBufId.CMSG_CRESPWORKSHOPDESIGNHERO, this.onDesignOpened, this);
    connection.on(ProtoBufId.CMSG_CRESPWORKSHOPSAVEHERODESIGNDATA, this.onDesignSaved, this);
    this.initData();
  }
  override update() {
    this.hub.keepOpen();
  }

  // ---- the way in ----

  private initData() {
    if (JsonUtil.get(WorkShopConfMgr.ConfName)) return this.initUserData();
    const queue = new AsyncQueue();
    queue.push((next) => GameCore.res.loadDir('workshop', next));
    queue.push((next) => JsonUtil.load(WorkShopConfMgr.ConfName, next));
    queue.complete = () => {
      WorkShopConfMgr.init();
      // Without its table the scene can't be used: the loading view gives up and leads back.
      if (this.isValid && JsonUtil.get(WorkShopConfMgr.ConfName)) this.initUserData();
    };
    queue.play();
  }

  private initUserData() {
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPWORKSHOPUSERDATA, this.onUserData, this);
    this.askAfter(WorkShopDataMgr.instance.lastReqDataType);
  }
  private askAfter(type: DataType) {
    const next = NEXT.get(type);
    if (next) WebSocketMgr.instance.ReqWorkShopUserData(next);
    else this.startShow();
  }
  private onUserData({ error_code, data_type }: cmsg.CRespWorkshopUserData) {
    if (!error_code) return this.askAfter(data_type);
    this.scheduleOnce(() => WebSocketMgr.instance.ReqWorkShopUserData(data_type), SECONDS_TO_RETRY);
  }

  /** After the trial of a design, that design lies on top again. */
  private startShow() {
    WebSocketMgr.instance.off(ProtoBufId.CMSG_CRESPWORKSHOPUSERDATA, this.onUserData, this);
    GameCore.hideLoading();
    this.hub.open();
    const { lastGameData } = TableDataMgr.instance;
    TableDataMgr.instance.lastGameData = undefined;
    if (!lastGameData?.designId) return;
    WinMgr.showWin(WinMgr.HeroVote, WinMgr.Hide);
    WinMgr.showWin(WinMgr.HeroVotingInfo, WinMgr.Hide, lastGameData.heroId, lastGameData.designId);
  }

  // ---- what the server tells ----

  private onDesignOpened({ error_code, hero_id }: cmsg.CRespWorkshopDesignHero) {
    if (!error_code) WinMgr.showWin(WinMgr.HeroDesign, WinMgr.Hide, hero_id);
  }
  private onDesignSaved({ error_code }: cmsg.CRespWorkshopSaveHeroDesignData) {
    if (!error_code) GameCore.addActionInfo(words_ch.herodesign_save_suc_prompt);
  }
}
