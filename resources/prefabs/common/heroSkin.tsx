/*
 * Offers the kit's `SkinView` as a prefab, without any props.
 */
import { SkinView } from '#kit';

export default () => <SkinView />;
