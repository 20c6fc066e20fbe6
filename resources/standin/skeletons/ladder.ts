/*
 * Builds the moving figures of the ladder, each from parts that `assemble` stacks with the last in
 * front. The table's functions choose pictures, sizes and clip lengths, and `emblem` varies them
 * by rank. Clip names given to `assemble` must agree with those in a part's moves: a part with
 * neither moves for a clip nor "*" is hidden in it.
 */
import type { SkeletonData } from '#engine';
import { thing } from '../draw/figures.ts';
import { bladeWing, crest, pennant } from '../draw/heraldry.ts';
import { iconList } from '../draw/icon.ts';
import { byRank, type Palette } from '../draw/palette.ts';
import type { Families } from '../families.ts';
import { royal } from '../pictures/ladder.ts';
import { light, tintOf } from './lights.ts';
import { arriving, assemble, burst, glowing, leaving, shining, shown, swept, turning } from './parts.ts';

const silver: Palette = ['#eef3fb', '#8495b4', '#28324a'];
const golden: Palette = ['#ffe9a8', '#c98f35', '#4a2a0c'];
const signs = iconList('broadsword crossed-swords spartan-helmet lion eagle-emblem sun');
/**
 * The banner's top edge stays put while it unrolls: at scale 0.1 its middle is raised by 274.5,
 * and 274.5 + 30.5 is 305, half the height.
 */
const BANNER_HEIGHT = 610;

/** A shield between wings, which grow with the rank: silver at first, then golden, at last with a crown. */
function emblem(rank: number): SkeletonData {
  // Ranks count from 1: this palette is indexed by the rank itself, the sign below by `rank - 1`.
  const palette = byRank[rank];
  const metal = rank > 3 ? golden : silver;
  // The empty `loop` keeps a layer visible and still; without it the layer would vanish after
  // entering.
  const moves = { exit: leaving, enter: arriving, loop: {} };
  // `side` mirrors the picture and its angles alike, so both wings beat symmetrically.
  const wing = (side: number) =>
    shown(
      bladeWing(metal, Math.min(rank + 2, 7)),
      {
        exit: leaving,
        enter: { scale: [0.3, 0.7, 1.06, 1], opacity: [0, 0.4, 1, 1], angle: [-40 * side, -20 * side, 4 * side, 0] },
        loop: { angle: [0, 3 * side, 0] },
      },
      { scaleX: side },
    );
  const crown = rank > 4 ? [shown(thing({ icon: 'crown', palette: golden }, 96), moves, { y: 138 })] : [];
  return assemble(
    { exit: 0.5, enter: 0.8, loop: 3 },
    shining(0x6a5a38, 760, 'enter loop'),
    glowing(tintOf(palette[1]), 560, 'enter loop'),
    wing(-1),
    wing(1),
    ...crown,
    shown(crest(signs[rank - 1], palette, metal), moves),
    burst(light.gold, 420, 'enter'),
  );
}

/** The mode window, the ladder window and its team. */
export const ladderSkeletons: Families<SkeletonData> = {
  'UI/ladder/duanwei/duanwei{1-6}': emblem,
  'UI/ladder/ladder_ring/=': () =>
    assemble({ animation: 0.8, loop: 6 }, turning(light.gold, 350), burst(light.gold, 420)),
  'UI/ladder/rank_ring': () => assemble({ animation: 14 }, turning(0xa88848, 374)),
  'UI/ladder/seat_ring': () => assemble({ animation: 10 }, turning(0xa88848, 236)),
  'UI/ladder/mode_shine': () => assemble({ animation: 4 }, swept(395, 500)),
  'UI/ladder/ladder_banner/=': () =>
    assemble(
      { animation: 1 },
      shown(pennant(royal, 480, BANNER_HEIGHT), {
        // It unrolls from its pole.
        animation: { scaleY: [0.1, 1.02, 1, 1], y: [BANNER_HEIGHT * 0.45, -BANNER_HEIGHT * 0.01, 0, 0] },
      }),
    ),
};
