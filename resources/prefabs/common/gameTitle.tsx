import { Heading } from '#kit';
import { words_ch } from '#src/shell/words.ts';

/**
 * The game's name, in the same place while it loads and while the player signs in. At twice its size it is sharp at once:
 * at others the whole screen would be drawn again for that.
 */
export default () => <Heading name="gameTitle" y={290} scaleX={2} scaleY={2} text={words_ch.gameTitle} size={48} />;
