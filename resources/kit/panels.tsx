import { asset, type Node, type NodeAttributes, type Ref, Sprite } from '#engine';
import type { ElementProps } from './element.ts';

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
