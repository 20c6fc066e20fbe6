/*
 * Draws a title in a row between two wings. The row's width follows the text, so the wings move
 * outwards as it grows: a text 200 wide gives 116 + 10 + 200 + 10 + 116 = 452.
 */
import { asset, type Label, Layout, type NodeAttributes, type Ref, Sprite } from '#engine';
import { colors } from './colors.ts';
import { Text } from './text.tsx';

/**
 * A side of -1 mirrors the picture, so one image serves for both wings.
 */
const Wing = ({ side }: { side: 1 | -1 }) => (
  <node width={116} height={14} scaleX={side}>
    <Sprite picture={asset('picture', 'kit/wing')} />
  </node>
);

/** A title between golden wings. */
export const Heading = ({ ref, text, size = 30, ...place }: NodeAttributes & HeadingProps) => (
  <node height={40} {...place}>
    <Layout kind="row" spacing={10} align="center" fit="width" />
    <Wing side={-1} />
    <Text ref={ref} text={text} size={size} color={colors.title} outline={1.5} />
    <Wing side={1} />
  </node>
);
type HeadingProps = { ref?: Ref<Label>; text: string; size?: number };
