/*
 * Offers the kit's `BuildBigCardView` as a prefab, without any props.
 */
import { BuildBigCardView } from '#kit';

export default () => <BuildBigCardView />;
