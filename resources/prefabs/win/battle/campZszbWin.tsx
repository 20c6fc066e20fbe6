/*
 * Shows a title picture and a row for winners on a celebration screen, with both handed by ref to
 * the window component that also takes the close call.
 */
import { call, Node, ref } from '#engine';
import { Celebration, LoadedPicture, WinnerRow } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { CampZszbWin } from '#src/windows/battlewin/end/campZszbWin.ts';

export default () => {
  const win = ref(CampZszbWin);
  // The title is given no picture here; its box of 720 by 189 holds the place for one loaded at
  // run time.
  const parts = { titleIcon: ref(RuntimeImg), userContent: ref(Node) };
  return (
    <Celebration name="campZszbWin" footY={-406} onClose={call(win, 'onClose')}>
      <CampZszbWin ref={win} {...parts} />
      <LoadedPicture ref={parts.titleIcon} name="title" y={270} width={720} height={189} />
      <WinnerRow ref={parts.userContent} />
    </Celebration>
  );
};
