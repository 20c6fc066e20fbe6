/*
 * Loops the rewarditem1 skeleton through the shared effect component.
 */
import { Effect } from '../../../../kit/effects.tsx';

export default () => <Effect skeleton="UI/rewarditem/rewarditem1" loop />;
