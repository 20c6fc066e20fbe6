/*
 * Keeps what a battle knows of one hero and mirrors it to his card. Most numbers live in the hero
 * item that seatHero creates, others in private fields, and a few states exist on the card alone.
 * A setter first stores its value, then hands it to the card if there is one; some also raise a
 * battle event. Without a hero item the numbers read as 0 and writes to them are dropped, so
 * seatHero has to come before the numbers.
 */
import { assets, type Node } from '#engine';
import type { gameconf } from '#proto';
import { HeroDataMgr, type HeroItem } from '#src/data/config/heroDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { HeroCardComp } from '../views/hero/heroCardComp.ts';
import { BattleMgr } from './battleMgr.ts';

/**
 * The hero at one seat of a battle: his numbers, his states and his card on the table. Whatever can be seen is pushed into
 * the card, which never reads a message itself.
 */
export abstract class SeatedHero {
  skinId = 0;
  isDynamicSkin = false;
  /**
   * A bare field: unlike hp, a change of it isn't pushed to the card from here.
   */
  maxHp = 0;
  // Before buffs.
  atkBase = 0;
  strengthBase = 0;
  intellectBase = 0;
  speedBase = 0;

  private _heroCard: HeroCardComp | undefined;
  private _heroData: HeroItem | undefined;
  private _fixedViewSeat: number;
  private _game_borderid = 0;
  private _hpLost = 0;
  private _figure = 0;
  private _isDead = false;

  constructor(
    readonly id: number,
    readonly seat: number,
  ) {
    this._fixedViewSeat = seat;
  }

  /**
   * With the hero item gone, hp, atk and the other numbers kept in it read as 0. The private
   * fields are written directly, so no card is told; maxHp, figure and isDead keep their values.
   */
  clear() {
    this._heroCard = this._heroData = undefined;
    this.skinId = 0;
    this.isDynamicSkin = false;
  }

  // His card and seat

  get heroCard(): HeroCardComp | undefined {
    return this._heroCard;
  }
  /**
   * Attaching a card gives it the role's id and, in a battle with isDuijue, its seat badge. The
   * numbers aren't replayed here: the card gets them from init in seatHero or from later setters.
   */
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
  /**
   * Without a card the value is lost, so whatever must be readable later has to be stored by the
   * caller as well.
   */
  protected show<Key extends keyof HeroCardComp>(key: Key, value: HeroCardComp[Key]) {
    if (this._heroCard) this._heroCard[key] = value;
  }
  private showSeat() {
    const badge = this._heroCard?.seatSp;
    if (badge) badge.picture = assets.get(`battle/hero/seat_${this._fixedViewSeat}`, 'picture');
  }

  /** Counted from the first player. */
  get fixedViewSeat(): number {
    return this._fixedViewSeat;
  }
  set fixedViewSeat(seat: number) {
    this._fixedViewSeat = seat;
    this.showSeat();
  }

  // His numbers

  /** He has the table's numbers until the server tells others. */
  protected seatHero(heroId: number): HeroItem {
    const hero = HeroDataMgr.createHeroItem(heroId);
    // Stored before init is called, because heroSkinId reads it and would give 0 otherwise. For
    // the same reason skinId and isDynamicSkin should be set before seatHero runs.
    this._heroData = hero;
    this._heroCard?.init(hero, this.heroSkinId, this.isDynamicSkin);
    if (this._heroCard) this._heroCard.node.active = true;
    return hero;
  }
  get heroData(): HeroItem | undefined {
    return this._heroData;
  }
  get heroSkinId(): number {
    // A skinId of 0 means none was chosen: the hero's OriginSkin is taken next, then his own Id.
    // With skinId 0, OriginSkin 0 and Id 7 the result is 7.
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
    // Any hp above 0 ends the dying state. The reverse doesn't hold: reaching 0 doesn't start it,
    // that takes a write to dying.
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
    // Strength, intellect and speed raise this on each write, even when the value stays the same;
    // atk doesn't.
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
    // The stat serves as an index, so this order must match the enum's values: 1 gives intellect.
    // A stat outside 0 to 2 gives 0.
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

  // His states

  get game_borderid(): number {
    return this._game_borderid;
  }
  set game_borderid(itemId: number | undefined) {
    this._game_borderid = itemId ?? 0;
    // The id is kept even if the card has no border node yet, but it isn't applied afterwards by
    // itself.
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
    // A guess is shown just as long as the real figure is unset (0), so it can't cover a known
    // one.
    if (!this._figure) this.show('figureGuess', figure);
  }
  get isDead(): boolean {
    return this._isDead;
  }
  set isDead(isDead: boolean) {
    this._isDead = isDead;
    this.show('isDead', isDead);
  }
  /**
   * Held by the card alone; there is no getter here to ask for it.
   */
  set dying(isDying: boolean) {
    this.show('isDying', isDying);
  }
  set isActioning(isActing: boolean) {
    this.show('isActioning', isActing);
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
    // An unchanged value stops here, so role_selectChanged is raised for real changes alone.
    // Without a card nothing can be selected.
    if (!this._heroCard || isSelected === this.selected) return;
    this._heroCard.selected = isSelected;
    BattleMgr.instance?.emit('role_selectChanged', this.id);
  }

  // The animations of his skin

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
    // Plays nothing if the skin lacks the animation or animations are switched off. Spell 12 of
    // skin 70 would be battle/hero/70/spell_12.
    if (skinHasIt && !GameCore.disableHeroAnimate) this._heroCard?.playHero(`battle/hero/${this.heroSkinId}/${name}`);
  }
}
