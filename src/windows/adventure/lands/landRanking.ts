import { Component, type Node, type Tween, tween, Widget } from '#engine';
import { type cmsg, gameconf, ProtoBufId } from '#proto';
import { GameRankMgr } from '#src/data/gameRankMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { LandRankItem } from './landRankItem.ts';

const { RLTOGExpelLandProgress } = gameconf.RankingListType;
const { LTNone } = gameconf.LadderType;

const SLIDE_SECONDS = 0.2;
const PANEL_Y = 300;
/** Where the handle is, seen from the panel. */
const HANDLE = { x: 262, y: -9 };
/** It stays here while the panel slides further out, so that no notch hides it. */
const FOLDED_HANDLE_X = -218;

/** Who has come how far in a land: a panel that slides out from the side of the screen. */
export class LandRanking extends Component {
  rankNode!: Node;
  /** Slides the panel, and goes with it. */
  switchNode!: Node;
  noRankNode!: Node;
  listCtrl!: ListViewCtrl;

  private landId = 0;
  private _isRankClose = true;
  private slide: Tween<Node> | undefined;

  override onLoad() {
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CRESPRANKLIST, this.onRankList, this);
    this.close();
  }

  /** The list of another land is asked for, unless it is at hand. */
  showLand(landId: number) {
    if (landId === this.landId) return;
    this.landId = landId;
    if (!GameRankMgr.instance.rankDataIsDirty(RLTOGExpelLandProgress, LTNone, landId)) this.updateRankView();
    else WebSocketMgr.instance.ReqPVERankList(RLTOGExpelLandProgress, landId);
  }
  private onRankList(page: cmsg.CRespRankList) {
    if (page.error_code) {
      // So that choosing the land again asks again.
      this.landId = 0;
      return void GameCore.addActionInfo(words_ch.RankWin + page.error_code);
    }
    const isOwn = page.ranking_list_type === RLTOGExpelLandProgress && page.param1 === this.landId;
    if (page.is_finish && isOwn) this.updateRankView();
  }

  private updateRankView() {
    const { landId, listCtrl } = this;
    const list = GameRankMgr.instance.getRankData(RLTOGExpelLandProgress, LTNone, landId);
    if (!list) return;
    this.noRankNode.active = !list.rank_datas.length;
    listCtrl.removeAllItems();
    listCtrl.initPageList(list.rank_datas.length, () => {
      for (const player of listCtrl.pageOf(list.rank_datas)) {
        const row = ViewUtil.createPrefabNode('adventure/prefabs/landRankItem')?.component(LandRankItem);
        row?.updateView(player, landId);
        if (row) listCtrl.addItem(row.node);
      }
      listCtrl.resizeContent();
    });
  }

  // ---- in and out ----

  clickSwitch() {
    AudioMgr.inst.playClick();
    this._isRankClose = !this._isRankClose;
    const { x } = this.place;
    this.slide?.stop();
    this.slide = tween(this.rankNode)
      .to(SLIDE_SECONDS, { x }, { easing: 'sineOut', onStep: () => this.followPanel() })
      .start();
  }
  /** At once. */
  close() {
    this.slide?.stop();
    this._isRankClose = true;
    this.rankNode.setPosition(this.place.x, this.place.y);
    this.followPanel();
  }
  private get place() {
    const margin = this.node.component(Widget)?.left ?? 0;
    return { x: this._isRankClose ? -(margin + this.rankNode.width) : 0, y: PANEL_Y };
  }
  private followPanel() {
    this.switchNode.setPosition(Math.max(this.rankNode.x + HANDLE.x, FOLDED_HANDLE_X), HANDLE.y);
  }
}
