import { assets, type Node } from '#engine';
import { gameconf, type logicmsg } from '#proto';
import { HeroDataMgr, type HeroItem } from '#src/data/config/heroDataMgr.ts';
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
import type { HeroCardComp } from '../views/hero/heroCardComp.ts';
import { BattleMgr } from './battleMgr.ts';
import type { Card } from './card.ts';
import { type RoleBuff, RoleBuffs } from './roleBuffs.ts';
import { RoleSpells } from './roleSpells.ts';

const { CardZoneType } = gameconf;

export type RoleRecord = Pick<logicmsg.RoleData, 'id' | 'user_id' | 'seat'> & Partial<logicmsg.RoleData>;

const ALL_FORCES = [4, 3, 2, 1];

/** One seat of a battle. It pushes whatever can be seen into its views, which never read a message themselves. */
export class RoleData {
  readonly id: number;
  readonly userId: number;
  readonly seat: number;
  isBoss: boolean;
  phase = PhaseType.PhaseTypeInvalid;
  skinId = 0;
  isDynamicSkin = false;
  maxHp = 0;
  handLimit = 0;
  // Before buffs.
  atkBase = 0;
  strengthBase = 0;
  intellectBase = 0;
  speedBase = 0;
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
  equipArea: SelfEquipArea | OtherEquipArea | undefined;
  timebar: TimeBar | TimeBarSmall | undefined;

  private _heroCard: HeroCardComp | undefined;
  private _cardZones: logicmsg.CardZone[];
  private _fixedViewSeat: number;
  private _hero_id = 0;
  private _heroData: HeroItem | undefined;
  private _game_borderid = 0;
  private _hpLost = 0;
  private _figure = 0;
  private _isDead = false;
  private _isFacedown = false;
  private _playerState: logicmsg.PlayerState = 0;
  private _pubCardCount = 0;
  private _buildCardCunt = 0;
  private _buildPileCount = 0;
  private _comboData: logicmsg.RoleComboData | undefined;
  private readonly _spells = new RoleSpells(this);
  private readonly _spellUseData = new Map<number, logicmsg.CNotifyUpdateSpellData>();
  private readonly _spellPrefaceUpData = new Set<number>();
  private readonly _buffs: RoleBuffs;
  private readonly _forceGuessData = new Set<gameconf.HeroForceType>(ALL_FORCES);

  private constructor({ id, user_id, seat, zones = [], is_boss = false }: RoleRecord) {
    this.id = id;
    this.userId = user_id;
    this.seat = this._fixedViewSeat = seat;
    this._cardZones = zones;
    this.isBoss = is_boss;
    this._buffs = new RoleBuffs(id);
  }

  static create(record: RoleRecord): RoleData {
    return new RoleData(record);
  }

  clear() {
    const { _spells, _spellUseData, _spellPrefaceUpData, _buffs, _forceGuessData } = this;
    for (const kept of [_spells, _spellUseData, _spellPrefaceUpData, _buffs, _forceGuessData]) kept.clear();
    this._heroCard = this.spellArea = this.equipArea = this.timebar = undefined;
    this._heroData = this._comboData = this.spiritData = undefined;
    this._cardZones = [];
    this.requestCardIds = [];
    this.skinId = 0;
    this.isDynamicSkin = false;
  }

  // Its card, seat and names

  get heroCard(): HeroCardComp | undefined {
    return this._heroCard;
  }
  set heroCard(view: HeroCardComp | undefined) {
    this._heroCard = view;
    if (!view) return;
    view.roleId = this.id;
    if (!BattleMgr.isDuijue || !view.seatSp) return;
    view.seatSp.node.active = true;
    this.showSeat();
  }
  get heroCardNode(): Node | undefined {
    return this._heroCard?.node;
  }
  private show<Key extends keyof HeroCardComp>(key: Key, value: HeroCardComp[Key]) {
    if (this._heroCard) this._heroCard[key] = value;
  }
  private showSeat() {
    const badge = this._heroCard?.seatSp;
    if (badge) badge.picture = assets.get(`battle/hero/seat_${this._fixedViewSeat}`, 'picture');
  }

