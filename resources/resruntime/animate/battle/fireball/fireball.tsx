/*
 * Draws the shared pointed comet in orange, setting no core colour.
 */
import { Comet } from '../../../../kit/effects.tsx';

export default () => <Comet color="orange" pointed />;
