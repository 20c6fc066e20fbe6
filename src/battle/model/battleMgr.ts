/*
 * Keeps the state of one battle and announces its changes. Roles, the selection and the data of a
 * series are static and are emptied by `clear`; cards, zones, the current spells and the hero
 * lists belong to the instance and go with it. Before `init` and after `clear`, reads of the
 * instance give empty values, and static setters and emitters do nothing. An operation goes from
 * `startSpellOperate` through `operate`, which stores the spell and emits 'askOperate', to
 * `endOperate`, which resets the state and emits 'endOperate'. Handlers run inside `emit`, so
 * state is written before it is announced.
 */
import type { Node, Point } from '#engine';
import { type cmsg, gameconf, type gamedef, logicmsg } from '#proto';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import type { ItemConf } from '#src/data/config/sheets/item.ts';
import { TableDataMgr, type TableUserInfo } from '#src/data/tableDataMgr.ts';
import { type BuffHandleUI, OperateType, TargetSide } from '#src/shell/gameEnum.ts';
import { calculateASpaceToBSpacePos } from '#src/shell/view/geometry.ts';
import type { GameAnimateMgr } from '../effects/gameAnimateMgr.ts';
import type { Spell } from '../spells/spell.ts';
import { SpellMaps } from '../spells/spellMaps.ts';
import { BattleBus } from './battleBus.ts';
import type { Card } from './card.ts';
import type { CardMoveData } from './cardMoveData.ts';
import type { RoleBuff } from './roleBuffs.ts';
import type { RoleData } from './roleData.ts';
import { isOnSide, seatsAfter } from './sides.ts';

const { CardZoneType } = gameconf;

type RoleHeroList = logicmsg.CNotifyRoleSelectHeroList_Data;

/**
 * All that is known of the running battle. Only the battle's scene writes its roles, cards and zones. The one instance
 * lives as long as that scene: it is the bus, and holds the cards and zones. Everybody else asks the static members,
 * which also answer when there is no battle.
 */
export class BattleMgr extends BattleBus {
  static readonly END_COMBO = 'END_COMBO';
  static readonly NOTIFY_JUDGERESULT = 'NOTIFY_JUDGERESULT';
  static readonly NOTIFY_SETHERO = 'NOTIFY_SETHERO';
  static readonly NOTIFY_SETHEROFinished = 'NOTIFY_SETHEROFinished';
  static readonly NOTIFY_BUFF_REVENGE = 'NOTIFY_BUFF_REVENGE';
  static readonly NOTIFY_GAMEROUND = 'NOTIFY_GAMEROUND';
  static readonly UPDATE_SPELL = 'UPDATE_SPELL';
  static readonly ROLE_COMBODATA_CHANGED = 'ROLE_COMBODATA_CHANGED';
  static readonly ROLE_ATTRICHANGED = 'ROLE_ATTRICHANGED';
  /**
   * A prefix: the role's id follows directly, as in 'updateBuff1'.
   */
  static readonly UPDATE_BUFF = 'updateBuff';
  /**
   * A prefix for a role's id and a handle with an underscore between them: 'UPDATE_BUFF_SP1_2' is
   * role 1, handle 2.
   */
  static readonly UPDATE_BUFF_SP = 'UPDATE_BUFF_SP';
  /**
   * This prefix brings its own underscore; the spell's id and the role's follow, as in
   * 'SPELL_DATA_CHANGED_100018_1'.
   */
  static readonly SPELL_DATA_CHANGED = 'SPELL_DATA_CHANGED_';
  static readonly SPELL_ICON = 'SPELL_ICON_';
  /** From this round on the spells of main attributes work. */
  static readonly ATTRI_SPELL_ROUND = 3;

