/*
 * Offers the kit's `ModeLock` as a prefab, without any props.
 */
import { ModeLock } from '#kit';

export default () => <ModeLock />;
