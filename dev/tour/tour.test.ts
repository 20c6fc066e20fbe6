import { beforeEach, describe, expect, test } from 'vitest';
import { host, Label, type Node, RichText, stage } from '#engine';
import { enterBattle, passUntil, startBattle } from '#src/battle/testing.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { enter, enterLobby, finger, pass, shownBelow, signIn, useGame } from '#src/testing.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { UNNAMED_WINDOWS, WindowPaths } from '#src/ui/window/windowPaths.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { beginRun, openMap } from '#src/windows/adventure/stages/testing.ts';
import { adventure, MAP, PEDLAR, SHOP } from './adventure.ts';
import { battle, firstQuestions } from './battle.ts';
import { inGuild, lobby, onDesktops, onPhones, withoutGuild } from './lobby.ts';
import { login, newcomer } from './login.ts';
import type { Stops } from './stops.ts';
import { workshop } from './workshop.ts';

useGame({ pastGames: 18 });

const PAIRS = 7;

/** Registered names that stand for no window of this game. */
const NO_WINDOWS: string[] = [WindowPaths.BattlingForceInfoWin, WindowPaths.LogoWin, WindowPaths.hotcheckWin];

/** What no player should ever read. */
const BROKEN = /undefined|NaN|\{\d\}|\[object/;

const textsOn = (root: Node) =>
  shownBelow(root).flatMap((node) => node.component(Label)?.text ?? node.component(RichText)?.text ?? []);
const brokenTexts = () => textsOn(stage.world).filter((text) => BROKEN.test(text));

/** The open windows, the lowest first. */
const openWindows = () => GameCore.popupLayer?.children.map((node) => node.component(BaseWindow)?.prefabName) ?? [];
/** A dialog is known by the end of its path. */
const isOnTop = (path: string) => !!WinMgr.lastPopupName && path.endsWith(WinMgr.lastPopupName);

const firstNamed = (name: string) => shownBelow(WinMgr.lastPopup ?? stage.world).find((node) => node.name === name);
function tapFirst(name: string) {
  const node = firstNamed(name);
  if (!node) throw new Error(`there is no "${name}" to tap in "${WinMgr.lastPopupName}"`);
  finger.tap(node);
  pass(0.6);
}

/** Closes the window on top as a player does, or at once if it has no button for that. */
function goBack() {
  const button = ['close', 'back'].find(firstNamed);
  if (button) tapFirst(button);
  else WinMgr.closeWin();
  if (isOnTop(UNNAMED_WINDOWS.confirm)) tapFirst('confirm');
  if (WinMgr.lastPopup?.activeInTree === false) throw new Error(`"${WinMgr.lastPopupName}" stays hidden`);
}

/** Opens a window and closes it again, with those below it. */
function visit(path: string, stop: string | (() => unknown[])) {
  const home = openWindows().length;
  if (typeof stop === 'function') WinMgr.showWin<string>(path, WinMgr.None, ...stop());
  else for (const name of stop.split(' > ').filter(Boolean)) tapFirst(name);
  pass(1);
  if (!isOnTop(path)) throw new Error(`"${WinMgr.lastPopupName}" is open instead`);
  const broken = brokenTexts();
  if (broken.length) throw new Error(broken.join());
  // Some lead from a page of their own to their first one.
  for (let taps = 0; taps < 10 && openWindows().length > home; taps++) goBack();
  if (openWindows().length !== home) throw new Error(`"${openWindows()}" are left`);
}

/** Goes on after a fault; tells which windows have one. */
function visitAll(stops: Stops): string[] {
  const home = openWindows().length;
  return Object.entries(stops).flatMap(([path, stop]) => {
    try {
      visit(path, stop);
      return [];
    } catch (error) {
      for (; openWindows().length > home; pass(0.1)) WinMgr.closeWin();
      return `${path}: ${error}`;
    }
  });
}

function toLobby(account: string) {
  enterLobby(account);
}
function toWorkshop(account: string) {
  toLobby(account);
  enter('workshopscene');
  pass(1);
}
function toAdventure(account: string) {
  // One hero is still to be chosen.
  beginRun(2, account);
  // Its story is told once.
  openMap();
  tapFirst('skip');
  WebSocketMgr.instance.ReqOGExpelStartEvent(MAP, PEDLAR, SHOP, SHOP);
  enter('adventurescene');
  pass(1);
}

test('every window is on the tour', () => {
  const lists = [login, newcomer, lobby, onPhones, onDesktops, inGuild, withoutGuild, workshop, adventure, battle];
  const listed = [...lists, firstQuestions].flatMap((list) => Object.keys(list));
  const registered = [...Object.values(WindowPaths), ...Object.values(UNNAMED_WINDOWS)];
  expect(registered.filter((path) => ![...listed, ...NO_WINDOWS].includes(path))).toEqual([]);
});

describe.each(['desktop', 'phone'] as const)('on a %s', (profile) => {
  beforeEach(() => {
    host.profile = profile;
  });

  describe.each(['normal', 'rich'])('%s visits the windows', (account) => {
    test.each<[string, Stops, (account: string) => void]>([
      ['before the sign-in', login, () => enter('loginscene')],
      ['of a newcomer', newcomer, () => signIn('guide:0')],
      ['in the lobby', lobby, toLobby],
      ['in the lobby of this host', profile === 'phone' ? onPhones : onDesktops, toLobby],
      ['about guilds', account === 'rich' ? inGuild : withoutGuild, toLobby],
      ['in the workshop', workshop, toWorkshop],
      ['in the adventure', adventure, toAdventure],
      ['in a battle', battle, () => startBattle({ account, modeId: PAIRS, heroes: [2, 5, 8, 12] })],
    ])('%s', (_, stops, begin) => {
      begin(account);
      expect(visitAll(stops)).toEqual([]);
    });
  });

  test.each(Object.entries(firstQuestions))('%s begins a match of mode %i', (path, modeId) => {
    enterBattle({ modeId, bans: true });
    passUntil(() => isOnTop(path));
    pass(1);
    expect(brokenTexts()).toEqual([]);
  });
});
