/*
 * Dresses `Press` as the buttons of the kit, by words, by a picture or by both. What a caller may
 * change follows from the order of the spreads: attributes written before the caller's are
 * defaults, those written after are fixed.
 */
import { Label, ref, textWidth } from '#engine';
import { colors } from './colors.ts';
import { Press, type PressProps } from './press.tsx';
import { Text } from './text.tsx';

export type WordButtonProps = PressProps & { label: string };
type Look = { picture: string; pictureOff: string; ink: number; size: number };

/**
 * The label also serves as the node's name unless the caller gives another. `word` must be the ref
 * of the very text drawn here, so that `Press` can reach it.
 */
function WordButton({ label, ink, size, children, ...press }: WordButtonProps & Look) {
  const word = ref(Label);
  return (
    <Press name={label} width={202} height={66} {...press} word={word} hover="kit/buttonHover">
      <Text ref={word} y={1} text={label} size={size} color={ink} />
      {children}
    </Press>
  );
}

/**
 * These looks are spread after the caller's props, so a caller cannot replace the picture, the ink
 * or the size of the words.
 */
const gold = { picture: 'base/baseui/btn_02', pictureOff: 'kit/buttonOff', ink: 0x3b2208, size: 26 };
const blue = { picture: 'base/baseui/btn_01', pictureOff: 'kit/buttonOff', ink: 0xf6e8c4, size: 26 };
/**
 * Goes with 120 × 44, which `SmallButton` passes down over the 202 × 66 of `WordButton`; a
 * caller's own width or height beats both.
 */
const small = { picture: 'base/baseui/btn_anniu_xiao', pictureOff: 'kit/smallButtonOff', ink: 0xf6e8c4, size: 20 };

/** What most players want next: one on a screen. */
export const PrimaryButton = (props: WordButtonProps) => <WordButton {...props} {...gold} />;
export const PlainButton = (props: WordButtonProps) => <WordButton {...props} {...blue} />;
/** For rows of lists. */
export const SmallButton = (props: WordButtonProps) => <WordButton width={120} height={44} {...props} {...small} />;

/** Words in a line of text that can be pressed. */
export const LinkButton = ({ label, ...press }: WordButtonProps) => (
  <Press name={label} width={textWidth(label, 20)} height={44} hover="kit/topTabHover" {...press}>
    <Text text={label} size={20} color={0xd1b692} />
  </Press>
);

/** A sign that can be pressed, without any ground. */
export const SignButton = ({ picture, ...press }: PressProps & { picture: string }) => (
  <Press width={48} height={48} {...press} picture={picture} hover="kit/roundHover" />
);
// A window that closes makes its own sound.
export const CloseButton = (props: PressProps) => <SignButton silent {...props} picture="kit/close" />;
/**
 * A caller can pass `silent={false}` to get the sound back, but not another picture.
 */
export const BackButton = (props: PressProps) => <SignButton silent {...props} picture="kit/back" />;

/** A round picture with its name below. */
export function RoundButton(props: PressProps & { picture: string; label: string }) {
  // `picture` stays in `press` and so reaches `Press`.
  const { label, children, ...press } = props;
  const word = ref(Label);
  // With 72 of height round y 16 the face reaches from -20 to 52, which leaves the lower part of
  // the 108 to the word.
  const face = { hover: 'kit/roundHover', at: { y: 16, width: 72, height: 72 } };
  return (
    <Press name={label} width={100} height={108} {...press} {...face} word={word}>
      <Text ref={word} y={-52} text={label} size={18} color={colors.title} outline={1.5} />
      {children}
    </Press>
  );
}
