/** What the detail windows of heroes and skins ask of each of their tabs. */
export interface DetailTab {
  /** Shows the tab, up to date; the first call also makes its view, for this hero and perhaps one skin of his. */
  init(heroId: number, skinId?: number): void;
  updateView(): void;
  hide(): void;
  onTick(): void;
}
