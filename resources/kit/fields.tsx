/*
 * Three controls for input and amounts: a text field, a meter and a slider built on the meter.
 * Each makes the inner nodes that its engine component needs and links them by refs, while the
 * caller's ref gives access to the component itself. Attributes that a control doesn't use itself
 * go to its outer node, so it can be placed like any node.
 */
import {
  type Attributes,
  asset,
  EditBox,
  FingerReach,
  Label,
  Node,
  type NodeAttributes,
  ProgressBar,
  type Ref,
  ref,
  Slider,
  Sprite,
  type TextAlign,
  Widget,
} from '#engine';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';

/**
 * What a caller may set on the `EditBox`. Its label and placeholder are left out, since the field
 * makes those nodes itself.
 */
type FieldAttributes = Pick<
  Attributes<EditBox>,
  'maxLength' | 'multiline' | 'digitsOnly' | 'expects' | 'changes' | 'ends'
>;
/**
 * `placeholder` is the text of the hint here, while the attribute of that name on `EditBox` takes
 * a ref to a label.
 */
export type TextFieldProps = ElementProps &
  FieldAttributes & { ref?: Ref<EditBox>; placeholder: string; align?: TextAlign; size?: number };

/** A box for a text that the player writes. */
export function TextField(props: TextFieldProps) {
  const { ref: box, placeholder, maxLength, multiline, changes, ends, width = 400, height = 52, ...rest } = props;
  // Whatever is taken out here and above stays off the outer node; a new attribute for the box
  // must be taken out too, or it ends up in `place`.
  const { align, size = 20, digitsOnly, expects, children, ...place } = rest;
  const label = ref(Label);
  const hint = ref(Label);
  // The same room that the margins below leave: 400 - 36 = 364 by 52 - 16 = 36. Change both
  // together.
  const inner = { width: width - 36, height: height - 16 };
  const margins = <Widget left={18} right={18} top={8} bottom={8} />;
  // Used for the text and for the hint, so that the hint stands just where the writing will.
  // Several lines wrap from the top; a single one is clipped and centred in height.
  const style = { box: multiline ? 'wrap' : 'clip', valign: multiline ? 'top' : 'middle', align, size } as const;
  return (
    <node width={width} height={height} {...place}>
      <Sprite picture={asset('picture', 'kit/field')} />
      <FingerReach />
      <EditBox
        ref={box}
        label={label}
        placeholder={hint}
        maxLength={maxLength}
        multiline={multiline}
        digitsOnly={digitsOnly}
        expects={expects}
        changes={changes}
        ends={ends}
      />
      <node {...inner}>
        {margins}
        <Label ref={label} {...style} color={colors.text} />
      </node>
      <node {...inner}>
        {margins}
        <Label ref={hint} {...style} color={0x7484ab} text={placeholder} />
      </node>
      {children}
    </node>
  );
}

export type MeterProps = NodeAttributes & {
  ref?: Ref<ProgressBar>;
  progress?: number;
  color?: number;
  fill?: Ref<Sprite>;
};

/** Shows how much of something there is. */
export function Meter(props: MeterProps) {
  // The default for `fill` also applies when undefined is passed, as `SlideBar` does without
  // `parts`, so the progress bar always has a sprite to work on.
  const { ref: bar, fill = ref(Sprite), progress, color = 0xffd076, width = 190, height = 12, ...place } = props;
  // Leaves a rim of 2 on each side: 190 becomes 186, and the fill starts at -93. It is anchored at
  // its left end, which stays put when its width changes.
  const room = width - 4;
  return (
    <node width={width} height={height} {...place}>
      <Sprite picture={asset('picture', 'kit/track')} />
      <node width={room} height={height - 4}>
        <ProgressBar ref={bar} bar={fill} progress={progress} />
        <node x={-room / 2} anchorX={0} height={height - 4}>
          <Sprite ref={fill} picture={asset('picture', 'kit/barFill')} tint={color} />
        </node>
      </node>
    </node>
  );
}

export type SlideBarProps = ElementProps & {
  ref?: Ref<Slider>;
  progress?: number;
  /**
   * Handed to the slider as its `slides`.
   */
  onSlide?: Attributes<Slider>['slides'];
  /** For a screen that changes their look. */
  parts?: { fill: Ref<Sprite>; knob: Ref<Sprite> };
};

/** Chooses how much of something there is to be. */
export function SlideBar({ ref: slider, progress, onSlide, parts, width = 400, children, ...place }: SlideBarProps) {
  // The slider is given both the knob's node and the meter's bar. `progress` goes to the slider
  // alone, and the meter gets none of its own.
  const handle = ref(Node);
  const bar = ref(ProgressBar);
  return (
    <node width={width} height={44} {...place}>
      <FingerReach />
      <Slider ref={slider} handle={handle} bar={bar} progress={progress} slides={onSlide} />
      <Meter ref={bar} fill={parts?.fill} width={width} />
      <node ref={handle} width={28} height={28}>
        <Sprite ref={parts?.knob} picture={asset('picture', 'kit/knob')} />
      </node>
      {children}
    </node>
  );
}
