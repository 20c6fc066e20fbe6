/*
 * Opens the map of a zone with a run that is mostly done, then measures two things: choosing
 * between two zones, and dragging the map by made-up pointer reports. The run must be in the store
 * before the window is shown.
 */
import { gamedef } from '#proto';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { type PointerReport, pushInput } from '#src/engine/input/router.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Bench } from './bench.ts';
import { openPlainScene } from './plainScene.tsx';
import { timesOfFrames } from './screen.ts';

const MAP = 1;
const FRAMES = 90;

/** Most of both zones is done, so that there are many lines and lights. */
function beginRun() {
  const zones = (WSQZDataMgr.getZonesByMap(MAP) ?? []).map(({ ZoneId }) => ZoneId);
  // Eight stages for each zone: zone 3 would give 301 to 308. So the index modulo 8 below is the
  // place within the zone, and the last two of each eight get a finish time of 0.
  const rows = zones.flatMap((zone) => Array.from({ length: 8 }, (_, i) => zone * 100 + i + 1));
  const run = gamedef.OGExpelActiveMapInfo.create({
    heroes: [12, 14, 16].map((hero_id) => ({ base_data: { hero_id, hp: 9 } })),
    zones: zones.map((zone_id) => ({ zone_id, status: gamedef.OGExpelMapZoneInfo_Status.UNLOCKED })),
    stages: rows.map((stage_id, i) => ({ stage_id, finish_time: i % 8 < 6 ? i : 0, finish_order_idx: i })),
  });
  UserDataMgr.wsqzData.updateMapInfo(MAP, run);
  for (let story = 1; story < 20; story++) UserDataMgr.wsqzData.readedStory.add(story);
}

/**
 * The pointer follows a curve within 300 to either side and 200 up and down, starting at x 0 and y
 * 200.
 */
const report = (kind: PointerReport['kind'], frame: number) =>
  pushInput({ kind, x: 300 * Math.sin(frame / 9), y: 200 * Math.cos(frame / 7), button: 0, isTouch: true });

export const bench: Bench = {
  name: "Milliseconds of the longest frame while a zone's map is dragged, and while a zone is chosen whose picture is there",
  aim: 'under 8, and under 50',
  async run() {
    await openPlainScene();
    beginRun();
    const [first, second] = WSQZDataMgr.getZonesByMap(MAP) ?? [];
    WinMgr.showWin(WinMgr.MapZoneWin, WinMgr.Hide, MAP, first.ZoneId);
    const choose = (zoneId: number) =>
      timesOfFrames(FRAMES, (frame) => frame || GameCore.emit(GameCore.WSQZ_MAPZONE_Id, zoneId));
    // This round isn't measured; it brings the pictures. It ends on the first zone, so that the
    // measured round begins with a real change to the second.
    for (const { ZoneId } of [second, first]) await choose(ZoneId);
    const chosen = [...(await choose(second.ZoneId)), ...(await choose(first.ZoneId))];

    const content = WinMgr.getWin(WinMgr.MapZoneWin)?.zoneMap.zoneEventNode;
    const places = new Set<number | undefined>();
    const drag = async () => {
      report('down', 0);
      const times = await timesOfFrames(FRAMES, (frame) => {
        report('move', frame);
        places.add(content?.x);
      });
      report('up', FRAMES);
      return Math.max(...times);
    };
    // That of the drag which other programs have disturbed least.
    const dragged = Math.min(await drag(), await drag(), await drag());
    // The three drags together must have seen at least 45 different places. Without a map only
    // undefined is noted, which makes one place and fails.
    if (places.size < FRAMES / 2) throw new Error('the map has not moved');
    return `dragging ${dragged.toFixed(1)}, choosing ${Math.max(...chosen).toFixed(1)}`;
  },
};
