import { asset, type Node, type NodeAttributes, type Ref, Sprite, Widget } from '#engine';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';
import { Text } from './text.tsx';
import { TipPanel } from './tip.tsx';

type PlateProps = ElementProps & { ref?: Ref<Node> };

/** A row of a list; `isOn` sets it off from the others. */
export const ListRow = ({ isOn, children, ...place }: PlateProps & { isOn?: boolean }) => (
  <node width={900} height={110} {...place}>
    <Sprite picture={asset('picture', isOn ? 'kit/rowOn' : 'kit/row')} />
    {children}
  </node>
);

/** Parts what stands above it from what stands below. */
export const Rule = (place: NodeAttributes & { ref?: Ref<Node> }) => (
  <node height={6} {...place}>
    <Sprite picture={asset('picture', 'kit/rule')} />
    <node width={8} height={8}>
      <Sprite picture={asset('picture', 'kit/ruleStone')} />
    </node>
  </node>
);

export type TooltipProps = PlateProps & { title: string; tag?: string };

/** A note beside what it explains. Its upper left corner stays in place, its size follows the texts in it. */
export const Tooltip = ({ title, tag, children, ...place }: TooltipProps) => (
  <TipPanel {...place}>
    <Text text={title} size={22} color={colors.title} />
    {tag !== undefined && (
      <node anchorX={1} anchorY={1}>
        <Widget right={24} top={22} />
        <Text anchorX={1} anchorY={1} text={tag} size={16} color={colors.gain} />
      </node>
    )}
    {children}
  </TipPanel>
);
