/*
 * Makes a prefab of the kit's `UserHead` element, with no props set.
 */
import { UserHead } from '#kit';

export default () => <UserHead />;
