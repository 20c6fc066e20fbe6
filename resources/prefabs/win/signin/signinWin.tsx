/*
 * Lays out the sign-in window: a picture as the panel, a grid of days on the left and an upright
 * bar with chests on the right. The days and chests are not built here; SigninWin gets the empty
 * containers for them, along with the progress node and the label.
 */
import { asset, call, InputBlocker, Label, Layout, Node, ref, Sprite, Widget } from '#engine';
import { CloseButton, colors, Heading, LoadedPicture, Text, WindowFrame } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { SigninWin } from '#src/windows/signin/signinWin.ts';

const PANEL = { width: 1420, height: 840 };
/** Room for a chest, and how far the bar reaches: from the middle of the lowest to that of the highest. */
const CHEST_ROOM = 140;
/**
 * With chests 140 apart, 560 is four steps and so spans five chests.
 */
const BAR = 560;

export default () => {
  const win = ref(SigninWin);
  const parts = {
    runtimeImg: ref(RuntimeImg),
    signItemContainer: ref(Node),
    consecutiveLabel: ref(Label),
    progressTrans: ref(Node),
    countRewardContainer: ref(Node),
  };
  // Eight columns fill the days' width exactly: 8 × 130 + 7 × 12 = 1124. Four rows take 4 × 150 +
  // 3 × 16 = 648 of 660, enough for 32 days. The bar is turned by 90 degrees around its left end,
  // so that end is the bottom and its width is its height on screen. The progress starts at width
  // 0 and rises as it is widened, full at 560.
  return (
    <WindowFrame name="signinWin" growth={0.1} content={<SigninWin ref={win} {...parts} />}>
      <node name="panel" {...PANEL}>
        <InputBlocker />
        <LoadedPicture ref={parts.runtimeImg} {...PANEL} />
        <Heading y={364} text={words_ch.signin_title} />
        <Text
          ref={parts.consecutiveLabel}
          x={-646}
          y={364}
          anchorX={0}
          size={24}
          color={colors.value}
          addFontSize={2}
        />
        <node ref={parts.signItemContainer} name="days" x={-84} y={-36} width={1124} height={660}>
          <Layout kind="grid" columns={8} spacing={12} rowSpacing={16} cell={{ width: 130, height: 150 }} />
        </node>
        <node name="total" x={600} y={-386}>
          <node y={CHEST_ROOM / 2} angle={90} anchorX={0} width={BAR} height={12}>
            <Sprite picture={asset('picture', 'kit/track')} />
            <node ref={parts.progressTrans} name="progress" anchorX={0} width={0} height={10}>
              <Sprite picture={asset('picture', 'kit/barFill')} tint={colors.value} />
            </node>
          </node>
          <node ref={parts.countRewardContainer} name="chests" />
        </node>
        <node>
          <Widget right={30} top={26} />
          <CloseButton name="close" onClick={call(win, 'onClose')} />
        </node>
      </node>
    </WindowFrame>
  );
};