  /**
   * Undefined between battles, which is why the static members reach it with `?.` and a fallback.
   */
  static instance: BattleMgr | undefined;
  /** In the order in which the server has announced them. */
  static readonly roleIds: number[] = [];
  /**
   * By role id. Whoever adds a role here must add its id to `roleIds` too. `roles` lists them in
   * the order of insertion.
   */
  static readonly roleMap = new Map<number, RoleData>();
  /** By user id. */
  static readonly userBattleInfo = new Map<number, TableUserInfo>();
  /** Oldest first, as the roles. */
  static readonly selectedCardIds: number[] = [];
  static readonly selectedRoleIds: number[] = [];
  static operateType = OperateType.none;
  /** How much the player could use when his free play began. */
  static activeSpellCount = 0;
  static endOperateConfirm = false;
  /** The use whose moves and effects are being shown. */
  static lastUseCard: logicmsg.CNotifyUseCard | undefined;
  static animateMgr: GameAnimateMgr | undefined;
  static cardMoveNode: Node | undefined;
  static gameRound = 0;
  /** By user id, as the banned heroes. */
  static readonly banHeroMap = new Map<number, logicmsg.CNotifyBanHeroList_Data>();
  static readonly banHeroId = new Map<number, number>();
  static currentBest1v1BattleSeq = 0;
  /** By the number of the game. */
  static readonly bestOfN1v1BattleState = new Map<number, logicmsg.CNotifyBestOfN1v1BattleState>();
  static bestOfN1v1BattleResult: logicmsg.CNotifyBestOfN1v1BattleResult | undefined;
  static curGameResultReward: cmsg.CNotifyUserPersonalGameReward | undefined;

  // The scene writes these here. To read them, take the static getters of the same names: they need no instance.
  readonly gamecards = new Map<number, Card>();
  readonly cardZoneData = new Map<number, logicmsg.CardZone>();
  /** The ids of the known cards, by zone. */
  readonly cards = new Map<number, number[]>();
  /**
   * 0 stands for no role; `isSelf` relies on it.
   */
  selfRoleId = 0;
  /** Views write it as well, through its static twin. */
  cardsMoveFromPos: CardMoveData[] | undefined;

  // These have no static twins.
  gameId: string | undefined;
  /** Somebody else's open hero question. */
  askSelectHero: logicmsg.CAskSelectHero | undefined;

  private _isActive = false;
  private _lastOperateSpell: Spell | undefined;
  private _lastTriggerSpell: Spell | undefined;
  /**
   * Read once, when the instance is made: the table's mode must be set before `init`, and a later
   * change there doesn't reach this battle.
   */
  private readonly _gameMode = TableDataMgr.instance.gameMode;
  /**
   * By role id.
   */
  private readonly _roleSelectHeroList = new Map<number, RoleHeroList>();

  // Life

  static init(): BattleMgr {
    // The first round is told only after the swap of the hand: until then the last battle's would count.
    if (!BattleMgr.instance) BattleMgr.gameRound = 0;
    // A second call returns the same battle with everything in it; a fresh one needs `clear`
    // first.
    BattleMgr.instance ??= new BattleMgr();
    return BattleMgr.instance;
  }

  /** The round and the series' number and result stay, for the screens after the battle. */
  static clear() {
    BattleMgr.animateMgr?.clear();
    BattleMgr.animateMgr = BattleMgr.cardMoveNode = BattleMgr.lastUseCard = BattleMgr.curGameResultReward = undefined;
    BattleMgr.endOperateConfirm = false;
    BattleMgr.operateType = OperateType.none;
    // Setting the length to 0 empties the lists in place. They are constants, so whoever holds a
    // reference sees them empty too.
    BattleMgr.activeSpellCount = BattleMgr.selectedCardIds.length = BattleMgr.selectedRoleIds.length = 0;
    const { userBattleInfo, bestOfN1v1BattleState, banHeroMap, banHeroId, roleMap } = BattleMgr;
    // Before the maps are emptied, or there would be no roles left to clear.
    for (const role of roleMap.values()) role.clear();
    for (const map of [userBattleInfo, bestOfN1v1BattleState, banHeroMap, banHeroId, roleMap]) map.clear();
    BattleMgr.roleIds.length = 0;
    // The instance is let go only after `end`, so what is cleared there can still ask the static
    // members.
    BattleMgr.instance?.end();
    BattleMgr.instance = undefined;
  }

