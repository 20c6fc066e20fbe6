/*
 * Plays sequences of pointer events to `listenToPointer` on a bare event target and compares, as
 * one string, what listeners of the shared `input` router hear. Each case builds its own canvas
 * and list; the router outlives them. Order counts, and so does what is absent.
 */
import { expect, test } from 'vitest';
import type { InputEvent } from '../input/event.ts';
import { input } from '../input/router.ts';
import { step } from '../loop.ts';
import { listenToPointer } from './pointer.ts';

/**
 * `buttons` is the mask of those still down, 1 for button 0 and 2 for button 2; `button` is -1
 * when none changed.
 */
type Happening = [type: string, pointer: number, button: number, buttons: number, kind?: 'mouse' | 'touch'];

test.each<[string, Happening[], string]>([
  [
    'a second button while the first is down',
    [
      ['pointerdown', 1, 0, 1],
      ['pointermove', 1, 2, 3],
      ['pointermove', 1, 0, 2],
      ['pointerup', 1, 2, 0],
    ],
    'mouseDown 0, touchStart 0, mouseDown 2, mouseUp 0, touchEnd 0, mouseUp 2',
  ],
  [
    'a release that the browser has not seen',
    [
      ['pointerdown', 1, 0, 1],
      ['pointermove', 1, -1, 0],
      ['pointerdown', 1, 0, 1],
    ],
    'mouseDown 0, touchStart 0, touchCancel 0, mouseMove 0, mouseDown 0, touchStart 0',
  ],
  [
    'a second finger',
    [
      ['pointerdown', 1, 0, 1, 'touch'],
      ['pointerdown', 2, 0, 1, 'touch'],
      ['pointerup', 2, 0, 0, 'touch'],
      ['pointermove', 1, -1, 1, 'touch'],
      ['pointercancel', 1, 0, 0, 'touch'],
      ['pointerdown', 3, 0, 1, 'touch'],
    ],
    'touchStart 0, touchMove 0, touchCancel 0, touchStart 0',
  ],
])('%s', (_, happenings, reported) => {
  const canvas = Object.assign(new EventTarget(), {
    // Called on each press before it is reported: without it the handler would throw and no press
    // would be heard.
    setPointerCapture() {},
    getBoundingClientRect: () => ({ left: 0, top: 0, width: 1600, height: 900 }),
  });
  const owner = {};
  const heard: string[] = [];
  for (const type of ['touchStart', 'touchMove', 'touchEnd', 'touchCancel', 'mouseDown', 'mouseMove', 'mouseUp'])
    input.on(type, (event: InputEvent) => heard.push(`${type} ${event.button}`), owner);
  listenToPointer(canvas as unknown as HTMLElement);
  for (const [type, pointerId, button, buttons, pointerType = 'mouse'] of happenings) {
    const details = { pointerId, button, buttons, pointerType, clientX: 0, clientY: 0 };
    canvas.dispatchEvent(Object.assign(new Event(type), details));
  }
  step();
  // Done before the check, because a failing `expect` throws and would leave these listeners on
  // the router.
  input.removeAll(owner);
  expect(heard.join(', ')).toBe(reported);
});
