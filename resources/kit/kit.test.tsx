/*
 * Runs the kit's elements on the engine's stage and checks what a player would notice: word
 * colours, where children end up, window size and closing, and backdrop proportions. Blueprints go
 * through `show`, which instantiates them and hangs them in the shared `stage.world`; the tests
 * then change state or resize the stage and read the nodes back. Resources have to be served
 * before the first blueprint is built.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import {
  Animation,
  type Blueprint,
  Button,
  Component,
  instantiate,
  Label,
  Picture,
  ref,
  Sprite,
  stage,
  step,
  Toggle,
} from '#engine';
import { serveResources } from '#src/resources.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { Cover } from './backdrop.tsx';
import { colors } from './colors.ts';
import { Avatar, FullWindow, PrimaryButton, RedDot, Text, ToggleTab } from './index.ts';

beforeAll(serveResources);
// Nodes stay in the world and sizes stay changed at the end of a test, so the stage is reset
// before the next one.
beforeEach(() => stage.reset());

const show = (blueprint: Blueprint) => {
  const node = instantiate(blueprint);
  stage.world.addChild(node);
  return node;
};

test('the word on a button or tab follows its state', () => {
  const button = show(<PrimaryButton label="领取" disabled />);
  const word = button.componentBelow(Label);
  // The colour of an enabled button serves as the reference, so the test holds whatever that
  // colour is.
  const ink = show(<PrimaryButton label="领取" />).componentBelow(Label)?.color;
  expect(word?.color).not.toBe(ink);
  (button.component(Button) as Button).interactable = true;
  expect(word?.color).toBe(ink);

  const tab = show(<ToggleTab label="全部" />);
  expect(tab.componentBelow(Label)?.color).toBe(colors.quiet);
  (tab.component(Toggle) as Toggle).isOn = true;
  expect(tab.componentBelow(Label)?.color).toBe(colors.title);
});

test('what is written inside an avatar lies on it', () => {
  const avatar = (
    <Avatar head={ref(UserHeadComp)} level={ref(Label)}>
      <RedDot />
    </Avatar>
  );
  expect(show(avatar).find('face/redDot')).toBeDefined();
});

class Behaviour extends Component {}

test('a window fills the screen, holds its components itself and its nodes in the panel, and reports its way out', () => {
  stage.resize(2000, 900);
  const window = show(
    <FullWindow title="图鉴" onBack={[]}>
      <Behaviour />
      <Text name="inside" />
    </FullWindow>,
  );
  expect(window.width).toBe(2000);
  expect(window.component(Behaviour)).toBeDefined();
  expect(window.find('panel/inside')).toBeDefined();
  expect(window.find('panel')?.width).toBe(1940);

  let steps = 0;
  let isOver = false;
  window.on('finished', () => {
    isOver = true;
  });
  window.component(Animation)?.play('exit');
  // The limit of 100 ends the loop if `finished` never comes; the count then misses the expected
  // 12 and the test fails instead of hanging.
  while (!isOver && steps < 100) {
    step();
    steps++;
  }
  expect(steps).toBe(12);
});

test('a backdrop covers screens of any shape without distorting its picture', () => {
  const backdrop = show(
    <node>
      <Cover />
      <Sprite />
    </node>,
  );
  (backdrop.component(Sprite) as Sprite).picture = new Picture('', { url: '' }, 2000, 900);
  const sizes = [
    [1600, 900],
    [2400, 900],
    [1024, 768],
  ].map(([width, height]) => {
    stage.resize(width, height);
    return [backdrop.width, backdrop.height];
  });
  // The picture's ratio of 2000 to 900 has to survive. At 2400 wide it grows by 1.2 to 2400 by
  // 1080. The shape 1024 by 768 is 1600 by 1200 at width 1600, so height decides: 1200 / 900 ×
  // 2000 = 2666.67.
  expect(sizes).toEqual([
    [2000, 900],
    [2400, 1080],
    [expect.closeTo(2666.67), 1200],
  ]);
});
