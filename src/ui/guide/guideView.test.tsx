/*
 * Plays steps of the tutorial with simulated touches and frames, and checks what clicks, which
 * step is current and where things stand. A fresh row of two buttons is put into the scene before
 * each test, and `clicks` gathers what they report. Most tests call `begin` to make the left
 * button the target of a step, while those about timed steps and speakers mostly call
 * `GameCore.showGuide` directly. Steps come from the real table unless `begin` changes them, so
 * the expected times and texts rest on its values.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { Component, host, instantiate, Label, Layout, type Node, RichText, stage, step } from '#engine';
import { PlainButton } from '#kit';
import { GuideConf } from '#src/data/config/guideConf.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { GuideConf as GuideStep } from '#src/data/config/sheets/guide.ts';
import { GuideComp } from '#src/data/player/guideComp.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuideClickType } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { finger, nodeNamed, pass, signIn, useGame } from '#src/testing.ts';
import { RuntimeImg } from '../runtime/runtimeImg.ts';

useGame();

class LifeWatch extends Component {
  /**
   * As fields, the mocks belong to one instance, so a test counts the calls of its own node alone.
   */
  override onEnable = vi.fn();
  override onDisable = vi.fn();
}

const progress = () => UserDataMgr.instance.guideData;
const overlay = () => stage.scene?.root.child('guide') as Node;
const isCovered = () => !!overlay().child('cover')?.activeInTree;

let row: Node;
let target: Node;
let neighbour: Node;
/** The names of the buttons that have clicked, each with the step that was current then. */
let clicks: string[];

beforeEach(() => {
  // The scene's own battle keeps out of this.
  vi.spyOn(GuideConf, 'getBattleGuideData').mockReturnValue(undefined);
  signIn('guide:1');
  // The row's left edge is at 100 - 220 = -120. Two buttons 202 wide and a gap of 36 fill its 440,
  // so the target's middle is at -120 + 101 = -19 and the neighbour's is 238 further right.
  row = instantiate(
    <node x={100} y={-100} width={440} height={66}>
      <Layout kind="row" spacing={36} />
      <PlainButton label="target" />
      <PlainButton label="neighbour" />
    </node>,
  );
  stage.scene?.root.insertChild(row, 2);
  step();
  [target, neighbour] = row.children;
  clicks = [];
  for (const button of row.children)
    button.on('click', () => clicks.push(`${button.name} ${progress().currentIndexedId}`));
});

/** The target's middle. */
const AT = { x: -19, y: -100 };
const beside = (x: number, y = 0) => ({ x: AT.x + x, y: AT.y + y });

/** Makes a step current whose target is the left button, for this test with other values. */
function begin(key: number, changes: Partial<GuideStep> = {}) {
  // Taken before the spy is set, or the mock would call itself without end.
  const real = GuideConf.getGuideDataByIndexedId;
  vi.spyOn(GuideConf, 'getGuideDataByIndexedId').mockImplementation((asked) =>
    asked === key ? { ...(real(key) as GuideStep), ...changes } : real(asked),
  );
  progress().checkAndAddGuide(target, key);
  progress().currentIndexedId = key;
  // Even a step without a delay is displayed by a scheduled call, so nothing is there to check
  // until time has passed.
  pass(0.05);
}

test('a lifted button clicks, goes back and ends the step, without a life step or a gap in its row', () => {
  const watch = target.addComponent(LifeWatch);
  const { x } = neighbour;
  begin(3001);
  expect([target.parent, target.siblingIndex, isCovered()]).toEqual([overlay(), 1, true]);
  // The neighbour has not moved up, so the lifted button's seat still fills its slot in the
  // layout.
  expect([target.x, target.y, neighbour.x]).toEqual([AT.x, AT.y, x]);
  finger.tap(neighbour);
  finger.drag(target, neighbour);
  expect([clicks, progress().currentIndexedId]).toEqual([[], 3001]);

  finger.tap(target);
  expect([row.children, target.toWorld({ x: 0, y: 0 }), overlay().active]).toEqual([[target, neighbour], AT, false]);
  finger.tap(target);
  // The first click still names 3001 because the overlay listens on the target after the button
  // itself. The second is a plain click with no overlay in the way.
  expect(clicks).toEqual(['target 3001', 'target 3002']);
  // The one enabling comes from `addComponent`; the way to the overlay and back must add none.
  expect([watch.onEnable.mock.calls.length, watch.onDisable.mock.calls.length]).toEqual([1, 0]);
});

