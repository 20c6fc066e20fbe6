import { Graphics, Label, Layout, type NodeAttributes, type Ref, ref, Sprite } from '#engine';
import { PriceComp } from '#src/ui/items/priceComp.ts';
import { colors } from './colors.ts';

type StruckTextProps = NodeAttributes & { ref?: Ref<Label>; line: Ref<Graphics>; size?: number; color?: number };

/** A text that no longer holds; `strike` draws the line through it once it is set. */
export const StruckText = ({ ref: label, line, size = 20, color = colors.soft, ...place }: StruckTextProps) => (
  <node {...place}>
    <Label ref={label} size={size} color={color} />
    <node>
      <Graphics ref={line} strokeColor={colors.warning} lineWidth={2} />
    </node>
  </node>
);

/** The full price beside a special one, in its currency. */
export function StruckPrice({ ref: price, ...place }: NodeAttributes & { ref?: Ref<PriceComp> }) {
  const parts = { iconCurrency: ref(Sprite), priceLabel: ref(Label), labelGraphics: ref(Graphics) };
  return (
    <node name="originPrice" height={26} {...place}>
      <Layout kind="row" spacing={6} align="center" fit="width" />
      <PriceComp ref={price} {...parts} />
      <node width={24} height={24}>
        <Sprite ref={parts.iconCurrency} />
      </node>
      <StruckText ref={parts.priceLabel} line={parts.labelGraphics} />
    </node>
  );
}
