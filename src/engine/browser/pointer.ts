import type { Point } from '../core/geometry.ts';
import { type PointerReport, pushInput } from '../input/router.ts';
import { stage } from '../tree/stage.ts';

/** The bit in `buttons` of each button that the game knows. A finger is the left one. */
const BITS: Record<number, number> = { 0: 1, 2: 2 };
/** How many pixels one unit of the wheel is, by `deltaMode`: pixels, lines, pages. */
const WHEEL_UNITS = [1, 40, 800];

/** A place of the page in the screen's design space. */
export function designPlace(canvas: HTMLElement, { clientX, clientY }: { clientX: number; clientY: number }): Point {
  const { left, top, width, height } = canvas.getBoundingClientRect();
  return { x: (clientX - left - width / 2) / stage.scale, y: (top + height / 2 - clientY) / stage.scale };
}

/** Reports what mouse and finger do on the canvas, and keeps the browser from scrolling, zooming and opening its menu. */
export function listenToPointer(canvas: HTMLElement) {
  /** The one pointer that is down: others are ignored until it is lifted. */
  let owner: number | undefined;
  const held = new Set<number>();

  const report = (kind: PointerReport['kind'], event: PointerEvent, button = 0) =>
    pushInput({ kind, ...designPlace(canvas, event), button, isTouch: event.pointerType !== 'mouse' });

  const follow = (event: PointerEvent) => {
    if (owner !== undefined && event.pointerId !== owner) return;
    // A second button of the mouse comes as a move, and a release outside the browser doesn't come at all.
    for (const button of held) {
      if (event.buttons & BITS[button]) continue;
      held.delete(button);
      report(event.button === button && event.type !== 'pointercancel' ? 'up' : 'cancel', event, button);
    }
    if (event.buttons & BITS[event.button] && !held.has(event.button)) {
      held.add(event.button);
      // The rest of the touch comes here too, wherever it goes.
      canvas.setPointerCapture(event.pointerId);
      report('down', event, event.button);
    }
    if (event.button < 0 && (held.size || event.pointerType === 'mouse')) report('move', event);
    owner = held.size ? event.pointerId : undefined;
  };
  for (const type of ['pointerdown', 'pointermove', 'pointerup', 'pointercancel'] as const)
    canvas.addEventListener(type, follow);
  canvas.addEventListener('pointerleave', (event) => {
    if (owner === undefined && event.pointerType === 'mouse') report('leave', event);
  });

  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
  canvas.addEventListener(
    'wheel',
    (event) => {
      event.preventDefault();
      const unit = WHEEL_UNITS[event.deltaMode] / stage.scale;
      const wheel = { wheelX: event.deltaX * unit, wheelY: event.deltaY * unit };
      pushInput({ kind: 'wheel', ...designPlace(canvas, event), button: 0, isTouch: false, ...wheel });
    },
    { passive: false },
  );
}
