/*
 * Lays out the quick editor for ladder decks in three columns: heroes to pick from at the left,
 * the chosen hero with the save button in the middle, decks at the right. Toggling a force, saving
 * and going back call methods of EditLadderDeckWin, which holds both lists, the force filter, the
 * hero and the save button. The outer columns have fixed widths and the middle takes what is left.
 */
import { call, ref, Widget } from '#engine';
import { colors, ForceToggles, FullWindow, HERO_HEAD_SIZE, HeroView, PrimaryButton, ScrollList, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ForceFilter } from '#src/ui/heroes/forceFilter.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { EditLadderDeckWin } from '#src/windows/ladder/decks/editLadderDeckWin.ts';
import { DECK_CHOICE_SIZE } from './ladderSelectDeckItem.tsx';

/**
 * Has to hold three heads and the two gaps of 10 between them. It also sets the left inset of the
 * middle column.
 */
const HEADS_WIDTH = 424;
/**
 * The cell size comes from the deck item, so a wider item widens this column and narrows the
 * middle by as much. The 24 are room beside the cells.
 */
const DECKS_WIDTH = DECK_CHOICE_SIZE.width + 24;

const HEADS = { itemWidth: HERO_HEAD_SIZE.width, itemHeight: HERO_HEAD_SIZE.height, spacingx: 10, spacingy: 10 };
/**
 * A single column, so the decks run downwards with 10 between them.
 */
const DECKS = { itemWidth: DECK_CHOICE_SIZE.width, itemHeight: DECK_CHOICE_SIZE.height, spacingy: 10, column: 1 };

export default () => {
  const win = ref(EditLadderDeckWin);
  const parts = {
    heroList: ref(ListViewCtrl),
    deckList: ref(ListViewCtrl),
    forces: ref(ForceFilter),
    hero: ref(HeroItemComp),
    saveBtn: ref(CommonBtn),
  };
  // The middle column's insets are built from the outer ones: at the left 22 + 424 + 12 = 458,
  // which is HEADS_WIDTH + 34, and at the right 18 + 12 = 30 beyond DECKS_WIDTH. So 12 stay free
  // on both sides, and a changed margin must be changed in both places. In the heroes column the
  // list starts at 106, which is 8 below the toggles (40 + 58).
  return (
    <FullWindow name="editLadderDeckWin" title={words_ch.ladderDeck_quickEdit} onBack={call(win, 'onClose')}>
      <EditLadderDeckWin ref={win} {...parts} />
      <node name="heroes" width={HEADS_WIDTH}>
        <Widget left={22} top={24} bottom={22} />
        <node height={32}>
          <Widget left={6} top={0} />
          <Text anchorX={0} text={words_ch.ladderDeck_chooseHero} size={24} color={colors.title} />
        </node>
        <node x={-12} height={58}>
          <Widget top={40} />
          <ForceToggles ref={parts.forces} onToggle={call(win, 'onToggle')} />
        </node>
        <ScrollList ref={parts.heroList} width={HEADS_WIDTH} list={{ ...HEADS, column: 3 }}>
          <Widget top={106} bottom={0} />
        </ScrollList>
      </node>
      <node name="chosen">
        <Widget left={HEADS_WIDTH + 34} right={DECKS_WIDTH + 30} top={24} bottom={22} />
        <HeroView ref={parts.hero} y={90} scaleX={1.08} scaleY={1.08} />
        <PrimaryButton
          ref={parts.saveBtn}
          name="save"
          y={-180}
          label={words_ch.save}
          onClick={call(win, 'clickSave')}
        />
      </node>
      <node name="decks" width={DECKS_WIDTH}>
        <Widget right={18} top={24} bottom={22} />
        <node height={32}>
          <Widget left={6} top={0} />
          <Text anchorX={0} text={words_ch.ladderDeck_chooseDeck} size={24} color={colors.title} />
        </node>
        <ScrollList ref={parts.deckList} width={DECKS_WIDTH} list={DECKS}>
          <Widget top={42} bottom={0} />
        </ScrollList>
      </node>
    </FullWindow>
  );
};
