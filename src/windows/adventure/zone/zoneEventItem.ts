/*
 * Draws one stage of a zone as an icon with a mark, and answers questions about it from two
 * sources. The server's record gives the progress, and the configured row found by its stage id
 * gives type, icon and events. Assigning stageData redraws the icon, and the getters read both
 * sources anew each time. The map can also hide the stage in the fog or let a story's pointer play
 * on it.
 */
import { assets, Component, type Node, type Sprite } from '#engine';
import { gameconf, gamedef } from '#proto';
import { type Stage, WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { addSpine, playLoop } from '#src/ui/runtime/spines.ts';
import type { FoggedStage } from './zoneReveal.ts';

const {
  OGExpelStageTypeEnter: ENTRANCE,
  OGExpelStageTypeExit: EXIT,
  OGExpelStageTypeShop: SHOP,
  OGExpelStageTypeBattle: BATTLE,
  OGExpelStageTypeExplore: EXPLORE,
} = gameconf.OuterGodsExpelStageType;

/** What a story that points at a stage plays on it. */
const POINTERS = new Map([
  [BATTLE, 'wsqz_monster'],
  [EXPLORE, 'wsqz_explorer'],
]);

const art = (name: string) => assets.get(`adventure/wsqz/${name}`, 'picture');

/**
 * The entrance has its mark from the start, a shop never gets one, and the others get theirs once
 * finished, with a separate one for the exit.
 */
function markOf(type: number, isFinished: boolean): string | undefined {
  if (type === ENTRANCE) return 'bg_biaoshi_rukou';
  if (!isFinished || type === SHOP) return undefined;
  return type === EXIT ? 'bg_biaoshi_chukou' : 'bg_wancheng';
}
/**
 * An exit without an icon of its own shows 5 until it is finished, then EXIT whatever its own icon
 * is. Other stages show their own icon, or the number of their type if that is missing or 0.
 */
function iconOf(type: number, isFinished: boolean, ownIcon: number | undefined): number {
  if (type !== EXIT) return ownIcon || type;
  return isFinished ? EXIT : ownIcon || 5;
}

/** A stage on the map of its zone. */
export class ZoneEventItem extends Component implements FoggedStage {
  selectedNode!: Node;
  iconSp!: Sprite;
  statuSp!: Sprite;

  /** Whether a line leads on from here. */
  hasLined = false;

  /**
   * An empty record, so that the getters work before any data is set.
   */
  private _stageData = gamedef.OGExpelMapStageInfo.create();
  private pointer: RuntimeSpine | undefined;

  get stageData(): gamedef.OGExpelMapStageInfo {
    return this._stageData;
  }
  set stageData(stage: gamedef.OGExpelMapStageInfo) {
    // Only a new assignment redraws; after changing fields of the record in place, updateView has
    // to be called.
    this._stageData = stage;
    this.updateView();
  }
  get stageId(): number {
    return this._stageData.stage_id;
  }
  /**
   * A stage without a configured row keeps at least its id, and its type then becomes 0.
   */
  get row(): Partial<Stage> & { StageId: number } {
    return WSQZDataMgr.getStageData(this.stageId) ?? { StageId: this.stageId };
  }
  get type(): number {
    return this.row.StageType?.[0] ?? 0;
  }
  get isEntrance(): boolean {
    return this.type === ENTRANCE;
  }
  get isExit(): boolean {
    return this.type === EXIT;
  }
  get isShop(): boolean {
    return this.type === SHOP;
  }
  get stageIsFinish(): boolean {
    // The entrance counts as finished whatever its record says, so ways can start from it.
    return this.isEntrance || this._stageData.finish_time > 0;
  }
  /** The entrance comes before everything else. */
  get finishTime(): number {
    return this.isEntrance ? 1 : this._stageData.finish_time;
  }

  get isFinished(): boolean {
    return this.stageIsFinish;
  }
  get finishOrder(): number {
    return this._stageData.finish_order_idx;
  }

  set selected(isSelected: boolean) {
    this.selectedNode.active = isSelected;
  }
  /** Hidden in the fog. */
  get isInDense(): boolean {
    return !this.node.active;
  }
  set isInDense(isHidden: boolean) {
    this.node.active = !isHidden;
  }

  updateView() {
    const { type, stageIsFinish, row } = this;
    this.iconSp.picture = art(`stageicon_${iconOf(type, stageIsFinish, row.IconType)}`);
    const mark = markOf(type, stageIsFinish);
    this.statuSp.picture = mark ? art(mark) : undefined;
  }

  /** A story points here. */
  playAnimation() {
    const name = POINTERS.get(this.type);
    // Stages of other types have no pointer, and a second call while one plays must not add
    // another on top.
    if (!name || this.pointer) return;
    this.pointer = addSpine(this.node);
    playLoop(this.pointer, `wsqz/${name}/${name}`);
  }
  stopAnimation() {
    this.pointer?.node.destroy();
    // Cleared so that playAnimation can add a new one later.
    this.pointer = undefined;
  }
}
