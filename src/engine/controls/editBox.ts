import { type Action, runActions } from '../core/action.ts';
import type { Point } from '../core/geometry.ts';
import { InputBlocker } from '../input/blocker.ts';
import type { InputEvent } from '../input/event.ts';
import { nodesAt, TOUCH } from '../input/hit.ts';
import { tappedAt } from '../input/router.ts';
import { everyStep } from '../motion/motion.ts';
import type { Label } from '../text/label.ts';
import { Component } from '../tree/component.ts';

/** The page's own text field: it lies over the box while the player edits, and only then. */
export type TextField = {
  text: string;
  /** Lies over the box again and looks like it; called in each step. */
  follow(): void;
  close(): void;
};
/** What a field tells its box. */
export type FieldEvents = {
  /** What stands in the field has changed. A word that is still being composed is no text yet. */
  onInput(text: string, isComposing: boolean): void;
  onEnter(): void;
  /** The player has turned to something else. */
  onLeave(): void;
};
export type Expected = 'text' | 'number' | 'phoneNumber' | 'smsCode';
type OpenField = (box: EditBox, events: FieldEvents) => TextField;

let openField: OpenField | undefined;

/** For the page, and for tests that type. */
export const setTextFields = (open: OpenField | undefined) => {
  openField = open;
};

/**
 * For the page, inside the browser's own event of a release, since only there does a phone open its keyboard: begins to
 * edit the box that is being tapped. Answers whether there is one.
 */
export function editTapped(place: Point): boolean {
  const boxes = tappedAt(place).map((node) => node.component(EditBox));
  const box = boxes.find((found) => found?.enabled);
  box?.focus();
  return !!box;
}

/**
 * A text that the player can edit. Each change that the player makes runs the wired `changes`, then the node's event
 * "textChanged". The end of editing runs `ends`, then "ended"; a return key raises "entered" before that. All get the box.
 */
export class EditBox extends Component {
  changes: Action[] = [];
  ends: Action[] = [];
  /** Shows the text while nobody edits it: on a node of its own, as large as the text may be. */
  label!: Label;
  /** Shown while there is no text, on a node of its own. */
  placeholder!: Label;
  /** For what the player types, in UTF-16 units. */
  maxLength = Number.POSITIVE_INFINITY;
  /** Whether the return key begins a new line. */
  multiline = false;
  /** Whether all but digits is dropped from what the player types. */
  digitsOnly = false;
  /** What a phone's keyboard offers first; anything else can be typed as well. */
  expects: Expected = 'text';

  private written = '';
  private field: TextField | undefined;
  private stopFollowing: (() => void) | undefined;

  /** Set from code it tells nobody, and shows at once, also while the player is editing. */
  get text(): string {
    return this.written;
  }
  set text(value: string | undefined) {
    this.written = value ?? '';
    if (this.field && this.field.text !== this.written) this.field.text = this.written;
    this.show();
  }
  /** Whether nothing stands there, not even a word that is still being composed. */
  get isEmpty(): boolean {
    return !(this.field ?? this).text;
  }
  get isEditing(): boolean {
    return !!this.field;
  }

  override onLoad() {
    for (const type of ['touchStart', 'touchMove', 'touchCancel']) this.node.on(type, stop, this);
    this.node.on('touchEnd', this.onTouchEnd, this);
    this.show();
  }
  override onDisable() {
    // A hidden box says so in the next step, a destroyed one never.
    if (this.close()) this.scheduleOnce(this.announceEnd);
  }

  /** Begins to edit, as a tap does. */
  focus() {
    if (this.field || !openField || !this.enabled || !this.node.activeInTree) return;
    this.field = openField(this, {
      onInput: (text, isComposing) => this.onInput(text, isComposing),
      onEnter: () => this.onEnter(),
      onLeave: () => this.leave(),
    });
    this.stopFollowing = everyStep(() => this.follow());
    this.show();
  }

  private onTouchEnd(event: InputEvent) {
    event.stop();
    this.focus();
  }

  private onInput(text: string, isComposing: boolean) {
    if (isComposing) return this.show(!text);
    const before = this.written;
    // What code has set may be longer than what may be typed.
    this.text = text === before ? text : shorten(this.digitsOnly ? digitsOf(text) : text, this.maxLength);
    if (this.written === before) return;
    runActions(this.changes, this);
    this.node.emit('textChanged', this);
  }
  private onEnter() {
    this.node.emit('entered', this);
    this.leave();
  }
  private leave() {
    if (this.field) this.onInput(this.field.text, false);
    if (this.close()) this.announceEnd();
  }

  private follow() {
    if (this.isCovered()) this.leave();
    else this.field?.follow();
  }
  /** The page's field would show above a window that has opened over the box, and where the box is not drawn any more. */
  private isCovered(): boolean {
    const { x, y, width, height } = this.node.worldBox();
    const nodes = nodesAt({ x: x + width / 2, y: y + height / 2 }, TOUCH);
    const place = nodes.indexOf(this.node);
    // A window that is still growing out of nothing is no reason to stop.
    if (place < 0) return width > 0 && height > 0;
    return nodes.slice(0, place).some((node) => node.component(InputBlocker)?.enabled);
  }

  /** Answers whether the box was being edited. */
  private close(): boolean {
    const { field } = this;
    if (!field) return false;
    this.field = undefined;
    this.stopFollowing?.();
    field.close();
    this.show();
    return true;
  }
  private announceEnd() {
    runActions(this.ends, this);
    this.node.emit('ended', this);
  }

  private show(isEmpty = !this.written) {
    if (!this.life.loaded) return;
    this.label.text = this.written;
    this.label.node.active = !this.field;
    this.placeholder.node.active = isEmpty;
  }
}

const stop = (event: InputEvent) => event.stop();

/** Chinese input methods also write wide digits. */
const digitsOf = (text: string) => text.normalize('NFKC').replace(/\D/g, '');

/** Never leaves half of a character that takes two units. */
function shorten(text: string, most: number): string {
  if (text.length <= most) return text;
  const isSplit = text.charCodeAt(most - 1) >> 10 === 0xd800 >> 10;
  return text.slice(0, isSplit ? most - 1 : most);
}
