/*
 * Times the battle pass with its full track, and then the change to two other tabs. Player, time
 * and pass are set before the window opens, and the tabs are tapped in the same window. The number
 * of levels is checked after the opening, so a half-filled track cannot pass for a fast one.
 */
import { gamedef } from '#proto';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { UserData } from '#src/data/player/userData.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Bench } from './bench.ts';
import { openPlainScene } from './plainScene.tsx';
import { longestFrame, TAP } from './screen.ts';

/** Long enough for the track to fill, and for its pictures to come. */
const FRAMES = 90;
const LEVELS = 50;

const longest = async (act: () => unknown) => (await longestFrame(FRAMES, act)).toFixed(1);

export const bench: Bench = {
  name: 'Milliseconds of the longest frame while the battle pass opens with its 50 levels, and changes to each other tab',
  aim: 'each under 50',
  async run() {
    await openPlainScene();
    GameCore.myUserData = new UserData();
    const [season] = JsonUtil.rows('user', 'BattlePassSeasonConf');
    // The clock is put at the start of the season the pass belongs to. `getTime` gives
    // milliseconds, the server's time is in seconds.
    GameCore.serverTimeStamp = new Date(season.StartTime).getTime() / 1000;
    UserDataMgr.bpData.init(gamedef.BattlePass.create({ season_id: season.SeasonId, level: 9, exp: 8350 }));
    const opening = await longest(() => WinMgr.showWin(WinMgr.BATTLEPASS));
    const window = WinMgr.getWin(WinMgr.BATTLEPASS)!;
    const levels = window.track.ctrl.items.length;
    if (levels !== LEVELS) throw new Error(`the track has ${levels} levels`);
    const changes: string[] = [];
    // Each tap waits until the 90 frames of the one before are over.
    for (const name of ['任务', '商城'])
      changes.push(`${name} ${await longest(() => window.tabGroup.container.child(name)?.emit('touchEnd', TAP))}`);
    return `opening ${opening}, ${changes.join(', ')}`;
  },
};
