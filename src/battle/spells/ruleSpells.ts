// The spells by which the rules of a mode speak and ask.
import { gameconf, type logicmsg } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { FigureZSZB } from '#src/shell/gameEnum.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { CardFilter } from './cardFilter.ts';
import type { RoleFilter } from './roleFilter.ts';
import { Spell } from './spell.ts';
import { answer, firstSelectedCard, holdWhile } from './spellUtil.ts';

const ASKS_ROLE = 1;
export const ASKS_CARD = 2;

/** The duel of a public turn: asks for the opponent, or for the card. */
export class JueDou extends Spell {
  override parseAskData(datas: readonly number[], askType = 0) {
    super.parseAskData(datas);
    this._tempData = datas;
    this._askType = askType;
  }
  override get roleFilter(): RoleFilter | undefined {
    return this._askType === ASKS_ROLE ? this._roleFilter : undefined;
  }
  override get cardFilter(): CardFilter | undefined {
    return this._askType === ASKS_CARD ? this._cardFilter : undefined;
  }
  override get selectComplete(): boolean {
    return !!(this.roleFilter ?? this.cardFilter) && super.selectComplete;
  }
  override use() {
    if (this._askType === ASKS_ROLE) answer([this._tempData[0], BattleMgr.selectedRoleIds[0]]);
    if (this._askType === ASKS_CARD) answer([this._tempData[0], BattleMgr.selectedCardIds[0]]);
  }
  override get promptOperating(): string {
    if (!this.selectComplete) return words_ch.juedou_selecting;
    const card = firstSelectedCard();
    if (this._askType !== ASKS_CARD || !card) return '';
    const text = card.type === gameconf.CardType.CTDuel ? words_ch.juedou_finish1 : words_ch.juedou_finish2;
    return StringUtils.Format(text, card.name);
  }
  override get promptAsking(): string {
    return this.promptOperating;
  }
}

/** The limit of ten public cards: told only to those who have reached it. */
export class Spell_10004 extends Spell {
  override getPromptSpellUsed({ datas }: logicmsg.CNotifyUseSpell): string {
    // Pairs of a role and a number.
    const isMeant = datas.some((value, i) => i % 2 === 0 && BattleMgr.isSelf(value));
    return isMeant ? (this._spellPromptData?.Used ?? '') : '';
  }
}

/** Asks a player of a faction battle to reveal his hero. */
export class Spell_10007 extends Spell {
  override use() {
    WebSocketMgr.instance.ReqFaceup(BattleMgr.selfRoleId);
  }
}

/** A leader has fallen: the one who stands alone may inherit an identity. */
export class Spell_10008 extends Spell {
  private _targetFigure = 0;

  override parseAskData(datas: readonly number[]) {
    super.parseAskData(datas);
    if (datas.length) this._targetFigure = datas[0];
  }
  override get promptAsking(): string {
    return StringUtils.Format(this._spellPromptData?.askOperate, findWord(`ZSZB_FIGURE_${this._targetFigure}`) ?? '');
  }
  override get selectComplete(): boolean {
    return BattleMgr.selfRole?.figure === FigureZSZB.Abandon;
  }
  override use() {
    answer([]);
  }
}

/** The conversion of attributes, shown in the middle of the table. */
export class Spell_10010 extends Spell {
  override handleAnimate(_srcRoleId: number, _targetIds: readonly number[], done?: () => void): boolean {
    const origin = { x: 0, y: 0, width: 0, height: 0 };
    return holdWhile((effects, finish) => effects.playAttributeConver(origin, finish), done);
  }
}

/** Who has killed a leader gives the cards of the reward to others, in several steps. */
export class Spell_10011 extends Spell {
  /** What has been given so far. */
  assignCardResult: readonly logicmsg.CNotifyOperateResult_AssignCardResult[] = [];
  targetCardIds: readonly number[] = [];
  needAllocateCount = 0;
  maxCountPerRole = 0;

  override clear() {
    super.clear();
    this.assignCardResult = this.targetCardIds = [];
  }
  override parseAskData(datas: readonly number[]) {
    super.parseAskData(datas);
    const [needed = 0, perRole = 0, offeredCount = 0, ...offered] = datas;
    this.needAllocateCount = needed;
    this.maxCountPerRole = perRole;
    if (offeredCount > 0) this.targetCardIds = offered;
    this.allowAtMost(perRole);
  }
  override parseOperateResult({ datas: [isOver], assign_card_result }: logicmsg.CNotifyOperateResult) {
    this.assignCardResult = isOver ? [] : assign_card_result;
    if (isOver) return BattleMgr.endOperate();
    const given = assign_card_result.flatMap(({ cards }) => cards).length;
    this.allowAtMost(Math.min(this.maxCountPerRole, this.needAllocateCount - given));
    BattleMgr.startSpellOperate(this, undefined, true);
  }
  override get filterRoleWhenSelectCard(): boolean {
    return true;
  }
  override use() {
    answer(BattleMgr.selectedCardIds, BattleMgr.selectedRoleIds[0]);
  }

  private allowAtMost(count: number) {
    if (this._cardFilter) this._cardFilter.targetCntMax = count;
  }
}
