/*
 * Gives the player a made-up collection of spirits, opens their hall by way of the adventure
 * window, and then switches its tabs. It reports the longest frame of the opening and of each
 * switch.
 */
import { gamedef } from '#proto';
import { HeroSpiritDataMgr } from '#src/data/config/heroSpiritDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Bench } from './bench.ts';
import { openPlainScene } from './plainScene.tsx';
import { longestFrame, TAP } from './screen.ts';

const SPIRITS = 200;
/** Long enough for the hall to fill. */
const FRAMES = 90;

const longest = async (act: () => unknown) => (await longestFrame(FRAMES, act)).toFixed(1);

export const bench: Bench = {
  name: `Milliseconds of the longest frame while the hall of ${SPIRITS} hero spirits opens, and changes its tab`,
  aim: 'each under 50',
  async run() {
    await openPlainScene();
    const kinds = HeroSpiritDataMgr.heroSpirits;
    // The kinds repeat in turn when there are fewer than 200, while the ids stay unique. Levels
    // run from 1 to 20 and start again: index 19 gets level 20, index 20 level 1.
    UserDataMgr.spiritData.spirit = Array.from({ length: SPIRITS }, (_, i) =>
      gamedef.HeroSpirit.create({ id: i + 1, hero_spirit_id: kinds[i % kinds.length].Id, level: 1 + (i % 20) }),
    );
    // The way there, with the same ground.
    await longest(() => WinMgr.showWin(WinMgr.AdventureWin));
    const opening = await longest(() => WinMgr.showWin(WinMgr.HeroSpiritListWin));
    const hall = WinMgr.getWin(WinMgr.HeroSpiritListWin)!;
    if (hall.ctrl.items.length !== SPIRITS) throw new Error(`the hall lists ${hall.ctrl.items.length}`);
    const choose = (tab: string) => longest(() => hall.tabGroup.container.child(tab)?.emit('touchEnd', TAP));
    // The awaits run in order, so a tap comes only after the one before has been measured. The
    // full list is chosen twice, the second time coming from the filtered one.
    const changes = [await choose(words_ch.all), await choose(words_ch.herospiritname_6), await choose(words_ch.all)];
    return `opening ${opening}; tab ${changes.join(', ')}`;
  },
};
