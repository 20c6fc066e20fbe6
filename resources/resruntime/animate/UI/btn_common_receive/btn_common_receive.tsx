/*
 * Loops the btn_common_receive skeleton through the shared effect component.
 */
import { Effect } from '../../../../kit/effects.tsx';

export default () => <Effect skeleton="UI/btn_common_receive/btn_common_receive" loop />;
