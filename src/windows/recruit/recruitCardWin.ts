/*
 * Shows what a category of draws can give, as a list that tabs and, for heroes, an attribute box
 * narrow down. The category picks a book, which supplies the grid, the tabs, the things of each
 * tab and the way to make their nodes. A change of tab shows all of that tab and resets the box; a
 * choice in the box filters the things of the current tab. Both ways end in one method that
 * empties the list and fills it anew.
 */
import { type Label, type Node, STEP_SECONDS } from '#engine';
import type { gameconf } from '#proto';
import type { HeroCardConf } from '#src/data/config/sheets/heroes.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ComboBox } from '#src/ui/controls/comboBox.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { dealIn } from '#src/ui/lists/entrance.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { ALL, BOOKS, heroBook } from './drawBooks.ts';

const MAIN_STATS = [1, 2, 3] as const;

/** Lists everything that a kind of draw can give. */
export class RecruitCardWin extends BaseWindow {
  tabGroup!: TabGroup;
  ctrl!: ListViewCtrl;
  /** Chooses heroes by their main attribute. */
  tagBox!: ComboBox;
  title!: Label;

  override isBlur = true;
  override updateCurrency = false;

  private _specifyId = 0;

  override show(category: gameconf.RecruitCategoryType) {
    AudioMgr.inst.playUIOpen();
    this._specifyId = category;
    const book = BOOKS[category];
    // Set before the return below, so a category without a book doesn't show the box either.
    this.tagBox.node.active = book === heroBook;
    if (!book) return;
    const { width, height, spacingX, spacingY, columns } = book.grid;
    this.title.text = book.title;
    this.ctrl.column = columns;
    this.ctrl.initListCtrl(width, height, spacingX, spacingY);
    if (book === heroBook) this.initTagBox();
    // Has to listen before the tabs are set up, since the list gets its first content from this
    // event.
    this.tabGroup.node.on('onTabChanged', this.onTabChanged, this);
    // The window itself is enough for its first frames.
    this.scheduleOnce(() => this.tabGroup.init(book.tabs), 3 * STEP_SECONDS);
  }

  private initTagBox() {
    const stats = MAIN_STATS.map((value) => ({ value, label: words_ch[`herocard_mainstat_${value}`] }));
    this.tagBox.init(words_ch.build_attrName, [{ value: ALL, label: words_ch.all }, ...stats]);
    this.tagBox.node.on('selectedChanged', this.startFilter, this);
  }

  private onTabChanged(tab: number) {
    const book = BOOKS[this._specifyId];
    if (!book) return;
    // Stops listening while the box is reset, so that the reset can't start a second filling of
    // the list.
    this.tagBox.node.off('selectedChanged', this.startFilter, this);
    this.tagBox.selectedValue = ALL;
    this.tagBox.node.on('selectedChanged', this.startFilter, this);
    this.showCards(book.thingsOf(tab), book.createItem);
  }

  private startFilter(choice: number) {
    // Choices are one higher than the stored attribute: choice 2 keeps heroes with MainStat 1, and
    // a hero without the field counts as 0 and belongs to choice 1.
    const isChosen = ({ HideInBook, MainStat = 0 }: HeroCardConf) =>
      !HideInBook && (choice === ALL || MainStat + 1 === choice);
    this.showCards(heroBook.thingsOf(this.tabGroup.selectedValue).filter(isChosen), heroBook.createItem);
  }

  private showCards<Thing>(things: readonly Thing[], create: (thing: Thing) => Node | undefined) {
    this.ctrl.removeAllItems();
    // A thing that gets no node is skipped, but its number still counts for the entrance of those
    // after it.
    this.ctrl.fillInSlices(things, (thing, i) => {
      const node = create(thing);
      if (!node) return;
      const hero = node.component(HeroItemComp);
      if (hero) hero.enableTips = true;
      this.ctrl.addItem(node);
      if (node.active) dealIn(node, i);
    });
  }
}
