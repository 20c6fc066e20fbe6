/*
 * Builds one recommended deck: a head row with hero, reason toggle and use button, a row of cards,
 * and a reason text hanging below. The use and reason clicks go to BuildRecommendComp, while a tap
 * on the hero goes straight to DeckHero's showInfo.
 */
import { asset, call, Node, RichText, ref, Sprite, Widget } from '#engine';
import { colors, DeckHead, EmptyPlace, PlainButton, Press, Rule, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { DeckHero } from '#src/ui/cards/deckHero.ts';
import { BuildRecommendComp } from '#src/windows/deck/buildRecommendComp.ts';
import { CardPlaces } from '#src/windows/deck/cardPlaces.ts';

const WIDTH = 1468;
const HEIGHT = 358;
/** Eight of them fill the row. */
const CARD_SCALE = 1.12;
/**
 * Measured from the body's centre: 358 / 2 - 56 = 123, which is 56 below the top edge.
 */
const HEAD_Y = HEIGHT / 2 - 56;

/**
 * Passed as a function, so CardPlaces can make a separate node for each empty place. It uses the
 * cards' scale to match their size.
 */
const emptyPlace = () => <EmptyPlace picture="popup/buildwin/no_card_bg" scale={CARD_SCALE} />;

export default () => {
  const item = ref(BuildRecommendComp);
  const parts = {
    hero: ref(DeckHero),
    cards: ref(CardPlaces),
    reasonNode: ref(Node),
    reasonText: ref(RichText),
    reasonToggle: ref(Node),
    arrow: ref(Node),
  };
  // The root hangs from its top edge, so the body node at -179 brings its children back to
  // centre-based coordinates. The reason block starts at -358, right under the body and outside
  // the root's initial height. The arrow picture is mirrored on an inner node, so a transform set
  // on the arrow ref does not undo the mirroring.
  return (
    <node name="buildRecommonItem" width={WIDTH} height={HEIGHT} anchorY={1}>
      <Widget left={0} right={0} />
      <Sprite picture={asset('picture', 'kit/note')} />
      <BuildRecommendComp ref={item} {...parts} />
      <node y={-HEIGHT / 2}>
        <DeckHead ref={parts.hero} x={-664} y={HEAD_Y} size={78} isFlat onClick={call(parts.hero, 'showInfo')} />
        <node name="cards" y={-47}>
          <CardPlaces ref={parts.cards} columns={8} gap={8} scale={CARD_SCALE} emptyPlace={emptyPlace} />
        </node>
        <PlainButton
          name="use"
          x={628}
          y={HEAD_Y}
          width={168}
          label={words_ch.use}
          onClick={call(item, 'btnUseCommon')}
        />
        <node ref={parts.reasonToggle} x={444} y={HEAD_Y}>
          <Press name="reasonToggle" width={156} height={48} onClick={call(item, 'showReasonNode')}>
            <Text x={-14} text={words_ch.recommend_reason} size={22} color={colors.soft} />
            <node ref={parts.arrow} x={50}>
              <node width={28} height={28} scaleX={-1}>
                <Sprite picture={asset('picture', 'kit/back')} />
              </node>
            </node>
          </Press>
        </node>
      </node>
      <node ref={parts.reasonNode} name="reason" y={-HEIGHT} anchorY={1}>
        <Rule width={WIDTH - 60} />
        <node y={-16} anchorY={1}>
          <RichText
            ref={parts.reasonText}
            size={24}
            lineHeight={32}
            maxWidth={WIDTH - 80}
            align="center"
            color={colors.text}
          />
        </node>
      </node>
    </node>
  );
};
