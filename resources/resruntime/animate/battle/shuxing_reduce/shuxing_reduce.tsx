/*
 * Runs the shared attribute-change effect in its negative direction.
 */
import { AttributeChange } from '../../../../kit/battleEffects.tsx';

export default () => <AttributeChange way={-1} />;
