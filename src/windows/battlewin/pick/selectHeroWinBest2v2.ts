/*
 * Runs both phases of a two-against-two pick, driven by server messages. Each question names a
 * role, and beginTurn moves the countdown, the frame and the title to it. Clicks mostly just send
 * requests, and the notifications that follow change the cards and areas. The first question for a
 * hero ends the bans: _isBan falls, isComplete starts afresh, and both areas change from the
 * enemies' heroes to those of the player and his partner. The cards must be initialised before
 * that, because lists, turns and notifications are matched by their role and user ids.
 */
import { log, type Node } from '#engine';
import { type gamedef, type logicmsg, ProtoBufId } from '#proto';
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { layCards } from '#src/ui/cards/cardRow.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { addSpellBlock } from '#src/ui/heroes/spellBlock.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { deckOf } from './heroOffer.ts';
import type { PickArea } from './pickArea.ts';
import { PickWin } from './pickWin.ts';
import type { SelectRoleItem } from './selectRoleItem.ts';
import type { TurnPrompt } from './turnPrompt.ts';

const SPELL = { width: 365, lineHeight: 36 };
const CARD_HEIGHT = 92;

/** Two against two ban heroes and then choose theirs, one player after the other, in one window. */
export class SelectHeroWinBest2v2 extends PickWin {
  prompt!: TurnPrompt;
  /** The cards of the player, his partner and the two enemies. */
  ownCard!: SelectRoleItem;
  friendCard!: SelectRoleItem;
  enemyCard!: SelectRoleItem;
  enemyCard2!: SelectRoleItem;
  /** The enemies' heroes while bans go on, then those of the player and his partner. */
  firstArea!: PickArea;
  secondArea!: PickArea;
  /** The areas, which have the screen for themselves until heroes are chosen. */
  areaLayout!: Node;
  heroInfo!: Node;
  spellList!: Node;
  notice!: Node;
  myBuildCardItem!: Node;
  friendBuildCardItem!: Node;
  myCards!: Node;
  friendCards!: Node;
  banBtn!: CommonBtn;
  confirmBtn!: CommonBtn;

  private readonly banRequest = new OneRequest(ProtoBufId.LOGICMSG_CRESPBANHERO);
  /**
   * Stays true until the first question for a hero. It chooses the wording of the prompt and keeps
   * onTimeUp from closing windows during bans.
   */
  private _isBan = true;
  /** Whether the open question is the player's. */
  private isSelf = false;
  /** The player has banned, or has his hero. */
  private isComplete = false;
  /** The server has told whom the player wants. */
  private isWishKnown = false;

  private get selectRoleItemArr(): SelectRoleItem[] {
    return [this.ownCard, this.friendCard, this.enemyCard, this.enemyCard2];
  }

  /** A question for a hero, which opens the window after a lost line, reaches it by the event that follows. */
  override show(_ask?: logicmsg.CAskSelectHero, askBan?: logicmsg.CAskBanHero) {
    this.open();
    this.initRoles();
    GameCore.on(GameCore.NOTIFY_UPDATE_BATTLE_ASK_BAN, this.updateAskBanView, this);
    GameCore.on(GameCore.NOTIFY_UPDATE_BATTLE_ASK_INFO, this.updateAskInfoView, this);
    GameCore.on(GameCore.NOTIFY_UPDATE_BATTLE1V1BANRESULTINFO, this.notifyBanResultView, this);
    const { instance: connection } = WebSocketMgr;
    connection.on(ProtoBufId.LOGICMSG_CRESPBANHERO, this.respBanView, this);
    connection.on(ProtoBufId.LOGICMSG_CNOTIFYPRESELECTHERO, this.onCNotifyPreSelectHero, this);
    connection.on(ProtoBufId.LOGICMSG_CNOTIFYSELECTHERORECOMMEND, this.onCNotifySelectHeroRecommend, this);
    // Has to follow initRoles, since the user ids of the enemy cards pick the lists of heroes to
    // ban. Without a ban question the areas stay unfilled until a hero is asked for.
    if (askBan) this.initBanInfoView(askBan);
  }

