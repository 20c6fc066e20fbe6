/*
 * Describes a fixed crowd of 5,000 things as plain data and builds it as engine nodes. The data
 * and `paint` are exported too, so that another renderer can be given the very same scene.
 */
import { Label, Node, Picture, Sprite } from '#engine';

const GROUPS = 50;
const IN_GROUP = 100;
export const PICTURES = 12;

/**
 * Hues lie 30 degrees apart, so twelve pictures go once round the circle, from 0 to 330, without a
 * repeat.
 */
export function paint(context: CanvasRenderingContext2D, which: number) {
  context.fillStyle = `hsl(${which * 30} 50% 50%)`;
  context.fillRect(0, 0, 32, 32);
}

/**
 * Without a `picture` the `text` is shown. Member 137, for one, is in group 1 at index 37, at x =
 * 5069 % 1500 - 750 = -181 and y = 7261 % 800 - 400 = -339, with picture 5.
 */
export type Member = { group: number; index: number; x: number; y: number; picture?: number; text: string };

/** What 5,000 drawn things are: pictures and short texts by turns, in groups of 100. */
export const members: readonly Member[] = Array.from({ length: GROUPS * IN_GROUP }, (_, i) => ({
  group: Math.floor(i / IN_GROUP),
  index: i % IN_GROUP,
  x: ((i * 37) % 1500) - 750,
  y: ((i * 53) % 800) - 400,
  picture: i % 2 ? i % PICTURES : undefined,
  text: `强攻 ${i % 100}`,
}));

const pictures = Array.from(
  { length: PICTURES },
  (_, i) => new Picture(`${i}`, { draw: (context) => paint(context, i) }, 32, 32),
);

/** All of them as nodes, in a node each group. */
export function makeCrowd(): Node {
  const crowd = new Node();
  // All groups come first, since members are put into them by index.
  for (let i = 0; i < GROUPS; i++) crowd.addChild(new Node());
  for (const { group, x, y, picture, text } of members) {
    const node = new Node();
    node.setPosition(x, y);
    node.setSize(32, 32);
    if (picture === undefined) node.addComponent(Label).text = text;
    else node.addComponent(Sprite).picture = pictures[picture];
    crowd.children[group].addChild(node);
  }
  return crowd;
}
