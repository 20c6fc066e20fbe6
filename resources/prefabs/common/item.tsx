/*
 * Offers the kit's `ItemView` as a prefab, without any props.
 */
import { ItemView } from '#kit';

export default () => <ItemView />;