  /**
   * Enemies take their cards in the order of BattleMgr.roles: the first gets enemyCard, the second
   * enemyCard2. Should there be more, shift gives undefined and the role is passed over.
   */
  private initRoles() {
    const { selfRole, roles } = BattleMgr;
    const enemyCards = [this.enemyCard, this.enemyCard2];
    for (const role of roles) {
      // This holds for the player too, as his figure is compared with itself, so isSelf must be
      // tested first below.
      const isFriend = role.figure === selfRole?.figure;
      const card = role.isSelf ? this.ownCard : isFriend ? this.friendCard : enemyCards.shift();
      card?.init(role);
    }
  }

  // ---- turns ----

  private beginTurn(roleId: number, seconds: number) {
    // showTips reads _isBan, so a change of phase has to be made before a turn begins.
    this.isSelf = BattleMgr.isSelf(roleId);
    this.countFrom(seconds);
    for (const card of this.selectRoleItemArr) card.selected = card.roleId === roleId;
    this.showTips(roleId);
  }
  private showTips(roleId: number) {
    // The call starts the banner and the voice as well as giving the words for the title.
    this.frame.title = this.prompt.show(roleId, this._isBan ? 'ban' : 'select');
  }
  protected override onTimeUp() {
    // After a ban the next question comes. What lies above the choice goes with it.
    if (!this._isBan) WinMgr.closeAllToTarget(this.prefabName);
  }

  // ---- bans ----

  private initBanInfoView(ask: logicmsg.CAskBanHero) {
    for (const [area, card] of [
      [this.firstArea, this.enemyCard],
      [this.secondArea, this.enemyCard2],
    ] as const) {
      // Heroes open to a ban are kept by user id, while the role for the area is found by role id.
      // A user without an entry gets an empty list.
      const heroIds = BattleMgr.banHeroMap.get(card.userId)?.hero_id ?? [];
      area.list(BattleMgr.getRoleById(card.roleId), {
        heroIds,
        onClick: (heroId) => this.onClickBanItem(area, heroId),
      });
    }
    this.updateAskBanView(ask);
    // Must come after updateAskBanView, which sets isSelf for this question and can only hide the
    // button, not show it.
    this.banBtn.node.active = this.isSelf;
  }

  /**
   * Later ban turns arrive here by event and leave the lists as they are. A question without a
   * wait time counts from 0 seconds.
   */
  private updateAskBanView({ role_id, wait_time }: logicmsg.CAskBanHero) {
    this.beginTurn(role_id, wait_time?.wait_time ?? 0);
    // Whoever has let his turn pass can't ban any more.
    if (!this.isSelf) this.banBtn.node.active = false;
  }

  /**
   * Keeps one choice across both areas: a click on hero 201 in the second sets its chosenId to 201
   * and that of the first to 0. Clicks out of turn, after the player's ban or on a banned hero
   * change nothing.
   */
  onClickBanItem(area: PickArea, heroId: number) {
    AudioMgr.inst.playClick();
    if (this.isComplete || !this.isSelf || area.bannedIds.has(heroId)) return;
    for (const one of [this.firstArea, this.secondArea]) {
      one.chosenId = one === area ? heroId : 0;
      one.refresh();
    }
    this.banBtn.node.active = true;
  }

  /**
   * Sends the chosen hero, or the first free one if none is chosen or the choice has been banned
   * meanwhile. With heroes 101 and 102 in the first area, 101 banned and nothing chosen, 102 goes
   * out with the user id of the first area's role. If no hero is free, nothing is sent.
   */
  onClickBanConfirm() {
    const areas = [this.firstArea, this.secondArea];
    const free = areas.flatMap((area) =>
      area.heroIds.flatMap((heroId) => (area.bannedIds.has(heroId) ? [] : { area, heroId })),
    );
    const target = free.find(({ area, heroId }) => heroId === area.chosenId) ?? free[0];
    const userId = target?.area.role?.userId;
    if (userId)
      this.banRequest.send(() => WebSocketMgr.instance.ReqBanHero(userId, target.heroId, BattleMgr.selfRoleId));
  }
  private respBanView({ error_code }: logicmsg.CRespBanHero) {
    // After an error the button and isComplete stay as they were, so the ban doesn't count as
    // made.
    if (error_code) return;
    this.isComplete = true;
    this.banBtn.node.active = false;
  }

