import { host } from '../host/host.ts';

/** A phone in portrait; a tablet has room enough. */
const UPRIGHT = '(orientation: portrait) and (max-width: 600px)';

/** Shows a line over the game while a phone is held upright. Only in a page: an app holds the screen by itself. */
export function noteWhenUpright(text: string) {
  if (!host.isNative || host.calls) return;
  const note = document.createElement('div');
  note.textContent = text;
  note.style.cssText = `
    position: fixed; top: 12%; left: 0; right: 0; color: #ffe9b8; font: 22px / 1.6 gameSerif, serif;
    text-align: center; pointer-events: none`;
  const phone = matchMedia(UPRIGHT);
  const show = () => {
    note.hidden = !phone.matches;
  };
  phone.addEventListener('change', show);
  show();
  document.body.append(note);
}
