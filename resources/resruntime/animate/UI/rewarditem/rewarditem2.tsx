/*
 * Loops the rewarditem2 skeleton through the shared effect component.
 */
import { Effect } from '../../../../kit/effects.tsx';

export default () => <Effect skeleton="UI/rewarditem/rewarditem2" loop />;
