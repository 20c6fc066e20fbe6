/*
 * Shows a found card in large with a box of text below it, then a tick box and two buttons.
 * WsqzCardPromptWin gets refs to the picture, both texts, the tick box and the confirm button; the
 * cancel button has none and only calls its method. The box grows with its text, while all around
 * it stays at a fixed place.
 */
import { asset, call, Label, Layout, RichText, ref, Sprite } from '#engine';
import { CARD_ART_SIZE, colors, LoadedPicture, PlainButton, PrimaryButton, Text, TickBox, WindowFrame } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { WsqzCardPromptWin } from '#src/windows/adventure/decks/wsqzCardPromptWin.ts';

/**
 * Both buttons stand on this line and the tick box 66 above it, at -318, so the three move
 * together.
 */
const BUTTONS_Y = -384;
/** Leaves room for three lines about the card. */
const ART = { ...CARD_ART_SIZE, scaleX: 0.88, scaleY: 0.88 };

export default () => {
  const win = ref(WsqzCardPromptWin);
  const parts = {
    cardImg: ref(RuntimeImg),
    typeLabel: ref(Label),
    descLabel: ref(RichText),
    confirmBtn: ref(CommonBtn),
    silentBox: ref(CheckBox),
  };
  // The box hangs from its top edge at -102 and grows downwards, so it has 318 - 102 = 216 before
  // it reaches the middle of the tick box. Three lines take 3 * 33 = 99, and the padding and
  // spacing 16 + 18 + 10 = 44; the type label has to fit into the rest. Text wraps at 840 inside
  // the 900, which leaves 30 on either side.
  return (
    <WindowFrame name="wsqzCardPromptWin" growth={0.04} content={<WsqzCardPromptWin ref={win} {...parts} />}>
      <node name="panel">
        <Text y={404} text={words_ch.wsqz_buildcard_found} size={32} color={colors.title} outline={1.5} />
        <LoadedPicture ref={parts.cardImg} name="art" y={144} {...ART} />
        <node name="info" y={-102} anchorY={1} width={900}>
          <Sprite picture={asset('picture', 'kit/note')} />
          <Layout kind="column" spacing={10} padding={{ top: 16, bottom: 18 }} align="center" fit="height" />
          <Text ref={parts.typeLabel} size={24} color={colors.title} />
          <node>
            <RichText
              ref={parts.descLabel}
              size={23}
              lineHeight={33}
              maxWidth={840}
              align="center"
              color={colors.text}
            />
          </node>
        </node>
        <TickBox
          ref={parts.silentBox}
          y={BUTTONS_Y + 66}
          label={words_ch.wsqz_buildcard_silent}
          onClick={call(win, 'clickSilent')}
        />
        <PlainButton
          name="cancel"
          x={-130}
          y={BUTTONS_Y}
          label={words_ch.cancel}
          silent
          onClick={call(win, 'clickCancel')}
        />
        <PrimaryButton
          ref={parts.confirmBtn}
          name="confirm"
          x={130}
          y={BUTTONS_Y}
          label={words_ch.wsqz_buildcard_1}
          silent
          onClick={call(win, 'clickConfirm')}
        />
      </node>
    </WindowFrame>
  );
};
