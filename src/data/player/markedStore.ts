import type { NewMarks } from './newMarks.ts';

/** A store of things that are shown as new until a view has shown them. */
export abstract class MarkedStore {
  constructor(protected readonly marks: NewMarks) {}

  get newGet(): number[] {
    return this.marks.ids;
  }
  get hasNewget(): boolean {
    return this.marks.size > 0;
  }
  isNewget(id: number): boolean {
    return this.marks.has(id);
  }

  /** Reads the account's marks from the device. */
  initNewGet() {
    this.marks.load();
  }
  /** A view has shown it; the mark stays until `updateNewGet`. */
  consumeNewGet(id: number) {
    this.marks.see(id);
  }
  /** What has been shown is no longer new. */
  updateNewGet() {
    this.marks.dropSeen();
  }
}
