/*
 * Lays out the ladder task page: a description on top, a horizontal list of tasks, and a refresh
 * button with its price at the bottom. LadderTaskView gets refs to the text, the list and the
 * price parts, and the button calls its clickRefresh.
 */
import { call, Label, Layout, Node, RichText, ref, Widget } from '#engine';
import { colors, FillsParent, LoadedPicture, PrimaryButton, ScrollList, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { LadderTaskView } from '#src/windows/ladder/tasks/ladderTaskView.ts';
import { LADDER_TASK_SIZE } from './ladderHeroTaskItem.tsx';

const GAP = 34;
/**
 * Sets the cells alone. The list's width comes from its Widget, 40 from both sides, and so follows
 * the screen.
 */
const ROW = {
  itemWidth: LADDER_TASK_SIZE.width,
  itemHeight: LADDER_TASK_SIZE.height,
  spacingx: GAP,
  alginHorizonCenter: true,
};

export default () => {
  const view = ref(LadderTaskView);
  const parts = {
    descText: ref(RichText),
    ctrl: ref(ListViewCtrl),
    priceNode: ref(Node),
    priceIcon: ref(RuntimeImg),
    priceLabel: ref(Label),
  };
  // The description ends at 24 + 44 = 68 and the list starts at 82, so a higher text box needs a
  // lower list. The price stands beside the button, not in it, and its row widens with the label.
  return (
    <node name="ladderTaskRewardView">
      <FillsParent />
      <LadderTaskView ref={view} {...parts} />
      <node height={44}>
        <Widget top={24} />
        <RichText ref={parts.descText} size={26} lineHeight={40} color={colors.text} />
      </node>
      <ScrollList ref={parts.ctrl} horizontal height={LADDER_TASK_SIZE.height + 10} list={ROW}>
        <Widget left={40} right={40} top={82} />
      </ScrollList>
      <node height={66}>
        <Widget bottom={24} />
        <PrimaryButton name="refresh" label={words_ch.btl_refresh} onClick={call(view, 'clickRefresh')} />
        <node ref={parts.priceNode} name="price" x={190} height={44}>
          <Layout kind="row" spacing={8} align="center" fit="width" />
          <LoadedPicture ref={parts.priceIcon} width={44} height={44} />
          <Text ref={parts.priceLabel} size={26} color={colors.value} />
        </node>
      </node>
    </node>
  );
};
