/*
 * Builds one hero's entry for the book page: a skeleton, a name on a pill and a red dot that
 * starts hidden. The item component drives these three through refs.
 */
import { asset, Layout, Node, RichText, ref, Sprite } from '#engine';
import { colors, LoadedSkeleton, RedDot } from '#kit';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { HeroBookItem } from '#src/windows/collection/books/heroBookItem.ts';

export default () => {
  const parts = { icon: ref(RuntimeSpine), nameText: ref(RichText), warningNode: ref(Node) };
  // With anchorY 0.56 the 270 high box reaches about 151 below its origin and 119 above, so the
  // pill, whose lower edge is at -136, still lies inside. The pill's width follows the name plus
  // 20 of padding at both ends.
  return (
    <node name="heroBookItem" width={220} height={270} anchorY={0.56}>
      <HeroBookItem {...parts} />
      <LoadedSkeleton ref={parts.icon} />
      <node y={-116} height={40}>
        <Sprite picture={asset('picture', 'kit/pill')} />
        <Layout kind="row" padding={{ left: 20, right: 20 }} align="center" fit="width" />
        <node>
          <RichText ref={parts.nameText} size={24} color={colors.title} />
        </node>
      </node>
      <node x={68} y={64} width={20} height={20}>
        <RedDot ref={parts.warningNode} active={false} />
      </node>
    </node>
  );
};
