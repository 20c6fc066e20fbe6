import { finger } from '../input/testing.ts';
import { type EditBox, type FieldEvents, setTextFields } from './editBox.ts';

/** The text field of a page that isn't there: what the player does to it, and what the game writes into it. */
export const keyboard = {
  text: '',
  isOpen: false,
  events: undefined as unknown as FieldEvents,
  /** Replaces what stands in the field. */
  type(text: string, isComposing = false) {
    keyboard.text = text;
    keyboard.events.onInput(text, isComposing);
  },
};

/** From now on a tap on an edit box opens `keyboard`. */
export function connectKeyboard() {
  setTextFields((box, events) => {
    if (keyboard.isOpen) keyboard.events.onLeave();
    Object.assign(keyboard, { text: box.text, isOpen: true, events });
    return {
      get text() {
        return keyboard.text;
      },
      set text(value) {
        keyboard.text = value;
      },
      follow() {},
      close() {
        keyboard.isOpen = false;
      },
    };
  });
}

/** Enters a text as a player does: taps the box, types, and turns to something else. */
export function enterText(box: EditBox, text: string) {
  connectKeyboard();
  finger.tap(box.node);
  keyboard.type(text);
  keyboard.events.onLeave();
}
