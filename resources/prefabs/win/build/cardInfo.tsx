/*
 * Builds the card detail window, with the card art in front and its dimmed backdrop, header,
 * description and action button behind. CardInfoWin gets refs to these pieces and receives their
 * clicks. Two routes lead out: a tap on the open area calls onCloseClick, while the header's back
 * button calls onClose.
 */
import { asset, call, InputBlocker, Label, Layout, Node, RichText, ref, Sprite } from '#engine';
import {
  CARD_ART_SIZE,
  colors,
  Dim,
  FillsParent,
  LoadedPicture,
  MovingCardArt,
  PlainButton,
  Text,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { CARD_PLACE, CardInfoWin } from '#src/windows/cards/cardInfoWin.ts';

export default () => {
  const win = ref(CardInfoWin);
  const parts = {
    cardImg: ref(RuntimeImg),
    animation: ref(RuntimeSpine),
    other: ref(Node),
    info: ref(Node),
    quality: ref(Sprite),
    typeLabel: ref(Label),
    descLabel: ref(RichText),
    conditionLabel: ref(Label),
    btn: ref(CommonBtn),
  };
  // The art lies in its own panel beside `other`, not inside it, so hiding `other` leaves the card
  // visible. The still picture and the moving art both take CARD_PLACE, so one can replace the
  // other without a jump. The info block starts hidden and hangs from y -192, growing downwards:
  // with a 34-high top row and a description 66 high it measures 20 + 34 + 12 + 66 + 22 = 154 and
  // ends at -346, above the button centred at -400. InputBlocker keeps taps on the note from
  // falling through to the closing area.
  return (
    <WindowFrame name="cardInfo" growth={0} content={<CardInfoWin ref={win} {...parts} />}>
      <node name="outside">
        <FillsParent />
        <CommonBtn isPlayClick={false} clicks={call(win, 'onCloseClick')} />
      </node>
      <node ref={parts.other} name="other">
        <FillsParent />
        {/* Twice: the cards behind would compete with this one. */}
        <Dim />
        <Dim />
        <WindowHeader title={words_ch.CardInfoWin2} onBack={call(win, 'onClose')} />
        <node ref={parts.info} name="info" active={false} y={-192} anchorY={1} width={940}>
          <Sprite picture={asset('picture', 'kit/note')} />
          <InputBlocker />
          <Layout kind="column" spacing={12} padding={{ top: 20, bottom: 22 }} align="center" fit="height" />
          <node height={34}>
            <Layout kind="row" spacing={20} fit="width" />
            <node width={76} height={32}>
              <Sprite ref={parts.quality} />
            </node>
            <Text ref={parts.typeLabel} size={24} color={colors.title} addFontSize={2} />
            <Text ref={parts.conditionLabel} size={22} color={0x38ffef} addFontSize={2} />
          </node>
          <node>
            <RichText
              ref={parts.descLabel}
              size={23}
              lineHeight={33}
              maxWidth={880}
              align="center"
              color={colors.text}
            />
            <LabelSizeChangeComponent isRichText addFontSize={2} />
          </node>
        </node>
        <PlainButton ref={parts.btn} name="btn" active={false} y={-400} label="" onClick={call(win, 'onBtnClick')} />
      </node>
      <node name="panel">
        <LoadedPicture ref={parts.cardImg} name="art" {...CARD_PLACE} {...CARD_ART_SIZE} />
        <MovingCardArt ref={parts.animation} {...CARD_PLACE} />
      </node>
    </WindowFrame>
  );
};
