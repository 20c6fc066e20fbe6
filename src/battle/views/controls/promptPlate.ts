import { Component, type RichText } from '#engine';

const TEXT_SIZES = [26, 22];
const WRAPPED_SIZE = 20;
const WIDEST_TEXT = 690;
const SMALLEST = { width: 560, height: 48 };

/** The plate behind what is asked. A long text gets smaller, then a second line; without one the plate is gone. */
export class PromptPlate extends Component {
  prompt!: RichText;

  show(text: string) {
    const { prompt, node } = this;
    node.active = !!text;
    if (text === prompt.text) return;
    prompt.maxWidth = 0;
    prompt.text = text;
    const fits = TEXT_SIZES.some((size) => {
      prompt.size = size;
      return prompt.textWidth <= WIDEST_TEXT && prompt.lineCount <= 1;
    });
    if (!fits) {
      prompt.size = WRAPPED_SIZE;
      prompt.maxWidth = WIDEST_TEXT;
    }
    node.setSize(Math.max(SMALLEST.width, prompt.textWidth + 70), Math.max(SMALLEST.height, prompt.node.height + 10));
  }
}
