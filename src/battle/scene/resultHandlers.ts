/*
 * Turns battle messages about outcomes into three things: new values in the role model, pictures
 * and sounds on the stage, and lines in the action info and the battle record. The constructor
 * ties each message to one handler, and a handler looks its role up by id before it touches it.
 * The model is written first, so that texts and animations read the new values. Where a picture
 * must end before play goes on, the handler takes a hold on further messages and gives the release
 * function to battleInfo, or pauses them for a fixed time.
 */
import { gameconf, logicmsg, ProtoBufId } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { PKResultType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { holdMessages, pauseMessages } from '../model/holdMessages.ts';
import type { RoleData } from '../model/roleData.ts';
import { SpellMaps } from '../spells/spellMaps.ts';
import { type BattleStage, listen, nameOf, roleOf, spellOf } from './battleStage.ts';
import { playSpellAnimate } from './spellAnimate.ts';
import { playCardDub } from './useHandlers.ts';
import { updateGameCards } from './zones.ts';

const { DuelResultType } = gameconf;
const OptType = logicmsg.CNotifyOperateResult_OptType;

/** The kind of a spell's result that the spell itself reads. */
const FOR_THE_SPELL = 1;
/** For two cards to be compared before the worse one hurts. */
const COMPARING_SECONDS = 0.6;

type Duellist = logicmsg.CNotifyDuelResult_Data;

/**
 * The sign of change_hp picks the pattern, and a loss is "hurt" only with a damage type other than
 * 0: -2 with a type gives recordHurt and the number 2, -2 without one gives recordHpLose. The
 * remaining hit points come from role.hp, so onUpdateHp must have stored the new value before it
 * calls this.
 */
function hpText(role: RoleData, { change_hp, damage_type }: logicmsg.CNotifyUpdateHp): string {
  const lossPattern = damage_type ? words_ch.recordHurt : words_ch.recordHpLose;
  const pattern = change_hp > 0 ? words_ch.recordHpAdd : lossPattern;
  const text = StringUtils.Format(
    pattern,
    role.heroNameDesc,
    Math.abs(change_hp),
    findWord(`damage_${damage_type}`) ?? '',
  );
  return role.hero_id && !role.isBoss ? text + StringUtils.Format(words_ch.recordHpInfo, role.hp) : text;
}

/**
 * The winner is named first. A result is told from the side of the first argument: if A is passed
 * first and has lost to B, the names are turned round to B, A.
 */
function duelText(one: Duellist, other: Duellist): string {
  const names = [nameOf(one.roleId), nameOf(other.roleId)];
  if (one.result === DuelResultType.DRTDraw) return StringUtils.Format(words_ch.duel_draw_Info, ...names);
  return StringUtils.Format(
    words_ch.duelResult_Info,
    ...(one.result === DuelResultType.DRTWin ? names : names.reverse()),
  );
}

/** None, 0, for an attack between two others. */
function stampOf({ role_id, dest_role_id, is_win }: logicmsg.CNotifyUpdatePKResultData): PKResultType | 0 {
  // is_win speaks for the attacker, role_id. For the one attacked it is therefore read the other
  // way round: with is_win true, he gets Defense_lose.
  if (BattleMgr.isSelf(role_id)) return is_win ? PKResultType.Atk_win : PKResultType.Atk_lose;
  if (BattleMgr.isSelf(dest_role_id)) return is_win ? PKResultType.Defense_lose : PKResultType.Defense_win;
  return 0;
}

/** What comes of it all: hit points, judgements, duels, attacks and operations. */
export class ResultHandlers {
  constructor(private readonly stage: BattleStage) {
    listen(stage.scene, this, {
      [ProtoBufId.LOGICMSG_CNOTIFYUPDATEHP]: this.onUpdateHp,
      [ProtoBufId.LOGICMSG_CNOTIFYJUDGERESULT]: this.onNotifyJudgeResult,
      [ProtoBufId.LOGICMSG_CNOTIFYDUELRESULT]: this.onShowResult,
      [ProtoBufId.LOGICMSG_CNOTIFYUPDATEPKRESULTDATA]: this.onNotifyPkResult,
      [ProtoBufId.LOGICMSG_CNOTIFYOPERATERESULT]: this.onNotifyOperateResult,
    });
  }

  private onUpdateHp(update: logicmsg.CNotifyUpdateHp) {
    const { src_role_id, change_hp, spell_id } = update;
    const role = roleOf(update.role_id);
    if (!role) return;
    // mark is a set of bits, so it is tested with & and not compared. With this bit set, cur_hp
    // goes into hpLost and role.hp stays as it was.
    if (update.mark & logicmsg.CNotifyUpdateHp_Mark.MARK_LOST_HP) role.hpLost = update.cur_hp;
    else role.hp = update.cur_hp;

    // A loss first shows where it came from, and the hurt follows when that animation calls done.
    // The model and the texts below do not wait for it. A change of 0 takes the other branch, like
    // a gain.
    if (change_hp < 0) {
      const source = roleOf(src_role_id);
      playSpellAnimate(this.stage, gameconf.ClientAnimationType.CATHPDamage, src_role_id, [role.id], {
        spell: source && spell_id ? spellOf(source, spell_id) : undefined,
        cardId: update.card_id,
        done: () => this.playHurt(role, update),
      });
    } else if (spell_id !== SpellMaps.HUANGJINPINGGUO_UNDEAD && role.heroCardNode)
      this.stage.animateMgr.playHpAdd(role.heroCardNode, change_hp, spell_id);

    const text = hpText(role, update);
    GameCore.addActionInfo(text);
    this.stage.battleInfo?.addRecordUpdateHp(src_role_id, role.id, text);
  }

  /**
   * A role without a card on the table skips the stage animation, but its own reaction still runs.
   */
  private playHurt(role: RoleData, { change_hp, damage_type }: logicmsg.CNotifyUpdateHp) {
    if (role.heroCardNode) this.stage.animateMgr.playHurt(role.heroCardNode, change_hp, damage_type);
    role.playHurt();
  }

  private onNotifyJudgeResult(judgement: logicmsg.CNotifyJudgeResult) {
    const [card] = updateGameCards([judgement.card]);
    const role = roleOf(judgement.role_id);
    const spell = role && spellOf(role, judgement.spell_id);
    // The action info needs a known role, a known spell and a success. The record and the event
    // below go out for each judgement, even when role or spell is undefined.
    if (spell && judgement.result === logicmsg.JudgeResultType.JudgeResultTypeSuccess) {
      const parts = [role.heroNameDesc, spell.spellName, words_ch.judgeResult_1, spell.PromptJudgeEffect ?? ''];
      GameCore.addActionInfo(StringUtils.Format(words_ch.judegeResult_Info, ...parts));
    }
    this.stage.battleInfo?.addRecordJudgeCard(role, card, spell);
    this.stage.battle.emit(BattleMgr.NOTIFY_JUDGERESULT, judgement);
  }

  private onShowResult({ data }: logicmsg.CNotifyDuelResult) {
    // The duel area hears this message next, and turns these cards over.
    updateGameCards(data.map(({ card }) => card));
    // Duels are told in the order of their group number. The comparer is needed because a plain
    // sort compares as text and would put 10 before 2.
    const groupIds = [...new Set(data.map(({ groupId }) => groupId))].sort((a, b) => a - b);
    for (const id of groupIds) {
      const pair = data.filter(({ groupId }) => groupId === id);
      if (pair.length !== 2) continue;
      // Puts the player himself first if he is in the pair, whichever way round the data came. If
      // he is not, the order stays and the duel gets only a line of text.
      const [own, other] = BattleMgr.isSelf(pair[1].roleId) ? pair.toReversed() : pair;
      if (BattleMgr.isSelf(own.roleId)) {
        BattleMgr.selfRole?.updateDuelData(own.result, other.roleId);
        // The hold is taken inside the argument list on purpose of order: without battleInfo the
        // optional call is skipped together with its arguments, so no hold is taken that nobody
        // could release.
        this.stage.battleInfo?.playMyDuelResult(own.result, holdMessages());
      } else GameCore.addActionInfo(duelText(own, other));
    }
  }

  private onNotifyPkResult(result: logicmsg.CNotifyUpdatePKResultData) {
    const { battleInfo } = this.stage;
    const { is_win } = result;
    const role = roleOf(result.role_id);
    if (!role) return;
    // A reset clears the role's data and ends here, with no record, combo or stamp.
    if (result.update_type === logicmsg.CNotifyUpdatePKResultData_UpdateType.RESET) return role.updatePkData(false, 0);
    role.updatePkData(is_win, result.dest_role_id);
    if (role.isSelf) battleInfo?.showComboStatu(is_win);
    if (is_win) battleInfo?.addRecord(role.id, StringUtils.Format(words_ch.recordStartCombo, role.heroNameDesc));
    // For an attack between two others the stamp is 0, yet the call is still made, and it gets the
    // release of the hold.
    battleInfo?.playPKResult(stampOf(result), holdMessages());
  }

  private onNotifyOperateResult(result: logicmsg.CNotifyOperateResult) {
    const role = roleOf(result.opt_role_id);
    // An empty datas counts as 0, which keeps the dub below silent.
    const [count = 0] = result.datas;
    switch (result.opt_type) {
      case OptType.VIRTUAL_PK_CARD:
        return this.stage.stackCardArea.addVirtualCard(count, CardDataMgr.FANGYU_TMPLID);
      case OptType.REVENGE:
        return this.stage.scene.handleRevenge?.(result);
      case OptType.FANG_SHOU_CARD_COUNT:
        return role && count > 0 && playCardDub(role, SpellMaps.FANGYU);
      case OptType.SPELL:
        // Another player's result would start his operation here.
        if (!role?.isSelf || result.spell_opt_type !== FOR_THE_SPELL) return;
        return spellOf(role, result.spell_id).parseOperateResult(result);
      case OptType.JUE_DOU_CARD_SELECT_CARD:
      case OptType.JUE_DOU_CARD_RESULT:
        // Both kinds update the window, and the flag tells it whether this is the result. Only the
        // result then pauses the messages, after the window has been given its cards.
        WinMgr.updateDuelCardWin(result, result.opt_type === OptType.JUE_DOU_CARD_RESULT);
        if (result.opt_type === OptType.JUE_DOU_CARD_RESULT) pauseMessages(this.stage.scene, COMPARING_SECONDS);
    }
  }
}
