import { asset, Label, Node, ref, Sprite } from '#engine';
import { HERO_HEAD_SIZE, HeroHead, heroHeadRefs, Text } from '#kit';
import { LadderHeroItemComp } from '#src/windows/ladder/ladderHeroItemComp.ts';

export default () => {
  const head = heroHeadRefs();
  const parts = {
    bgSp: ref(Sprite),
    selectedNode: ref(Node),
    forceSp: ref(Sprite),
    deckCountLabel: ref(Label),
    deckCountNode: ref(Node),
  };
  return (
    <node name="ladderHeroItem" {...HERO_HEAD_SIZE}>
      <Sprite ref={parts.bgSp} picture={asset('picture', 'popup/ladder/herohead_bgnormal')} />
      <LadderHeroItemComp {...head} {...parts} />
      <HeroHead refs={head}>
        <node name="force" x={-42} y={56} width={34} height={34}>
          <Sprite picture={asset('picture', 'kit/level')} />
          <node width={24} height={24}>
            <Sprite ref={parts.forceSp} />
          </node>
        </node>
        <node ref={parts.deckCountNode} name="deckCount" active={false} x={44} y={22} width={30} height={30}>
          <Sprite picture={asset('picture', 'kit/level')} />
          <Text ref={parts.deckCountLabel} size={18} color={0xffffff} />
        </node>
        <node ref={parts.selectedNode} name="selected" active={false} width={136} height={166}>
          <Sprite picture={asset('picture', 'kit/cardSelected')} />
        </node>
      </HeroHead>
    </node>
  );
};
