/*
 * Checks the two calculations behind the zone map without drawing anything: which stages the fog
 * leaves visible together with how far the light reaches, and how far the map can be dragged. The
 * stages are plain objects in a row, so that every expected distance can be worked out from the
 * ids.
 */
import { expect, test } from 'vitest';
import { keptInView } from './zoneDrag.ts';
import { type FoggedStage, lightRange, stagesInLight } from './zoneReveal.ts';

/**
 * An order above 0 makes a stage finished, and the highest order is the latest. The entrance is
 * finished with order 0, so any other finished stage outranks it.
 */
type Extra = { children?: number[]; after?: number; order?: number };
/** Stages stand in a row, 100 apart; the first is the entrance. */
const stage = (id: number, { children, after, order = 0 }: Extra = {}): FoggedStage => ({
  row: { StageId: id, Position: [id * 100, 0], ChildStageIds: children, RequestStageCount: after },
  isEntrance: !id,
  isFinished: !id || order > 0,
  finishOrder: order,
});
const ids = (stages: readonly FoggedStage[]) => stages.map(({ row }) => row.StageId);

test.each<[string, FoggedStage[], most: number | undefined, lit: number[], range: number]>([
  ['at first the nearest to the entrance', [stage(0), stage(3), stage(1), stage(2)], 2, [0, 1, 2], 350],
  ['without a limit all', [stage(0), stage(2), stage(1)], undefined, [0, 1, 2], 350],
  ['beside the latest, not the first', [stage(0), stage(1), stage(4, { order: 1 }), stage(5)], 1, [0, 4, 5], 650],
  [
    'its children before what is nearer',
    [stage(0), stage(3, { order: 1, children: [1] }), stage(2), stage(1)],
    2,
    [0, 3, 1],
    450,
  ],
  [
    'all others once those are finished',
    [stage(0), stage(3, { order: 2, children: [1] }), stage(1, { order: 1 }), stage(2)],
    2,
    [0, 3, 1, 2],
    450,
  ],
  [
    'none that asks for more',
    [stage(0), stage(1, { order: 1 }), stage(2, { after: 2 }), stage(3, { after: 1 })],
    1,
    [0, 1, 3],
    450,
  ],
  [
    'but a child all the same',
    [stage(0), stage(1, { order: 1, children: [2] }), stage(2, { after: 5 })],
    1,
    [0, 1, 2],
    350,
  ],
  ['a finished zone stays lit', [stage(0), stage(2, { order: 1 })], 2, [0, 2], 350],
])('of the stages are seen: %s', (_, stages, most, lit, range) => {
  const seen = stagesInLight(stages, most);
  // The order of the ids counts too: finished stages come first as they were given, then the new
  // ones by nearness to the latest. The range is the farthest lit distance from the entrance plus
  // 150, so stage 5 gives 500 + 150 = 650.
  expect([ids(seen), lightRange(seen)]).toEqual([lit, range]);
});

test('a dragged map leaves no more than the margins empty', () => {
  const [view, content, margins] = [{ width: 1600, height: 900 }, { width: 2048, height: 2048 }, [84, 304, 108, 70]];
  const kept = (x: number, y: number) => keptInView({ x, y }, view, content, margins);
  expect(kept(100, -100)).toEqual({ x: 100, y: -100 });
  // The map overhangs the view by (2048 - 1600) / 2 = 224 on each side and (2048 - 900) / 2 = 574
  // above and below. The margins are added to that, with a different one for each direction.
  expect(kept(999, 999)).toEqual({ x: 224 + 70, y: 574 + 84 });
  expect(kept(-999, -999)).toEqual({ x: -224 - 304, y: -574 - 108 });
});
