/*
 * Drives the window manager on a bare scene with probe windows that record what is done to them.
 * `offer` registers a prefab under a path, `open` shows it at once and `enqueue` sends it through
 * the queue; the path is also the node's name, so `windows` can read the stack off the popup
 * layer's children. The manager's state is static and shared by the calls within a test, which
 * makes their order part of each case. Clips and deferred closes are carried on by hand, with
 * `pass` for a stretch of time and `step` for one frame.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { call, InputBlocker, instantiate, NORMAL_MASK, ref, Sprite, stage, step } from '#engine';
import { Dialog, FullWindow, PlainButton } from '#kit';
import { logicmsg } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { enter, expectError, finger, nodeNamed, pass } from '#src/testing.ts';
import { layer, offerPrefab, useBareScene } from '#src/ui/testing.tsx';
import { BaseWindow } from './baseWindow.ts';
import { UNNAMED_WINDOWS, WindowPaths } from './windowPaths.ts';
import { WinMgr } from './winMgr.ts';

useBareScene();

/**
 * The request names the sprite frame inside the image, whereas the picture on the layer reports
 * just `popup/bg/bg`; the assertions compare with that shorter path.
 */
const GROUND = 'popup/bg/bg/spriteFrame';
const FULL = { isFullScreen: true, black: GROUND };
const EXIT = 0.25;

/**
 * Its `show` keeps the arguments and doesn't call the base method. `handleClose` notes the call
 * before passing it on, so the 'close' entries count the requests, even one that the base class
 * ignores.
 */
class Probe extends BaseWindow {
  /** What has happened to it, in order. */
  readonly steps: string[] = [];
  args: unknown[] = [];

  override show(...args: unknown[]) {
    this.steps.push('show');
    this.args = args;
  }
  override onLoad() {
    this.steps.push('load');
  }
  override handleClose() {
    this.steps.push('close');
    super.handleClose();
  }
  /**
   * Sets the callback on the instance, so the window must be open already; returning the window
   * lets the call follow `open` directly.
   */
  whenClosed(callback: () => unknown) {
    this._cb = new HandlerData(callback);
    return this;
  }
}
type Flags = Partial<Pick<Probe, 'isFullScreen' | 'black' | 'block' | 'isBlur' | 'hideBanner' | 'updateCurrency'>>;

/**
 * The probe doesn't exist until the prefab is built, so the frame's close button reaches `onClose`
 * through the ref instead of holding a method of the probe.
 */
function offer(path: string, flags: Flags = {}) {
  offerPrefab(path, () => {
    const win = ref(Probe);
    const probe = <Probe ref={win} {...flags} />;
    const close = call(win, 'onClose');
    if (flags.isFullScreen) return FullWindow({ name: path, title: path, onBack: close, children: probe });
    return Dialog({ name: path, title: path, onClose: close, children: probe });
  });
}
/**
 * The cast hides that `showWin` may give undefined, as it does between two scenes; a test that
 * opens there must not use the result as a window.
 */
function open(path: string, flags: Flags = {}, flag = WinMgr.None) {
  offer(path, flags);
  return WinMgr.showWin(path, flag) as Probe;
}
/**
 * With a free queue the first path opens right here and the others wait. Each window gets its own
 * path as its argument.
 */
function enqueue(...paths: string[]) {
  for (const path of paths) {
    offer(path);
    WinMgr.showWinInQueue(path, WinMgr.None, path);
  }
}
/** The open windows from the bottom, hidden ones in brackets. */
const windows = () => layer('popup').children.map(({ name, active }) => (active ? name : `(${name})`));
const backdrop = () => layer('popup').component(Sprite)?.picture?.path;
const scene = () => GameCore.currentScene!;

test('the registry has all its names and paths', () => {
  const paths = Object.values(WindowPaths);
  expect(paths).toHaveLength(157);
  // 157 names hold 155 different paths, because two pairs of names share one; the 4 unnamed
  // windows bring that to 159. A new entry changes these numbers.
  expect(new Set([...paths, ...Object.values(UNNAMED_WINDOWS)]).size).toBe(159);
});

