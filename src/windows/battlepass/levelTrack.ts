import { Component, type Node } from '#engine';
import { cmsg, ProtoBufId } from '#proto';
import type { BattlePassLevelConf } from '#src/data/config/sheets/user.ts';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BattlepassLevelItem } from './battlepassLevelItem.ts';

const { ALL, COMMON } = cmsg.CReqBattlePassGetReward_GetType;

/** All levels of the season in a row, and beside them the next great reward. */
export class LevelTrack extends Component {
  ctrl!: ListViewCtrl;
  showcase!: BattlepassLevelItem;
  /** Invites to take everything, while there is something. */
  getAllGlow!: Node;

  /** Whose levels are shown; nothing before the tab is chosen. */
  private season: number | undefined;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPBATTLEPASSGETREWARD);

  override onLoad() {
    this.showcase.claim = this.claim;
    this.ctrl.scrollView.node.on('scroll-ended', this.updateShowcase, this);
  }

  build() {
    const { currentLevel, currentSeason } = UserDataMgr.bpData;
    const levels = UserConfMgr.getSeasonLevelDatas(currentSeason) ?? [];
    this.season = currentSeason;
    this.showcase.setBgActive = false;
    this.showcase.levelData = levels.find(({ Level, ClientRewardType }) => Level > currentLevel && ClientRewardType);
    this.showcase.levelData ??= levels.at(-1);

    // The list has its full length at once, so that each level is drawn in its own frame, or not yet if it is out of view.
    const { ctrl } = this;
    ctrl.removeAllItems();
    ctrl.scrollView.content.width = levels.length * ctrl.itemWidth;
    const room = Math.max(1, ctrl.scrollView.content.width - ctrl.scrollView.node.width);
    const start = (room * (currentLevel - 1)) / levels.length;
    // The first level in view stands there whole: its reward may wait.
    ctrl.scrollTo((start - (start % ctrl.itemWidth)) / room);
    ctrl.fillInSlices(levels, (level) => {
      this.addLevel(level);
      if (level === levels.at(-1)) this.updateShowcase();
    });
    this.showDue();
  }

  /** Redraws some levels, or all. */
  updateView(levels?: ReadonlySet<number>) {
    const { currentSeason } = UserDataMgr.bpData;
    // While the line is restored there is no season.
    if (!currentSeason || this.season === undefined) return;
    // Another one may have begun meanwhile.
    if (currentSeason !== this.season) return this.build();
    for (const item of this.items) if (!levels || levels.has(item.levelData?.Level ?? 0)) item.updateView();
    this.showcase.updateView();
    this.showDue();
  }

  claimAll() {
    this.request.send(() => WebSocketMgr.instance.ReqGetBattlePassReward(UserDataMgr.bpData.currentLevel, ALL));
  }

  private readonly claim = (level: number) => {
    this.request.send(() => WebSocketMgr.instance.ReqGetBattlePassReward(level, COMMON));
  };
  private get items(): BattlepassLevelItem[] {
    return this.ctrl.items.flatMap((node) => node.component(BattlepassLevelItem) ?? []);
  }
  private addLevel(level: BattlePassLevelConf) {
    const item = ViewUtil.createPrefabNode('prefabs/win/battlepass/bpLevelItem')?.component(BattlepassLevelItem);
    if (!item) return;
    item.levelData = level;
    item.claim = this.claim;
    this.ctrl.addItem(item.node, BattlepassLevelItem);
  }
  /** Points beyond the last great reward in view. */
  private updateShowcase() {
    // The list itself takes a moment to notice what has come into view.
    this.ctrl.refreshViewRect();
    const seen = this.items.findLast(({ levelData, node }) => node.active && levelData?.ClientRewardType)?.levelData;
    if (seen) this.showcase.levelData = UserDataMgr.bpData.getNextClientRewardTypeByLv(seen.Level) ?? seen;
  }
  private showDue() {
    this.getAllGlow.active = UserDataMgr.bpData.canReward;
  }
}
