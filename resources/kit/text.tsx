import { type Attributes, Label, type NodeAttributes, type Ref } from '#engine';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import { LegibleComponent } from '#src/ui/display/legibleComponent.ts';
import { colors } from './colors.ts';

type LabelAttributes = Pick<
  Attributes<Label>,
  'text' | 'size' | 'color' | 'box' | 'widest' | 'align' | 'valign' | 'lineHeight' | 'outline' | 'balanced'
>;
export type TextProps = NodeAttributes &
  LabelAttributes & {
    ref?: Ref<Label>;
    /** So much larger on a phone. */
    addFontSize?: number;
    /** Stays legible on a phone where what it belongs to is drawn smaller. */
    legible?: boolean;
  };

/** A text by itself. `outline` where it lies on a picture; `anchorX={0}` keeps its left end in place. */
export const Text = (props: TextProps) => {
  const {
    ref,
    text,
    size = 20,
    color = colors.text,
    box,
    widest,
    align,
    valign,
    lineHeight,
    outline,
    balanced,
    ...rest
  } = props;
  const { addFontSize, legible, ...place } = rest;
  return (
    <node {...place}>
      <Label
        ref={ref}
        widest={widest}
        text={text}
        size={size}
        color={color}
        box={box}
        align={align}
        valign={valign}
        lineHeight={lineHeight}
        balanced={balanced}
        outline={outline}
        outlineColor={colors.rim}
      />
      {!!addFontSize && <LabelSizeChangeComponent addFontSize={addFontSize} isRun />}
      {legible && <LegibleComponent size={size} />}
    </node>
  );
};
