/*
 * Drives the input controls as a player would and checks both what they show and what they
 * announce. `show` puts an element on screen and returns its component, `hear` collects the
 * arguments of each event from then on, and `pass` lets time go by. Where a control takes orders
 * from code as well, the tests set its properties directly and compare the two routes.
 */
import { expect, test } from 'vitest';
import { assets, Component, call, ref, Sprite } from '#engine';
import { Counter, colors, DropDown, PrimaryButton, ScrollList, TickBox } from '#kit';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { finger, mouse, nodeNamed, pass, useGame } from '#src/testing.ts';
import { hear, show, spyOnClicks } from '#src/ui/testing.tsx';
import { ListViewCtrl } from '../lists/listViewCtrl.ts';
import { CheckBox } from './checkBox.ts';
import { ClickComponet } from './clickComponet.ts';
import { ComboBox } from './comboBox.ts';
import { CommonBtn } from './commonBtn.ts';
import { CountSelect } from './countSelect.ts';
import { SecondTapGuard } from './secondTapGuard.ts';

useGame();

const ELSEWHERE = { x: 700, y: 400 };

// The last two columns count clicks and sounds. `CommonBtn` makes its sound inside `click`, so a
// disabled button gives neither, while a silent one still reports the click.
test.each([
  ['a button', <PrimaryButton label="好" />, 1, 1],
  ['a silent one', <PrimaryButton label="好" silent />, 1, 0],
  ['a disabled one', <PrimaryButton label="好" disabled />, 0, 0],
])('a tap on %s', (_, element, clicks, sounds) => {
  const button = show(element, CommonBtn);
  const [heard, sounded] = [hear(button, 'click'), spyOnClicks()];
  finger.tap(button.node);
  expect([heard.length, sounded.mock.calls.length]).toEqual([clicks, sounds]);
});

test('a disabled button has a grey word, and gets back the colour that it was given last', () => {
  const button = show(<PrimaryButton label="好" />, CommonBtn);
  const colorWhen = (interactable: boolean) => Object.assign(button, { interactable }).label?.color;
  const ink = button.label?.color;
  const { text_gray, btn_yellow5 } = GameStyles;
  // Disabling twice matters: the second time the word is already grey, and that grey must not be
  // kept as the button's own colour.
  expect([false, false, true].map(colorWhen)).toEqual([text_gray, text_gray, ink]);
  colorWhen(false);
  button.labelColor = '#123456';
  expect(colorWhen(true)).toBe(0x123456);

  // Without `grayScale` the word keeps the style's colour on a disabled button. The second `init`
  // takes back the first shift before adding its own, 5 + 5 - 5, so the word stays at 5.
  const style = { ...btn_yellow5, grayScale: false, labelOffsetX: 5 };
  button.init(style);
  button.init(style);
  expect(button.node.componentBelow(Sprite)?.picture).toBe(assets.get(style.normal, 'picture'));
  expect([colorWhen(false), button.label?.size, button.label?.node.x]).toEqual([style.labelColor, 24, 5]);
});

test('after its rest a button is as its owner wants it by then', () => {
  const button = show(<PrimaryButton label="好" />, CommonBtn);
  const usable = [true, false].map((isWanted) => {
    button.interactable = true;
    button.rest();
    button.interactable = isWanted;
    const states = [button.interactable];
    // Longer than the 0.3 seconds of a default rest.
    pass(1);
    return [...states, button.interactable];
  });
  expect(usable).toEqual([
    [false, true],
    [false, false],
  ]);
});

test('a check box reports taps on its word too, and changes only when it is told to', () => {
  const box = show(<TickBox label="已拥有" />, CheckBox);
  const heard = hear(box, 'click');
  const look = () => [box.selectedNode.active, box.labelNode?.color];
  finger.tap(box.labelNode?.node ?? ELSEWHERE);
  expect([heard.length, look()]).toEqual([1, [false, colors.soft]]);
  box.selected = true;
  expect(look()).toEqual([true, colors.title]);
});

const QUALITIES = ['全部', '普通', '稀有'].map((label, value) => ({ label, value }));

test('a drop-down announces changes, and the next release closes it wherever that is', () => {
  const combo = show(<DropDown />, ComboBox);
  const heard = hear(combo, 'selectedChanged');
  combo.init('品质', QUALITIES);
  expect([heard, combo.selectedLabel.text]).toEqual([[[0]], '品质  全部']);
  const isOpenAfter = (name: string) => {
    mouse.tap(name ? nodeNamed(name) : ELSEWHERE);
    return combo.box.active;
  };
  // An empty name taps beside the list. Taps with an even index find it closed and open it; the
  // odd ones close it by the title, from elsewhere or by a choice. Choosing 全部 again announces
  // nothing, as 0 is already selected, so 2 is the one value that follows.
  const taps = ['title', 'title', 'title', '', 'title', '全部', 'title', '稀有'];
  expect(taps.map(isOpenAfter)).toEqual(taps.map((_, i) => i % 2 === 0));
  expect([heard.flat(), combo.selectedLabel.text]).toEqual([[0, 2], '品质  稀有']);

  isOpenAfter('title');
  mouse.move(nodeNamed('普通'));
  expect(combo.rolloverBg.y).toBe(nodeNamed('普通').y);
  // No entry has this value, so the title stands alone.
  combo.selectedValue = 9;
  expect(combo.selectedLabel.text).toBe('品质');
});

