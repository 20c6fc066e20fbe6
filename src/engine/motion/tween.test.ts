/*
 * Checks tweens by driving the engine's step loop: how many steps they take, which values they
 * set, and how they end or are stopped. A new node on the stage serves as the usual target in each
 * test. Times are expected in whole steps of a sixtieth of a second, and callbacks push to lists
 * or raise counters, so that both their order and their absence can be tested.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { setLogSink } from '../core/log.ts';
import { step } from '../loop.ts';
import { Component } from '../tree/component.ts';
import { Node } from '../tree/node.ts';
import { stage } from '../tree/stage.ts';
import { type Easing, easings } from './easing.ts';
import { stopTweensOf, tween } from './tween.ts';

class Probe extends Component {
  share = 0;
  count = 0;
  readonly name = 'probe';
}

const steps = (count: number) => {
  for (let i = 0; i < count; i++) step();
};
/** The number of steps until something is so. */
const stepsUntil = (isSo: () => boolean, most = 600) => {
  let count = 0;
  // The limit makes a tween that never ends fail with a count of 600 instead of hanging the test.
  while (!isSo() && count < most) {
    step();
    count++;
  }
  return count;
};
let node: Node;

beforeEach(() => {
  stage.reset();
  node = new Node('card');
  stage.world.addChild(node);
});

describe('times', () => {
  // Lengths become steps at sixty a second: 0.15 + 0.7 + 0.15 seconds make 60, and 5 × 6 × 0.03 =
  // 0.9 seconds make 54. Even no time at all costs one step, because a motion isn't called in the
  // step in which it was registered.
  test.each([
    ['0', () => tween(node).to(0, { x: 9 }), 1],
    ['a frame', () => tween(node).to(0.016, { x: 9 }), 1],
    ['0.3 s', () => tween(node).to(0.3, { x: 9 }), 18],
    ['a banner that comes, stays and goes', () => tween(node).to(0.15, { x: 1 }).delay(0.7).to(0.15, { x: 2 }), 60],
    ['5 shakes of 6 × 0.03 s', () => shake(0.03, 6).repeat(5), 54],
    ['the longest of several', () => tween(node).parallel(tween(node).delay(0.1), tween(node).to(0.5, { x: 1 })), 30],
    ['no time at all, many times', () => tween(node).to(0, { x: 9 }).repeat(5), 1],
    ['a length that is no number', () => tween(node).to(Number.NaN, { x: 9 }), 1],
  ])('%s', (_, make, expected) => {
    let ends = 0;
    // Added after `make`, the call stands behind any `repeat`, which wraps just the steps before
    // it; so it comes once and not once a round.
    make()
      .call(() => ends++)
      .start();
    expect(stepsUntil(() => ends > 0)).toBe(expected);
    steps(60);
    expect(ends).toBe(1);
  });

  const shake = (seconds: number, moves: number) => {
    const round = tween(node);
    // Moves of +2 and -2 alternate, so a round of six ends where it began.
    for (let i = 0; i < moves; i++) round.by(seconds, { x: i % 2 ? -2 : 2 });
    return round;
  };

  test('what begins during a step counts from the next; a timer comes before a tween of the same length', () => {
    const seen: string[] = [];
    const begin = (from: string) => {
      tween(node)
        .to(0.15, { x: 1 })
        .delay(0.7)
        .to(0.15, { x: 0 })
        .call(() => seen.push(`tween from ${from}`))
        .start();
      probe.scheduleOnce(() => seen.push(`timer from ${from}`), 1);
    };
    const probe = node.addComponent(Probe);
    begin('between');
    steps(59);
    expect(seen).toEqual([]);
    step();
    expect(seen).toEqual(['timer from between', 'tween from between']);
    seen.length = 0;
    probe.scheduleOnce(() => begin('inside'));
    // The first step runs the timer that calls `begin`; what begins in there counts from the
    // following step, so 59 more steps still show nothing.
    steps(1 + 59);
    expect(seen).toEqual([]);
    step();
    expect(seen).toEqual(['timer from inside', 'tween from inside']);
  });

  test('it goes on in time while its node is hidden or detached', () => {
    let ends = 0;
    // The node stays hidden in the second round and is detached as well. Its opacity is 0 by then,
    // so that round tests the time alone.
    for (const away of [() => (node.active = false), () => node.detach()]) {
      tween(node)
        .to(0.3, { opacity: 0 })
        .call(() => ends++)
        .start();
      away();
      steps(18);
    }
    expect(ends).toBe(2);
  });
});

