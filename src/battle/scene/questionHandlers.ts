/*
 * Receives the server's questions and turns those meant for the player into a spell that he
 * operates, a window or an automatic refusal. Nearly all of them pass through waitFor, which
 * starts the countdown of whichever role is asked and gives back a role only for the player, so
 * its result decides whether more is to be done. Handlers then prepare a spell and hand it to
 * BattleMgr. The one state that outlives a question is the delayed refusal, which has to be
 * dropped as soon as that question is over.
 */
import { device } from '#engine';
import { gameconf, logicmsg, ProtoBufId } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { OperateType } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { RoleData } from '../model/roleData.ts';
import { AskCancelCard, AskChooseCard, AskDyingHelp, AskSwitchCard } from '../spells/ruleOperations.ts';
import type { Spell } from '../spells/spell.ts';
import { SpellMaps } from '../spells/spellMaps.ts';
import { type BattleStage, listen, nameOf, roleOf, spellOf } from './battleStage.ts';
import { playSpellAnimate } from './spellAnimate.ts';
import { updateGameCards } from './zones.ts';

const Mark = logicmsg.CNotifyTriggerSpell_Mark;

/** Seconds. By chance, so that the others can't tell from the delay what the player holds. */
const REFUSAL = { least: 0.5, spread: 2 };

/** Shows whom the server waits for, and turns a question to the player into his current operation. */
export class QuestionHandlers {
  /**
   * Made at the first discard and used again for later ones, so everything that differs between
   * them is set anew each time.
   */
  private _discardSpell: Spell | undefined;

  constructor(private readonly stage: BattleStage) {
    listen(stage.scene, this, {
      [ProtoBufId.LOGICMSG_CNOTIFYPHASEWAIT]: this.onNotifyphasewait,
      [ProtoBufId.LOGICMSG_CASKOPERATE]: this.onAskOperate,
      [ProtoBufId.LOGICMSG_CASKCHOOSECARD]: this.onAskChooseCard,
      [ProtoBufId.LOGICMSG_CASKCHOOSEUSECARD]: this.onAskChooseUseCard,
      [ProtoBufId.LOGICMSG_CASKCANCELCARDEFFECT]: this.onAskCancelCardEffect,
      [ProtoBufId.LOGICMSG_CASKDYINGHELP]: this.onDyinghelp,
      [ProtoBufId.LOGICMSG_CNOTIFYTRIGGERSPELL]: this.onNotifyTriggerSpell,
      [ProtoBufId.LOGICMSG_CNOTIFYREMOVETIMEBAR]: this.onRemoveTimebar,
      [ProtoBufId.CMSG_CNOTIFYGAMEOVER]: this.dropRefusal,
    });
    // Ending the current operation also settles the question, so a refusal that is still waiting
    // must not go out afterwards.
    stage.battle.on('endOperate', this.dropRefusal, this);
  }

  /** Starts a role's countdown. Gives the role if it is the player's. */
  private waitFor(roleId: number, seconds = 0, isSkipped = false): RoleData | undefined {
    // An unknown role gives undefined and starts no countdown, just as if somebody else had been
    // asked.
    const role = roleOf(roleId);
    role?.timebar?.showCountDown(seconds, isSkipped);
    if (!role?.isSelf) return undefined;
    // A new question to the player makes an older refusal stale. Callers that schedule a refusal
    // must do so after this, or it would be dropped here.
    this.dropRefusal();
    return role;
  }

  private onRemoveTimebar({ remove_all, role_id }: logicmsg.CNotifyRemoveTimeBar) {
    // Roles that can't be found are skipped. If the player's own bar goes, his question is over as
    // well.
    for (const role of remove_all ? BattleMgr.roles : role_id.map(roleOf)) {
      if (role?.isSelf) this.dropRefusal();
      role?.timebar?.hide();
    }
  }

  private onNotifyphasewait(wait: logicmsg.CNotifyPhaseWait) {
    // Happens for the phase of any role, and before the player's own phase is started below, since
    // it would otherwise end what that has just begun.
    BattleMgr.endOperate();
    BattleMgr.operateType = OperateType.combo;
    BattleMgr.lastUseCard = undefined;
    const self = this.waitFor(wait.role_id, wait.wait_time);
    // Done for whichever role is waited for, not only for the player.
    roleOf(wait.role_id)?.updateDuelData(wait.result, wait.target_id);
    if (self && wait.type === logicmsg.CNotifyPhaseWait_Type.PLAY_CARD) BattleMgr.startActive();
    if (self && wait.type === logicmsg.CNotifyPhaseWait_Type.DISCARD) this.startDiscard(wait);
  }

