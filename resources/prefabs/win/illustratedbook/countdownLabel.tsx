/*
 * Makes the kit's countdown, without any props, a prefab of its own.
 */
import { Countdown } from '#kit';

export default () => <Countdown />;
