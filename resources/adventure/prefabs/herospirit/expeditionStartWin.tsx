/*
 * Lays out the dialog in which a party is put together for an expedition. The left column holds
 * the title, rewards, three party places and the chance; the right side holds the list of spirits
 * to pick from. ExpeditionStartWin gets refs to all the changing pieces, and its methods answer
 * the fill, start and close buttons.
 */
import { asset, call, Label, Layout, Node, type Ref, ref, Sprite } from '#engine';
import { colors, Dialog, PlainButton, PrimaryButton, SpiritHead, SpiritHeadList, SpiritPlace, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { HeroSpiritHeadItem } from '#src/ui/spirits/heroSpiritHeadItem.ts';
import { ExpeditionStartWin } from '#src/windows/adventure/spiritwork/expeditionStartWin.ts';
import { SpiritHeads } from '#src/windows/adventure/spiritwork/spiritHeads.ts';

/**
 * Middle of the left column. The party row is 3 × 130 + 2 × 30 = 450 wide and so spans -525 to
 * -75, clear of the spirit list, which begins at 30.
 */
const LEFT = -300;

/** Somebody of the party, or room for him. */
const Place = ({ ref: place, head }: { ref: Ref<Node>; head: Ref<HeroSpiritHeadItem> }) => (
  <node ref={place} width={130} height={130}>
    <SpiritPlace size={130} />
    <SpiritHead ref={head} statuVisible={false} scaleX={1.2} scaleY={1.2} />
  </node>
);

export default () => {
  const win = ref(ExpeditionStartWin);
  const parts = {
    title: ref(Label),
    rewardContainer: ref(Node),
    spiritHead1: ref(HeroSpiritHeadItem),
    spiritHead2: ref(HeroSpiritHeadItem),
    spiritHead3: ref(HeroSpiritHeadItem),
    heads: ref(SpiritHeads),
    perfectRateIcon: ref(Sprite),
    startBtn: ref(CommonBtn),
  };
  // Kept apart from `parts` because they are passed as one array. The order matters: `places[0]`
  // surrounds `spiritHead1`, and so on, so an index must mean the same member in both.
  const places = [ref(Node), ref(Node), ref(Node)];
  const buttons = [
    <PlainButton name="fill" label={words_ch.expedition_fill} onClick={call(win, 'clickRandomAdd')} />,
    <PrimaryButton
      ref={parts.startBtn}
      name="start"
      label={words_ch.expedition_start}
      onClick={call(win, 'clickStart')}
    />,
  ];
  const frame = { title: words_ch.expedition_party, width: 1240, height: 780 };
  // The chance icon starts with the first rate picture and is reached through `perfectRateIcon`
  // when another is to be shown. The rewards node starts empty and its row widens around LEFT as
  // rewards are added.
  return (
    <Dialog name="expeditionStartWin" {...frame} buttons={buttons} onClose={call(win, 'onClose')}>
      <ExpeditionStartWin ref={win} {...parts} places={places} />
      <Text ref={parts.title} x={LEFT} y={262} size={30} color={colors.title} />
      <Text x={LEFT} y={212} text={words_ch.expedition_rewards} size={22} color={colors.soft} />
      <node ref={parts.rewardContainer} name="rewards" x={LEFT} y={132} height={118}>
        <Layout kind="row" spacing={14} fit="width" />
      </node>
      <node name="party" x={LEFT} y={-44} height={130}>
        <Layout kind="row" spacing={30} fit="width" />
        <Place ref={places[0]} head={parts.spiritHead1} />
        <Place ref={places[1]} head={parts.spiritHead2} />
        <Place ref={places[2]} head={parts.spiritHead3} />
      </node>
      <node name="chance" x={LEFT} y={-172} height={60}>
        <Layout kind="row" spacing={12} align="center" fit="width" />
        <Text text={words_ch.expedition_chance} size={24} />
        <node>
          <Sprite
            ref={parts.perfectRateIcon}
            sizeMode="own"
            picture={asset('picture', 'adventure/herospirit/quest_rate_1')}
          />
        </node>
      </node>
      <SpiritHeadList ref={parts.heads} x={300} y={24} width={540} height={530} />
    </Dialog>
  );
};
