/*
 * Builds a card from layers, with the art at the back and the selection border in front, and hands
 * `CardComp` refs to them. The name along the side is a part of its own: `CardSideName` gets the
 * holder, strip and label, and `CardComp` gets only that component. The side name, pennant,
 * requirements, mask and border start inactive.
 */
import { type Attributes, asset, Label, Node, ref, Sprite } from '#engine';
import { CARD_SIZE, LoadedPicture, Text } from '#kit';
import { CardComp } from '#src/battle/views/cards/cardComp.ts';
import { CardSideName } from '#src/battle/views/cards/cardSideName.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/** What tells a card from others stands along its left edge: in a full hand no more of it is seen. */
const EDGE_X = -50;

/**
 * Both props may be missing; they then reach `CardComp` as undefined.
 */
export default ({ ref: view, fixedScale }: Pick<Attributes<CardComp>, 'ref' | 'fixedScale'> = {}) => {
  // The keys are attribute names of `CardComp`, and the kinds differ: `pennant` and
  // `selected_border` are nodes, while `mask` and `duel` are the sprites inside theirs.
  const parts = {
    cardImg: ref(RuntimeImg),
    pennant: ref(Node),
    cardSuit: ref(Sprite),
    cardNum: ref(Sprite),
    sideName: ref(CardSideName),
    mask: ref(Sprite),
    selected_border: ref(Node),
    buildComp: ref(Node),
    duel: ref(Sprite),
  };
  // The strip gets no height here. It hangs by its top at y 31, with the label 5 below that top,
  // so a longer name reaches further down and its beginning stays in place.
  const side = { holder: ref(Node), strip: ref(Node), label: ref(Label) };
  return (
    <node name="card" {...CARD_SIZE}>
      <CardComp ref={view} fixedScale={fixedScale} {...parts} />
      <CardSideName ref={parts.sideName} {...side} />
      {/* First: moving art is put in right after it, below all marks. */}
      <LoadedPicture ref={parts.cardImg} name="art" {...CARD_SIZE} />
      <node ref={side.holder} name="sideName" active={false}>
        <node y={-75} width={140} height={44}>
          <Sprite picture={asset('picture', 'kit/card/blankFoot')} />
        </node>
        <node ref={side.strip} x={EDGE_X - 1} y={31} width={34} anchorY={1}>
          <Sprite picture={asset('picture', 'kit/card/nameStrip')} />
          <Text ref={side.label} y={-5} anchorY={1} color={0xfff4d8} />
        </node>
      </node>
      <node ref={parts.pennant} name="pennant" active={false} x={EDGE_X} y={66} width={42} height={72}>
        <Sprite picture={asset('picture', 'kit/card/pennant')} />
        <node x={-0.5} y={18} width={37} height={32}>
          <Sprite ref={parts.cardNum} />
        </node>
        <node x={-0.5} y={-11} width={30} height={30}>
          <Sprite ref={parts.cardSuit} />
        </node>
      </node>
      <node ref={parts.buildComp} name="requirements" active={false} x={-44} y={32} />
      <node name="mask" active={false} {...CARD_SIZE}>
        <Sprite ref={parts.mask} />
      </node>
      <node name="duel" y={-8}>
        <Sprite ref={parts.duel} sizeMode="own" />
      </node>
      <node ref={parts.selected_border} name="selected" active={false} width={170} height={226}>
        <Sprite picture={asset('picture', 'kit/cardSelected')} />
      </node>
    </node>
  );
};
