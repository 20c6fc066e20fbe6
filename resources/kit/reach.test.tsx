/*
 * Taps single points of a small panel and checks which button is clicked, on a phone and on a
 * desktop.
 */
import { expect, test } from 'vitest';
import { Button, host, InputBlocker } from '#engine';
import { finger, nodeNamed } from '#src/testing.ts';
import { show, useBareScene } from '#src/ui/testing.tsx';
import { CloseButton, SmallButton, TickBox } from './index.ts';

useBareScene();

// With the cross at 0, 0, a tap 35 to its left still counts on a phone and one at 37 doesn't.
test.each([
  ['beside the cross', 'phone', -35, 35, ['cross']],
  ['the same', 'desktop', -35, 35, []],
  ['beyond its reach', 'phone', -37, 0, []],
  ['on a neighbour', 'phone', 32, 0, ['neighbour']],
  ['between two, nearer to the upper', 'phone', 0, -27, ['cross']],
  ['between two, nearer to the lower', 'phone', 0, -35, ['small']],
  ['above a tick', 'phone', -300, 35, ['tick']],
  ['on what covers the tick', 'phone', -300, -35, []],
] as const)('a touch %s, on a %s', (_, profile, x, y, clicked) => {
  host.profile = profile;
  // The neighbour covers x from 30 to 130, so a tap at 32 is on it. The last blocker covers y from
  // -70 to -30 below the tick.
  const panel = (
    <node width={800} height={400}>
      <InputBlocker />
      <node name="neighbour" x={80} width={100} height={100}>
        <Button />
      </node>
      <CloseButton name="cross" />
      <SmallButton label="small" y={-60} />
      <TickBox label="tick" x={-300} />
      <node x={-300} y={-50} width={200} height={40}>
        <InputBlocker />
      </node>
    </node>
  );
  show(panel, InputBlocker);
  const clicks: string[] = [];
  for (const name of ['neighbour', 'cross', 'small', 'tick']) nodeNamed(name).on('click', () => clicks.push(name));
  finger.tap({ x, y });
  // Compares the whole list, so a second click fails too.
  expect(clicks).toEqual(clicked);
});
