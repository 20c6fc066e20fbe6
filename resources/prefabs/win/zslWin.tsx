/*
 * Lays out the offer window for the token: a picture, a title, four lines of benefits, a prompt or
 * countdown, and the buy button. ZslWin receives the picture, the button and both labels, and
 * handles buying and closing.
 */
import { call, InputBlocker, Label, RichText, ref } from '#engine';
import { CloseButton, colors, Heading, LoadedPicture, PrimaryButton, Text, WindowFrame } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ZslWin } from '#src/windows/shop/zslWin.ts';

/**
 * Used for the panel and for its picture, so the two cover the same area.
 */
const SIZE = { width: 1080, height: 672 };
/** The token is on the left of the picture. */
const MIDDLE = 190;
/**
 * Lines start at 190 - 590 / 2 = -105 and end at 485, within the panel's half width of 540.
 */
const TEXT_WIDTH = 590;
/**
 * Line i stands at 180 - 66 * i, so the four are at 180, 114, 48 and -18. A fifth would come to
 * -84, close above the prompt at -124.
 */
const LINES = [words_ch.l_zslHeroes, words_ch.l_zslModes, words_ch.l_zslTasks, words_ch.l_zslAgain];

export default () => {
  const win = ref(ZslWin);
  // The prompt and the countdown share one position, so text in both at once would overlap.
  const parts = {
    bgImg: ref(RuntimeImg),
    btnBuy: ref(CommonBtn),
    buyPrompLabel: ref(Label),
    zslCountDownLabel: ref(Label),
  };
  return (
    <WindowFrame name="zslWin" growth={0.15} content={<ZslWin ref={win} {...parts} />}>
      <node name="panel" {...SIZE}>
        <InputBlocker />
        <LoadedPicture ref={parts.bgImg} {...SIZE} />
        <Heading text={words_ch.l_zslTitle} x={MIDDLE} y={262} />
        {LINES.map((text, i) => (
          <node x={MIDDLE - TEXT_WIDTH / 2} y={180 - 66 * i} anchorX={0}>
            <RichText text={text} size={22} lineHeight={30} maxWidth={TEXT_WIDTH} color={colors.text} />
          </node>
        ))}
        <Text
          ref={parts.buyPrompLabel}
          text={words_ch.l_zslInvitation}
          x={MIDDLE}
          y={-124}
          size={24}
          color={colors.title}
        />
        <Text ref={parts.zslCountDownLabel} x={MIDDLE} y={-124} size={26} color={colors.gain} />
        <PrimaryButton
          ref={parts.btnBuy}
          name="buy"
          label=""
          x={MIDDLE}
          y={-212}
          width={260}
          onClick={call(win, 'clickBuy')}
        />
        <CloseButton name="close" x={500} y={296} onClick={call(win, 'onClose')} />
      </node>
    </WindowFrame>
  );
};