  get isSelf(): boolean {
    return this.userId === GameCore.myUserData?.userId;
  }
  /** Counted from the first player. */
  get fixedViewSeat(): number {
    return this._fixedViewSeat;
  }
  set fixedViewSeat(seat: number) {
    this._fixedViewSeat = seat;
    this.showSeat();
  }
  get seatDesc(): string {
    return this._fixedViewSeat + words_ch.seatDesc + (this.isSelf ? words_ch.selfDesc : '');
  }
  get heroName(): string {
    return (this._heroData?.Name ?? '') + (this.isSelf ? words_ch.self : '');
  }
  /** How prompts and the log name it. */
  get heroNameDesc(): string {
    if (TableDataMgr.isBattleBoss) return this._isFacedown ? this.seatDesc : this.heroName;
    if (TableDataMgr.isZSZB || this.isSelf) return this.heroName;
    // To the filters even an ally of the adventure is an enemy.
    const isEnemy = TableDataMgr.isWSQZ ? this.figure !== BattleMgr.selfRole?.figure : BattleMgr.isEnemy(this.id);
    return this.heroName + (isEnemy ? words_ch.enemy : words_ch.team);
  }

  // Its hero and his numbers

  get hero_id(): number {
    return this._hero_id;
  }
  /** He has the table's numbers until the server tells others. */
  set hero_id(id: number) {
    this._hero_id = id;
    this._heroData = HeroDataMgr.createHeroItem(id);
    this._heroCard?.init(this._heroData, this.heroSkinId, this.isDynamicSkin);
    if (this._heroCard) this._heroCard.node.active = true;
    this.initHeroSpell(this._heroData.SpellIds);
  }
  get heroData(): HeroItem | undefined {
    return this._heroData;
  }
  get heroSkinId(): number {
    return this._heroData ? this.skinId || this._heroData.OriginSkin || this._heroData.Id : 0;
  }
  private write(
    key: 'Hp' | 'Atk' | 'Strength' | 'Intellect' | 'Speed' | 'MainStat' | 'Gender' | 'Force',
    value: number,
  ) {
    if (this._heroData) this._heroData[key] = value;
  }

  get hp(): number {
    return this._heroData?.Hp ?? 0;
  }
  set hp(hp: number) {
    this.write('Hp', hp);
    this.show('hp', hp);
    if (hp > 0) this.dying = false;
  }
  get isHurt(): boolean {
    return this.maxHp > this.hp;
  }
  get hpLost(): number {
    return this._hpLost;
  }
  set hpLost(lost: number) {
    this._hpLost = lost;
    this.show('hpLost', lost);
  }
  get atk(): number {
    return this._heroData?.Atk ?? 0;
  }
  set atk(atk: number) {
    this.write('Atk', atk);
    this.show('atk', atk);
  }
  get strength(): number {
    return this._heroData?.Strength ?? 0;
  }
  set strength(strength: number) {
    this.write('Strength', strength);
    this.show('strength', strength);
    BattleMgr.emitAttriChanged(this.id);
  }
  get intellect(): number {
    return this._heroData?.Intellect ?? 0;
  }
  set intellect(intellect: number) {
    this.write('Intellect', intellect);
    this.show('intellect', intellect);
    BattleMgr.emitAttriChanged(this.id);
  }
  get speed(): number {
    return this._heroData?.Speed ?? 0;
  }
  set speed(speed: number) {
    this.write('Speed', speed);
    this.show('speed', speed);
    BattleMgr.emitAttriChanged(this.id);
  }
  getStat(stat: gameconf.HeroStatType): number {
    return [this.strength, this.intellect, this.speed][stat] ?? 0;
  }
  set mainStat(stat: gameconf.HeroStatType) {
    this.write('MainStat', stat);
    this.show('mainStat', stat);
  }
  get gender(): number {
    return this._heroData?.Gender ?? 0;
  }
  set gender(gender: number) {
    this.write('Gender', gender);
  }
  get force(): number {
    return this._heroData?.Force ?? 0;
  }
  set force(force: number) {
    this.write('Force', force);
    this.show('force', force);
  }

  /** What compares itself with Athena's intellect has to look again, too. */
  executeAttriChanged() {
    for (const spell of this.spells) spell.executeWhenRoleAttriChanged(this);
    if (this._hero_id !== HeroDataMgr.YADIANNA) return;
    for (const id of BattleMgr.roleIds) if (id !== this.id) BattleMgr.emitAttriChanged(id);
  }

  // Its states

