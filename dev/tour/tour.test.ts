/*
 * Opens window after window and collects the faults of each, so that one broken window does not
 * hide the next. The first test compares the registered paths with the lists, so a new window
 * needs a stop or a place in NO_WINDOWS. The others run the lists for each profile and account: a
 * begin function brings the game to the scene, then visitAll drives the visits and passes game
 * time for them. Windows that open a match are reached by starting one instead.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { Button, host, stage } from '#engine';
import { enterBattle, passUntil, startBattle } from '#src/battle/testing.ts';
import { nodesAt, TOUCH } from '#src/engine/input/hit.ts';
import { enter, enterLobby, pass, shownBelow, signIn, useGame } from '#src/testing.ts';
import { UNNAMED_WINDOWS, WindowPaths } from '#src/ui/window/windowPaths.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { adventure, beginRun } from './adventure.ts';
import { battle, firstQuestions } from './battle.ts';
import { inGuild, lobby, onDesktops, onPhones, withoutGuild } from './lobby.ts';
import { login, newcomer } from './login.ts';
import type { Stops } from './stops.ts';
import { brokenTexts, isOnTop, openWindows, visit } from './visit.ts';
import { workshop } from './workshop.ts';

useGame({ pastGames: 18 });

const PAIRS = 7;

/** Registered names that stand for no window of this game. */
const NO_WINDOWS: string[] = [WindowPaths.BattlingForceInfoWin, WindowPaths.LogoWin, WindowPaths.hotcheckWin];

/** One whose cut-out is an island: the deepest, in the frame's own pixels. */
const PHONE = { width: 852, height: 393 };
/**
 * Points measured from the middle of the screen: 852 / 2 - 44 = 382 pixels to the side, and from
 * 60 above to 60 below in steps of 20.
 */
const ISLAND = { x: PHONE.width / 2 - 44, ys: [-60, -40, -20, 0, 20, 40, 60] };

/** The buttons of the window on top that would lie under the phone's island, held either way. */
function buttonsUnderIsland(): string[] {
  const shown = shownBelow(WinMgr.lastPopup ?? stage.world);
  // One as large as the screen closes its window.
  const buttons = shown.filter((node) => node.component(Button) && node.width < stage.world.width / 2);
  // Seven heights on two sides make 14 points. Dividing by the scale turns frame pixels into stage
  // units: at a scale of 0.5, 382 pixels would be 764 units.
  const places = ISLAND.ys.flatMap((y) =>
    [-ISLAND.x, ISLAND.x].map((x) => ({ x: x / stage.scale, y: y / stage.scale })),
  );
  const covered = new Set(places.flatMap((place) => nodesAt(place, TOUCH)));
  return buttons.filter((button) => covered.has(button)).map(({ name }) => name);
}

/** Goes on after a fault; tells which windows have one. */
function visitAll(stops: Stops): string[] {
  const home = openWindows().length;
  // An empty list adds nothing to the result and a text adds one entry, so a tour without faults
  // gives [].
  return Object.entries(stops).flatMap(([path, stop]) => {
    try {
      // A set, because the same button is found again after each pause but should be named once.
      const covered = new Set<string>();
      // The visit only asks for time; the game moves on in pass, before the generator continues.
      for (const seconds of visit(path, stop)) {
        pass(seconds);
        // Looks only while this window itself is on top, so buttons of windows passed on the way
        // are not counted against it.
        if (host.isNative && isOnTop(path)) for (const name of buttonsUnderIsland()) covered.add(name);
      }
      return covered.size ? `${path}: ${[...covered]} would lie under a phone's island` : [];
    } catch (error) {
      // Closes what the broken visit left open, so that the next one starts from the same number
      // of windows.
      for (; openWindows().length > home; pass(0.1)) WinMgr.closeWin();
      return `${path}: ${error}`;
    }
  });
}

function toWorkshop(account: string) {
  enterLobby(account);
  enter('workshopscene');
  pass(1);
}
function toAdventure(account: string) {
  enterLobby(account);
  enter('adventurescene');
  pass(1);
  for (const seconds of beginRun()) pass(seconds);
}

test('every window is on the tour', () => {
  const lists = [login, newcomer, lobby, onPhones, onDesktops, inGuild, withoutGuild, workshop, adventure, battle];
  const listed = [...lists, firstQuestions].flatMap((list) => Object.keys(list));
  const registered = [...Object.values(WindowPaths), ...Object.values(UNNAMED_WINDOWS)];
  // Filters instead of comparing the lengths, so that a failure prints the paths that lack a stop.
  expect(registered.filter((path) => ![...listed, ...NO_WINDOWS].includes(path))).toEqual([]);
});

describe.each(['desktop', 'phone'] as const)('on a %s', (profile) => {
  beforeEach(() => {
    // Set before a test enters its scene, because the host decides which way the lobby's windows
    // open.
    host.profile = profile;
    if (profile === 'phone') stage.resize(PHONE.width, PHONE.height);
  });

  describe.each(['normal', 'rich'])('%s visits the windows', (account) => {
    // Each row holds a title, the stops and what brings the game to their scene. Some beginnings
    // ignore the account, as nobody, or always the same newcomer, is signed in there.
    test.each<[string, Stops, (account: string) => void]>([
      ['before the sign-in', login, () => enter('loginscene')],
      ['of a newcomer', newcomer, () => signIn('guide:0')],
      ['in the lobby', lobby, enterLobby],
      ['in the lobby of this host', profile === 'phone' ? onPhones : onDesktops, enterLobby],
      ['about guilds', account === 'rich' ? inGuild : withoutGuild, enterLobby],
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
    // No stop opens these: time passes until the match itself puts the window on top.
    passUntil(() => isOnTop(path));
    pass(1);
    expect([brokenTexts(), host.isNative ? buttonsUnderIsland() : []]).toEqual([[], []]);
  });
});
