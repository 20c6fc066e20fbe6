// What the views of the identity mode say of figures.
import type { RoleData } from '#src/battle/model/roleData.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';

export const winText = (figure: number) =>
  StringUtils.Format(words_ch.zszb_win_desc, findWord(`figure_win_${figure}`) ?? '');

export const figureSpellText = (spellId: number) =>
  StringUtils.Format(words_ch.zszb_figurespell, SpellDataMgr.getSpellPromptData(spellId)?.Desc ?? '');

/** Empty without a role. */
export const seatText = (role: RoleData | undefined) => (role ? `${role.fixedViewSeat}${words_ch.seatDesc}` : '');
