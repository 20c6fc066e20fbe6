// The exchange of attack and defence.
import { gameconf } from '#proto';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { AskingSpell } from './askingSpell.ts';
import type { CardFilter } from './cardFilter.ts';
import { Spell } from './spell.ts';
import { SpellMaps } from './spellMaps.ts';
import { nameOfRole } from './spellTexts.ts';
import { dubOf } from './spellUtil.ts';

/**
 * One of the two buffs is enough. Without an own role both checks give undefined, which counts as
 * not weakened.
 */
const isWeakened = () => [SpellMaps.BUFF_XURUO, SpellMaps.BUFF_XURUO2].some((id) => BattleMgr.selfRole?.hasBuff(id));
const countInHand = (spellId: number) => BattleMgr.selfRole?.getHandcardCountBySpellId(spellId) ?? 0;

/** The attack card: it starts the attack, and is played as itself only in a combo. */
export class JinGong extends Spell {
  override get autoActiveSpell(): number {
    return SpellMaps.ATTACK;
  }
  /**
   * The combo is checked first, so neither weakness nor a used-up attack stops a card there.
   * Outside a combo, no record yet means no attack made; with max_use_times 1 and used_times 1 the
   * card goes dead, since 1 > 1 fails.
   */
  override get activated(): boolean {
    if (BattleMgr.selfRole?.isInCombo) return true;
    const attacks = BattleMgr.selfRole?.getSpellUseData(SpellMaps.ATTACK);
    return !isWeakened() && (!attacks || attacks.max_use_times > attacks.used_times);
  }
}

/** The defence card. Against an attack it is chosen by the attack's filter, which doesn't ask `activated`. */
export class FangYu extends Spell {
  override get activated(): boolean {
    return !!BattleMgr.selfRole?.isInCombo;
  }
}

/** The attack in the own play, and the defence against one outside it. */
export class Spell_900002 extends AskingSpell {
  private _srcRoleId = 0;

  /**
   * The base method gets the numbers alone, so the ask type and the caster must be stored here;
   * `promptOperating` later names that caster.
   */
  override parseAskData(datas: readonly number[], askType = 0, casterId = 0) {
    super.parseAskData(datas);
    this._tempData = datas;
    this._askType = askType;
    this._srcRoleId = casterId;
  }
  /**
   * The first number of the ask, or 0 for an empty one: [2] demands two defence cards.
   */
  private get defencesNeeded(): number {
    return this._tempData.at(0) ?? 0;
  }

  override get activated(): boolean {
    return super.activated && !isWeakened();
  }
  /**
   * `CardFilter.isAllow` reads this list at each check, so the selectable cards change with the
   * turn and the buff.
   */
  override get targetSpellIds(): readonly number[] {
    const { JINGONG, FANGYU, BUFF_NSWG } = SpellMaps;
    if (!BattleMgr.isActive) return [FANGYU];
    return BattleMgr.selfRole?.hasBuff(BUFF_NSWG) ? [JINGONG, FANGYU] : [JINGONG];
  }
  /**
   * One filter object serves both sides, so its bounds are set anew on each read. An ask for 2
   * takes exactly 2; an attack takes 1 or more.
   */
  override get cardFilter(): CardFilter | undefined {
    if (BattleMgr.isActive) return this._cardFilter?.setBounds(1, Number.POSITIVE_INFINITY);
    return this._cardFilter?.setBounds(this.defencesNeeded, this.defencesNeeded);
  }
  /** Defence cards only join an attack. */
  override get selectComplete(): boolean {
    const leads = (id: number) => BattleMgr.getGamecardById(id)?.spellId === SpellMaps.JINGONG;
    return super.selectComplete && (!BattleMgr.isActive || BattleMgr.selectedCardIds.some(leads));
  }
  override get enableAutoSelectCard(): boolean {
    return !BattleMgr.isActive && countInHand(SpellMaps.FANGYU) >= this.defencesNeeded;
  }

  /**
   * Sums the hand over the cards now usable: two attack cards and one defence card give 3 with the
   * buff, 2 without.
   */
  override get promptFinish(): string {
    const most = this.targetSpellIds.reduce((count, id) => count + countInHand(id), 0);
    return StringUtils.Format(this._spellPromptData?.Finish, most);
  }
  override get promptOperating(): string {
    if (BattleMgr.isActive) return super.promptOperating;
    return StringUtils.Format(this._spellPromptData?.askOperate, nameOfRole(this._srcRoleId), this.defencesNeeded);
  }
  override get promptAsking(): string {
    return this.promptOperating;
  }
  override get usedDub(): string {
    return `card_${SpellMaps.JINGONG}_${this.owner?.heroData?.Gender ?? gameconf.HeroGenderType.HGTFemale}`;
  }
  /**
   * `done` comes first, so what follows doesn't wait for the attacker's motion.
   */
  override handleAnimate(srcRoleId: number, _targetIds: readonly number[], done?: () => void): boolean {
    done?.();
    BattleMgr.getRoleById(srcRoleId)?.playAtk();
    return false;
  }
}

/** The strike of a hero whose attack has won. */
export class Spell_900000 extends Spell {
  override get usedDub(): string {
    return dubOf(this.owner, 'atk') ?? '';
  }
}
