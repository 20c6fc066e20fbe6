/*
 * Draws letters under scaled nodes and checks how far `LegibleComponent` enlarges them. Scales are
 * set before `step`, as the component reads those of its ancestors in `start` and does not follow
 * later changes.
 */
import { expect, test } from 'vitest';
import { host, instantiate, Label, step } from '#engine';
import { layer, useBareScene } from '#src/ui/testing.tsx';
import { LegibleComponent } from './legibleComponent.ts';

useBareScene();

// At 0.7 on a phone, 16 shrinks to 11.2, so the node grows by 20 / 11.2, about 1.79, which is
// within its limit of 2.
test.each([
  ['phone', 1, 20],
  ['phone', 0.7, 20],
  ['phone', 2, 32],
  ['desktop', 0.7, 11.2],
] as const)('on a %s, letters of 16 in a thing drawn at %f are %f high', (profile, scale, height) => {
  host.profile = profile;
  const thing = instantiate(
    <node>
      <node>
        <LegibleComponent size={16} most={2} />
      </node>
    </node>,
  );
  layer('content').addChild(thing);
  thing.setScale(scale);
  step();
  expect(16 * scale * thing.children[0].scaleX).toBeCloseTo(height);
});

test('a long text that has grown keeps within its bounds', () => {
  host.profile = 'phone';
  const thing = instantiate(
    <node>
      <Label text="500-1000" size={20} widest={60} />
      <LegibleComponent size={20} />
    </node>,
  );
  const holder = layer('content');
  // Letters of 20 shrink to 14 and grow by 20 / 14, so `widest` drops from 60 to 42 and the text
  // is still drawn 42 wide.
  holder.setScale(0.7);
  holder.addChild(thing);
  step();
  expect(thing.worldBox().width).toBeCloseTo(0.7 * 60, 0);
});
