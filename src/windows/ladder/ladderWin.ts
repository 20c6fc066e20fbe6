import type { Label, Skeleton } from '#engine';
import { type cmsg, ProtoBufId } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuideIndexedId } from '#src/shell/gameEnum.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import { seasonLineOf } from '#src/ui/player/standing.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { ArenaMatchView } from '../arena/arenaMatchView.ts';
import type { CasualBlock } from './casualBlock.ts';
import type { LadderEntries } from './ladderEntries.ts';
import { MatchActions } from './matchActions.ts';
import type { MatchBlock } from './matchBlock.ts';
import type { ModeDataComp, SelectedMode } from './modeDataComp.ts';
import type { ModeList } from './modeList.ts';
import type { RankBlock } from './rankBlock.ts';
import { onSearchEnd } from './searchEnd.ts';
import { startStateOf } from './startRules.ts';

/** The steps of the tutorial that point at the start button. */
const GUIDED_STEPS = [GuideIndexedId.match4_3, GuideIndexedId.match7_3];

/** Where a player starts a matched game of one mode, and where he comes back to after it. */
export class LadderWin extends BaseWindow {
  title!: Label;
  seasonDuration!: Label;
  bgImg!: RuntimeImg;
  flag_bg!: Skeleton;
  modeList!: ModeList;
  ladderUserInfoNode!: RankBlock;
  normalUserinfoNode!: CasualBlock;
  matchContent!: MatchBlock;
  rightNode!: LadderEntries;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';
  override hideBanner = true;
  protected override _showChat = true;

  private readonly actions = new MatchActions();
  private _specifyModeId = 0;
  private _lastSelectedMode: ModeDataComp | undefined;
  private _arenaMatchView: ArenaMatchView | undefined;
  private _isMatching = false;
  private _matchTick = 0;

  // ---- opening and closing ----

  override show(modeId = 0) {
    this._specifyModeId = modeId;
    AudioMgr.inst.playUIEffect('ui_match');
    this.rightNode.node.active = !ModeDataMgr.isGuideMode(modeId);
  }

  override start() {
    this.subscribe();
    this.modeList.build();
    this.selectMode(this.modeList.defaultFor(this._specifyModeId));
    for (const step of GUIDED_STEPS)
      UserDataMgr.instance.guideData.checkAndAddGuide(this.matchContent.startMatchBtn.node, step);
    this.ladderUserInfoNode.showUser();
    this.updateRules();
    // Last: the selection shows the change of rank.
    this.playAgain();
  }

  /** The player may come back with a deck that he has just completed. */
  override onEnable() {
    super.onEnable();
    this.updateRules();
  }

  override onClose(withSound?: unknown) {
    if (!UserDataMgr.teamData.isInAnyTeam) return this.leaveLadder(withSound);
    this.actions.askToLeaveTeam(words_ch.teamleave_confirm, () => this.leaveLadder(withSound));
  }

  override handleClose() {
    this.unsubscribe();
    GameCore.lastMatchModeId = 0;
    super.handleClose();
  }

  private leaveLadder(withSound: unknown) {
    this.unsubscribe();
    this.actions.takeBack();
    // The tutorial leads on from the lobby, not from the choice of the mode.
    if (!UserDataMgr.instance.guideData.isFinishAll) return WinMgr.clear();
    super.onClose(withSound);
  }

  private subscribe() {
    this.modeList.node.on('pick', this.selectMode, this);
    GameCore.on(GameCore.SECOND_TICK, this.updateTimeRemain, this);
    GameCore.on(GameCore.NOTIFY_UPDATE_LADDER, this.onUpdateLadder, this);
    GameCore.on(GameCore.NOTIFY_UPDATE_LADDER_DECK, this.updateRules, this);
    GameCore.on(GameCore.NOTIFY_PUNISH_DATA, this.updatePunishView, this);
    GameCore.on(GameCore.UPDATE_TEAM_DATA, this.updateTeamView, this);
    const server = WebSocketMgr.instance;
    server.on(ProtoBufId.CMSG_CRESPSTARTMATCH, this.onRespStartMatch, this);
    server.on(ProtoBufId.CMSG_CNOTIFYSTARTMATCH, this.onStartMatch, this);
    onSearchEnd(() => this.onLeaveMatch(), this);
    server.on(ProtoBufId.CMSG_CNOTIFYTEAMUPDATEUSERBASEINFO, this.updateTeamView, this);
    // The search is over, also if that table should never start.
    server.on(ProtoBufId.CMSG_CNOTIFYTABLEINFO, () => this.setMatching(false), this);
    server.on(ProtoBufId.CMSG_CNOTIFYRECONNECTINFO, this.onSignedInAgain, this);
  }

  /** A window that is on its way out must not open the ready window beside its successor. */
  private unsubscribe() {
    GameCore.removeAll(this);
    WebSocketMgr.instance.removeAll(this);
  }

  private playAgain() {
    // What is left of it belongs to a ladder that isn't shown, and holds nothing back.
    GameCore.oldLadder = undefined;
    if (!GameCore.autoMatch || !this._specifyModeId) return;
    GameCore.autoMatch = false;
    this.actions.playAgain(this._specifyModeId);
  }

  // ---- the selected mode ----

