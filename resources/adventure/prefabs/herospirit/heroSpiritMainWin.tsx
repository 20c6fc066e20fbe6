/*
 * Builds the overview of spirits: a scrolling grid of cards under a bar with tabs and three tick
 * boxes, plus a header and a button for recruiting. HeroSpiritMainWin holds refs to the list and
 * the filters, and the clicks on boxes, recruiting and going back call its methods. The grid takes
 * its cell size from the kit's spirit card, so the two stay in step.
 */
import { asset, call, Layout, ref, Sprite, Widget } from '#engine';
import {
  AtSide,
  FillsParent,
  LoadedBackdrop,
  PrimaryButton,
  ScrollList,
  SPIRIT_SIZE,
  TickBox,
  TopTabs,
  WarningDot,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { BookFilterTag, UserDataWarningType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { HeroSpiritMainWin } from '#src/windows/adventure/spirits/heroSpiritMainWin.ts';

/** Six cards with their gaps, and the scroll bar. */
const LIST_WIDTH = 1544;

export default () => {
  const win = ref(HeroSpiritMainWin);
  // The boxes have a ref each, so the component can read or set one without searching the tree.
  const parts = {
    tabGroup: ref(TabGroup),
    ctrl: ref(ListViewCtrl),
    newBox: ref(CheckBox),
    ownBox: ref(CheckBox),
    notOwnBox: ref(CheckBox),
  };
  // One handler serves all three boxes. What tells them apart is the BookFilterTag value each one
  // carries, so a new box needs a value of its own.
  const tick = call(win, 'clickCheckbox');
  // The distances from the top build on each other: the filter bar starts at 92 and is 44 high, so
  // it ends at 136; the ground starts at 146 and the list at 156. Moving one means moving those
  // below it. The ground is 32 wider than the list and ends 12 lower, which leaves a rim around
  // the cards.
  return (
    <WindowFrame name="heroSpiritMainWin" growth={0.04} content={<HeroSpiritMainWin ref={win} {...parts} />}>
      <LoadedBackdrop picture="popup/bg_treasury" />
      <node name="panel">
        <FillsParent />
        <node name="ground" width={LIST_WIDTH + 32}>
          <Widget top={146} bottom={14} />
          <Sprite picture={asset('picture', 'kit/note')} />
        </node>
        <ScrollList
          ref={parts.ctrl}
          width={LIST_WIDTH}
          list={{ itemWidth: SPIRIT_SIZE.width, itemHeight: SPIRIT_SIZE.height }}
        >
          <Widget centerX={12} top={156} bottom={26} />
          <SecondTapGuard />
        </ScrollList>
        <node name="filters" width={LIST_WIDTH} height={44}>
          <Widget top={92} />
          <node name="tabs">
            <Widget left={32} />
            <TopTabs ref={parts.tabGroup} />
          </node>
          <node name="boxes" anchorX={1} height={44}>
            <Widget right={56} />
            <Layout kind="row" spacing={26} fit="width" />
            <TickBox ref={parts.newBox} label={words_ch.book_new} value={BookFilterTag.New} onClick={tick} />
            <TickBox ref={parts.ownBox} label={words_ch.book_owned} value={BookFilterTag.Own} onClick={tick} />
            <TickBox ref={parts.notOwnBox} label={words_ch.book_notOwned} value={BookFilterTag.notOwn} onClick={tick} />
          </node>
        </node>
      </node>
      <WindowHeader title={words_ch.adventure_spirits} onBack={call(win, 'onClose')} />
      <node name="way" width={202} height={56}>
        <AtSide right={40} top={9} />
        <PrimaryButton name="recruit" height={56} label={words_ch.spirit_summon} onClick={call(win, 'onClickRecurit')}>
          <WarningDot warningType={UserDataWarningType.heroSpiritRecruit} />
        </PrimaryButton>
      </node>
    </WindowFrame>
  );
};
