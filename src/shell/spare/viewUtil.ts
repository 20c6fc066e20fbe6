// The functions of `ViewUtil` that nothing in the game calls.
import { Animation, assets, device, InputBlocker, type Node, type Point, type Size } from '#engine';
import { GameCore } from '../gameCore.ts';
import { calculate2BezierControlPoint } from '../view/geometry.ts';
import { PrefabFactories } from '../view/prefabFactories.ts';

/** Milliseconds: a click counts after the first, and is taken for a hasty one before the second. */
const CLICK_PAUSE = 600;
const HASTY_CLICK = 200;

const create = (path: string) => PrefabFactories.createPrefabNode(path);
const descendantsOf = (node: Node): Node[] => node.children.flatMap((child) => [child, ...descendantsOf(child)]);

export class SpareViewUtil extends PrefabFactories {
  // ---- views ----
  static createPrefabNodeAsync(path: string): Promise<Node> {
    return new Promise((resolve) => PrefabFactories.loadPrefabNode(path, resolve));
  }
  static createHeroCard = () => create('prefabs/game/hero');
  static createSocialUserInfoItem = () => create('prefabs/win/social/pc/socialitemPC');
  static createInviteView = () => create('prefabs/win/ladder/ladderInvateComp');
  /** Only once the adventure has loaded its folder. */
  static createHeroUpgradeItem = () => create('adventure/prefabs/herospirit/heroUpgradeItem');

  // ---- nodes ----

  /** All below a node by name, but for names with a space; of two with the same name the later one. */
  static nodeTreeInfoLite(root: Node, byName = new Map<string, Node>()): Map<string, Node> {
    for (const node of descendantsOf(root)) if (!node.name.includes(' ')) byName.set(node.name, node);
    return byName;
  }
  /** All below a node whose name matches, parents before their children. */
  static findNodes(pattern: RegExp, root: Node, found: Node[] = []): Node[] {
    found.push(...descendantsOf(root).filter(({ name }) => name.search(pattern) >= 0));
    return found;
  }
  static setNodeLayer(root: Node, layer: number) {
    for (const node of [root, ...descendantsOf(root)]) node.layer = layer;
  }

  /** Plays a loaded clip on a node: as its default, or once and then the default again. */
  static addNodeAnimation(path: string, node: Node, skipWhenPlaying = true, asDefault = false) {
    const clip = assets.get(path, 'clip')?.clip;
    if (!clip || !node.isValid) return;
    const animation = node.component(Animation) ?? node.addComponent(Animation);
    if (skipWhenPlaying && animation.playing === clip.name) return;
    if (!animation.clips.includes(clip)) animation.addClip(clip);
    if (asDefault) animation.defaultClip = clip.name;
    else node.once('finished', playDefault, animation);
    animation.play(clip.name);
  }

  // ---- places and sizes ----
  static readonly calculate2BezierControlPoint = calculate2BezierControlPoint;

  /** Where a touch or the mouse is, in a node's space. */
  static calculateScreenPosToSpacePos(event: { location: Point }, node: Node): Point {
    return node.toLocal(event.location);
  }
  static calHypotenuse(a: Point, b: Point): number {
    return Math.hypot(a.x - b.x, a.y - b.y);
  }
  /** Rounded to two decimals. */
  static angle2Rad(degrees: number): number {
    // biome-ignore lint/suspicious/noApproximativeNumericConstant: layouts are tuned to the results of this value
    return Number(((degrees * 3.1415) / 180).toFixed(2));
  }
  /** The largest whole size of the same proportions that fits into a box. */
  static uniformScale(width: number, height: number, maxWidth: number, maxHeight: number): Size {
    const scale = Math.min(maxWidth / width, maxHeight / height);
    return { width: Math.floor(width * scale), height: Math.floor(height * scale) };
  }
  /** Never below 0. */
  static getMaxWidth(widths: readonly number[] = []): number {
    return Math.max(0, ...widths);
  }

  // ---- input ----

  /** While it is on, no touch reaches what lies behind the toasts. */
  static enableAnimationShild(isOn: boolean) {
    const blocker = GameCore.actionInfo?.node.component(InputBlocker);
    if (blocker) blocker.enabled = isOn;
  }

  /** How many hasty clicks have just been made. */
  static clickTime = 0;
  /** Lets a click count only after a pause since the last one. */
  static check_click(lastClickAt: number, callback: () => void) {
    const passed = device.now() - lastClickAt;
    if (passed > CLICK_PAUSE) return callback();
    if (passed >= HASTY_CLICK) return;
    SpareViewUtil.clickTime++;
    device.setTimer(() => {
      SpareViewUtil.clickTime = 0;
    }, HASTY_CLICK);
  }
}

function playDefault(animation: Animation) {
  if (animation.defaultClip !== undefined) animation.play();
}
