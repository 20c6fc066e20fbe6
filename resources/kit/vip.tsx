/*
 * Builds two pieces for VIP levels: a panel that lists privileges, and a gift box with a row of
 * items and a button. Both make refs for their title and list, give them to the component that
 * drives the piece, and set them on the nodes. The caller's own ref is bound to that component, so
 * the window can reach it.
 */
import { asset, call, Label, type NodeAttributes, type Ref, ref, Sprite, Widget } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { VipPrivilegesComp } from '#src/windows/recharge/vipPrivilegesComp.ts';
import { VipRewardComp } from '#src/windows/recharge/vipRewardComp.ts';
import { PrimaryButton } from './buttons.tsx';
import { colors } from './colors.ts';
import { Rule } from './panels.tsx';
import { ScrollList } from './scrollList.tsx';
import { Text } from './text.tsx';

/**
 * The height is only a default. `VipPrivileges` places its title and rule from the height it is
 * given: at 700 they are at 308 and 278, and the list begins 92 below the upper edge, at 258.
 */
const LIST = { width: 420, height: 700 };
const REWARD = { width: 400, height: 342 };

/** What a VIP level brings, as a list. */
export function VipPrivileges({
  ref: list,
  height = LIST.height,
  ...place
}: NodeAttributes & { ref: Ref<VipPrivilegesComp> }) {
  // `ref` is renamed to `list` and kept out of `place`, so it lands on the component and not on
  // the node.
  const parts = { title: ref(Label), ctrl: ref(ListViewCtrl) };
  return (
    <node name="privileges" width={LIST.width} height={height} {...place}>
      <Sprite picture={asset('picture', 'kit/note')} />
      <VipPrivilegesComp ref={list} {...parts} />
      <Text ref={parts.title} y={height / 2 - 42} size={26} color={colors.title} outline={1.5} />
      <node y={height / 2 - 72}>
        <Rule width={LIST.width - 60} />
      </node>
      <ScrollList ref={parts.ctrl} list={{ spacingy: 4 }}>
        <Widget left={10} right={10} top={92} bottom={20} />
      </ScrollList>
    </node>
  );
}

/** A gift of a VIP level, with its button. */
export function VipReward({ ref: reward, ...place }: NodeAttributes & { ref: Ref<VipRewardComp> }) {
  // The item row is 400 - 44 = 356 wide: three items take 3 * 106 + 2 * 5 = 328, a fourth has to
  // be scrolled to. The click goes to `onClickGetReward` on the component behind `reward`.
  const parts = { title: ref(Label), ctrl: ref(ListViewCtrl), button: ref(CommonBtn) };
  return (
    <node name="vipReward" {...REWARD} {...place}>
      <Sprite picture={asset('picture', 'kit/note')} />
      <VipRewardComp ref={reward} {...parts} />
      <Text ref={parts.title} y={REWARD.height / 2 - 42} size={24} color={colors.title} outline={1.5} />
      <ScrollList
        ref={parts.ctrl}
        horizontal
        y={26}
        width={REWARD.width - 44}
        height={130}
        list={{ itemWidth: 106, itemHeight: 118, spacingx: 5, alginHorizonCenter: true }}
      />
      <PrimaryButton
        ref={parts.button}
        name="getReward"
        label={words_ch.btl_getReward}
        y={-REWARD.height / 2 + 58}
        onClick={call(reward, 'onClickGetReward')}
      />
    </node>
  );
}
