import { Component, Label } from '#engine';

/** Writes a text out on its label, a character at a time. Its node emits "typed" when all of it stands there. */
export class Typewriter extends Component {
  static override readonly requires = [Label];
  framesPerCharacter = 1;

  private text = '';
  private typed = 0;
  private frames = 0;

  get isTyping(): boolean {
    return this.typed < this.text.length;
  }

  /** An empty text leaves the label as it is. */
  write(text: string) {
    this.text = text;
    this.typed = this.frames = 0;
    if (text) this.show(0);
  }
  /** Shows at once what is still missing. */
  finish() {
    if (this.isTyping) this.show(this.text.length);
  }

  override update() {
    if (this.isTyping && this.frames++ % this.framesPerCharacter === 0) this.show(this.typed + 1);
  }

  private show(count: number) {
    this.typed = count;
    this.node.component(Label)!.text = this.text.slice(0, count);
    if (!this.isTyping) this.node.emit('typed');
  }
}
