/*
 * Builds the deck editing window: the deck being edited on the left, the browser of owned cards on
 * the right, and a layer for card flights over both. EditBuildWin holds refs to the main pieces
 * and receives the clicks from both sides. The flight layer is the exception, as it goes to
 * EditedPlaces and not to the window's component.
 */
import { asset, call, Label, Node, type Ref, ref, Sprite, Widget } from '#engine';
import {
  CardBrowser,
  colors,
  DeckHead,
  EmptyPlace,
  FullWindow,
  PlainButton,
  PrimaryButton,
  RecommendButton,
  Rule,
  Text,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { DeckHero } from '#src/ui/cards/deckHero.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { EditBuildWin } from '#src/windows/deck/editBuildWin.ts';
import { EditedPlaces } from '#src/windows/deck/editedPlaces.ts';
import { OwnedCardList } from '#src/windows/deck/ownedCardList.ts';

/**
 * The deck runs from 24 to 628, and the card browser starts at 604 + 38 = 642, so 14 stays free
 * between them.
 */
const DECK_WIDTH = 604;
const CARD_SCALE = 0.85;

/**
 * backBtn is attached through FullWindow's `back` prop, which lets EditBuildWin reach the header's
 * back button as well as its own.
 */
const winRefs = () => ({
  hero: ref(DeckHero),
  deckLabel: ref(Label),
  countLabel: ref(Label),
  recommendIcon: ref(Node),
  places: ref(EditedPlaces),
  owned: ref(OwnedCardList),
  fillBtn: ref(CommonBtn),
  saveBtn: ref(CommonBtn),
  backBtn: ref(CommonBtn),
});
type SideProps = { win: Ref<EditBuildWin>; parts: ReturnType<typeof winRefs> };

/** A little smaller than the card that covers it. */
const emptyPlace = () => <EmptyPlace picture="popup/buildwin/no_card_bg" scale={CARD_SCALE - 0.02} />;

/**
 * The rule lies 91 + 118 = 209 below the top, and the places begin at 230, just under it. Save
 * starts disabled, so it cannot be pressed until a script enables it; fill is available from the
 * start.
 */
const Deck = ({ win, parts, flightLayer }: SideProps & { flightLayer: Ref<Node> }) => (
  <node name="deck" width={DECK_WIDTH}>
    <Widget left={24} top={24} bottom={24} />
    <Sprite picture={asset('picture', 'kit/note')} />
    <node>
      <Widget top={91} />
      <DeckHead ref={parts.hero} x={-200} size={116} onClick={call(win, 'clickHero')} />
      <Text
        ref={parts.deckLabel}
        x={-104}
        y={18}
        anchorX={0}
        width={270}
        height={48}
        box="clip"
        align="left"
        size={32}
        color={colors.title}
      />
      <Text ref={parts.countLabel} x={-104} y={-34} anchorX={0} size={32} color={colors.value} />
      <RecommendButton ref={parts.recommendIcon} x={228} y={-10} onClick={call(win, 'clickRecommend')} />
      <node y={-118}>
        <Rule width={DECK_WIDTH - 40} />
      </node>
    </node>
    <node name="places" width={DECK_WIDTH}>
      <Widget top={230} bottom={126} />
      <EditedPlaces
        ref={parts.places}
        scale={CARD_SCALE}
        tallScale={1}
        gap={12}
        emptyPlace={emptyPlace}
        flightLayer={flightLayer}
      />
    </node>
    <node>
      <Widget bottom={64} />
      <PlainButton
        ref={parts.fillBtn}
        name="fill"
        x={-125}
        label={words_ch.editBuild_fill}
        onClick={call(win, 'addAllClick')}
      />
      <PrimaryButton
        ref={parts.saveBtn}
        name="save"
        x={125}
        disabled
        label={words_ch.save}
        onClick={call(win, 'onSave')}
      />
    </node>
  </node>
);

export default () => {
  const win = ref(EditBuildWin);
  const parts = winRefs();
  // Created here because two branches need it: Deck passes it on to EditedPlaces, while the node
  // itself belongs to the window. That node comes last, so cards in flight are drawn above both
  // the deck and the browser. Moving it inside Deck would let the browser cover them.
  const flightLayer = ref(Node);
  return (
    <FullWindow name="editBuildWin" title={words_ch.editBuild_title} back={parts.backBtn} onBack={call(win, 'onClose')}>
      <EditBuildWin ref={win} {...parts} />
      <Deck win={win} parts={parts} flightLayer={flightLayer} />
      <CardBrowser ref={parts.owned} onToggle={call(win, 'onToggle')}>
        <Widget left={DECK_WIDTH + 38} right={22} top={28} bottom={24} />
        <SecondTapGuard />
      </CardBrowser>
      <node ref={flightLayer} name="flights" />
    </FullWindow>
  );
};
