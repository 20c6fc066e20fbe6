/*
 * Leads the player through the next game of a series: an optional ban, the choice of a hero, then
 * a wait for the opponent. show starts in the ban or in the choice; after a ban, the first
 * question for heroes moves the same window on through showPhase. Both sides live in SeriesSide
 * objects, which takeQuestion fills and the show methods draw. The window closes once both
 * isConfirm and isEnemyConfirm are set, or when the countdown of the choice runs out.
 */
import type { Node } from '#engine';
import { logicmsg, ProtoBufId } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { words_ch } from '#src/shell/words.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { deckOf } from './heroOffer.ts';
import type { HeroPanel } from './heroPanel.ts';
import { PickWin } from './pickWin.ts';
import type { SelectHeroWaitingView } from './selectHeroWaitingView.ts';
import { seriesRecords } from './seriesRecord.ts';
import type { SeriesSide } from './seriesSide.ts';

const BANNER = { distance: 300, seconds: 1.2 };

/**
 * The player chooses his hero for the next game of a series. Before the first, where the server asks for that, he bans
 * one of his opponent's in the same window.
 */
export class SelectHeroWinBest1v1 extends PickWin {
  /** All that gives way to the waiting view. */
  selectNode!: Node;
  own!: SeriesSide;
  enemy!: SeriesSide;
  heroPanel!: HeroPanel;
  confirmBtn!: CommonBtn;
  /** In the middle while heroes are banned. */
  banNode!: Node;
  banBanner!: Node;
  banBtn!: CommonBtn;
  waitingView!: SelectHeroWaitingView;

  /**
   * Holds back a second ban while the first has no answer.
   */
  private readonly banRequest = new OneRequest(ProtoBufId.LOGICMSG_CRESPBANHERO);
  /** The player's own question. */
  private ask: logicmsg.CAskSelectHero | undefined;
  private _isBan = false;
  private isConfirm = false;
  private isEnemyConfirm = false;
  /** The roles whose heroes have been set for this game: until then they keep those of the last. */
  private readonly chosen = new Set<number>();

  override show(ask?: logicmsg.CAskSelectHero, askBan?: logicmsg.CAskBanHero) {
    GameCore.clearActionInfo();
    this.open();
    // Needed on both ways in, because a choice made before a lost line is reported by this
    // message.
    WebSocketMgr.instance.on(ProtoBufId.LOGICMSG_CNOTIFYSETHERO, this.onNotifySetHero, this);
    this.own.showPlayer(GameCore.myUserData?.baseInfo);
    if (ask) this.initAskHeroView(ask);
    else this.initBanHeroView(askBan?.wait_time?.wait_time ?? 0);
  }

  /**
   * Both phases share one window, so each part is switched explicitly in both directions. _isBan
   * changes here alone; the end of the countdown and the clicks on the opponent's heroes depend on
   * it.
   */
  private showPhase(isBan: boolean, title: string, seconds: number) {
    this._isBan = isBan;
    this.heroPanel.node.active = !isBan;
    this.banNode.active = this.banBtn.node.active = isBan;
    this.confirmBtn.node.active = !isBan;
    this.frame.title = title;
    this.countFrom(seconds);
  }

  protected override onTimeUp() {
    // After the bans the server asks for the heroes. Who hasn't chosen then gets one.
    if (!this._isBan) this.onClose();
  }

  // ---- bans ----

  private initBanHeroView(seconds: number) {
    this.showPhase(true, words_ch.ban_hero, seconds);
    // No question has named the roles yet, so the user ids come from the ban lists. Whatever isn't
    // the player's entry goes to the opponent. The views below need both userId and heroIds, so
    // the loop has to run first.
    for (const { user_id, hero_id } of BattleMgr.banHeroMap.values())
      Object.assign(user_id === BattleMgr.selfRole?.userId ? this.own : this.enemy, {
        userId: user_id,
        heroIds: hero_id,
      });
    ViewUtil.tweenFadeInOut(this.banBanner, BANNER.distance, BANNER.seconds);
    AudioMgr.inst.playDub('please_ban');
    this.showHerosView();
    this.showEnemyHeroView();
    // The line may have been lost after the ban.
    this.banBtn.interactable = !BattleMgr.banHeroId.has(this.enemy.userId);
    GameCore.on(GameCore.NOTIFY_UPDATE_BATTLE_ASK_INFO, this.updateAskInfoView, this);
    GameCore.on(GameCore.NOTIFY_UPDATE_BATTLE1V1BANRESULTINFO, this.notifyBanView, this);
    WebSocketMgr.instance.on(ProtoBufId.LOGICMSG_CRESPBANHERO, this.respBanView, this);
  }

  private readonly onHeroEmenyClick = (heroId: number) => {
    AudioMgr.inst.playUIEffect('ui_pick');
    this.enemy.chosenId = heroId;
  };

  onClickBanHero() {
    const { userId, chosenId, heroIds } = this.enemy;
    // Without a click chosenId is empty and the first hero is banned. With an empty list nothing
    // is sent.
    const target = chosenId || heroIds[0];
    if (target) this.banRequest.send(() => WebSocketMgr.instance.ReqBanHero(userId, target, BattleMgr.selfRoleId));
  }
  private respBanView({ error_code }: logicmsg.CRespBanHero) {
    if (!error_code) this.banBtn.interactable = false;
  }
  private notifyBanView() {
    // banHeroId is keyed by the user who loses the hero, not by the one who banned him.
    for (const side of [this.own, this.enemy]) side.markBanned(BattleMgr.banHeroId.get(side.userId));
  }

