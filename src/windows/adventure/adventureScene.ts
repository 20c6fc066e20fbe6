import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { AsyncQueue } from '#src/shell/asyncQueue.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { SceneBase } from '#src/ui/scene/sceneBase.ts';
import { MainWindow } from '#src/ui/window/mainWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** The campaign and the spirits of heroes. All that is seen of it are its windows, the hub at the bottom. */
export class AdventureScene extends SceneBase {
  protected override _bgMusicName = 'fight_force';

  private readonly hub = new MainWindow(WinMgr.AdventureWin);

  override onLoad() {
    super.onLoad();
    GameCore.showLoading();
    this.initData();
  }

  override update() {
    this.hub.keepOpen();
  }

  private initData() {
    const queue = new AsyncQueue();
    queue.push((next) => GameCore.res.loadDir('adventure', next));
    queue.push((next) => JsonUtil.load(WSQZDataMgr.ConfName, next));
    queue.complete = () => this.isValid && this.startShow();
    queue.play();
  }

  /** After a battle of the campaign, its map lies on top again. */
  private startShow() {
    GameCore.hideLoading();
    this.hub.open();
    const mapId = UserDataMgr.wsqzData.lastBattleMapId;
    const map = WSQZDataMgr.getMapData(mapId);
    if (!map) return;
    WinMgr.showWin(WinMgr.LandWin, WinMgr.Hide);
    WinMgr.showWin(WinMgr.LandMapWin, WinMgr.Hide, map.LandId);
    WinMgr.showWin(WinMgr.MapZoneWin, WinMgr.Hide, mapId);
  }
}
