import { Component, type Node } from '#engine';
import type { BattlePassLevelConf } from '#src/data/config/sheets/user.ts';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { BattlepassLevelItem } from './battlepassLevelItem.ts';

/** All levels of the season in a row, and beside them the next great reward. */
export class LevelTrack extends Component {
  ctrl!: ListViewCtrl;
  showcase!: BattlepassLevelItem;
  /** Invites to take everything, while there is something. */
  getAllGlow!: Node;

  private season = 0;

  override onLoad() {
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
    ctrl.scrollTo((currentLevel - 1) / levels.length);
    ctrl.fillInSlices(levels, (level) => {
      this.addLevel(level);
      if (level === levels.at(-1)) this.updateShowcase();
    });
    this.showDue();
  }

  /** Redraws some levels, or all. */
  updateView(levels?: ReadonlySet<number>) {
    const { currentSeason } = UserDataMgr.bpData;
    // While the line is restored there is no season, and before the tab is chosen there are no levels.
    if (!currentSeason || !this.season) return;
    // Another one may have begun meanwhile.
    if (currentSeason !== this.season) return this.build();
    for (const item of this.items) if (!levels || levels.has(item.levelData?.Level ?? 0)) item.updateView();
    this.showcase.updateView();
    this.showDue();
  }

  private get items(): BattlepassLevelItem[] {
    return this.ctrl.items.flatMap((node) => node.component(BattlepassLevelItem) ?? []);
  }
  private addLevel(level: BattlePassLevelConf) {
    const item = ViewUtil.createPrefabNode('prefabs/win/battlepass/bpLevelItem')?.component(BattlepassLevelItem);
    if (!item) return;
    item.levelData = level;
    item.request = this.showcase.request;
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
