/*
 * Builds the deck window, with a hero list on the left and the decks of the chosen hero on the
 * right. The root creates the BuildWin ref and a set of shared part refs, then passes both to the
 * two halves. Each half attaches the shared refs to its nodes and keeps further refs private,
 * giving them to its own component: BuildHeroList on the left, DeckPanel on the right. Button
 * clicks from both halves end in BuildWin.
 */
import { asset, call, Label, Layout, Node, type Ref, ref, Sprite, Widget } from '#engine';
import {
  colors,
  DeckHead,
  EmptyPlace,
  ForceToggles,
  FullWindow,
  HERO_HEAD_SIZE,
  Press,
  PrimaryButton,
  placesSize,
  RecommendButton,
  ScrollList,
  SmallButton,
  Text,
  TickBox,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { DeckHero } from '#src/ui/cards/deckHero.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ForceFilter } from '#src/ui/heroes/forceFilter.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BuildHeroList } from '#src/windows/deck/buildHeroList.ts';
import { BuildWin } from '#src/windows/deck/buildWin.ts';
import { CardPlaces } from '#src/windows/deck/cardPlaces.ts';
import { DeckPanel } from '#src/windows/deck/deckPanel.ts';

/**
 * Also sets where the decks begin: the list starts at 22 and ends at 446, and the decks start at
 * 424 + 40 = 464, leaving 18 between them.
 */
const LIST_WIDTH = 424;
const CARD_SCALE = 1.1;
const CARD_GAP = 14;
/**
 * Outer size of four columns by two rows of cards, gaps included. Scale and gap must match those
 * given to CardPlaces, or the cards no longer fit the node reserved for them.
 */
const CARDS = placesSize(4, 2, CARD_SCALE, CARD_GAP);

/**
 * A function rather than a constant, so each window built gets fresh refs instead of sharing them
 * with another.
 */
const winRefs = () => ({
  heroes: ref(BuildHeroList),
  forces: ref(ForceFilter),
  ownBox: ref(CheckBox),
  allBox: ref(CheckBox),
  panel: ref(DeckPanel),
  deckBg: ref(RuntimeImg),
  editBtn: ref(CommonBtn),
  slotLabel: ref(Label),
});
/**
 * The parts type is taken from winRefs, so a ref added there reaches both halves without a second
 * declaration.
 */
type SideProps = { win: Ref<BuildWin>; parts: ReturnType<typeof winRefs> };

/** The plus is small, but the whole place answers. */
const emptyPlace = () => (
  <EmptyPlace picture="popup/buildwin/deck_card_bg" scale={CARD_SCALE}>
    <Press name="plus" {...placesSize(1, 1, CARD_SCALE, 0)}>
      <node scaleX={0.8} scaleY={0.8}>
        <Sprite picture={asset('picture', 'base/baseui/invite')} sizeMode="own" />
      </node>
    </Press>
  </EmptyPlace>
);

/**
 * The list controller ref stays local: BuildHeroList receives it, and BuildWin deals with the
 * heroes through that component. The list's margins clear its neighbours: 66 at the top for the
 * 58-high force toggles plus 8, and 58 at the bottom for the 44-high tick boxes, their margin of 2
 * and 12 to spare.
 */
function Heroes({ win, parts }: SideProps) {
  const ctrl = ref(ListViewCtrl);
  const cells = { itemWidth: HERO_HEAD_SIZE.width, itemHeight: HERO_HEAD_SIZE.height, spacingx: 10, spacingy: 10 };
  return (
    <node name="heroes" width={LIST_WIDTH}>
      <Widget left={22} top={24} bottom={22} />
      <BuildHeroList ref={parts.heroes} ctrl={ctrl} />
      <node x={-12} height={58}>
        <Widget top={0} />
        <ForceToggles ref={parts.forces} onToggle={call(win, 'onToggle')} />
      </node>
      <ScrollList ref={ctrl} width={LIST_WIDTH} list={{ ...cells, column: 3 }}>
        <Widget top={66} bottom={58} />
      </ScrollList>
      <node x={-12} height={44}>
        <Widget bottom={2} />
        <TickBox ref={parts.ownBox} x={-80} label={words_ch.owned} onClick={call(win, 'clickOwn')} />
        <TickBox ref={parts.allBox} x={90} label={words_ch.all} onClick={call(win, 'clickAll')} />
      </node>
    </node>
  );
}

function Decks({ win, parts }: SideProps) {
  // These go to DeckPanel alone. The rename and delete buttons are therefore held by the panel,
  // although their clicks are sent to BuildWin.
  const own = {
    tabRow: ref(Node),
    hero: ref(DeckHero),
    recommendIcon: ref(Node),
    deckLabel: ref(Label),
    renameBtn: ref(CommonBtn),
    renameIcon: ref(Node),
    deleteBtn: ref(CommonBtn),
    cards: ref(CardPlaces),
    row: ref(Layout),
  };
  // Renaming starts disabled with its icon hidden, and the delete button starts hidden, so they
  // stay out of use until a script enables them. The side column takes CARDS.height, which keeps
  // the hero, recommend and edit buttons level with the card block whatever the card scale is. The
  // layout puts 70 between the two blocks and fits its width to them.
  return (
    <node name="decks">
      <Widget left={LIST_WIDTH + 40} right={26} top={24} bottom={22} />
      <DeckPanel ref={parts.panel} {...own} />
      <node ref={own.tabRow} name="deckTabs" anchorX={0} height={58}>
        <Widget left={14} top={0} />
        <Layout kind="row" spacing={10} fit="width" />
      </node>
      <node>
        <Widget left={0} right={0} top={66} bottom={50} />
        <Sprite />
        <RuntimeImg ref={parts.deckBg} />
        <node>
          <Widget top={99} bottom={35} />
          <Layout ref={own.row} kind="row" align="center" spacing={70} fit="width" />
          <node name="cards" {...CARDS}>
            <Widget top={0} bottom={0} />
            <CardPlaces ref={own.cards} scale={CARD_SCALE} tallScale={1.18} gap={CARD_GAP} emptyPlace={emptyPlace} />
            <node>
              <Widget top={-37} />
              <Press
                ref={own.renameBtn}
                name="rename"
                width={420}
                height={56}
                disabled
                onClick={call(win, 'clickModifyName')}
              >
                <node height={56}>
                  <Layout kind="row" align="center" spacing={12} fit="width" />
                  <Text ref={own.deckLabel} size={32} color={colors.title} outline={1.5} />
                  <node ref={own.renameIcon} active={false} width={38} height={38}>
                    <Sprite picture={asset('picture', 'popup/buildwin/rename')} />
                  </node>
                </node>
              </Press>
              <SmallButton
                ref={own.deleteBtn}
                name="delete"
                active={false}
                x={300}
                label={words_ch.deck_delete}
                onClick={call(win, 'clickDelete')}
              />
            </node>
          </node>
          <node name="side" width={190} height={CARDS.height}>
            <DeckHead ref={own.hero} x={-14} y={170} size={150} onClick={call(win, 'clickHeroImg')} />
            <RecommendButton ref={own.recommendIcon} x={-14} y={-56} onClick={call(win, 'showRecommend')} />
            <PrimaryButton
              ref={parts.editBtn}
              name="edit"
              x={-14}
              y={-204}
              label={words_ch.btl_edit}
              onClick={call(win, 'clickEdit')}
            />
          </node>
        </node>
      </node>
      <node height={44}>
        <Widget bottom={2} />
        <Text ref={parts.slotLabel} size={22} color={colors.soft} addFontSize={2} />
      </node>
    </node>
  );
}

export default () => {
  const win = ref(BuildWin);
  // One object for both halves and for BuildWin. A second call to winRefs would leave BuildWin
  // holding refs that no node fills.
  const parts = winRefs();
  return (
    <FullWindow name="buildWin" title={words_ch.lobby_deck} onBack={call(win, 'onClose')}>
      <BuildWin ref={win} {...parts} />
      <Heroes win={win} parts={parts} />
      <Decks win={win} parts={parts} />
    </FullWindow>
  );
};
