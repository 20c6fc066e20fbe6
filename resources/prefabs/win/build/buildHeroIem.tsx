/*
 * Builds a hero head cell for the deck window, sharing the kit's head refs with BuildHeroComp.
 */
import { asset, Node, ref, Sprite } from '#engine';
import { HERO_HEAD_SIZE, HeadCell, headCellRefs } from '#kit';
import { BuildHeroComp } from '#src/windows/deck/buildHeroComp.ts';

export default () => {
  const refs = headCellRefs();
  // The token is not part of the kit's head refs, so it is passed separately; its node starts
  // hidden.
  const token = ref(Node);
  return (
    <node name="buildHeroIem" {...HERO_HEAD_SIZE}>
      <BuildHeroComp {...refs} godsTokenIcon={token} />
      <HeadCell refs={refs} />
      <node ref={token} name="godsToken" active={false} y={-21} scaleX={0.75} scaleY={0.75}>
        <Sprite picture={asset('picture', 'kit/heroFree')} sizeMode="own" />
      </node>
    </node>
  );
};
