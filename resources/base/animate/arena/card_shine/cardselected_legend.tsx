/*
 * Plays the skeleton of a selected legendary card in a loop.
 */
import { Effect } from '../../../../kit/effects.tsx';

export default () => <Effect skeleton="UI/arena/card_shine/cardselected_legend" loop />;
