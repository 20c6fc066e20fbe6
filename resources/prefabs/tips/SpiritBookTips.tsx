/*
 * Hands the refs that SpiritTip makes for its parts to the SpiritBookTips component through the
 * `view` callback.
 */
import { SpiritTip } from '#kit';
import { SpiritBookTips } from '#src/ui/tips/spiritBookTips.ts';

export default () => <SpiritTip name="SpiritBookTips" view={(parts) => <SpiritBookTips {...parts} />} />;
