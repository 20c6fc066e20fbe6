import { Component, type RichText } from '#engine';
import type { LogRecord } from './logRecord.ts';

/** A line of the log, as high as its text. */
export class RecordWordsComp extends Component {
  text!: RichText;

  set data({ desc, alignCenter }: LogRecord) {
    this.text.align = alignCenter ? 'center' : 'left';
    this.text.text = desc;
  }
}