  /**
   * The listeners go last: whatever cards and spells announce while they are cleared still finds
   * its handlers.
   */
  private end() {
    for (const card of this.gamecards.values()) card.clear();
    this._lastOperateSpell?.clear();
    this._lastTriggerSpell?.clear();
    this.dropListeners();
  }

  /**
   * Lets an owner unsubscribe even when the battle has already gone, without a check of its own.
   */
  static removeAll(owner: object) {
    BattleMgr.instance?.removeAll(owner);
  }

  // Roles and seats

  static get roles(): RoleData[] {
    // A new array on each call, so roles may be deleted while a caller walks through it.
    return [...BattleMgr.roleMap.values()];
  }
  static get selfRoleId(): number {
    return BattleMgr.instance?.selfRoleId ?? 0;
  }
  static get selfRole(): RoleData | undefined {
    return BattleMgr.getRoleById(BattleMgr.selfRoleId);
  }
  static isSelf(roleId: number): boolean {
    // Without a battle the own id is 0, so the first check keeps a roleId of 0 from passing as the
    // player.
    return !!roleId && roleId === BattleMgr.selfRoleId;
  }
  static getRoleById(roleId: number): RoleData | undefined {
    return BattleMgr.roleMap.get(roleId);
  }
  static getRoleBySeat(seat: number): RoleData | undefined {
    return BattleMgr.roles.find((role) => role.seat === seat);
  }
  static getRoleIdByViewSeat(viewSeat: number): number | undefined {
    return BattleMgr.roles.find((role) => role.fixedViewSeat === viewSeat)?.id;
  }
  static getRoleByUid(userId: number): RoleData | undefined {
    return BattleMgr.roles.find((role) => role.userId === userId);
  }
  static getUserInfoByRole(roleId: number): TableUserInfo | undefined {
    const role = BattleMgr.getRoleById(roleId);
    return role && BattleMgr.userBattleInfo.get(role.userId);
  }
  static get bossRole(): RoleData | undefined {
    return BattleMgr.roles.find((role) => role.isBoss);
  }
  static get aliveRoleCount(): number {
    return BattleMgr.roles.filter((role) => !role.isDead).length;
  }
  static getRoleByFigure(figure: number, byOriginFigure = false, includeSelf = true): RoleData | undefined {
    const hasFigure = (role: RoleData) => (byOriginFigure ? role.originFigure : role.figure) === figure;
    // The first match in order of insertion. `includeSelf` false passes over the player's role and
    // goes on looking, so another role with the same figure is still found.
    return BattleMgr.roles.find((role) => hasFigure(role) && (includeSelf || !BattleMgr.isSelf(role.id)));
  }
  static getRoleByFigureNoSelf(figure: number, byOriginFigure = false): RoleData | undefined {
    return BattleMgr.getRoleByFigure(figure, byOriginFigure, false);
  }

  static deleteRole(roleId: number) {
    const role = BattleMgr.getRoleById(roleId);
    if (!role) return;
    // Counts on the id being in the list: for a missing one `indexOf` gives -1, and `splice` would
    // take off the last role instead.
    BattleMgr.roleIds.splice(BattleMgr.roleIds.indexOf(roleId), 1);
    // Out of the map before its node is destroyed and it is cleared, so lookups made meanwhile no
    // longer find it.
    BattleMgr.roleMap.delete(roleId);
    role.heroCardNode?.destroy();
    role.clear();
  }

