/*
 * Lays out the collection window, which has two faces: three large entries to choose from, and a
 * content pane with filters and a scroll list. A tap on an entry calls showContent on MainWin with
 * its category as a string. The content pane starts inactive, and within it the filter bar and
 * three list views work on the same tabs, drop-downs and list. The header lies outside the panel,
 * so its title and back button belong to both faces.
 */
import { Animation, type Clip, call, Label, Layout, Node, type Ref, RichText, ref, Sprite } from '#engine';
import {
  AtSide,
  Backdrop,
  colors,
  DropDown,
  Effect,
  FillsParent,
  LoadedSkeleton,
  Press,
  ScrollList,
  SideTabs,
  TabsPlace,
  Text,
  TickBox,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { BookFilterTag } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { ComboBox } from '#src/ui/controls/comboBox.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { BookEntries } from '#src/windows/collection/bookEntries.ts';
import { BookEntry } from '#src/windows/collection/bookEntry.ts';
import { BookFilterBar } from '#src/windows/collection/bookFilterBar.ts';
import { BuildCardListView } from '#src/windows/collection/buildCardListView.ts';
import { HeroListView } from '#src/windows/collection/heroListView.ts';
import { MainWin } from '#src/windows/collection/mainWin.ts';
import { HeroSkinListView } from '#src/windows/collection/skins/heroSkinListView.ts';

/**
 * Used for both the entry's node and its press area, so the whole picture can be tapped. The
 * warning at (186, 274) lies near the top right corner, which is at (210, 295).
 */
const ENTRY = { width: 420, height: 590 };

/**
 * Fades the content pane in while it rises by 24 to its place. The empty key in moves stands for
 * the node that holds the Animation, and both tracks end at the resting state, full opacity and y
 * 0.
 */
const comes: Clip = {
  name: 'enter',
  seconds: 0.25,
  easing: 'sineOut',
  moves: { '': { opacity: [0, 255], y: [-24, 0] } },
};

/**
 * The ref is for the BookEntry component and not for its node. The category picks the picture, the
 * title and the argument of showContent, so a new number needs a picture and a book_title word of
 * its own as well.
 */
type EntryProps = { ref: Ref<BookEntry>; win: Ref<MainWin>; category: 1 | 2 | 3; x?: number };

/**
 * Draws one entry and wires it to the window. BookEntry gets the progress text, warning sprite,
 * button and spine, while the tap goes past it straight to MainWin: category 3 calls showContent
 * with '3'.
 */
function Entry({ ref: entry, win, category, x }: EntryProps) {
  const parts = { progress: ref(RichText), warning: ref(Sprite), button: ref(CommonBtn), spine: ref(RuntimeSpine) };
  // The warning is a sibling of the button and comes after it, so it is drawn over the picture.
  // The inactive flag sits on the node around the sprite, so turning on the sprite alone would not
  // show it.
  return (
    <node name={`category_${category}`} x={x} {...ENTRY}>
      <BookEntry ref={entry} {...parts} />
      <Press
        ref={parts.button}
        {...ENTRY}
        silent
        picture={`kit/collection/category_${category}`}
        onClick={call(win, 'showContent', String(category))}
      >
        <Text y={-188} text={words_ch[`book_title_${category}`]} size={40} color={colors.title} outline={2} />
        <node y={-246}>
          <RichText ref={parts.progress} size={24} color={colors.soft} />
        </node>
        <LoadedSkeleton ref={parts.spine} name="light" />
      </Press>
      <node name="warning" active={false} x={186} y={274}>
        <Sprite ref={parts.warning} sizeMode="own" />
      </node>
    </node>
  );
}

export default () => {
  // Made before the tree because the entries and the header need it for their calls, though the
  // component itself is placed through WindowFrame's content.
  const win = ref(MainWin);
  // The numbers given to these below don't follow their order here: heroes are 1, cards are 3 and
  // skins are 2. Swapping two would give an entry the other's title, picture and content.
  const entries = { heroes: ref(BookEntry), cards: ref(BookEntry), skins: ref(BookEntry), light: ref(Node) };
  const parts = {
    entryNode: ref(BookEntries),
    content: ref(Node),
    title: ref(Label),
    filterBar: ref(BookFilterBar),
    heroListView: ref(HeroListView),
    buildCardListView: ref(BuildCardListView),
    heroSkinListView: ref(HeroSkinListView),
  };
  // These go to the filter bar and to each of the three list views, so a choice made in one
  // control is there for all of them to read. The tick boxes are known to the filter bar alone.
  const filters = { tabGroup: ref(TabGroup), tagBox: ref(ComboBox), qualityBox: ref(ComboBox) };
  const boxes = { newBox: ref(CheckBox), ownBox: ref(CheckBox), notOwnBox: ref(CheckBox) };
  // The three list views hold one and the same ListViewCtrl, so there is a single scroll list on
  // the pane. Its cell size of 191 by 266 and its insets count for heroes, cards and skins alike.
  const list = { ctrl: ref(ListViewCtrl), ...filters };
  // One handler serves the three boxes and carries no argument of its own; what sets the boxes
  // apart is the BookFilterTag each has as its value.
  const tick = call(parts.filterBar, 'clickCheckbox');
  // The light stands at y 34 inside entries at y -34, which brings it back to the middle of the
  // panel. It comes before the entries so that they are drawn over it.
  return (
    <WindowFrame name="mainWin" growth={0.04} content={<MainWin ref={win} {...parts} />}>
      <Backdrop picture="popup/bg/bg" />
      <node name="panel">
        <FillsParent />
        <node name="entries" y={-34}>
          <BookEntries ref={parts.entryNode} {...entries} />
          <SecondTapGuard />
          <node ref={entries.light} y={34}>
            <Effect skeleton="UI/bg_battlepass/bg_battlepass" loop />
          </node>
          <Entry ref={entries.heroes} win={win} category={1} />
          <Entry ref={entries.cards} win={win} category={3} />
          <Entry ref={entries.skins} win={win} category={2} x={480} />
        </node>
        <node ref={parts.content} name="content" active={false}>
          <FillsParent />
          <Animation clips={[comes]} />
          <SecondTapGuard />
          <BookFilterBar ref={parts.filterBar} {...filters} {...boxes} />
          <HeroListView ref={parts.heroListView} {...list} />
          <BuildCardListView ref={parts.buildCardListView} {...list} />
          <HeroSkinListView ref={parts.heroSkinListView} {...list} />
          <TabsPlace top={176}>
            <SideTabs ref={filters.tabGroup} />
          </TabsPlace>
          <ScrollList ref={list.ctrl} list={{ itemWidth: 191, itemHeight: 266 }}>
            <AtSide left={246} right={22} top={158} bottom={0} />
          </ScrollList>
          <node name="boxes" anchorX={1} height={44}>
            <AtSide right={46} top={94} />
            <Layout kind="row" spacing={26} fit="width" />
            <TickBox ref={boxes.newBox} label={words_ch.book_new} value={BookFilterTag.New} onClick={tick} />
            <TickBox ref={boxes.ownBox} label={words_ch.book_owned} value={BookFilterTag.Own} onClick={tick} />
            <TickBox ref={boxes.notOwnBox} label={words_ch.book_notOwned} value={BookFilterTag.notOwn} onClick={tick} />
          </node>
          <node name="drops" anchorX={0} height={44}>
            <AtSide left={248} top={94} />
            <Layout kind="row" spacing={14} fit="width" />
            <DropDown ref={filters.qualityBox} name="qualities" width={216} />
            <DropDown ref={filters.tagBox} name="tags" width={196} />
          </node>
        </node>
      </node>
      <WindowHeader title={words_ch.book_title_0} heading={parts.title} onBack={call(win, 'onClose')} />
    </WindowFrame>
  );
};
