import { type Ref, ref } from '#engine';
import { FixedPicture, ScrollList } from '#kit';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RechargeCtrl } from '#src/windows/recharge/rechargeCtrl.ts';

/** Lies in the recharge window, hidden until its tab is chosen. */
export default ({ ref: tab = ref(RechargeCtrl) }: { ref?: Ref<RechargeCtrl> } = {}) => {
  const list = ref(ListViewCtrl);
  return (
    <node name="rechargeTab" width={1290} height={738} active={false}>
      <RechargeCtrl ref={tab} ctrl={list} />
      <SecondTapGuard />
      {/* Fills the place that seven packs leave free. */}
      <FixedPicture path="kit/recharge/treasure" x={480} y={-182} width={298} height={346} />
      <ScrollList
        ref={list}
        x={12}
        width={1290}
        height={738}
        list={{ itemWidth: 298, itemHeight: 346, spacingx: 14, spacingy: 14 }}
      />
    </node>
  );
};
