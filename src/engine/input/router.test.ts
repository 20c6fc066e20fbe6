/*
 * Plays finger and mouse input against small trees of boxes and checks which nodes hear which
 * events, in what order. Boxes are put on the stage, `listen` writes what each hears into the
 * shared list `heard`, and `taken` returns that list as one text and empties it. Each expectation
 * therefore covers only what came since the last call of `taken`, so a call left out or added
 * shifts what the next one sees. The cases go from hit testing through the life of a touch to the
 * mouse with its hover and wheel.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { step } from '../loop.ts';
import { Node } from '../tree/node.ts';
import { stage } from '../tree/stage.ts';
import { Graphics } from '../view/graphics.ts';
import { Mask } from '../view/mask.ts';
import { InputBlocker } from './blocker.ts';
import type { InputEvent, InputEventType } from './event.ts';
import { input } from './router.ts';
import { finger, mouse } from './testing.ts';

const TOUCHES: InputEventType[] = ['touchStart', 'touchMove', 'touchEnd', 'touchCancel'];
const PRESSES: InputEventType[] = ['mouseDown', 'mouseUp'];
const HOVERS: InputEventType[] = ['mouseEnter', 'mouseLeave'];

const heard: string[] = [];
const taken = () => heard.splice(0).join(', ');

beforeEach(() => {
  // Both leftovers have to go: boxes of an earlier test would be hit, and a failed expectation can
  // leave notes in `heard`.
  stage.reset();
  taken();
});

/** A node of 100 × 100 unless told otherwise, on the stage unless it has another parent. */
function box(name: string, more: Partial<Node> = {}, parent = stage.world): Node {
  const node = Object.assign(new Node(name), { width: 100, height: 100, ...more });
  // The new node becomes the last child and so lies in front of its earlier siblings, as hit
  // testing walks children from last to first. The order of the `box` calls in a test thus decides
  // who covers whom.
  parent.addChild(node);
  return node;
}
/** Notes what a node hears; `also` runs with each event. */
function listen(node: Node, types = TOUCHES, also?: (event: InputEvent) => void, capture = false) {
  const note = (event: InputEvent) => {
    // Noted before `also` runs, so whatever `also` adds to `heard` follows the event's own entry.
    heard.push(`${capture ? 'capture ' : ''}${node.name} ${event.type}`);
    also?.(event);
  };
  for (const type of types) node.on(type, note, undefined, capture);
  return node;
}

describe('who is hit', () => {
  // The node is centred on the origin, so its edges lie at ±50. Turned by 45 degrees, its corner
  // reaches 50 × √2 ≈ 70.7: 70 on the axis is a hit, while (45, 45) turns back to about (63.6, 0)
  // and misses. Mirrored with its anchor on the left, -199 / -2 = 99.5 still lies within 0 to 100.
  const places: [string, (node: Node) => void, x: number, y: number, hit: boolean][] = [
    ['the edge', () => {}, 50, -50, true],
    ['beyond the edge', () => {}, 50.1, 0, false],
    ['a turned corner', (n) => Object.assign(n, { angle: 45 }), 70, 0, true],
    ['beside a turned node', (n) => Object.assign(n, { angle: 45 }), 45, 45, false],
    ['mirrored from its corner', (n) => Object.assign(n, { anchorX: 0, scaleX: -2 }), -199, 0, true],
    ['scaled to nothing', (n) => Object.assign(n, { scaleX: 0 }), 0, 0, false],
    ['invisible', (n) => Object.assign(n, { opacity: 0 }), 0, 0, true],
    ['inactive', (n) => Object.assign(n, { active: false }), 0, 0, false],
    ['left out by the camera', (n) => Object.assign(n, { layer: 1 << 20 }), 0, 0, false],
    [
      'of a layer that the camera shows, below one that it does not',
      (n) => {
        // Children are searched before a node's own layer is checked, so a parent left out by the
        // camera doesn't take its children with it.
        (n.parent as Node).layer = 1 << 20;
        n.layer = 1 << 19;
      },
      0,
      0,
      true,
    ],
    [
      'cut away by a mask',
      (n) => {
        (n.parent as Node).addComponent(Mask);
        // The node now spans 50 to 150 while its parent's box ends at 100. The point 110 is on the
        // node but outside the mask; 90, in the next case, is inside both.
        n.x = 100;
      },
      110,
      0,
      false,
    ],
    [
      'left by a mask',
      (n) => {
        (n.parent as Node).addComponent(Mask);
        n.x = 100;
      },
      90,
      0,
      true,
    ],
    [
      'in the hole of a cover',
      (n) => {
        const hole = (n.parent as Node).addComponent(Graphics);
        // The point (14, 14) is about 19.8 from the middle, just within the radius of 20. An
        // inverted mask cuts its children away there.
        hole.circle(0, 0, 20);
        hole.fill();
        (n.parent as Node).addComponent(Mask).inverted = true;
      },
      14,
      14,
      false,
    ],
  ];
  test.each(places)('%s', (_, prepare, x, y, hit) => {
    // Shows every layer except bit 20, the one that the cases above use for what the camera leaves
    // out.
    stage.cameraMask = ~(1 << 20);
    const parent = box('parent', { width: 200, height: 200 });
    prepare(listen(box('node', {}, parent), ['touchStart']));
    finger.tap({ x, y });
    expect(taken()).toBe(hit ? 'node touchStart' : '');
  });
});

