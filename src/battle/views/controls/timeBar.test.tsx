/*
 * Mounts the two countdown bars from their prefabs in a bare scene and lets time pass, to check
 * colour, fill, text, shake and events.
 */
import { expect, test } from 'vitest';
import { pass } from '#src/testing.ts';
import { hear, show, textsOf, useBareScene } from '#src/ui/testing.tsx';
import Timebar from '../../../../resources/prefabs/game/timebar.tsx';
import TimebarSmall from '../../../../resources/prefabs/game/timebarSmall.tsx';
import { TimeBar } from './timeBar.ts';
import { TimeBarSmall } from './timeBarSmall.ts';

useBareScene();

// After 6.5 of 15 s, 8.5 are left: 8 whole seconds are more than half of 15 rounded down, 7, hence
// blue, and the label rounds up to 9. A bar of 10 s goes from blue straight to red, as its half is
// already 5.
test.each([
  [15, 6.5, 'blue', '9'],
  [15, 7.5, 'yellow', '8'],
  [15, 9.5, 'red', '6'],
  [10, 4.5, 'red', '6'],
])('a bar of %i s is, after %f s, %s', (total, passed, band, seconds) => {
  const bar = show(<Timebar />, TimeBar);
  bar.showCountDown(total);
  pass(passed);
  expect(bar.progressImg.picture?.path).toBe(`battle/operate/timebar_${band}`);
  expect(bar.progressUitrans.width / bar.node.width).toBeCloseTo(1 - passed / total, 2);
  expect(textsOf(bar.node)).toEqual([seconds]);
});

// At 4.1 s, 5.9 are left, which is red, so the bar shakes away from its place. After the end,
// `hide` and a countdown of 0 find nothing running and emit nothing.
test('a new countdown starts over and ends the shake; the end is told once', () => {
  const bar = show(<Timebar x={10} y={20} enableShake />, TimeBar);
  const [shown, hidden] = [hear(bar, 'show'), hear(bar, 'hide')];
  const place = () => [bar.node.x, bar.node.y];
  bar.showCountDown(10, true);
  pass(4.1);
  expect(place()).not.toEqual([10, 20]);
  expect(textsOf(bar.node)).toContain('已设置自动跳过禁止');

  bar.showCountDown(20);
  pass(5);
  expect([place(), shown, hidden]).toEqual([[10, 20], [[true], [false]], []]);
  pass(15.2);
  bar.hide();
  bar.showCountDown(0);
  expect([place(), bar.node.active, hidden.length]).toEqual([[10, 20], false, 1]);
});

test('the small bar runs out too', () => {
  const bar = show(<TimebarSmall active={false} />, TimeBarSmall);
  bar.showCountDown(4);
  pass(3);
  expect(bar.progress.width / bar.node.width).toBeCloseTo(0.25, 1);
  pass(1.1);
  expect(bar.node.active).toBe(false);
});
