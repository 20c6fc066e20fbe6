/*
 * Lists owned spirits and missing kinds as cards, narrowed by a tab and at most one ticked box.
 * Tabs, boxes and news about spirits all end in startFilter, which empties the list and fills it
 * again from entries. News also rebuilds entries and keeps the scroll position, while a new tab or
 * box starts at the top. Cards that leave the list are kept in spares and used again before new
 * ones are made.
 */
import { type InputEvent, type Node, stage } from '#engine';
import { gameconf, type gamedef } from '#proto';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { BookFilterTag, WarningIconType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { cleanForPool } from '#src/shell/res/pooled.ts';
import { words_ch } from '#src/shell/words.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import type { TabData, TabGroup } from '#src/ui/controls/tabGroup.ts';
import { dealIn } from '#src/ui/lists/entrance.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { HeroSpiritItem } from '#src/ui/spirits/heroSpiritItem.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { ALL, hallEntries, isListed, NEWCOMERS } from './hallEntries.ts';

const { HeroSpiritRareTypeN, HeroSpiritRareTypeR, HeroSpiritRareTypeSR, HeroSpiritRareTypeSSR } =
  gameconf.HeroSpiritRareType;

const WIDE = { columns: 6, gap: 32 };
const NARROW = { columns: 5, gap: 18 };
const ROW_GAP = 20;
const BAR_ROOM = 24;
const LIST_DELAY = 0.05;

/** The hall of the hero spirits: those of the player, and the kinds that he has yet to find. */
export class HeroSpiritMainWin extends BaseWindow {
  tabGroup!: TabGroup;
  ctrl!: ListViewCtrl;
  newBox!: CheckBox;
  ownBox!: CheckBox;
  notOwnBox!: CheckBox;

  override isFullScreen = true;
  override hideBanner = true;
  override black = 'popup/bg/bg/spriteFrame';

  private entries: gamedef.HeroSpirit[] = [];
  /** Cards that the last list has left. */
  private readonly spares: Node[] = [];

  override start() {
    for (const event of [GameCore.NOTIFY_SPIRITDATA, GameCore.NOTIFY_UPDATENEWSPIRIT, GameCore.NOTIFY_DELETESPIRIT])
      GameCore.on(event, this.rebuild, this);
    this.initGrid();
    // Has to be there before the tabs are set up, since their first change event already filters
    // it.
    this.entries = hallEntries();
    // Wrapped, because the event passes the tab's value, which startFilter would otherwise take
    // for keepsPlace.
    this.tabGroup.node.on('onTabChanged', () => this.startFilter(), this);
    // A few frames after the window's own pictures, or together they would stall one.
    this.scheduleOnce(() => this.tabGroup.init(tabs(), 0, false), LIST_DELAY);
  }

  override handleClose() {
    UserDataMgr.spiritData.updateNewGet();
    super.handleClose();
  }

  override onDestroy() {
    super.onDestroy();
    // The spares have been taken out of the list, so they are destroyed here by hand.
    for (const node of this.spares) node.destroy();
  }

  /** At most one box is ticked. */
  clickCheckbox({ currentTarget }: InputEvent) {
    const touched = currentTarget?.component(CheckBox);
    // A touch on the ticked box unticks it and leaves none, which startFilter reads as no filter.
    for (const box of this.boxes) box.selected = box === touched && !box.selected;
    this.startFilter();
  }
  onClickRecurit() {
    WinMgr.showWin(WinMgr.HeroSpiritRECRUIT, WinMgr.Hide);
  }

  private initGrid() {
    const { ctrl } = this;
    const { columns, gap } = hasWideRows() ? WIDE : NARROW;
    // One gap beside each card, one more at the edge, and room for the bar: cards 100 wide give 6
    // * 132 + 32 + 24 = 848 in the wide layout and 5 * 118 + 18 + 24 = 632 in the narrow one.
    ctrl.node.width = columns * (ctrl.itemWidth + gap) + gap + BAR_ROOM;
    ctrl.initListCtrl(-1, -1, gap, ROW_GAP);
  }
  private get boxes() {
    return [this.newBox, this.ownBox, this.notOwnBox];
  }
  private rebuild() {
    this.entries = hallEntries();
    this.startFilter(true);
  }

  private startFilter(keepsPlace = false) {
    const tag: BookFilterTag = this.boxes.find(({ selected }) => selected)?.value ?? BookFilterTag.None;
    const tab = this.tabGroup.selectedValue;
    this.empty(!keepsPlace);
    this.ctrl.fillInSlices(
      this.entries.filter((entry) => isListed(entry, tab, tag)),
      (entry, index) => {
        const node = this.addCard(entry);
        // Cards move in only after a change of tab or box; a rebuild swaps them quietly, as the
        // player's place is kept.
        if (node?.active && !keepsPlace) dealIn(node, index);
      },
    );
  }

  private empty(scrollsToTop: boolean) {
    // A copy, because the list is emptied before the loop runs.
    const nodes = [...this.ctrl.items];
    // The second argument keeps the nodes alive for the spares.
    this.ctrl.removeAllItems(scrollsToTop, false);
    for (const node of nodes) {
      // addCard attaches a touch listener each time, so what the former entry left on the card has
      // to go; otherwise one touch could open two spirits.
      cleanForPool(node, () => {});
      this.spares.push(node);
    }
  }
  private addCard({ id, hero_spirit_id }: gamedef.HeroSpirit) {
    const card = (this.spares.pop() ?? ViewUtil.createHeroSpiritItem())?.component(HeroSpiritItem);
    if (!card) return undefined;
    const isNew = UserDataMgr.spiritData.isNewget(id);
    // Every property is set on each use, also to false or None, because a spare still carries the
    // values of its former entry.
    card.spiritId = id;
    card.heroId = hero_spirit_id;
    // Kinds that the player lacks come from hallEntries without an id, which reads as 0.
    card.isOwn = id > 0;
    card.setWarningType(isNew ? WarningIconType.New : WarningIconType.None, isNew);
    card.node.name = `spirit_${hero_spirit_id}`;
    card.node.on('touchEnd', () => this.showDetail(hero_spirit_id, id), this);
    this.ctrl.addItem(card.node, HeroSpiritItem);
    return card.node;
  }
  private showDetail(templateId: number, spiritId: number) {
    AudioMgr.inst.playClick();
    WinMgr.showWin(WinMgr.HeroSpiritDetailWin, WinMgr.Hide, templateId, spiritId);
  }
}

/**
 * Outside the native app rows are always wide. Inside it the screen must be at least twice as wide
 * as high: 2000 by 1000 is wide, 1900 by 1000 is not.
 */
const hasWideRows = () => !GameCore.isNative || stage.frame.width >= 2 * stage.frame.height;

const tab = (label: string, value: number): TabData => ({ label, value, needWarning: true });
/**
 * A function, so that the check for newcomers is made when the window starts and not when the
 * module loads.
 */
const tabs = () => [
  ...(HeroSpiritDataMgr.hasNewOnlineHero() ? [tab(words_ch.newitem, NEWCOMERS)] : []),
  tab(words_ch.all, ALL),
  tab(words_ch.herospiritname_3, HeroSpiritRareTypeSSR),
  tab(words_ch.herospiritname_4, HeroSpiritRareTypeSR),
  tab(words_ch.herospiritname_5, HeroSpiritRareTypeR),
  tab(words_ch.herospiritname_6, HeroSpiritRareTypeN),
];
