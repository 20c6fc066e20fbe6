/*
 * Shows the arena's state for one mode and turns the start button into whatever step comes next.
 * Setting modeId draws the view; afterwards arena data from the server redraws it, and onTick
 * keeps the penalty countdown going. The run and its status are looked up anew on each use, so
 * nothing here can lag behind UserDataMgr. The same status chooses the button's text in
 * updateLabel and its action in onStartClick, so these two have to stay in step. The deck panel is
 * told of new data even while the view itself is hidden.
 */
import { Component, type Label, type Node, type RichText } from '#engine';
import { type cmsg, gamedef, ProtoBufId } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import type { ItemPack } from '#src/data/config/sheets/sheet.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { PriceViewComp } from '#src/ui/items/priceViewComp.ts';
import { showPlayer } from '#src/ui/player/playerLooks.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playThenLoop } from '#src/ui/runtime/spines.ts';
import { askFirst } from '#src/ui/window/askFirst.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { ArenaDeckView } from './arenaDeckView.ts';
import type { ArenaLives } from './arenaLives.ts';

/**
 * They are compared as ordered numbers below, so their order matters: apart from NONE, what lies
 * under CHALLENGE is still picking its deck.
 */
const { ARENA_STATUS_NONE, ARENA_STATUS_CHALLENGE, ARENA_STATUS_END, ARENA_STATUS_REWARD } = gamedef.ArenaStatus;

/**
 * The arena in the middle of the ladder window: the player and what a run costs him, or the run that is under way.
 * Its node emits "startMatch" when he wants an opponent.
 */
export class ArenaMatchView extends Component {
  ring!: RuntimeSpine;
  playerNode!: Node;
  userName!: Label;
  userHead!: UserHeadComp;
  runNode!: Node;
  cup!: RuntimeImg;
  cupName!: Label;
  winCount!: RichText;
  lives!: ArenaLives;
  giveUpBtn!: CommonBtn;
  startBtn!: CommonBtn;
  /** Holds the price. */
  ticketNode!: Node;
  ticket!: PriceViewComp;
  punishTip!: Node;
  punishCountdown!: Label;
  deck!: ArenaDeckView;