  /**
   * With a result, one new ban is marked; without one, all bans held by BattleMgr are marked
   * again. In a result, user_id owns the banned hero and op_user_id is the one who banned him.
   */
  private notifyBanResultView(result?: logicmsg.CNotifyBanHeroResult_Data) {
    const bans = result ? [[result.user_id, result.hero_id]] : [...BattleMgr.banHeroId];
    for (const area of [this.firstArea, this.secondArea]) {
      for (const [userId, heroId] of bans) if (userId === area.role?.userId) area.ban(heroId);
    }
    // The check for a non-zero userId keeps a card that has no user from matching an operator id
    // of 0.
    const banner = this.selectRoleItemArr.find(({ userId }) => userId && userId === result?.op_user_id);
    if (banner && result) banner.banId = result.hero_id;
  }

  // ---- choosing ----

  private updateAskInfoView(ask: logicmsg.CAskSelectHero) {
    // Must precede beginTurn, or the title and the voice would still speak of a ban. Later
    // questions skip it, so lists and choices survive a change of turn.
    if (this._isBan) this.initSelectInfoView();
    this.beginTurn(ask.role_id, ask.wait_time);
    this.confirmBtn.interactable = this.isSelf && !this.isComplete;
  }

  private initSelectInfoView() {
    // A finished ban leaves isComplete true. Unless it were cleared here, the player could neither
    // click a hero nor confirm.
    this._isBan = this.isComplete = this.banBtn.node.active = false;
    this.confirmBtn.node.active = this.notice.active = true;
    this.areaLayout.x = 0;
    // From here on the areas carry the roles of the player and his partner, and notifications find
    // them by those role ids.
    this.listOffer(this.firstArea, this.ownCard.roleId, this.onClickItem);
    this.listOffer(this.secondArea, this.friendCard.roleId, this.onFriendClickItem);
    const [first] = this.firstArea.heroIds;
    if (!first) return;
    // The first hero is marked at once, before the server knows of him. A click on him sends
    // nothing, as he is already chosen; the deferred preSelect reports him instead.
    this.firstArea.chosenId = first;
    this.firstArea.refresh();
    // After a lost line the server tells in the same breath whom the player wants.
    this.scheduleOnce(() => this.isWishKnown || this.preSelect(first));
  }

  private listOffer(area: PickArea, roleId: number, onClick: (heroId: number) => void) {
    const { heroes = [] } = BattleMgr.instance?.getHeroListByRoleId(roleId) ?? {};
    const heroIds = heroes.map(({ id }) => id);
    // The deck is handed over as a function, so it is looked up when the area asks for it, not
    // when the list is made.
    area.list(BattleMgr.getRoleById(roleId), { heroIds, onClick, deckOf: (heroId) => this.findDesk(roleId, heroId) });
  }

  /**
   * Gives undefined if the role has no offer. Callers turn that into deck id 0 or an empty row of
   * cards.
   */
  private findDesk(roleId: number, heroId: number): gamedef.Deck | undefined {
    return deckOf(BattleMgr.instance?.getHeroListByRoleId(roleId)?.decks ?? [], heroId);
  }

  /**
   * Only tells the server. The choice appears when CNotifyPreSelectHero comes and updatePreView
   * sets it.
   */
  private preSelect(heroId: number) {
    WebSocketMgr.instance.ReqPreSelectHero(heroId, this.findDesk(BattleMgr.selfRoleId, heroId)?.id ?? 0);
  }

