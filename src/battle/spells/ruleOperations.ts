// The answers to the questions that no card or hero asks, but the rules. The four `Ask…` have no row and live for one.
import type { logicmsg } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { Card } from '../model/card.ts';
import { CardFilter } from './cardFilter.ts';
import { Spell } from './spell.ts';
import { SpellMaps } from './spellMaps.ts';
import { answer, firstSelectedCard } from './spellUtil.ts';

/**
 * Plays the card under its own spellId, not under that of the spell that asks. Without a selected
 * card nothing is sent.
 */
function playSelectedCard(targets: { target_id: number }[]) {
  const card = firstSelectedCard();
  if (card) WebSocketMgr.instance.ReqUseCard(card.id, card.spellId, BattleMgr.selfRoleId, targets);
}

/** Forbids the card that another role has just played. */
export class AskCancelCard extends Spell {
  protected override _targetSpellIds = [SpellMaps.JINZHI];
  private _targetId = 0;
  private _srcCardTmplId = 0;

  protected override init() {
    this._cardFilter = new CardFilter(this).setBounds(1, 1);
  }
  /**
   * Keeps just the ids; promptAsking looks up the role and the template each time it is read, so
   * it depends on this having run first.
   */
  override parseAskData(ask: logicmsg.CAskCancelCardEffect) {
    super.parseAskData(ask);
    this._targetId = ask.caster_id;
    this._srcCardTmplId = ask.card_template_id;
  }
  override get promptAsking(): string {
    const caster = BattleMgr.getRoleById(this._targetId);
    const template = CardDataMgr.GetCardTmplData(this._srcCardTmplId);
    // If either the caster or the template can't be found, the prompt is empty rather than half
    // filled.
    return caster && template ? StringUtils.Format(words_ch.askCancel_prompt, caster.heroNameDesc, template.Name) : '';
  }
  override use() {
    playSelectedCard([]);
  }
}

/** Chooses among own cards, for the spell that asks. */
export class AskChooseCard extends Spell {
  /**
   * Written by parseAskData and read by AskChooseCardFilter. While it is empty no card can be
   * chosen.
   */
  offeredIds: readonly number[] = [];
  private _srcSpellId = 0;

  protected override init() {
    // The bounds are not set here, since each question brings its own in parseAskData.
    this._cardFilter = new AskChooseCardFilter(this);
  }
  override parseAskData(ask: logicmsg.CAskChooseCard) {
    super.parseAskData(ask);
    this._cardFilter?.setBounds(ask.min_count, ask.max_count);
    // The offered cards come in groups, which are flattened: groups with the ids 7, 8 and 9 become
    // one list of three. Where a card lies is looked up again in use().
    this.offeredIds = ask.datas.flatMap(({ cards }) => cards.map(({ id }) => id));
    this._srcSpellId = ask.spell_id;
    // The prompts are those of the spell that asks, as is the name in spellName.
    this._spellPromptData = SpellDataMgr.getSpellPromptData(ask.spell_id);
  }
  override get promptOperating(): string {
    return this.promptAsking;
  }
  override get spellName(): string {
    return SpellDataMgr.getSpellData(this._srcSpellId)?.Name ?? '';
  }
  override use() {
    // The answer groups the selected cards by zone, in the order in which the zones first occur.
    // If 7 and 9 lie in zone 3 and 8 in zone 5, it holds zone 3 with [7, 9] and zone 5 with [8].
    const datas: { zone_id: number; cards: number[]; card_count: number }[] = [];
    for (const id of BattleMgr.selectedCardIds) {
      // A card that isn't found or has no zone goes into a group with zone 0, so it is still sent.
      const zone_id = BattleMgr.getGamecardById(id)?.zone?.id ?? 0;
      const group = datas.find((data) => data.zone_id === zone_id);
      if (group) group.cards.push(id);
      else datas.push({ zone_id, cards: [id], card_count: 0 });
    }
    WebSocketMgr.instance.ReqChooseCard(BattleMgr.selfRoleId, datas);
  }
}

export class AskChooseCardFilter extends CardFilter<AskChooseCard> {
  override isAllow(card: Card): boolean {
    return super.isAllow(card) && this._spell.offeredIds.includes(card.id);
  }
}

