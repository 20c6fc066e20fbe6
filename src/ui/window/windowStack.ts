import { assets, guarded, InputBlocker, log, type Node, Sprite } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { PrefabFactories } from '#src/shell/view/prefabFactories.ts';
import { BaseWindow } from './baseWindow.ts';
import { WindowPaths } from './windowPaths.ts';
import type { ArgumentsOf, WindowAt } from './windowTypes.ts';

type Request = { path: string; flag: number; args: unknown[] };

/** Far more windows than are ever open: beyond it, close callbacks are opening new ones without end. */
const MOST_TO_CLEAR = 100;

/** The open windows, bottom first. */
const stack: BaseWindow[] = [];
const queue: Request[] = [];
/** Destroyed nodes count as valid until the end of the frame. */
const closed = new WeakSet<Node>();

/** The stack and the queue of `WinMgr`, through which everybody reaches them. */
export class WindowStack extends WindowPaths {
  /** Open flag: the windows below stay as they are. */
  static readonly None = 0;
  /** Open flag: the windows below are hidden first. */
  static readonly Hide = 1;

  private static last: BaseWindow | undefined;
  /** Whether the next queued window opens at once. */
  private static isQueueOpen = true;

  // ---- looking up ----

  /** The node of the window that was stacked last. */
  static get lastPopup(): Node | undefined {
    return WindowStack.last?.node;
  }
  /** Empty when no window is open. */
  static get lastPopupName(): string {
    return WindowStack.last?.isValid ? WindowStack.last.prefabName : '';
  }
  static get winQueueFlag(): boolean {
    return WindowStack.isQueueOpen;
  }
  static get hasPopup(): boolean {
    return stack.length > 0;
  }
  static get hasOnePop(): boolean {
    return stack.length === 1;
  }
  static get hasOneFullPop(): boolean {
    return stack.length === 1 && stack[0].isFullScreen;
  }
  /** The lowest open window of that path. */
  static getWin<Path extends string>(path: Path): WindowAt<Path> | undefined {
    return stack.find((win) => win.prefabName === path) as WindowAt<Path> | undefined;
  }
  /** Whether that window is on top. */
  static isPopWin(path: string): boolean {
    return WindowStack.lastPopupName === path;
  }
  /** Whether that window is open and not hidden. */
  static isPopWinShow(path: string): boolean {
    return !!WindowStack.getWin(path)?.node.active;
  }
  /** Whether a window lies where toasts and broadcasts cross the scene. A phone's chat leaves them room beside it. */
  static get isMiddleTaken(): boolean {
    return stack.length > 0 && !WindowStack.isPopWin(WindowPaths.CHAT);
  }
  /** Whether the top window lies over a node, which isn't part of it. */
  static covers(node: Node): boolean {
    const top = WindowStack.lastPopup;
    let place: Node | undefined = node;
    while (place && place !== top) place = place.parent;
    return !!top && !place;
  }
  static hasDrawWin(): boolean {
    return !!WindowStack.getWin(WindowPaths.GET_DRAWITEM);
  }

  // ---- opening ----

  /** Opens a window inside the call. Gives none, and changes nothing, between two scenes or without a prefab. */
  static showWin<Path extends string>(path: Path, flag = 0, ...args: ArgumentsOf<Path>): WindowAt<Path> | undefined {
    return WindowStack.open({ path, flag, args }) as WindowAt<Path> | undefined;
  }

  /** Opens a window after those that were queued before it: each closing of any window lets the next one come. */
  static showWinInQueue<Path extends string>(path: Path, flag = 0, ...args: ArgumentsOf<Path>) {
    if (!WindowStack.isQueueOpen) return void queue.push({ path, flag, args });
    WindowStack.isQueueOpen = false;
    // Nobody would ever close a window that has no prefab.
    if (!WindowStack.open({ path, flag, args }) && popupLayer()) WindowStack.isQueueOpen = true;
  }
  static resetWinQueueFlag() {
    WindowStack.isQueueOpen = true;
  }

  private static open({ path, flag, args }: Request): BaseWindow | undefined {
    const win = createWindow(path);
    if (!win) return undefined;
    if (flag === WindowStack.Hide) WindowStack.hide();
    if (WindowStack.isPopWin(WindowPaths.FRIEND_WIN_PC)) WindowStack.closeWin();
    popupLayer()?.addChild(win.node);
    // Stacked even if it throws, so that it can be closed.
    guarded(`show of "${path}"`, win.show, win, args[0], args[1], args[2], args[3], args.slice(4));
    WindowStack.updatePopup(win.node);
    return win;
  }

  /** Opens a dialog under a name of its own. It is stacked and loaded before its `show`, and takes any arguments. */
  protected static openDialog(path: string, name: string, args: unknown[]): Node | undefined {
    const win = createWindow(path);
    if (!win) return undefined;
    win.prefabName = name;
    WindowStack.updatePopup(win.node);
    popupLayer()?.addChild(win.node);
    guarded(`show of "${path}"`, win.show, win, ...args);
    return win.node;
  }

  /** Stacks a window, and makes backdrop, windows below, banner and input block follow it. */
  static updatePopup(node: Node) {
    const layer = popupLayer();
    const win = node.component(BaseWindow);
    if (!layer || !win?.isValid || closed.has(node)) return;
    WindowStack.last = win;
    if (!stack.includes(win)) stack.push(win);
    layer.active = true;

    const black = win.black || stack.findLast((other) => other.node.active && other.black)?.black;
    if (black) showBackdrop(black);
    if (!win.isFullScreen) showDownToFullScreen();
    // One of those that show again has opened another.
    if (WindowStack.last !== win) return;
    GameCore.currentScene?.updateBannerView();
    win.updateBannerVisible();
    blockInput(win.block);
  }

