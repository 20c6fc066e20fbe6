/*
 * Edits one `EditBox` through a simulated keyboard that takes the place of the page's text field.
 * Each test begins with a new box that holds one character and accepts five. The box's events are
 * collected in `heard` with the text it had at that moment, and `step` lets the checks run that a
 * box makes while it is edited.
 */
import { beforeEach, expect, test } from 'vitest';
import { InputBlocker } from '../input/blocker.ts';
import { pushInput } from '../input/router.ts';
import { finger } from '../input/testing.ts';
import { step } from '../loop.ts';
import { ref } from '../prefab/blueprint.ts';
import { instantiate } from '../prefab/instantiate.ts';
import { Label } from '../text/label.ts';
import type { Node } from '../tree/node.ts';
import { stage } from '../tree/stage.ts';
import { EditBox, editTapped } from './editBox.ts';
import { connectKeyboard, enterText, keyboard } from './testing.ts';

const heard: string[] = [];
const taken = () => heard.splice(0).join(', ');
let box: EditBox;

beforeEach(() => {
  stage.reset();
  taken();
  connectKeyboard();
  // `keyboard` is shared by all tests, and some of them end with it open.
  keyboard.isOpen = false;
  const [label, placeholder] = [ref(Label), ref(Label)];
  const root = instantiate(
    <node width={200} height={40}>
      <EditBox label={label} placeholder={placeholder} maxLength={5} text="旧" />
      <node>
        <Label ref={label} />
      </node>
      <node>
        <Label ref={placeholder} text="请输入昵称" />
      </node>
    </node>,
  );
  box = root.component(EditBox) as EditBox;
  for (const name of ['textChanged', 'entered', 'ended'])
    root.on(name, (which: EditBox) => heard.push(`${name} ${which.text}`));
  stage.world.addChild(root);
});

/** What is drawn: the text, the placeholder. */
const drawn = () => [box.label, box.placeholder].map((label) => (label.node.active ? label.text : '')).join('|');

test('what the player types is announced once it is a text, what code sets never', () => {
  expect(drawn()).toBe('旧|');
  box.text = '';
  expect(drawn()).toBe('|请输入昵称');
  finger.tap(box.node);
  expect([keyboard.isOpen, drawn()]).toEqual([true, '|请输入昵称']);
  // A word still being composed hides the placeholder but is not yet the box's text, so nothing is
  // announced.
  keyboard.type('ni', true);
  expect([taken(), drawn()]).toEqual(['', '|']);
  keyboard.type('你');
  keyboard.type('你');
  expect(taken()).toBe('textChanged 你');
  box.text = '好';
  expect([taken(), keyboard.text]).toEqual(['', '好']);

  // Registered after the listener that fills `heard`, so "999" is noted before this handler
  // replaces it. The new text must reach the open keyboard too.
  box.node.on('textChanged', () => {
    box.text = '5';
  });
  keyboard.type('999');
  expect([taken(), keyboard.text, box.text]).toEqual(['textChanged 999', '5', '5']);
  keyboard.events.onEnter();
  expect([taken(), keyboard.isOpen, drawn()]).toEqual(['entered 5, ended 5', false, '5|']);
  // Seven characters, two more than may be typed. Handed back unchanged by the keyboard, the text
  // is neither cut nor announced as a change.
  box.text = '比能输入的更长';
  enterText(box, box.text);
  expect(taken()).toBe('ended 比能输入的更长');
});

// The limit counts UTF-16 units. Three emoji take six, and a cut at five would split the third, so
// only two remain, four units long.
test.each([
  ['五个字以内吧', 5, '五个字以内'],
  ['😀😀😀', 5, '😀😀'],
  ['一二三', 2, '一二'],
])('no more is typed than fits: %s in %i', (typed, most, kept) => {
  box.maxLength = most;
  finger.tap(box.node);
  keyboard.type(typed);
  expect([box.text, keyboard.text]).toEqual([kept, kept]);
});

test('a box for digits drops the rest before it counts, and reads wide digits', () => {
  box.digitsOnly = true;
  finger.tap(box.node);
  // The wide ２ is read as 2 and 四 is dropped, which leaves 123456, cut to five. Counting before
  // dropping would leave only 12.
  keyboard.type('-1e２. 3四456');
  expect([box.text, keyboard.text]).toEqual(['12345', '12345']);
});

// A disabled or hidden box closes at once and says "ended" in the next step; a destroyed one has
// no next step. The last two cases are noticed by the check in each step.
test.each([
  ['disabled', () => Object.assign(box, { enabled: false }), 'ended 旧'],
  ['hidden', () => Object.assign(box.node, { active: false }), 'ended 旧'],
  ['destroyed', () => box.node.destroy(), ''],
  ['left out by the camera', () => Object.assign(stage, { cameraMask: 0 }), 'ended 旧'],
  ['covered by a window', () => cover().addComponent(InputBlocker), 'ended 旧'],
])('editing ends when the box is %s', (_, end, said) => {
  box.focus();
  step();
  expect(keyboard.isOpen).toBe(true);
  end();
  step();
  expect([keyboard.isOpen, taken()]).toEqual([false, said]);
});
const cover = (): Node => {
  const node = instantiate(<node width={900} height={900} />);
  stage.world.addChild(node);
  return node;
};

// The box reaches from -100 to 100, so 90 hits it and 110 misses. `press` only queues the input;
// no step has handled it when `editTapped` is asked.
test('a tap opens the keyboard inside the event of its release, also when no step has seen the press yet', () => {
  const press = () => pushInput({ kind: 'down', x: 90, y: 0, button: 0, isTouch: true });
  press();
  expect([editTapped({ x: 110, y: 0 }), keyboard.isOpen]).toEqual([false, false]);
  expect([editTapped({ x: 90, y: 0 }), keyboard.isOpen]).toEqual([true, true]);
  keyboard.events.onLeave();
  step();
  expect(editTapped({ x: 90, y: 0 })).toBe(true);
  keyboard.events.onLeave();
  listen(cover());
  press();
  expect(editTapped({ x: 90, y: 0 })).toBe(false);
});
const listen = (node: Node) => node.on('touchStart', () => {});
