/*
 * Indexes the sheets of the adventure and answers how its parts hang together. init must run after
 * the wsqz table is loaded; it replaces every map, so it can run again. Rows that stand alone are
 * looked up by their own id, while maps, zones, seats and stories are also or only grouped under
 * what they belong to. The order of maps and zones is stored backwards, each row naming its
 * predecessor, and is turned round here. Stages get their cell on the map while they are read.
 */
import { SpareWSQZDataMgr } from '../spare/wsqzDataMgr.ts';
import { JsonUtil } from './jsonUtil.ts';
import { LinkedList } from './linkedList.ts';
import { groupBy, indexBy } from './maps.ts';
import type {
  OuterGodsExpelBattleConf,
  OuterGodsExpelBattleSeatConf,
  OuterGodsExpelEventConf,
  OuterGodsExpelGlobalConf,
  OuterGodsExpelLandConf,
  OuterGodsExpelMapConf,
  OuterGodsExpelStageConf,
  OuterGodsExpelZoneConf,
  WSQZ_Dialog,
  WSQZ_Story,
} from './sheets/wsqz.ts';

/** `grid` is the cell of the map in which a stage lies. */
export type Stage = OuterGodsExpelStageConf & { readonly grid?: number };

/** The map's top left corner, and the size of its cells. */
const LEFT = -1024;
/**
 * y grows upwards, so rows of cells are counted down from here.
 */
const TOP = 1024;
const CELL = 100;

/** The adventure: lands, their maps with zones and stages, events, battles and stories. */
export class WSQZDataMgr extends SpareWSQZDataMgr {
  static readonly ConfName = 'wsqz';
  /**
   * Also the step from one row of cells to the next in calcGridIndex, so another value would
   * renumber the cells of every row but the first.
   */
  static readonly gridCountX = 24;

  static gameData: OuterGodsExpelGlobalConf | undefined;
  private static gameMapData = new Map<number, OuterGodsExpelMapConf>();
  private static gameMaps = new Map<number, OuterGodsExpelMapConf[]>();
  private static gameZoneData = new Map<number, OuterGodsExpelZoneConf>();
  private static gameMapZoneData = new Map<number, OuterGodsExpelZoneConf[]>();
  private static gameStageData = new Map<number, Stage>();
  private static gameEventData = new Map<number, OuterGodsExpelEventConf>();
  private static gameBattleData = new Map<number, OuterGodsExpelBattleConf>();
  private static gameBattleSeatData = new Map<number, OuterGodsExpelBattleSeatConf[]>();
  private static dialogData = new Map<number, WSQZ_Dialog>();
  private static storyData = new Map<number, WSQZ_Story[]>();
  /** Each map's predecessor, the last map's first. */
  static mapNodeList = new LinkedList<OuterGodsExpelMapConf>();

  static init() {
    const maps = JsonUtil.rows('wsqz', 'OuterGodsExpelMapConf');
    // Has to be filled before the loop below, which looks up predecessors in it, also those that
    // stand further down in the sheet.
    WSQZDataMgr.gameMapData = indexBy(maps, 'MapId');
    WSQZDataMgr.gameMaps = groupBy(maps, 'LandId');
    // A fresh list, since a second init would otherwise add its entries to those of the first.
    WSQZDataMgr.mapNodeList = new LinkedList();
    for (const map of maps) {
      // A map without PreMapId looks for id 0. Where no such map exists, it adds nothing, so the
      // first map of a chain has no entry.
      const before = WSQZDataMgr.gameMapData.get(map.PreMapId ?? 0);
      // Each entry goes to the front, so the list runs against the order of the sheet.
      if (before) WSQZDataMgr.mapNodeList.insertAtBeginning(before, map.MapId - 1);
    }
    const zones = JsonUtil.rows('wsqz', 'OuterGodsExpelZoneConf');
    WSQZDataMgr.gameZoneData = indexBy(zones, 'ZoneId');
    WSQZDataMgr.gameMapZoneData = groupBy(zones, 'MapId');
    const stages = JsonUtil.rows('wsqz', 'OuterGodsExpelStageConf');
    // The cell is written into the stage's own row, and the index below then hands out rows that
    // have it. A stage without a Position keeps `grid` undefined, which must not be taken for cell
    // 0.
    for (const stage of stages)
      if (stage.Position) Object.assign(stage, { grid: WSQZDataMgr.calcGridIndex(stage.Position) });
    WSQZDataMgr.gameStageData = indexBy(stages, 'StageId');
    WSQZDataMgr.gameEventData = indexBy(JsonUtil.rows('wsqz', 'OuterGodsExpelEventConf'), 'EventId');
    // Only the first row counts; an empty sheet leaves this undefined.
    WSQZDataMgr.gameData = JsonUtil.rows('wsqz', 'OuterGodsExpelGlobalConf')[0];
    WSQZDataMgr.gameBattleData = indexBy(JsonUtil.rows('wsqz', 'OuterGodsExpelBattleConf'), 'BattleId');
    // A battle has several seats, so the rows are grouped; an index would have room for one seat
    // per battle.
    WSQZDataMgr.gameBattleSeatData = groupBy(JsonUtil.rows('wsqz', 'OuterGodsExpelBattleSeatConf'), 'BattleId');
    WSQZDataMgr.dialogData = indexBy(JsonUtil.rows('wsqz', 'WSQZ_Dialog'), 'Id');
    WSQZDataMgr.storyData = groupBy(JsonUtil.rows('wsqz', 'WSQZ_Story'), 'StoryTimeType');
  }

