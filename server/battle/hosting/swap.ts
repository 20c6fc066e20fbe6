import { gameconf } from '#proto';
import type { Account } from '../../account.ts';
import { pay } from '../../gains.ts';
import { itemInBag } from '../../possessions.ts';

const swapItem = ({ data }: Account) => itemInBag(data, gameconf.ItemType.ITShouQiKa);

/** A client without the item declines the swap of the first hand, also where it would be free. */
export const maySwap = (account: Account | undefined): boolean => !!account && !!swapItem(account);

/** Takes the item, unless he is a VIP; false if it isn't the one that he has for this. */
export function payForSwap(account: Account | undefined, itemId: number): boolean {
  if (!account || swapItem(account)?.item_id !== itemId) return false;
  if (!account.data.vip_info.active_time) pay(account, [{ Id: itemId, Count: 1 }]);
  return true;
}