describe('values', () => {
  test('start values are those at the time when the step begins', () => {
    tween(node).delay(0.1).to(0.1, { x: 100 }).by(0.1, { x: 10 }).start();
    steps(6);
    // Set when the delay is just over, before the next step of the tween reads its start: halfway
    // from 40 to 100 is 70. Setting x to 0 later does the same for `by`, which therefore ends at
    // 10 and not at 110.
    node.x = 40;
    steps(3);
    expect(node.x).toBeCloseTo(70);
    steps(3);
    expect(node.x).toBe(100);
    node.x = 0;
    steps(6);
    expect(node.x).toBe(10);
  });

  test('time left over goes on into the next step', () => {
    // Two steps are 0.0333 seconds. The first move uses 0.025 of them, and the remaining 0.0083
    // carry y to 60 × 0.083 = 5.
    tween(node).to(0.025, { x: 10 }).to(0.1, { y: 60 }).start();
    steps(2);
    expect(node.x).toBe(10);
    expect(node.y).toBeCloseTo(5);
  });

  test('the callback of each step gets the eased progress after the values are set, and 1 exactly at the end', () => {
    const target = { share: 0 };
    const seen: number[][] = [];
    tween(target)
      .to(0.05, { share: 0.3 }, { easing: 'sineIn', onStep: (progress) => seen.push([progress, target.share]) })
      .start();
    steps(10);
    expect(seen).toHaveLength(3);
    // The first of three steps is a third of the time, and sineIn takes the cosine of a third of a
    // right angle, π / 6.
    expect(seen[0][0]).toBeCloseTo(1 - Math.cos(Math.PI / 6));
    expect(seen[0][1]).toBeCloseTo(0.3 * seen[0][0]);
    expect(seen[2]).toEqual([1, 0.3]);
  });

  // The progress may leave the range from 0 to 1: backInOut falls below 0 at a quarter and rises
  // above 1 at three quarters.
  test.each<[Easing, number, number]>([
    ['linear', 0.25, 0.75],
    ['smooth', 0.15625, 0.84375],
    ['sineIn', 0.07612, 0.61732],
    ['sineOut', 0.38268, 0.92388],
    ['sineInOut', 0.14645, 0.85355],
    ['sineOutIn', 0.35355, 0.64645],
    ['backInOut', -0.09968, 1.09968],
  ])('%s', (name, atQuarter, atThreeQuarters) => {
    const expected = [0, atQuarter, atThreeQuarters, 1];
    for (const [quarter, at] of [0, 0.25, 0.75, 1].entries())
      expect(easings[name](at)).toBeCloseTo(expected[quarter], 5);
  });
});

describe('ends', () => {
  test('stopped in one of its own callbacks, it moves and calls nothing more, left-over time included', () => {
    const seen: string[] = [];
    // A step of 0.0167 seconds holds four rounds of 0.004. The sixth round thus falls in the
    // second step, with time for two more, which must not run: x stays at 6.
    const endless = tween(node)
      .by(0.004, { x: 1 })
      .call(() => {
        seen.push('round');
        if (seen.length === 6) endless.stop();
      })
      .repeatForever()
      .start();
    // The first part is over within one step and stops the whole from its own callback, so the
    // part beside it never turns the node and the angle stays 0.
    const banner = tween(node)
      .parallel(tween(node).to(0.01, { y: 1 }, { onStep: () => banner.stop() }), tween(node).to(0.1, { angle: 90 }))
      .call(() => seen.push('banner'))
      .start();
    steps(5);
    endless.stop();
    expect(seen).toEqual(Array(6).fill('round'));
    expect([node.x, node.y, node.angle]).toEqual([6, 1, 0]);
  });

  test.each<[string, () => void]>([
    ['its node is destroyed', () => node.destroy()],
    ['its scene goes', () => stage.reset()],
    ['it is told to', () => void [node, ...node.components, plain].map(stopTweensOf)],
  ])('silently when %s; a larger tween goes on without it', (_, end) => {
    const seen: string[] = [];
    const make = <T extends object>(target: T, owner?: Node) =>
      tween(target, owner)
        .to(0.1, {}, { onStep: () => seen.push('step') })
        .call(() => seen.push('end'));
    const all = [make(node), make(node.addComponent(Probe)), make(plain, node)];
    for (const moved of all) moved.start();
    // The larger tween has a target of its own, so ending the node takes away just the steps it
    // took over from others.
    const larger = tween({}).parallel(make(node), make(plain, node));
    larger.call(() => seen.push('larger end')).start();
    steps(3);
    // Three tweens of their own and two inside the larger one report in each of three steps: 5 × 3
    // = 15.
    expect(seen).toEqual(Array(15).fill('step'));
    seen.length = 0;
    end();
    steps(2);
    expect(seen).toEqual([]);
    // The parts that were taken away still fill their time: the larger tween ends at step 3 + 2 +
    // 1 = 6, which is its full 0.1 seconds.
    steps(1);
    expect(seen).toEqual(['larger end']);
  });
  const plain = { value: 0 };

  test('a destroyed node begins nothing', () => {
    let calls = 0;
    const late = tween(node).call(() => calls++);
    node.destroy();
    // `start` returns at once when the target has ended, and a second try later changes nothing.
    late.start();
    steps(2);
    late.start();
    steps(2);
    expect(calls).toBe(0);
  });

  test('a callback that throws stops neither its own tween nor others', () => {
    const logged: string[] = [];
    setLogSink((_, text) => logged.push(text));
    let ends = 0;
    for (let i = 0; i < 2; i++) {
      tween(node)
        .call(() => {
          throw new Error('expected');
        })
        .to(0.1, { x: 10 })
        .call(() => ends++)
        .start();
    }
    steps(6);
    setLogSink();
    expect([ends, node.x]).toEqual([2, 10]);
    expect(logged).toEqual(Array(2).fill('callback of a tween: expected'));
  });

  test('started again, it begins anew', () => {
    let ends = 0;
    const pop = tween(node)
      .to(0.1, { scaleX: 2 })
      .call(() => ends++)
      .start();
    steps(4);
    // Four of six steps are done, yet the new run needs all six again; the old one would have
    // ended two steps from here.
    pop.start();
    steps(5);
    expect(ends).toBe(0);
    step();
    expect(ends).toBe(1);
    pop.start();
    steps(6);
    expect(ends).toBe(2);
  });
});
