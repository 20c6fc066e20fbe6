import { Animation, asset, type Children, type Clip, InputBlocker, Node, type Ref, ref, Sprite, Widget } from '#engine';
import { WidgetPlatform } from '#src/shell/view/widgetPlatform.ts';
import { WindowCover } from '#src/ui/window/windowCover.ts';
import { sortChildren } from './element.ts';

/** How a window comes and goes: its panel grows by so much on the way in. */
const clipsOf = (growth: number): readonly Clip[] => [
  {
    name: 'open',
    seconds: 0.25,
    easing: 'sineOut',
    moves: { '': { opacity: [0, 255] }, panel: { scale: [1 - growth, 1] } },
  },
  {
    name: 'exit',
    seconds: 0.2,
    easing: 'sineIn',
    moves: { '': { opacity: [255, 0] }, panel: { scale: [1, 1 - growth / 2] } },
  },
];

export const FillsParent = () => <Widget left={0} right={0} top={0} bottom={0} />;

type SideMargins = { left?: number; right?: number; top?: number; bottom?: number; clearsIsland?: boolean };

/** Keeps its node at a side of the screen, clear of a phone's notch. */
export const AtSide = (margins: SideMargins) => (
  <WidgetPlatform
    {...margins}
    leftPc={margins.left}
    rightPc={margins.right}
    topPc={margins.top}
    bottomPc={margins.bottom}
  />
);

/** Darkens all that lies behind its parent. */
export const Dim = (props: { ref?: Ref<Node>; active?: boolean; opacity?: number }) => (
  <node name="dim" {...props}>
    <FillsParent />
    <Sprite picture={asset('picture', 'base/baseui/black_bg')} />
  </node>
);

type WindowFrameProps = {
  name?: string;
  growth: number;
  /** What the window shows: a node called "panel" and what stands round it. */
  children: Children;
  /** What was written inside the window: here its components join it. */
  content: Children;
};

/**
 * What all windows have in common: they cover the screen and move in and out. The flags `block` and `isBlur` of the
 * window's component say whether what lies behind can be touched, and whether it is dimmed.
 */
export function WindowFrame({ name, growth, children, content }: WindowFrameProps) {
  const dim = ref(Node);
  return (
    <node name={name} width={1600} height={900}>
      <FillsParent />
      <InputBlocker />
      <WindowCover dim={dim} />
      <Animation clips={clipsOf(growth)} playOnLoad />
      {sortChildren(content).components}
      <Dim ref={dim} active={false} />
      {children}
    </node>
  );
}
