/*
 * Lays out the announcement window: tabs at the top, a list on the left and a scrolling page on
 * the right with title, picture and text. The tree holds no announcement itself; AnnounceWin gets
 * the refs to the tabs, the list and the parts of the page and works through them.
 */
import { call, RichText, ref, ScrollView } from '#engine';
import { colors, Dialog, LoadedPicture, ScrollArea, ScrollList, TopTabs } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { AnnounceWin } from '#src/windows/announce/announceWin.ts';

/**
 * The page is 780 wide, so lines wrapped at 730 keep 25 free on either side when centred.
 */
const TEXT_WIDTH = 730;

export default () => {
  const win = ref(AnnounceWin);
  const parts = {
    listTabCtrl: ref(ListViewCtrl),
    tabGroup: ref(TabGroup),
    page: ref(ScrollView),
    richTitle: ref(RichText),
    titleImg: ref(RuntimeImg),
    richContent: ref(RichText),
  };
  // The list spans x from -560 to -216 and the page from -194 to 586, which leaves 22 between
  // them. Six rows need 6 * 92 + 5 * 10 = 602, more than the height of 590, so the sixth is cut at
  // the edge.
  return (
    <Dialog name="announceWin" title={words_ch.announceTitle} width={1240} height={800} onClose={call(win, 'onClose')}>
      <AnnounceWin ref={win} {...parts} />
      <TopTabs ref={parts.tabGroup} x={-560} y={270} tabWidth={160} />
      <ScrollList
        ref={parts.listTabCtrl}
        x={-388}
        y={-62}
        width={344}
        height={590}
        list={{ itemWidth: 320, itemHeight: 92, spacingy: 10 }}
      />
      <ScrollArea ref={parts.page} x={196} y={-26} width={780} height={662}>
        <node name="heading">
          <RichText
            ref={parts.richTitle}
            size={30}
            lineHeight={46}
            align="center"
            maxWidth={TEXT_WIDTH}
            color={colors.title}
          />
        </node>
        <LoadedPicture ref={parts.titleImg} name="picture" width={640} height={280} />
        <node name="text">
          <RichText ref={parts.richContent} size={23} lineHeight={36} maxWidth={TEXT_WIDTH} color={colors.text} />
        </node>
      </ScrollArea>
    </Dialog>
  );
};
