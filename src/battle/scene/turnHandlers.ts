/*
 * Applies the server's news of rounds, turns, phases and subphases to BattleMgr and its roles, and
 * passes it on to the views of the stage. A turn or a combo that begins goes through announce,
 * which leaves one role acting; a duel leaves none. What an earlier combo showed is cleared before
 * a new turn is announced, and again when the deal phase comes. The round is written before its
 * event goes out, so listeners can read the new value from BattleMgr.
 */
import { gameconf, logicmsg, ProtoBufId } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { PhaseType } from '#src/shell/gameEnum.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { holdMessages } from '../model/holdMessages.ts';
import type { RoleData } from '../model/roleData.ts';
import { type BattleStage, listen, placeOf, roleOf } from './battleStage.ts';

const SubPhase = logicmsg.CNotifySubPhase_SubPhase;

/** Rounds, turns and their phases. */
export class TurnHandlers {
  constructor(private readonly stage: BattleStage) {
    listen(stage.scene, this, {
      [ProtoBufId.LOGICMSG_CNOTIFYGAMEROUND]: this.onNotifyGameRound,
      [ProtoBufId.LOGICMSG_CNOTIFYTURN]: this.onNofityTurn,
      [ProtoBufId.LOGICMSG_CNOTIFYPHASE]: this.onNotifyphase,
      [ProtoBufId.LOGICMSG_CNOTIFYSUBPHASE]: this.onNotifySubPhase,
    });
  }

  private onNotifyGameRound({ round }: logicmsg.CNotifyGameRound) {
    const { battle, gameInfo } = this.stage;
    BattleMgr.gameRound = round;
    if (gameInfo) gameInfo.turn = round;
    // Kept as a function because in the awakening round it runs only after the animation. Until
    // then BattleMgr.gameRound already has the new value, while listeners have not yet heard of
    // it.
    const tell = () => battle.emit(BattleMgr.NOTIFY_GAMEROUND);
    if (round !== BattleMgr.ATTRI_SPELL_ROUND) return tell();

    this.playAwakening(tell);
    if (TableDataMgr.isGuideMode && !LocalDataMgr.getStorageValue(LocalDataMgr.ATTRISPELL_GUIDE))
      WinMgr.showWin(WinMgr.attriSpellIntroWin);
  }

  /** The attributes fly to the button of the spell that they wake. */
  private playAwakening(done: () => void) {
    const { spellArea, animateMgr, cardMove } = this.stage;
    const button = spellArea.getSpellNodeByTag(gameconf.SpellTagType.SpellTagTypeJueXing);
    if (!button) return done();
    // The hold is taken only once the button is found, since only the end of the animation gives
    // it back. There done comes before release, so the listeners have heard of the round before
    // the waiting messages go on.
    const release = holdMessages();
    const { width, height } = button;
    animateMgr.playAttributeConver({ ...cardMove.toLocal(placeOf(button)), width, height }, () => {
      done();
      release();
    });
  }

  private onNofityTurn({ role_id, type }: logicmsg.CNotifyTurn) {
    BattleMgr.lastUseCard = undefined;
    // False for any type but BEGIN, so the end of a turn only forgets the last used card.
    const role = type === logicmsg.CNotifyTurn_Type.BEGIN && roleOf(role_id);
    if (!role) return;
    this.clearTable();
    this.announce(words_ch.phase_begin, role);
  }

  private onNotifyphase({ role_id, phase }: logicmsg.CNotifyPhase) {
    BattleMgr.lastUseCard = undefined;
    // Without a role id the phase holds for the whole table.
    if (!role_id) for (const role of BattleMgr.roles) role.phase = phase;
    const role = roleOf(role_id);
    if (!role) return;
    role.phase = phase;
    if (phase === PhaseType.PhaseTypeDealCard) this.clearTable();
    if (phase === PhaseType.PhaseTypeBegin) this.stage.battleInfo?.addRecordPhaseBegin(role);
  }

  private onNotifySubPhase({ role_id, type, sub_phase }: logicmsg.CNotifySubPhase) {
    const { battle, battleInfo } = this.stage;
    // Whatever is not a beginning counts as an end, and of the ends only that of a combo has
    // something to undo.
    if (type !== logicmsg.CNotifySubPhase_Type.BEGIN) {
      if (sub_phase === SubPhase.COMBO) this.endCombo();
      return;
    }
    if (sub_phase === SubPhase.COMBO) this.beginCombo(roleOf(role_id));
    if (sub_phase === SubPhase.DUEL) battleInfo?.playPhaseInfo(words_ch.sub_phase_0);
    if (sub_phase === SubPhase.DEAL_CAD) battleInfo?.playPhaseInfo(words_ch.sub_phase_2);
    GameCore.clearActionInfo();
    if (sub_phase !== SubPhase.DUEL) return;
    battle.emit(BattleMgr.END_COMBO);
    // A duel is nobody's turn.
    for (const role of BattleMgr.roles) role.isActioning = false;
  }

  private beginCombo(role: RoleData | undefined) {
    if (!role) return;
    this.announce(words_ch.sub_phase_1, role);
    if (role.isSelf) this.stage.battleInfo?.showComboPrompt(role.duelResult, BattleMgr.TurnType);
  }

  /**
   * Unlike clearTable this also drops the combo data in BattleMgr, and it leaves the action info
   * standing.
   */
  private endCombo() {
    this.stage.battleInfo?.clearComboInfo();
    BattleMgr.clearComboData();
    this.stage.battle.emit(BattleMgr.END_COMBO);
  }

  private clearTable() {
    this.stage.battleInfo?.clearComboInfo();
    GameCore.clearActionInfo();
    this.stage.battle.emit(BattleMgr.END_COMBO);
  }

  /** From now on this role acts. */
  private announce(pattern: string, actor: RoleData) {
    this.stage.battleInfo?.playPhaseInfo(StringUtils.Format(pattern, actor.heroNameDesc));
    // Goes over all roles, not just the actor, so that the one who acted before stops.
    for (const role of BattleMgr.roles) role.isActioning = role === actor;
  }
}
