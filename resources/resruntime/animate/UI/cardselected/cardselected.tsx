/*
 * Shows the cardselected skeleton as an effect, without requesting a loop.
 */
import { Effect } from '../../../../kit/effects.tsx';

export default () => <Effect skeleton="UI/cardselected/cardselected" />;
