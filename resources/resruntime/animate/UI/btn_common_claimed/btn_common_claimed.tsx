/*
 * Loops the btn_common_claimed skeleton through the shared effect component.
 */
import { Effect } from '../../../../kit/effects.tsx';

export default () => <Effect skeleton="UI/btn_common_claimed/btn_common_claimed" loop />;