  /**
   * An arrow function, because it is passed on as a bare callback and still needs this window as
   * its this. The player may change his wish out of turn, until he is confirmed.
   */
  private readonly onClickItem = (heroId: number) => {
    AudioMgr.inst.playClick();
    if (!this.isComplete && heroId !== this.firstArea.chosenId) this.preSelect(heroId);
  };

  /**
   * A click on a partner's hero is only advice to him. It ends once either of the two has been
   * confirmed.
   */
  private readonly onFriendClickItem = (heroId: number) => {
    AudioMgr.inst.playClick();
    const { roleId } = this.friendCard;
    if (this.isComplete || this.secondArea.isConfirmed) return;
    WebSocketMgr.instance.ReqSelectHeroRecommend(roleId, heroId, this.findDesk(roleId, heroId)?.id ?? 0);
  };

  /**
   * Any of the four may be the source. His card shows the hero in any case, but an area is updated
   * only if it belongs to his role.
   */
  private onCNotifyPreSelectHero({ src_role_id, hero_id, is_confirmed }: logicmsg.CNotifyPreSelectHero) {
    const card = this.selectRoleItemArr.find(({ roleId }) => roleId === src_role_id);
    if (card) card.preHeroId = hero_id;
    const area = [this.firstArea, this.secondArea].find(({ role }) => role?.id === src_role_id);
    if (area) this.updatePreView(area, hero_id, is_confirmed);
    this.myBuildCardItem.active = true;
  }

  private updatePreView(area: PickArea, heroId: number, isConfirmed: boolean) {
    area.chosenId = heroId;
    area.isConfirmed = isConfirmed;
    area.refresh();
    if (area === this.secondArea) {
      // What the player has recommended stays to be seen until his partner has decided.
      if (isConfirmed || !area.recommendedId) this.showFriendDeck(heroId);
      return;
    }
    // Stops the deferred preSelect of initSelectInfoView, which would otherwise replace this wish
    // with the first hero of the list.
    this.isWishKnown = true;
    this.isComplete = isConfirmed;
    // The button is only turned off here; updateAskInfoView turns it on when the player's turn
    // comes.
    if (isConfirmed) this.confirmBtn.interactable = false;
    this.heroInfo.active = true;
    // Loops over a copy, so that destroying a node can't upset the walk through the children.
    for (const node of [...this.spellList.children]) node.destroy();
    for (const id of HeroDataMgr.getHeroCard(heroId)?.SpellIds ?? []) addSpellBlock(this.spellList, SPELL, id);
    layCards(this.myCards, this.findDesk(BattleMgr.selfRoleId, heroId)?.cards ?? [], CARD_HEIGHT);
  }

  private showFriendDeck(heroId: number) {
    this.friendBuildCardItem.active = true;
    layCards(this.friendCards, this.findDesk(this.friendCard.roleId, heroId)?.cards ?? [], CARD_HEIGHT);
  }

  /**
   * Advice for the player only marks the hero in his own area. Advice for the partner also shows
   * that deck, and the recommendedId set here keeps his unconfirmed wishes from replacing it.
   */
  private onCNotifySelectHeroRecommend({ dest_role_id, hero_id }: logicmsg.CNotifySelectHeroRecommend) {
    const area = [this.firstArea, this.secondArea].find(({ role }) => role?.id === dest_role_id);
    if (!area) return;
    area.recommendedId = hero_id;
    area.refresh();
    if (area === this.secondArea) this.showFriendDeck(hero_id);
  }

  /**
   * Takes the hero last set in the player's area, by the server or as the default. With no hero,
   * nothing is chosen; a hero without a deck goes with deck id 0.
   */
  selectClick() {
    const heroId = this.firstArea.chosenId;
    const { selfRoleId } = BattleMgr;
    const deckId = this.findDesk(selfRoleId, heroId)?.id ?? 0;
    log.info(`找到的deskid ${deckId}`);
    if (heroId) this.choose(heroId, deckId);
  }
}