describe('opening', () => {
  test('the first window is shown before it is loaded, later ones after', () => {
    // So `show` can't rely on anything that `onLoad` prepares, nor `onLoad` on running first.
    expect(open('a').steps).toEqual(['show', 'load']);
    expect(open('b').steps).toEqual(['load', 'show']);
  });

  test('four arguments come one by one and the rest as a list, also out of the queue', () => {
    offer('a');
    for (const _ of [1, 2]) WinMgr.showWinInQueue('a', WinMgr.None, 1, 2, 3, 4, 5, 6);
    // The first copy opened straight from the call. Closing it brings up the second, whose
    // arguments have been stored in the queue meanwhile.
    WinMgr.closeWin();
    expect((WinMgr.getWin('a') as Probe).args).toEqual([1, 2, 3, 4, [5, 6]]);
    expect(open('b').args).toEqual([undefined, undefined, undefined, undefined, []]);
  });

  test('Hide lasts only below the nearest full-screen window, and until the window above closes', () => {
    open('a');
    open('F', FULL);
    open('b');
    open('G', FULL, WinMgr.Hide);
    expect(windows()).toEqual(['(a)', '(F)', '(b)', 'G']);
    expect([WinMgr.isPopWinShow('F'), WinMgr.isPopWinShow('G')]).toEqual([false, true]);
    WinMgr.closeWin();
    expect(windows()).toEqual(['(a)', 'F', 'b']);
    // `c` isn't full-screen itself, so the nearest full-screen window is F: Hide reaches only `a`,
    // and F and `b` stay visible.
    open('c', {}, WinMgr.Hide);
    expect(windows()).toEqual(['(a)', 'F', 'b', 'c']);
  });

  test('backdrop, banner and chat follow the top; the scene shows again with the last full-screen window', () => {
    const state = () => [stage.cameraMask, backdrop(), layer('banner').active, layer('social').active];
    open('a');
    expect(state()).toEqual([NORMAL_MASK, undefined, true, false]);
    open('F', { ...FULL, hideBanner: true });
    expect(state()).toEqual([GameCore.WIN_LAYER, 'popup/bg/bg', false, false]);
    // With `updateCurrency` off, a window leaves the banner as the one below has set it: F had
    // hidden it, so it stays hidden.
    open('dialog', { updateCurrency: false });
    expect(layer('banner').active).toBe(false);
    WinMgr.closeWin();
    WinMgr.clearBg();
    open('b');
    expect(state()).toEqual([GameCore.WIN_LAYER, 'popup/bg/bg', true, false]);
    WinMgr.closeAllToTarget('F');
    expect(state()).toEqual([NORMAL_MASK, undefined, true, false]);
    WinMgr.closeWin();
    expect(state()).toEqual([NORMAL_MASK, undefined, true, true]);
    expect([layer('popup').active, layer('popup').component(InputBlocker)?.enabled]).toEqual([false, false]);
  });

  test.each([
    [{}, ['nothing', 'nothing'], false],
    [{ block: false, isBlur: true }, ['nothing', 'beside'], true],
  ])('with %o taps below and beside the panel reach %o', (flags, reached, isDimmed) => {
    // Each button overwrites its own entry when clicked. The one at 0 lies under the panel, which
    // takes the tap whatever `block` says; the one at 600 lies beside it and depends on the flag.
    const heard = [0, 600].map((x, i) => {
      const button = instantiate(<PlainButton label="" x={x} />);
      layer('content').addChild(button);
      button.on('click', () => (heard[i] = x ? 'beside' : 'below'));
      return 'nothing';
    });
    const win = open('a', flags);
    for (const x of [0, 600]) finger.tap({ x, y: 0 });
    expect(heard).toEqual(reached);
    expect(win.node.child('dim')?.active).toBe(isDimmed);
  });

  test('the desktop friend list makes way for any other window', () => {
    open(WinMgr.FRIEND_WIN_PC);
    open('a');
    expect(windows()).toEqual(['a']);
  });

  test('between two scenes nothing opens, and the queue is open again in the next', () => {
    GameCore.loadScene('bare');
    expect([open('a'), WinMgr.showConfirm('?')]).toEqual([undefined, undefined]);
    // These two are dropped, not kept for the next scene: after `enter` only `d` is there, and it
    // opens without waiting for them.
    enqueue('b', 'c');
    enter('bare');
    enqueue('d');
    expect(windows()).toEqual(['d']);
  });

  test('a window that closes itself in its show is not stacked', () => {
    vi.spyOn(Probe.prototype, 'show').mockImplementation(function (this: Probe) {
      this.handleClose();
    });
    open('a');
    expect([WinMgr.hasPopup, layer('popup').active]).toEqual([false, false]);
  });

  test('openers leave a window that is on top alone; those of a battle clear all first', () => {
    for (const path of [WinMgr.CHAT, WinMgr.SELECTHEROWIN2V2, WinMgr.SELECTHEROWINBest2V2]) offer(path);
    WinMgr.showChatWin();
    WinMgr.showChatWin();
    expect(windows()).toEqual([WinMgr.CHAT]);
    WinMgr.showWin(WinMgr.CHAT);
    expect(windows()).toEqual([WinMgr.CHAT, WinMgr.CHAT]);
    WinMgr.openSelectHeroBest2V2();
    // The plain choice gives way to the Best2V2 window that is already open, so this call neither
    // clears the stack nor opens anything.
    WinMgr.openSelectHero2V2(logicmsg.CAskSelectHero.create());
    expect(windows()).toEqual([WinMgr.SELECTHEROWINBest2V2]);
  });
});