  /** A dialog that leaves the banner alone mustn't bring it back over a window that hides it. */
  static hidesBanner(top: BaseWindow): boolean {
    const decides = (win: BaseWindow) => win.hideBanner || win.updateCurrency;
    return !!(decides(top) ? top : stack.findLast(decides))?.hideBanner;
  }

  static hide() {
    for (const { node } of [...stack]) node.active = false;
  }
  static clearBg() {
    showBackdrop(undefined);
  }
  static set bgActive(isActive: boolean) {
    if (!isActive) showBackdrop(undefined);
    else if (WindowStack.last?.black) showBackdrop(WindowStack.last.black);
  }

  // ---- closing ----

  /** Destroys a window without its own close steps; then comes the next queued one, or the one below. */
  static closeWin(node = WindowStack.lastPopup) {
    if (node && closed.has(node)) return;
    const win = node?.component(BaseWindow);
    if (win && stack.includes(win)) stack.splice(stack.indexOf(win), 1);
    if (node) closed.add(node);
    node?.destroy();
    if (!popupLayer()) return;

    if (!WindowStack.advanceQueue(win?.prefabName)) WindowStack.uncover();
    if (win?.isFullScreen) showSceneBehindDialogs();
    const scene = GameCore.currentScene;
    if (scene && WindowStack.last) scene.chatVisible = WindowStack.last.showChat;
  }

  /** The pop-up layer is back: it catches up with what was closed while it was away. */
  static resume() {
    if (stack.length || !WindowStack.advanceQueue(undefined)) WindowStack.uncover();
  }

  /** Answers whether a window has opened. */
  private static advanceQueue(closedPath: string | undefined): boolean {
    const { NEWGET, GET_DRAWITEM } = WindowPaths;
    const isRevealing = closedPath !== NEWGET && WindowStack.isPopWin(NEWGET);
    const isDrawing = closedPath !== GET_DRAWITEM && WindowStack.hasDrawWin();
    if (queue.length && (isRevealing || isDrawing)) return false;
    WindowStack.last = undefined;
    for (let next = queue.shift(); next; next = queue.shift()) if (WindowStack.open(next)) return true;
    WindowStack.isQueueOpen = true;
    return false;
  }

  /** Brings back the top window, or the scene. */
  private static uncover() {
    const top = stack.at(-1);
    WindowStack.last = top;
    if (top) {
      top.node.active = true;
      // Its `onEnable` may have opened another, which is the top one then.
      if (WindowStack.last === top) WindowStack.updatePopup(top.node);
      return;
    }
    showBackdrop(undefined);
    const layer = popupLayer();
    if (layer) layer.active = false;
    freeScene();
  }

  /** Closes every window, with its callbacks but without its exit clip, and drops the queue. */
  static clear() {
    showBackdrop(undefined);
    WindowStack.isQueueOpen = true;
    WindowStack.last = undefined;
    queue.length = 0;
    for (let left = MOST_TO_CLEAR; left && stack.length; left--) {
      const win = stack.pop();
      if (win?.isValid) guarded(`closing of "${win.prefabName}"`, win.handleClose, win);
    }
    if (stack.length) log.error(`windows keep opening while all are closed, last "${WindowStack.lastPopupName}"`);
    queue.length = 0;
    for (const { node } of [...stack]) WindowStack.closeWin(node);
    if (popupLayer()) freeScene();
  }

  /** Closes all above the lowest window of a path, and that one unless told otherwise. False if it had to be there. */
  static closeAllToTarget(path: string, inclusive = true): boolean {
    const first = stack.findIndex((win) => win.prefabName === path) + (inclusive ? 0 : 1);
    if (first < 0) return false;
    for (const win of stack.slice(first).reverse()) win.handleClose();
    return true;
  }
}

/** None between the wish for another scene and its load. */
const popupLayer = () => (GameCore.popupLayer?.isValid ? GameCore.popupLayer : undefined);

function createWindow(path: string): BaseWindow | undefined {
  if (!popupLayer()) return undefined;
  const node = PrefabFactories.createPrefabNode(path);
  const win = node?.component(BaseWindow);
  if (win) win.prefabName = path;
  else if (node) log.error(`the prefab "${path}" is no window`);
  return win;
}

function showDownToFullScreen() {
  const top = stack.at(-1);
  for (const win of [...stack].reverse()) {
    win.node.active = true;
    if (win.isFullScreen || stack.at(-1) !== top) return;
  }
}

/** Dialogs that outlive the last full-screen window lie before the scene again, not before an empty ground. */
function showSceneBehindDialogs() {
  if (!stack.length || stack.some(({ isFullScreen }) => isFullScreen)) return;
  showBackdrop(stack.findLast(({ black }) => black)?.black);
  GameCore.currentScene?.updateVisibility();
}

function showBackdrop(path: string | undefined) {
  const sprite = popupLayer()?.component(Sprite);
  if (sprite) sprite.picture = path ? assets.get(path, 'picture') : undefined;
}

function blockInput(isBlocked: boolean) {
  const blocker = popupLayer()?.component(InputBlocker);
  if (blocker) blocker.enabled = isBlocked;
}

function freeScene() {
  blockInput(false);
  const scene = GameCore.currentScene;
  if (!scene) return;
  scene.updateVisibility();
  scene.updateBannerView();
  scene.chatVisible = true;
}
