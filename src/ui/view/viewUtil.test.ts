/*
 * Drives the helpers of `ViewUtil` on a live stage with a clock that the tests move by hand.
 * `pass` advances the time, so a motion can be looked at halfway, one frame before its end and at
 * its end. The motion tests share the node that `beforeEach` puts on the stage; the later ones
 * resize the stage, build nodes of their own or only compare return values. `afterEach` sets the
 * size back to 1600 by 900, so that no test inherits the width of another.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { host, Label, Node, Sprite, stage } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { WidgetPlatform } from '#src/shell/view/widgetPlatform.ts';
import { pass, useGame } from '#src/testing.ts';
import { ViewUtil } from './viewUtil.ts';

useGame();

/**
 * One frame at 60 per second: the distance between "not yet" and "done" in the tests below.
 */
const STEP = 1 / 60;

let node: Node;
beforeEach(() => {
  node = new Node();
  stage.world.addChild(node);
});
afterEach(() => stage.resize(1600, 900));

describe('motion', () => {
  // For `fadeIn`, 0.2 s of waiting come before 0.4 s of fading. Half of the 0.6 s is therefore a
  // quarter of the fade: opacity 255 / 4 = 63.75, and a scale on its way from 2 to 1 stands at
  // 1.75.
  test.each<[string, number, (done: () => void) => void, object, object]>([
    [
      'fadeIn',
      0.6,
      (done) => ViewUtil.fadeIn(node, 0.2, 0.4, 2, 1, done),
      { opacity: 63.75, scaleY: 1.75 },
      { opacity: 255, scaleY: 1 },
    ],
    [
      'fadeOut',
      0.6,
      (done) => ViewUtil.fadeOut(node, 0, 0.6, 3, done),
      { opacity: 127.5, scaleY: 2 },
      { opacity: 0, scaleY: 3 },
    ],
    [
      'a banner',
      1,
      (done) => ViewUtil.tweenFadeInOut(node, 300, 0.7, done, undefined, 40),
      { x: 0, y: 40, opacity: 255 },
      { x: 300, y: 40, opacity: 0 },
    ],
  ])('%s takes %f s', (_, seconds, begin, halfWay, end) => {
    const done = vi.fn();
    begin(done);
    pass(seconds / 2);
    const nearly = Object.entries(halfWay).map(([key, value]) => [key, expect.closeTo(value)]);
    expect(node).toMatchObject(Object.fromEntries(nearly));
    // Stopping one frame short and then adding that frame pins the duration from both sides:
    // neither an early nor a late callback passes.
    pass(seconds / 2 - STEP);
    expect(done).not.toHaveBeenCalled();
    pass(STEP);
    expect(done).toHaveBeenCalledOnce();
    expect(node).toMatchObject(end);
  });

  test('a fade between equal scales leaves the scale alone', () => {
    node.setScale(0.5);
    ViewUtil.fadeIn(node);
    pass(1);
    expect(node.scaleX).toBe(0.5);
  });

  test('five shakes end after 0.9 s where they began; without a count it goes on', () => {
    node.setPosition(10, 20);
    // A shake is six steps, so five of them at 0.03 s a step take 5 * 6 * 0.03 = 0.9 s.
    ViewUtil.tweenShake(node, 2, 0.03, 5);
    pass(0.9 - STEP);
    expect(node.x).not.toBe(10);
    pass(STEP);
    expect(node).toMatchObject({ x: 10, y: 20 });
    pass(0.1);
    expect(node.x).toBe(10);
    expect(ViewUtil.tweenShake(node, 2, 0.05)).toMatchObject({ posx: 10, posy: 20 });
    // At 0.05 s a step a shake takes 0.3 s, so 30.1 s are 100 whole shakes and two steps more. An
    // error that grew with each shake would show in these offsets of 3.
    pass(30.1);
    expect(node).toMatchObject({ x: 13, y: 17 });
  });

  test('a trail flies in a bow for half a second, with a band behind it', () => {
    const target = new Node();
    stage.world.addChild(target);
    target.setPosition(500, 200);
    node.x = 100;
    // The position is copied on arrival, as the trail is gone from the node afterwards. `trail` is
    // declared only after the flight has begun, so a callback run inside `flyFunction` itself
    // would throw.
    const arrived = vi.fn(() => ({ x: trail.x, y: trail.y }));
    ViewUtil.flyFunction(node, target, arrived);
    const [trail] = node.children;
    pass(0.25);
    expect(trail).toMatchObject({ x: expect.closeTo(293.3, 1), y: expect.closeTo(75.7, 1) });
    // The pieces are placed relative to the trail, so -trail.x is the node's own origin: the band
    // reaches back to the start.
    const band = trail.children.filter(({ name, active }) => name === 'piece' && active);
    expect(Math.min(...band.map(({ x }) => x))).toBeCloseTo(-trail.x);
    pass(0.25 - STEP);
    expect(arrived).not.toHaveBeenCalled();
    pass(STEP);
    // The trail is a child of the node at x 100, so the target at 500 lies at 400 for it.
    expect(arrived).toHaveReturnedWith({ x: 400, y: 200 });
    expect(node.children).toEqual([]);
  });
});

