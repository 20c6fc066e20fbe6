/*
 * Builds the lobby's tiles for ways to play and the celebrations for a new function and a new
 * level. Each tile comes from modeTile, which puts all its states into one skeleton as separate
 * clips. The level celebration calls winged twice with different clip names, so that two sets of
 * wings, crest and words share a skeleton. Texts are read from words_ch when an entry is called,
 * not when the table is made.
 */
import type { SkeletonData } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { plate } from '../draw/controls.ts';
import { medal, type Subject, thing } from '../draw/figures.ts';
import { caption, type Look } from '../draw/look.ts';
import { type Palette, palettes } from '../draw/palette.ts';
import { tile } from '../draw/scenes.ts';
import { roundel, sign } from '../draw/signs.ts';
import { word } from '../draw/words.ts';
import type { Families } from '../families.ts';
import { light } from './lights.ts';
import { arriving, assemble, burst, edged, type Part, shining, shown, swept } from './parts.ts';

const { grey, green, blue, purple, red, teal, gold } = palettes;

/** A way to play with its name: it shimmers, answers the pointer, and is grey under a lock. */
function modeTile(subject: Subject, name = '', height = 330, detail = ''): SkeletonData {
  // A second line of text needs a taller foot, 96 in place of 58.
  const [width, foot] = [270, detail ? 96 : 58];
  // Heights count upwards from the tile's middle, so this is the middle of the foot, raised by 2.
  // At a height of 330 it gives -115 with a detail and -134 without.
  const middle = (foot - height) / 2 + 2;
  // With a detail the name moves up to -102 and the detail lies at -138; alone, the name stays in
  // the middle of the foot, in a smaller size.
  const captions = [
    ...caption(name, middle + (detail ? 13 : 0), detail ? 34 : 28, { color: '#ffe9b8' }),
    ...caption(detail, middle - 23, 17, { color: '#b8c6e6' }),
  ];
  // The coloured tile and the grey one under the padlock both go through this, so their texts
  // can't differ.
  const named = (look: Look): Look => ({ ...look, captions });
  return assemble(
    { animation: 0.6, idle: 3, hover: 1.2, click: 0.18, lock: 0.5 },
    shown(named(tile(subject, width, height, foot)), {
      animation: { scale: [0.85, 1.02, 1], opacity: [0, 1, 1] },
      idle: {},
      hover: {},
      click: { scale: [1, 0.94, 1] },
    }),
    swept(width, height, 'idle'),
    edged(light.gold, width, height, 'hover'),
    burst(light.gold, 260, 'click'),
    shown(named(tile({ ...subject, palette: grey }, width, height, foot)), { lock: {} }, { tint: 0x70788c }),
    shown(sign('padlock', 76), { lock: { angle: [0, -8, 8, 0] } }, { y: 38 }),
  );
}

/** Wings that open behind a crest, with the news below. */
function winged(palette: Palette, tint: number, crest: Look, news: string, arrival: string, loop: string): Part[] {
  // Crest and news share these moves, so they arrive together and then stand still while the wings
  // go on beating.
  const comes = { [arrival]: arriving, [loop]: {} };
  // The side is -1 or 1 and mirrors everything: at 1 the wing lies at 225, is flipped by a scaleX
  // of -1, and swings from -50 degrees to 0.
  const wing = (side: number) =>
    shown(
      thing({ icon: 'feathered-wing', palette }, 280),
      {
        [arrival]: { scale: [0.2, 1.1, 1], opacity: [0, 1, 1], angle: [-50 * side, 0] },
        [loop]: { angle: [0, 5 * side, 0] },
      },
      { x: 225 * side, y: 60, scaleX: -side },
    );
  // The wings come before the crest, which covers where they meet. The burst is bound to the
  // arrival alone, so it doesn't repeat with the loop.
  return [
    shining(tint, 820, `${arrival} ${loop}`),
    wing(-1),
    wing(1),
    shown(crest, comes),
    shown(word(news, 760, 120), comes, { y: -215 }),
    burst(tint, 560, arrival),
  ];
}

/** The lobby's ways to play, and its celebrations. */
export const hall: Families<SkeletonData> = {
  'UI/main_tiantiduijue/ladder_duels': () =>
    modeTile({ icon: 'crossed-swords', palette: red }, words_ch.lobby_ladder, 330, words_ch.lobby_ladder_detail),
  'UI/main_tiantiduijue/main_matchup': () =>
    modeTile({ icon: 'spartan-helmet', palette: blue }, words_ch.lobby_casual, 330, words_ch.lobby_casual_detail),
  'UI/main_tiantiduijue/main_arena': () => modeTile({ icon: 'trophy-cup', palette: purple }, words_ch.lobby_arena, 200),
  'UI/main_tiantiduijue/main_adventure': () =>
    modeTile({ icon: 'world', palette: green }, words_ch.scene_adventure, 200),
  'UI/main_tiantiduijue/{name}': () => modeTile({ icon: 'magic-portal', palette: teal }),
  'UI/functionOpen/jsxgn/=': () =>
    assemble(
      { animation: 1 },
      shining(light.gold, 820),
      shown(plate(palettes.lit, 560, 130), { animation: { scaleX: [0, 1.03, 1], opacity: [0, 1, 1] } }, { y: -40 }),
      shown(word('新功能开启', 760, 120), { animation: arriving }, { y: 100 }),
      burst(light.gold, 560),
    ),
  'UI/functionOpen/jsxgn_bao/=': () => assemble({ animation: 0.8, animation2: 0.8 }, burst(light.gold, 260, '*')),
  'UI/levelup/=': () =>
    assemble(
      { animation: 1, loop: 2, animation2: 1, loop2: 2 },
      ...winged(blue, light.blue, roundel(blue, 270), words_ch.lobby_levelUp, 'animation', 'loop'),
      ...winged(
        gold,
        light.gold,
        medal({ icon: 'crown', palette: gold }, 270),
        words_ch.vip_activeInfo,
        'animation2',
        'loop2',
      ),
    ),
};