  private startDiscard({ role_id, discarded_ids, not_discard_ids, discard_count }: logicmsg.CNotifyPhaseWait) {
    // These cards have already been discarded, so they move from the hand to the stack before the
    // player is asked for more.
    if (discarded_ids.length) {
      this.stage.operateArea.removeCardByIds(discarded_ids);
      this.stage.stackCardArea.addCardIds(discarded_ids);
    }
    this._discardSpell ??= SpellMaps.createSpell(SpellMaps.DISCARD, role_id);
    const discard = this._discardSpell;
    discard.invalidCardIds = not_discard_ids;
    if (discard.cardFilter) {
      // With a discard_count of 3 the filter takes one, two or three cards, so the player needn't
      // pick all of them at once.
      discard.cardFilter.targetCntMin = 1;
      discard.cardFilter.targetCntMax = discard_count;
    }
    BattleMgr.startSpellOperate(discard);
  }

  private onAskOperate(ask: logicmsg.CAskOperate) {
    const { SPELL, COMMON } = logicmsg.CAskOperate_OperateType;
    // Several roles can be asked at the same time. Each gets its countdown, but only the player's
    // own entry goes on to an operation.
    for (const roleId of ask.wait_role) {
      const self = this.waitFor(roleId, ask.wait_data?.wait_time);
      if (!self) continue;
      BattleMgr.isActive = false;
      BattleMgr.operateType = OperateType.duel;
      // A question of any other kind leaves the player with the countdown and no operation.
      if (ask.opt_type === SPELL) askSpell(self, ask);
      if (ask.opt_type === COMMON && ask.ask_type === logicmsg.CAskOperate_CommonAskType.SHOU_QI_KA) offerSwap(self);
    }
  }

  private onAskChooseCard(ask: logicmsg.CAskChooseCard) {
    const { datas, wait_role, spell_id } = ask;
    // The cards are brought up to date before the window, the choice or the animation below can
    // read them.
    for (const { cards } of datas) updateGameCards(cards);
    BattleMgr.endOperate();
    BattleMgr.operateType = OperateType.combo;
    // Only the first zone decides whose cards these are. Without any data, zone 0 is looked up.
    const owner = BattleMgr.getRoleIdByZone(datas[0]?.zone_id ?? 0);
    const { selfRole } = BattleMgr;
    // Cards that aren't the player's own are chosen in a window, while his own are chosen in place
    // through an operation.
    if (selfRole?.id === wait_role && owner !== wait_role) {
      // The window has a countdown of its own.
      const spell = spellOf(selfRole, spell_id);
      // The spell may deal with the question itself, and then no window is opened.
      if (!spell.canResponseAskChooseCard(ask)) WinMgr.openSelectCard(ask, spell);
    } else if (this.waitFor(wait_role, ask.wait_time?.wait_time)) {
      const choice = new AskChooseCard(undefined, wait_role);
      choice.parseAskData(ask);
      choice.canCancel = ask.can_cancel;
      BattleMgr.startSpellOperate(choice);
    }

    const caster = roleOf(ask.spell_caster_id);
    // The animation runs from the caster to the owner, so it is left out if either is unknown. It
    // plays for everybody's question.
    if (!caster || !owner) return;
    playSpellAnimate(this.stage, gameconf.ClientAnimationType.CATAskChooseCard, caster.id, [owner], {
      spell: spellOf(caster, spell_id),
      cardId: ask.src_card_ids[0],
    });
  }

  private onAskChooseUseCard(ask: logicmsg.CAskChooseUseCard) {
    const [card] = ask.cards;
    // Goes out whoever is asked, before the check that ends the method for other roles.
    this.stage.battle.emit('CAskChooseUseCard', ask);
    // The order matters: waitFor runs first, so the countdown starts even when the question brings
    // no card.
    if (!this.waitFor(ask.wait_role, ask.wait_time?.wait_time) || !card) return;
    BattleMgr.endOperate();
    BattleMgr.operateType = OperateType.afterDuel;
    // The spell comes from the card's template. Without a known template its id is 0.
    const spell = SpellMaps.createSpell(CardDataMgr.GetCardTmplData(card.template_id)?.SpellId ?? 0);
    spell.roleId = ask.wait_role;
    spell.cardId = card.id;
    spell.canCancel = ask.can_cancel;
    BattleMgr.startSpellOperate(spell);
  }

  private onAskCancelCardEffect(ask: logicmsg.CAskCancelCardEffect) {
    // The player is asked if he has turned off skipping or holds a fitting card. With neither, the
    // count of 0 makes this false and the refusal is sent for him.
    const wantsToBeAsked = GameCore.disableAutoSkip || BattleMgr.selfRole?.getHandcardCountBySpellId(SpellMaps.JINZHI);
    for (const { role_id } of ask.waits) {
      // Only the player's own countdown can be marked as skipped; for other roles the third
      // argument is false.
      if (!this.waitFor(role_id, ask.wait_time, BattleMgr.isSelf(role_id) && !wantsToBeAsked)) continue;
      // When he isn't asked, a random value of 0.5 delays the refusal by 0.5 + 2 * 0.5 = 1.5
      // seconds.
      if (wantsToBeAsked) {
        const forbid = new AskCancelCard(undefined, role_id);
        forbid.parseAskData(ask);
        BattleMgr.startSpellOperate(forbid);
      } else this.stage.scene.scheduleOnce(this.refuse, REFUSAL.least + REFUSAL.spread * device.random());
    }
  }

