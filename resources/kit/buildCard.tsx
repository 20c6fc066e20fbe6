/*
 * Builds the two sizes of a build card and the holders for art that moves. Each view makes a fresh
 * set of refs and hands it both to its component and to `Parts`, which binds the refs to the nodes
 * it draws. So the component reaches its art, marks and labels without looking them up by name.
 */
import { asset, Label, Node, type NodeAttributes, type Ref, ref, Skeleton, Sprite } from '#engine';
import { BuildBigCardComp } from '#src/ui/cards/buildBigCardComp.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { CountdownLabel } from '#src/ui/heroes/countdownLabel.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';
import { Countdown } from './heroes.tsx';
import { LoadedPicture } from './loadedPicture.tsx';
import { Text } from './text.tsx';

/**
 * The card browser takes its list's item size from here too, so a change moves the grid as well.
 */
export const CARD_SIZE = { width: 154, height: 210 };
const BIG_CARD_SIZE = { width: 180, height: 246 };
/** The art of a card by itself, in the middle of a screen. */
export const CARD_ART_SIZE = { width: 385, height: 525 };

/**
 * The keys are also the attribute names of both card components, since the set is spread into
 * them: a renamed key must be renamed there and in `Parts`. It is a function because two cards
 * sharing one set would bind the same refs twice.
 */
const partRefs = () => ({
  cardImg: ref(RuntimeImg),
  blackBg: ref(Node),
  buildComp: ref(Node),
  notOwnNode: ref(Node),
  usedNode: ref(Node),
  itemIcon: ref(RuntimeImg),
  countLabel: ref(Label),
  countdownLabel: ref(CountdownLabel),
  selectedNode: ref(Node),
});
type PartsProps = { parts: ReturnType<typeof partRefs>; width: number; height: number };

/**
 * Starts hidden. A mark given a width is stretched to it, as the shade is to 158 × 216 on the
 * small card; one without keeps its picture's own size, as "notOwn" does, which passes only `y`.
 */
const Mark = ({ picture, ...place }: NodeAttributes & { ref: Ref<Node>; picture: string }) => (
  <node active={false} {...place}>
    <Sprite picture={asset('picture', picture)} sizeMode={place.width ? 'free' : 'own'} />
  </node>
);

/** The art comes first: moving art is put in right after it, below all marks. */
function Parts({ parts, width, height }: PartsProps) {
  // Later nodes are drawn over earlier ones, so the ring of the selected card lies on top. The
  // requirements keep their distance from the upper left corner at either size: 31 from the left
  // and 76 from the top, which is (-46, 29) on the small card and (-59, 47) on the big one.
  return (
    <>
      <LoadedPicture ref={parts.cardImg} name="art" width={width} height={height} />
      <Mark ref={parts.blackBg} name="shade" picture="kit/veil" width={width + 4} height={height + 6} />
      <node ref={parts.buildComp} name="requirements" active={false} x={31 - width / 2} y={height / 2 - 76} />
      <Mark ref={parts.notOwnNode} name="notOwn" picture="base/card/icon_notown" y={4} />
      <Mark ref={parts.usedNode} name="used" picture="kit/cardUsed" y={4} />
      <LoadedPicture ref={parts.itemIcon} name="item" active={false} y={24} width={84} height={84} />
      <Text ref={parts.countLabel} name="count" active={false} y={-32} size={26} color={colors.title} outline={2} />
      <Countdown ref={parts.countdownLabel} active={false} y={-height * 0.16} />
      <Mark
        ref={parts.selectedNode}
        name="selected"
        picture="kit/cardSelected"
        width={width + 20}
        height={height + 20}
      />
    </>
  );
}

/** A build card, 154 × 210, with all its marks; `cardId` fills it. */
export function BuildCardView({ ref: view, children, ...place }: ElementProps & { ref?: Ref<BuildCardComp> }) {
  // `place` can resize the outer node, but the parts are still laid out for `CARD_SIZE`; to show a
  // card larger, scale it.
  const parts = partRefs();
  // Kept out of `partRefs`, because the big card has no such mark.
  const isNew = ref(Node);
  return (
    <node name="buildcardview" {...CARD_SIZE} {...place}>
      <BuildCardComp ref={view} {...parts} icon_new={isNew} />
      <Parts parts={parts} {...CARD_SIZE} />
      <Mark ref={isNew} name="new" picture="base/baseui/icon_new" x={54} y={92} />
      {children}
    </node>
  );
}

/** The same, 180 × 246. */
export function BuildBigCardView({ ref: view, ...place }: NodeAttributes & { ref?: Ref<BuildBigCardComp> }) {
  const parts = partRefs();
  return (
    <node name="buildbigcardview" {...BIG_CARD_SIZE} {...place}>
      <BuildBigCardComp ref={view} {...parts} />
      <Parts parts={parts} {...BIG_CARD_SIZE} />
    </node>
  );
}

/** Plays a skeleton that the screen asks for when it knows which. */
export const LoadedSkeleton = ({ ref: spine, ...place }: NodeAttributes & { ref: Ref<RuntimeSpine> }) => (
  <node active={false} {...place}>
    <Skeleton />
    <RuntimeSpine ref={spine} />
  </node>
);

/** Moving art as large as `CARD_ART_SIZE`. */
export const MovingCardArt = (props: NodeAttributes & { ref: Ref<RuntimeSpine> }) => (
  <LoadedSkeleton name="movingArt" scaleX={1.5} scaleY={1.5} {...props} />
);
