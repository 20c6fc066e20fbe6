/*
 * Lays out a paged picture dialog whose window component receives the picture node, the page dots
 * and the arrows by ref, while closing and arrow clicks call back into it through its own ref.
 */
import { call, Node, ref } from '#engine';
import { Dialog, NextPage, PageDots, PreviousPage } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { PageComp } from '#src/ui/controls/pageComp.ts';
import { BossStudyWin } from '#src/windows/battlewin/bossStudyWin.ts';

export default () => {
  const win = ref(BossStudyWin);
  // The order counts: index 0 goes to the previous arrow at x -624 and index 1 to the next arrow
  // at x 624, and the component gets them as one array without names.
  const arrows = [ref(Node), ref(Node)];
  const parts = { pictures: ref(Node), pages: ref(PageComp) };
  return (
    <Dialog name="bossStudyWin" title={words_ch.ladder_help} width={1400} height={800} onClose={call(win, 'onClose')}>
      <BossStudyWin ref={win} {...parts} arrows={arrows} />
      <node ref={parts.pictures} name="pictures" y={-8} scaleX={1.14} scaleY={1.14} />
      <PreviousPage ref={arrows[0]} x={-624} y={-8} onClick={call(win, 'onPreClick')} />
      <NextPage ref={arrows[1]} x={624} y={-8} onClick={call(win, 'onNextClick')} />
      <PageDots ref={parts.pages} y={-350} />
    </Dialog>
  );
};
