import { expect, test } from 'vitest';
import { host, Label, RichText, stage } from '#engine';
import { enter, loggedErrors, pass, shownBelow, signIn, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { lobbyWindows, type Stops, workshopWindows } from './windows.ts';

useGame({ pastGames: 18 });

/** What no player should ever read. */
const BROKEN = /undefined|NaN|\{\d\}|\[object/;

const texts = () =>
  shownBelow(stage.world).flatMap((node) =>
    [node.component(Label), node.component(RichText)].map((label) => label?.text),
  );

/** Opens one window after the other, and tells what is wrong with each. */
function visit(windows: Stops): string[] {
  return Object.entries(windows).flatMap(([path, args]: [string, () => unknown[]]) => {
    const before = loggedErrors().length;
    WinMgr.showWin<string>(path, WinMgr.None, ...args());
    pass(1);
    const faults = [...texts().filter((text) => text && BROKEN.test(text)), ...loggedErrors().slice(before)];
    if (!WinMgr.isPopWin(path)) faults.push("it isn't open");
    WinMgr.clear();
    pass(0.5);
    return faults.map((fault) => `${path}: ${fault}`);
  });
}

test.each(['desktop', 'phone'] as const)('the listed windows of lobby and workshop open on a %s', (profile) => {
  host.profile = profile;
  signIn('rich');
  pass(2);
  WinMgr.clear();
  const faults = visit(lobbyWindows);
  enter('workshopscene');
  pass(1);
  expect([...faults, ...visit(workshopWindows)]).toEqual([]);
});
