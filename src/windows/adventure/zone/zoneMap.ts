import { Change, Component, type InputEvent, Node, type Point, type Tween, tween } from '#engine';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { growLine, LINE_SECONDS } from '#src/ui/display/growingLine.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import type { FogCtrl } from './fogCtrl.ts';
import { keptInView } from './zoneDrag.ts';
import { ZoneEventItem } from './zoneEventItem.ts';
import { lightRange, stagesInLight } from './zoneReveal.ts';

/** A touch that has gone so far is no tap on a stage any more. */
const DRAG_BEGINS = 10;
const CENTRING_SECONDS = 0.2;
/** Of the lines, on old paper. */
const INK = 0x8c2413;

/** Of those that were finished, the first that was finished last; else the entrance. */
function lastOpened(stages: readonly ZoneEventItem[]): ZoneEventItem | undefined {
  const finished = stages.filter(({ stageIsFinish }) => stageIsFinish);
  return finished.reduce((last, stage) => (stage.finishTime > last.finishTime ? stage : last), finished[0]);
}

/**
 * The map of one zone: its picture, the stages on it, the lines between the finished ones, and the fog over the others.
 * The player drags it about. The node emits "stageTouched" with the stage.
 */
export class ZoneMap extends Component {
  zoneImg!: RuntimeImg;
  /** Holds the picture and, above it, what is on it. */
  zoneEventNode!: Node;
  fogCtrl!: FogCtrl;

  private mapId = 0;
  private zoneId = 0;
  /** Holds the lines and the stages of this zone. It goes with them, so that no line can grow into the next zone. */
  private zone = new Node('zone');
  private zoneEventComps: ZoneEventItem[] = [];
  private _enterComp: ZoneEventItem | undefined;
  private drag: { from: Point; at: Point } | undefined;
  private centring: Tween<Node> | undefined;

  override onLoad() {
    this.node.on('touchStart', this.onTouchStart, this, true);
    this.node.on('touchMove', this.onTouchMove, this, true);
    this.node.on('touchEnd', this.onTouchEnd, this, true);
    this.node.on('touchCancel', this.onTouchEnd, this, true);
    this.node.watch(Change.size, () => this.moveTo(this.zoneEventNode));
  }

  /** Begins a zone anew. */
  showZone(mapId: number, zoneId: number) {
    this.mapId = mapId;
    this.zoneId = zoneId;
    this.drag = undefined;
    this.fogCtrl.reset();
    this.initZoneEvents();
    this.moveTo(this.placeOf(lastOpened(this.zoneEventComps)));
    this.zoneImg.unLoad();
    this.zoneImg.load(`wsqz/mapZone/zone_${mapId}_${zoneId}`, false, this.onPicture, this);
  }

  /** The stages have changed. */
  updateZoneEvents() {
    for (const stage of this.zoneEventComps)
      stage.stageData = UserDataMgr.wsqzData.getMapStage(stage.stageId, this.mapId) ?? stage.stageData;
    this.showLine();
    this.updateEventDenseView();
    this.locateToLastOpenEvent();
  }

  /** Only the stage that a story points at moves; 0 is none. */
  pointAt(stageId: number) {
    for (const stage of this.zoneEventComps)
      if (stage.stageId === stageId) stage.playAnimation();
      else stage.stopAnimation();
  }

  // ---- stages, lines and fog ----

  private initZoneEvents() {
    this.zone.destroy();
    this.zone = new Node('zone');
    this.zoneEventNode.addChild(this.zone);
    const stages = UserDataMgr.wsqzData.getZoneStages(this.mapId, this.zoneId);
    this.zoneEventComps = stages.flatMap((stage) => {
      const [x, y] = WSQZDataMgr.getStageData(stage.stage_id)?.Position ?? [];
      if (x === undefined || y === undefined) return [];
      const item = ViewUtil.addView(this.zone, 'adventure/prefabs/zoneEventItem', ZoneEventItem);
      if (!item) return [];
      item.node.setPosition(x, y);
      item.stageData = stage;
      if (!item.isEntrance) item.node.on('touchEnd', () => this.onStageTouched(item), this);
      return item;
    });
    this._enterComp = this.zoneEventComps.find(({ isEntrance }) => isEntrance);
    this.showLine();
    this.updateEventDenseView();
  }
  private onStageTouched(stage: ZoneEventItem) {
    AudioMgr.inst.playClick();
    this.node.emit('stageTouched', stage);
  }

  /** Each finished stage leads on to the next one that was finished. */
  private showLine() {
    const finished = this.zoneEventComps
      .filter(({ stageIsFinish }) => stageIsFinish)
      .sort((a, b) => a.finishTime - b.finishTime || a.finishOrder - b.finishOrder);
    let delay = 0;
    for (const [i, to] of finished.slice(1).entries()) {
      const from = finished[i];
      if (from.hasLined) continue;
      from.hasLined = true;
      growLine(this.zone, from.node, to.node, 0, delay, INK);
      delay += LINE_SECONDS;
    }
  }

  private updateEventDenseView() {
    const most = WSQZDataMgr.getZoneData(this.zoneId)?.UnlockEventCount;
    const lit = stagesInLight(this.zoneEventComps, most);
    for (const stage of this.zoneEventComps) stage.isInDense = !lit.includes(stage);
    this.fogCtrl.widenTo(lightRange(lit));
  }

  // ---- where the map lies ----

  private onPicture() {
    const { zoneEventNode, zoneImg } = this;
    const { width, height } = zoneImg.node;
    zoneEventNode.setSize(width, height);
    this.locateToLastOpenEvent();
  }

  private placeOf(stage: ZoneEventItem | undefined): Point {
    return stage ? { x: -stage.node.x, y: -stage.node.y } : { x: 0, y: 0 };
  }
  private locateToLastOpenEvent() {
    const last = lastOpened(this.zoneEventComps);
    if (!last) return;
    const { x: fromX, y: fromY } = this.zoneEventNode;
    const { x, y } = this.keptInView(this.placeOf(last));
    this.drag = undefined;
    this.centring?.stop();
    const onStep = (t: number) => this.moveTo({ x: fromX + (x - fromX) * t, y: fromY + (y - fromY) * t });
    this.centring = tween(this.zoneEventNode).to(CENTRING_SECONDS, {}, { onStep }).start();
  }

  private keptInView(place: Point): Point {
    return keptInView(place, this.node, this.zoneEventNode, WSQZDataMgr.gameData?.ClientMapRectView);
  }
  /** The light stays with the entrance. */
  private moveTo(place: Point) {
    const { x, y } = this.keptInView(place);
    this.zoneEventNode.setPosition(x, y);
    this.fogCtrl.moveTo((this._enterComp?.node ?? this.zoneEventNode).toWorld({ x: 0, y: 0 }));
  }

  // ---- the player's hand: it listens on the way down, before a stage does ----

  private onTouchStart({ location }: InputEvent) {
    const { x, y } = this.zoneEventNode;
    this.centring?.stop();
    this.drag = { from: location, at: { x, y } };
  }
  private onTouchMove(event: InputEvent) {
    const { drag } = this;
    if (!drag) return;
    const [x, y] = [event.location.x - drag.from.x, event.location.y - drag.from.y];
    if (event.target === this.node) this.moveTo({ x: drag.at.x + x, y: drag.at.y + y });
    else if (Math.hypot(x, y) > DRAG_BEGINS) event.takeOver();
  }
  private onTouchEnd({ target }: InputEvent) {
    if (target === this.node) this.drag = undefined;
  }
}
