/*
 * Works out what the button bar shows, as plain data, without touching a node or changing the
 * battle. currentFace goes through the battle's state in a fixed order and the first match wins:
 * the question about ending, the operation under way, the offered trigger, then free play.
 * optionsFace builds a list of choices, for an operation here or for a caller with options of its
 * own.
 */
import { gameconf } from '#proto';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { SelectOption } from '../../model/battleBus.ts';
import { BattleMgr } from '../../model/battleMgr.ts';
import type { Spell } from '../../spells/spell.ts';

/** What the button bar shows; what is left out isn't there. */
export type BarFace = {
  prompt?: string;
  /** Which of the two can be pressed. */
  buttons?: { confirm: boolean; cancel: boolean };
  /** Whether free play can be ended. */
  canEnd?: boolean;
  options?: readonly SelectOption[];
};

/**
 * An empty text stays empty instead of becoming tags round nothing.
 */
const getHtmlPrompt = (text: string) =>
  text && `<color=#ece7d7><outline color=#151a2e width=1>${text}</outline></color>`;

/** Free play, and nothing to play. */
export const isIdle = () =>
  BattleMgr.isActive &&
  !BattleMgr.activeSpellCount &&
  !(BattleMgr.endOperateConfirm || BattleMgr.lastOperateSpell || BattleMgr.lastTriggerSpell);

/**
 * With canCancel, two options become three. The last has only a label, without spell or data, and
 * the caller's array stays unchanged.
 */
export function optionsFace(options: readonly SelectOption[], canCancel = false, prompt = ''): BarFace {
  return {
    prompt: getHtmlPrompt(prompt || words_ch.multSelect_prompt),
    options: canCancel ? [...options, { label: words_ch.cancel }] : options,
  };
}

/** For the present state of the battle. */
export function currentFace(): BarFace {
  const { isActive, lastOperateSpell, lastTriggerSpell: trigger } = BattleMgr;
  if (BattleMgr.endOperateConfirm)
    return { prompt: getHtmlPrompt(endComboQuestion()), buttons: { confirm: true, cancel: true } };
  const canEnd = isActive && BattleMgr.activeSpellCount > 0;
  if (lastOperateSpell) return operationFace(lastOperateSpell, canEnd);
  if (trigger)
    return {
      prompt: getHtmlPrompt(trigger.promptTrigger),
      buttons: { confirm: true, cancel: trigger.canCancel },
      canEnd,
    };
  if (!isActive) return {};
  // The state that isIdle tests for: the bar then ends free play by itself, so there is nothing to
  // press.
  if (!canEnd) return { prompt: getHtmlPrompt(words_ch.auto_endcombo) };
  const isCombo = !BattleMgr.isDuijue || BattleMgr.selfRole?.isInCombo;
  const prompt = isCombo ? words_ch.phase_combo_prompt : words_ch.phase_playcard;
  return { prompt, buttons: { confirm: false, cancel: false }, canEnd };
}

function operationFace(spell: Spell, canEnd: boolean): BarFace {
  const prompt = spell.isAskOperate ? spell.promptAsking : getHtmlPrompt(spell.promptOperating);
  const options = spell.operateDataWhenComplete;
  // What an earlier question forbade says nothing about free play.
  const canCancel = BattleMgr.isActive || spell.canCancel;
  // Options replace both buttons, so cancelling moves into the list, and the end button is left
  // out.
  if (options?.length) return optionsFace(options, canCancel, prompt);
  return { prompt, buttons: { confirm: spell.selectComplete, cancel: canCancel }, canEnd };
}

function endComboQuestion(): string {
  const role = BattleMgr.selfRole;
  const attack = (id: number) => StringUtils.Format(words_ch.end_combo_confirm_win, BattleMgr.getRolesName([id]));
  // Without a win the question is empty, and both buttons stand without a prompt.
  if (BattleMgr.isDuijue) return role?.pkIsWin ? attack(role.pkTargetId) : '';
  return role?.duelResult === gameconf.DuelResultType.DRTWin
    ? attack(role.duelTargetId)
    : words_ch.end_combo_confirm_other;
}
