/*
 * Shows one introduction picture in a titled dialog, whose closing goes to TreasuryIntroWin.
 */
import { call, ref } from '#engine';
import { Dialog, LoadedPicture } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TreasuryIntroWin } from '#src/windows/adventure/spiritwork/treasuryIntroWin.ts';

export default () => {
  const win = ref(TreasuryIntroWin);
  const frame = { title: words_ch.treasury_intro, width: 1120, height: 760 };
  // The picture sits 30 below the centre, which leaves 122 above it for the title and 62 below.
  return (
    <Dialog name="treasuryIntroWin" {...frame} onClose={call(win, 'onClose')}>
      <TreasuryIntroWin ref={win} />
      <LoadedPicture name="picture" y={-30} width={1024} height={576} picture="popup/treasury_intro" />
    </Dialog>
  );
};
