import {
  type EditBox,
  type Expected,
  editTapped,
  type FieldEvents,
  setTextFields,
  type TextField,
} from '../controls/editBox.ts';
import { colorText } from '../core/color.ts';
import { host } from '../host/host.ts';
import { localBox, worldMatrix } from '../tree/space.ts';
import { stage } from '../tree/stage.ts';
import { designPlace } from './pointer.ts';

/** The keyboard of a phone for each, and what it may fill in by itself. */
const KEYBOARDS: Record<Expected, Partial<HTMLInputElement>> = {
  text: {},
  number: { inputMode: 'numeric' },
  phoneNumber: { inputMode: 'tel', autocomplete: 'tel' },
  smsCode: { inputMode: 'numeric', autocomplete: 'one-time-code' },
};
/** Behind a text that a keyboard has lifted out of its box. */
const GROUND = '#10131c';
/** Milliseconds until a phone's keyboard has gone. */
const KEYBOARD_LEAVES = 500;

/** Lets players type into the boxes of the canvas: through a real input, for the sake of input methods and keyboards. */
export function startTextEntry(canvas: HTMLElement) {
  setTextFields((box, events) => openField(canvas, box, events));
  canvas.addEventListener('mouseup', (event) => {
    if (event.button === 0) editTapped(designPlace(canvas, event));
  });
  canvas.addEventListener(
    'touchend',
    (event) => {
      // Otherwise the browser makes a late press of the mouse out of it, which takes the focus away again.
      // A page that has been too slow to answer is not asked any more.
      if (event.cancelable) event.preventDefault();
      if (editTapped(designPlace(canvas, event.changedTouches[0]))) return;
      if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    },
    { passive: false },
  );
}

function openField(canvas: HTMLElement, box: EditBox, events: FieldEvents): TextField {
  const element = document.createElement(box.multiline ? 'textarea' : 'input');
  element.value = box.text;
  element.autocomplete = 'off';
  element.spellcheck = false;
  element.enterKeyHint = box.node.listens('entered') ? 'send' : 'done';
  Object.assign(element, KEYBOARDS[box.digitsOnly ? 'number' : box.expects]);

  const listening = new AbortController();
  const on = <K extends keyof HTMLElementEventMap>(type: K, handler: (event: HTMLElementEventMap[K]) => void) =>
    (element as HTMLElement).addEventListener(type, handler, { signal: listening.signal });
  on('input', (event) => events.onInput(element.value, (event as InputEvent).isComposing));
  on('compositionend', () => events.onInput(element.value, false));
  on('keydown', (event) => {
    // 229: this key belongs to the input method, which some browsers say only so.
    if (event.key !== 'Enter' || event.isComposing || event.keyCode === 229 || box.multiline) return;
    event.preventDefault();
    events.onEnter();
  });
  on('blur', () => {
    // Whoever only looks at another window comes back to the field.
    if (document.activeElement !== element) events.onLeave();
  });

  // Some phones make the page lower for their keyboard: the game keeps its size behind it, unless the phone is turned.
  const pageWidth = innerWidth;
  const height = host.isNative ? `${canvas.clientHeight}px` : '100%';
  let look = '';
  const follow = () => {
    canvas.style.height = innerWidth === pageWidth ? height : '100%';
    const now = styleOf(canvas, box);
    if (now !== look) element.style.cssText = now;
    look = now;
    if (Number.isFinite(box.maxLength)) element.maxLength = box.maxLength;
    else element.removeAttribute('maxlength');
  };
  follow();
  document.body.append(element);
  // With a scroll, as iPhones don't show a field beside their keyboard otherwise.
  element.focus();
  element.setSelectionRange(element.value.length, element.value.length);

  return {
    get text() {
      return element.value;
    },
    set text(value) {
      element.value = value;
    },
    follow,
    close() {
      listening.abort();
      element.remove();
      if (host.isNative) fillPageLater(canvas);
    },
  };
}

/** Once a phone's keyboard has gone, and no other field has called it back. */
function fillPageLater(canvas: HTMLElement) {
  setTimeout(() => {
    if (document.activeElement?.matches('input, textarea')) return;
    canvas.style.height = '100%';
    // Some browsers leave the page where they have moved it.
    scrollTo(0, 0);
  }, KEYBOARD_LEAVES);
}

/** The element covers the box's node, and its text stands where the label has it; but never below a keyboard's edge. */
function styleOf(canvas: HTMLElement, { node, label }: EditBox): string {
  const outer = localBox(node);
  const inner = localBox(label.node);
  const start = node.toLocal(label.node.toWorld({ x: inner.x, y: inner.y + inner.height }));
  const end = node.toLocal(label.node.toWorld({ x: inner.x + inner.width, y: inner.y }));
  const top = outer.y + outer.height;
  const padding = [top - start.y, outer.x + outer.width - end.x, end.y - outer.y, start.x - outer.x];

  // From the element's own pixels, y down from its corner, to those of the page.
  const { a, b, c, d, tx, ty } = worldMatrix(node);
  const { left, top: above, width, height } = canvas.getBoundingClientRect();
  const { scale } = stage;
  const x = left + width / 2 + scale * (a * outer.x + c * top + tx);
  const y = above + height / 2 - scale * (b * outer.x + d * top + ty);
  const { offsetTop = 0, height: seen = innerHeight } = visualViewport ?? {};
  const tall = Math.min(outer.height, seen / (scale * d));
  const lowest = offsetTop + seen - scale * d * tall;
  const isLifted = y > lowest + 1;
  const matrix = [scale * a, -scale * b, -scale * c, scale * d, x, isLifted ? lowest : y];

  return `
    position: fixed; left: 0; top: 0; margin: 0; border: 0; outline: 0; box-sizing: border-box; resize: none;
    width: ${outer.width}px; height: ${tall}px; padding: ${padding.map((side) => `${side}px`).join(' ')};
    transform-origin: 0 0; transform: matrix(${matrix}); background: ${isLifted ? GROUND : 'none'}; color: ${colorText(label.color)};
    font: ${label.bold ? 'bold ' : ''}${label.size}px / ${label.lineHeight}px gameSerif, serif;
    text-align: ${label.align}; -webkit-user-select: text; user-select: text; touch-action: auto`;
}
