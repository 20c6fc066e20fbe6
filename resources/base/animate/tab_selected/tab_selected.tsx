/*
 * Loops the skeleton for a selected tab by means of Effect.
 */
import { Effect } from '../../../kit/effects.tsx';

export default () => <Effect skeleton="UI/tab_selected/tab_selected" loop />;