  private selectMode(button: ModeDataComp | undefined) {
    if (!button || button === this._lastSelectedMode) return;
    const { modeId } = button;
    const isArena = ModeDataMgr.isArena(modeId);
    this._lastSelectedMode = button;
    this.modeList.mark(button);
    this.title.text = button.nameLabel.text;
    this.seasonDuration.text = seasonLineOf(button.ladderSeason);
    this.bgImg.load(backdropOf(modeId));
    this.matchContent.node.active = !isArena;
    this.showArena(modeId);
    // So that it unrolls anew.
    this.showBanner(false);
    this.updateView();
  }

  private showArena(modeId: number) {
    const isArena = ModeDataMgr.isArena(modeId);
    if (isArena) this._arenaMatchView ??= this.createArena();
    const arena = this._arenaMatchView;
    if (!arena) return;
    arena.node.active = isArena;
    if (arena.modeId === modeId) arena.updateView();
    else if (isArena) arena.modeId = modeId;
  }

  /** Below the header, and above the entries, which its deck covers. */
  private createArena(): ArenaMatchView | undefined {
    const node = ViewUtil.createPrefabNode('prefabs/win/arena/arenaMatchView');
    if (!node) return undefined;
    this.node.insertChild(node, this.rightNode.node.siblingIndex + 1);
    node.on('startMatch', this.startMatch, this);
    return node.component(ArenaMatchView);
  }

  private updateView() {
    const mode = this._lastSelectedMode;
    if (!mode) return;
    if (mode.ladderType) {
      this.ladderUserInfoNode.updateLadderView(recordOf(mode));
      this.onUpdateLadder(mode.ladderType, mode.seasonId);
    } else this.normalUserinfoNode.updateView(mode.modeId);
    this.rightNode.showMode(mode);
    this.updateTeamView();
  }

  /** A team takes the middle of the window from the player's own block. */
  private updateTeamView() {
    const mode = this._lastSelectedMode;
    if (!mode) return;
    const isAlone = !UserDataMgr.teamData.isInTeam(mode.modeId) && !ModeDataMgr.isArena(mode.modeId);
    this.showBanner(isAlone);
    this.ladderUserInfoNode.node.active = isAlone && !!mode.ladderType;
    this.normalUserinfoNode.node.active = isAlone && !mode.ladderType;
    this.matchContent.updateTeamView(mode.modeId);
    this.updateRules();
  }

  private showBanner(isShown: boolean) {
    if (this.flag_bg.node.active === isShown) return;
    this.flag_bg.node.active = isShown;
    if (isShown) this.flag_bg.play('animation');
  }

  private updateRules() {
    if (!this._lastSelectedMode) return;
    const state = startStateOf(this._lastSelectedMode);
    this.matchContent.showRules(state);
    this.rightNode.showRules(state);
  }

  private updatePunishView() {
    this.updateRules();
    this._arenaMatchView?.updatePunishView();
  }

  /** A new record waits in the store until its mode is selected, so that the change is seen. */
  private onUpdateLadder(ladderType: number, seasonId: number) {
    const mode = this._lastSelectedMode;
    if (mode?.ladderType !== ladderType || mode.seasonId !== seasonId) return;
    UserDataMgr.ladderData.setLadderData(ladderType);
    this.ladderUserInfoNode.changeTo(recordOf(mode));
    // A new rank may ask for more decks, and bring a reward.
    this.rightNode.showMode(mode);
    this.updateRules();
  }

  // ---- matching ----

  startMatch() {
    if (this._lastSelectedMode) this.actions.start(this._lastSelectedMode);
  }
  cancelMath() {
    if (this._lastSelectedMode) this.actions.cancel(this._lastSelectedMode.modeId);
  }
  clickGotoTeam() {
    if (this._lastSelectedMode) this.actions.toggleTeam(this._lastSelectedMode.modeId);
  }

  private onRespStartMatch({ error_code }: cmsg.CRespStartMatch) {
    if (error_code) this.pointAtStart();
    else AudioMgr.inst.playUIEffect('ui_find');
  }

  private onStartMatch({ mode_id }: cmsg.CNotifyStartMatch) {
    this.setMatching(true);
    WinMgr.showWin(WinMgr.MatchReadyWin, WinMgr.None, mode_id);
  }

  private onLeaveMatch() {
    // On a slow line it may be the end of a search that the player has left with an earlier window.
    if (!this._isMatching) return;
    this.setMatching(false);
    this.updateView();
    this.pointAtStart();
  }

  /** The tutorial goes back to its step here, unless it still waits for that. */
  private pointAtStart() {
    const guide = UserDataMgr.instance.guideData;
    const step = GUIDED_STEPS.find((step) => [1, 2].includes(guide.currentIndexedId - step));
    if (step) guide.currentIndexedId = step;
  }

  /** The server has dropped the player from queue and team without a word, and the stores hold new records. */
  private onSignedInAgain() {
    this.setMatching(false);
    this.ladderUserInfoNode.showUser();
    this.updateView();
  }

  private setMatching(isMatching: boolean) {
    this._isMatching = isMatching;
    this._matchTick = 0;
    this.matchContent.showSearch(isMatching ? 0 : undefined);
  }

  private updateTimeRemain() {
    if (this._isMatching) this.matchContent.showSearch(++this._matchTick);
    this.updateRules();
    if (this._arenaMatchView?.node.active) this._arenaMatchView.onTick();
  }
}

const recordOf = ({ seasonId, ladderType }: SelectedMode) => UserDataMgr.ladderData.getLadderData(seasonId, ladderType);

function backdropOf(modeId: number): string {
  if (ModeDataMgr.isArena(modeId)) return 'popup/bg_ladderMath';
  return ModeDataMgr.isFactionBattle(modeId) ? 'popup/bg_faction' : 'popup/bg_match';
}