  static getNextSeat(seat: number, backwards = false, includeEmpty = false): number {
    // Takes the first seat along the ring that has a role, dead or alive. With seats 1, 2, 5 and 8
    // taken, 2 leads to 5, and 8 leads round to 1; with `includeEmpty` 2 leads to 3. If none is
    // found, the seat itself comes back.
    return seatsAfter(seat, backwards).find((next) => includeEmpty || BattleMgr.getRoleBySeat(next)) ?? seat;
  }
  /** Neither empty seats nor the dead separate two roles. */
  static isNeighbor(roleIdA: number, roleIdB: number): boolean {
    // `getRoleById` can be passed bare because it names `BattleMgr` and not `this`; the same holds
    // for other static members here.
    const [one, other] = [roleIdA, roleIdB].map(BattleMgr.getRoleById);
    if (!one || !other) return false;
    // Compares with false on purpose: an empty seat gives undefined and must be passed over like a
    // dead role. The other role's own seat stops the walk even if that role is dead.
    const stops = (seat: number) => seat === other.seat || BattleMgr.getRoleBySeat(seat)?.isDead === false;
    // Walks from the first role both ways and asks whether the first stop is the other. With seats
    // 1, 2, 5 and 8, role 2 parts 1 from 5; once it is dead, the walk from 1 goes on to 5.
    return [false, true].some((backwards) => seatsAfter(one.seat, backwards).find(stops) === other.seat);
  }

  static getRolesName(roleIds: readonly number[]): string {
    // Ids without a role are left out, so the result has no empty places between its commas.
    return roleIds.flatMap((id) => BattleMgr.getRoleById(id)?.heroNameDesc ?? []).join(',');
  }
  static getRolesName2(targets: readonly logicmsg.TargetData[]): string {
    return BattleMgr.getRolesName(targets.map(({ target_id }) => target_id));
  }
  static get selectedRolesname(): string {
    return BattleMgr.getRolesName(BattleMgr.selectedRoleIds);
  }

  static get TurnType(): number {
    return ModeDataMgr.getModeByid(BattleMgr.instance?._gameMode ?? 0)?.TurnType ?? 0;
  }
  /** Roles take turns and exchange attack and defence cards; else all lay duel cards at once. */
  static get isDuijue(): boolean {
    return BattleMgr.TurnType === gameconf.GameTurnType.GTTRole;
  }
  /** As the player sees it. */
  static isTargetSide(side: TargetSide, roleId: number): boolean {
    const [self, target] = [BattleMgr.selfRole, BattleMgr.getRoleById(roleId)];
    // False for each side when either role is unknown, so a missing role is neither friend nor
    // enemy here.
    return !!self && !!target && isOnSide(side, self, target);
  }
  static isEnemy(roleId: number): boolean {
    // The opposite of being on the team, not a test for the enemy side: it is also true for an id
    // without a role, and for roles whose side is still open.
    return !BattleMgr.isTargetSide(TargetSide.team, roleId);
  }

  // Cards and zones

