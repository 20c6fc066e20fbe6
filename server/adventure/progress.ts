// How the events of a run lead from stage to stage, and from zone to zone. Each step gives the news for the player.
import { gameconf, gamedef } from '#proto';
import type { Said } from '../battle/state.ts';
import { rows } from '../tables.ts';
import { type Run, stageRow } from './run.ts';

const { UNLOCKED, FINISHED: ZONE_FINISHED } = gamedef.OGExpelMapZoneInfo_Status;
const { FINISHED } = gamedef.OGExpelMapEventInfo_Status;
const { OGExpelStageTypeExit } = gameconf.OuterGodsExpelStageType;

/** Opens an event of a stage, or finishes it. */
export function setEvent(
  { base_data: { map_id } }: Run,
  stage: gamedef.OGExpelMapStageInfo,
  eventId: number,
  status: gamedef.OGExpelMapEventInfo_Status,
  now: number,
): Said {
  const finish_time = status === FINISHED ? now : 0;
  const ids = { cur_event_id: eventId, root_event_id: eventId };
  const info = gamedef.OGExpelMapEventInfo.create({ ...ids, status, finish_time });
  stage.events[eventId] = info;
  return { name: 'CNotifyOGExpelUpdateEvent', fields: { map_id, stage_id: stage.stage_id, info } };
}

/** Finishes a stage once enough of its events are done, and with an exit the zone. The last zone finishes the map. */
export function advance(run: Run, stage: gamedef.OGExpelMapStageInfo, now: number): Said[] {
  const { zones, stages } = run.active_info;
  const { map_id } = run.base_data;
  const { CompleteEventCount = 1, StageType, ZoneId } = stageRow(stage.stage_id) ?? {};
  const done = Object.values(stage.events).filter((event) => event.status === FINISHED);
  if (stage.finish_time || done.length < CompleteEventCount) return [];
  stage.finish_time = now;
  stage.finish_order_idx = 1 + Math.max(...stages.map((one) => one.finish_order_idx));
  const news: Said[] = [{ name: 'CNotifyOGExpelUpdateStage', fields: { map_id, stage } }];
  if (StageType?.[0] !== OGExpelStageTypeExit) return news;

  const next = rows('wsqz', 'OuterGodsExpelZoneConf').find((row) => row.PreZoneId === ZoneId)?.ZoneId;
  const changed = zones.filter(({ zone_id }) => zone_id === ZoneId || zone_id === next);
  for (const zone of changed) zone.status = zone.zone_id === next ? UNLOCKED : ZONE_FINISHED;
  news.push({ name: 'CNotifyOGExpelUpdateMapZone', fields: { map_id, zones: changed } });
  if (next) return news;
  run.active_info.finished_time = now;
  return [...news, { name: 'CNotifyOGExpelMapFinished', fields: { map_id, finish_time: now } }];
}
