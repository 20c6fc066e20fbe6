/*
 * Carries messages about the state of a role into its RoleData and tells those parts of the screen
 * that depend on it. Most of the handlers are wrapped so that they get the role itself and are not
 * run when it is unknown. They change the model first and then emit a battle event, write a record
 * or start an animation, so that whoever reacts reads the new state. Two more handlers listen to
 * events of the battle itself, for changes of combo and attributes.
 */
import { gameconf, logicmsg, ProtoBufId } from '#proto';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { RoleData } from '../model/roleData.ts';
import { RoleTagMgr } from '../model/roleTagMgr.ts';
import { isKing } from '../model/sides.ts';
import { type BattleStage, listen, roleOf, tellUnknown } from './battleStage.ts';

const { PLAYER_STATE_AFK, PLAYER_STATE_TRUSTEESHIP } = logicmsg.PlayerState;
const NeedUpdate = logicmsg.CNotifyUpdateNeedCard_UpdateType;

/** Keeps the picture of each role current: spells, buffs, numbers, figure, life and connection. */
export class RoleStateHandlers {
  constructor(private readonly stage: BattleStage) {
    /** For a message that does nothing without its role. */
    const ofRole =
      <Message extends { role_id: number }>(handler: (role: RoleData, message: Message) => unknown) =>
      (message: Message) => {
        // The role is looked up when the message arrives and not when the handler is registered,
        // so a role created later is found. The methods are handed over unbound, hence
        // handler.call with this.
        const role = roleOf(message.role_id);
        if (role) handler.call(this, role, message);
      };
    listen(stage.scene, this, {
      [ProtoBufId.LOGICMSG_CNOTIFYSETSPELL]: ofRole(this.onAddSpell),
      [ProtoBufId.LOGICMSG_CNOTIFYADDSPELL]: ofRole(this.onAddSpell),
      [ProtoBufId.LOGICMSG_CNOTIFYREMOVESPELL]: ofRole(this.onRemoveSpell),
      [ProtoBufId.LOGICMSG_CNOTIFYUPDATESPELLDATA]: ofRole(this.onUpdateSpellData),
      [ProtoBufId.LOGICMSG_CNOTIFYROLEBUFFEFFECT]: (buff) => roleOf(buff.role_id)?.updateBuff(buff),
      [ProtoBufId.LOGICMSG_CNOTIFYPREVIEWSPELL]: ofRole(this.onNotifyPreviewSpell),
      [ProtoBufId.LOGICMSG_CNOTIFYREMOVEPREVIEWSPELL]: ofRole(this.onNotifyRemovePreviewSpell),
      [ProtoBufId.LOGICMSG_CNOTIFYUPDATEROLETAG]: ofRole(this.onNotifyUpdateRoleTag),
      [ProtoBufId.LOGICMSG_CNOTIFYUPDATEROLETAGS]: ofRole(this.onNotifyUpdateRoleTags),
      [ProtoBufId.LOGICMSG_CNOTIFYROLEFIGURE]: ofRole(this.onNotifyRoleFigure),
      [ProtoBufId.LOGICMSG_CNOTIFYROLEHEROSPIRIT]: (spirit) => roleOf(spirit.role_id)?.updateSpirit(spirit),
      [ProtoBufId.LOGICMSG_CNOTIFYALIVESTATE]: this.onAliveState,
      [ProtoBufId.LOGICMSG_CNOTIFYDEAD]: ofRole(this.onNotifyDead),
      [ProtoBufId.LOGICMSG_CNOTIFYPLAYERSTATE]: ofRole(this.onNotifyPlayerState),
      [ProtoBufId.LOGICMSG_CNOTIFYUPDATENEEDCARD]: ofRole(this.onNeedCard),
    });
    // These come from the battle as events with the role already in hand, so they need no lookup.
    stage.battle.on(BattleMgr.ROLE_COMBODATA_CHANGED, this.onComboChanged, this);
    stage.battle.on(BattleMgr.ROLE_ATTRICHANGED, this.onAttriChanged, this);
  }

  /** Setting spells takes none away either. */
  private onAddSpell(role: RoleData, { spells }: logicmsg.CNotifyAddSpell | logicmsg.CNotifySetSpell) {
    // A spell without a row is reported and one marked IsHide is passed over; neither stops the
    // loop. The check for spirit spells stands apart and runs for hidden and unknown ones too.
    for (const { spell_id } of spells) {
      const row = SpellDataMgr.getSpellData(spell_id);
      if (!row) tellUnknown('spell', spell_id);
      else if (!row.IsHide) role.addSpell(spell_id);
      if (SpellDataMgr.isSpiritSpell(spell_id)) this.stage.scene.addSpiritSpell?.(spell_id);
    }
    // Sent once, after the whole list is in. Here the event carries the spell records; on removal
    // it carries plain ids and a true as the sign of removal.
    if (role.isSelf) this.stage.battle.emit(BattleMgr.UPDATE_SPELL, spells);
  }

  private onRemoveSpell(role: RoleData, { spell_ids }: logicmsg.CNotifyRemoveSpell) {
    role.removeSpell(spell_ids);
    if (role.isSelf) this.stage.battle.emit(BattleMgr.UPDATE_SPELL, spell_ids, true);
  }

