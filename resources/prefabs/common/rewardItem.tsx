/*
 * Makes a prefab of the kit's `QuestChest` element, with no props set.
 */
import { QuestChest } from '#kit';

export default () => <QuestChest />;
