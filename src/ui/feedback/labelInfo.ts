import { Component, type RichText } from '#engine';
import { LabelSizeChangeComponent } from '../display/labelSizeChangeComponent.ts';
import type { ActionInfo } from './gameActionInfo.ts';

/** Every fade and move of a toast takes so long. */
export const TOAST_FRAMES = 30;
const WIDEST = 1440;
/** At this size two rows of text fit into one line. */
const TWO_ROWS_SIZE = 21;

/** One toast on screen. It moves and fades frame by frame, and notes in its entry how far that has come. */
export class LabelInfo extends Component {
  richText!: RichText;
  entry: ActionInfo | undefined;

  private startY = 0;
  private endY = 0;
  private startOpacity = 255;
  private endOpacity = 255;
  private frame = TOAST_FRAMES;
  private onFaded: (() => void) | undefined;

  /** A text that is too wide is drawn smaller, and in two rows where one would be smaller still. */
  show(text: string, widest = WIDEST) {
    const { richText } = this;
    richText.node.component(LabelSizeChangeComponent)?.setFont();
    richText.maxWidth = 0;
    richText.text = text;
    const twoRows = TWO_ROWS_SIZE / richText.size;
    const { width } = richText.node;
    if (width * twoRows > widest) richText.maxWidth = width / 2 + 2 * richText.size;
    richText.node.setScale(Math.min(richText.maxWidth ? twoRows : 1, widest / richText.node.width));
  }

  fadeIn(entry: ActionInfo) {
    this.entry = entry;
    this.node.opacity = 0;
    this.begin(this.node.y, 255);
  }
  /** A fade that is under way goes on during the move. */
  initMove(y: number) {
    this.begin(y, this.endOpacity);
  }
  jumpTo(y: number) {
    this.node.y = this.startY = this.endY = y;
  }
  fadeOut(onFaded: () => void) {
    this.onFaded = onFaded;
    this.begin(this.endY, 0);
  }
  clear() {
    this.entry = this.onFaded = undefined;
  }

  override update() {
    if (this.frame < TOAST_FRAMES) {
      const share = ++this.frame / TOAST_FRAMES;
      this.node.opacity = this.startOpacity + (this.endOpacity - this.startOpacity) * share;
      this.node.y = this.startY + (this.endY - this.startY) * share;
      if (this.entry) this.entry.frame = this.frame;
    }
    const { onFaded } = this;
    if (this.frame < TOAST_FRAMES || !onFaded) return;
    this.onFaded = undefined;
    onFaded();
  }

  /** Always from how the line looks now, so that it never jumps or blinks. */
  private begin(y: number, opacity: number) {
    this.startY = this.node.y;
    this.endY = y;
    this.startOpacity = this.node.opacity;
    this.endOpacity = opacity;
    this.frame = 0;
  }
}
