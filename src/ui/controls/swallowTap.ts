import type { InputEvent } from '#engine';

/** For the end of a long press, heard in the capture phase: nobody takes it for a tap. */
export function swallowTap(event: InputEvent) {
  event.stopImmediate();
  // A button under the finger would stay pressed.
  event.target?.emit('touchCancel', event);
}
