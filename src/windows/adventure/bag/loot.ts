import type { gamedef } from '#proto';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';

/** What the finished events of a run have given for good, one entry for each kind of item. */
export function lootOf(stages: readonly gamedef.OGExpelMapStageInfo[]): { item_id: number; count: number }[] {
  const counts = new Map<number, number>();
  for (const event of stages.flatMap(({ events }) => Object.values(events))) {
    if (!WSQZDataMgr.stageEventIsFinish(event)) continue;
    for (const { Id, Count } of WSQZDataMgr.getEventData(event.cur_event_id)?.FinishReward ?? [])
      counts.set(Id, (counts.get(Id) ?? 0) + Count);
  }
  return [...counts].map(([item_id, count]) => ({ item_id, count }));
}
