import { Button, Label, type Node, RichText, stage } from '#engine';
import { finger, shownBelow } from '#src/engine/input/testing.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { UNNAMED_WINDOWS } from '#src/ui/window/windowPaths.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** The seconds that are to pass before the visit goes on: at once in a test, really in a page. */
export type Visit = Generator<number, void>;

/** What no player should ever read. */
const BROKEN = /undefined|NaN|\{\d\}|\[object/;

const textsOn = (root: Node) =>
  shownBelow(root).flatMap((node) => node.component(Label)?.text ?? node.component(RichText)?.text ?? []);
export const brokenTexts = () => textsOn(stage.world).filter((text) => BROKEN.test(text));

/** The open windows, the lowest first. */
export const openWindows = () =>
  GameCore.popupLayer?.children.map((node) => node.component(BaseWindow)?.prefabName) ?? [];
/** A dialog is known by the end of its path. */
export const isOnTop = (path: string) => !!WinMgr.lastPopupName && path.endsWith(WinMgr.lastPopupName);

const firstNamed = (name: string) => shownBelow(WinMgr.lastPopup ?? stage.world).find((node) => node.name === name);

export function* tapFirst(name: string): Visit {
  // In a page the server's answer takes its time.
  for (let waits = 0; !firstNamed(name) && waits < 30; waits++) yield 0.1;
  const node = firstNamed(name);
  if (!node) throw new Error(`there is no "${name}" to tap in "${WinMgr.lastPopupName}"`);
  finger.tap(node);
  yield 0.6;
}

/** Closes the window on top as a player does, or at once if it has no button for that. */
function* goBack(): Visit {
  const button = ['close', 'back'].find(firstNamed);
  if (button) yield* tapFirst(button);
  else WinMgr.closeWin();
  if (isOnTop(UNNAMED_WINDOWS.confirm)) yield* tapFirst('confirm');
  if (WinMgr.lastPopup?.activeInTree === false) throw new Error(`"${WinMgr.lastPopupName}" stays hidden`);
}

function checkTexts() {
  const broken = brokenTexts();
  if (broken.length) throw new Error(broken.join());
}

/** Chooses each tab of the window on top, at last the first one again. */
function* showTabs(path: string): Visit {
  for (const { container } of WinMgr.lastPopup?.componentsBelow(TabGroup) ?? []) {
    const [first, ...others] = container.children.filter((child) => child.component(Button));
    for (const tab of first ? [...others, first] : []) {
      if (!tab.activeInTree || !isOnTop(path)) continue;
      finger.tap(tab);
      yield 0.5;
      checkTexts();
    }
  }
}

/** Opens a window, looks at its tabs and closes it again, with those below it. `onStage` hears of what comes next. */
export function* visit(
  path: string,
  stop: string | (() => unknown[]),
  onStage = (_: 'opening' | 'closing') => {},
): Visit {
  const home = openWindows().length;
  const taps = typeof stop === 'string' ? stop.split(' > ').filter(Boolean) : [];
  const last = taps.pop();
  for (const name of taps) yield* tapFirst(name);
  onStage('opening');
  if (last) yield* tapFirst(last);
  if (typeof stop === 'function') WinMgr.showWin<string>(path, WinMgr.None, ...stop());
  yield 1;
  if (!isOnTop(path)) throw new Error(`"${WinMgr.lastPopupName}" is open instead`);
  checkTexts();
  yield* showTabs(path);
  onStage('closing');
  // Some lead from a page of their own to their first one.
  for (let taps = 0; taps < 10 && openWindows().length > home; taps++) yield* goBack();
  if (openWindows().length !== home) throw new Error(`"${openWindows()}" are left`);
}
