import { call, Label, Layout, Node, ref, Sprite } from '#engine';
import { colors, Dialog, PlainButton, PrimaryButton, SpiritHead, SpiritHeadList, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { HeroSpiritHeadItem } from '#src/ui/spirits/heroSpiritHeadItem.ts';
import { ExpeditionStartWin } from '#src/windows/adventure/spiritwork/expeditionStartWin.ts';
import { SpiritHeads } from '#src/windows/adventure/spiritwork/spiritHeads.ts';

const LEFT = -300;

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
  return (
    <Dialog name="expeditionStartWin" {...frame} buttons={buttons} onClose={call(win, 'onClose')}>
      <ExpeditionStartWin ref={win} {...parts} />
      <Text ref={parts.title} x={LEFT} y={262} size={30} color={colors.title} />
      <Text x={LEFT} y={212} text={words_ch.expedition_rewards} size={22} color={colors.soft} />
      <node ref={parts.rewardContainer} name="rewards" x={LEFT} y={132} height={118}>
        <Layout kind="row" spacing={14} fit="width" />
      </node>
      <node name="party" x={LEFT} y={-44} height={130}>
        <Layout kind="row" spacing={30} fit="width" />
        <SpiritHead ref={parts.spiritHead1} statuVisible={false} scaleX={1.2} scaleY={1.2} />
        <SpiritHead ref={parts.spiritHead2} statuVisible={false} scaleX={1.2} scaleY={1.2} />
        <SpiritHead ref={parts.spiritHead3} statuVisible={false} scaleX={1.2} scaleY={1.2} />
      </node>
      <node name="chance" x={LEFT} y={-172} height={60}>
        <Layout kind="row" spacing={12} align="center" fit="width" />
        <Text text={words_ch.expedition_chance} size={24} />
        <node>
          <Sprite ref={parts.perfectRateIcon} sizeMode="own" />
        </node>
      </node>
      <SpiritHeadList ref={parts.heads} x={300} y={24} width={540} height={530} />
    </Dialog>
  );
};
