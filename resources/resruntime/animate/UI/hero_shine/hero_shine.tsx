/*
 * Shows the hero_shine skeleton as an effect, without requesting a loop.
 */
import { Effect } from '../../../../kit/effects.tsx';

export default () => <Effect skeleton="UI/hero_shine/hero_shine" />;
