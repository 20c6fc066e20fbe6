import { asset, type Node, type Ref, Sprite, Widget } from '#engine';

/** Says that there is something new, at the upper right of whatever it lies on. */
export const RedDot = ({ ref, active }: { ref?: Ref<Node>; active?: boolean }) => (
  <node ref={ref} name="redDot" active={active} width={20} height={20}>
    <Widget top={0} right={0} />
    <Sprite picture={asset('picture', 'base/baseui/icon_warning')} />
  </node>
);
