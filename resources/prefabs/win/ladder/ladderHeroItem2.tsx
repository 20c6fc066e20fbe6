/*
 * Builds a hero's head on a ground picture, with a token that starts inactive. LadderHeroItemComp2
 * shares the head's refs with HeroHead and gets the token as zslNode; being a child of HeroHead,
 * the token is placed with the head.
 */
import { asset, Node, ref, Sprite } from '#engine';
import { HERO_HEAD_SIZE, HeroHead, heroHeadRefs } from '#kit';
import { LadderHeroItemComp2 } from '#src/windows/ladder/ladderHeroItemComp2.ts';

export default () => {
  const head = heroHeadRefs();
  const token = ref(Node);
  return (
    <node name="ladderHeroItem2" {...HERO_HEAD_SIZE}>
      <Sprite picture={asset('picture', 'popup/ladder/herohead_bgnormal')} />
      <LadderHeroItemComp2 {...head} zslNode={token} />
      <HeroHead refs={head}>
        <node ref={token} name="token" active={false} y={-14} scaleX={0.7} scaleY={0.7}>
          <Sprite picture={asset('picture', 'kit/heroFree')} sizeMode="own" />
        </node>
      </HeroHead>
    </node>
  );
};
