import { type InputEvent, log, type Node, type Point, stopTweensOf, tween } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { PrefabFactories } from '#src/shell/view/prefabFactories.ts';
import { type TipClass, TipView } from './tipView.ts';

const FADE_SECONDS = 0.5;

/** The seat of a room that a menu is about. */
export type SeatOfMenu = { userid: number; seat: number; isLock: boolean };

/** Shows the one tooltip that may be on screen. Each kind is made once a scene. */
export class TipsMgr {
  /** The scene's tooltip layer. */
  static parent: Node | undefined;
  static currentTip: Node | undefined;
  /** Counts the showings: views share the node of a kind, so the node doesn't tell whose tooltip is open. */
  static showings = 0;

  private static readonly tipsMap = new Map<string, Node>();
  /** The event that opened the current tooltip; it may still be on its way to the scene's root. */
  private static opener: InputEvent | undefined;

  static init(layer: Node) {
    TipsMgr.parent = layer;
  }
  static clear() {
    TipsMgr.hideTip();
    TipsMgr.parent = undefined;
    for (const node of TipsMgr.tipsMap.values()) node.destroy();
    TipsMgr.tipsMap.clear();
  }

  /**
   * Shows "prefabs/tips/" + name in place of the current tooltip: at the pointer, else at a point of the world, else in
   * the middle. Gives its node; none without a layer or a prefab.
   */
  static showTip<Value>(
    type: TipClass<Value> | undefined,
    name: string,
    value: Value,
    event?: InputEvent,
    worldPoint?: Point,
  ): Node | undefined {
    TipsMgr.hideTip();
    if (!type) return void log.error('必须存在tips的类名');
    const layer = TipsMgr.parent;
    const node = layer && TipsMgr.nodeOf(name);
    if (!layer || !node) return undefined;

    layer.addChild(node);
    TipsMgr.currentTip = node;
    TipsMgr.showings++;
    TipsMgr.opener = event;
    node.opacity = 0;
    tween(node).to(FADE_SECONDS, { opacity: 255 }).start();
    node.component(type)!.show(value);
    // A menu without entries hides itself.
    if (TipsMgr.currentTip !== node) return undefined;

    const point = event?.location ?? worldPoint;
    TipsMgr.tipsPositionAdapter(node, point ? layer.toLocal(point) : { x: 0, y: 0 });
    if (GameCore.isNative && !GameCore.isInGame) TipsMgr.hideAtNextTouch();
    return node;
  }

  /** Hides the current tooltip; with a node, only if it is that one. */
  static hideTip(node?: Node) {
    const tip = TipsMgr.currentTip;
    if (tip && node && node !== tip) return;
    TipsMgr.currentTip = TipsMgr.opener = undefined;
    TipsMgr.parent?.off('touchEnd', TipsMgr.onTouch);
    if (!tip) return;
    stopTweensOf(tip);
    tip.detach();
  }

  /** A touch has ended somewhere: that hides the tooltip, unless this very touch has opened it. */
  static onTouch(event: InputEvent) {
    if (event !== TipsMgr.opener) TipsMgr.hideTip();
  }

  static showUserSimpleInfoTips(userId: number, event?: InputEvent) {
    if (TipsMgr.showTip(TipView, 'userSimpleInfoView', userId, event)) TipsMgr.hideAtNextTouch();
  }
  static showMousePCTips(userId: number, event?: InputEvent) {
    if (userId !== GameCore.myUserData?.userId) TipsMgr.showMenu('mouseView', userId, event, 0.5);
  }
  static showTableMenuTips(seat: SeatOfMenu, event?: InputEvent) {
    TipsMgr.showMenu('tableMenuView', seat, event, 0.5);
  }
  static showItemPreViewTips(itemId: number | string, event?: InputEvent) {
    TipsMgr.showMenu('ItemPreviewTips', itemId, event, 0.2);
  }

  /** Puts a tooltip at a point of the layer, or as near as it fits. */
  static tipsPositionAdapter(node: Node, point: Point) {
    const { x, y } = TipsMgr.checkTipIsOutStage(node, point);
    node.setPosition(x, y);
  }
  /** Where a tooltip that is wanted at a point stays inside the layer. */
  static checkTipIsOutStage({ width, height, anchorY }: Node, { x, y }: Point): Point {
    const right = Math.floor((TipsMgr.parent?.width ?? 0) / 2);
    const top = Math.floor((TipsMgr.parent?.height ?? 0) / 2);
    return {
      x: Math.max(x + width > right ? x - width : x, -right),
      y: Math.min(y - height < -top ? height - top : y + height * (1 - anchorY), top),
    };
  }

  /** Lifts a tooltip off what it explains. */
  static standAbove(tip: Node, explained: Node, distance: number) {
    const { x, y, height } = explained.worldBox();
    const edge = TipsMgr.parent?.toLocal({ x, y: y + height }).y ?? 0;
    tip.y = edge + distance + tip.height * tip.anchorY;
  }

  private static showMenu(name: string, value: unknown, event: InputEvent | undefined, secondsToStay: number) {
    const node = TipsMgr.showTip(TipView, name, value, event);
    if (node) tween(node).delay(secondsToStay).call(TipsMgr.hideAtNextTouch).start();
  }
  /** The layer takes that touch, so nothing below it acts on it. */
  private static hideAtNextTouch() {
    TipsMgr.parent?.on('touchEnd', TipsMgr.onTouch);
  }

  private static nodeOf(name: string): Node | undefined {
    const node = TipsMgr.tipsMap.get(name) ?? PrefabFactories.createPrefabNode(`prefabs/tips/${name}`);
    if (node) TipsMgr.tipsMap.set(name, node);
    return node;
  }
}
