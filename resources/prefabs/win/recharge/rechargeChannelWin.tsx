/*
 * Lays out the payment dialog: the item and user line, two channels to choose from, the amount and
 * a confirm button. RechargeChannelWin holds a button ref and a mark ref for each channel, so it
 * can show which one is chosen. Choosing and paying are separate calls: a channel press calls its
 * own click method, and only the confirm button calls clickPay.
 */
import { asset, call, Label, Node, type Ref, ref, Sprite } from '#engine';
import { colors, Dialog, FixedPicture, Press, type PressProps, PrimaryButton, Rule, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { RechargeChannelWin } from '#src/windows/recharge/rechargeChannelWin.ts';

/**
 * The content runs from -300 to 300. Each channel is 600 / 2 - 10 = 290 wide and centred at 155 to
 * either side, which leaves a gap of 20 in the middle.
 */
const WIDTH = 600;

/**
 * The logo name serves as both node name and picture file, so it must match a picture in
 * kit/recharge. The remaining props, among them the ref, position and click call, are spread last
 * and would override the defaults. The base of the tick box is always drawn, and only the mark
 * above it has a ref to switch.
 */
const Channel = ({ label, logo, mark, ...press }: PressProps & { label: string; logo: string; mark: Ref<Node> }) => (
  <Press name={logo} width={WIDTH / 2 - 10} height={88} picture="kit/row" {...press}>
    <FixedPicture path={`kit/recharge/${logo}`} x={-98} width={56} height={56} />
    <Text text={label} x={-54} anchorX={0} size={24} color={colors.title} />
    <node x={108} width={36} height={36}>
      <Sprite picture={asset('picture', 'login/loginUI/btn_duigou_02')} />
      <FixedPicture ref={mark} path="login/loginUI/btn_duigou_01" width={36} height={36} />
    </node>
  </Press>
);

export default () => {
  const win = ref(RechargeChannelWin);
  const parts = {
    itemName: ref(Label),
    uidLabel: ref(Label),
    fullPrice: ref(Label),
    amount: ref(Label),
    alipay: ref(CommonBtn),
    alipayMark: ref(Node),
    wechatPay: ref(CommonBtn),
    wechatPayMark: ref(Node),
  };
  const pay = <PrimaryButton label={words_ch.btn_confirmPay} width={240} onClick={call(win, 'clickPay')} />;
  // Texts that face each other are anchored at opposite ends: the amount's caption ends at -20 and
  // the number begins at -4, so the gap stays 16 however long either one is. The item name and the
  // user line likewise hold to the two edges of WIDTH.
  return (
    <Dialog
      name="rechargeChannelWin"
      title={words_ch.l_payChannel}
      width={720}
      height={560}
      onClose={call(win, 'onClose')}
      buttons={pay}
    >
      <RechargeChannelWin ref={win} {...parts} />
      <SecondTapGuard />
      <Text ref={parts.itemName} x={-WIDTH / 2} y={164} anchorX={0} size={28} color={colors.title} />
      <Text ref={parts.uidLabel} x={WIDTH / 2} y={164} anchorX={1} size={20} color={colors.soft} />
      <node y={130}>
        <Rule width={WIDTH} />
      </node>
      <Channel
        ref={parts.alipay}
        mark={parts.alipayMark}
        logo="alipay"
        label={words_ch.l_alipay}
        x={-WIDTH / 4 - 5}
        y={62}
        onClick={call(win, 'clickAlipay')}
      />
      <Channel
        ref={parts.wechatPay}
        mark={parts.wechatPayMark}
        logo="wechatPay"
        label={words_ch.l_wechatPay}
        x={WIDTH / 4 + 5}
        y={62}
        onClick={call(win, 'clickWechatPay')}
      />
      <Text text={words_ch.l_payAmount} x={-20} y={-40} anchorX={1} size={24} color={colors.soft} />
      <Text ref={parts.amount} x={-4} y={-38} anchorX={0} size={46} color={colors.value} outline={1.5} />
      <Text ref={parts.fullPrice} y={-94} size={20} color={colors.soft} />
    </Dialog>
  );
};
