import { gameconf, type logicmsg } from '#proto';
import type { SpellPrompt } from '#src/data/config/sheets/spell.ts';
import { type SpellData, SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import type { SelectOption } from '../model/battleBus.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { Card } from '../model/card.ts';
import type { RoleData } from '../model/roleData.ts';
import type { CardFilter } from './cardFilter.ts';
import type { RoleFilter } from './roleFilter.ts';
import { SpellMaps } from './spellMaps.ts';
import { cardUsedLine, finishPrompt, spellUsedLine } from './spellTexts.ts';
import { dubOf, hasUsesLeft, meetsRequirement, selectedTargets } from './spellUtil.ts';

const { SpellTagType } = gameconf;

/** The least values of attributes that a card or spell asks of a hero. */
export type StatReqs = NonNullable<SpellData['StatReq']>;
export type AnimationParam = NonNullable<SpellData['Animation']>[number];
/** The numbers of a `CAskOperate`; two rule operations take their whole question. */
export type AskData = readonly number[] | logicmsg.CAskCancelCardEffect | logicmsg.CAskChooseCard;

/**
 * What a card, a hero or a rule lets the player do; `SpellMaps.createSpell` makes one.
 * The server decides what it does: this offers it, checks the selection and sends the choice.
 */
export class Spell {
  isEquip = false;
  // The marks of the last trigger.
  isPassiveWhenTrigger = false;
  needFaceupWhenTrigger = false;
  /** Cards that may not be discarded. */
  invalidCardIds: readonly number[] | undefined;

  protected _spellPromptData: SpellPrompt | undefined;
  protected _cardFilter: CardFilter | undefined;
  protected _roleFilter: RoleFilter | undefined;
  protected _lastTriggerData: logicmsg.CNotifyTriggerSpell_Data | undefined;
  protected _tempData: readonly number[] = [];
  protected _askType = 0;
  protected _targetSpellIds: readonly number[] | undefined;
  protected _invalidBuffIds: readonly number[] | undefined;
  private _canCancel = true;
  private _isAskOperate = false;

  /** A rule may have no row. `cardId` is 0 unless a card of a battle carries the spell. */
  constructor(
    protected _data: SpellData | undefined,
    public roleId = 0,
    public cardId = 0,
  ) {
    this.init();
  }

  /** Such as "条件：力量3，智力2". */
  static getStatReqDesc(requirements: StatReqs, withPrefix = true): string {
    const parts = requirements.map(({ StatType, Value }) => `${findWord(`attribute_${StatType}`)}${Value}`);
    return (withPrefix ? words_ch.Spell : '') + parts.join('，');
  }
  /** Outside a battle nothing is asked of the owner. */
  static attriIsEnough({ owner }: Spell, requirements: StatReqs): boolean {
    return !owner || requirements.every((requirement) => meetsRequirement(owner, requirement));
  }

  /** Runs before the fields of a subclass are set. */
  protected init() {
    this._cardFilter = SpellMaps.createCardFilter(this);
    this._roleFilter = SpellMaps.createRoleFilter(this);
    this._spellPromptData = SpellDataMgr.getSpellPromptData(this.id);
  }
  /** For its owner, after which it isn't used any more. */
  clear() {
    this._data = this._spellPromptData = this._lastTriggerData = this._cardFilter = this._roleFilter = undefined;
    this._targetSpellIds = this._invalidBuffIds = this.invalidCardIds = undefined;
    this._tempData = [];
  }
  protected get owner(): RoleData | undefined {
    return BattleMgr.getRoleById(this.roleId);
  }
  protected get card(): Card | undefined {
    return BattleMgr.getGamecardById(this.cardId);
  }

  // ---- what its rows say ----

  get confData(): SpellData | undefined {
    return this._data;
  }
  get id(): number {
    return this._data?.SpellId ?? 0;
  }
  get spellName(): string {
    return this._spellPromptData?.Name ?? String(this.id);
  }
  get desc(): string | undefined {
    return this._spellPromptData?.Desc;
  }
  get StatReq(): StatReqs | undefined {
    return this._data?.StatReq;
  }
  get exclusiveHeroId(): number {
    return this._spellPromptData?.ExclusiveHeroId ?? 0;
  }
  get operateWeight(): number {
    return this._spellPromptData?.OperateWeight ?? 0;
  }
  get verifyTarget(): boolean {
    return !!this._spellPromptData?.verifyTargets;
  }
  get isAoe(): boolean {
    return !!this._spellPromptData?.isAoe;
  }
  get isHeroSpell(): boolean {
    return this._data?.SpellType === gameconf.SpellType.SpellTypeHero;
  }
  hasTag(tag: gameconf.SpellTagType): boolean {
    return this._data?.TagData.has(tag) ?? false;
  }
  get isActive(): boolean {
    return this.hasTag(SpellTagType.SpellTagActive);
  }
  get isLimit(): boolean {
    return this.hasTag(SpellTagType.SpellTagLimit);
  }
  get isAttri(): boolean {
    return this.hasTag(SpellTagType.SpellTagStat);
  }

  // ---- choosing it, and its targets ----

  /** Whether the player may use it now. */
  get activated(): boolean {
    const self = BattleMgr.selfRole;
    if (!BattleMgr.isActive || !this.isActive) return false;
    const isLocked = this.isHeroSpell
      ? self?.isFaceDown || self?.hasBuff(SpellMaps.BUFF_LHZS)
      : this.cardId && this.card?.banRemain !== 0;
    return !isLocked && Spell.attriIsEnough(this, this.StatReq ?? []) && hasUsesLeft(self?.getSpellUseData(this.id));
  }
  /** In a battle of factions a hero who lies face down may reveal a trigger spell ahead. */
  get canPreFaceUp(): boolean {
    return TableDataMgr.isBattleBoss && this.hasTag(SpellTagType.SpellTagTrigger) && !!BattleMgr.selfRole?.isFaceDown;
  }
  /** The spell that a tap on its card starts instead, else 0. */
  get autoActiveSpell(): number {
    return 0;
  }
  get cardFilter(): CardFilter | undefined {
    return this._cardFilter;
  }
  get roleFilter(): RoleFilter | undefined {
    return this._roleFilter;
  }
  /** When set, only cards of these spells can be selected. */
  get targetSpellIds(): readonly number[] | undefined {
    return this._targetSpellIds;
  }
  /** The cards that these buffs protect don't make a role a target. */
  get invalidBuffIds(): readonly number[] | undefined {
    return this._invalidBuffIds;
  }
  get filterRoleWhenSelectCard(): boolean {
    return false;
  }
  get enableAutoSelectCard(): boolean {
    return false;
  }
  get selectComplete(): boolean {
    return (
      (this.cardFilter?.selectComplete(BattleMgr.selectedCardIds.length) ?? true) &&
      (this.roleFilter?.selectComplete(BattleMgr.selectedRoleIds.length) ?? true)
    );
  }
  /** Buttons that take the place of "confirm". */
  get operateDataWhenComplete(): SelectOption[] | undefined {
    return undefined;
  }

  // ---- questions and answers ----

  get canCancel(): boolean {
    return this._canCancel;
  }
  set canCancel(canCancel: boolean) {
    this._canCancel = canCancel;
  }
  /** The question may be declined for a player who has nothing to answer it with. */
  get canAutoCancel(): boolean {
    return false;
  }
  get isAskOperate(): boolean {
    return this._isAskOperate && !BattleMgr.isActive;
  }
  parseAskData(_data: AskData, _askType?: number, _casterId?: number) {
    this._isAskOperate = true;
    this._lastTriggerData = undefined;
  }
  parseTriggerData(entry: logicmsg.CNotifyTriggerSpell_Data) {
    this._isAskOperate = false;
    this._askType = 0;
    this._lastTriggerData = entry;
  }
  /** True when the spell has put the question to the player itself, so that no operation starts. */
  responseAskoperate(_ask: logicmsg.CAskOperate): boolean {
    return false;
  }
  canResponseAskChooseCard(_ask: logicmsg.CAskChooseCard): boolean {
    return false;
  }
  parseOperateResult(_result: logicmsg.CNotifyOperateResult) {}
  handleUseCard(_notice: logicmsg.CNotifyUseCard) {}

  /** Only sends: the server's next message ends the operation. */
  use(_option?: number) {
    const { selfRoleId, selectedCardIds, selectedRoleIds } = BattleMgr;
    if (this.cardId) WebSocketMgr.instance.ReqUseCard(this.cardId, this.id, selfRoleId, selectedTargets());
    else if (this.isPassiveWhenTrigger || this.hasTag(SpellTagType.SpellTagPassive)) this.chooseTrigger();
    else WebSocketMgr.instance.ReqUseSpell(this.id, selfRoleId, selectedCardIds, selectedRoleIds);
  }
  protected chooseTrigger() {
    WebSocketMgr.instance.ReqChooseSpell(BattleMgr.selfRoleId, this.id, this._lastTriggerData?.idx ?? 0);
  }

  // ---- texts ----

  get promptOperating(): string {
    if (!this._spellPromptData) return '';
    return this.selectComplete ? this.promptFinish : (this._spellPromptData.Selecting ?? '');
  }
  get promptFinish(): string {
    return this._spellPromptData ? finishPrompt(this._spellPromptData) : '';
  }
  get promptTrigger(): string {
    const names = BattleMgr.getRolesName(this._lastTriggerData?.targetIds ?? []);
    return StringUtils.Format(this._spellPromptData?.Trigger, names);
  }
  get promptAsking(): string {
    return this._spellPromptData?.askOperate ?? '';
  }
  get PromptJudgeEffect(): string {
    return this._spellPromptData?.JudgeEffect ?? '';
  }
  get noTargetsPrompt(): string {
    const own = this._spellPromptData?.NoTargets;
    if (own) return StringUtils.Format(own, this.spellName);
    return StringUtils.Format(words_ch.notargets_prompt, this.cardId ? words_ch.card : words_ch.spell);
  }
  /** Empty when the scene's general line will do. */
  getPromptCardUsed(notice: logicmsg.CNotifyUseCard): string {
    return this._spellPromptData ? cardUsedLine(this._spellPromptData, notice) : '';
  }
  getPromptSpellUsed(notice: logicmsg.CNotifyUseSpell): string {
    return this._spellPromptData ? spellUsedLine(this._spellPromptData, notice, this.spellName) : '';
  }

  // ---- for the views ----

  /** Active spells stand first, limited ones last. */
  get sortIndex(): number {
    if (this.isLimit) return 2;
    return this.isActive ? 0 : 1;
  }
  /** Its button follows `isEffecting`. */
  get canUpdateSpellIcon(): boolean {
    return false;
  }
  isEffecting(_value?: unknown): boolean {
    return false;
  }
  executeWhenRoleAttriChanged(_role: RoleData) {}
  get cd(): number {
    return 0;
  }
  /** Below 0 when its life has no limit. */
  get existRemainTurn(): number {
    return -1;
  }
  get usedDub(): string | undefined {
    return dubOf(this.owner, `spell_${this.id}`);
  }
  get ballisticAnimateType(): number {
    return this._data?.BallisticAnimateType ?? 0;
  }
  getAnimationParam(type: gameconf.ClientAnimationType): AnimationParam | undefined {
    return this._data?.Animation?.find(({ AnimType }) => AnimType === type);
  }
  /** True when it holds the messages for an effect of its own; it then releases them itself, and calls `done`. */
  handleAnimate(_srcRoleId: number, _targetIds: readonly number[], done?: () => void): boolean {
    done?.();
    return false;
  }
  handleAnimateCardRemoved(ownerId: number) {
    const node = BattleMgr.getRoleById(ownerId)?.heroCardNode;
    if (node && this.card) BattleMgr.animateMgr?.handleWeaponEquip(node, this.card.tmplId, true);
  }
}