/** Heals a role that is dying. */
export class AskDyingHelp extends Spell {
  private _targetId = 0;

  protected override init() {
    this._cardFilter = new AskDyingHelpCardFilter(this).setBounds(1, 1);
  }
  /**
   * Here the list holds the ids of spells, not of cards. The dying role is remembered because both
   * the prompt and the target in use() need it.
   */
  override parseAskData(spellIds: readonly number[], dyingRoleId = 0) {
    super.parseAskData(spellIds);
    this._tempData = spellIds;
    this._targetId = dyingRoleId;
  }
  /** The spells that can help. */
  get tempData(): readonly number[] {
    return this._tempData;
  }
  override get canAutoCancel(): boolean {
    return true;
  }
  override get promptAsking(): string {
    return StringUtils.Format(words_ch.dyingHelpPrompt, BattleMgr.getRoleById(this._targetId)?.heroData?.Name ?? '');
  }
  override use() {
    // The card is aimed at the dying role, whereas AskCancelCard sends no target at all.
    playSelectedCard([{ target_id: this._targetId }]);
  }
}

export class AskDyingHelpCardFilter extends CardFilter<AskDyingHelp> {
  override isAllow(card: Card): boolean {
    // Compares the spell of the card, so each card that carries a listed spell passes, whatever
    // its own id.
    return super.isAllow(card) && this._spell.tempData.includes(card.spellId);
  }
}

/** Swaps the first hand for an item. */
export class AskSwitchCard extends Spell {
  /** Nothing is selected, so it has no filters. */
  protected override init() {}

  override get spellName(): string {
    return '';
  }
  /**
   * The item is looked up at each reading, and again in use(). When there is none, the prompt is
   * empty and no answer is sent.
   */
  override get promptOperating(): string {
    const item = BattleMgr.getSwitchCardItem();
    return item ? StringUtils.Format(words_ch.ask_switchcard_prompt, item.Name, this.costOf(item.Id)) : '';
  }
  override use() {
    const item = BattleMgr.getSwitchCardItem();
    if (item) answer([item.Id]);
  }

  /**
   * The order of the cases matters: for a role other than the own one the bare count is returned
   * before the VIP state is looked at. An active VIP gets a fixed text without a count, and others
   * get the count set into a sentence.
   */
  private costOf(itemId: number): string {
    const count = UserDataMgr.getItemCount(itemId);
    if (!BattleMgr.isSelf(this.roleId)) return String(count);
    if (UserDataMgr.vipData.isActiveVip) return words_ch.ask_switchcard_vip_prompt;
    return StringUtils.Format(words_ch.switchCardItemRemain, count);
  }
}

/** Discards down to the hand limit. The scene writes its bounds and `invalidCardIds` at each question. */
export class Discard extends Spell {
  override get canCancel(): boolean {
    return false;
  }
  /**
   * Assignments are swallowed on purpose. With the getter alone, a write to canCancel would throw
   * in strict mode.
   */
  override set canCancel(_ignored: boolean) {}

  override get promptOperating(): string {
    const limit = BattleMgr.selfRole?.handLimit ?? 0;
    // The two numbers are the hand limit and the most cards that may be selected now, which is the
    // bound the scene has written into the filter.
    return StringUtils.Format(words_ch.discard_prompt, limit, this._cardFilter?.targetCntMax ?? 0);
  }
  override use() {
    answer(BattleMgr.selectedCardIds);
  }
}

export class DiscardFilter extends CardFilter {
  override isAllow(card: Card): boolean {
    // A missing list of invalid cards forbids nothing.
    return super.isAllow(card) && !this._spell.invalidCardIds?.includes(card.id);
  }
}

/** Reveals the own hero. */
export class FaceUp extends Spell {
  override get activated(): boolean {
    // The base class is not consulted: outside the active state, only a last triggered spell that
    // needs the hero face up lets this one be used.
    return BattleMgr.isActive || !!BattleMgr.lastTriggerSpell?.needFaceupWhenTrigger;
  }
  override use() {
    WebSocketMgr.instance.ReqFaceup(BattleMgr.selfRoleId);
  }
}
