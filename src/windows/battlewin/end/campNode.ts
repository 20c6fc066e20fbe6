/*
 * Builds the node for one winner from his role and the user info at the table. The hero part comes
 * first and stands by itself; head and name are added below it only if the user is still known.
 */
import { assets, Label, Node, Sprite } from '#engine';
import type { RoleData } from '#src/battle/model/roleData.ts';
import { GameStyles, styleOf } from '#src/data/config/gameStyles.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { heroCard } from '#src/ui/heroes/heroCard.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const SIZE = { width: 190, height: 264 };
const HEAD = { y: -190, scale: 0.7 };
const NAME = { y: -264, size: 24, widest: 280 };
const SELF_COLOR = 0xffcb5b;

/** A winner: his hero, or a card's back without one, and below it the player, unless he has left the table. */
export function campNodeOf(role: RoleData): Node {
  const node = new Node('winner');
  node.setSize(SIZE.width, SIZE.height);
  const hero = heroOf(role);
  if (hero) node.addChild(hero);
  const player = TableDataMgr.instance.getTableUserInfo(role.userId)?.user_info;
  if (!player) return node;

  const head = ViewUtil.createUserHead()?.component(UserHeadComp);
  if (head) {
    node.addChild(head.node);
    head.headId = player.avatar_data?.head_item_id;
    head.borderId = player.avatar_data?.head_border_item_id;
    head.node.y = HEAD.y;
    head.node.setScale(HEAD.scale);
  }
  const name = new Node('nickname');
  // Takes y out for the node, so that only the size and the widest width go to the label.
  const { y, ...look } = NAME;
  name.y = y;
  // The player's own name has its own colour whatever his gender. For others a missing gender
  // counts as 0, and a gender without a style falls back to the colour of 0.
  const color = role.isSelf ? SELF_COLOR : (styleOf('color_gender_', player.gender ?? 0) ?? GameStyles.color_gender_0);
  Object.assign(name.addComponent(Label), { text: player.nickname, ...look, color, outline: 2 });
  node.addChild(name);
  return node;
}

function heroOf({ hero_id }: RoleData): Node | undefined {
  // Without a hero id the back takes the same size as the winner's node; with an id that yields no
  // card, the hero part is left out.
  if (!hero_id) {
    const back = new Node('back');
    back.setSize(SIZE.width, SIZE.height);
    back.addComponent(Sprite).picture = assets.get('battle/hero/back', 'picture');
    return back;
  }
  return heroCard(hero_id)?.node;
}
