/*
 * Pairs a skeleton effect with a rich text for `MarqueeVipOnlineItem`. `RuntimeSpine` shares its
 * node with the `Skeleton`, and the item gets that component, not the skeleton.
 */
import { RichText, ref, Skeleton } from '#engine';
import { MarqueeVipOnlineItem } from '#src/ui/marquee/marqueeItems.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';

export default () => {
  const parts = { text: ref(RichText), effect: ref(RuntimeSpine) };
  return (
    <node name="marqueeVipOnline">
      <MarqueeVipOnlineItem {...parts} />
      <node>
        <Skeleton />
        <RuntimeSpine ref={parts.effect} />
      </node>
      <node>
        <RichText ref={parts.text} size={28} color={0xffffff} />
      </node>
    </node>
  );
};
