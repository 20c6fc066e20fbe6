/*
 * Pins down the order in which components live through loading, enabling, starting, updating,
 * disabling and destroying. `tree` builds nodes from a short text, each with a `Probe` that notes
 * its steps in `seen`, and `taken` hands over the notes and empties them. Attaching to the stage's
 * world sets off loading and enabling inside the call, while starts, updates and goodbyes wait for
 * `step`. Hooks on a probe let a test change the tree in the middle of such a pass.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { setLogSink } from '../core/log.ts';
import { step } from '../loop.ts';
import { Component } from './component.ts';
import { Node } from './node.ts';
import { stage } from './stage.ts';

let seen: string[] = [];
const steps = ['onLoad', 'onEnable', 'start', 'update', 'onDisable', 'onDestroy'] as const;
type Step = (typeof steps)[number];

/** Notes its life; what a test hangs on a step runs there. */
class Probe extends Component {
  hooks: Partial<Record<Step, () => void>> = {};
  private note(step: Step) {
    // Updates are left out, as they would come again with every step; their hook still runs.
    if (step !== 'update') seen.push(`${step} ${this.node.name}`);
    // The hook comes after the note, so whatever it sets off is listed behind the step that caused
    // it.
    this.hooks[step]?.();
  }
  override onLoad() {
    this.note('onLoad');
  }
  override onEnable() {
    this.note('onEnable');
  }
  override start() {
    this.note('start');
  }
  override update() {
    this.note('update');
  }
  override onDisable() {
    this.note('onDisable');
  }
  override onDestroy() {
    this.note('onDestroy');
  }
}

/** "a(b c(d))" as nodes with a probe each. */
function tree(text: string): Record<string, Node> & { root: Node } {
  const all: Record<string, Node> = {};
  const open: Node[] = [];
  let last: Node | undefined;
  // Names and brackets become parts and spaces fall away: "a(b c)" gives a, (, b, c, ). `open`
  // holds the parents not yet closed, the innermost last.
  for (const part of text.match(/\w+|[()]/g) ?? []) {
    // A bracket opens below the node made just before it, so a text can't begin with one.
    if (part === '(') open.push(last as Node);
    else if (part === ')') open.pop();
    else {
      last = all[part] = new Node(part);
      last.addComponent(Probe);
      open.at(-1)?.addChild(last);
    }
  }
  // The first name written is the root, because the record keeps the order of insertion. A name
  // used twice would keep only its later node.
  return { ...all, root: Object.values(all)[0] };
}
const probe = (node: Node) => node.component(Probe) as Probe;
/**
 * Emptying on each call makes every expectation cover just what happened since the previous one.
 */
const taken = () => {
  const text = seen.join(', ');
  seen = [];
  return text;
};

beforeEach(() => {
  // The reset destroys the last test's nodes, whose probes still note their goodbyes, so `seen` is
  // emptied after it.
  stage.reset();
  seen = [];
});

