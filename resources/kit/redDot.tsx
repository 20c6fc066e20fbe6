import { type Attributes, asset, type Node, type Ref, Sprite, Widget } from '#engine';
import { WarningComponent } from '#src/ui/display/warningComponent.ts';

/** Says that there is something new, at the upper right of whatever it lies on. The screen shows and hides it. */
export const RedDot = ({ ref, active }: { ref?: Ref<Node>; active?: boolean }) => (
  <node ref={ref} name="redDot" active={active} width={20} height={20}>
    <Widget top={0} right={0} />
    <Sprite picture={asset('picture', 'base/baseui/icon_warning')} />
  </node>
);

/** The same dot, coming and going by itself with its `warningType`. */
export const WarningDot = (props: Attributes<WarningComponent>) => (
  <node name="warningDot" width={20} height={20}>
    <Widget top={0} right={0} />
    <WarningComponent {...props} />
  </node>
);
