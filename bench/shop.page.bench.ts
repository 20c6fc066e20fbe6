/*
 * Opens the shop in a plain scene, then taps its tabs one by one, and reports the longest frame of
 * each step. User data and server time are set before the window opens.
 */
import { UserData } from '#src/data/player/userData.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Bench } from './bench.ts';
import { openPlainScene } from './plainScene.tsx';
import { longestFrame, TAP } from './screen.ts';

/** Long enough for a grid to fill, and for its pictures to come. */
const FRAMES = 60;
const TABS = 7;

export const bench: Bench = {
  name: 'Milliseconds of the longest frame while the shop opens, and while it changes to each of its tabs',
  aim: 'each under 50',
  async run() {
    await openPlainScene();
    GameCore.myUserData = new UserData();
    GameCore.serverTimeStamp = Math.floor(Date.now() / 1000);
    // Two tabs unlock by level.
    UserDataMgr.instance.checkIsFunctionOpen = () => true;
    const opening = await longestFrame(FRAMES, () => WinMgr.showWin(WinMgr.SHOP));
    const tabs =
      WinMgr.getWin(WinMgr.SHOP)?.tabGroup.container.children.filter(({ name }) => name !== 'tab_selected') ?? [];
    // A shop that didn't open gives an empty list and ends here too, instead of passing as a fast
    // one.
    if (tabs.length !== TABS) throw new Error(`the shop has ${tabs.length} tabs`);
    const changes: string[] = [];
    // The first tab comes last, so that tapping it is a change from another tab as well.
    for (const tab of [...tabs.slice(1), tabs[0]])
      changes.push(`${tab.name} ${(await longestFrame(FRAMES, () => tab.emit('touchEnd', TAP))).toFixed(1)}`);
    return `opening ${opening.toFixed(1)}, ${changes.join(', ')}`;
  },
};