describe('what is missing', () => {
  const MISSPELT = 'prefabs/win/misspelt';
  beforeEach(() => expectError(/misspelt/));

  test('leaves stack and queue alone', () => {
    open(WinMgr.FRIEND_WIN_PC);
    // The friend list would make way for a window that really opens. The prefab must therefore be
    // found before the stack is touched, or a failed opening would cost the player the list.
    expect(WinMgr.showWin(MISSPELT, WinMgr.Hide)).toBeUndefined();
    expect(windows()).toEqual([WinMgr.FRIEND_WIN_PC]);
    WinMgr.showWinInQueue(MISSPELT);
    expect(WinMgr.winQueueFlag).toBe(true);
  });

  test('the queue goes on past it, and gives the scene back after the last', () => {
    for (const path of ['a', 'b']) {
      enqueue(path);
      WinMgr.showWinInQueue(MISSPELT);
    }
    // The queue holds a missing path, `b` and another missing path. This close skips the first and
    // shows `b`; the next one skips the last and finds the queue empty.
    WinMgr.closeWin();
    expect(windows()).toEqual(['b']);
    WinMgr.closeWin();
    expect([layer('popup').active, WinMgr.winQueueFlag]).toEqual([false, true]);
  });
});

describe('the queue', () => {
  test('goes on when any window closes', () => {
    enqueue('a', 'b', 'c');
    // `a` is still open when `b` comes, so queued windows can lie on top of each other; closing
    // `b` and then `c` leaves `a` alone.
    open('other').handleClose();
    expect(windows()).toEqual(['a', 'b']);
    WinMgr.closeWin();
    WinMgr.closeWin();
    expect([windows(), WinMgr.winQueueFlag]).toEqual([['a'], true]);
  });

  test.each([
    [WinMgr.NEWGET as string, 'below'],
    [WinMgr.GET_DRAWITEM, 'below'],
    [WinMgr.GET_DRAWITEM, 'above'],
  ])('waits for %s when a window %s it closes', (path, where) => {
    if (where === 'below') open('other');
    enqueue(path, 'next');
    if (where === 'above') open('other');
    // An ordinary window's closing would bring up `next` here, as in the test above; with one of
    // these paths open, `next` waits until that window itself closes.
    WinMgr.getWin('other')?.handleClose();
    expect([windows(), WinMgr.lastPopupName]).toEqual([[path], path]);
    WinMgr.closeWin();
    expect(windows()).toEqual(['next']);
  });
});

