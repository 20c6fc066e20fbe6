/*
 * Compares each account's present status and looks with what was last told and sends only the
 * differences. The memory is toldStatus and toldLooks on the account itself, so a pass in which
 * nothing has changed sends nothing. Status goes first: it sets lastSeen, which the looks message
 * then carries through personOf.
 */
import { gameconf, gamedef } from '#proto';
import type { Account } from '../account.ts';
import { itemInUse } from '../possessions.ts';
import type { World } from '../world.ts';
import { listWith } from './friendship.ts';
import { looksOf } from './looks.ts';
import { personOf, statusOf } from './people.ts';

const { USER_GAME_STATUS_OFFLINE: OFFLINE } = gamedef.UserGameStatus;

/** Tells what is new of each player to those who have him in a list, and his looks also to those who sit with him. */
export function tellNews(world: World) {
  for (const account of world.accounts.values()) {
    tellStatus(world, account);
    tellLooks(world, account);
  }
}

const knowing = ({ accounts }: World, userId: number) =>
  [...accounts.values()].filter((other) => other.session && listWith(other, userId));

function tellStatus(world: World, account: Account) {
  const user_status = statusOf(account);
  // An account of which nothing was told yet counts as offline, so one without a session sends
  // nothing and keeps its lastSeen.
  if (user_status === (account.toldStatus ?? OFFLINE)) return;
  account.toldStatus = user_status;
  if (user_status === OFFLINE) account.lastSeen = world.clock.now;
  const { user_id } = account.data.user;
  const news = { datas: [{ user_id, user_status, last_offline_time: account.lastSeen }] };
  for (const other of knowing(world, user_id)) other.session?.send('CNotifyUpdateFriendGameStatus', news);
}

function tellLooks(world: World, account: Account) {
  const { data, room, team } = account;
  const { user, vip_info } = data;
  const { user_id, nickname, gender, level, avatar_data, title_id } = user;
  // As a string, avatar_data is compared by content. The VIP time counts only as set or unset.
  const looks = JSON.stringify([
    nickname,
    gender,
    level,
    avatar_data,
    title_id,
    vip_info.level,
    !!vip_info.active_time,
    itemInUse(data, gameconf.ItemType.ITGameBorder)?.item_id,
  ]);
  if (looks === account.toldLooks) return;
  // The first pass only stores the looks; there is nothing earlier from which they could differ.
  const isNews = account.toldLooks !== undefined;
  account.toldLooks = looks;
  const person = isNews && personOf(world, user_id);
  if (!person) return;
  const news = { datas: [{ user_id, user_base_info: { ...person.info, user_status: person.status } }] };
  for (const other of knowing(world, user_id)) other.session?.send('CNotifyUpdateFriendUserInfo', news);
  room?.tell('CNotifyTableUserBaseInfo', { info: looksOf(account, room.mode) });
  team?.tellRecordOf(account);
}
