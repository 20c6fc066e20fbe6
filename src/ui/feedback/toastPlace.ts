import { Component } from '#engine';

/** On the toasts' layer of a scene whose middle must stay in sight: where they stand instead. */
export class ToastPlace extends Component {
  x = 0;
  /** From the screen's upper edge to the first line. */
  top = 0;
  /** Of the text. */
  widest = 0;
}
