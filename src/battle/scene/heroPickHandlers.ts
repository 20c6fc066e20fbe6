/*
 * Leads the player through banning and choosing heroes, and moves a series from one game to the
 * next. Questions open the window that fits the mode or, when somebody else is asked, are kept for
 * the display. Lists and ban results go into the battle and the shared BattleMgr, and events tell
 * the open windows to read them again. A new game number in a series first clears what the
 * previous game left behind.
 */
import { logicmsg, ProtoBufId } from '#proto';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { TargetSide } from '#src/shell/gameEnum.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { pauseMessages } from '../model/holdMessages.ts';
import { isKing } from '../model/sides.ts';
import { type BattleStage, listen, roleOf } from './battleStage.ts';

const FALL_SECONDS = 2.2;

/** Opens the windows in which heroes are chosen and banned, and keeps what they read. */
export class HeroPickHandlers {
  constructor(private readonly stage: BattleStage) {
    listen(stage.scene, this, {
      [ProtoBufId.LOGICMSG_CASKSELECTHERO]: this.onAskSelectHero,
      [ProtoBufId.LOGICMSG_CNOTIFYROLESELECTHEROLIST]: this.onRoleSelectHeroList,
      [ProtoBufId.LOGICMSG_CNOTIFYBANHEROLIST]: this.onRoleBanHeroList,
      [ProtoBufId.LOGICMSG_CASKBANHERO]: this.onAskBan,
      [ProtoBufId.LOGICMSG_CNOTIFYBANHERORESULT]: this.onNotifyBanResult,
      [ProtoBufId.LOGICMSG_CNOTIFYBANHERORESULTLIST]: this.onNotifyBanResultList,
      [ProtoBufId.LOGICMSG_CNOTIFYBESTOFN1V1BATTLESTATE]: this.onCNotifyBestOfN1v1BattleState,
      [ProtoBufId.LOGICMSG_CNOTIFYBESTOFN1V1BATTLERESULT]: this.onCNotifyBestOfN1v1BattleResult,
    });
  }

  private onAskSelectHero(ask: logicmsg.CAskSelectHero) {
    // When the heroes came in an earlier list, the question doesn't bring them again, and what the
    // battle holds must not be overwritten.
    if (!ask.hero_list_is_send) this.stage.battle.updateRoleHeroList(ask.role_id, ask.heroes, ask.decks);
    // Follows the bans, whose window is gone after a lost line.
    if (TableDataMgr.is2v2 && ask.hero_list_is_send) WinMgr.openSelectHeroBest2V2(ask);
    // The modes are tried in this order, and the plain window is the fallback. In 2v2 with the
    // list already sent, the player's own question passes through both this chain and the call
    // above.
    if (!BattleMgr.isSelf(ask.role_id)) this.watchChoice(ask);
    else if (TableDataMgr.is2v2) WinMgr.openSelectHero2V2(ask);
    else if (TableDataMgr.isBest1V1) WinMgr.openSelecBest1V1(ask);
    else WinMgr.openSelectHero(ask);
    // Both events follow everybody's question, not just the player's own.
    GameCore.emit(GameCore.ACTIVATE_GUIDE);
    GameCore.emit(GameCore.NOTIFY_UPDATE_BATTLE_ASK_INFO, ask);
  }

  /** Somebody else is asked. */
  private watchChoice(ask: logicmsg.CAskSelectHero) {
    const isTeammate = TableDataMgr.is2v2 && BattleMgr.isTargetSide(TargetSide.team, ask.role_id);
    // The question of a teammate, or of the opponent in a series, is kept so that it can be shown.
    // In other cases nothing is stored.
    if (isTeammate || TableDataMgr.isBest1V1) this.stage.battle.askSelectHero = ask;
    // Kings choose first; meanwhile the others read about their figures.
    else if (TableDataMgr.isZSZB && isKing(roleOf(ask.role_id)?.figure) && !isKing(BattleMgr.selfRole?.figure))
      WinMgr.showFigureInfo(ask.wait_time);
  }

  private onRoleSelectHeroList(lists: logicmsg.CNotifyRoleSelectHeroList) {
    this.stage.battle.roleSelectHeroList = lists;
  }

  private onRoleBanHeroList({ list_data }: logicmsg.CNotifyBanHeroList) {
    // Keyed by user, so a repeated list replaces the earlier entry of the same player.
    for (const entry of list_data) BattleMgr.banHeroMap.set(entry.user_id, entry);
  }

  private onAskBan(ask: logicmsg.CAskBanHero) {
    GameCore.emit(GameCore.NOTIFY_UPDATE_BATTLE_ASK_BAN, ask);
    if (TableDataMgr.is2v2) WinMgr.openSelectHeroBest2V2(undefined, ask);
    else if (TableDataMgr.isBest1V1) WinMgr.openSelecBest1V1(undefined, ask);
  }

  private onNotifyBanResult({ data }: logicmsg.CNotifyBanHeroResult) {
    // A result without a user, or with user 0, has no key to be stored under, and no event is sent
    // for it.
    if (!data?.user_id) return;
    BattleMgr.banHeroId.set(data.user_id, data.hero_id);
    GameCore.emit(GameCore.NOTIFY_UPDATE_BATTLE1V1BANRESULTINFO, data);
  }

  private onNotifyBanResultList({ list_data }: logicmsg.CNotifyBanHeroResultList) {
    for (const { user_id, hero_id } of list_data) BattleMgr.banHeroId.set(user_id, hero_id);
    // One event covers the whole list and carries no data, unlike the one for a single result, so
    // listeners have to read the map.
    GameCore.emit(GameCore.NOTIFY_UPDATE_BATTLE1V1BANRESULTINFO);
  }

  private onCNotifyBestOfN1v1BattleState(state: logicmsg.CNotifyBestOfN1v1BattleState) {
    // Has to be compared before the number is overwritten in the next line. A repeated state of
    // the same game skips the clearing and only replaces its entry.
    if (state.battle_seq !== BattleMgr.currentBest1v1BattleSeq) this.leaveGame(state);
    BattleMgr.currentBest1v1BattleSeq = state.battle_seq;
    BattleMgr.bestOfN1v1BattleState.set(state.battle_seq, state);
  }

  private leaveGame({ state }: logicmsg.CNotifyBestOfN1v1BattleState) {
    // The stack and the acting marks belong to the game that has just ended, and would otherwise
    // still show in the next one.
    this.stage.stackCardArea.clearCards();
    for (const role of BattleMgr.roles) role.isActioning = false;
    // The next heroes would take the place of one who has only begun to fall.
    const isFalling = BattleMgr.roles.some(({ isDead }) => isDead);
    // Both conditions are needed: if nobody is dead, or the new game doesn't begin with a choice
    // of heroes, messages go on without the 2.2 seconds of delay.
    if (isFalling && state === logicmsg.CNotifyBestOfN1v1BattleState_State.SELECT_HERO)
      pauseMessages(this.stage.scene, FALL_SECONDS);
  }

  private onCNotifyBestOfN1v1BattleResult(result: logicmsg.CNotifyBestOfN1v1BattleResult) {
    for (const battle_data of result.battle_data) {
      const { battle_seq } = battle_data;
      // Finished games get an entry in the same form as a running one, so readers need only one
      // map. An entry for game 2 that is already there is replaced, and its state falls back to
      // the default.
      const state = logicmsg.CNotifyBestOfN1v1BattleState.create({ battle_seq, battle_data });
      BattleMgr.bestOfN1v1BattleState.set(battle_seq, state);
    }
    BattleMgr.bestOfN1v1BattleResult = result;
  }
}
