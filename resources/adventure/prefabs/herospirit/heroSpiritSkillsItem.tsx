/*
 * Offers the kit's SpiritSkill, without props, as a prefab of its own.
 */
import { SpiritSkill } from '#kit';

export default () => <SpiritSkill />;
