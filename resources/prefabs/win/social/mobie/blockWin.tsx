/*
 * Shows a list of players in a dialog of fixed size, with BlockWin holding the list's controller
 * and closing the dialog.
 */
import { call, ref, Widget } from '#engine';
import { Dialog } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { BlockWin } from '#src/windows/social/friends/phone/blockWin.ts';
import { PlayerList } from './socialItem.tsx';

export default () => {
  const win = ref(BlockWin);
  const ctrl = ref(ListViewCtrl);
  // The list begins 100 below the dialog's top, which keeps it clear of the title.
  return (
    <Dialog name="blockWin" title={words_ch.FriendWin} width={1360} height={760} onClose={call(win, 'onClose')}>
      <BlockWin ref={win} ctrl={ctrl} />
      <PlayerList ref={ctrl}>
        <Widget centerX={12} top={100} bottom={34} />
      </PlayerList>
    </Dialog>
  );
};