  static get gamecards(): ReadonlyMap<number, Card> {
    // The live map, read-only by its type alone. Without a battle each call gives a new empty one.
    return BattleMgr.instance?.gamecards ?? new Map();
  }
  static get cards(): ReadonlyMap<number, number[]> {
    return BattleMgr.instance?.cards ?? new Map();
  }
  static get cardZoneData(): ReadonlyMap<number, logicmsg.CardZone> {
    return BattleMgr.instance?.cardZoneData ?? new Map();
  }
  static getGamecardById(cardId: number): Card | undefined {
    return BattleMgr.gamecards.get(cardId);
  }
  static getZoneData(zoneId: number): logicmsg.CardZone | undefined {
    return BattleMgr.cardZoneData.get(zoneId);
  }
  static getZoneTypeById(zoneId: number): gameconf.CardZoneType {
    return BattleMgr.getZoneData(zoneId)?.type ?? 0;
  }
  static getRoleIdByZone(zoneId: number): number {
    return BattleMgr.getZoneData(zoneId)?.owner ?? 0;
  }
  /** For the shared zones. */
  static getZoneByType(type: gameconf.CardZoneType): logicmsg.CardZone | undefined {
    return [...BattleMgr.cardZoneData.values()].find((zone) => zone.type === type);
  }
  static getCardIdsByZone(zoneId: number): number[] | undefined {
    // The stored array itself, not a copy: changing it changes the zone. Undefined means that no
    // list was stored for the zone, unlike an empty list.
    return BattleMgr.cards.get(zoneId);
  }
  static getCardsByZone(zoneId: number): Card[] {
    // Skips ids that have no card object, so the result can be shorter than the list of ids.
    return BattleMgr.getCardIdsByZone(zoneId)?.flatMap((id) => BattleMgr.getGamecardById(id) ?? []) ?? [];
  }
  static getSelfCardIdsByZoneType(type: gameconf.CardZoneType): number[] {
    return BattleMgr.getCardIdsByZone(BattleMgr.selfRole?.getZoneIdByType(type) ?? 0) ?? [];
  }
  static getSelfTargetCards(type: gameconf.CardZoneType, spellId: number): Card[] {
    return BattleMgr.selfRole?.getCardsByZoneType(type).filter((card) => card.spellId === spellId) ?? [];
  }

  /** A hand is counted by category; elsewhere the cards that one of the buffs protects are left out. */
  static getRoleCardcountByZoneType(
    role: RoleData,
    type: gameconf.CardZoneType,
    isPublic = true,
    buffIds: readonly number[] = [],
    cardType = 0,
  ): number {
    // For a hand just `isPublic` matters; the buffs and the card type are ignored. For other zones
    // it is the other way round.
    if (type === CardZoneType.CZTHand) return isPublic ? role.pubCardCount : role.buildCardCount;
    // Two conditions: the role has the buff, and the buff applies to this very card.
    const isProtected = (card: Card) =>
      buffIds.some((id) => role.hasBuff(id) && SpellMaps.buffIsEffectTarget(id, card));
    // A `cardType` of 0 lets every type through: with a weapon and another card worn, 0 counts 2
    // and the weapon type 1.
    return role.getCardsByZoneType(type).filter((card) => !isProtected(card) && (!cardType || card.type === cardType))
      .length;
  }

  /** The cards of the move that is being announced; the views of its zones write their points. */
  static get cardsMoveFromPos(): CardMoveData[] | undefined {
    return BattleMgr.instance?.cardsMoveFromPos;
  }
  static set cardsMoveFromPos(moves: CardMoveData[] | undefined) {
    // Without a battle the value is dropped, and the getter goes on giving undefined.
    if (BattleMgr.instance) BattleMgr.instance.cardsMoveFromPos = moves;
  }
  static posConvert2CardMove(node: Node, position: Point): Point {
    // Without a `cardMoveNode` the node stands in for it, so source and target space are the same.
    return calculateASpaceToBSpacePos(node, BattleMgr.cardMoveNode ?? node, position);
  }
  /**
   * The way back: from the space of `cardMoveNode` into that of the node.
   */
  static posConvert2TargetNode(node: Node, position: Point): Point {
    return calculateASpaceToBSpacePos(BattleMgr.cardMoveNode ?? node, node, position);
  }
  /** What a swap of the first hand costs. */
  static getSwitchCardItem(): ItemConf | undefined {
    return ItemDataMgr.getItemDataById(ItemDataMgr.getItemIdsByType(gameconf.ItemType.ITShouQiKa)?.[0] ?? 0);
  }

  // The selection and the current operation

