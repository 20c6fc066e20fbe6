import { assets, Component, type Label, type Node, type Sprite } from '#engine';
import { gameconf } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { RecruitDataMgr } from '#src/data/config/recruitDataMgr.ts';
import type { RecruitConf } from '#src/data/config/sheets/recruit.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { RecruitTabComp } from './recruitTabComp.ts';

const { RTOne, RTTen } = gameconf.RecruitType;

/**
 * What can be drawn, and what it costs: tabs, the prices of one and of ten draws, the free draw and the time until the
 * next. The node emits "onDrawChanged" when the player takes another tab.
 */
export class DrawOffer extends Component {
  tabContainer!: Node;
  singleItemIcon!: RuntimeImg;
  singleItemCount!: Label;
  singleDrawIcon!: Sprite;
  multiItemIcon!: RuntimeImg;
  multiItemCount!: Label;
  multiDrawIcon!: Sprite;
  multiDrawPrompt!: Sprite;
  free_warning!: Node;
  freeNode!: Node;
  freeCountdownLabel!: Label;
  /** The folder of its pictures. */
  art = 'popup/recruit';
  tabPrefab = 'prefabs/win/recruit/recruitTab';

  private tabs: RecruitTabComp[] = [];
  private category = 0;

  /** The row of the selected tab. */
  get selected(): RecruitConf | undefined {
    return this.tabs.find((tab) => tab.selected)?.data;
  }
  get isFree(): boolean {
    return UserDataMgr.instance.recruitIsFree(this.category);
  }

  /** Makes a tab of each draw without an end, and shows the one of the category. */
  init(rows: readonly RecruitConf[], category: number) {
    this.tabs = rows.filter(RecruitDataMgr.isForever).flatMap((row) => this.createTab(row) ?? []);
    this.select(category);
  }
  select(category: number) {
    this.category = category;
    const chosen = this.tabs.find((tab) => tab.data?.Category === category);
    for (const tab of this.tabs) tab.selected = tab === chosen;
    this.updateRecruitView();
  }

  /** Shows the prices and all that is free now. */
  updateRecruitView() {
    const paint = (sprite: Sprite, name: string) => {
      sprite.picture = assets.get(`${this.art}/${name}_${this.category}`, 'picture');
    };
    paint(this.singleDrawIcon, 'draw_s');
    paint(this.multiDrawIcon, 'draw_m');
    paint(this.multiDrawPrompt, 'prompt');
    this.showCost(RTOne, this.singleItemIcon, this.singleItemCount);
    this.showCost(RTTen, this.multiItemIcon, this.multiItemCount);

    for (const tab of this.tabs) tab.updateFreeRecruit();
    this.free_warning.active = this.isFree;
    if (this.isFree) this.singleItemCount.text = words_ch.free;
    this.onTick();
  }

  /** For the window to call each second. */
  onTick() {
    const next = UserDataMgr.instance.getRecruitFreeData(this.category)?.next_refresh_time ?? 0;
    const left = next - GameCore.serverTimeStamp;
    this.freeNode.active = left > 0;
    this.freeCountdownLabel.text = left > 0 ? DateUtils.countdownFormatToDate(left) : '';
  }

  private showCost(type: gameconf.RecruitType, icon: RuntimeImg, count: Label) {
    const { ReqItemId = 0, ReqItemCount = 0 } = this.selected?.Params?.find((row) => row.RecruitType === type) ?? {};
    icon.load(ItemDataMgr.getItemIconRes(ReqItemId));
    count.text = `x${ReqItemCount}`;
  }

  private createTab(row: RecruitConf): RecruitTabComp | undefined {
    const tab = ViewUtil.createPrefabNode(this.tabPrefab)?.component(RecruitTabComp);
    if (!tab) return undefined;
    this.tabContainer.addChild(tab.node);
    tab.node.name = row.Title ?? '';
    tab.data = row;
    tab.node.on('touchEnd', () => this.onTabTouch(tab), this);
    return tab;
  }
  private onTabTouch(tab: RecruitTabComp) {
    AudioMgr.inst.playClick();
    if (tab.selected || !tab.data) return;
    this.select(tab.data.Category);
    this.node.emit('onDrawChanged');
  }
}
