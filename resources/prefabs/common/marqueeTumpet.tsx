/*
 * Builds a marquee plate with a nickname at the left and a running text, both given to
 * `MarqueeTrumpetInfoItem` by refs.
 */
import { Label, ref } from '#engine';
import { MarqueePlate, MarqueeText, Text } from '#kit';
import { MarqueeTrumpetInfoItem } from '#src/ui/marquee/marqueeItems.ts';
import { RunningText } from '#src/ui/marquee/runningText.ts';

export default () => {
  const parts = { nickname: ref(Label), line: ref(RunningText) };
  return (
    <MarqueePlate name="marqueeTumpet" sign="laba">
      <MarqueeTrumpetInfoItem {...parts} />
      <Text ref={parts.nickname} x={-236} anchorX={0} size={24} color={0xfdff79} outline={1.5} />
      <MarqueeText ref={parts.line} height={100} />
    </MarqueePlate>
  );
};
