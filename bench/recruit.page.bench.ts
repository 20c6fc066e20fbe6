/*
 * Times two draws of ten, first cards and then heroes, and the preview of all cards that can be
 * drawn. `drawTen` makes up the server's answer and plays the window through by itself, clicking
 * on whenever a new card is shown. It clears its windows at the end, so the next draw starts from
 * an empty scene. The preview is valid only if it lists as many cards as `CardDataMgr` knows.
 */
import { gameconf, gamedef } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { Bench } from './bench.ts';
import { openPlainScene } from './plainScene.tsx';
import { timesOfFrames } from './screen.ts';

const { RCTHero, RCTBuildCard } = gameconf.RecruitCategoryType;
const { ICR_HERO_RECRUIT, ICR_BUILD_CARD_RECRUIT } = gamedef.ItemChangeReason;
const PIECES = { Id: 4222229, Count: 20 };
/** For how many frames a new card is looked at. */
const LOOK = 40;
const MOST_FRAMES = 1500;

/** The longest frame from the opening of a draw's window until its last card has turned. Two of the ten are new. */
async function drawTen(
  category: gameconf.RecruitCategoryType,
  change_reason: gamedef.ItemChangeReason,
  ids: readonly number[],
): Promise<number> {
  // The player comes from there, and has seen the gate.
  await timesOfFrames(LOOK, (frame) => frame || WinMgr.showWin(WinMgr.RECRUIT, WinMgr.Hide, category));
  // The first two are new. The other eight are replaced by pieces, as if the player had them
  // already.
  const packs = ids.slice(0, 10).map((Id) => ({ Id, Count: 1 }));
  const result = {
    change_reason,
    get_items: packs.slice(0, 2),
    replace_items: packs.slice(2).map((source_item) => ({ source_item, new_items: [PIECES] })),
  };
  // Raised by `run` alone. The frames of the recruit window before the draw, and those after the
  // clearing, go straight to `timesOfFrames` and are not counted.
  let longest = 0;
  const run = async (frames: number, act = () => {}) => {
    longest = Math.max(longest, ...(await timesOfFrames(frames, (frame) => frame || act())));
  };
  await run(1, () => WinMgr.showWin(WinMgr.GET_DRAWITEM, WinMgr.None, result as never));
  const win = WinMgr.getWin(WinMgr.GET_DRAWITEM);
  // Ends when the button to draw again appears. A pass takes one frame, or 41 while a new card is
  // shown, and the limit counts passes.
  for (let frames = 0; win && !win.againBtn.node.active; frames++) {
    if (frames > MOST_FRAMES) throw new Error('the draw has no end');
    // Asked for anew in each pass, as this window comes and goes during the draw.
    const reveal = WinMgr.getWin(WinMgr.NEWGET);
    if (reveal) await run(LOOK);
    // A new card comes before the draw itself: it has to be clicked away first. With neither a
    // card nor an active button, the frame simply passes.
    await run(1, () => {
      if (reveal) reveal.onClickNext();
      else if (win.commonBtn.node.active) win.autoPlayDrawEffCard();
    });
  }
  await run(LOOK);
  WinMgr.clear();
  await timesOfFrames(LOOK, () => {});
  return longest;
}

export const bench: Bench = {
  name: 'Milliseconds of the longest frame while ten cards and ten heroes are drawn, and while the cards are previewed',
  aim: 'each under 50',
  async run() {
    await openPlainScene();
    UserDataMgr.heroData.addHeros(
      HeroDataMgr.heroCards.map(({ Id }) => gamedef.HeroCard.create({ hero_id: Id })),
      true,
    );
    // The first row of the table is for heroes, the second for cards. A row without a list gives
    // an empty one.
    const [heroes, cards] = JsonUtil.rows('cards', 'DrawConfig').map(({ IdList }) => IdList ?? []);
    const drawnCards = await drawTen(RCTBuildCard, ICR_BUILD_CARD_RECRUIT, cards);
    const drawnHeroes = await drawTen(RCTHero, ICR_HERO_RECRUIT, heroes);
    // Opens the window in frame 0, for later frame numbers are truthy and skip the call.
    const open = (frame: number) => frame || WinMgr.showWin(WinMgr.DRAWCARDPREVIEW, WinMgr.None, RCTBuildCard);
    const preview = Math.max(...(await timesOfFrames(60, open)));
    const listed = WinMgr.getWin(WinMgr.DRAWCARDPREVIEW)?.ctrl.items.length;
    if (listed !== CardDataMgr.GetDrawCardAll().length) throw new Error('the cards are not listed');
    return `cards ${drawnCards.toFixed(1)}, heroes ${drawnHeroes.toFixed(1)}, preview ${preview.toFixed(1)}`;
  },
};
