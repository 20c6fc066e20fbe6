/*
 * Puts two pages into one full window with side tabs: the daily quests and a horizontal list of
 * level gifts. QuestWin holds the tab group and both pages' components, while the gift list
 * answers to ActLevelView alone.
 */
import { call, ref, Widget } from '#engine';
import { FillsParent, FullWindow, ScrollList, SideTabs } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ActLevelView } from '#src/windows/quest/actLevelView.ts';
import { DailyContent } from '#src/windows/quest/dailyContent.ts';
import { QuestWin } from '#src/windows/quest/questWin.ts';
import { LEVEL_GIFT } from '../activity/actLevelItem.tsx';
import DailyTab from './dailyContent.tsx';

export default () => {
  const win = ref(QuestWin);
  // The dailyContent ref is passed down to DailyTab, which uses it in place of its default, so
  // QuestWin reaches the component inside that nested layout.
  const parts = { tabGroup: ref(TabGroup), dailyContent: ref(DailyContent), actLevelView: ref(ActLevelView) };
  const ctrl = ref(ListViewCtrl);
  const tabs = <SideTabs ref={parts.tabGroup} />;
  // The gift page starts inactive, so the daily page is the one in view until something switches
  // them.
  return (
    <FullWindow name="questWin" title={words_ch.lobby_quest} onBack={call(win, 'onClose')} tabs={tabs}>
      <QuestWin ref={win} {...parts} />
      <DailyTab ref={parts.dailyContent} />
      <node name="levelGifts" active={false} width={1330} height={786}>
        <FillsParent />
        <ActLevelView ref={parts.actLevelView} ctrl={ctrl} />
        <ScrollList
          ref={ctrl}
          horizontal
          list={{ itemWidth: LEVEL_GIFT.width, itemHeight: LEVEL_GIFT.height, spacingx: 14 }}
        >
          <Widget left={26} right={26} top={34} bottom={30} />
        </ScrollList>
      </node>
    </FullWindow>
  );
};
