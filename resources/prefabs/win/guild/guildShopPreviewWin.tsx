/*
 * Builds the dialog that previews the guild shop as a scrolling grid, which GuildShopPreviewWin
 * reaches through ctrl.
 */
import { call, ref, Widget } from '#engine';
import { Dialog, ScrollList } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { GuildShopPreviewWin } from '#src/windows/guild/shop/guildShopPreviewWin.ts';
import { PREVIEW_SIZE } from './shopPreviewItem.tsx';

/**
 * The cell size comes from shopPreviewItem, so the grid follows when the tile changes. No column
 * count is given here, unlike in the one-column guild lists. Cells repeat at the tile's width plus
 * 14 and its height plus 12.
 */
const GRID = { itemWidth: PREVIEW_SIZE.width, itemHeight: PREVIEW_SIZE.height, spacingx: 14, spacingy: 12 };

export default () => {
  const win = ref(GuildShopPreviewWin);
  const ctrl = ref(ListViewCtrl);
  return (
    <Dialog
      name="guildShopPreviewWin"
      title={words_ch.guildShopPre}
      width={1030}
      height={660}
      onClose={call(win, 'onClose')}
    >
      <GuildShopPreviewWin ref={win} ctrl={ctrl} />
      <ScrollList ref={ctrl} list={GRID}>
        <Widget left={44} right={30} top={104} bottom={40} />
      </ScrollList>
    </Dialog>
  );
};