// Entries are 40 high and start at -3. The panel adds the height of one entry, the distance of the
// last and a margin of 3: 40 + 83 + 3 = 126 downwards, 40 + 77 + 3 = 120 upwards.
test.each([
  [true, [-3, -43, -83], 126],
  [false, [-3, 37, 77], 120],
])('entries that go down (%s) lie at %o in a panel of %i, also when the same list comes again', (down, ys, height) => {
  const combo = Object.assign(show(<DropDown />, ComboBox), { topToBottom: down });
  combo.rolloverBg.height = 40;
  combo.init('品质', QUALITIES);
  combo.init('品质', QUALITIES);
  expect([QUALITIES.map(({ label }) => combo.box.child(label)?.y), combo.box.height]).toEqual([ys, height]);
});

function counterOf(num: number, max?: number) {
  const counter = Object.assign(show(<Counter />, CountSelect), { numStep: 10, num, max });
  // Listening starts after the setup, so the first change of `num` isn't counted.
  return { counter, heard: hear(counter, 'valueChanged') };
}

// At the limit the three upward buttons are off. In the second row 5 - 10 is raised to 1, where
// `reduce` and `min` are off in turn. Without a limit, `max` chooses the present number, which
// announces nothing.
test.each([
  [5, 5, 'add addStep max', []],
  [5, 5, 'reduceStep reduce min add max reduce', [1, 2, 5, 4]],
  [1, undefined, 'addStep max add', [11, 12]],
])('from %i of at most %s, %s announce %o', (num, max, keys, announced) => {
  const { heard } = counterOf(num, max);
  for (const key of keys.split(' ')) finger.tap(nodeNamed(key));
  expect(heard.flat()).toEqual(announced);
});

// A number other than 9 is announced even when the limits turn it back into 9, as with 99. "09"
// equals 9 and is merely rewritten, and what is no whole number falls back to 9. The empty field
// stays empty.
test.each([
  ['7', '7', [7]],
  ['99', '9', [9]],
  ['0', '1', [1]],
  ['09', '9', []],
  ['3x', '9', []],
  ['2.5', '9', []],
  ['', '', []],
])('"%s" written over 9 of at most 9 reads "%s" and announces %o', (text, shown, announced) => {
  const { counter, heard } = counterOf(9, 9);
  counter.countInput.text = text;
  counter.inputChanged();
  expect([counter.countInput.text, heard.flat()]).toEqual([shown, announced]);
});

// The flags stand for reducing, writing and adding. With a limit of 1 the number is at both ends,
// so even the field is off.
test.each([
  [9, '5', [true, true, true]],
  [3, '3', [true, true, false]],
  [1, '1', [false, false, false]],
  [0, '0', [true, true, false]],
])('a limit of %i makes "%s" of 5 without a word', (max, text, usable) => {
  const { counter, heard } = counterOf(5);
  counter.max = max;
  const { reduceNode, reduceStepNode, countInput, addNode, addStepNode } = counter;
  expect([countInput.text, heard]).toEqual([text, []]);
  expect([reduceNode.interactable, countInput.enabled, addNode.interactable]).toEqual(usable);
  expect([reduceStepNode.interactable, addStepNode.interactable]).toEqual([usable[0], usable[2]]);
});

class Told extends Component {
  all: string[] = [];
  onPress({ customEventData }: { customEventData: string }) {
    this.all.push(customEventData);
  }
}

test.each([
  [0.25, ['end', 'end by code']],
  [1, ['long', 'long by code', 'end', 'end by code']],
])('a press of %f seconds calls %o, each time', (seconds, calls) => {
  const told = ref(Told);
  const click = show(
    <node width={100} height={100}>
      <Told ref={told} />
      <ClickComponet mLongCallback={call(told, 'onPress', 'long')} mEndCallback={call(told, 'onPress', 'end')} />
    </node>,
    ClickComponet,
  );
  const { all } = click.node.component(Told) as Told;
  // Both kinds of callback push into one array, so the check also covers their order: wired
  // methods come before those set by code.
  click.LongPress = new HandlerData(all.push, all, ['long by code']);
  click.endCallback = new HandlerData(all.push, all, ['end by code']);
  for (const place of [click.node, ELSEWHERE]) {
    finger.press(click.node);
    pass(seconds);
    finger.release(place);
    // Emptied in place, because the callbacks hold on to this very array for the second press.
    expect(all.splice(0)).toEqual(calls);
  }
});

test('a list that is flicked while its guard is closed comes free again', () => {
  const { scrollView } = show(
    <ScrollList>
      <SecondTapGuard />
    </ScrollList>,
    ListViewCtrl,
  );
  finger.drag({ x: 0, y: 0 }, { x: 0, y: 90 });
  expect(scrollView.isScrolling).toBe(false);
});
