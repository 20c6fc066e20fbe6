/*
 * Fills one row of a map's zone list with the zone's monsters, its state and the finished share of
 * its battles, events and shops. The numbers are read from the player's data when updateView runs
 * and don't follow later news. updateView also keeps the zone and its lock, on which clickGoto
 * relies to announce the zone's id and close the window.
 */
import { Component, type Label, type Node } from '#engine';
import { gameconf, gamedef } from '#proto';
import type { OuterGodsExpelZoneConf } from '#src/data/config/sheets/wsqz.ts';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { findWord } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { createMonsterHead } from '../lands/mapEntries.ts';

const {
  OGExpelStageTypeShop: SHOP,
  OGExpelStageTypeBattle: BATTLE,
  OGExpelStageTypeExplore: EXPLORE,
} = gameconf.OuterGodsExpelStageType;
const { UNLOCKED, FINISHED } = gamedef.OGExpelMapZoneInfo_Status;
const PLAYED = 0xf0dca4;
const OTHERS = 0xffffff;

/** How far the player has come in a zone, with the way there. */
export class MapInfoItem extends Component {
  zoneName!: Label;
  monsterNode!: Node;
  stauLabel!: Label;
  lockNode!: Node;
  finishNode!: Node;
  battleLabel!: Label;
  shopLabel!: Label;
  eventLabel!: Label;

  private zone: OuterGodsExpelZoneConf | undefined;
  private _isLock = false;

  updateView(zone: OuterGodsExpelZoneConf) {
    this.zone = zone;
    this.zoneName.text = zone.Name;
    // Heads are added to those already there, so a row is filled once; the window creates a new
    // row for each zone.
    for (const id of zone.ShowMonsterIds ?? []) {
      const head = createMonsterHead(id);
      if (head) this.monsterNode.addChild(head);
    }
    // A zone without a record gets 0, which counts as locked below and also picks the word for the
    // state.
    const status = UserDataMgr.wsqzData.getMapZoneInfo(zone.MapId, zone.ZoneId)?.status ?? 0;
    this._isLock = this.lockNode.active = !status;
    this.finishNode.active = status === FINISHED;
    this.stauLabel.text = findWord(`wsqz_zone_statu_${status}`);
    this.stauLabel.underline = !this._isLock;
    this.stauLabel.color = status === UNLOCKED ? PLAYED : OTHERS;
    this.countStages(zone);
  }
  private countStages({ MapId, ZoneId }: OuterGodsExpelZoneConf) {
    const stages = UserDataMgr.wsqzData.getZoneStages(MapId, ZoneId);
    const count = (type: number) => {
      // Only the first entry of StageType counts, and a stage without a row falls under no type.
      const all = stages.filter(({ stage_id }) => WSQZDataMgr.getStageData(stage_id)?.StageType?.[0] === type);
      // Three battles of which one has a finish_time above 0 give 1/3; a type without stages gives
      // 0/0.
      return `${all.filter(({ finish_time }) => finish_time > 0).length}/${all.length}`;
    };
    this.battleLabel.text = count(BATTLE);
    this.eventLabel.text = count(EXPLORE);
    this.shopLabel.text = count(SHOP);
  }

  clickGoto() {
    // Nothing is announced and the window stays open when the zone is locked or the row hasn't
    // been filled.
    if (this._isLock || !this.zone) return;
    GameCore.emit(GameCore.WSQZ_MAPZONE_Id, this.zone.ZoneId);
    WinMgr.closeWin();
  }
}
