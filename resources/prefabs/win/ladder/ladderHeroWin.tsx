/*
 * Lays out the hero pool dialog, with tabs on top and a scrolling grid of hero heads below.
 * LadderHeroWin gets the same refs that the tabs and the list carry, and closing the dialog calls
 * its onClose.
 */
import { call, ref } from '#engine';
import { Dialog, HERO_HEAD_SIZE, ScrollList, TopTabs } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { LadderHeroWin } from '#src/windows/ladder/ladderHeroWin.ts';

/**
 * Cells follow HERO_HEAD_SIZE, so a change of the head size also changes the grid.
 */
const GRID = { itemWidth: HERO_HEAD_SIZE.width, itemHeight: HERO_HEAD_SIZE.height, spacingx: 14, spacingy: 14 };

export default () => {
  const win = ref(LadderHeroWin);
  const parts = { tabGroup: ref(TabGroup), ctrl: ref(ListViewCtrl) };
  return (
    <Dialog
      name="ladderHeroWin"
      title={words_ch.ladder_heroPool}
      width={1200}
      height={800}
      onClose={call(win, 'onClose')}
    >
      <LadderHeroWin ref={win} {...parts} />
      <TopTabs ref={parts.tabGroup} x={-541} y={274} />
      <ScrollList ref={parts.ctrl} y={-60} width={1110} height={590} list={GRID} />
    </Dialog>
  );
};
