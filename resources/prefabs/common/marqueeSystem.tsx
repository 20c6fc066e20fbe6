/*
 * Builds a marquee plate with a single running text, which `MarqueeSystemInfoItem` gets as its
 * `line`.
 */
import { ref } from '#engine';
import { MarqueePlate, MarqueeText } from '#kit';
import { MarqueeSystemInfoItem } from '#src/ui/marquee/marqueeItems.ts';
import { RunningText } from '#src/ui/marquee/runningText.ts';

export default () => {
  const line = ref(RunningText);
  return (
    <MarqueePlate name="marqueeSystem" sign="guangbo">
      <MarqueeSystemInfoItem line={line} />
      <MarqueeText ref={line} x={-236} />
    </MarqueePlate>
  );
};
