import { assets, Node, Sprite } from '#engine';

/** A picture on an item view. Of the marks of one `slot` only one shows at a time. */
export type Mark = {
  slot: 'itemMask' | 'statuIcon' | 'selectedIcon' | 'tag' | 'add';
  picture: string;
  x?: number;
  y?: number;
  /** A wider picture shrinks to it. */
  widest?: number;
};

export const MARKS = {
  mask: { slot: 'itemMask', picture: 'kit/veil' },
  selected: { slot: 'selectedIcon', picture: 'base/item/selected' },
  add: { slot: 'add', picture: 'base/baseui/bg_tianjia' },
  new: { slot: 'statuIcon', picture: 'base/item/icon_new', x: 48, y: 49 },
  rewarded: { slot: 'statuIcon', picture: 'base/item/icon_rewarded', x: 28, y: 28 },
  bought: { slot: 'statuIcon', picture: 'popup/shop/bg_bought', x: 28, y: 28, widest: 76 },
  vip: { slot: 'statuIcon', picture: 'base/item/vip_icon', x: 34, y: 34 },
  bonus: { slot: 'statuIcon', picture: 'base/item/vip_jiacheng', x: 34, y: 34 },
  chance: { slot: 'tag', picture: 'base/baseui/bg_gl', x: -28, y: 40 },
  firstPass: { slot: 'tag', picture: 'base/baseui/bg_stjl', x: -28, y: 40 },
  perfect: { slot: 'tag', picture: 'adventure/herospirit/bg_wanmeiyuanzheng', x: -28, y: 40 },
} as const satisfies Record<string, Mark>;

/** Shows a mark on a view, or empties its slot. Lists hold hundreds of views, so a slot gets its node on first use. */
export function showMark(view: Node, mark: Mark, isShown = true) {
  const node = view.child(mark.slot) ?? (isShown ? addSlot(view, mark.slot) : undefined);
  if (!node) return;
  node.active = isShown;
  if (!isShown) return;
  node.component(Sprite)!.picture = assets.get(mark.picture, 'picture');
  node.setPosition(mark.x ?? 0, mark.y ?? 0);
  node.setScale(mark.widest && node.width > mark.widest ? mark.widest / node.width : 1);
}

function addSlot(view: Node, slot: Mark['slot']): Node {
  const node = new Node(slot);
  const sprite = node.addComponent(Sprite);
  if (slot === 'itemMask') {
    // It covers the item's picture, which is the first child, and leaves the texts readable.
    node.setSize(view.width, view.height);
    view.insertChild(node, 1);
  } else {
    sprite.sizeMode = 'own';
    view.addChild(node);
  }
  return node;
}
