/*
 * Drives buttons, toggles, toggle groups and sliders with a simulated finger and mouse, and checks
 * what they announce and how they look. Handlers push words into the shared list `heard`; `taken`
 * joins and empties it, so an expectation covers only what has happened since the last call. The
 * stage and that list are reset before each test, and a tree is put on the stage by `show`.
 */
import { beforeEach, expect, test } from 'vitest';
import { Picture } from '../assets/asset.ts';
import type { InputEvent } from '../input/event.ts';
import { finger, mouse } from '../input/testing.ts';
import { call, ref } from '../prefab/blueprint.ts';
import { instantiate } from '../prefab/instantiate.ts';
import type { Children } from '../prefab/jsx-runtime.ts';
import { Component } from '../tree/component.ts';
import { Node } from '../tree/node.ts';
import { stage } from '../tree/stage.ts';
import { Sprite } from '../view/sprite.ts';
import { Button } from './button.ts';
import { ProgressBar } from './progressBar.ts';
import { Slider } from './slider.ts';
import { Toggle, ToggleGroup } from './toggle.ts';

const heard: string[] = [];
const taken = () => heard.splice(0).join(', ');

/** What prefabs wire controls to. */
class Panel extends Component {
  onClick(event: InputEvent, text?: string) {
    heard.push(`${event.type} ${text}`);
  }
  onToggle(toggle: Toggle, text?: string) {
    heard.push(`${toggle.isOn ? 'on' : 'off'} ${text}`);
  }
  onSlide(slider: Slider) {
    heard.push(slider.progress.toFixed(2));
  }
}
/**
 * Wired calls inside a `Box` reach its `Panel` through this one ref, so a test needs no panel of
 * its own.
 */
const panel = ref(Panel);
const Box = (p: { children: Children }) => (
  <node width={400} height={200}>
    <Panel ref={panel} />
    {p.children}
  </node>
);
const show = (root: Node) => {
  stage.world.addChild(root);
  return root;
};

beforeEach(() => {
  stage.reset();
  taken();
});

test('a touch that ends on a button clicks it and stays from the row around it', () => {
  // The override runs the button's own handling first, so "sound" comes after all that the click
  // has caused. It is also heard when there is no click.
  class Loud extends Button {
    protected override onTouchEnd(event: InputEvent) {
      super.onTouchEnd(event);
      heard.push('sound');
    }
  }
  const root = show(
    instantiate(
      <Box>
        <node width={100} height={40}>
          <Loud clicks={[call(panel, 'onClick', '1'), call(panel, 'onClick')]} />
        </node>
      </Box>,
    ),
  );
  const button = root.componentBelow(Button) as Button;
  button.node.on('click', (event: InputEvent) => heard.push(`click ${event.currentTarget === button.node}`));
  button.node.on('touchEnd', () => heard.push('beside'));
  root.on('touchEnd', () => heard.push('row'));
  // The last argument makes this a capture listener, which hears the touch before the button does.
  // The plain listener above it comes after the button in the order, and the button's
  // `event.stop()` keeps "row" out of every expected text.
  root.on('touchEnd', () => heard.push('capture'), undefined, true);

  finger.tap(button.node);
  // The wired calls run in the order of the list, and the one without a text gets undefined. Then
  // comes the node's own "click". "beside" shows that stopping an event does not silence other
  // listeners on the same node.
  expect(taken()).toBe('capture, touchEnd 1, touchEnd undefined, click true, sound, beside');
  // The button reaches only 20 above its centre, so a release at 60 is outside and raises no
  // "touchEnd", not even for the capture listener.
  finger.drag(button.node, { x: 0, y: 60 });
  expect(taken()).toBe('');
  button.interactable = false;
  finger.tap(button.node);
  // A disabled button still receives the touch and still stops it on its way to the row; only the
  // wired calls and "click" are left out.
  expect(taken()).toBe('capture, sound, beside');
});

test('a button shows its state by pictures, or by light and depth', () => {
  const [normal, hover, pressed, disabled] = ['normal', 'hover', 'pressed', 'disabled'].map(
    (name) => new Picture(name, { url: '' }, 10, 10),
  );
  const [drawn, plain, face] = [ref(Button), ref(Button), ref(Node)];
  const root = show(
    instantiate(
      <Box>
        <node x={-100} width={100} height={40}>
          <Button ref={drawn} interactable={false} />
          <Sprite />
        </node>
        <node x={100} width={100} height={40}>
          <Button ref={plain} face={face} />
          <Sprite tint={0xc86400} />
          <node ref={face} y={7} />
        </node>
      </Box>,
    ),
  );
  const [first, second] = root.componentsBelow(Button);
  const [sprite, tinted] = root.componentsBelow(Sprite);
  Object.assign(first, { normal, hover, pressed, disabled });
  // The button was created unusable, so once all four pictures are assigned the sprite already
  // shows "disabled". That is the first entry.
  const seen = [sprite.picture?.path];
  const note = () => seen.push(sprite.picture?.path);
  first.interactable = true;
  note();
  mouse.move(first.node);
  note();
  // Switching the node off ends a press but does not forget the mouse over it, hence the second
  // "hover" in the list.
  first.node.active = false;
  first.node.active = true;
  note();
  mouse.press(first.node);
  note();
  // The first button spans x from -150 to -50, so 0 is outside: the press and the hover both end
  // while the mouse button is still held.
  mouse.move({ x: 0, y: 0 });
  note();
  mouse.release();
  expect(seen).toEqual(['disabled', 'normal', 'hover', 'hover', 'pressed', 'normal']);
  // Without a picture for the disabled state the button keeps the one it has put there itself. As
  // soon as the game puts another on the sprite, the next update leaves that alone.
  first.disabled = undefined;
  first.interactable = false;
  expect(sprite.picture).toBe(normal);
  sprite.picture = pressed;
  first.interactable = false;
  expect(sprite.picture).toBe(pressed);

  const look = () => [tinted.tint, tinted.grey, second.face?.y];
  finger.press(second.node);
  // Darkening multiplies each channel by 0xcc / 0xff, which is 0.8: 200 becomes 160 (0xa0) and 100
  // becomes 80 (0x50). The face sinks by 2, from 7 to 5.
  expect(look()).toEqual([0xa05000, false, 5]);
  // Disabling in the middle of a press undoes tint and depth at once, without waiting for the
  // release.
  second.interactable = false;
  expect(look()).toEqual([0xc86400, true, 7]);
  finger.release();
  second.interactable = true;
  finger.press(second.node);
  // This is no longer the dark tint that the press has set, so the release keeps it and only lifts
  // the face.
  tinted.tint = 0x585858;
  finger.release();
  expect(look()).toEqual([0x585858, false, 7]);
});

