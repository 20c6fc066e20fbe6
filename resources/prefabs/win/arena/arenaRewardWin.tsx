/*
 * Lays out the reward window with two views in one dialog: the detail of a cup with its rewards,
 * and a list of cups. The detail is active at first and the list is hidden. A click on the cup row
 * calls showList on ArenaRewardWin, which holds refs to both nodes and so can swap them.
 */
import { call, Layout, Node, ref } from '#engine';
import { colors, Dialog, PrimaryButton, ScrollList, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ArenaRewardItemComp } from '#src/windows/arena/arenaRewardItemComp.ts';
import { ArenaRewardWin } from '#src/windows/arena/arenaRewardWin.ts';
import ArenaRewardItem, { CUP_ROW } from './arenaRewardItem.tsx';

const GAP = 8;
/**
 * Gives a list height of 4 * (118 + 8) + 8 = 512: four rows, a gap for each and one gap more.
 */
const ROWS_IN_VIEW = 4;

export default () => {
  const win = ref(ArenaRewardWin);
  const parts = {
    detail: ref(Node),
    currentItem: ref(ArenaRewardItemComp),
    rewards: ref(Node),
    rewardBtn: ref(CommonBtn),
    note: ref(Node),
    listNode: ref(Node),
    ctrl: ref(ListViewCtrl),
  };
  // The note and the reward button share y = -220 and the button starts hidden, so no more than
  // one of them should be active at a time. The rewards node is empty here; its Layout centres
  // what is put in.
  return (
    <Dialog
      name="arenaRewardWin"
      title={words_ch.battlepass_tab_1}
      width={900}
      height={640}
      onClose={call(win, 'onClose')}
    >
      <ArenaRewardWin ref={win} {...parts} />
      <node ref={parts.detail} name="detail">
        <ArenaRewardItem ref={parts.currentItem} y={150} onClick={call(win, 'showList')} />
        <node ref={parts.rewards} name="rewards" y={-10}>
          <Layout kind="row" spacing={32} align="center" fit="width" />
        </node>
        <node ref={parts.note} name="note" y={-220}>
          <Text text={words_ch.arena_reward_note} size={26} color={colors.soft} />
        </node>
        <PrimaryButton
          ref={parts.rewardBtn}
          name="getReward"
          active={false}
          y={-220}
          label={words_ch.btl_get}
          onClick={call(win, 'getReward')}
        />
      </node>
      <node ref={parts.listNode} name="cups" active={false} y={-34}>
        <ScrollList
          ref={parts.ctrl}
          width={CUP_ROW.width + 24}
          height={ROWS_IN_VIEW * (CUP_ROW.height + GAP) + GAP}
          list={{ itemWidth: CUP_ROW.width, itemHeight: CUP_ROW.height, spacingy: GAP, column: 1 }}
        />
      </node>
    </Dialog>
  );
};
