/*
 * Checks the reasons for a lock in order: a closed map first, then a predecessor not yet finished.
 * Callers can use the text itself as the flag.
 */
import type { OuterGodsExpelMapConf } from '#src/data/config/sheets/wsqz.ts';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';

/** Why a map can't be played; empty if it can. */
export function lockOf({ IsOpen, PreMapId }: OuterGodsExpelMapConf): string {
  if (!IsOpen) return words_ch.map_closed;
  // Without a predecessor, or with one finished at least once, the map is open.
  if (!PreMapId || UserDataMgr.wsqzData.getMapFinisheTimes(PreMapId)) return '';
  return StringUtils.Format(words_ch.map_unlock_prompt, WSQZDataMgr.getMapData(PreMapId)?.Name ?? '');
}