  /** Whether the player may play freely. */
  static get isActive(): boolean {
    return BattleMgr.instance?._isActive ?? false;
  }
  static set isActive(isActive: boolean) {
    if (BattleMgr.instance) BattleMgr.instance._isActive = isActive;
  }
  /** Its filters say what can be selected. */
  static get lastOperateSpell(): Spell | undefined {
    return BattleMgr.instance?._lastOperateSpell;
  }
  static get lastTriggerSpell(): Spell | undefined {
    return BattleMgr.instance?._lastTriggerSpell;
  }
  static set lastTriggerSpell(spell: Spell | undefined) {
    if (BattleMgr.instance) BattleMgr.instance._lastTriggerSpell = spell;
  }
  static get roleSelectable(): boolean {
    // False without an operation, without a role filter, or when the filter's minimum is 0.
    return (BattleMgr.lastOperateSpell?.roleFilter?.targetCntMin ?? 0) > 0;
  }

  static startActive() {
    // Count and flag are set before the event, as its handlers run at once and read them. No card
    // is passed, since none has started this.
    BattleMgr.activeSpellCount = 0;
    BattleMgr.isActive = true;
    BattleMgr.instance?.emit('askOperate');
  }
  static endOperate() {
    BattleMgr.endOperateConfirm = BattleMgr.isActive = false;
    BattleMgr.operateType = OperateType.none;
    BattleMgr.lastTriggerSpell = undefined;
    BattleMgr.clearSpellOperate();
    // Comes last, so that handlers find the flags reset, no spell and an empty selection.
    BattleMgr.notifyEndOperate();
  }
  /**
   * Also stands alone: it announces the end without resetting anything, unlike `endOperate`.
   */
  static notifyEndOperate() {
    BattleMgr.instance?.emit('endOperate');
  }
  static startTriggerSpell(spell: Spell) {
    // Stored first, because the event carries no arguments and its handlers have to read the spell
    // from here.
    BattleMgr.lastTriggerSpell = spell;
    BattleMgr.instance?.emit('triggerSpell');
  }
  static startSpellOperate(spell: Spell | undefined, card?: Card, force = false) {
    // Without this, repeating the current spell would throw away what the player has selected for
    // it. `undefined` while no spell is current counts as a repeat too.
    if (spell === BattleMgr.lastOperateSpell && !force) return;
    // Before `operate`, since it also forgets the current spell; the other way round the new one
    // would be lost.
    BattleMgr.clearSpellOperate();
    BattleMgr.instance?.operate(spell, card);
  }
  /** Keeps what is selected. */
  static startAutoActiveSpellOperate(spell: Spell, card?: Card) {
    // Has no `force`: the current spell is never announced again from here.
    if (spell !== BattleMgr.lastOperateSpell) BattleMgr.instance?.operate(spell, card);
  }
  private operate(spell: Spell | undefined, card: Card | undefined) {
    // Written before the event, so handlers already read the filters of the new spell.
    this._lastOperateSpell = spell;
    this.emit('askOperate', card);
  }

  /**
   * Unselects the current spell's card, then the selected cards and roles, newest first. Each id
   * leaves its list before its object is told. The lists are static and are emptied even without a
   * battle; ids that are no longer known are just dropped.
   */
  static clearSpellOperate() {
    const { instance, selectedCardIds, selectedRoleIds } = BattleMgr;
    const unselect = (thing: Card | RoleData | undefined) => {
      if (thing) thing.selected = false;
    };
    if (instance?._lastOperateSpell) {
      unselect(BattleMgr.getGamecardById(instance._lastOperateSpell.cardId));
      instance._lastOperateSpell = undefined;
    }
    // Who hears of one may change the lists.
    while (selectedCardIds.length) unselect(BattleMgr.getGamecardById(selectedCardIds.pop() ?? 0));
    while (selectedRoleIds.length) unselect(BattleMgr.getRoleById(selectedRoleIds.pop() ?? 0));
  }
  static clearComboData() {
    for (const role of BattleMgr.roles) role.clearComboData();
  }

  // The choice of heroes