  /**
   * 0 stands for no mode yet, and updateView then draws nothing.
   */
  private _modeId = 0;
  /**
   * One object serves both joining and giving up, so it is given the answers to both.
   */
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPARENAJOIN, ProtoBufId.CMSG_CRESPARENAGIVEUP);

  get modeId(): number {
    return this._modeId;
  }
  set modeId(id: number) {
    this._modeId = id;
    playThenLoop(this.ring, 'UI/ladder/ladder_ring/ladder_ring');
    this.updateView();
  }

  /**
   * The listeners are set on loading and not on showing, so the handlers have to ask for
   * themselves whether the view is visible.
   */
  override onLoad() {
    GameCore.on(GameCore.ARENA_DATA, this.onArenaData, this);
    GameCore.onDataRestored(this.onArenaData, this);
    WebSocketMgr.instance.on(ProtoBufId.CMSG_CNOTIFYARENASELECTDATA, this.onOffer, this);
  }

  // ---- the run ----

  private get arenaType(): number {
    return ModeDataMgr.getModeByid(this._modeId)?.ArenaType ?? 0;
  }
  private get run(): gamedef.ArenaBaseData | undefined {
    return UserDataMgr.arenaData.getArenaDataByType(this.arenaType)?.base_data;
  }
  private get status(): gamedef.ArenaStatus {
    return UserDataMgr.arenaData.getArenaStatu(this._modeId);
  }
  /** The run whose deck is complete. */
  private get runWithDeck(): gamedef.ArenaBaseData | undefined {
    const { run, status } = this;
    // CHALLENGE is included and REWARD is not: a run that has ended but isn't rewarded yet can
    // still show its deck. After that the getter gives undefined, which closes an open panel
    // through refresh.
    return run?.hero && status >= ARENA_STATUS_CHALLENGE && status < ARENA_STATUS_REWARD ? run : undefined;
  }
  /**
   * Without one, joining costs nothing: no price is shown and no question is asked.
   */
  private get signUpItem(): ItemPack | undefined {
    return ModeDataMgr.getArenaDataByType(this.arenaType)?.SignUpItem;
  }

  // ---- drawing ----

  updateView() {
    if (!this._modeId) return;
    // A record alone isn't enough, the player must also count as joined. Otherwise the view shows
    // the player instead of a run.
    const run = UserDataMgr.arenaData.isjoin(this._modeId) ? this.run : undefined;
    this.runNode.active = !!run;
    this.playerNode.active = !run;
    // A run that has reached END can't be given up any more.
    this.giveUpBtn.node.active = !!run && run.status < ARENA_STATUS_END;
    if (run) this.showRun(run);
    else showPlayer(GameCore.myUserData?.baseInfo, this.userName, this.userHead);
    // The price belongs to a new run, so it is hidden during one.
    this.showTicket(run ? undefined : this.signUpItem);
    this.updateLabel();
    this.updatePunishView();
  }

  private showRun({ win_count, lose_count }: gamedef.ArenaBaseData) {
    this.winCount.text = StringUtils.Format(words_ch.arena_wincount_label, win_count);
    // The cup goes by the number of wins: with 3 wins it is `arena_cup/3`, and the name comes from
    // the reward row for 3.
    this.cup.load(`arena_cup/${win_count}`);
    this.cupName.text = ModeDataMgr.getArenaRewardByWin(this.arenaType, win_count)?.Name;
    // It takes the losses, not the lives that are left. With 1 loss the first slot goes dark and
    // the later ones shine.
    this.lives.show(lose_count);
  }

  private showTicket(cost: ItemPack | undefined) {
    this.ticketNode.active = !!cost;
    if (!cost) return;
    this.ticket.itemId = cost.Id;
    this.ticket.price = cost.Count;
  }
  private updateLabel() {
    // The key is made from the status number, so status 2 reads `arena_btn_label_2`. A new status
    // needs a text under such a key.
    this.startBtn.labelstring = words_ch[`arena_btn_label_${this.status}`];
  }

  onTick() {
    this.updatePunishView();
  }
  /**
   * Called by updateView too, so a fresh view needn't wait for the next tick to show the right
   * state.
   */
  updatePunishView() {
    const seconds = UserDataMgr.instance.punishRemain;
    const isPunished = seconds > 0;
    this.punishTip.active = isPunished;
    this.punishCountdown.text = DateUtils.countdownFormatToMinutes(seconds, false);
    this.startBtn.labelActive = !isPunished;
  }

  // ---- what the server tells ----

  private onArenaData() {
    // Comes before the test of visibility, because the panel keeps what it has drawn until refresh
    // marks it as stale.
    this.deck.refresh(this.runWithDeck);
    // While the view is hidden, just the button's text is kept up to date.
    if (this.node.activeInTree) this.updateView();
    else this.updateLabel();
  }

  private onOffer({ arena_type }: cmsg.CNotifyArenaSelectData) {
    // An offer opens the build window by itself, but not from a hidden view and not for another
    // type of arena.
    if (this.node.activeInTree && arena_type === this.arenaType) this.openBuild();
  }

  // ---- buttons ----

  onStartClick() {
    const { status } = this;
    // Both mean that no run is in the way of a new one. They have to be tested first, since the
    // branches after them sort the rest by its position relative to CHALLENGE: below it a deck is
    // being picked, at it a match is wanted, above it the reward waits.
    if (status === ARENA_STATUS_NONE || status === ARENA_STATUS_REWARD) this.enter();
    else if (status < ARENA_STATUS_CHALLENGE) this.openBuild();
    else if (status === ARENA_STATUS_CHALLENGE) this.node.emit('startMatch');
    else this.showRewards();
  }

  /** The tutorial's players get in without a question. */
  private enter() {
    const { signUpItem: cost, arenaType } = this;
    const join = () => void this.request.send(() => WebSocketMgr.instance.ReqJoinArena(arenaType));
    // This way skips the count of the player's items as well as the question.
    if (!cost || !UserDataMgr.instance.guideData.isFinishAll) return join();
    const item = ItemDataMgr.getItemDataById(cost.Id);
    // With 1 held and 2 needed, the purchase window opens instead of the question, and the player
    // has to press start again afterwards.
    if (UserDataMgr.getItemCount(cost.Id) < cost.Count)
      return void WinMgr.showWin(WinMgr.QUICKBUY, WinMgr.None, item?.TargetShopItemId, cost.Id, cost.Count);
    const question = StringUtils.Format(words_ch.arena_start_confirm, item?.Name ?? '', cost.Count);
    askFirst(question, join);
  }

  private openBuild() {
    WinMgr.showWin(WinMgr.ARENA_BUILD, WinMgr.Hide, this._modeId);
  }

  showRewards() {
    // No number of wins is passed, so the window falls back to the player's own.
    WinMgr.showWin(WinMgr.ArenaRewardWin, WinMgr.None, this._modeId);
  }

  giveUp() {
    // Taken before the question is put, so the answer applies to the arena that was asked about,
    // even if modeId changes meanwhile.
    const { arenaType } = this;
    const leave = () => void this.request.send(() => WebSocketMgr.instance.ReqArenaGiveup(arenaType));
    askFirst(words_ch.arena_giveup_confirm, leave);
  }

  showDeck() {
    const run = this.runWithDeck;
    // The panel is given a run here and asks for none itself; without a complete deck the player
    // gets a message.
    if (run) this.deck.open(run);
    else GameCore.addActionInfo(words_ch.ArenaMatchView);
  }
  hideDeck() {
    this.deck.close();
  }
}