  /**
   * Kept as one function for the life of the object, because unschedule has to be given the same
   * function that was scheduled.
   */
  private readonly refuse = () => WebSocketMgr.instance.ReqCancel(BattleMgr.selfRoleId);
  /** Once its question is over, the refusal would decline something else. */
  private dropRefusal() {
    this.stage.scene.unschedule(this.refuse);
  }

  private onDyinghelp({ wait_role_id, wait_time, target_id, card_spell, is_first }: logicmsg.CAskDyingHelp) {
    // Without a known role the whole message is ignored, including the line about the dying one.
    if (!roleOf(wait_role_id)) return;
    const self = this.waitFor(wait_role_id, wait_time);
    // Applies whoever is asked for help: the player's active play stops until the matter is
    // settled.
    BattleMgr.isActive = false;
    if (self) {
      BattleMgr.endOperate();
      const help = new AskDyingHelp(undefined, self.id);
      help.parseAskData(card_spell, target_id);
      BattleMgr.startSpellOperate(help);
    }
    // The same dying role can lead to a question for one role after another. Only the first of
    // them writes the record, so it isn't repeated.
    const dying = is_first && roleOf(target_id);
    if (!dying) return;
    const text = StringUtils.Format(words_ch.dying_actionInfo, dying.heroNameDesc, dying.hp);
    GameCore.addActionInfo(text);
    this.stage.battleInfo?.addRecord(target_id, text);
  }

  private onNotifyTriggerSpell({ wait_role_id, wait_time, datas }: logicmsg.CNotifyTriggerSpell) {
    const self = this.waitFor(wait_role_id, wait_time);
    // Comes before the trigger is started, so that it ends the old operation and not the new one.
    BattleMgr.endOperate();
    // A single spell is started directly. Two or more become a menu for the player and a line of
    // text for everybody, and an empty list only runs the countdown.
    if (self && datas.length === 1) BattleMgr.startTriggerSpell(triggered(self, datas[0]));
    if (datas.length < 2) return;

    if (self) {
      // An entry may name another role as the spell's holder; if that role isn't found, the player
      // stands in.
      const spells = datas.map((entry) => triggered(roleOf(entry.role_id) ?? self, entry));
      const options = spells.map((spell) => ({ spell, label: spell.spellName }));
      this.stage.battle.emit('multiSelect', options);
    }
    // A spell without data is shown by its number, so id 123 becomes 【123】.
    const names = datas
      .map(({ spell_id }) => `【${SpellDataMgr.getSpellData(spell_id)?.Name ?? spell_id}】`)
      .join('，');
    GameCore.addActionInfo(StringUtils.Format(words_ch.triggerMultiSpell_actionInfo, nameOf(wait_role_id), names));
  }
}

function askSpell(self: RoleData, ask: logicmsg.CAskOperate) {
  const spell = spellOf(self, ask.spell_id);
  spell.canCancel = ask.can_cancel;
  // The spell must know the question's data before it is offered the question in the next step. If
  // it answers by itself, no operation is started.
  spell.parseAskData(ask.datas, ask.ask_type, ask.spell_caster_id);
  // Forced: a question that is repeated after a refusal finds its spell still the current one.
  if (!spell.responseAskoperate(ask)) BattleMgr.startSpellOperate(spell, undefined, true);
}

/** The first hand can be swapped for an item. */
function offerSwap(self: RoleData) {
  const item = BattleMgr.getSwitchCardItem();
  // Without an item to pay with, the offer is declined at once and the server needn't wait for the
  // time to run out.
  if (!item || !UserDataMgr.getItemCount(item.Id)) return WebSocketMgr.instance.ReqCancel(self.id);
  const swap = new AskSwitchCard(undefined, self.id);
  swap.canCancel = true;
  BattleMgr.startSpellOperate(swap);
}

function triggered(role: RoleData, entry: logicmsg.CNotifyTriggerSpell_Data): Spell {
  const spell = spellOf(role, entry.spell_id);
  spell.parseTriggerData(entry);
  // The marks are single bits and are tested one by one, so they can be combined. A mark of 0
  // gives a spell that can be cancelled and has neither of the two flags below.
  spell.canCancel = !(entry.mark & Mark.CAN_NOT_CANCEL);
  spell.needFaceupWhenTrigger = !!(entry.mark & Mark.FACE_DOWN);
  spell.isPassiveWhenTrigger = !!(entry.mark & Mark.PASSIVE);
  return spell;
}
