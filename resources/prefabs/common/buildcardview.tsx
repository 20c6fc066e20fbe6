/*
 * Offers the kit's `BuildCardView` as a prefab, without any props.
 */
import { BuildCardView } from '#kit';

export default () => <BuildCardView />;
