// What a player has for a time only: trials of heroes, skins and cards, titles, looks, the gods' token.
import { gameconf } from '#proto';
import type { Account, UserData } from './account.ts';
import { clearLadders } from './ladder.ts';
import { itemInBag, type Possession } from './possessions.ts';
import type { World } from './world.ts';

const { ITAvatarBorder, ITAvatarHead } = gameconf.ItemType;

/** Each of them leaves the player when its time is over, whether or not he is here then. */
export function awaitEnds(world: World, account: Account, records: Iterable<Possession>) {
  for (const record of records)
    if ('expire_time' in record && record.expire_time)
      world.clock.at(record.expire_time, () => endWhatIsOver(account, world.clock.now));
}

/** Removes the records that are over, and gives them. */
function takeOver<Record extends { expire_time: number }>(records: Record[], now: number): Record[] {
  const over = records.filter(({ expire_time }) => expire_time && expire_time <= now);
  for (const record of over) records.splice(records.indexOf(record), 1);
  return over;
}

/** Whatever hangs on them is told first: nobody then wears or plays what he no longer has. */
function endWhatIsOver(account: Account, now: number) {
  const { data, session } = account;
  const hero_id = takeOver(data.heros, now).map((hero) => hero.hero_id);
  const skin_id = takeOver(data.skins, now).map((skin) => skin.skin_id);
  const build_card_id = takeOver(data.build_cards, now).map((card) => card.card_id);
  const title_id = takeOver(data.title, now).map(({ id }) => id);
  const item_id = takeOver(data.items, now).map((item) => item.item_id);

  if (takeOff(data, title_id, item_id)) session?.send('CNotifyUpdateUserBaseInfo', { user_info: data.user });
  const wearers = data.heros.filter((hero) => skin_id.includes(hero.skin_id));
  for (const hero of wearers) hero.skin_id = 0;
  if (wearers.length) session?.send('CNotifyUpdateHeroCard', { hero: wearers });
  const decks = data.deck_data.decks.filter(({ cards }) => cards.some((id) => build_card_id.includes(id)));
  for (const deck of decks) deck.cards = deck.cards.filter((id) => !build_card_id.includes(id));
  // One by one: the client then keeps the record that its editor holds.
  for (const deck of decks) session?.send('CNotifyUpdateDeck', { decks: [deck] });
  clearLadders(account);

  if (hero_id.length) session?.send('CNotifyDeleteHeroCard', { hero_id });
  if (skin_id.length) session?.send('CNotifyDeleteSkin', { skin_id });
  if (build_card_id.length) session?.send('CNotifyDeleteBuildCard', { build_card_id });
  if (title_id.length) session?.send('CNotifyDeleteTitle', { title_id });
  if (item_id.length) session?.send('CNotifyDeleteItem', { item_id });
}

/** Instead of a head or border that is gone the player wears the first that he had. Tells whether he wore any of them. */
function takeOff(data: UserData, titles: readonly number[], items: readonly number[]): boolean {
  const { user } = data;
  const { head_item_id = 0, head_border_item_id = 0 } = user.avatar_data ?? {};
  const [title, head, border] = [
    titles.includes(user.title_id),
    items.includes(head_item_id),
    items.includes(head_border_item_id),
  ];
  if (title) user.title_id = 0;
  if (user.avatar_data && head) user.avatar_data.head_item_id = itemInBag(data, ITAvatarHead)?.item_id ?? 0;
  if (user.avatar_data && border) user.avatar_data.head_border_item_id = itemInBag(data, ITAvatarBorder)?.item_id ?? 0;
  return title || head || border;
}
