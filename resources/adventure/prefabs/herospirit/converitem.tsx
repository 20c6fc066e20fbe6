/*
 * Offers the kit's ConvertedItem as a prefab, with nothing set.
 */
import { ConvertedItem } from '#kit';

export default () => <ConvertedItem />;
