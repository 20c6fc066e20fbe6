/*
 * Checks that widgets are moved in from the screen edges on a wide phone, and by nothing on a
 * desktop. The size is set before the screen is added, so the first result comes from loading and
 * the later ones from resizing.
 */
import { expect, onTestFinished, test } from 'vitest';
import { host, instantiate, Node, ref, stage, step, Widget } from '#engine';
import { layer, useBareScene } from '#src/ui/testing.tsx';
import { NotchScreenAdapter } from './notchScreenAdapter.ts';

useBareScene();

test.each([
  ['phone', [45, -45, 15, 0]],
  ['desktop', [0, 0, 0, 0]],
] as const)('on a wide %s, what keeps to the left, the right, both, or is exempt moves by %o', (profile, moves) => {
  host.profile = profile;
  stage.resize(2000, 900);
  onTestFinished(() => stage.resize(1600, 900));
  const exempt = ref(Node);
  const screen = instantiate(
    <node>
      <NotchScreenAdapter notChangeNode={[exempt]} />
      {[{ left: 0 }, { right: 0 }, { left: 0, right: 0 }].map((sides) => (
        <node>
          <Widget {...sides} />
        </node>
      ))}
      <node ref={exempt}>
        <Widget left={0} />
      </node>
    </node>,
  );
  layer('content').addChild(screen);
  expect(screen.children.map(({ x }) => x)).toEqual(moves);
  // Turning upright must take off exactly what was added, and turning back must add it once, or
  // the insets would pile up.
  stage.resize(900, 2000);
  step();
  const upright = screen.children.map(({ x }) => x);
  stage.resize(2000, 900);
  step();
  expect([upright, screen.children.map(({ x }) => x)]).toEqual([[0, 0, 0, 0], moves]);
});
