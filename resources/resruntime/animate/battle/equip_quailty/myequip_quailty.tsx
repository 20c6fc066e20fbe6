/*
 * Draws the shared equipment badge at a size of 84.
 */
import { EquipBadge } from '../../../../kit/battleEffects.tsx';

export default () => <EquipBadge size={84} />;