describe('closing', () => {
  test('however often it is asked: one clip, one callback, one step of the queue', () => {
    const click = vi.spyOn(AudioMgr.inst, 'playClick');
    const callback = vi.fn();
    enqueue('a', 'b', 'c');
    const win = (WinMgr.getWin('a') as Probe).whenClosed(callback);
    pass(EXIT);
    finger.tap(nodeNamed('close'));
    pass(0.1);
    finger.tap(nodeNamed('close'));
    win.onClose();
    expect([windows(), click.mock.calls.length]).toEqual([['a'], 1]);
    // Only 0.2 of the 0.25 seconds have passed, so the direct `handleClose` comes before the
    // clip's end. A second step of the queue, from the clip or from `closeWin`, would put `c` on
    // top of `b`.
    pass(0.1);
    win.handleClose();
    WinMgr.closeWin(win.node);
    expect([windows(), win.steps]).toEqual([['b'], ['show', 'load', 'close']]);
    expect(callback).toHaveBeenCalledOnce();
  });

  test('a window without an exit clip goes at once, and without a sound unless asked', () => {
    const click = vi.spyOn(AudioMgr.inst, 'playClick');
    const back = vi.spyOn(scene(), 'backScene');
    offerPrefab('a', () => (
      <node>
        <Probe />
      </node>
    ));
    WinMgr.showWin('a')?.onClose();
    // `backScene` is told false after this plain window and true after the full-screen one in the
    // next test.
    expect([windows(), back.mock.calls, click.mock.calls]).toEqual([[], [[false]], []]);
  });

  test('the only full-screen window stays one frame more, and is closed once', () => {
    const sound = vi.spyOn(AudioMgr.inst, 'playUIEffect');
    const entrance = vi.spyOn(scene(), 'playAnimation');
    const back = vi.spyOn(scene(), 'backScene');
    const win = open('F', FULL);
    win.onClose(true);
    expect([WinMgr.closeAllToTarget('F'), WinMgr.closeAllToTarget('F')]).toEqual([true, true]);
    // The scene's entrance starts while F still covers it; `backScene` waits for the frame in
    // which F goes.
    expect([windows(), entrance.mock.calls.length, back.mock.calls]).toEqual([['F'], 1, []]);
    step();
    expect([windows(), back.mock.calls, sound.mock.calls]).toEqual([[], [[true]], [['ui_close']]]);
  });

  test('a reward that comes just then lies before the scene', () => {
    open('F', FULL).onClose();
    // The reward is now on top, so the pending close has to take away F and not whatever window is
    // uppermost.
    open('reward');
    pass(2 * EXIT);
    expect([windows(), stage.cameraMask, backdrop()]).toEqual([['reward'], NORMAL_MASK, undefined]);
  });

  test('a deferred close dies with its scene', () => {
    const callback = vi.fn();
    const win = open('F', FULL).whenClosed(callback);
    GameCore.loadScene('bare');
    // Lets the new scene come in: `a` opens below, which it couldn't between two scenes. A
    // leftover close of F would show there as a call of `backScene` or as `b` coming out of the
    // queue.
    vi.advanceTimersByTime(0);
    win.handleClose();
    step();
    const back = vi.spyOn(scene(), 'backScene');
    enqueue('a', 'b');
    pass(1);
    expect([windows(), callback.mock.calls, back.mock.calls]).toEqual([['a'], [], []]);
  });

  test.each([
    ['b', true, true, ['a']],
    ['b', false, true, ['a', 'b']],
    ['absent', true, false, ['a', 'b', 'c']],
    ['absent', false, true, []],
  ])('down to %s, inclusive %s: %s', (path, inclusive, result, left) => {
    for (const name of ['a', 'b', 'c']) open(name);
    expect([WinMgr.closeAllToTarget(path, inclusive), windows()]).toEqual([result, left]);
  });

  test('clear runs the callbacks, closes what they open, and drops the queue', () => {
    const opened: Probe[] = [];
    open('F', FULL).whenClosed(() => opened.push(open('late')));
    enqueue('a', 'waiting');
    WinMgr.clear();
    expect(WinMgr.hasPopup).toBe(false);
    step();
    expect([windows(), opened[0].steps.at(-1), stage.cameraMask]).toEqual([[], 'close', NORMAL_MASK]);
  });

  test('clear ends even if a window comes back whenever it is closed', () => {
    expectError(/keep opening/);
    // Each closing opens a successor with the same callback, so `clear` can't finish by emptying
    // the stack alone; it has to give up after a while, with a logged error.
    const insist = () => open('again').whenClosed(insist);
    insist();
    WinMgr.clear();
    expect([windows(), WinMgr.hasPopup]).toEqual([[], false]);
  });
});

test.each([WinMgr.None, WinMgr.Hide])('a window that shows again may open another, with the flag %i', (flag) => {
  const below = open('below');
  open('above', FULL, WinMgr.Hide);
  // `below` is enabled again in the middle of `closeWin`, so `next` opens before that call is
  // done. What remains of the close must not set the banner for `below`, since `next` has hidden
  // it.
  vi.spyOn(below, 'onEnable').mockImplementationOnce(() => void open('next', { ...FULL, hideBanner: true }, flag));
  WinMgr.closeWin();
  expect([WinMgr.lastPopupName, layer('banner').active]).toEqual(['next', false]);
  expect(windows()).toEqual([flag ? '(below)' : 'below', 'next']);
});
