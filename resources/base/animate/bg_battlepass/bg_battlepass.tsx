/*
 * Keeps the skeleton of the battle pass background running without end.
 */
import { Effect } from '../../../kit/effects.tsx';

export default () => <Effect skeleton="UI/bg_battlepass/bg_battlepass" loop />;
