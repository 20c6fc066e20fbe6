/*
 * Offers the kit's SpiritView as a prefab, with nothing set.
 */
import { SpiritView } from '#kit';

export default () => <SpiritView />;
