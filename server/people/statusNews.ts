import { gamedef } from '#proto';
import type { World } from '../world.ts';
import { listWith } from './friendship.ts';
import { statusOf } from './people.ts';

const { USER_GAME_STATUS_OFFLINE: OFFLINE } = gamedef.UserGameStatus;

/** Tells of everybody who has begun to do something else, to those who have him in a list. */
export function tellStatuses({ accounts, clock }: World) {
  for (const account of accounts.values()) {
    const user_status = statusOf(account);
    if (user_status === (account.toldStatus ?? OFFLINE)) continue;
    account.toldStatus = user_status;
    if (user_status === OFFLINE) account.lastSeen = clock.now;
    const { user_id } = account.data.user;
    const news = { datas: [{ user_id, user_status, last_offline_time: account.lastSeen }] };
    for (const other of accounts.values())
      if (listWith(other, user_id)) other.session?.send('CNotifyUpdateFriendGameStatus', news);
  }
}
