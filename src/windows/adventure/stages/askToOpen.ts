/*
 * Calls open at once if the event has no price. Otherwise it puts the price and the kind of event
 * into a question and leaves the call to askFirst.
 */
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import type { OuterGodsExpelEventConf } from '#src/data/config/sheets/wsqz.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';

/** Opens an event of the map, after a question if it costs something. */
export function askToOpen({ EventType, ItemReq: price }: OuterGodsExpelEventConf, open: () => void) {
  if (!price?.length) return open();
  // A type without a word of its own leaves that part blank.
  const kind = findWord(`wsqz_eventtype_name_${EventType}`) ?? '';
  const question = StringUtils.Format(words_ch.wsqz_openevent_confirm, ItemDataMgr.getItemReqDesc(price), kind);
  askFirst(question, open);
}
