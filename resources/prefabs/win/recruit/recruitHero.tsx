/*
 * Builds a hero-sized cell with an empty container, a note with a word on it and a price, each
 * handed to RecruitHeroComp by ref.
 */
import { asset, Node, ref, Sprite } from '#engine';
import { colors, HERO_SIZE, Price, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RecruitHeroComp } from '#src/ui/heroes/recruitHeroComp.ts';
import { PriceViewComp } from '#src/ui/items/priceViewComp.ts';

export default () => {
  const parts = { container: ref(Node), ownLabelNode: ref(Node), priceview: ref(PriceViewComp) };
  // The container comes first, so note and price draw over whatever is put into it; both start
  // inactive.
  return (
    <node name="recruitHero" {...HERO_SIZE}>
      <RecruitHeroComp {...parts} />
      <node ref={parts.container} />
      <node ref={parts.ownLabelNode} name="owned" active={false} y={24} width={160} height={84}>
        <Sprite picture={asset('picture', 'kit/note')} />
        <Text y={20} text={words_ch.reward_converted} size={18} color={colors.title} />
      </node>
      <Price ref={parts.priceview} active={false} y={8} />
    </node>
  );
};
