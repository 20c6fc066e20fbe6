/*
 * Builds the recommended decks window: a full window around one scrolling list, whose controller
 * ref is handed to BuildRecommendWin to fill.
 */
import { call, ref, Widget } from '#engine';
import { FullWindow, ScrollList } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { BuildRecommendWin } from '#src/windows/deck/buildRecommendWin.ts';

export default () => {
  const win = ref(BuildRecommendWin);
  const ctrl = ref(ListViewCtrl);
  // The list options give spacing but no cell size, unlike the hero grids, which fix both width
  // and height.
  return (
    <FullWindow name="buildRecommendWin" title={words_ch.BuildRecommendWin} onBack={call(win, 'onClose')}>
      <BuildRecommendWin ref={win} ctrl={ctrl} />
      <ScrollList ref={ctrl} list={{ spacingy: 14 }}>
        <Widget left={30} right={18} top={28} bottom={26} />
        <SecondTapGuard />
      </ScrollList>
    </FullWindow>
  );
};
