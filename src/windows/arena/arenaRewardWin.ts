/*
 * Shows what a cup is worth, lets the player take the reward and offers a list of the arena's cups
 * to browse. show builds the list once and then draws the detail; a click in the list leads back
 * to the detail with that cup's wins. New arena data redraws both, using the wins remembered in
 * shownWins. Taking the reward just sends a request, and the button follows the arena data.
 */
import type { Node } from '#engine';
import { ProtoBufId } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ClaimLight } from '#src/ui/feedback/claimLight.ts';
import { itemView } from '#src/ui/items/rewardViews.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { ArenaRewardItemComp } from './arenaRewardItemComp.ts';

/** The reward of one cup, which ends a finished run, and behind it the list of all cups. */
export class ArenaRewardWin extends BaseWindow {
  detail!: Node;
  currentItem!: ArenaRewardItemComp;
  rewards!: Node;
  rewardBtn!: CommonBtn;
  note!: Node;
  listNode!: Node;
  ctrl!: ListViewCtrl;

  override isBlur = true;
  override updateCurrency = false;

  private modeId = 0;
  private shownWins = 0;
  private wasListSeen = false;
  private light: ClaimLight | undefined;
  private readonly rows: ArenaRewardItemComp[] = [];
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPARENAREWARD);

  override show(modeId: number, wins = 0) {
    AudioMgr.inst.playUIOpen();
    GameCore.on(GameCore.ARENA_DATA, this.onArenaData, this);
    GameCore.onDataRestored(this.onArenaData, this);
    // Set ahead of the loop, which filters the rows by arenaType and so depends on it.
    this.modeId = modeId;
    for (const row of ModeDataMgr.arenaRewards) {
      if (row.ArenaType !== this.arenaType) continue;
      const cup = ViewUtil.createPrefabNode('prefabs/win/arena/arenaRewardItem')?.component(ArenaRewardItemComp);
      // A cup whose prefab can't be had is left out of the list, and the others still appear.
      if (!cup) continue;
      cup.setData(modeId, row);
      cup.node.componentBelow(CommonBtn)?.node.on('click', () => this.showDetail(row.TotalWin), this);
      this.ctrl.addItem(cup.node);
      this.rows.push(cup);
    }
    this.ctrl.resizeContent();
    // 0 counts as not given, so the window then opens on ownWins.
    this.showCurrentReward(wins || this.ownWins);
  }

  private get arenaType(): number {
    return ModeDataMgr.getModeByid(this.modeId)?.ArenaType ?? 0;
  }
  /** Those of the run; without one those of the best. */
  private get ownWins(): number {
    const { arenaData } = UserDataMgr;
    // Without a run the highest number of wins in the configuration is used, so the top cup is on
    // show.
    if (!arenaData.isjoin(this.modeId)) return ModeDataMgr.getArenaDataByType(this.arenaType)?.MaxWin ?? 0;
    return arenaData.getArenaDataByType(this.arenaType)?.base_data?.win_count ?? 0;
  }

  private showCurrentReward(wins: number) {
    // This runs again with each change of data or cup, and the items would pile up if the old ones
    // stayed.
    this.rewards.destroyChildren();
    this.shownWins = wins;
    const row = ModeDataMgr.getArenaRewardByWin(this.arenaType, wins);
    if (row) this.currentItem.setData(this.modeId, row);
    for (const pack of row?.Reward ?? []) this.rewards.addChild(itemView(pack));
    const canReward = !!row && UserDataMgr.arenaData.canReward(this.arenaType);
    // With a row, either the note or the button is visible; without one, neither is.
    this.note.active = !!row && !canReward;
    this.rewardBtn.node.active = canReward;
    // Made on the first call and then kept, so redrawing doesn't put further lights on the button.
    this.light ??= new ClaimLight(this.rewardBtn.node);
    this.light.active = canReward;
  }

  private onArenaData() {
    this.showCurrentReward(this.shownWins);
    for (const row of this.rows) row.updateView();
  }

  // ---- buttons ----

  showList() {
    this.detail.active = false;
    this.listNode.active = true;
    // Later openings keep the place to which the player has scrolled.
    if (this.wasListSeen) return;
    this.wasListSeen = true;
    // With 4 wins it aims at index 5. With none the list stays at its beginning.
    if (this.shownWins > 0) this.scrollNear(this.shownWins + 1);
  }
  /** No further than to the beginning of a row. */
  private scrollNear(index: number) {
    const { items, itemHeight, scrollView, spacingy, viewHeight } = this.ctrl;
    // How many rows of the content don't fit into the visible height.
    const rowsBeyond = (viewHeight - scrollView.node.height) / (itemHeight + spacingy);
    const steps = items.length - 1;
    // Turns the index into rows scrolled, rounds down and turns it back. With 13 items and 6 rows
    // beyond the view, index 5 gives 5 * 6 / 12 = 2.5 rows, rounded to 2, and so index 2 * 12 / 6
    // = 4.
    this.ctrl.scrollToIndex((Math.floor((index * rowsBeyond) / steps) * steps) / rowsBeyond);
  }

  private showDetail(wins: number) {
    this.listNode.active = false;
    this.detail.active = true;
    this.showCurrentReward(wins);
  }

  getReward() {
    this.request.send(() => WebSocketMgr.instance.ReqArenaGetReward(this.arenaType));
  }
}
