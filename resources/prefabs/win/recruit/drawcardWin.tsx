/*
 * Builds the card drawing window: a backdrop, a mask, two animations and ten card places, with
 * four buttons below. DrawCardWin is the frame's `content` and gets the parts by ref, the card
 * places as one array; each button click goes back to one of its methods.
 */
import { call, Node, type Ref, ref, Skeleton, Sprite } from '#engine';
import { Dim, LoadedBackdrop, PlainButton, PrimaryButton, WindowFrame } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { DrawCardWin } from '#src/windows/recruit/drawCardWin.ts';
import { DrawSlot } from '#src/windows/recruit/drawSlot.ts';

const CARDS = 10;
/**
 * The four buttons share this height and are given no `x`, so where each one goes and when it
 * shows is left to the holder of their refs.
 */
const BUTTON = { y: -367, silent: true };
const MIDDLE_Y = 20;

/**
 * `ref` reaches the RuntimeSpine, not the node around it.
 */
const Spine = ({ ref: spine, name }: { ref: Ref<RuntimeSpine>; name: string }) => (
  <node name={name} y={MIDDLE_Y}>
    <Skeleton />
    <RuntimeSpine ref={spine} decRefImmidiate />
  </node>
);

export default () => {
  const win = ref(DrawCardWin);
  const parts = {
    btnClose: ref(CommonBtn),
    againBtn: ref(CommonBtn),
    commonBtn: ref(CommonBtn),
    btnJump: ref(CommonBtn),
    enterSpine: ref(RuntimeSpine),
    guochangSpine: ref(RuntimeSpine),
    bgImg: ref(RuntimeImg),
    mask: ref(Node),
    panel: ref(Node),
  };
  // One ref per card, in order: index 0 belongs to the node named "card 1", index 9 to "card 10".
  // The nodes are mapped from this same array, so changing CARDS keeps both in step.
  const slots = Array.from({ length: CARDS }, () => ref(DrawSlot));
  // The mask stands between backdrop and panel, so it darkens the first and not the cards. It
  // starts inactive and at opacity 0, and both must change before it is seen. The cards get no
  // position here: all ten start in the middle of "cards".
  return (
    <WindowFrame name="drawcardWin" growth={0} content={<DrawCardWin ref={win} {...parts} cardEffNodeParent={slots} />}>
      <LoadedBackdrop ref={parts.bgImg} />
      <Dim ref={parts.mask} active={false} opacity={0} />
      <node ref={parts.panel} name="panel" width={1600} height={900}>
        <Spine ref={parts.enterSpine} name="gate" />
        <Spine ref={parts.guochangSpine} name="dealing" />
        <node name="cards">
          {slots.map((slot, i) => (
            <node name={`card ${i + 1}`}>
              <Sprite />
              <DrawSlot ref={slot} />
            </node>
          ))}
        </node>
        <PlainButton
          ref={parts.btnClose}
          name="back"
          label={words_ch.DrawCardWin}
          {...BUTTON}
          onClick={call(win, 'onBack')}
        />
        <PrimaryButton
          ref={parts.againBtn}
          name="again"
          label={words_ch.DrawCardWin1}
          {...BUTTON}
          onClick={call(win, 'drawAgain')}
        />
        <PrimaryButton
          ref={parts.commonBtn}
          name="turnAll"
          label={words_ch.DrawCardWin2}
          {...BUTTON}
          onClick={call(win, 'autoPlayDrawEffCard')}
        />
        <PrimaryButton
          ref={parts.btnJump}
          name="skip"
          label={words_ch.DrawCardWin3}
          {...BUTTON}
          onClick={call(win, 'jump')}
        />
      </node>
    </WindowFrame>
  );
};
