import { Button, Label, type Ref, ref } from '#engine';
import { colors } from './colors.ts';
import { Press, type PressProps } from './press.tsx';
import { Text } from './text.tsx';
import { Word } from './word.ts';

export type WordButtonProps = PressProps & {
  label: string;
  /** For a word that changes. */
  word?: Ref<Label>;
};
type Look = { picture: string; ink: number; size?: number };

function WordButton(props: WordButtonProps & Look) {
  const { ref: button = ref(Button), label, word = ref(Label), picture, ink, size = 26, children, ...press } = props;
  return (
    <Press name={label} width={202} height={66} {...press} ref={button} picture={picture} pictureOff="kit/buttonOff">
      <node y={1}>
        <Label ref={word} text={label} size={size} />
        <Word button={button} label={word} normal={ink} />
      </node>
      {children}
    </Press>
  );
}

/** What most players want next: one on a screen. */
export const PrimaryButton = (props: WordButtonProps) => (
  <WordButton {...props} picture="base/baseui/btn_02" ink={0x3b2208} />
);
export const PlainButton = (props: WordButtonProps) => (
  <WordButton {...props} picture="base/baseui/btn_01" ink={0xf6e8c4} />
);
/** For rows of lists. */
export const SmallButton = (props: WordButtonProps) => (
  <WordButton width={120} height={44} {...props} picture="base/baseui/btn_anniu_xiao" ink={0xf6e8c4} size={20} />
);

/** A sign that can be pressed, without any ground. */
export const SignButton = ({ picture, ...press }: PressProps & { picture: string }) => (
  <Press width={48} height={48} {...press} picture={picture} hover="kit/roundHover" />
);
export const CloseButton = (props: PressProps) => <SignButton {...props} picture="kit/close" />;
export const BackButton = (props: PressProps) => <SignButton {...props} picture="kit/back" />;

/** A round picture with its name below. */
export const RoundButton = ({ label, children, ...press }: PressProps & { picture: string; label: string }) => (
  <Press name={label} width={100} height={108} {...press} hover="kit/roundHover" at={{ y: 16, width: 72, height: 72 }}>
    <Text y={-52} text={label} size={18} color={colors.title} outline={1.5} />
    {children}
  </Press>
);