  private onUpdateSpellData(role: RoleData, data: logicmsg.CNotifyUpdateSpellData) {
    // The data must be stored before the event, which names only the spell and the role and leaves
    // the values to be read from there.
    role.setSpellUseData(data.spell_id, data);
    BattleMgr.emitSpellData(data.spell_id, role.id);
  }

  private onNotifyPreviewSpell(role: RoleData, { spell_ids }: logicmsg.CNotifyPreviewSpell) {
    // The ids are gathered first and the display is updated once for all of them.
    for (const id of spell_ids) role.addPreFaceUp(id);
    role.updatePrefaceup();
  }

  private onNotifyRemovePreviewSpell(role: RoleData, { spell_ids }: logicmsg.CNotifyRemovePreviewSpell) {
    for (const id of spell_ids) role.removePreFaceUp(id);
    role.updatePrefaceup();
  }

  private onNotifyUpdateRoleTag(role: RoleData, { tag, data }: logicmsg.CNotifyUpdateRoleTag) {
    RoleTagMgr.instance.updateByTag(role, tag, data);
  }

  private onNotifyUpdateRoleTags(role: RoleData, { value }: logicmsg.CNotifyUpdateRoleTags) {
    // Object.entries gives the keys as text, so "7" has to become 7 before it can serve as a tag.
    // The true marks these calls off from those for a single tag, which leave it out.
    for (const [tag, data] of Object.entries(value)) RoleTagMgr.instance.updateByTag(role, Number(tag), data, true);
  }

  private onNotifyRoleFigure(role: RoleData, { original_figure, figure }: logicmsg.CNotifyRoleFigure) {
    role.originFigure = original_figure;
    role.figure = figure;
    // The change is announced only when the role has become a king without having begun as one.
    // The figures are stored before this check, so they are right after a reconnect too, when the
    // announcement is left out.
    const hasInherited = figure !== original_figure && isKing(figure);
    if (!hasInherited || TableDataMgr.gameIsReconnect) return;
    const title = findWord(`ZSZB_FIGURE_${figure}`) ?? '';
    GameCore.addActionInfo(StringUtils.Format(words_ch.figure_jicheng, role.heroNameDesc, title));
    if (role.heroCard) this.stage.animateMgr.playFigureChanged(role.heroCard.figureNode);
  }

  /**
   * This message names its role by id and not by role_id, so it cannot go through ofRole.
   */
  private onAliveState({ id, is_alive }: logicmsg.CNotifyAliveState) {
    const role = roleOf(id);
    if (role) role.isDead = !is_alive;
  }

  private onNotifyDead(role: RoleData) {
    const text = StringUtils.Format(words_ch.dead_actionInfo, role.heroNameDesc);
    GameCore.addActionInfo(text);
    this.stage.battleInfo?.addRecord(role.id, text);
    // Stays set until an alive state or a newly set hero clears it.
    role.isDead = true;
    AudioMgr.inst.playDub(`${UserDataMgr.heroData.getDubHeroId(role.hero_id)}_dead`);
  }

  private onNotifyPlayerState(role: RoleData, { state }: logicmsg.CNotifyPlayerState) {
    role.playerState = state;
    // Each state other than these two clears the flag, so the player's return needs no message of
    // its own. The states of other roles do not touch his operating area.
    if (role.isSelf)
      this.stage.operateArea.isTrusteeShip = state === PLAYER_STATE_AFK || state === PLAYER_STATE_TRUSTEESHIP;
  }

  private onNeedCard(role: RoleData, { cards, update_type }: logicmsg.CNotifyUpdateNeedCard) {
    const ids = cards.map(({ id }) => id);
    // SET replaces the list, while ADD and DELETE change the one that is there.
    if (update_type === NeedUpdate.SET) role.requestCardIds = ids;
    if (update_type === NeedUpdate.ADD) role.addRequestIds(ids);
    if (update_type === NeedUpdate.DELETE) role.removeRequestIds(ids);
    // The player's own requests are only announced. For another role, each card in the operating
    // area is checked against the new list, which also takes the mark from cards no longer asked
    // for.
    if (role.isSelf) return this.stage.battle.emit('updateNeedcard');
    for (const view of this.stage.operateArea.cardComps)
      view.isTeamRequested = role.requestCardIds.includes(view.cardId);
  }

  private onComboChanged(role: RoleData) {
    if (!role.isSelf) return;
    // In this mode the combo is shown as a win whatever duelResult says.
    const result = BattleMgr.isDuijue ? gameconf.DuelResultType.DRTWin : role.duelResult;
    // The number shown is one less than the cards played: three cards give 2, and a role without
    // combo data gives -1.
    this.stage.battleInfo?.showComboInfo((role.comboData?.cards.length ?? 0) - 1, result);
  }

  /**
   * With isAtk the stat is not looked at, and the label for attack is used. A gain gets its plus
   * sign here, as 2 becomes +2, while a loss brings its own minus.
   */
  private onAttriChanged(role: RoleData, stat: gameconf.HeroStatType, change: number, isAtk = false) {
    const name = isAtk ? words_ch.record_atk_label : (findWord(`attribute_${stat}`) ?? '');
    const text = StringUtils.Format(
      words_ch.recordUpdateAttri,
      role.heroNameDesc,
      name,
      change > 0 ? `+${change}` : change,
    );
    this.stage.battleInfo?.addRecord(role.id, text);
  }
}
