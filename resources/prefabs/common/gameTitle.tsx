import { Heading } from '#kit';
import { words_ch } from '#src/shell/words.ts';

/** The game's name, in the same place while it loads and while the player signs in. */
export default () => <Heading name="gameTitle" y={290} scaleX={2.2} scaleY={2.2} text={words_ch.gameTitle} size={44} />;
