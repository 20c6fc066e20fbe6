/*
 * Presents a newly gained card in three parts: its kind, quality and requirements on the left, the
 * art in the middle and its effect on the right. `NewCardPanel` makes the refs, gives them to
 * `BuildCardNewInfo` on the root node and attaches them to the elements, so that component
 * supplies the content. The headings and captions from `words_ch` are set here.
 */
import { asset, Label, Layout, Node, type NodeAttributes, type Ref, RichText, ref, Sprite } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { BuildCardNewInfo } from '#src/ui/cards/buildCardNewInfo.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { CARD_ART_SIZE, LoadedSkeleton, MovingCardArt } from './buildCard.tsx';
import { colors } from './colors.ts';
import { Heading } from './heading.tsx';
import { LoadedPicture } from './loadedPicture.tsx';
import { Text } from './text.tsx';

/**
 * Glow, art, moving art and flash share this place so that they stay aligned; the side columns
 * take only its y. Shifting one layer alone would pull the effects off the card.
 */
const ART_PLACE = { x: -1.049, y: 37.223 };

/**
 * Returns a fragment, not a node, so that icon and label become direct children of the row and its
 * layout spaces them one by one. With three requirements the row holds six children: 3 × (44 + 40)
 * + 5 × 10 = 302, and 322 with the left padding of 20. The stat number picks the icon, so 1 loads
 * `base/card/attri_1`.
 */
const Requirement = ({ stat, icon, label }: { stat: number; icon: Ref<Node>; label: Ref<Label> }) => (
  <>
    <node ref={icon} width={44} height={44}>
      <Sprite picture={asset('picture', `base/card/attri_${stat}`)} />
    </node>
    <Text ref={label} width={40} height={44} box="clip" align="left" size={32} color={colors.title} />
  </>
);

/** A card that the player has just gained, for the middle of a whole screen: its art between what it is and does. */
export function NewCardPanel({ ref: info, ...place }: NodeAttributes & { ref?: Ref<BuildCardNewInfo> }) {
  // Each requirement has two refs, one for the icon's node and one for the label, so hiding a
  // requirement takes both. `attributeRow` covers the caption and all three together.
  const parts = {
    cardType: ref(Label),
    cardImg: ref(RuntimeImg),
    animation: ref(RuntimeSpine),
    qualityIcon: ref(Sprite),
    richText: ref(RichText),
    attributeRow: ref(Node),
    attributeStr: ref(Node),
    attributeInt: ref(Node),
    attributeSpeed: ref(Node),
    attributeStrLb: ref(Label),
    attributeIntLb: ref(Label),
    attributeSpeedLb: ref(Label),
    bgRuntime: ref(RuntimeSpine),
    cardRuntime: ref(RuntimeSpine),
  };
  // The order of the children is the order of the layers: the glow lies behind the art, and the
  // flash comes last so that it plays over everything. The effect text wraps at 560 around x 494,
  // so it reaches from 214 to 774 and stays within the half width of 800 on a screen 1600 wide.
  return (
    <node name="buildCardInfo" {...place}>
      <BuildCardNewInfo ref={info} {...parts} />
      <LoadedSkeleton ref={parts.bgRuntime} name="glow" {...ART_PLACE} scaleX={2.2} scaleY={2.2} />
      <LoadedPicture ref={parts.cardImg} name="art" {...ART_PLACE} {...CARD_ART_SIZE} />
      <MovingCardArt ref={parts.animation} {...ART_PLACE} />
      <node name="kind" x={-494} y={ART_PLACE.y}>
        <Layout kind="column" spacing={22} align="center" fit="height" />
        <Heading ref={parts.cardType} text="" size={36} />
        <node width={114} height={48}>
          <Sprite ref={parts.qualityIcon} />
        </node>
        <node ref={parts.attributeRow} name="requirements">
          <Layout kind="column" spacing={12} padding={{ top: 24 }} align="center" fit="height" />
          <Text text={words_ch.l_cardCondition} size={24} color={colors.soft} outline={1.3} />
          <node height={44}>
            <Layout kind="row" spacing={10} padding={{ left: 20 }} fit="width" />
            <Requirement stat={0} icon={parts.attributeStr} label={parts.attributeStrLb} />
            <Requirement stat={1} icon={parts.attributeInt} label={parts.attributeIntLb} />
            <Requirement stat={2} icon={parts.attributeSpeed} label={parts.attributeSpeedLb} />
          </node>
        </node>
      </node>
      <node name="effect" x={494} y={ART_PLACE.y}>
        <Layout kind="column" spacing={22} align="center" fit="height" />
        <Heading text={words_ch.effect} size={36} />
        <node>
          <RichText
            ref={parts.richText}
            size={24}
            lineHeight={38}
            maxWidth={560}
            color={colors.text}
            outline={1.3}
            balanced
          />
        </node>
      </node>
      <LoadedSkeleton ref={parts.cardRuntime} name="flash" {...ART_PLACE} scaleX={1.5} scaleY={1.5} />
    </node>
  );
}
