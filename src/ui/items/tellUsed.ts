/*
 * Turns the answer to a used item into a line of action info with its quality colour, name and
 * count.
 */
import type { cmsg } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { lookOf, qualityHexOf } from './itemLook.ts';

/** Says that an item has been used. */
export function tellUsed({ item_id, count }: cmsg.CRespUseItem) {
  GameCore.addActionInfo(StringUtils.Format(words_ch.use_success, qualityHexOf(item_id), lookOf(item_id).name, count));
}
