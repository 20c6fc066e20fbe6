// For tests of tooltips and menus: what a player would see of a node.
import { Label, type Node, RichText, Skeleton, Sprite } from '#engine';

const shownBelow = (node: Node): Node[] => (node.active ? [node, ...node.children.flatMap(shownBelow)] : []);
const textOf = (node: Node) => node.component(Label) ?? node.component(RichText);

/** The texts that are shown, with their markup, in the order of the tree. */
export const textsOf = (root: Node | undefined): string[] =>
  root ? shownBelow(root).flatMap((node) => textOf(node)?.text || []) : [];

/** The paths of the pictures and skeletons that are shown. */
export const artOf = (root: Node): string[] =>
  shownBelow(root).flatMap(
    (node) => node.component(Sprite)?.picture?.path ?? node.component(Skeleton)?.data?.path ?? [],
  );

/** All that is drawn, with its place and colour. */
export function sightOf(root: Node) {
  const looks = shownBelow(root).flatMap((node) => {
    const [text, sprite] = [textOf(node), node.component(Sprite)];
    if (!text?.text && !sprite?.picture) return [];
    return { text: text?.text, color: text?.color, grey: sprite?.grey, box: node.worldBox() };
  });
  return { art: artOf(root), looks, box: root.worldBox() };
}
