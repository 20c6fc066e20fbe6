import { asset, type Children, Label, Node, type NodeAttributes, type Ref, ref, Sprite } from '#engine';
import { Text } from './text.tsx';

/** What every view of a piece of equipment has, by the names of its fields. */
export const equipRefs = () => ({
  backdrop: ref(Sprite),
  label: ref(Label),
  equipIcon: ref(Sprite),
  cdNode: ref(Node),
  cdLabel: ref(Label),
  remainNode: ref(Node),
  remainLabel: ref(Label),
});

type TurnsProps = NodeAttributes & {
  ref: Ref<Node>;
  label: Ref<Label>;
  kind: 'coolDown' | 'remaining';
  size: number;
  children?: Children;
};
const TURN_COLORS = { coolDown: 0xffb0b0, remaining: 0xb6ffd0 };

/** A number of turns on a coin; hidden at first. */
export const TurnsBadge = ({ label, kind, size, children, ...place }: TurnsProps) => (
  <node name={kind} active={false} width={size} height={size} {...place}>
    <Sprite picture={asset('picture', `kit/card/${kind}`)} />
    <Text ref={label} size={Math.round(size * 0.64)} color={TURN_COLORS[kind]} />
    {children}
  </node>
);
