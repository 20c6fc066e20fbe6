/*
 * Fills the workshop's store with designs, as a server's answer would, and reports the longest
 * frame while the vote hall opens over the workshop window. Tables come first, then the store,
 * then the windows that show it.
 */
import { gamedef } from '#proto';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { WorkShopConfMgr } from '#src/data/config/workShopConfMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Bench } from './bench.ts';
import { openPlainScene } from './plainScene.tsx';
import { longestFrame } from './screen.ts';

const DESIGNS = 100;
/** Long enough for the hall to fill. */
const FRAMES = 90;

const longest = async (act: () => unknown) => Number((await longestFrame(FRAMES, act)).toFixed(1));

function publishDesigns(store: WorkShopDataMgr) {
  // The designs share the heroes of the activity in turn, so there may be fewer heroes than
  // designs. Ids start at 1, and the scores rise by 7 from 0 to 693, so no two are equal.
  const heroes = store.activityHeroIds;
  store.heroVoteList = Array.from({ length: DESIGNS }, (_, i) =>
    gamedef.WorkshopHeroInfo.create({
      design_id: i + 1,
      score: i * 7,
      hero_base_data: { hero_id: heroes[i % heroes.length], atk: 3, hp: 20, strength: 5, intellect: 5, speed: 5 },
    }),
  );
}

export const bench: Bench = {
  name: `Milliseconds of the longest frame while the workshop's vote hall opens with ${DESIGNS} designs`,
  aim: 'under 50',
  async run() {
    await openPlainScene();
    // Waits for the table, so that init finds it loaded.
    await JsonUtil.loadAsync('workshop');
    WorkShopConfMgr.init();
    const store = WorkShopDataMgr.instance;
    store.baseInfo = gamedef.UserWorkshopBaseInfo.create({ activity_id: 1 });
    publishDesigns(store);
    // The way there, with the same ground.
    await longest(() => WinMgr.showWin(WinMgr.WorkshopWin, WinMgr.Hide));
    // The list is fresh, so the hall asks for none.
    GameCore.serverTimeStamp = Math.floor(Date.now() / 1000);
    if (!store.voteListIsDirty) throw new Error('the list was asked for already');
    const hall = await longest(() => WinMgr.showWin(WinMgr.HeroVote, WinMgr.Hide));
    const listed = WinMgr.getWin(WinMgr.HeroVote)?.ctrl.items.length;
    // Ensures that the time is that of a full hall; a window that isn't there gives undefined and
    // fails too.
    if (listed !== DESIGNS) throw new Error(`the hall lists ${listed}`);
    return hall;
  },
};
