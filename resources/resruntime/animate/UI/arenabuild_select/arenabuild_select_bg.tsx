/*
 * Loops the arenabuild_select_bg skeleton through the shared effect component.
 */
import { Effect } from '../../../../kit/effects.tsx';

export default () => <Effect skeleton="UI/arenabuild_select/arenabuild_select_bg" loop />;