describe('a touch', () => {
  test('runs from the root to the target and back; stopping ends it there', () => {
    // The row listens twice, on the way down and on the way up, so that both directions show in
    // the notes.
    const row = listen(listen(box('row')), TOUCHES, undefined, true);
    const icon = listen(box('icon', { width: 50 }, row));
    const on = (type: InputEventType, node: Node, handler: (event: InputEvent) => void, capture = false) =>
      node.on(type, handler, undefined, capture);
    finger.press(icon);
    expect(taken()).toBe('capture row touchStart, icon touchStart, row touchStart');

    // `stop` ends the path after the current node: the second handler on the icon still runs, but
    // the row no longer hears the event on its way up.
    on('touchMove', icon, (event) => event.stop());
    on('touchMove', icon, () => heard.push('beside'));
    finger.move({ x: 5, y: 5 });
    expect(taken()).toBe('capture row touchMove, icon touchMove, beside');

    on('touchEnd', row, (event) => event.stop(), true);
    finger.release();
    expect(taken()).toBe('capture row touchEnd');
  });

  test('belongs to the node that it began on, wherever it goes', () => {
    const node = listen(box('node'));
    finger.press(node);
    // Added in front only after the press. It covers the point of release too, yet hears nothing,
    // and the node gets `touchCancel` because 300 lies outside its own box.
    const layer = listen(box('layer', { width: 900, height: 900 }));
    finger.move({ x: 300, y: 0 });
    finger.release({ x: 300, y: 0 });
    expect(taken()).toBe('node touchStart, node touchMove, node touchCancel');

    layer.active = false;
    finger.press(node);
    layer.active = true;
    finger.release();
    expect(taken()).toBe('node touchStart, node touchEnd');
  });

  test.each([
    ['hidden', (node: Node) => Object.assign(node, { active: false })],
    ['destroyed', (node: Node) => node.destroy()],
  ])('tells its owner nothing more once it is %s', (_, remove) => {
    const node = listen(box('node'));
    listen(box('behind'));
    // Brings the node in front of "behind", which would otherwise take the press. That one must
    // not inherit the touch when its owner goes.
    node.siblingIndex = 9;
    finger.press(node);
    remove(node);
    finger.move({ x: 1, y: 1 });
    // Being active again doesn't give the touch back.
    node.active = true;
    finger.release();
    expect(taken()).toBe('node touchStart');
  });

  test('reaches all who were on its path, whatever the first of them does', () => {
    const panel = listen(box('panel'));
    // The handler pulls the tree apart in the middle of the delivery. The panel still hears the
    // event, since `Delivery.send` fixes the list of nodes before it visits the first.
    const button = listen(box('button', {}, panel), ['touchEnd'], () => {
      stage.world.addChild(button);
      button.x = 500;
      panel.active = false;
    });
    finger.tap(button);
    expect(taken()).toBe('panel touchStart, button touchEnd, panel touchEnd');
  });

  test('is heard by global listeners last, and not by one that it has brought about', () => {
    const owner = {};
    const seen: InputEvent[] = [];
    const close = () => heard.push('closed');
    const opener = listen(box('opener'), ['touchEnd'], (event) => {
      seen.push(event);
      event.stopImmediate();
      input.on('touchEnd', close, owner);
    });
    input.on('touchEnd', (event: InputEvent) => heard.push(`any ${event === seen[0]}`), owner);
    finger.tap(opener);
    expect(taken()).toBe('opener touchEnd, any true');
    // This ends outside the opener, which hears no `touchEnd` and so doesn't register `close`
    // again. The global listeners still get a `touchEnd`, now with another event object.
    finger.drag(opener, { x: 700, y: 400 });
    expect(taken()).toBe('any false, closed');
    input.removeAll(owner);
  });

  test('is let through to the next node behind, which follows it as long as it is asked to', () => {
    const button = listen(box('button', {}, box('shop')));
    const through = new Set(TOUCHES);
    const cover = listen(box('cover', { width: 900, height: 900 }), TOUCHES, (event) => {
      if (through.has(event.type)) event.passThrough();
    });
    // A finger must find the cover itself: this child listens to the mouse only and is no target
    // for touches.
    listen(box('frame', {}, cover), ['mouseDown']);
    listen(stage.world, ['touchEnd']);

    finger.tap(button);
    // World is an ancestor of both cover and button, but hears the event once, with the first path
    // that reaches it.
    expect(taken()).toBe('cover touchStart, button touchStart, cover touchEnd, World touchEnd, button touchEnd');
    finger.press(button);
    finger.release({ x: 300, y: 0 });
    expect(taken()).toBe('cover touchStart, button touchStart, cover touchEnd, World touchEnd, button touchCancel');

    // A move that the cover keeps to itself ends the touch for the button, which gets
    // `touchCancel` and then no end.
    through.delete('touchMove');
    finger.drag(button, { x: 10, y: 0 }, 1);
    expect(taken()).toBe(
      'cover touchStart, button touchStart, cover touchMove, button touchCancel, cover touchEnd, World touchEnd',
    );
    through.clear();
    finger.tap(button);
    expect(taken()).toBe('cover touchStart, cover touchEnd, World touchEnd');
  });

  test('is taken over by the innermost node that asks; the others hear of its end once', () => {
    const drag = (name: string, axis: 'x' | 'y', parent?: Node) => {
      const view = box(name, { width: 400, height: 400 }, parent);
      let way = 0;
      const follow = (event: InputEvent) => {
        // Adds up the movement along one axis. Asking while the event travels down lets the view
        // act before the entry, whose `stop` would keep the event from it on the way up.
        way = event.type === 'touchStart' ? 0 : way + event.delta[axis];
        if (Math.abs(way) > 10) event.takeOver();
      };
      for (const type of TOUCHES) view.on(type, follow, undefined, true);
      return listen(view);
    };
    const list = drag('list', 'y');
    const pages = drag('pages', 'x', list);
    const entry = listen(box('entry', {}, pages), TOUCHES, (event) => event.stop());

    // Neither 8 nor 9 exceeds the threshold of 10, so the entry keeps the touch to its end.
    finger.drag(entry, { x: 8, y: 9 });
    expect(taken()).toMatch(/entry touchEnd$/);
    finger.drag(entry, { x: 0, y: 40 }, 2);
    expect(taken()).toBe('entry touchStart, list touchMove, entry touchCancel, list touchMove, list touchEnd');
    // Each of the two moves brings 20 on both axes, so list and pages ask during the same event.
    // The list asks first, but the pages lie further in and win; the list goes on hearing the
    // touch as their ancestor.
    finger.drag(entry, { x: 40, y: 40 }, 2);
    expect(taken()).toBe(
      'entry touchStart, pages touchMove, list touchMove, entry touchCancel, ' +
        'pages touchMove, list touchMove, pages touchEnd, list touchEnd',
    );
  });

  test('and hover end at an input blocker; switching it counts from the next touch on', () => {
    listen(box('shop'), ['touchStart', 'mouseEnter']);
    const panel = listen(box('panel', { width: 10 }), ['touchStart', 'mouseEnter']);
    // The panel is only 10 wide, so at x = 40 it is the blocker's box that is hit. The panel hears
    // the events as its ancestor, and the shop behind gets none.
    const blocker = box('blocker', {}, panel).addComponent(InputBlocker);
    mouse.press({ x: 40, y: 0 });
    expect(taken()).toBe('panel mouseEnter, panel touchStart');
    blocker.enabled = false;
    mouse.release();
    mouse.tap({ x: 40, y: 0 });
    expect(taken()).toBe('shop mouseEnter, shop touchStart');
  });
});

