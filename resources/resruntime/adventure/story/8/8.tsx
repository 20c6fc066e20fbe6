/*
 * Narrates dialogs 28, 29 and 30 over one background scene.
 */
import { Narration } from '../../../../kit/narration.tsx';

export default () => <Narration scene="resruntime/wsqz/land_bg_1" dialogIds={[28, 29, 30]} />;
