import { type Point, tween } from '#engine';
import { SpellAnimateType } from '#src/shell/gameEnum.ts';
import type { Done, EffectLayer } from './effectLayer.ts';
import { prefabPaths } from './effectPaths.ts';
import { StreakComp } from './streakComp.ts';

const FLIGHT_SECONDS = 0.5;
/** The line takes so long to its end, and its trail so long again to catch up. */
export const LINE_SECONDS = 0.35;

/** What has a head flies straight, all else in a curve. */
type Flight = { path: string; hasHead?: boolean; seconds?: number };

/** Both points are on the layer. */
export function fly(layer: EffectLayer, flight: Flight, from: Point, to: Point, done?: Done) {
  const { path, hasHead = false, seconds = FLIGHT_SECONDS } = flight;
  layer.prefab(layer.node, path, done, (trail, end) => {
    const streak = trail.component(StreakComp) ?? trail.addComponent(StreakComp);
    streak.startTween(from, to, seconds, 0, end, hasHead, !hasHead);
  });
}

function drawLine(layer: EffectLayer, from: Point, to: Point, done?: Done) {
  layer.prefab(layer.node, prefabPaths.path_normalLine, done, (line, end) => {
    line.setPosition(from.x, from.y);
    tween(line).to(LINE_SECONDS, to).delay(LINE_SECONDS).call(end).start();
  });
}

function flightOf(type: SpellAnimateType): Flight | undefined {
  const flights: Partial<Record<SpellAnimateType, Flight>> = {
    [SpellAnimateType.Magic]: { path: prefabPaths.path_magicball },
    [SpellAnimateType.FireBall]: { path: prefabPaths.path_fireball, hasHead: true },
    [SpellAnimateType.Hand]: { path: prefabPaths.path_streakhand, hasHead: true },
    [SpellAnimateType.Arcane]: { path: prefabPaths.path_arcaneball },
    [SpellAnimateType.BlackFire]: { path: prefabPaths.path_blackfire, hasHead: true },
  };
  return flights[type];
}

/** Both points are on the screen. An unknown type has arrived at once. */
export function shoot(layer: EffectLayer, type: SpellAnimateType, start: Point, end: Point, done?: Done) {
  const [from, to] = [layer.node.toLocal(start), layer.node.toLocal(end)];
  const flight = flightOf(type);
  if (flight) fly(layer, flight, from, to, done);
  else if (type === SpellAnimateType.Common) drawLine(layer, from, to, done);
  else done?.();
}
