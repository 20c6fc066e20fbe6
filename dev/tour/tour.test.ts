import { beforeEach, describe, expect, test } from 'vitest';
import { host } from '#engine';
import { enterBattle, passUntil, startBattle } from '#src/battle/testing.ts';
import { enter, enterLobby, pass, signIn, useGame } from '#src/testing.ts';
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

/** Goes on after a fault; tells which windows have one. */
function visitAll(stops: Stops): string[] {
  const home = openWindows().length;
  return Object.entries(stops).flatMap(([path, stop]) => {
    try {
      for (const seconds of visit(path, stop)) pass(seconds);
      return [];
    } catch (error) {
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
    passUntil(() => isOnTop(path));
    pass(1);
    expect(brokenTexts()).toEqual([]);
  });
});
