// The texts of a spell that are put together from its row of prompts and the state of the battle.
import type { logicmsg } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import type { SpellPrompt } from '#src/data/config/sheets/spell.ts';
import { OperateType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { BattleMgr } from '../model/battleMgr.ts';

/** Empty for a role that isn't in the battle. */
export const nameOfRole = (roleId: number): string => BattleMgr.getRoleById(roleId)?.heroNameDesc ?? '';

/** One half of a text of exactly two parts; any other text whole. */
export function halfOf(text: string | undefined, isSecond: boolean): string {
  const parts = text?.split(';') ?? [];
  return parts.length === 2 ? parts[Number(isSecond)] : (text ?? '');
}

/** The second half is for the hero to whom the spell belongs. */
export function forOwnHero(text: string | undefined, exclusiveHeroId: number | undefined): string {
  return exclusiveHeroId ? halfOf(text, BattleMgr.selfRole?.hero_id === exclusiveHeroId) : (text ?? '');
}

export function finishPrompt(row: SpellPrompt): string {
  const names = BattleMgr.selectedRolesname;
  if (BattleMgr.operateType === OperateType.afterDuel) return StringUtils.Format(row.FinishAfterDuel, names);
  const isPlainPlay = BattleMgr.isDuijue && !BattleMgr.selfRole?.isInCombo;
  const text = StringUtils.Format(forOwnHero(row.Finish, row.ExclusiveHeroId), names);
  return isPlainPlay ? text : words_ch.combo_operate_start + text;
}

export function cardUsedLine(row: SpellPrompt, { src_role_id, cards, targets }: logicmsg.CNotifyUseCard): string {
  const text = forOwnHero(row.Used, row.ExclusiveHeroId);
  const user = BattleMgr.getRoleById(src_role_id);
  const card = cards.length ? BattleMgr.getGamecardById(cards[0].id) : undefined;
  if (!text || !user || !card) return '';
  const cardName = CardDataMgr.getCardRichText(card);
  if (!targets.length) return StringUtils.Format(words_ch.recordUseCard, user.heroNameDesc, cardName);
  return StringUtils.Format(text, user.heroNameDesc, BattleMgr.getRolesName2(targets), cardName);
}

export function spellUsedLine(row: SpellPrompt, notice: logicmsg.CNotifyUseSpell, spellName: string): string {
  const { src_role_id, targets, effect_index } = notice;
  const user = BattleMgr.getRoleById(src_role_id)?.heroNameDesc;
  if (user === undefined) return '';
  const names = BattleMgr.getRolesName2(targets);
  if (row.Used) {
    const text = row.UsedSplit ? lineOfEffect(row.Used, effect_index) : forOwnHero(row.Used, row.ExclusiveHeroId);
    return StringUtils.Format(text, user, names);
  }
  const firstId = targets.at(0)?.target_id;
  if (firstId && firstId !== src_role_id)
    return StringUtils.Format(words_ch.recordUseSpellTarget, user, names, spellName);
  return StringUtils.Format(words_ch.recordUseSpell, user, spellName);
}

/** Only lines that a ";" closes count. */
function lineOfEffect(lines: string, index: number): string {
  return lines.split(';').slice(0, -1)[index] ?? lines;
}
