/*
 * Builds the first charge window: a glowing prize on the left, title and recharge button beside
 * it, and three day cards on the right. ActFirstChargeWin gets the three card components as an
 * array along with its own parts. Each card wires its click to its own ActFirstChargeItem, while
 * recharge and close go to the window.
 */
import { call, InputBlocker, Label, Layout, Node, type Ref, ref, Skeleton } from '#engine';
import { CloseButton, colors, FixedPicture, Press, PrimaryButton, RareGlow, Text, WindowFrame } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { ActFirstChargeItem } from '#src/windows/activity/actFirstChargeItem.ts';
import { ActFirstChargeWin } from '#src/windows/activity/actFirstChargeWin.ts';

const SIZE = { width: 1500, height: 600 };
/**
 * Used for the card's node and for its Press alike, so the whole card takes the click and not just
 * the ribbon at its foot.
 */
const DAY = { width: 216, height: 440 };
/**
 * Centres of the cards: 80, 320 and 560. With a width of 216 a gap of 24 stays between neighbours,
 * and the last card ends at 560 + 108 = 668, inside the panel's half width of 750.
 */
const FIRST_DAY = { x: 80, gap: 240 };

/**
 * Builds one day card around the ref it is given. The window holds that same ref in
 * `firstChargeItem`, so both the window and the card's click reach the same component.
 */
function Day({ ref: item, x }: { ref: Ref<ActFirstChargeItem>; x: number }) {
  const parts = {
    layoutItem: ref(Node),
    mask: ref(Node),
    title: ref(Label),
    canGet: ref(Node),
    bg: ref(RuntimeSpine),
    button: ref(CommonBtn),
  };
  // The spine comes before the Press and so is drawn behind the title and rewards. `canGet` and
  // `mask` occupy the same spot at y = -186 and both start inactive; showing both at once would
  // lay one over the other.
  return (
    <node name="day" x={x} y={-10} {...DAY}>
      <ActFirstChargeItem ref={item} {...parts} />
      <node>
        <Skeleton />
        <RuntimeSpine ref={parts.bg} />
      </node>
      <Press ref={parts.button} name="claim" {...DAY} onClick={call(item, 'onClickGetReward')}>
        <Text ref={parts.title} y={182} size={26} color={colors.title} outline={2} />
        <node ref={parts.layoutItem} y={4}>
          <Layout kind="column" spacing={12} countScale fit="height" />
        </node>
        <FixedPicture ref={parts.canGet} active={false} y={-186} width={170} height={38} path="kit/shop/ribbon">
          <Text text={words_ch.click_get_reward} size={20} color={colors.title} />
        </FixedPicture>
        <FixedPicture ref={parts.mask} active={false} y={-186} width={120} height={38} path="kit/pill">
          <Text text={words_ch.btn_buy2} size={20} color={colors.soft} />
        </FixedPicture>
      </Press>
    </node>
  );
}

export default () => {
  const win = ref(ActFirstChargeWin);
  // The order matters: the index gives both the place on screen, left to right, and the position
  // in the array the window receives.
  const days = [ref(ActFirstChargeItem), ref(ActFirstChargeItem), ref(ActFirstChargeItem)];
  // `btnCharge` is the node around the recharge button, not the button, so switching it off takes
  // the whole button away.
  const parts = { btnCharge: ref(Node), effNode: ref(Node), bgSpine: ref(RuntimeSpine) };
  return (
    <WindowFrame
      name="actFirstChargeWin"
      growth={0.15}
      content={<ActFirstChargeWin ref={win} firstChargeItem={days} {...parts} />}
    >
      <node name="panel" {...SIZE}>
        <InputBlocker />
        <node {...SIZE}>
          <Skeleton />
          <RuntimeSpine ref={parts.bgSpine} />
        </node>
        <node x={-560}>
          <RareGlow ref={parts.effNode} width={290} height={404} />
        </node>
        <Text text={words_ch.l_firstChargeTitle} x={-236} y={110} size={62} color={colors.title} outline={3} />
        <Text text={words_ch.l_firstChargeDesc} x={-236} y={40} size={24} outline={2} />
        <node ref={parts.btnCharge} x={-236} y={-70}>
          <PrimaryButton name="recharge" label={words_ch.gotoCharge} width={250} onClick={call(win, 'gotoReCharge')} />
        </node>
        {days.map((day, i) => (
          <Day ref={day} x={FIRST_DAY.x + i * FIRST_DAY.gap} />
        ))}
        <CloseButton name="close" x={712} y={262} onClick={call(win, 'onClose')} />
      </node>
    </WindowFrame>
  );
};
