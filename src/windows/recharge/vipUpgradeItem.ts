/*
 * Shows one privilege as rich text, with optional marks for a new one, and can fade in after a
 * delay set by its place in the list.
 */
import { Component, type Node, type RichText } from '#engine';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const FIRST_DELAY = 1;
const DELAY = 0.15;
const FADE_SECONDS = 0.25;

/** One line of a list of privileges. */
export class VipUpgradeItem extends Component {
  text!: RichText;
  newIcon!: Node;
  star!: Node;

  set isNewIcon(isShown: boolean) {
    this.newIcon.active = isShown;
  }
  set isStar(isShown: boolean) {
    this.star.active = isShown;
  }

  setRichTextData(text: string) {
    this.text.text = text;
    this.text.node.component(LabelSizeChangeComponent)?.setFont();
    // The height follows the text, so it is read after the text and its font are set.
    this.node.height = this.text.node.height + 14;
  }

  /** Comes after the lines above it; `place` counts from 1. */
  appearAt(place: number) {
    // The first line starts after 1.15 seconds, the third after 1.45.
    ViewUtil.fadeIn(this.node, FIRST_DELAY + DELAY * place, FADE_SECONDS, 0.8, 1);
  }
}
