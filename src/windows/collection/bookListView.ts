import { Component } from '#engine';
import { gameconf } from '#proto';
import type { BookFilterTag } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import type { ComboBox } from '#src/ui/controls/comboBox.ts';
import type { TabData, TabGroup } from '#src/ui/controls/tabGroup.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';

const { HFTEgypt, HFTGreece, HFTHuaXia, HFTNorthernEurope } = gameconf.HeroForceType;

/** The tabs of the lists that part heroes by their force; 0 is all. */
export const FORCE_TABS: readonly TabData[] = [
  { label: words_ch.all, value: 0, needWarning: true },
  { label: words_ch.forcename_3, value: HFTHuaXia, needWarning: true },
  { label: words_ch.forcename_1, value: HFTGreece, needWarning: true },
  { label: words_ch.forcename_2, value: HFTNorthernEurope, needWarning: true },
  { label: words_ch.forcename_4, value: HFTEgypt, needWarning: true },
];

/**
 * One category of the collection window: a grid, and what it makes of the filter bar that all categories share. The
 * window listens to the bar and asks for a new grid once a frame at most.
 */
export abstract class BookListView extends Component {
  /** The categories share the grid too: `reset` leaves it to the next one. */
  ctrl!: ListViewCtrl;
  tabGroup!: TabGroup;
  /** By attribute or ability. */
  tagBox!: ComboBox;
  qualityBox!: ComboBox;

  /** Fills the bar and prepares the grid. */
  abstract init(): void;
  /** Empties the grid, whose views go back to their pools. */
  abstract reset(): void;
  /** Brings the marks of the tabs up to date. */
  abstract updateView(): void;
  /** Builds the grid anew from the bar's values and that tag; the player may stay where he has scrolled to. */
  abstract startFilter(tag: BookFilterTag, keepsPlace?: boolean): void;
}
