/*
 * Lays out a window for building decks: heroes at the left, then either the deck with the cards to
 * choose from or a page of buffs. WsqzBuildcardWin holds the refs, and the buttons, the card
 * browser and the back button call its methods. The deck page starts active and the buff page
 * inactive; they take up nearly the same area, so whoever shows one should hide the other.
 */
import { asset, call, Label, Layout, Node, RichText, ref, Sprite, Widget } from '#engine';
import { CardBrowser, colors, EmptyPlace, FullWindow, HeaderTabs, PlainButton, PrimaryButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { WsqzBuildcardWin } from '#src/windows/adventure/decks/wsqzBuildcardWin.ts';
import { EditedPlaces } from '#src/windows/deck/editedPlaces.ts';
import { OwnedCardList } from '#src/windows/deck/ownedCardList.ts';

/**
 * The column starts at 8 and so ends at 168. The deck starts there too, at 160 + 8, and so does
 * the buff page. All three depend on this number.
 */
const HEROES_WIDTH = 160;
/**
 * Within its page the deck runs from 8 to 468. The card browser starts at 460 + 24 = 484, which
 * leaves a gap of 16.
 */
const DECK_WIDTH = 460;
/**
 * The scale of the cards in the deck. The empty places are derived from it, 0.84 - 0.02 = 0.82, so
 * one change here keeps both in step.
 */
const CARD_SCALE = 0.84;

/** A little smaller than the card that covers it. */
const emptyPlace = () => <EmptyPlace picture="popup/buildwin/no_card_bg" scale={CARD_SCALE - 0.02} />;

export default () => {
  const win = ref(WsqzBuildcardWin);
  // EditedPlaces gets this layer for its flights. It is the last child of the window, so what is
  // put into it comes after the deck and the browser and isn't hidden behind them.
  const flightLayer = ref(Node);
  // `heroes` is an empty column here and gets its children through the ref. `noBuffNode` starts
  // active inside the buff page, next to the text for the buffs, so it shows with that page unless
  // it is turned off.
  const parts = {
    heroes: ref(Node),
    tabs: ref(TabGroup),
    deckNode: ref(Node),
    countLabel: ref(Label),
    places: ref(EditedPlaces),
    owned: ref(OwnedCardList),
    fillBtn: ref(CommonBtn),
    saveBtn: ref(CommonBtn),
    buffNode: ref(Node),
    buffLabel: ref(RichText),
    noBuffNode: ref(Node),
  };
  // The places lie between 62 from the top and 106 from the bottom of the deck, clear of the count
  // above and the two buttons below. Saving starts disabled and has to be enabled through
  // `saveBtn`.
  return (
    <FullWindow
      name="wsqzbuildcardWin"
      title={words_ch.lobby_deck}
      headerTabs={<HeaderTabs ref={parts.tabs} x={170} />}
      onBack={call(win, 'onClose')}
    >
      <WsqzBuildcardWin ref={win} {...parts} />
      <node ref={parts.heroes} name="heroes" width={HEROES_WIDTH} anchorY={1}>
        <Widget left={8} top={40} />
        <Layout kind="column" spacing={26} fit="height" />
      </node>
      <node ref={parts.deckNode} name="deckPart">
        <Widget left={HEROES_WIDTH} right={0} top={0} bottom={0} />
        <node name="deck" width={DECK_WIDTH}>
          <Widget left={8} top={24} bottom={24} />
          <Sprite picture={asset('picture', 'kit/note')} />
          <node>
            <Widget top={34} />
            <Text ref={parts.countLabel} size={30} color={colors.value} />
          </node>
          <node name="places" width={DECK_WIDTH}>
            <Widget top={62} bottom={106} />
            <EditedPlaces
              ref={parts.places}
              columns={3}
              scale={CARD_SCALE}
              gap={10}
              marksMissing={false}
              emptyPlace={emptyPlace}
              flightLayer={flightLayer}
            />
          </node>
          <node>
            <Widget bottom={58} />
            <PlainButton
              ref={parts.fillBtn}
              name="fill"
              x={-108}
              label={words_ch.editBuild_fill}
              onClick={call(win, 'clickAddAll')}
            />
            <PrimaryButton
              ref={parts.saveBtn}
              name="save"
              x={108}
              disabled
              label={words_ch.save}
              onClick={call(win, 'clickSave')}
            />
          </node>
        </node>
        <CardBrowser ref={parts.owned} list={{ filtersExclusive: true }} onToggle={call(win, 'onToggle')}>
          <Widget left={DECK_WIDTH + 24} right={22} top={28} bottom={24} />
        </CardBrowser>
      </node>
      <node ref={parts.buffNode} name="buffs" active={false}>
        <Widget left={HEROES_WIDTH + 8} right={24} top={24} bottom={24} />
        <Sprite picture={asset('picture', 'kit/note')} />
        <node anchorX={0} anchorY={1}>
          <Widget left={44} top={40} />
          <RichText ref={parts.buffLabel} size={26} lineHeight={44} maxWidth={1240} color={colors.text} />
        </node>
        <node ref={parts.noBuffNode}>
          <Text text={words_ch.wsqz_nobuff} size={28} color={colors.soft} />
        </node>
      </node>
      <node ref={flightLayer} name="flights" />
    </FullWindow>
  );
};
