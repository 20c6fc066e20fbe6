/*
 * Shows a player's ladder seasons in two states: a horizontal list of season cards, and a detail
 * with one card, three figures and the decks used. UserLadderView holds refs to both lists, the
 * detail nodes and the labels, and switches between the states. The detail starts inactive, and
 * its back button calls showlist on the view.
 */
import { call, Label, Node, type Ref, ref, Widget } from '#engine';
import { colors, DECK_ROW_SIZE, DropDown, FillsParent, Heading, PlainButton, ScrollList, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ComboBox } from '#src/ui/controls/comboBox.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { UserLadderItemComp } from '#src/windows/profile/seasons/userLadderItemComp.ts';
import { UserLadderView } from '#src/windows/profile/seasons/userLadderView.ts';
import { SEASON_CARD, SeasonCard } from './userLadderItemView.tsx';

/** The rows of decks are made for a whole window. */
const DECKS = { scale: 0.74, width: DECK_ROW_SIZE.width + 24, height: 690 };
/**
 * Cell sizes are in unscaled units, since DECKS.scale shrinks the list as a whole: its height of
 * 690 takes up 690 * 0.74 = 510.6 on screen.
 */
const DECK_LIST = { itemWidth: DECK_ROW_SIZE.width, itemHeight: DECK_ROW_SIZE.height, spacingy: 12, column: 1 };

/**
 * The value label has no text of its own; the caller's ref lets the view fill it, while the
 * caption is fixed.
 */
const Figure = ({ x, caption, value }: { x: number; caption: string; value: Ref<Label> }) => (
  <node x={x}>
    <Text ref={value} y={18} size={40} color={colors.value} outline={1.5} />
    <Text y={-24} text={caption} size={20} color={colors.soft} addFontSize={2} />
  </node>
);

export default () => {
  const view = ref(UserLadderView);
  const parts = {
    ladderTypeBox: ref(ComboBox),
    ctrl: ref(ListViewCtrl),
    detailInfoNode: ref(Node),
    battleInfoNode: ref(Node),
    ladderItemComp: ref(UserLadderItemComp),
    deckCtrl: ref(ListViewCtrl),
    winStreakLabel: ref(Label),
    winCountLabel: ref(Label),
    maxWinStreakLabel: ref(Label),
  };
  // Cards are 360 wide with 30 between them, so a new one starts every 390. The list itself is 630
  // high, 10 more than a card.
  const seasons = {
    itemWidth: SEASON_CARD.width,
    itemHeight: SEASON_CARD.height,
    spacingx: 30,
    alginHorizonCenter: true,
  };
  // The ladder drop-down lies outside the detail node, so hiding the detail leaves it in place,
  // and it comes last so that its open options are drawn over the cards.
  return (
    <node name="userLadderView">
      <FillsParent />
      <UserLadderView ref={view} {...parts} />
      <ScrollList ref={parts.ctrl} horizontal height={SEASON_CARD.height + 10} list={seasons}>
        <Widget left={24} right={24} bottom={50} />
      </ScrollList>
      <node ref={parts.detailInfoNode} name="detail" active={false}>
        <FillsParent />
        <SeasonCard ref={parts.ladderItemComp} />
        <node ref={parts.battleInfoNode} name="statistics">
          <node name="figures" y={272}>
            <Figure x={-290} caption={words_ch.season_streak} value={parts.winStreakLabel} />
            <Figure x={-100} caption={words_ch.season_wins} value={parts.winCountLabel} />
            <Figure x={90} caption={words_ch.season_maxStreak} value={parts.maxWinStreakLabel} />
            <PlainButton x={300} label={words_ch.btl_back} onClick={call(view, 'showlist')} silent />
          </node>
          <Heading y={184} text={words_ch.season_heroes} size={26} />
          <ScrollList
            ref={parts.deckCtrl}
            y={-106}
            width={DECKS.width}
            height={DECKS.height}
            scaleX={DECKS.scale}
            scaleY={DECKS.scale}
            list={DECK_LIST}
          />
        </node>
      </node>
      <DropDown ref={parts.ladderTypeBox} name="ladders" width={220}>
        <Widget left={32} top={26} />
      </DropDown>
    </node>
  );
};