describe('frames', () => {
  // At 1800 the value is about 0.512 of the way from narrow to wide: 90 * 0.512 = 46.1, and 125 +
  // 35 * 0.512 = 142.9. A narrow value above the wide one isn't used as the start: 10 * 0.512 =
  // 5.1.
  test.each([
    [1200, [90, 0], 0],
    [1800, [90, 0], 46.1],
    [2000, [90, 0], 90],
    [1800, [160, 125], 142.9],
    [1800, [10, 50], 5.1],
    [2400, [-5, 3], 0],
  ])('%i wide, the value between %j is %f', (width, [wide, narrow], value) => {
    stage.resize(width, 900);
    expect(ViewUtil.convertionNotchScreen(wide, narrow)).toBeCloseTo(value, 1);
  });

  test.each([
    ['phone', 1600, 20, 30],
    ['phone', 1790, 20, 30],
    ['phone', 2000, 110, 30],
    ['desktop', 2000, 0, 7],
  ] as const)('on a %s %i wide the margins are %i and %i from the first moment', (profile, width, left, top) => {
    host.profile = profile;
    stage.resize(width, 900);
    const corner = new Node();
    const widget = Object.assign(corner.addComponent(WidgetPlatform), { left: 20, top: 30, rightPc: 5, topPc: 7 });
    stage.world.addChild(corner);
    // The origin is the middle of the stage, so these sums turn the position into distances from
    // the left and upper edges.
    expect([corner.x + width / 2, 450 - corner.y, widget.right]).toEqual([left, top, undefined]);
    // A detour over a narrow stage must not add the extra margin twice: 20 + 90 has to come out as
    // 110 again, not 200.
    stage.resize(450, 900);
    stage.resize(width, 900);
    expect(widget.left).toBe(left);
  });
});

// An asked attribute of 0 or more beats the hero's own, and -1 asks for none. The picture names
// have to be spelled exactly as they are here.
test.each([
  [undefined, -1, 'stength speed intellect'],
  [0, -1, 'strenth_main speed intellect'],
  [0, 2, 'stength speed_main intellect'],
  [undefined, 1, 'stength speed intellect_main'],
])('a hero with the main attribute %s, asked for %i, shows %s', (MainStat, asked, names) => {
  // The spread makes a copy, so the shared hero table keeps its own `MainStat`.
  const hero = MainStat === undefined ? undefined : { ...HeroDataMgr.heroCards[0], MainStat };
  const [a, b, c] = [0, 1, 2].map(() => new Node().addComponent(Sprite));
  ViewUtil.updateAttriView(hero, a, undefined, b, undefined, c, undefined, asked);
  expect([a, b, c].map(({ picture }) => picture?.name).join(' ')).toBe(names);
});

test('the mark of an empty list carries its text', () => {
  const flag = ViewUtil.addNoFlag('暂无好友', node);
  expect([flag?.parent, flag?.componentBelow(Label)?.text]).toEqual([node, '暂无好友']);
});

// The calls are wrapped to run inside the test, after the hooks. In the third row the emoji is two
// UTF-16 units and counts 4, so the sum is 1 + 2 + 4 + 2 = 9.
test.each<[() => unknown, unknown]>([
  [() => ViewUtil.getRateStr(0, 0), '0'],
  [() => ViewUtil.getRateStr(2, 3), '66.7%'],
  [() => ViewUtil.countStringByte('a神😀\u0080'), 9],
  [() => ViewUtil.getDeckName({ id: 3, name: '', is_common: false }), '卡组3'],
  [() => ViewUtil.getDeckName({ id: 3, name: 'x', is_common: true }), '通用卡组'],
])('%s', (ask, answer) => expect(ask()).toEqual(answer));
