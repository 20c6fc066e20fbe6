/*
 * Builds a pass purchase card with a picture, a row for rewards and a buy button that calls
 * clickBuy on BuyAdvanceItem.
 */
import { call, Layout, Node, ref } from '#engine';
import { LoadedPicture, PrimaryButton } from '#kit';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BuyAdvanceItem } from '#src/windows/battlepass/buyAdvanceItem.ts';

export default () => {
  const item = ref(BuyAdvanceItem);
  const parts = { bg: ref(RuntimeImg), rewardContent: ref(Node), buyBtn: ref(CommonBtn) };
  // The pieces stack without overlap inside the height of 580: picture from 290 to -106, rewards
  // from -120 to -204, button from -214 to -286.
  return (
    <node name="buyAdvanceItem" width={340} height={580}>
      <BuyAdvanceItem ref={item} {...parts} />
      <LoadedPicture ref={parts.bg} y={92} width={340} height={396} />
      <node ref={parts.rewardContent} y={-162} height={84}>
        <Layout kind="row" spacing={14} countScale fit="width" />
      </node>
      <PrimaryButton
        ref={parts.buyBtn}
        name="buyPass"
        label=""
        y={-250}
        width={260}
        height={72}
        onClick={call(item, 'clickBuy')}
      />
    </node>
  );
};
