/*
 * Draws a hero's head with rarity, name, a free badge and a status mark, and in HeadCell also
 * ground, force, deck count and selection frame. Neither element makes a node round itself: they
 * return fragments, and the caller supplies the cell. The refs are made beforehand by the matching
 * function, so the caller can give the same set to the component that fills the head. HeadCell
 * passes its additions as children of HeroHead, which puts them under the status mark.
 */
import { asset, type Children, Label, Node, ref, Sprite } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { colors } from './colors.ts';
import { LoadedPicture } from './loadedPicture.tsx';
import { Text } from './text.tsx';

/**
 * The selection frame is 136 × 166 and so stands out by 8 on each side; cells laid closer than 16
 * would let neighbouring frames touch.
 */
export const HERO_HEAD_SIZE = { width: 120, height: 150 };

/** What every head of a hero has, by the names of its fields. */
export const heroHeadRefs = () => ({
  rareSp: ref(Sprite),
  heroImg: ref(RuntimeImg),
  freeNode: ref(Node),
  statuSp: ref(Sprite),
  heroNameLabel: ref(Label),
});

/** Fills a cell of `HERO_HEAD_SIZE`. The children lie below the status mark. */
export const HeroHead = ({ refs, children }: { refs: ReturnType<typeof heroHeadRefs>; children?: Children }) => (
  <>
    <LoadedPicture ref={refs.heroImg} name="head" y={15} width={96} height={96} />
    <node name="rare" y={15} width={104} height={104}>
      <Sprite ref={refs.rareSp} />
    </node>
    <Text ref={refs.heroNameLabel} y={-52} size={20} color={colors.title} outline={1.5} />
    <node ref={refs.freeNode} name="free" active={false} x={30} y={58} width={58} height={26}>
      <Sprite picture={asset('picture', 'kit/pill')} />
      <Text text={words_ch.free} size={18} color={colors.gain} />
    </node>
    {children}
    <node name="status" active={false} y={-21} scaleX={0.75} scaleY={0.75}>
      <Sprite ref={refs.statuSp} sizeMode="own" />
    </node>
  </>
);

/**
 * Contains the full set of `heroHeadRefs`, so the same object can be handed on to HeroHead
 * unchanged. Call it once per cell: two cells with one set would share their refs. `bgSp` lies on
 * the cell's own node, as HeadCell adds that sprite without a node round it.
 */
export const headCellRefs = () => ({
  ...heroHeadRefs(),
  bgSp: ref(Sprite),
  selectedNode: ref(Node),
  forceSp: ref(Sprite),
  deckCountLabel: ref(Label),
  deckCountNode: ref(Node),
});

/** A head on its ground, with the hero's force, the number of his decks, and a frame while he is chosen. */
export const HeadCell = ({ refs }: { refs: ReturnType<typeof headCellRefs> }) => (
  <>
    <Sprite ref={refs.bgSp} picture={asset('picture', 'popup/ladder/herohead_bgnormal')} />
    <HeroHead refs={refs}>
      <node name="force" x={-42} y={56} width={34} height={34}>
        <Sprite picture={asset('picture', 'kit/level')} />
        <node width={24} height={24}>
          <Sprite ref={refs.forceSp} />
        </node>
      </node>
      <node ref={refs.deckCountNode} name="deckCount" active={false} x={44} y={22} width={30} height={30}>
        <Sprite picture={asset('picture', 'kit/level')} />
        <Text ref={refs.deckCountLabel} size={18} color={0xffffff} />
      </node>
      <node ref={refs.selectedNode} name="selected" active={false} width={136} height={166}>
        <Sprite picture={asset('picture', 'kit/cardSelected')} />
      </node>
    </HeroHead>
  </>
);