  get game_borderid(): number {
    return this._game_borderid;
  }
  set game_borderid(itemId: number | undefined) {
    this._game_borderid = itemId ?? 0;
    if (this._heroCard?.borderNode) this._heroCard.setHeroBorder(this._game_borderid);
  }
  get figure(): number {
    return this._figure;
  }
  set figure(figure: number) {
    this._figure = figure;
    this.show('figure', figure);
  }
  set figureGuess(figure: number) {
    if (!this._figure) this.show('figureGuess', figure);
  }
  get isFaceDown(): boolean {
    return this._isFacedown;
  }
  set isFaceDown(isDown: boolean) {
    if (isDown === this._isFacedown) return;
    this._isFacedown = isDown;
    this.show('isFacedown', isDown);
    if (this.spellArea) this.spellArea.isFacedown = isDown;
  }
  get isDead(): boolean {
    return this._isDead;
  }
  set isDead(isDead: boolean) {
    this._isDead = isDead;
    this.show('isDead', isDead);
  }
  set dying(isDying: boolean) {
    this.show('isDying', isDying);
  }
  set isActioning(isActing: boolean) {
    this.show('isActioning', isActing);
  }
  get playerState(): logicmsg.PlayerState {
    return this._playerState;
  }
  set playerState(state: logicmsg.PlayerState) {
    this._playerState = state;
    if (!this.isSelf) this.show('playerState', state);
  }
  /** Whether it can be chosen as a target. */
  get activate(): boolean {
    return this._heroCard?.activate ?? false;
  }
  set activate(canBeChosen: boolean) {
    this.show('activate', canBeChosen);
  }
  get selected(): boolean {
    return this._heroCard?.selected ?? false;
  }
  set selected(isSelected: boolean) {
    if (!this._heroCard || isSelected === this.selected) return;
    this._heroCard.selected = isSelected;
    BattleMgr.instance?.emit('role_selectChanged', this.id);
  }

  // Its cards

  get pubCardCount(): number {
    return this._pubCardCount;
  }
  updatePubCount(change: number) {
    this._pubCardCount += change;
    this.show('pubCount', this._pubCardCount);
  }
  get buildCardCount(): number {
    return this._buildCardCunt;
  }
  updateBuildCount(change: number) {
    this._buildCardCunt += change;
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
    this.requestCardIds = [...new Set([...this.requestCardIds, ...ids])];
  }
  removeRequestIds(ids: readonly number[]) {
    this.requestCardIds = this.requestCardIds.filter((id) => !ids.includes(id));
  }

  // Its spells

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
    return ids.length ? ids : undefined;
  }
  getBuffData(instanceId: number): RoleBuff | undefined {
    return this._buffs.get(instanceId);
  }
  getBuffDataByConfId(buffId: number): RoleBuff | undefined {
    return this._buffs.ofKind(buffId)[0];
  }
  /** That buff only holds a role that is less wise than its caster. */
  static hasZSLR(role: RoleData): boolean {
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
    if (!this.isSelf) this.show('comboCount', (combo?.cards.length ?? 0) - 1);
  }
  /** Only hides the counter. */
  clearComboData() {
    this.show('comboCount', 0);
  }
  get isInCombo(): boolean {
    return this._comboData?.is_open ?? false;
  }
  updateDuelData(result: gameconf.DuelResultType, targetId: number) {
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
    this._forceGuessData.add(force);
    this._heroCard?.updateForceFilter();
  }
  removeGuessForce(force: gameconf.HeroForceType) {
    this._forceGuessData.delete(force);
    this._heroCard?.updateForceFilter();
  }

  // The animations of its skin

  playHeroStart() {
    this.playHero('start', this.skinAnimate?.born);
  }
  playAtk() {
    this.playHero('attack', this.skinAnimate?.atk);
  }
  playHurt() {
    this.playHero('hurt', this.skinAnimate?.hurt);
  }
  playSpell(spellId: number) {
    this.playHero(`spell_${spellId}`, this.skinAnimate?.spellIds?.includes(spellId));
  }
  private get skinAnimate() {
    return HeroDataMgr.getSkinAnimate(this.heroSkinId);
  }
  private playHero(name: string, skinHasIt: unknown) {
    if (skinHasIt && !GameCore.disableHeroAnimate) this._heroCard?.playHero(`battle/hero/${this.heroSkinId}/${name}`);
  }
}
