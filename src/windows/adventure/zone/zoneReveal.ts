// Which stages of a zone can be seen through the fog, and how far its light reaches.
import type { Stage } from '#src/data/config/wsqzDataMgr.ts';

export type FoggedStage = {
  readonly row: Pick<Stage, 'StageId'> & Partial<Pick<Stage, 'Position' | 'ChildStageIds' | 'RequestStageCount'>>;
  /** Counts as finished before all others. */
  readonly isEntrance: boolean;
  readonly isFinished: boolean;
  /** The later a stage was finished, the greater. */
  readonly finishOrder: number;
};

/** How much is seen round a stage. */
const ROOM = 150;

const distance = (a: FoggedStage, b: FoggedStage) => {
  const [[x, y], [toX, toY]] = [a.row.Position ?? [0, 0], b.row.Position ?? [0, 0]];
  return Math.hypot(toX - x, toY - y);
};

/** What the finished stages bring to light: the children of the latest, else the nearest, so many at most. */
export function stagesInLight(stages: readonly FoggedStage[], most = Number.POSITIVE_INFINITY): readonly FoggedStage[] {
  const finished = stages.filter(({ isFinished }) => isFinished);
  const [first] = finished;
  if (!first) return [];
  const latest = finished.reduce((last, stage) => (stage.finishOrder > last.finishOrder ? stage : last), first);
  const hidden = stages.filter(({ isFinished }) => !isFinished);
  const children = hidden.filter(({ row }) => latest.row.ChildStageIds?.includes(row.StageId));
  const done = finished.filter(({ isEntrance }) => !isEntrance).length;
  const reachable = hidden.filter(({ row }) => (row.RequestStageCount ?? 0) <= done);
  const nearest = (children.length ? children : reachable).toSorted(
    (a, b) => distance(latest, a) - distance(latest, b),
  );
  return [...finished, ...nearest.slice(0, most)];
}

/** Round the entrance; 0 without one. */
export function lightRange(lit: readonly FoggedStage[]): number {
  const entrance = lit.find(({ isEntrance }) => isEntrance);
  if (!entrance) return 0;
  return Math.max(...lit.map((stage) => Math.trunc(distance(entrance, stage) + ROOM)));
}