test('a lifted button goes back when the overlay is hidden, and is lost with its parent', () => {
  begin(3001);
  GameCore.hideGuide();
  expect([target.parent, target.activeInTree]).toEqual([row, true]);
  GameCore.showGuide(3001, target);
  pass(0.05);
  // The button sits in the overlay at this moment, so it outlives its row for now: the tap can
  // still end the step, and only then is it gone.
  row.destroy();
  step();
  finger.tap(target);
  step();
  expect([target.isValid, progress().currentIndexedId]).toEqual([false, 3002]);
});

/**
 * A touch 24 to the left still hits this radius, since its square of 5 reaches to 19 from the
 * middle; one 21 to the right misses.
 */
const circle = { clickAreaType: GuideClickType.circle, clickArea: { radius: 20 } };
// The points lie close to the edges: half of 202 by 66 is 101 by 33, so (100, 32) is in and (0,
// 35) is out. The third hole starts at -20 + 50 = 30 from the middle and ends at 70, so it takes
// (69, 9) but not the middle itself.
test.each([
  ['its size', {}, beside(100, 32), beside(0, 35), true],
  ['its size, without a cover', { isTransparent: 1 }, beside(-100), beside(238), false],
  ['the size and place of the row', { clickArea: { x: 50, width: 40, height: 20 } }, beside(69, 9), AT, true],
  ['a circle', circle, beside(-24), beside(21), true],
] as const)('a hole of %s lets one touch both click and end the step', (_, changes, inside, outside, hasCover) => {
  begin(2003, changes);
  expect(isCovered()).toBe(hasCover);
  finger.tap(outside);
  // Neither of these would click.
  finger.drag(outside, inside);
  // A touch that has left the hole is spoilt: `isInHole` turns true again only when a new touch
  // starts.
  finger.press(inside);
  finger.move(outside);
  finger.release(inside);
  expect([clicks, progress().currentIndexedId]).toEqual([[], 2003]);
  finger.tap(inside);
  // Unlike a lifted button, this one clicks after the step has ended, as the overlay handles the
  // touch before it passes below. Hence 2004.
  expect([clicks, overlay().active]).toEqual([['target 2004'], false]);
});

// Step 2003 cuts a hole and 3001 lifts its button, so both ways of following are covered.
test.each([2003, 3001])('the opening of step %i follows a target that moves', (key) => {
  begin(key);
  row.y += 300;
  step();
  finger.tap(AT);
  expect(clicks).toEqual([]);
  finger.tap(beside(0, 300));
  expect(clicks).toHaveLength(1);
});

test('during its delay a step shows nothing and lets nothing through; if its target has gone, it gives way', () => {
  begin(4002);
  finger.tap(target);
  expect([overlay().active, isCovered(), clicks]).toEqual([true, false, []]);
  // The delay now runs out on a hidden target, and `display` hides the overlay instead of pointing
  // at it.
  row.active = false;
  pass(0.6);
  expect(overlay().active).toBe(false);
  row.active = true;
  // The step has started over, so its whole delay has to pass again.
  pass(0.65);
  expect([isCovered(), nodeNamed('focus').scaleX]).toEqual([true, 1.5]);
});

// The places are half the button plus a distance: 33 + 60 = 93 above and below, 101 + 50 = 151 at
// the sides.
test.each([
  [4, beside(0, 93), 0],
  [3, beside(0, -93), 180],
  [1, beside(151), -90],
  [2, beside(-151), 90],
])('an arrow of direction %i stands beside the target, the prompt below it', (arrowDirection, place, angle) => {
  begin(2015, { arrowDirection });
  const [arrow, prompt] = [nodeNamed('guideArrow'), nodeNamed('operateText')];
  expect([arrow.toWorld({ x: 0, y: 0 }), arrow.angle]).toEqual([place, angle]);
  expect(prompt.toWorld({ x: 0, y: 0 })).toEqual(beside(0, -126));
  expect(prompt.component(RichText)?.text).toContain('继续连击');
});

