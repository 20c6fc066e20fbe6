/*
 * Opens the confirm dialog through `WinMgr` and checks its parts, its height and the answers it
 * gives. An answer runs in `handleClose`, when the dialog goes, and not at the tap, so the tests
 * let the closing clip pass before they look at callbacks. Whatever closes the dialog has to give
 * exactly one answer.
 */
import { expect, test, vi } from 'vitest';
import { host, Label, RichText } from '#engine';
import { enter, expectError, finger, nodeNamed, pass } from '#src/testing.ts';
import { useBareScene } from '#src/ui/testing.tsx';
import { WinMgr } from '../window/winMgr.ts';

useBareScene();

const CLIP = 0.3;

/**
 * Waits before the taps for the dialog to open and afterwards for it to close. Several names are
 * tapped without a pause between them, while the dialog is still there.
 */
function tap(...names: string[]) {
  pass(CLIP);
  for (const name of names) finger.tap(nodeNamed(name));
  pass(CLIP);
}
/**
 * Only labels that can be seen count. The question is a `RichText` and is not among them.
 */
const words = () =>
  WinMgr.lastPopup
    ?.componentsBelow(Label)
    .filter(({ node }) => node.activeInTree)
    .map(({ text }) => text);

test('it shows only the parts that are asked for', () => {
  WinMgr.showConfirm('好吗？');
  pass(CLIP);
  expect([WinMgr.lastPopupName, words(), nodeNamed('buttons').width]).toEqual(['confirmWin', ['提示', '确定'], 202]);
  expect(nodeNamed('content', WinMgr.lastPopup).component(RichText)?.text).toBe('<color=#E5CA8D>好吗？</color>');

  // Here the title and the cross are switched off, so "提示" is missing from the words and looking
  // for "close" throws.
  WinMgr.showConfirm('', { btnName: '买' }, { btnName: '不买' }, false, false, { toggleDesc: '不再提示' });
  pass(CLIP);
  expect([words(), nodeNamed('buttons').width]).toEqual([['不再提示', '不买', '买'], 440]);
  expect(() => nodeNamed('close', WinMgr.lastPopup)).toThrow();
});

// Ten lines and the box are 438 high, and with the 240 for title and buttons the panel becomes
// 678. Forty lines would need more than the limit of 740, so the panel stops there and the
// question is scaled into the remaining 500.
test.each([
  [1, 430, false],
  [10, 678, false],
  [40, 740, true],
])('%i lines lie between title and buttons', (lines, height, isSmaller) => {
  host.profile = 'phone';
  const text = Array(lines).fill('好吗？').join('\n');
  WinMgr.showConfirm(text, undefined, undefined, true, true, { toggleDesc: '不再提示' });
  pass(CLIP);
  const [heading, question, buttons] = ['heading', 'question', 'buttons'].map((name) => nodeNamed(name).worldBox());
  // y grows upwards and a box starts at its lower edge: the question's upper edge has to stay more
  // than 20 below the heading.
  expect(question.y + question.height).toBeLessThan(heading.y - 20);
  expect(question.y).toBeGreaterThan(buttons.y + buttons.height);
  expect([nodeNamed('panel').height, nodeNamed('question').scaleY < 1]).toEqual([height, isSmaller]);
});

test.each([
  ['the confirm button', () => tap('confirm'), 'yes'],
  ['the cancel button', () => tap('cancel'), 'no'],
  ['the cross', () => tap('close'), 'no'],
  ['the button that was pressed first', () => tap('confirm', 'confirm', 'cancel'), 'yes'],
  ['clearing all windows', () => WinMgr.clear(), 'no'],
  ['a change of scene', () => enter('bare'), 'no'],
])('%s answers once', (_, close, answer) => {
  const answers: string[] = [];
  const button = (btnName: string) => ({ btnName, callback: () => answers.push(btnName) });
  // Both buttons record their name in the same list, so a second answer, or one from the wrong
  // button, would show up.
  WinMgr.showConfirm('?', button('yes'), button('no'));
  close();
  expect([answers, WinMgr.hasPopup]).toEqual([[answer], false]);
});

test.each([
  ['asks again', () => WinMgr.showConfirm('really?'), true],
  ['clears all windows', () => WinMgr.clear(), false],
  ['throws', () => JSON.parse('?'), false],
])('an answer that %s runs once, on its receiver, and the dialog goes', (_, act, isAnotherOpen) => {
  expectError(/JSON/);
  const callback = vi.fn(act);
  const thisArg = {};
  const dialog = WinMgr.showConfirm('?', { btnName: 'yes', callback, thisArg });
  tap('confirm');
  // One entry means one call, and the entry is the `this` it was called with.
  expect(callback.mock.contexts).toEqual([thisArg]);
  // The old dialog has to go even if its answer throws. When the answer asks again, a window of
  // the same name is open, but it is the new one.
  expect([dialog?.isValid, WinMgr.isPopWin('confirmWin')]).toEqual([false, isAnotherOpen]);
});

test('the box tells each change', () => {
  const callback = vi.fn();
  WinMgr.showConfirm('?', undefined, undefined, true, true, { toggleDesc: '不再提示', callback });
  // The callback gets the state after the tap, so a box that starts empty tells true first.
  tap('checkBox', 'checkBox');
  expect(callback.mock.calls).toEqual([[true], [false]]);
});