describe('life of components', () => {
  test('attaching loads parents first, then enables, inside the call; start runs children first with the next step', () => {
    const { root } = tree('a(b(c) d)');
    expect(taken()).toBe('');
    stage.world.addChild(root);
    expect(taken()).toBe('onLoad a, onLoad b, onLoad c, onLoad d, onEnable a, onEnable b, onEnable c, onEnable d');
    step();
    // Starts go from the leaves up: c before its parent b, then d, and a at the end. Loading and
    // enabling went from the top down.
    expect(taken()).toBe('start c, start b, start d, start a');
    step();
    expect(taken()).toBe('');
  });

  test('nothing runs below an inactive parent until it is shown', () => {
    const { a, b } = tree('a(b)');
    a.active = false;
    stage.world.addChild(a);
    // The new child joins an inactive branch, so it waits and loads together with a and b.
    b.addChild(tree('c').root);
    step();
    expect(taken()).toBe('');
    a.active = true;
    expect(taken()).toBe('onLoad a, onLoad b, onLoad c, onEnable a, onEnable b, onEnable c');
    a.active = false;
    a.active = true;
    expect(taken()).toBe('onDisable a, onDisable b, onDisable c, onEnable a, onEnable b, onEnable c');
  });

  test('what an earlier step switched off is skipped', () => {
    const { a, b, c } = tree('a(b c)');
    probe(a).hooks.onLoad = () => {
      b.active = false;
    };
    probe(a).hooks.onEnable = () => {
      // c has loaded by now, so it misses only its enabling. b was switched off before its turn to
      // load and so misses both, until it is made active again.
      probe(c).enabled = false;
    };
    stage.world.addChild(a);
    expect(taken()).toBe('onLoad a, onLoad c, onEnable a');
    b.active = true;
    expect(taken()).toBe('onLoad b, onEnable b');
  });

  test('a child added in a life step is used at once and lives once', () => {
    const { a } = tree('a');
    probe(a).hooks.onLoad = () => a.addChild(tree('late').root);
    probe(a).hooks.start = () => a.addChild(tree('later').root);
    stage.world.addChild(a);
    expect(taken()).toBe('onLoad a, onLoad late, onEnable late, onEnable a');
    step();
    // "later" arrives during the step's starts and still loads, enables and starts within that
    // same step.
    expect(taken()).toBe('start late, start a, onLoad later, onEnable later, start later');
  });

  test('a life step may use all that becomes active with it, as if it were', () => {
    const { a, b } = tree('a(b)');
    probe(a).hooks.onLoad = () => {
      b.addChild(tree('row').root);
      b.addComponent(Probe);
      // b counts as active although its first probe hasn't loaded yet. That is why the row and the
      // second probe load and enable at once.
      seen.push(`b ${b.activeInTree}`);
    };
    stage.world.addChild(a);
    // b appears twice because it carries two probes: the one added in the hook runs first, the
    // original in its normal turn.
    expect(taken()).toBe(
      'onLoad a, onLoad row, onEnable row, onLoad b, onEnable b, b true, onLoad b, onEnable a, onEnable b',
    );
  });

  test('what a life step lifts into another active parent misses no step and gets none twice', () => {
    const { a, b, c } = tree('a(b c)');
    const { root: top } = tree('top');
    stage.world.addChild(top);
    taken();
    // b has loaded but isn't enabled yet when it moves, and must still be enabled exactly once.
    probe(c).hooks.onLoad = () => top.addChild(b);
    stage.world.addChild(a);
    step();
    expect(taken()).toBe(
      'onLoad a, onLoad b, onLoad c, onEnable a, onEnable b, onEnable c, start b, start top, start c, start a',
    );
    // c leaves for an active parent before its own turn to be disabled, so it stays active and
    // notes nothing.
    probe(a).hooks.onDisable = () => top.addChild(c);
    a.active = false;
    expect([taken(), c.activeInTree]).toEqual(['onDisable a', true]);
  });

  test('changing between active parents runs no step; detaching and attaching never loads or starts again', () => {
    const { a, b, c } = tree('a(b(c))');
    stage.world.addChild(a);
    const other = new Node('other');
    stage.world.addChild(other);
    taken();
    other.addChild(c);
    expect(taken()).toBe('');
    step();
    // Drops the starts of the step above, so that a second start would show up in the last
    // expectation.
    taken();
    c.detach();
    b.addChild(c);
    step();
    expect(taken()).toBe('onDisable c, onEnable c');
  });

  test('destroying takes out at once, says goodbye at the end of the frame, once, the whole still valid', () => {
    const { a, b } = tree('a(b(c))');
    stage.world.addChild(a);
    step();
    taken();
    let valid: boolean | undefined;
    probe(b).hooks.onDestroy = () => {
      valid = b.isValid && b.children[0].isValid;
    };
    b.destroy();
    // The second call must add neither another disabling nor another goodbye.
    b.destroy();
    expect(a.children).toEqual([]);
    expect(b.isValid).toBe(true);
    // Disabling happens inside `destroy`, while the node stays valid until the step has run the
    // goodbyes.
    expect(taken()).toBe('onDisable b, onDisable c');
    step();
    expect(taken()).toBe('onDestroy b, onDestroy c');
    expect([valid, b.isValid]).toEqual([true, false]);
  });

  test('whatever is destroyed once more in a goodbye, or while its list is walked, says goodbye once', () => {
    const { a, b, c, d } = tree('a(b c(d))');
    stage.world.addChild(a);
    // At this point b has said its goodbye and d is still waiting for its own; destroying either
    // again must change nothing.
    probe(c).hooks.onDestroy = () => {
      b.destroy();
      d.destroy();
    };
    a.destroy();
    taken();
    step();
    expect(taken()).toBe('onDestroy a, onDestroy b, onDestroy c, onDestroy d');

    const { root } = tree('root(e f g)');
    // Each call takes a child out of the list being walked, and still none of the three may be
    // skipped.
    for (const child of root.children) child.destroy();
    expect(root.children).toEqual([]);
  });

  // The tree is never attached, so its probes never load. Listeners and timers are made both
  // before and after the destroy, and both kinds must stay silent.
  test('after destroy nothing that the subtree began calls anything, loaded or not', () => {
    const { a, b } = tree('a(b)');
    let calls = 0;
    const count = () => calls++;
    stage.on('ping', count, probe(b));
    a.on('ping', count, probe(b));
    probe(b).scheduleOnce(count);
    a.destroy();
    probe(b).scheduleOnce(count);
    stage.on('ping', count, probe(b));
    stage.emit('ping');
    a.emit('ping');
    step();
    expect(calls).toBe(0);
  });

  test('a step that throws stops neither the others nor the frame', () => {
    const { a, b } = tree('a(b)');
    const logged: string[] = [];
    const fail = () => {
      throw new Error('broken');
    };
    probe(a).hooks.onLoad = fail;
    probe(a).hooks.update = fail;
    let updates = 0;
    probe(b).hooks.update = () => updates++;
    setLogSink((_, text) => logged.push(text));
    stage.world.addChild(a);
    step();
    setLogSink();
    expect(taken()).toContain('onEnable b');
    expect(updates).toBe(1);
    // One entry for each failure: a fails once while loading and once in the single update, and b
    // runs regardless.
    expect(logged).toEqual(['Probe.onLoad: broken', 'Probe.update: broken']);
  });

  test('timers run on while their node is hidden', () => {
    const { a } = tree('a');
    let at = 0;
    stage.world.addChild(a);
    probe(a).scheduleOnce(() => {
      at = 1;
    }, 0.3);
    a.active = false;
    // Eighteen steps make up the 0.3 seconds, as 18 / 60 = 0.3, so after seventeen the timer must
    // still be waiting.
    for (let i = 0; i < 17; i++) step();
    expect(at).toBe(0);
    step();
    expect(at).toBe(1);
  });
});
