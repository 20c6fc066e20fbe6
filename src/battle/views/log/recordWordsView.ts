/*
 * Keeps all records of the battle and shows those of the selected tab. Records reach `records` at
 * once, and `cachedData` too if they concern the open tab; `update` then turns a slice of that
 * queue into lines each frame. Choosing a tab empties the list and refills the queue from
 * `records`. Line nodes go round between the list and `spareLines`, so that changing tabs rarely
 * has to create new ones.
 */
import { Change, Component, type Node, stopTweensOf, tween } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import { concerns, type LogRecord } from './logRecord.ts';
import { RecordHeroComp } from './recordHeroComp.ts';
import { RecordWordsComp } from './recordWordsComp.ts';

const AWAY_X = -670;
const SLIDE_SECONDS = 0.15;

/** The log of a battle: a panel that slides in from the left, with a tab for each seat. */
export class RecordWordsView extends Component {
  ctrl!: ListViewCtrl;
  tabContainer!: Node;
  /** What slides. */
  content!: Node;
  /** The tab of all shows only so many, the newest. */
  maxCount = 500;
  /**
   * Also the limit in `onTab`: a queue no longer than this is gone after one update, so tabs may
   * change.
   */
  maxCountPerFrame = 20;

  /**
   * In order of arrival and without a limit, since a seat's tab shows all that concerns it.
   */
  private readonly records: LogRecord[] = [];
  /** Those of the selected tab that have no line yet. */
  private cachedData: LogRecord[] = [];
  /**
   * Lines taken out of the list for reuse. They have no parent to destroy them, so `onDestroy`
   * does.
   */
  private readonly spareLines: Node[] = [];
  private readonly tabs: RecordHeroComp[] = [];
  private selected: RecordHeroComp | undefined;

  /**
   * A record without text is dropped. Before a tab is selected it is just stored, and `selectTab`
   * picks it up later.
   */
  addRecord(record: LogRecord) {
    if (!record.desc) return;
    this.records.push(record);
    const { selected } = this;
    if (selected && (!selected.roleId || concerns(record, selected.roleId))) this.cachedData.push(record);
  }

  set active(isOpen: boolean) {
    // A closing slide still under way would otherwise switch the node off at its end, after the
    // panel was opened again.
    stopTweensOf(this.content);
    if (isOpen) {
      this.content.x = AWAY_X;
      this.node.active = true;
      this.updateTabs();
    }
    tween(this.content)
      .to(SLIDE_SECONDS, { x: isOpen ? 0 : AWAY_X })
      .call(() => {
        // When closing, the node stays active until the slide is over, or the panel would vanish
        // at once.
        this.node.active = isOpen;
      })
      .start();
  }
  clickHide() {
    this.active = false;
  }

  selectTab(tab: RecordHeroComp) {
    if (tab === this.selected) return;
    this.selected = tab;
    for (const other of this.tabs) other.select = other === tab;
    // The items must be saved before the list is emptied, or the nodes could not be reused.
    this.spareLines.push(...this.ctrl.items);
    this.ctrl.removeAllItems(true, false);
    this.ctrl.resizeContent();
    const { roleId } = tab;
    // Replaces the queue, so nothing still waiting for the former tab can appear under this one.
    this.cachedData = roleId
      ? this.records.filter((record) => concerns(record, roleId))
      : this.records.slice(-this.maxCount);
  }

  override onLoad() {
    BattleMgr.instance?.on(BattleMgr.NOTIFY_SETHEROFinished, this.updateTabs, this);
    // A full table has two rows of tabs, and the list gives way to the second.
    const { tabContainer } = this;
    const list = this.ctrl.node;
    // The height that tabs and list share. If it is 600 and the tabs grow from 60 to 120, the list
    // shrinks from 540 to 480.
    const room = tabContainer.height + list.height;
    tabContainer.watch(Change.size, () => list.setSize(list.width, room - tabContainer.height));
  }
  override update() {
    if (!this.cachedData.length) return;
    const { ctrl } = this;
    const view = ctrl.scrollView;
    // Measured before lines are added, as they move the end away; one unit of tolerance absorbs
    // rounding.
    const follows = view.getScrollOffset().y + 1 >= view.getMaxScrollOffset().y;
    for (const record of this.cachedData.splice(0, this.maxCountPerFrame)) this.addLine(record);
    if (!this.selected?.roleId) this.dropOldLines();
    ctrl.resizeContent();
    // A list that the player is moving, or that still glides, is left alone.
    if (follows && !view.isScrolling && !view.isAutoScrolling) ctrl.scrollToBottom();
  }
  override onDestroy() {
    for (const line of this.spareLines) line.destroy();
  }

  private addLine(record: LogRecord) {
    const node = this.spareLines.pop() ?? ViewUtil.createPrefabNode('prefabs/game/recordWodItem');
    const line = node?.component(RecordWordsComp);
    if (!line) return;
    line.data = record;
    this.ctrl.addItem(line.node, undefined, true);
  }

  private dropOldLines() {
    // Of 520 items this takes the first 20; with 500 or fewer it is empty.
    const old = this.ctrl.items.slice(0, -this.maxCount);
    if (!old.length) return;
    for (const line of old) this.ctrl.removeItem(line, -1, true);
    this.spareLines.push(...old);
    this.ctrl.relayoutItems();
  }

  /**
   * Can run repeatedly: it adds tabs just for seats that have none and refreshes the heads of all.
   * A role that is not found counts as seat 0, which the tab of all already covers. After sorting,
   * that tab is the first and so the one selected at the start.
   */
  private updateTabs() {
    const seats = [0, ...BattleMgr.roleIds.map((id) => BattleMgr.getRoleById(id)?.fixedViewSeat ?? 0)];
    for (const seat of seats) if (!this.tabs.some((tab) => tab.viewSeatId === seat)) this.addTab(seat);
    this.tabs.sort((a, b) => a.viewSeatId - b.viewSeatId);
    for (const [index, tab] of this.tabs.entries()) {
      tab.node.siblingIndex = index;
      tab.updateHeadImg();
    }
    if (!this.selected && this.tabs.length) this.selectTab(this.tabs[0]);
  }

  private addTab(seat: number) {
    const tab = ViewUtil.createPrefabNode('prefabs/game/recordheroItem')?.component(RecordHeroComp);
    if (!tab) return;
    tab.node.name = `seat ${seat}`;
    tab.viewSeatId = seat;
    tab.select = false;
    tab.node.on('touchEnd', () => this.onTab(tab), this);
    this.tabContainer.addChild(tab.node);
    this.tabs.push(tab);
  }

  private onTab(tab: RecordHeroComp) {
    if (this.cachedData.length > this.maxCountPerFrame) GameCore.addActionInfo(words_ch.recordingWordsiniting);
    else this.selectTab(tab);
  }
}
