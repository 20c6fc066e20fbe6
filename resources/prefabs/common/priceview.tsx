/*
 * Makes a prefab of the kit's `Price` element, with no props set.
 */
import { Price } from '#kit';

export default () => <Price />;
