// The cards that need more than their rows say. Attack and defence have a file of their own.
import { gameconf, type logicmsg } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { SelectOption } from '../model/battleBus.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import { AskingSpell } from './askingSpell.ts';
import type { CardFilter } from './cardFilter.ts';
import { Spell } from './spell.ts';
import { SpellMaps } from './spellMaps.ts';
import { nameOfRole } from './spellTexts.ts';
import { answer, selectedTargets } from './spellUtil.ts';

const { CardCategoryType, CardType, CardZoneType } = gameconf;

/** Above this value of an attribute, the three cards of chaos do more. */
const CHAOS_THRESHOLD = 8;

const chaosPrompt = (text: string | undefined, attribute = 0, high: number, low: number) =>
  StringUtils.Format(text, BattleMgr.selectedRolesname, attribute > CHAOS_THRESHOLD ? high : low);

/** Destroy. */
export class CuiHui extends Spell {
  protected override _invalidBuffIds = [SpellMaps.BUFF_LSZC, SpellMaps.BUFF_SWLY];
}

/** Steal. */
export class QieQu extends Spell {
  protected override _invalidBuffIds = [SpellMaps.BUFF_LSZC, SpellMaps.BUFF_SWLY];
}

/** Lightning: a judge zone takes only one. */
export class LeiDian extends Spell {
  override get activated(): boolean {
    const waiting = this.owner?.getCardsByZoneType(CardZoneType.CZTJudge);
    return super.activated && !waiting?.some((card) => card.spellId === SpellMaps.LEIDIAN);
  }
}

/** Strength, intellect or speed: raised or lowered, as the player chooses. */
export class Spell_attricard extends Spell {
  override get operateDataWhenComplete(): SelectOption[] | undefined {
    if (!this.selectComplete) return undefined;
    const labels = [words_ch.multioption_attri_add, words_ch.multioption_attri_reduce];
    return labels.map((label, data) => ({ spell: this, data, label: StringUtils.Format(label, this.spellName) }));
  }
  override use(option = 0) {
    WebSocketMgr.instance.ReqUseCard(this.cardId, this.id, BattleMgr.selfRoleId, selectedTargets(), option);
  }
}

/** Strength blessing: only before the first attack of a turn. */
export class Spell_100041 extends Spell {
  override get activated(): boolean {
    return super.activated && !this.owner?.getSpellUseData(SpellMaps.ATTACK)?.used_times;
  }
}

/** The war god's blessing. */
export class ZhanShenZhuFu extends Spell {
  override get activated(): boolean {
    return super.activated && !!this.owner?.getEquipCardByType(CardType.CTWeapon);
  }
}

/** Mana surge. */
export class Spell_100069 extends Spell {
  override get promptFinish(): string {
    return StringUtils.Format(this._spellPromptData?.Finish, Math.trunc((this.owner?.intellect ?? 0) / 2));
  }
}

/** Chaos of strength. */
export class Spell_100081 extends Spell {
  override get promptFinish(): string {
    return chaosPrompt(this._spellPromptData?.Finish, this.owner?.strength, 6, 4);
  }
}

/** Chaos of intellect. */
export class Spell_100085 extends Spell {
  override get promptFinish(): string {
    return chaosPrompt(this._spellPromptData?.Finish, this.owner?.intellect, 4, 3);
  }
}

/** Chaos of speed, which goes by strength all the same. */
export class Spell_100088 extends Spell {
  override get promptFinish(): string {
    return chaosPrompt(this._spellPromptData?.Finish, this.owner?.strength, 3, 2);
  }
}

/** Eye of the abyss: shows a hero who lies face down. The window answers when it closes. */
export class Spell_100091 extends Spell {
  override responseAskoperate({ wait_data, datas }: logicmsg.CAskOperate): boolean {
    WinMgr.showWin(WinMgr.ROLEINFOWIN, WinMgr.None, wait_data?.wait_time ?? 0, datas[0], datas);
    return true;
  }
}

/** Chaotic choice: its target gives cards by confirming, or takes the damage by declining. */
export class Spell_100092 extends AskingSpell {
  private srcRid = 0;

  override parseAskData(datas: readonly number[], _askType?: number, casterId = 0) {
    super.parseAskData(datas);
    this.srcRid = casterId;
  }
  override get promptFinish(): string {
    if (BattleMgr.isActive) return super.promptFinish;
    const caster = BattleMgr.getRoleById(this.srcRid);
    return caster ? StringUtils.Format(words_ch.opt_finished_100092, caster.heroNameDesc) : '';
  }
  override get promptAsking(): string {
    return this.promptOperating;
  }
  override use() {
    if (BattleMgr.isActive) super.use();
    else answer([1]);
  }
}

/** Attribute empowerment. */
export class Spell_100124 extends Spell {
  override get activated(): boolean {
    return super.activated && (this.owner?.pubCardCount ?? 0) > 1;
  }
}

/** Retrieval charm. */
export class Spell_100125 extends Spell {
  override get activated(): boolean {
    return super.activated && (this.owner?.pubCardCount ?? 0) > 0;
  }
}

/** Weakness. */
export class Spell_100126 extends Spell {
  override get activated(): boolean {
    return super.activated && (this.owner?.pubCardCount ?? 0) > 1;
  }
}

/** The duel card: played on a role, then both are asked for a card. */
export class Spell_100133 extends AskingSpell {
  protected override init() {
    super.init();
    if (this._cardFilter) this._cardFilter.setBounds(1, 1).categoryType = CardCategoryType.CCATTPublic;
  }
  override get cardFilter(): CardFilter | undefined {
    return BattleMgr.isActive ? undefined : this._cardFilter;
  }
  /** The window only shows the duel: the card is chosen in the hand. */
  override responseAskoperate({ spell_caster_id, datas }: logicmsg.CAskOperate): boolean {
    WinMgr.showDuelCard(spell_caster_id, datas[0]);
    return false;
  }
}

/** Shield burst. */
export class Spell_100144 extends Spell {
  override get activated(): boolean {
    return super.activated && !!this.owner?.hasBuff(SpellMaps.BUFF_SHIELDALL);
  }
}

/** Forbid: its line names the card that it cancels. */
export class Spell_100166 extends Spell {
  override getPromptCardUsed({ src_role_id, target_card_data: target }: logicmsg.CNotifyUseCard): string {
    if (!this.card) return '';
    return StringUtils.Format(
      words_ch.askCancel_used_prompt,
      nameOfRole(src_role_id),
      nameOfRole(target?.caster_id ?? 0),
      CardDataMgr.GetCardTmplData(target?.card_template_id ?? 0)?.Name ?? '',
      CardDataMgr.getCardRichText(this.card),
    );
  }
}

/** Consolidate defence. */
export class Spell_100172 extends Spell {
  override get activated(): boolean {
    return super.activated && (this.owner?.pubCardCount ?? 0) > 0;
  }
}

/** Wound healing. */
export class Spell_100184 extends Spell {
  override get activated(): boolean {
    return super.activated && !!this.owner?.getHandcardCountBySpellId(SpellMaps.SHANGKOU);
  }
}

/** The wound card only takes up room. */
export class Spell_100185 extends Spell {
  override get activated(): boolean {
    return false;
  }
}

/** The cards that summon a role. They ask nothing more than any card. */
export class MonsterCallSpell extends Spell {}
