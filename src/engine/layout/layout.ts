import { Change } from '../tree/changes.ts';
import { type LayoutStyle, placeChildren } from './arrange.ts';
import { Arranger } from './arranger.ts';
import { layOutSoon, runLayout } from './pass.ts';

/**
 * Lines up the node's active children: `<Layout kind="column" spacing={12} fit="height" />`.
 * Runs by itself, once a step at most, when a child or a size has changed; switched off, only when asked.
 * On the way on which a child's own `Widget` places it, the child is left to that.
 */
export class Layout extends Arranger {
  private readonly style: LayoutStyle = {
    kind: 'row',
    reverse: false,
    upwards: false,
    spacing: 0,
    rowSpacing: undefined,
    padding: 0,
    align: undefined,
    fit: undefined,
    countScale: false,
    columns: undefined,
    cell: undefined,
  };
  private isAsked = false;

  get kind(): LayoutStyle['kind'] {
    return this.style.kind;
  }
  set kind(value: LayoutStyle['kind']) {
    this.change('kind', value);
  }
  /** Begins on the right, a column at the bottom. */
  get reverse(): boolean {
    return this.style.reverse;
  }
  set reverse(value: boolean) {
    this.change('reverse', value);
  }
  /** A grid's first row is its lowest. */
  get upwards(): boolean {
    return this.style.upwards;
  }
  set upwards(value: boolean) {
    this.change('upwards', value);
  }
  /** Between neighbours; below 0 they overlap. */
  get spacing(): number {
    return this.style.spacing;
  }
  set spacing(value: number) {
    this.change('spacing', value);
  }
  /** Between the rows of a grid, where it differs from `spacing`. */
  get rowSpacing(): number | undefined {
    return this.style.rowSpacing;
  }
  set rowSpacing(value: number | undefined) {
    this.change('rowSpacing', value);
  }
  /** Between the box and the children: one width, or one for each side. */
  get padding(): LayoutStyle['padding'] {
    return this.style.padding;
  }
  set padding(value: LayoutStyle['padding']) {
    this.change('padding', value);
  }
  /** Across a row or column, from its upper or left side on; without it children keep their place there. */
  get align(): LayoutStyle['align'] {
    return this.style.align;
  }
  set align(value: LayoutStyle['align']) {
    this.change('align', value);
  }
  /** What of the box follows the children. */
  get fit(): LayoutStyle['fit'] {
    return this.style.fit;
  }
  set fit(value: LayoutStyle['fit']) {
    this.change('fit', value);
  }
  /** Whether a scaled child takes as much room as it shows. */
  get countScale(): boolean {
    return this.style.countScale;
  }
  set countScale(value: boolean) {
    this.change('countScale', value);
  }
  /** Of a grid; without it as many as the box has room for. */
  get columns(): number | undefined {
    return this.style.columns;
  }
  set columns(value: number | undefined) {
    this.change('columns', value);
  }
  /** Room for each child of a grid; without it as much as the largest needs. */
  get cell(): LayoutStyle['cell'] {
    return this.style.cell;
  }
  set cell(value: LayoutStyle['cell']) {
    this.change('cell', value);
  }

  override onLoad() {
    this.node.watch(Change.children | Change.childSize | Change.size, () => this.arrangeSoon());
    this.node.watch(Change.childTurn, () => this.countScale && this.arrangeSoon());
    this.arrangeSoon();
  }

  /** Gives final places and sizes in the call, inner layouts first; also while switched off. */
  layoutNow() {
    // What has never been loaded doesn't hear of changes yet.
    for (const inner of this.node.componentsBelow(Layout)) if (!inner.life.loaded) layOutSoon(inner);
    this.isAsked = true;
    layOutSoon(this);
    runLayout(this.node);
  }

  override arrange() {
    if (this.enabled || this.isAsked) placeChildren(this.node, this.style);
    this.isAsked = false;
  }

  protected override arrangeSoon() {
    if (this.life.loaded) layOutSoon(this);
  }

  private change<K extends keyof LayoutStyle>(name: K, value: LayoutStyle[K]) {
    if (value === this.style[name]) return;
    this.style[name] = value;
    this.arrangeSoon();
  }
}
