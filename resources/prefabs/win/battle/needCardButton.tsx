import { SmallButton } from '#kit';
import { words_ch } from '#src/shell/words.ts';

/** No wider than what is seen of a card among twelve. */
export default () => (
  <SmallButton name="commonBtn" label={words_ch.HandcardInfoWin} width={78} height={42} scaleX={1.25} scaleY={1.25} />
);
