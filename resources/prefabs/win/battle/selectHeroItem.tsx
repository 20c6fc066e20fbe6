/*
 * Lays out one hero in a selection list with a status picture at its upper right and a nickname
 * below; the item component fills all three through refs.
 */
import { asset, Label, ref, Sprite } from '#engine';
import { HERO_SIZE, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { SelectHeroItemComp } from '#src/windows/battlewin/pick/selectHeroItemComp.ts';

/** Wider than the hero, for the nickname. */
const WIDTH = 260;

export default () => {
  // The hero sprite starts with the card's back, so an item without a hero yet is not blank. The
  // nickname may take 250, 10 less than the item's width of 260.
  const parts = { heroInfo: ref(Sprite), selectStatu: ref(Sprite), nickNameLabel: ref(Label) };
  return (
    <node name="selectHeroItem" width={WIDTH} height={HERO_SIZE.height}>
      <SelectHeroItemComp {...parts} />
      <node name="heroInfo" {...HERO_SIZE}>
        <Sprite ref={parts.heroInfo} picture={asset('picture', 'battle/hero/back')} />
      </node>
      <node name="status" x={46} y={106} scaleX={0.8} scaleY={0.8}>
        <Sprite ref={parts.selectStatu} sizeMode="own" />
      </node>
      <Text
        ref={parts.nickNameLabel}
        y={-152}
        widest={WIDTH - 10}
        text={words_ch.selectHero_nickname}
        size={20}
        outline={2}
      />
    </node>
  );
};
