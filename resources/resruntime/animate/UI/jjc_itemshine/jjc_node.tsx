/*
 * Shows the jjc_node skeleton as an effect, without requesting a loop.
 */
import { Effect } from '../../../../kit/effects.tsx';

export default () => <Effect skeleton="UI/jjc_itemshine/jjc_node" />;
