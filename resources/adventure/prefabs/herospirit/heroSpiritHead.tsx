/*
 * Offers the kit's SpiritHead as a prefab, with nothing set.
 */
import { SpiritHead } from '#kit';

export default () => <SpiritHead />;
