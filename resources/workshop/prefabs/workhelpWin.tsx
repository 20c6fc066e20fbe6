/*
 * Shows the workshop's help as a single picture in a dialog.
 */
import { call, ref } from '#engine';
import { Dialog, LoadedPicture } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { WorkHelpWin } from '#src/windows/workshop/workHelpWin.ts';

export default () => {
  const win = ref(WorkHelpWin);
  // Goes to both WorkHelpWin and the picture: the class chooses what to load, and the picture area
  // of 1024 by 576 shows it.
  const runImg = ref(RuntimeImg);
  return (
    <Dialog name="workhelpWin" title={words_ch.workshop_help} width={1120} height={760} onClose={call(win, 'onClose')}>
      <WorkHelpWin ref={win} runImg={runImg} />
      <LoadedPicture ref={runImg} name="picture" y={-30} width={1024} height={576} />
    </Dialog>
  );
};
