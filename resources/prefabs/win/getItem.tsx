/*
 * Builds the reward window: a titled dialog with a take button, a row of rewards over a looping
 * effect, and a hidden block that stacks two more rows, the second with a buy button beside it.
 * The refs are made first, then handed both to the nodes and to GetItemWin, which thus gets hold
 * of the tree without searching it. Clicks go the other way, from the buttons through the win ref
 * to methods named by string.
 */
import { asset, call, Layout, Node, type NodeAttributes, type Ref, ref, Sprite, Widget } from '#engine';
import { colors, Effect, PlainButton, PrimaryButton, RewardDialog, ScrollList, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { GetItemWin } from '#src/windows/reward/getItemWin.ts';

/** A row that is too long is cut in the middle of an entry of any kind, which shows that there is more. */
const ROW_WIDTH = 1300;
/**
 * Shared by the effect and the plain row, so that the light stays behind the rewards when the
 * height is changed.
 */
const ROW_Y = 18;

/**
 * The caller's place is spread last and therefore wins over the defaults: the advance row replaces
 * 1300 by 430 with 736 by 196. An entry takes 106 and a gap 24, so five need 626 and fit into 736,
 * while six would need 756.
 */
const Row = ({ ref: list, ...place }: NodeAttributes & { ref: Ref<ListViewCtrl> }) => (
  <ScrollList
    ref={list}
    horizontal
    width={ROW_WIDTH}
    height={430}
    list={{ itemWidth: 106, itemHeight: 106, spacingx: 24, alginHorizonCenter: true }}
    {...place}
  />
);

export default () => {
  const win = ref(GetItemWin);
  // The keys are the property names GetItemWin receives, so a rename must be made on both sides.
  // No node below carries panel; that ref goes to RewardDialog instead.
  const parts = {
    panel: ref(Node),
    bg: ref(Node),
    sanbei: ref(Node),
    normalList: ref(ListViewCtrl),
    bpNode: ref(Node),
    commonContainer: ref(ListViewCtrl),
    advanceNode: ref(Node),
    advanceContainer: ref(ListViewCtrl),
  };
  const take = <PrimaryButton name="take" label={words_ch.reward_take} silent onClick={call(win, 'onClose')} />;
  return (
    <RewardDialog name="getItem" title={words_ch.reward_title} buttons={take} parts={{ panel: parts.panel }}>
      <GetItemWin ref={win} {...parts} />
      <SecondTapGuard />
      <node ref={parts.bg} name="light">
        <Effect skeleton="UI/reward/congratulation" loop y={ROW_Y} />
      </node>
      <Row ref={parts.normalList} y={ROW_Y} />
      <node ref={parts.bpNode} name="battlePass" active={false} y={ROW_Y - 8}>
        <Layout kind="column" align="center" fit="height" />
        <node height={200}>
          <Row ref={parts.commonContainer} y={8} />
        </node>
        <node ref={parts.advanceNode} name="advance" width={1000} height={216}>
          <Sprite picture={asset('picture', 'kit/note')} />
          <Text y={84} text={words_ch.bp_lbBuy} size={22} color={colors.value} />
          <Row ref={parts.advanceContainer} x={-116} y={2} width={736} height={196} />
          <PlainButton name="buy" x={374} label={words_ch.bp_btnBuy} onClick={call(win, 'onClickBuy')} />
        </node>
      </node>
      <node ref={parts.sanbei} name="triple" active={false} angle={8} width={150} height={50}>
        <Widget left={30} top={36} />
        <Sprite picture={asset('picture', 'kit/triple')} />
      </node>
    </RewardDialog>
  );
};
