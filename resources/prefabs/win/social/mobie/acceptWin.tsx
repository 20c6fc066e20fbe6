/*
 * Shows the friend requests as a full window around one list of players. AcceptWin gets the list's
 * controller and fills it; going back calls its onClose.
 */
import { call, ref, Widget } from '#engine';
import { FullWindow, Widened } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { AcceptWin } from '#src/windows/social/friends/phone/acceptWin.ts';
import { PlayerList } from './socialItem.tsx';

export default () => {
  const win = ref(AcceptWin);
  const ctrl = ref(ListViewCtrl);
  // The list is pinned at top and bottom, so its height follows the window, while its width is
  // left to PlayerList.
  return (
    <FullWindow name="acceptWin" title={words_ch.social_requests} onBack={call(win, 'onClose')}>
      <AcceptWin ref={win} ctrl={ctrl} />
      <Widened width={1330}>
        <PlayerList ref={ctrl}>
          <Widget centerX={12} top={26} bottom={18} />
        </PlayerList>
      </Widened>
    </FullWindow>
  );
};
