// How often a player has used today what is free only so many times a day.
import type { gamedef } from '#proto';
import type { Account } from './account.ts';

type Counter = gamedef.UserCounterType;

export const usesOf = ({ usedToday }: Account, counter: Counter): number => usedToday[counter] ?? 0;

export function countUse(account: Account, counter: Counter) {
  account.usedToday[counter] = usesOf(account, counter) + 1;
  account.session?.send('CNotifyUpdateUserCounter', { value: { [counter]: account.usedToday[counter] } });
}
