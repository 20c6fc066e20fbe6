import { Mask, type NodeAttributes, type Ref, RichText, ref, Skeleton } from '#engine';
import { RunningText } from '#src/ui/marquee/runningText.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import type { ElementProps } from './element.ts';
import { LoadedPicture } from './loadedPicture.tsx';

/** The ground of a broadcast, with a sign that calls for attention. */
export const MarqueePlate = ({ sign, children, ...place }: ElementProps & { sign: string }) => (
  <LoadedPicture width={620} height={44} {...place} picture="lobby/marqueeSystem">
    {children}
    <node name="sign" x={-278}>
      <Skeleton />
      <RuntimeSpine prefabPath={`UI/xitongbobao/${sign}/${sign}`} prefabAnimateName="animation" prefabIsLoop />
    </node>
  </LoadedPicture>
);

/** The window through which its text runs, from its place to the right. */
export function MarqueeText({ ref: line, ...place }: NodeAttributes & { ref: Ref<RunningText> }) {
  const text = ref(RichText);
  return (
    <node name="window" anchorX={0} width={510} height={60} {...place}>
      <Mask />
      <RunningText ref={line} text={text} />
      <node anchorX={0}>
        <RichText ref={text} size={24} color={0xffffff} />
      </node>
    </node>
  );
}
