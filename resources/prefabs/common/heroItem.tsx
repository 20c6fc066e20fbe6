/*
 * Offers the kit's `HeroView` as a prefab, without any props.
 */
import { HeroView } from '#kit';

export default () => <HeroView />;
