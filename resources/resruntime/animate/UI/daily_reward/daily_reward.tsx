/*
 * Loops the daily_reward skeleton through the shared effect component.
 */
import { Effect } from '../../../../kit/effects.tsx';

export default () => <Effect skeleton="UI/daily_reward/daily_reward" loop />;
