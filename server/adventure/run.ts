// A run through a map of the adventure, as the record that its player knows.
import { gamedef } from '#proto';
import type { OuterGodsExpelMapConf } from '#src/data/config/sheets/wsqz.ts';
import type { UserData } from '../account.ts';
import { refuse } from '../feature.ts';
import { rows } from '../tables.ts';

const { LOCKED, UNLOCKED } = gamedef.OGExpelMapZoneInfo_Status;

const BAD_REQUEST = 1001;
const NO_RUN = 11106;

/** What each run begins with: enough for the first events. */
const SANITY = 20;
const MAP_MONEY = 30;
/** In so many battles of a run the buff of its land works. */
const LAND_SPELL_USES = 10;

/** A map with a run that is under way. */
export type Run = gamedef.OGExpelMapInfo & {
  base_data: gamedef.OGExpelMapInfo_BaseData;
  active_info: gamedef.OGExpelActiveMapInfo;
};

export const globals = () => rows('wsqz', 'OuterGodsExpelGlobalConf')[0];
export const mapRow = (id: number): OuterGodsExpelMapConf =>
  rows('wsqz', 'OuterGodsExpelMapConf').find((row) => row.MapId === id) ?? refuse(BAD_REQUEST);
const landRow = (id: number) => rows('wsqz', 'OuterGodsExpelLandConf').find((row) => row.LandId === id);
export const stageRow = (id: number) => rows('wsqz', 'OuterGodsExpelStageConf').find((row) => row.StageId === id);
export const eventRow = (id: number) => rows('wsqz', 'OuterGodsExpelEventConf').find((row) => row.EventId === id);
/** Whether runs of a map can begin at all. */
export const isPlayable = ({ IsOpen, Hide, LandId }: OuterGodsExpelMapConf) =>
  !!IsOpen && !Hide && !landRow(LandId)?.IsLock;
const zonesOf = (mapId: number) => rows('wsqz', 'OuterGodsExpelZoneConf').filter((row) => row.MapId === mapId);

export const mapOf = (data: UserData, mapId: number): gamedef.OGExpelMapInfo | undefined =>
  data.og_expel_map_infos.find((map) => map.base_data?.map_id === mapId);

const isRun = (map: gamedef.OGExpelMapInfo | undefined): map is Run => !!map?.active_info;

export function findRun(data: UserData, mapId: number): Run | undefined {
  const map = mapOf(data, mapId);
  return isRun(map) ? map : undefined;
}

export const anyRun = (data: UserData): Run | undefined => data.og_expel_map_infos.find(isRun);

/** Refuses the request if no run is under way on that map. */
export const runOf = (data: UserData, mapId: number): Run => findRun(data, mapId) ?? refuse(NO_RUN);

/** The first zone of a map is open, and all its stages are there: what the fog hides is the client's affair. */
export function beginRun(data: UserData, mapId: number, now: number): Run {
  const zones = zonesOf(mapId);
  const stages = rows('wsqz', 'OuterGodsExpelStageConf').filter((row) =>
    zones.some((zone) => zone.ZoneId === row.ZoneId),
  );
  const { SanItemId, CurrencyItemId } = globals();
  let map = mapOf(data, mapId);
  if (!map) {
    map = gamedef.OGExpelMapInfo.create({ base_data: { map_id: mapId } });
    data.og_expel_map_infos.push(map);
  }
  map.is_active = true;
  map.active_info = gamedef.OGExpelActiveMapInfo.create({
    zones: zones.map(({ ZoneId, PreZoneId }) => ({ zone_id: ZoneId, status: PreZoneId ? LOCKED : UNLOCKED })),
    stages: stages.map(({ StageId }) => ({ stage_id: StageId })),
    items: [
      { id: SanItemId, count: SANITY },
      { id: CurrencyItemId, count: MAP_MONEY },
    ],
    spell: mapRow(mapId).SceneSpellIds?.map((spell_id) => ({ spell_id, max_used_times: LAND_SPELL_USES })),
  });
  const run = map as Run;
  run.base_data.last_expel_start_time = now;
  return run;
}
