import type { Color } from '../core/color.ts';
import { Change } from '../tree/changes.ts';
import { type TextBlock, type TextStyle, TextView } from './block.ts';
import { breakBalanced, breakLines } from './lines.ts';
import { type LinkArea, placeText, type TextAlign, type TextVerticalAlign } from './place.ts';
import type { StyledText } from './styled.ts';

const USUAL_LINE_HEIGHT = 1.25;
const USUAL_LOOK: TextStyle = { size: 24, color: 0xffffff, bold: false, italic: false, underline: false };
const NO_TEXT: StyledText = { text: '', runs: [] };
const NO_LINES = breakLines(NO_TEXT);

/**
 * What plain and marked-up texts have in common. Every setter lays out inside its call, so that the lines and the size
 * of the node are right at once, wherever the node is.
 */
export abstract class TextBox extends TextView {
  private written = '';
  private look = USUAL_LOOK;
  private rimColor: Color = 0x1e1e1e;
  private ownLineHeight = 0;
  private across: TextAlign = 'left';
  private upright: TextVerticalAlign = 'middle';
  private shown = Number.POSITIVE_INFINITY;
  private isBalanced = false;

  protected styled = NO_TEXT;
  private laid = NO_LINES;
  private wrappedAt = 0;
  private watchesNode = false;
  private placed: (TextBlock & { links: LinkArea[] }) | undefined;

  /** The text with its looks. */
  protected abstract read(text: string, base: TextStyle): StyledText;
  /** Where lines end at the latest. */
  protected abstract readonly wrapWidth: number;
  /** Gives the node the size that the text asks for. */
  protected abstract fitNode(width: number, height: number): void;

  get text(): string {
    return this.written;
  }
  set text(value: string | undefined) {
    const text = value?.replaceAll('\r', '') ?? '';
    if (text === this.written) return;
    this.written = text;
    this.refresh();
  }
  get size(): number {
    return this.look.size;
  }
  set size(size: number) {
    this.restyle({ size });
  }
  /** From line to line; a quarter more than the size unless set. */
  get lineHeight(): number {
    return this.ownLineHeight || this.look.size * USUAL_LINE_HEIGHT;
  }
  set lineHeight(value: number) {
    if (value === this.ownLineHeight) return;
    this.ownLineHeight = value;
    this.settle();
  }
  get color(): Color {
    return this.look.color;
  }
  set color(color: Color) {
    this.restyle({ color });
  }
  get bold(): boolean {
    return this.look.bold;
  }
  set bold(bold: boolean) {
    this.restyle({ bold });
  }
  get underline(): boolean {
    return this.look.underline;
  }
  set underline(underline: boolean) {
    this.restyle({ underline });
  }
  /** How far a rim reaches out of the letters; 0 is none. */
  get outline(): number {
    return this.look.outline?.width ?? 0;
  }
  set outline(width: number) {
    if (width !== this.outline) this.restyle({ outline: width > 0 ? { width, color: this.rimColor } : undefined });
  }
  get outlineColor(): Color {
    return this.rimColor;
  }
  set outlineColor(color: Color) {
    this.rimColor = color;
    if (this.look.outline && this.look.outline.color !== color)
      this.restyle({ outline: { width: this.outline, color } });
  }
  get align(): TextAlign {
    return this.across;
  }
  set align(value: TextAlign) {
    if (value === this.across) return;
    this.across = value;
    this.placeAnew();
  }
  get valign(): TextVerticalAlign {
    return this.upright;
  }
  set valign(value: TextVerticalAlign) {
    if (value === this.upright) return;
    this.upright = value;
    this.placeAnew();
  }
  /** Whether the other lines give some of their length away, where the last would be left with a sign or two. */
  get balanced(): boolean {
    return this.isBalanced;
  }
  set balanced(value: boolean) {
    if (value === this.isBalanced) return;
    this.isBalanced = value;
    this.layOut();
  }
  /** For texts that are typed: only so many UTF-16 units of what is shown appear, each in its final place. */
  get visible(): number {
    return this.shown;
  }
  set visible(value: number) {
    if (value === this.shown) return;
    this.shown = value;
    this.placeAnew();
  }

  /** The width of the widest line. */
  get textWidth(): number {
    return this.laid.width;
  }
  get lineCount(): number {
    return this.laid.lines.length;
  }

  get block(): TextBlock & { links: readonly LinkArea[] } {
    this.placed ??= placeText(this.styled, this.laid, this.node, this);
    return this.placed;
  }

  override onLoad() {
    if (!this.watchesNode) this.layOut();
  }

  private restyle(change: Partial<TextStyle>) {
    const look = { ...this.look, ...change };
    if ((Object.keys(change) as (keyof TextStyle)[]).every((key) => look[key] === this.look[key])) return;
    const { styled, look: before } = this;
    this.look = look;
    this.styled = this.read(this.written, look);
    // Pictures in the text may have come or gone since it was read last.
    if (look.size === before.size && this.styled.text === styled.text) this.placeAnew();
    else this.layOut();
  }

  /** Reads and lays out the text again: it, its size or what it refers to has changed. */
  protected refresh() {
    this.styled = this.read(this.written, this.look);
    this.layOut();
  }

  /** Breaks the lines. */
  protected layOut() {
    this.wrappedAt = this.wrapWidth;
    this.laid = (this.isBalanced ? breakBalanced : breakLines)(this.styled, this.wrappedAt);
    this.settle();
  }

  /** Brings the node to the size of the lines. */
  private settle() {
    if (!this.node) return;
    if (!this.watchesNode) this.node.watch(Change.size, () => this.onResized());
    this.watchesNode = true;
    this.fitNode(this.laid.width, this.lineCount * this.lineHeight);
    this.placeAnew();
  }

  /** What is drawn has changed, but no line and no size. */
  protected placeAnew() {
    this.placed = undefined;
    this.node?.touch(Change.look);
  }

  private onResized() {
    if (this.wrapWidth === this.wrappedAt) this.placeAnew();
    else this.layOut();
  }
}