  set roleSelectHeroList({ role_hero_list }: logicmsg.CNotifyRoleSelectHeroList) {
    // Merges: roles that the message doesn't mention keep the list they had.
    for (const list of role_hero_list) this._roleSelectHeroList.set(list.role_id, list);
  }
  /** An empty list leaves the one that is known. */
  updateRoleHeroList(role_id: number, heroes: RoleHeroList['heroes'], decks: gamedef.Deck[]) {
    if (!role_id) return;
    // A known list is changed in place, so whoever holds it sees the new heroes and decks; storing
    // it again below matters for a new one.
    const list = this.getHeroListByRoleId(role_id) ?? logicmsg.CNotifyRoleSelectHeroList_Data.create({ role_id });
    if (heroes.length) list.heroes = heroes;
    if (decks.length) list.decks = decks;
    this._roleSelectHeroList.set(role_id, list);
  }
  getHeroListByRoleId(roleId: number): RoleHeroList | undefined {
    return this._roleSelectHeroList.get(roleId);
  }
  clearAskInfo() {
    // Forgets the open question together with the lists of all roles, so the next choice doesn't
    // start from old heroes.
    this.askSelectHero = undefined;
    this._roleSelectHeroList.clear();
  }

  // Events of one role or spell

  static emitAttriChanged(roleId: number) {
    // Another event than the bare 'ROLE_ATTRICHANGED': with the role's id in its name it reaches
    // the listeners of that role, and it carries no arguments.
    BattleMgr.instance?.emit(`${BattleMgr.ROLE_ATTRICHANGED}${roleId}`);
  }
  static onAttriChanged(roleId: number, handler: () => unknown, owner: object) {
    // Tied to the current instance: without a battle nothing is subscribed, and after `clear` a
    // listener must subscribe again in the next one.
    BattleMgr.instance?.on(`${BattleMgr.ROLE_ATTRICHANGED}${roleId}`, handler, owner);
  }
  static emitUpdateBuff(roleId: number, buff: RoleBuff) {
    BattleMgr.instance?.emit(`${BattleMgr.UPDATE_BUFF}${roleId}`, buff);
  }
  static onUpdateBuff(roleId: number, handler: (buff: RoleBuff) => unknown, owner: object) {
    BattleMgr.instance?.on(`${BattleMgr.UPDATE_BUFF}${roleId}`, handler, owner);
  }
  static emitUpdateBuffSP(roleId: number, uiHandle: BuffHandleUI, buff: RoleBuff) {
    BattleMgr.instance?.emit(`${BattleMgr.UPDATE_BUFF_SP}${roleId}_${uiHandle}`, buff);
  }
  static onUpdateBuffSP(roleId: number, uiHandle: BuffHandleUI, handler: (buff: RoleBuff) => unknown, owner: object) {
    BattleMgr.instance?.on(`${BattleMgr.UPDATE_BUFF_SP}${roleId}_${uiHandle}`, handler, owner);
  }
  static emitSpellData(spellId: number, roleId: number, extra?: unknown) {
    // The role's id is in the name and in the arguments too, so one handler can serve several
    // roles and tell them apart.
    BattleMgr.instance?.emit(`${BattleMgr.SPELL_DATA_CHANGED}${spellId}_${roleId}`, roleId, extra);
  }
  static onSpellData(
    spellId: number,
    roleId: number,
    handler: (roleId: number, extra?: unknown) => unknown,
    owner: object,
  ) {
    BattleMgr.instance?.on(`${BattleMgr.SPELL_DATA_CHANGED}${spellId}_${roleId}`, handler, owner);
  }
  static emitSpellIcon(spellId: number, state: boolean) {
    // No role in the name: listeners for this spell hear it whoever has the spell.
    BattleMgr.instance?.emit(`${BattleMgr.SPELL_ICON}${spellId}`, state);
  }
  static onSpellIcon(spellId: number, handler: (state: boolean) => unknown, owner: object) {
    BattleMgr.instance?.on(`${BattleMgr.SPELL_ICON}${spellId}`, handler, owner);
  }
}
