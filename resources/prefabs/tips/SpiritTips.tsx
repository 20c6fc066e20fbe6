/*
 * Same frame as SpiritBookTips, but the parts go to the SpiritTips component.
 */
import { SpiritTip } from '#kit';
import { SpiritTips } from '#src/ui/tips/spiritTips.ts';

export default () => <SpiritTip name="SpiritTips" view={(parts) => <SpiritTips {...parts} />} />;
