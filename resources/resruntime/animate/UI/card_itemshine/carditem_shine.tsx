/*
 * Shows the carditem_shine skeleton as an effect, without requesting a loop.
 */
import { Effect } from '../../../../kit/effects.tsx';

export default () => <Effect skeleton="UI/card_itemshine/carditem_shine" />;
