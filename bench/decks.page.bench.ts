/*
 * Measures the way to the deck editor: the deck window opens, its edit button is used, and then
 * the editor's type filters are switched on in turn. The player's heroes, cards and decks are
 * filled in beforehand, straight into the user data and without a server. Each step needs the
 * window that the step before it opened.
 */
import { gamedef } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { sampleDecks } from '../dev/samplePick.ts';
import type { Bench } from './bench.ts';
import { openPlainScene } from './plainScene.tsx';
import { longestFrame } from './screen.ts';

/** Long enough for a list to fill. */
const FRAMES = 60;

/** As `rich` does, the player owns every hero and card. */
function ownEverything() {
  UserDataMgr.heroData.addHeros(
    HeroDataMgr.heroCards.map(({ Id }) => gamedef.HeroCard.create({ hero_id: Id })),
    true,
  );
  UserDataMgr.buildCardData.addBuildcards(
    CardDataMgr.BuildCards.map(({ Id }) => gamedef.BuildCard.create({ card_id: Id })),
    true,
  );
  UserDataMgr.deckData.addDecks(sampleDecks());
}

export const bench: Bench = {
  name: 'Milliseconds of the longest frame while the deck window opens, the editor opens, and its filter changes',
  aim: 'each under 50',
  async run() {
    await openPlainScene();
    ownEverything();
    // Every step runs for all its frames, so a list that fills over several of them is caught at
    // its worst one.
    const decks = await longestFrame(FRAMES, () => WinMgr.showWin(WinMgr.BUILDWIN));
    const editing = await longestFrame(FRAMES, () => WinMgr.getWin(WinMgr.BUILDWIN)?.clickEdit());
    const owned = WinMgr.getWin(WinMgr.EditBuildWin)?.owned;
    // The editor is expected to list one card fewer than the table holds. If either window failed
    // to open, `owned` is undefined and this throws as well.
    if (owned?.ctrl.items.length !== CardDataMgr.BuildCards.length - 1) throw new Error('the cards are not listed');
    const filters: number[] = [];
    // From the last toggle to the first; the worst of these changes is the one reported.
    for (const toggle of owned.types.toggles.toReversed())
      filters.push(await longestFrame(FRAMES, () => Object.assign(toggle, { isOn: true })));
    return `deck window ${decks.toFixed(1)}, editor ${editing.toFixed(1)}, filter ${Math.max(...filters).toFixed(1)}`;
  },
};
