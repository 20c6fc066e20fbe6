/*
 * Shows the mvpNode skeleton as an effect, without requesting a loop.
 */
import { Effect } from '../../../../kit/effects.tsx';

export default () => <Effect skeleton="UI/mvp/mvpNode" />;
