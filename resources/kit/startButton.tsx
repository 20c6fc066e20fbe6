/*
 * Builds the button that starts a match, with a penalty notice that can cover its word. The caller
 * owns the refs of button, notice and countdown and drives them from outside; only the word's ref
 * is made here.
 */
import { type Attributes, Label, type Node, type Ref, ref } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';
import { FixedPicture } from './loadedPicture.tsx';
import { Press } from './press.tsx';
import { Text } from './text.tsx';

/**
 * Spread before `place`, so a caller can still move or resize the button.
 */
export const START_PLACE = { y: -334, width: 340, height: 88 };
const GOLDEN = { picture: 'base/baseui/btn_02', pictureOff: 'kit/buttonOff', hover: 'kit/buttonHover' };
const ALARM = 0xff8a9c;

type StartProps = ElementProps & {
  button: Ref<CommonBtn>;
  /** Lies over the word while the player may not look for a match. */
  tip: Ref<Node>;
  /**
   * Has no text of its own at first; the caller writes the remaining time into it.
   */
  countdown: Ref<Label>;
  onClick?: Attributes<CommonBtn>['clicks'];
};

/** The large button at the foot of the ladder window. */
export function StartButton({ button, tip, countdown, onClick, children, ...place }: StartProps) {
  const word = ref(Label);
  // The notice comes after the word and the children, so it lies over both. The countdown is
  // anchored at its left, so its start stays put when the number of digits changes.
  return (
    <Press ref={button} name="startMatch" {...START_PLACE} {...GOLDEN} {...place} word={word} silent onClick={onClick}>
      <Text ref={word} y={2} text={words_ch.btl_startMatch} size={36} color={0x3b2208} />
      {children}
      <FixedPicture ref={tip} name="punishTip" path="kit/pill" active={false} y={2} width={290} height={56}>
        <Text x={-122} anchorX={0} text={words_ch.ladder_penalty} size={26} color={colors.title} />
        <Text ref={countdown} x={22} anchorX={0} size={34} color={ALARM} />
      </FixedPicture>
    </Press>
  );
}
