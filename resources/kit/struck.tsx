import { asset, Label, Layout, Node, type NodeAttributes, type Ref, ref, Sprite } from '#engine';
import { PriceComp } from '#src/ui/items/priceComp.ts';
import { colors } from './colors.ts';

type StruckTextProps = NodeAttributes & { ref?: Ref<Label>; line: Ref<Node>; size?: number; color?: number };

/** A text that no longer holds; `strike` draws the line through it once it is set. */
export const StruckText = ({ ref: label, line, size = 20, color = colors.soft, ...place }: StruckTextProps) => (
  <node {...place}>
    <Label ref={label} size={size} color={color} />
    <node ref={line} height={2}>
      <Sprite picture={asset('picture', 'kit/barFill')} tint={colors.warning} />
    </node>
  </node>
);

/** The full price beside a special one, in its currency. */
export function StruckPrice({ ref: price, ...place }: NodeAttributes & { ref?: Ref<PriceComp> }) {
  const parts = { iconCurrency: ref(Sprite), priceLabel: ref(Label), labelGraphics: ref(Node) };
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
