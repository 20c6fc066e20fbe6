/** Which one of many views is selected. */
export class Choice<View extends { selected: boolean }> {
  private current: View | undefined;

  get view(): View | undefined {
    return this.current;
  }

  /** Tells whether it is another one. Before the views go, it is to be none. */
  switchTo(view: View | undefined): boolean {
    if (view === this.current) return false;
    if (this.current) this.current.selected = false;
    this.current = view;
    if (view) view.selected = true;
    return true;
  }
}
