/*
 * Draws the shared healing effect in a colour of its own.
 */
import { Healing } from '../../../../kit/battleEffects.tsx';

export default () => <Healing color={0x31f797} />;
