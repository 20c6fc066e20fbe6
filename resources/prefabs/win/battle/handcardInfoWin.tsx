/*
 * Lays out a dialog with one empty, enlarged container for cards, which the window component
 * receives by ref; closing the dialog calls back into that component.
 */
import { call, Node, ref } from '#engine';
import { Dialog } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { HandcardInfoWin } from '#src/windows/battlewin/handcardInfoWin.ts';

/** Cards are as large here as in the own hand. */
const LARGER = 1.25;
/**
 * The container is divided by the scale before it is enlarged: 1440 / 1.25 = 1152 units inside,
 * which appear 1440 wide again and so match the dialog.
 */
const WIDTH = 1440;

export default () => {
  const win = ref(HandcardInfoWin);
  const cards = ref(Node);
  return (
    <Dialog
      name="handcardInfoWin"
      title={words_ch.handcard_title}
      width={WIDTH}
      height={420}
      onClose={call(win, 'onClose')}
    >
      <HandcardInfoWin ref={win} cardContainer={cards} />
      <node ref={cards} name="cards" y={-34} width={WIDTH / LARGER} height={210} scaleX={LARGER} scaleY={LARGER} />
    </Dialog>
  );
};