  // Lands, maps and zones

  static get gameLands(): OuterGodsExpelLandConf[] {
    return JsonUtil.rows('wsqz', 'OuterGodsExpelLandConf');
  }
  static getLandData(id: number): OuterGodsExpelLandConf | undefined {
    // Lands have no map of their own and are searched in the sheet at each call.
    return WSQZDataMgr.gameLands.find((land) => land.LandId === id);
  }
  static getMapData(id: number): OuterGodsExpelMapConf | undefined {
    return WSQZDataMgr.gameMapData.get(id);
  }
  static getMapsByLand(landId: number): OuterGodsExpelMapConf[] | undefined {
    return WSQZDataMgr.gameMaps.get(landId);
  }
  static getZoneData(id: number): OuterGodsExpelZoneConf | undefined {
    return WSQZDataMgr.gameZoneData.get(id);
  }
  static getZonesByMap(mapId: number): OuterGodsExpelZoneConf[] | undefined {
    return WSQZDataMgr.gameMapZoneData.get(mapId);
  }
  /** The zone that follows one of the same map, 0 after the last. */
  static getNextZone(mapId: number, zoneId: number): number {
    // Searches for the zone that names this one as its predecessor. If zone 12 has PreZoneId 11,
    // then 11 leads to 12, and 12 leads to 0 when no zone names it. An unknown map gives 0 too.
    return WSQZDataMgr.getZonesByMap(mapId)?.find((zone) => zone.PreZoneId === zoneId)?.ZoneId ?? 0;
  }

  // Stages, events and battles

  static getStageData(id: number): Stage | undefined {
    return WSQZDataMgr.gameStageData.get(id);
  }
  static getEventData(id: number): OuterGodsExpelEventConf | undefined {
    return WSQZDataMgr.gameEventData.get(id);
  }
  static stageEventIsFinish(event: { finish_time: number }): boolean {
    // A time of 0 means that the event isn't finished yet.
    return event.finish_time > 0;
  }
  static getBattleData(id: number): OuterGodsExpelBattleConf | undefined {
    return WSQZDataMgr.gameBattleData.get(id);
  }
  static getBattleSeats(battleId: number): OuterGodsExpelBattleSeatConf[] | undefined {
    return WSQZDataMgr.gameBattleSeatData.get(battleId);
  }
  /** The robots that aren't on the player's side. */
  static getBattleSeatsEnemy(battleId: number): OuterGodsExpelBattleSeatConf[] {
    // A battle without seats counts as an empty list and ends in an empty result, so callers
    // needn't check for undefined.
    const seats = WSQZDataMgr.getBattleSeats(battleId) ?? [];
    // The first seat that isn't a robot's sets the side against which the others are measured.
    const player = seats.find((seat) => !seat.IsRobot);
    // Seats with the same Figure are on one side. With the player on 1 and robots on 1, 2 and 2,
    // the last two are returned. Without a player's seat there is no side to compare with, so
    // nobody is an enemy.
    return player ? seats.filter((seat) => seat.IsRobot && seat.Figure !== player.Figure) : [];
  }

  // Stories

  static getDialog(id: number): WSQZ_Dialog | undefined {
    return WSQZDataMgr.dialogData.get(id);
  }
  static getStoryDatas(timeType: number): WSQZ_Story[] | undefined {
    // One time type can have several stories, so this gives a list, or undefined if there are
    // none.
    return WSQZDataMgr.storyData.get(timeType);
  }

  /** Cells are counted row by row from the top left. */
  static calcGridIndex([x, y]: readonly number[]): number {
    // For [-900, 800] the column is 124 / 100, cut to 1, and the row is 224 / 100, cut to 2, which
    // makes 1 + 2 * 24 = 49. The corner itself is cell 0. x has to stay within the 24 columns, as
    // column 24 would get the number of the first cell one row below.
    return Math.trunc((x - LEFT) / CELL) + Math.trunc((TOP - y) / CELL) * WSQZDataMgr.gridCountX;
  }
}
