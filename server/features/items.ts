/*
 * Lets a player use, wear and sell what is in his bag. Each request on the bag first makes sure
 * that he holds enough, then looks up what the item's row allows, and only then takes or changes
 * anything. Using branches by item type: avatar parts change the user's data, worn things get a
 * mark in the bag, and gifts and chests are paid for and turned into gains. Things used on an
 * adventure map take a path of their own and skip these checks.
 */
import { gameconf, gamedef } from '#proto';
import type { ItemConf } from '#src/data/config/sheets/item.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { useOnMap } from '../adventure/items.ts';
import { runOf } from '../adventure/run.ts';
import { type Feature, refuse } from '../feature.ts';
import { gain, pay, times } from '../gains.ts';
import { inBag, itemInUse, itemRow } from '../possessions.ts';
import type { Session } from '../session.ts';
import type { World } from '../world.ts';

const { ItemType } = gameconf;
const { ICR_OPEN_CHEST, ICR_SELL_RETURN } = gamedef.ItemChangeReason;

const BAD_REQUEST = 1001;
const TOO_FEW = 10351;
const NOT_FOR_USE = 10353;
const TOO_MANY_AT_ONCE = 10354;
const NOT_FOR_SALE = 10356;

/** The bag: using things, putting them off and selling them. */
export const items: Feature = {
  CReqUseItem({ item_id, count, expel_map_id, param }, session) {
    const { account, world } = session;
    if (expel_map_id)
      return useOnMap(world, account, runOf(account.data, expel_map_id), item_id, count, param?.target_hero[0]);
    const held = heldItem(session, item_id, count);
    const item = itemRow(item_id);
    // A row without a use, or with a limit of 0, is refused here before its type matters.
    if (!item.UseType || !item.MaxUseCount) refuse(NOT_FOR_USE);
    if (count > item.MaxUseCount) refuse(TOO_MANY_AT_ONCE);

    switch (item.ItemType) {
      case ItemType.ITAvatarHead:
        return changeAvatar(session, { head_item_id: item_id });
      case ItemType.ITAvatarBorder:
        return changeAvatar(session, { head_border_item_id: item_id });
      case ItemType.ITGameBorder:
      case ItemType.ITChatBubble:
        // These are marked in the bag itself, unlike heads and avatar borders, which are stored in
        // the user's avatar data.
        return wear(session, item.ItemType, held);
      case ItemType.ITGift:
      case ItemType.ITChest: {
        // Each piece is opened on its own, so ten chests give ten separate draws in one flat list.
        const contents = Array.from({ length: count }, () => open(world, item)).flat();
        pay(account, [{ Id: item_id, Count: count }]);
        return gain(world, account, contents, ICR_OPEN_CHEST);
      }
      default:
        refuse(NOT_FOR_USE);
    }
  },

  CReqCancelInUsedItem({ item_type }, session) {
    wear(session, item_type, undefined);
  },

  CReqSellItem({ item_id, count }, session) {
    const { account, world } = session;
    heldItem(session, item_id, count);
    // Looked up before paying, so a thing that can't be sold stays in the bag.
    const returns = itemRow(item_id).SellReturnItems ?? refuse(NOT_FOR_SALE);
    pay(account, [{ Id: item_id, Count: count }]);
    // The row gives the returns for one piece: 300 gold each makes 1200 for four.
    gain(world, account, times(returns, count), ICR_SELL_RETURN);
  },
};

/**
 * Gives back the bag's own record, so that wear can mark it. A count of 0 is refused as a bad
 * request, whether or not the player has the item.
 */
function heldItem({ account }: Session, id: number, count: number): gamedef.Item {
  const item = inBag(account.data, id);
  if (!count) refuse(BAD_REQUEST);
  return item && item.count >= count ? item : refuse(TOO_FEW);
}

function changeAvatar(session: Session, change: Partial<gamedef.AvatarData>) {
  const { user } = session.account.data;
  // Merges the change into the present data, so putting on a head keeps the border and the other
  // way round.
  user.avatar_data = gamedef.AvatarData.create({ ...user.avatar_data, ...change });
  session.send('CNotifyUpdateUserBaseInfo', { user_info: user });
}

/** Puts off what the player wears of a type, and puts on another item or none. */
function wear(session: Session, type: gameconf.ItemType, next: gamedef.Item | undefined) {
  const worn = itemInUse(session.account.data, type);
  // The set matters when the player puts on what he already wears: the item is then listed once.
  // Either side may be undefined, and that is dropped.
  const changed = [...new Set([worn, next])].filter((item) => item !== undefined);
  // Compares records, not ids: only the next item ends up in use, and with none given all are put
  // off.
  for (const item of changed) item.in_use = item === next;
  if (changed.length) session.send('CNotifyUpdateItem', { items: changed });
}

/** A gift holds all that it shows, a chest one of it. An amount may be a range such as "10-50". */
function open(world: World, { ItemType: type, ShowItems = [], ItemRandomCount = [] }: ItemConf): ItemPack[] {
  const contents = ShowItems.map(({ Id, Count }, i) => {
    // "10-50" gives 10 and 50, a single number serves as both ends, and without an entry the shown
    // count is taken.
    const [least, most = least] = ItemRandomCount[i]?.split('-').map(Number) ?? [Count];
    // Both ends can come up: for 10 to 50, a draw of 0.5 gives 10 + floor(20.5) = 30.
    return { Id, Count: least + Math.floor(world.random() * (most - least + 1)) };
  });
  // The amounts of all items are rolled before a chest picks one, so even those not picked use up
  // random draws.
  return type === ItemType.ITGift ? contents : [world.pick(contents)];
}
