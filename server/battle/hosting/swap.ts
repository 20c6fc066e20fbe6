import { gameconf } from '#proto';
import type { Account } from '../../account.ts';
import { pay } from '../../gains.ts';
import { itemInBag } from '../../possessions.ts';
import type { Move } from '../match.ts';

const swapItem = ({ data }: Account) => itemInBag(data, gameconf.ItemType.ITShouQiKa);

/** A client without the item declines the swap of the first hand, also where it would be free. */
export const maySwap = (account: Account | undefined): boolean => !!account && !!swapItem(account);

/** Takes the price if an accepted move was the swap: the answer that names the item. */
export function payForSwap(account: Account, move: Move) {
  const item = swapItem(account);
  if (!item || move.name !== 'CReqOperate' || move.fields.datas[0] !== item.item_id) return;
  if (!account.data.vip_info.active_time) pay(account, [{ Id: item.item_id, Count: 1 }]);
}
