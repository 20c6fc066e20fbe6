// The heroes' spells that need more than their rows say.
import { gameconf, type logicmsg } from '#proto';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { RoleData } from '../model/roleData.ts';
import { AskingSpell } from './askingSpell.ts';
import type { CardFilter } from './cardFilter.ts';
import { Spell } from './spell.ts';
import { SpellMaps } from './spellMaps.ts';
import { nameOfRole } from './spellTexts.ts';
import { answer, DUEL_CARDS } from './spellUtil.ts';

const { CCATTPublic } = gameconf.CardCategoryType;

const isFurious = (role: RoleData) => role.intellect < 3;

/** The three awakenings. */
export class AttriSpell extends Spell {
  override isEffecting(): boolean {
    return BattleMgr.gameRound >= BattleMgr.ATTRI_SPELL_ROUND;
  }
  override get sortIndex(): number {
    return 3;
  }
}

/** Fury: its button is lit while it works. */
export class KuangNu extends Spell {
  override get canUpdateSpellIcon(): boolean {
    return true;
  }
  override isEffecting(): boolean {
    return !!this.owner && isFurious(this.owner);
  }
  override executeWhenRoleAttriChanged(role: RoleData) {
    BattleMgr.emitSpellIcon(SpellMaps.KUANGNU, isFurious(role));
  }
}

/** Heavenly tactics: in a combo, a card serves as "destroy". */
export class Spell_200026 extends Spell {
  protected override _invalidBuffIds = [SpellMaps.BUFF_LSZC, SpellMaps.BUFF_SWLY];

  override get activated(): boolean {
    return super.activated && !!BattleMgr.selfRole?.comboData?.can_combo;
  }
  override get targetSpellIds(): readonly number[] {
    return BattleMgr.isDuijue ? [SpellMaps.FANGYU] : DUEL_CARDS;
  }
  override get desc(): string | undefined {
    return BattleMgr.isDuijue ? super.desc : words_ch.spell_200026_desc_caiquan;
  }
}

/** Judgement of wisdom: needs somebody less clever, dead or alive. */
export class Spell_200040 extends Spell {
  override get activated(): boolean {
    const own = BattleMgr.selfRole?.intellect ?? 0;
    return super.activated && BattleMgr.roles.some((role) => role.intellect < own);
  }
}

/** Tide of war: those who are asked discard two basic cards, or suffer. */
export class Spell_200047 extends AskingSpell {
  protected override init() {
    super.init();
    if (this._cardFilter) this._cardFilter.setBounds(2, 2).categoryType = CCATTPublic;
    this._targetSpellIds = [SpellMaps.JINGONG, SpellMaps.FANGYU, ...DUEL_CARDS];
  }
  override get cardFilter(): CardFilter | undefined {
    return BattleMgr.isActive ? undefined : this._cardFilter;
  }
}

/** Fearless: cast on a role, then both are asked for cards. */
export class Spell_200048 extends AskingSpell {
  protected override init() {
    super.init();
    if (this._cardFilter) this._cardFilter.setBounds(1, Number.POSITIVE_INFINITY).categoryType = CCATTPublic;
  }
  override get cardFilter(): CardFilter | undefined {
    return BattleMgr.isActive ? undefined : this._cardFilter;
  }
}

/** Lord of all weapons. */
export class Spell_200059 extends Spell {
  override get activated(): boolean {
    return super.activated && !!BattleMgr.selfRole?.isInCombo;
  }
}

/** Sun's end. */
export class Spell_200068 extends Spell {
  override get activated(): boolean {
    const self = BattleMgr.selfRole;
    return super.activated && !!self && self.strengthBase >= 4 && self.speedBase >= 4;
  }
}

/** Breath of creation. */
export class Spell_200073 extends Spell {
  override get activated(): boolean {
    return super.activated && (BattleMgr.selfRole?.hp ?? 0) > 6;
  }
}

/** Last judgement: costs a card, and asks its target for one. */
export class Spell_200075 extends AskingSpell {}

/** The pharaoh's judgement. */
export class Spell_200077 extends Spell {
  override get activated(): boolean {
    return super.activated && (BattleMgr.selfRole?.hp ?? 0) > 1;
  }
}

/** Speed of the gale. */
export class Spell_200081 extends Spell {
  override get activated(): boolean {
    return super.activated && (BattleMgr.selfRole?.speed ?? 0) > 1;
  }
}

/** Love's protection: its trigger says who can be chosen. */
export class Spell_200085 extends Spell {
  override parseTriggerData(entry: logicmsg.CNotifyTriggerSpell_Data) {
    super.parseTriggerData(entry);
    if (this._roleFilter) this._roleFilter.targetIds = entry.targetIds.length ? entry.targetIds : undefined;
  }
}

/** Beauty's blessing. */
export class Spell_200086 extends Spell {
  override get targetSpellIds(): readonly number[] {
    return BattleMgr.isDuijue ? [SpellMaps.FANGYU, SpellMaps.JINGONG] : DUEL_CARDS;
  }
}

/** Absolute insight: its window asks for a suit, and answers. */
export class Spell_200087 extends Spell {
  private _targetRoleId = 0;

  override responseAskoperate(ask: logicmsg.CAskOperate): boolean {
    this._targetRoleId = ask.target_id;
    WinMgr.showWin(WinMgr.SelectSuitWin, WinMgr.None, ask, this);
    return true;
  }
  override get promptAsking(): string {
    return StringUtils.Format(this._spellPromptData?.askOperate, nameOfRole(this._targetRoleId));
  }
}

/** Seventy-two transformations. */
export class Spell_200098 extends Spell {
  protected override _invalidBuffIds = [SpellMaps.BUFF_LSZC, SpellMaps.BUFF_SWLY];
  protected override _targetSpellIds = [SpellMaps.FANGYU, SpellMaps.JINGONG];
}

/** Whisper of the old gods: those who are asked discard a card, or suffer. */
export class Spell_300006 extends Spell {
  override use() {
    answer(BattleMgr.selectedCardIds);
  }
}