test('a toggle announces every change, by tap or code, but neither its first state nor a quiet one', () => {
  const root = instantiate(
    <Box>
      <node width={100} height={40}>
        <Toggle checks={call(panel, 'onToggle', 'day 1')} isOn />
      </node>
    </Box>,
  );
  const toggle = root.componentBelow(Toggle) as Toggle;
  toggle.node.on('click', () => heard.push('click'));
  toggle.node.on('toggle', (which: Toggle) => heard.push(`toggle ${which.isOn}`));
  expect([toggle.isOn, taken()]).toEqual([true, '']);
  toggle.isOn = false;
  expect(taken()).toBe('off day 1, toggle false');
  show(root);
  // The quiet change says nothing, and the assignment after it finds the toggle on already, so
  // there is no change to announce.
  toggle.setQuietly(true);
  toggle.isOn = true;
  expect(taken()).toBe('');
  finger.tap(toggle.node);
  expect(taken()).toBe('click, off day 1, toggle false');
});

test('of a group one toggle is on; the others have gone off when its event comes', () => {
  const Choice = (p: { x: number; isOn?: boolean }) => (
    <node x={p.x} width={100} height={40}>
      <Toggle isOn={p.isOn} />
    </node>
  );
  const root = show(
    instantiate(
      <node>
        <ToggleGroup />
        <Choice x={-100} />
        <Choice x={100} />
      </node>,
    ),
  );
  const group = root.component(ToggleGroup) as ToggleGroup;
  const [first, second] = group.toggles;
  const state = () => `${group.toggles.map((toggle) => Number(toggle.isOn))}`;
  // Records the state of the whole group at the moment of the event. A toggle that the group
  // switches off would add an entry of its own if it raised the event; none appears.
  for (const { node } of group.toggles) node.on('toggle', () => heard.push(state()));
  finger.tap(first.node);
  finger.tap(second.node);
  // The second tap on the chosen toggle adds nothing: two entries for three taps, as one toggle
  // has to stay on.
  finger.tap(second.node);
  expect(taken()).toBe('1,0, 0,1');
  // A toggle that arrives switched on takes the choice from the second one, and neither of the two
  // listening toggles raises an event.
  root.addChild(instantiate(<Choice x={0} isOn />));
  expect([state(), taken()]).toEqual(['0,0,1', '']);
  finger.tap(second.node);
  expect(taken()).toBe('0,1,0');
  // Now a tap on the chosen toggle may switch it off, which leaves `chosen` undefined.
  group.allowsNone = true;
  finger.tap(second.node);
  expect([taken(), group.chosen]).toEqual(['0,0,0', undefined]);
});

test('a slider follows drags of its bar and its handle, and only these raise its event', () => {
  const [handle, bar, fill] = [ref(Node), ref(ProgressBar), ref(Sprite)];
  const root = show(
    instantiate(
      <Box>
        <node width={200} height={20} anchorX={0}>
          <Slider handle={handle} bar={bar} slides={call(panel, 'onSlide')} progress={0.5} />
          <ProgressBar ref={bar} bar={fill} />
          <node anchorX={0} height={20}>
            <Sprite ref={fill} />
          </node>
          <node ref={handle} width={30} height={30}>
            <Button interactable={false} />
          </node>
        </node>
      </Box>,
    ),
  );
  const slider = root.componentBelow(Slider) as Slider;
  const look = () => [slider.progress, slider.handle.x, slider.bar?.bar.node.width];
  // Acts like a list around the slider that claims a touch once it moves more than 10 up or down.
  root.on('touchMove', (event: InputEvent) => Math.abs(event.delta.y) > 10 && event.takeOver(), undefined, true);
  expect([look(), taken()]).toEqual([[0.5, 100, 100], '']);

  // The touch begins on the handle at x 100, which gives 0.50, and ends at 150 of 200, which gives
  // 0.75. The disabled button on the handle stops its touches, yet the slider follows.
  finger.drag(slider.handle, { x: 150, y: 0 }, 1);
  expect([look(), taken()]).toEqual([[0.75, 150, 150], '0.50, 0.75']);
  finger.press({ x: 20, y: 0 });
  finger.move({ x: 40, y: 5 });
  // This move goes 85 upwards, far beyond the 10 of the listener above, and still the slider keeps
  // the touch. 400 lies past the end of the bar, so progress stays at 1.
  finger.move({ x: 400, y: 90 });
  finger.release();
  expect([look(), taken()]).toEqual([[1, 200, 200], '0.10, 0.20, 1.00']);
  // Set from code, progress is held at 0 as well, and no event is raised.
  slider.progress = -3;
  slider.node.width = 100;
  expect([look(), taken()]).toEqual([[0, 0, 0], '']);
});
