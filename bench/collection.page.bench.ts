/*
 * Opens the collection window for a player who owns everything, then goes through its three lists,
 * and reports the longest frame of each step. All lists are shown by the same window and the same
 * list view, so each is closed before the next one opens. Ownership is filled in before the window
 * opens, and from the config tables, which must be loaded by then.
 */
import { gamedef } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Bench } from './bench.ts';
import { openPlainScene } from './plainScene.tsx';
import { longestFrame, TAP } from './screen.ts';

/** Long enough for a list to fill. */
const FRAMES = 90;
/** The categories of the collection window. */
const LISTS = { heroes: 1, skins: 2, cards: 3 };

/** As `rich` does, the player owns every hero, skin and build card. */
function ownEverything() {
  // An empty table would give an empty collection here without an error; the check on the listed
  // items below would notice it.
  const heroes = HeroDataMgr.heroCards.map(({ Id }) => gamedef.HeroCard.create({ hero_id: Id }));
  UserDataMgr.heroData.addHeros(heroes, true);
  const skins = HeroDataMgr.heroSkins.map(({ Id }) => gamedef.Skin.create({ skin_id: Id }));
  UserDataMgr.skinData.addSkins(skins, true);
  const cards = CardDataMgr.BuildCards.map(({ Id }) => gamedef.BuildCard.create({ card_id: Id }));
  UserDataMgr.buildCardData.addBuildcards(cards, true);
}

export const bench: Bench = {
  name: 'Milliseconds of the longest frame while the collection opens, and each list opens and has its filters changed',
  aim: 'each under 50',
  async run() {
    await openPlainScene();
    ownEverything();
    const results = [`window ${(await longestFrame(FRAMES, () => WinMgr.showWin(WinMgr.ILLUSTRATEDBOOK))).toFixed(1)}`];
    const window = WinMgr.getWin(WinMgr.ILLUSTRATEDBOOK)!;
    const { filterBar } = window;
    for (const [name, category] of Object.entries(LISTS)) {
      // The window stands already, so this covers just the switch to the list and the frames in
      // which it fills.
      const opening = await longestFrame(FRAMES, () => window.showContent(undefined, String(category)));
      const { items } = window.heroListView.ctrl;
      // An empty list would give splendid times, so it counts as a failure.
      if (!items.length) throw new Error(`the ${name} are not listed`);
      const filters = [
        // The skins begin with the few that are new to the game.
        () => filterBar.tabGroup.container.child(words_ch.all)?.emit('touchEnd', TAP),
        () => (filterBar.tagBox.selectedValue = 2),
        () => (filterBar.qualityBox.selectedValue = 1),
        () => filterBar.reset(),
      ];
      const changes: number[] = [];
      // One at a time and in order, as each change builds on the filters set before it, until the
      // last resets them.
      for (const change of filters) changes.push(await longestFrame(FRAMES, change));
      results.push(`${name} ${opening.toFixed(1)}, filter ${Math.max(...changes).toFixed(1)}`);
      // The time is thrown away; the frames are there so that work left over from closing does not
      // fall into the next list's opening.
      await longestFrame(FRAMES, () => window.onClose());
    }
    return results.join('; ');
  },
};
