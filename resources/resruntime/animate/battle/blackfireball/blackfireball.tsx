/*
 * Draws the shared pointed comet in red with its own core colour.
 */
import { Comet } from '../../../../kit/effects.tsx';

export default () => <Comet color="red" core={0x14060a} pointed />;