  /** The questions that follow the bans. */
  private updateAskInfoView(ask: logicmsg.CAskSelectHero) {
    // Each role has its own question. The first to come changes the phase and starts the
    // countdown; the second finds _isBan false and leaves the clock running.
    if (this._isBan) this.showPhase(false, words_ch.selectHero_title_select, ask.wait_time);
    AudioMgr.inst.playDub('please_select');
    if (BattleMgr.isSelf(ask.role_id)) {
      this.takeQuestion(this.own, ask);
      this.showHerosView();
    } else {
      this.takeQuestion(this.enemy, ask);
      this.showEnemyHeroView();
    }
  }

  // ---- the heroes ----

  private initAskHeroView(ask: logicmsg.CAskSelectHero) {
    this.showPhase(false, words_ch.selectHero_title_select, ask.wait_time);
    this.takeQuestion(this.own, ask);
    AudioMgr.inst.playDub('please_select');
    const { instance: connection } = WebSocketMgr;
    connection.on(ProtoBufId.LOGICMSG_CNOTIFYBESTOFN1V1BATTLESTATE, this.battleStateUpdate, this);
    // The opponent's question may have come first and is then taken from BattleMgr. Otherwise the
    // window listens for it, and until it comes no hero is listed and selectClick sends nothing.
    const other = BattleMgr.instance?.askSelectHero;
    if (other) this.notifyView(other);
    else connection.on(ProtoBufId.LOGICMSG_CASKSELECTHERO, this.notifyView, this);
  }

  /** The opponent's question: only with it is it known whose series this is. */
  private notifyView(ask: logicmsg.CAskSelectHero) {
    if (BattleMgr.isSelf(ask.role_id)) return;
    this.takeQuestion(this.enemy, ask);
    this.initData();
    this.showHerosView();
    this.showEnemyHeroView();
  }

  private takeQuestion(side: SeriesSide, ask: logicmsg.CAskSelectHero) {
    side.userId = BattleMgr.getRoleById(ask.role_id)?.userId ?? 0;
    side.heroIds = ask.heroes.map(({ id }) => id);
    if (side === this.own) this.ask = ask;
  }

  private initData() {
    const { own, enemy } = this;
    // Needs the user ids of both sides, so it runs after both questions. A side without a record
    // keeps the one it has.
    const records = seriesRecords([own.userId, enemy.userId]);
    for (const side of [own, enemy]) side.record = records.get(side.userId) ?? side.record;
  }

  private showHerosView() {
    const { own } = this;
    own.showHeroList(BattleMgr.banHeroId.get(own.userId), this.onHeroClick);
    if (own.heroIds[0]) this.selectHero(own.heroIds[0]);
  }

  private showEnemyHeroView() {
    const { enemy } = this;
    enemy.showPlayer(TableDataMgr.instance.getTableUserInfo(enemy.userId)?.user_info);
    // Without a handler the opponent's heroes are only shown; they can be clicked during the bans
    // alone.
    enemy.showHeroList(BattleMgr.banHeroId.get(enemy.userId), this._isBan ? this.onHeroEmenyClick : undefined);
  }

  private readonly onHeroClick = (heroId: number) => {
    AudioMgr.inst.playUIEffect('ui_pick');
    if (!this.isConfirm && heroId !== this.own.chosenId) this.selectHero(heroId);
  };
  private selectHero(heroId: number) {
    this.own.chosenId = heroId;
    this.heroPanel.show(heroId);
    // The own list also selects its first hero during the bans, when the panel has to stay hidden.
    this.heroPanel.node.active = !this._isBan;
  }

  // ---- confirming and waiting ----

  selectClick() {
    const { chosenId } = this.own;
    if (this.isConfirm || !chosenId) return;
    this.choose(chosenId, deckOf(this.ask?.decks ?? [], chosenId)?.id);
  }
  protected override onAccepted() {
    this.confirm();
  }
  /** Also tells of a choice that was made before the line was lost. */
  private onNotifySetHero({ id, hero_conf_id }: logicmsg.CNotifySetHero) {
    if (!hero_conf_id) return;
    // Added before confirm, because gotoWaiting hands the waiting view a test that reads this set.
    this.chosen.add(id);
    if (BattleMgr.isSelf(id)) this.confirm();
  }
  private confirm() {
    // One choice can be reported twice, by the accepted answer and by the notice. The second
    // report must not open the waiting view again.
    if (this.isConfirm) return;
    this.isConfirm = this.own.isReady = true;
    if (this.isEnemyConfirm) this.onClose();
    else this.gotoWaiting();
  }

  private battleStateUpdate({ state }: logicmsg.CNotifyBestOfN1v1BattleState) {
    // Other states, such as BATTLE_END, don't count as the opponent's choice. With this one he is
    // ready, and the window closes if the player is too; otherwise confirm closes it later.
    if (state !== logicmsg.CNotifyBestOfN1v1BattleState_State.BATTLE_ING) return;
    this.isEnemyConfirm = this.enemy.isReady = true;
    if (this.isConfirm) this.onClose();
  }

  gotoWaiting() {
    this.selectNode.active = false;
    this.frame.title = words_ch.selectHero_title_waiting;
    this.waitingView.initData(({ id }) => this.chosen.has(id));
  }
}
