import { Component } from '#engine';
import type { BookFilterTag } from '#src/shell/gameEnum.ts';
import type { ComboBox } from '#src/ui/controls/comboBox.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';

/**
 * One category of the collection window: a grid, and what it makes of the filter bar that all categories share. The
 * window listens to the bar and asks for a new grid once a frame at most.
 */
export abstract class BookListView extends Component {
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
  /** Builds the grid anew from the bar's values and that tag. */
  abstract startFilter(tag: BookFilterTag, keepsPlace?: boolean): void;
  /** Once a second. */
  onTick() {}
}
