/*
 * Keeps the state of one role in a battle and passes changes on to what displays it. Setters and
 * update methods store a value first and then, where it is to be seen, hand it to the inherited
 * show under a name such as 'pubCount'. Spells and buffs are left to RoleSpells and RoleBuffs. The
 * role holds only its zones, not its cards: those are looked up in BattleMgr by zone id at each
 * call. Setting hero_id seats the hero and replaces his spells, and clear drops the collections
 * and the links to the views.
 */
import { gameconf, type logicmsg } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { PhaseType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import type { Spell } from '../spells/spell.ts';
import { SpellMaps } from '../spells/spellMaps.ts';
import type { SpellArea } from '../views/controls/spellArea.ts';
import type { TimeBar } from '../views/controls/timeBar.ts';
import type { TimeBarSmall } from '../views/controls/timeBarSmall.ts';
import type { OtherEquipArea } from '../views/equipment/otherEquipArea.ts';
import type { SelfEquipArea } from '../views/equipment/selfEquipArea.ts';
import { BattleMgr } from './battleMgr.ts';
import type { Card } from './card.ts';
import { type RoleBuff, RoleBuffs } from './roleBuffs.ts';
import { RoleSpells } from './roleSpells.ts';
import { SeatedHero } from './seatedHero.ts';

const { CardZoneType } = gameconf;

/**
 * Only id, user and seat must be given; without zones the role starts with none, and without
 * is_boss it is no boss.
 */
export type RoleRecord = Pick<logicmsg.RoleData, 'id' | 'user_id' | 'seat'> & Partial<logicmsg.RoleData>;

const ALL_FORCES = [4, 3, 2, 1];

/** One seat of a battle: a hero with his player, his cards, spells and buffs, and what becomes of him in this turn. */
export class RoleData extends SeatedHero {
  readonly userId: number;
  isBoss: boolean;
  phase = PhaseType.PhaseTypeInvalid;
  handLimit = 0;
  originFigure = 0;
  duelResult: gameconf.DuelResultType = 0;
  duelTargetId = 0;
  pkIsWin = false;
  pkTargetId = 0;
  /** The cards that it has asked a teammate for. */
  requestCardIds: number[] = [];
  spiritData: logicmsg.CNotifyRoleHeroSpirit | undefined;
  /** Only the own role has one. */
  spellArea: SpellArea | undefined;
  /**
   * The view classes are imported as types only, so this model does not load their modules at run
   * time.
   */
  equipArea: SelfEquipArea | OtherEquipArea | undefined;
  timebar: TimeBar | TimeBarSmall | undefined;

  private _cardZones: logicmsg.CardZone[];
  private _hero_id = 0;
  private _isFacedown = false;
  private _playerState: logicmsg.PlayerState = 0;
  private _pubCardCount = 0;
  private _buildCardCunt = 0;
  private _buildPileCount = 0;
  private _comboData: logicmsg.RoleComboData | undefined;
  /**
   * Initializers run before the constructor's body, so userId, the zones and the buffs are still
   * unset when RoleSpells receives this role. Its constructor must not rely on them.
   */
  private readonly _spells = new RoleSpells(this);
  private readonly _spellUseData = new Map<number, logicmsg.CNotifyUpdateSpellData>();
  private readonly _spellPrefaceUpData = new Set<number>();
  private readonly _buffs: RoleBuffs;
  /**
   * The Set copies the list, so ruling out a force for one role leaves the others and ALL_FORCES
   * untouched.
   */
  private readonly _forceGuessData = new Set<gameconf.HeroForceType>(ALL_FORCES);

  private constructor({ id, user_id, seat, zones = [], is_boss = false }: RoleRecord) {
    super(id, seat);
    this.userId = user_id;
    this._cardZones = zones;
    this.isBoss = is_boss;
    this._buffs = new RoleBuffs(id);
  }

  static create(record: RoleRecord): RoleData {
    return new RoleData(record);
  }

  override clear() {
    const { _spells, _spellUseData, _spellPrefaceUpData, _buffs, _forceGuessData } = this;
    // This empties the guessed forces too: hasGuessForce then answers false for all four, where a
    // new role answers true.
    for (const kept of [_spells, _spellUseData, _spellPrefaceUpData, _buffs, _forceGuessData]) kept.clear();
    super.clear();
    // The views are only let go here; this method does not clear them.
    this.spellArea = this.equipArea = this.timebar = undefined;
    this._comboData = this.spiritData = undefined;
    this._cardZones = [];
    this.requestCardIds = [];
  }

  // Its player, names and states

  get isSelf(): boolean {
    return this.userId === GameCore.myUserData?.userId;
  }
  get seatDesc(): string {
    return this.fixedViewSeat + words_ch.seatDesc + (this.isSelf ? words_ch.selfDesc : '');
  }
  get heroName(): string {
    return (this.heroData?.Name ?? '') + (this.isSelf ? words_ch.self : '');
  }
  /** How prompts and the log name it. */
  get heroNameDesc(): string {
    // The order of the cases matters: in a boss battle a role is named by seat or hero alone, and
    // the words for enemy and team are never reached.
    if (TableDataMgr.isBattleBoss) return this._isFacedown ? this.seatDesc : this.heroName;
    if (TableDataMgr.isZSZB || this.isSelf) return this.heroName;
    // To the filters even an ally of the adventure is an enemy.
    const isEnemy = TableDataMgr.isWSQZ ? this.figure !== BattleMgr.selfRole?.figure : BattleMgr.isEnemy(this.id);
    return this.heroName + (isEnemy ? words_ch.enemy : words_ch.team);
  }

  get isFaceDown(): boolean {
    return this._isFacedown;
  }
  set isFaceDown(isDown: boolean) {
    if (isDown === this._isFacedown) return;
    this._isFacedown = isDown;
    this.show('isFacedown', isDown);
    // The spell area is told separately from show, and a role without one skips this.
    if (this.spellArea) this.spellArea.isFacedown = isDown;
  }
  get playerState(): logicmsg.PlayerState {
    return this._playerState;
  }
  set playerState(state: logicmsg.PlayerState) {
    // There is no check for an equal value, so setting the same state again shows it again.
    this._playerState = state;
    if (!this.isSelf) this.show('playerState', state);
  }

  // Its cards

  get pubCardCount(): number {
    return this._pubCardCount;
  }
  /**
   * Takes a difference, not a total: at 3, a change of -1 stores and shows 2. Nothing stops the
   * count from going below 0.
   */
  updatePubCount(change: number) {
    this._pubCardCount += change;
    this.show('pubCount', this._pubCardCount);
  }
  get buildCardCount(): number {
    return this._buildCardCunt;
  }
  updateBuildCount(change: number) {
    this._buildCardCunt += change;
    // A boss's count is kept but not shown, because updateBuildPileCount writes to the same
    // 'buildCount' for him.
    if (!this.isBoss) this.show('buildCount', this._buildCardCunt);
  }
  get buildPileCount(): number {
    return this._buildPileCount;
  }
  /** A boss shows his pile in place of his hand. */
  updateBuildPileCount(change: number) {
    this._buildPileCount += change;
    if (this.isBoss) this.show('buildCount', this._buildPileCount);
  }

  getZoneByType(type: gameconf.CardZoneType): logicmsg.CardZone | undefined {
    // If two zones had the same type, the first in the list would count.
    return this._cardZones.find((zone) => zone.type === type);
  }
  /** 0 without such a zone. */
  getZoneIdByType(type: gameconf.CardZoneType): number {
    return this.getZoneByType(type)?.id ?? 0;
  }
  get handZoneId(): number {
    return this.getZoneIdByType(CardZoneType.CZTHand);
  }
  get judgeZoneId(): number {
    return this.getZoneIdByType(CardZoneType.CZTJudge);
  }
  getCardsByZoneType(type: gameconf.CardZoneType): Card[] {
    return BattleMgr.getCardsByZone(this.getZoneIdByType(type));
  }
  getEquipCardByType(cardType: gameconf.CardType): Card | undefined {
    return this.getCardsByZoneType(CardZoneType.CZTEquip).find((card) => card.type === cardType);
  }
  /** In the player's own hand. */
  getHandcardCountBySpellId(spellId: number): number {
    return BattleMgr.getSelfTargetCards(CardZoneType.CZTHand, spellId).length;
  }
  addRequestIds(ids: readonly number[]) {
    // The Set drops repeats and keeps the order: 4, 7 joined by 7, 9 gives 4, 7, 9. A new array is
    // assigned, so one fetched earlier does not change.
    this.requestCardIds = [...new Set([...this.requestCardIds, ...ids])];
  }
  removeRequestIds(ids: readonly number[]) {
    this.requestCardIds = this.requestCardIds.filter((id) => !ids.includes(id));
  }

  // Its hero and spells

  get hero_id(): number {
    return this._hero_id;
  }
  /** A new hero brings his own spells. */
  set hero_id(id: number) {
    this._hero_id = id;
    // Runs even when the id is the same as before, so the spells are reset then as well.
    this.initHeroSpell(this.seatHero(id).SpellIds);
  }
  /** What compares itself with Athena's intellect has to look again, too. */
  executeAttriChanged() {
    for (const spell of this.spells) spell.executeWhenRoleAttriChanged(this);
    // The role's own spells have been told by now; for this hero the loop below emits the change
    // for each other role.
    if (this._hero_id !== HeroDataMgr.YADIANNA) return;
    for (const id of BattleMgr.roleIds) if (id !== this.id) BattleMgr.emitAttriChanged(id);
  }

  get spells(): readonly Spell[] {
    return this._spells.ofHero;
  }
  get spellIds(): number[] {
    return this.spells.map((spell) => spell.id);
  }
  hasHeroSpell(spellId: number): boolean {
    return this.spellIds.includes(spellId);
  }
  initHeroSpell(spellIds: readonly number[] = []) {
    this._spells.reset(spellIds);
  }
  addSpell(spellId: number) {
    this._spells.add(spellId);
  }
  removeSpell(spellIds: readonly number[]) {
    this._spells.remove(spellIds);
  }
  getSpell(spellId: number): Spell {
    return this._spells.get(spellId);
  }
  setSpellUseData(spellId: number, data: logicmsg.CNotifyUpdateSpellData) {
    this._spellUseData.set(spellId, data);
  }
  getSpellUseData(spellId: number): logicmsg.CNotifyUpdateSpellData | undefined {
    return this._spellUseData.get(spellId);
  }
  /**
   * Changes only the set; the spell area hears of it through updatePrefaceup, which has to be
   * called separately.
   */
  addPreFaceUp(spellId: number) {
    this._spellPrefaceUpData.add(spellId);
  }
  removePreFaceUp(spellId: number) {
    this._spellPrefaceUpData.delete(spellId);
  }
  isPreFaceUp(spellId: number): boolean {
    return this._spellPrefaceUpData.has(spellId);
  }
  updatePrefaceup() {
    this.spellArea?.updatePreFaceup();
  }
  updateSpirit(spirit: logicmsg.CNotifyRoleHeroSpirit) {
    this.spiritData = spirit;
  }

  // Its buffs

  updateBuff(buff: RoleBuff) {
    // RoleBuffs changes its map before it emits, so a listener that asks hasBuff gets the new
    // state.
    this._buffs.update(buff);
  }
  getAllBuffer(): RoleBuff[] {
    return this._buffs.all;
  }
  hasBuff(buffId: number): boolean {
    return !!this.getBuffDataByConfId(buffId);
  }
  /** The ids of the instances of one kind. */
  getBuff(buffId: number): number[] | undefined {
    const ids = this._buffs.ofKind(buffId).map(({ id }) => id);
    // An empty array would count as true in a condition, so having none is told by undefined.
    return ids.length ? ids : undefined;
  }
  getBuffData(instanceId: number): RoleBuff | undefined {
    return this._buffs.get(instanceId);
  }
  getBuffDataByConfId(buffId: number): RoleBuff | undefined {
    // The oldest instance of the kind: an update of a known instance keeps its place in the map.
    return this._buffs.ofKind(buffId)[0];
  }
  /** That buff only holds a role that is less wise than its caster. */
  static hasZSLR(role: RoleData): boolean {
    // The comparison is strict: against an intellect of 5, a caster with 5 does not hold the role
    // and one with 6 does. A caster who is not found counts as 0.
    const isWiser = (casterId: number) => (BattleMgr.getRoleById(casterId)?.intellect ?? 0) > role.intellect;
    return role._buffs.ofKind(SpellMaps.BUFF_ZSLR).some(({ caster_id }) => isWiser(caster_id));
  }
  static hasYSLL(role: RoleData): boolean {
    return role.hasBuff(SpellMaps.BUFF_YSLL);
  }

  // Combos, duels and attacks

  get comboData(): logicmsg.RoleComboData | undefined {
    return this._comboData;
  }
  set comboData(combo: logicmsg.RoleComboData | undefined) {
    this._comboData = combo;
    // The first card is not counted: three cards show 2, one shows 0, and no combo gives -1.
    if (!this.isSelf) this.show('comboCount', (combo?.cards.length ?? 0) - 1);
  }
  /** Only hides the counter. */
  clearComboData() {
    // The stored combo stays, so isInCombo answers as before.
    this.show('comboCount', 0);
  }
  get isInCombo(): boolean {
    return this._comboData?.is_open ?? false;
  }
  updateDuelData(result: gameconf.DuelResultType, targetId: number) {
    // Result and target are only stored, and no view is told from here.
    this.duelResult = result;
    this.duelTargetId = targetId;
  }
  updatePkData(isWin: boolean, targetId: number) {
    this.pkIsWin = isWin;
    this.pkTargetId = targetId;
  }

  // The forces that the player still thinks possible for a hero who lies face down

  hasGuessForce(force: gameconf.HeroForceType): boolean {
    return this._forceGuessData.has(force);
  }
  addGuessForce(force: gameconf.HeroForceType) {
    // The set changes first, so that hasGuessForce is up to date when the hero card renews its
    // filter.
    this._forceGuessData.add(force);
    this.heroCard?.updateForceFilter();
  }
  removeGuessForce(force: gameconf.HeroForceType) {
    // From the full set, removing 4 leaves 3, 2 and 1; removing it again changes nothing but still
    // renews the filter.
    this._forceGuessData.delete(force);
    this.heroCard?.updateForceFilter();
  }
}