test.each([
  [-600, 260],
  [-600, 60],
  [-225, 60],
  [-600, 430],
  [780, -420],
])('with a target at %i, %i the dialog covers neither it nor its arrow, and the prompt stays on the screen', (x, y) => {
  // An enabled layout would move the target back into its row. With the row at 0, 0 the target's
  // position is also its place in the world.
  row.component(Layout)!.enabled = false;
  row.setPosition(0, 0);
  target.setPosition(x, y);
  // At 430 the upper edge of the screen, 450, is too near for an arrow above the target, so it
  // goes below.
  begin(2015, { dialogType: 1, dialog: '这套不错，保存下来。', arrowDirection: y > 400 ? 3 : 4 });
  pass(1);
  const edgesOf = (name: string) => {
    const { x, y, width, height } = nodeNamed(name).worldBox();
    return { left: x, right: x + width, bottom: y, top: y + height };
  };
  const [bubble, prompt] = ['bubble', 'operatePrompt'].map(edgesOf);
  for (const name of ['target', 'guideArrow']) {
    const { left, bottom, top } = edgesOf(name);
    expect(left > bubble.right || bottom > bubble.top || top < bubble.bottom, name).toBe(true);
  }
  // Half of a stage of 1600 by 900.
  expect([prompt.left >= -800, prompt.right <= 800, prompt.bottom >= -450, prompt.top <= 450]).not.toContain(false);
});

test('a step with a time ends after it, or at a touch that reaches nothing and is no double tap; either way once', () => {
  begin(2001);
  pass(2.9);
  expect([progress().currentIndexedId, isCovered()]).toEqual([2001, false]);
  pass(0.1);
  expect(progress().currentIndexedId).toBe(2002);
  GameCore.showGuide(2002);
  // The first tap falls within `DOUBLE_TAP_SECONDS` and is ignored; the second, at 0.4 seconds,
  // ends the step.
  pass(0.2);
  finger.tap(target);
  expect(progress().currentIndexedId).toBe(2002);
  pass(0.2);
  finger.tap(target);
  // Long enough for the step's own timer, which would move on to another step if the touch had not
  // cancelled it.
  pass(6);
  expect([progress().currentIndexedId, clicks, overlay().active]).toEqual([2003, [], false]);
});

test("the player's hero speaks from the left, the enemy from the right, a character a frame", () => {
  const spoken = vi.spyOn(AudioMgr.inst, 'playDub');
  const hero = HeroDataMgr.getHeroCard(progress().headHeroId ?? 0);
  const dialog = () => {
    const { text, visible } = nodeNamed('words').component(Label)!;
    return {
      x: nodeNamed('guideDialogView').x,
      avatar: nodeNamed('avatar').component(RuntimeImg)?.resName,
      words: text.slice(0, visible),
      height: nodeNamed('bubble').height,
    };
  };
  GameCore.showGuide(2001);
  for (let frame = 0; frame < 4; frame++) step();
  expect(dialog()).toEqual({ x: 800, avatar: 'guide/avatar/100003', words: '又来一', height: 100 });
  GameCore.showGuide(2002);
  pass(1);
  const words = GuideConf.getGuideDataByIndexedId(2002)?.dialog;
  expect(dialog()).toEqual({ x: -800, avatar: `guide/avatar/${hero?.Id}`, words, height: 3 * 35 + 30 });
  // An enemy's voice is named by the step alone, a hero's also by gender.
  expect(spoken.mock.calls.map(([voice]) => voice)).toEqual(['guide_2001', `guide_2002_${hero?.Gender}`]);
});

test('on a phone with a notch the speakers keep clear of it', () => {
  host.profile = 'phone';
  stage.resize(2000, 900);
  // Registered before the checks, so that the size is restored even if one fails.
  onTestFinished(() => stage.resize(1600, 900));
  const placeAt = (key: number) => {
    GameCore.showGuide(key);
    pass(0.05);
    return nodeNamed('guideDialogView').x;
  };
  // Half of 2000 is 1000, of which the notch takes 90 on either side.
  expect([2001, 2002].map(placeAt)).toEqual([910, -910]);
});

test('a step that the table lacks hides the overlay', () => {
  GameCore.showGuide(2099, target);
  pass(0.05);
  expect(overlay().active).toBe(false);
});

test('a target of the scene alone keeps still under a full-screen window; after the tutorial nothing is marked', () => {
  progress().checkAndAddGuide(target, 3001, true);
  step();
  GameCore.currentScene?.updateVisibility(GameCore.WIN_LAYER);
  progress().currentIndexedId = 3001;
  expect(overlay().active).toBe(false);
  progress().initGuide(9);
  // Needs a node that was never marked, and the target was marked above.
  progress().checkAndAddGuide(neighbour, 3001);
  expect(neighbour.component(GuideComp)).toBeUndefined();
});
