import { ItemDataMgr } from './itemDataMgr.ts';
import { JsonUtil } from './jsonUtil.ts';

/** What a draw can give: the things that its items stand for. A draw is known by the place of its row. */
export const thingsOfDraw = <Thing>(place: number, find: (id: number) => Thing | undefined): Thing[] =>
  (JsonUtil.rows('cards', 'DrawConfig')[place]?.IdList ?? []).flatMap(
    (item) => find(ItemDataMgr.getItemEffectId(item)) ?? [],
  );