describe('the mouse', () => {
  test('makes touches with its left button only, a finger makes nothing else', () => {
    const node = listen(box('node'), [...TOUCHES, ...PRESSES], (event) => heard.push(`${event.button}`));
    mouse.tap(node);
    expect(taken()).toBe('node mouseDown, 0, node touchStart, 0, node mouseUp, 0, node touchEnd, 0');
    mouse.press(node, 2);
    mouse.release(node, 2);
    expect(taken()).toBe('node mouseDown, 2, node mouseUp, 2');
    finger.tap(node);
    expect(taken()).toBe('node touchStart, 0, node touchEnd, 0');
  });

  test('enters and leaves a node together with its descendants; touch listeners are no obstacle', () => {
    const menu = listen(box('menu', { width: 300 }), HOVERS);
    const entry = listen(box('entry', { x: 100 }, menu), HOVERS);
    // Lies in front of the menu but listens to touches only, so the search for mouse listeners
    // passes it by.
    listen(box('tooltip', { width: 900 }));
    mouse.move({ x: 0, y: 0 });
    mouse.move({ x: 100, y: 0 });
    expect(taken()).toBe('menu mouseEnter, entry mouseEnter');
    // The mouse rests at x = 100, still within the menu's ±150, so only the entry is left.
    entry.active = false;
    finger.move({ x: 0, y: 0 });
    expect(taken()).toBe('entry mouseLeave');
    mouse.leave();
    expect(taken()).toBe('menu mouseLeave');
  });

  test('leaves what a blocker covers while it rests', () => {
    const card = listen(box('card'), HOVERS);
    mouse.move(card);
    // The card stays active, so it is the blocker's count of appearances that makes
    // `Hover.refresh` search again.
    box('cover', { width: 900 }).addComponent(InputBlocker);
    step();
    expect(taken()).toBe('card mouseEnter, card mouseLeave');
  });

  test('turns its wheel for the nearest list round what lies under it, or for the next one', () => {
    let inner = true;
    const list = listen(box('list', { width: 400 }), ['wheel'], (event) => heard.push(`${event.delta.y}`));
    // While `inner` is true the strip keeps the wheel, and the list hears nothing although it is
    // an ancestor. Once the strip lets it through, the list gets it with the same 60.
    const strip = listen(box('strip', { width: 300 }, list), ['wheel'], (event) => inner || event.passThrough());
    listen(box('button', {}, strip));
    mouse.wheel({ x: 0, y: 0 }, 60);
    expect(taken()).toBe('strip wheel');
    inner = false;
    mouse.wheel({ x: 0, y: 0 }, 60);
    expect(taken()).toBe('strip wheel, list wheel, 60');
    box('window', { width: 900 }).addComponent(InputBlocker);
    mouse.wheel({ x: 0, y: 0 }, 60);
    expect(taken()).toBe('');
  });
});
