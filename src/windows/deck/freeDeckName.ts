import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

/** The wanted name of a new deck; if one of the hero's bears it, with the next number that is free. */
export function freeDeckName(heroId: number, wanted: string): string {
  const taken = UserDataMgr.deckData.getHeroDeck(heroId, false)?.map(ViewUtil.getDeckName) ?? [];
  const stem = wanted.replace(/\d+$/, '');
  let number = Number(wanted.slice(stem.length)) || 1;
  let name = wanted;
  while (taken.includes(name)) name = `${stem}${++number}`;
  return name;
}
