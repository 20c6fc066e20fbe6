import { Animation, type Children, type Clip, InputBlocker, Widget } from '#engine';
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

type WindowFrameProps = {
  name?: string;
  growth: number;
  /** What the window shows: a node called "panel" and what stands round it. */
  children: Children;
  /** What was written inside the window: here its components join it. */
  content: Children;
};

/** What all windows have in common: they cover the screen, keep touches from what lies behind, and move in and out. */
export const WindowFrame = ({ name, growth, children, content }: WindowFrameProps) => (
  <node name={name} width={1600} height={900}>
    <Widget left={0} right={0} top={0} bottom={0} />
    <InputBlocker />
    <Animation clips={clipsOf(growth)} playOnLoad />
    {sortChildren(content).components}
    {children}
  </node>
);
