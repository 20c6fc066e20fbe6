/*
 * Lays out a player's block for casual play: a large head inside an animated ring, and below it a
 * column with name, title picture and rank. CasualBlock gets refs to the parts and fills them.
 */
import { Label, Layout, Node, type Ref, ref, Skeleton, Sprite } from '#engine';
import { colors, LoadedPicture, Rule, Text, UserHead } from '#kit';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { CasualBlock } from '#src/windows/ladder/casualBlock.ts';

/**
 * Both the argument and its ref may be left out, so the block can be built alone or placed in
 * another view. The ref that a caller passes lands on the CasualBlock component, not on the root
 * node.
 */
export default ({ ref: block }: { ref?: Ref<CasualBlock> } = {}) => {
  const parts = {
    normalUserName: ref(Label),
    normalUserHeadComp: ref(UserHeadComp),
    titleImg: ref(RuntimeImg),
    normalRankNode: ref(Node),
    normalRankIcon: ref(Sprite),
    normalRankName: ref(Label),
    normalBgSpine: ref(RuntimeSpine),
  };
  // Ring and head share y 158 to stay concentric, and the head comes second so that it lies on the
  // ring. RuntimeSpine sits beside a Skeleton without data on the same node.
  return (
    <node name="casualBlock">
      <CasualBlock ref={block} {...parts} />
      <node name="ring" y={158}>
        <Skeleton />
        <RuntimeSpine ref={parts.normalBgSpine} />
      </node>
      <UserHead ref={parts.normalUserHeadComp} y={158} scaleX={2.1} scaleY={2.1} />
      <node y={-96} width={400}>
        <Layout kind="column" spacing={2} align="center" fit="height" />
        <Text ref={parts.normalUserName} size={36} color={colors.title} outline={2} />
        <Rule width={300} />
        <LoadedPicture ref={parts.titleImg} width={172} height={60} />
        <node ref={parts.normalRankNode} height={52}>
          <Layout kind="row" spacing={8} align="center" fit="width" />
          <node width={52} height={52}>
            <Sprite ref={parts.normalRankIcon} />
          </node>
          <Text ref={parts.normalRankName} size={26} color={colors.soft} outline={1.5} />
        </node>
      </node>
    </node>
  );
};
