import { gameconf } from '#proto';
import type { SpellPrompt } from '#src/data/config/sheets/spell.ts';
import { type SpellData, SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { notBuilt } from '#src/shell/notBuilt.ts';
import { findWord, words_ch } from '#src/shell/words.ts';

const { SpellTagType } = gameconf;

/** The least values of attributes that a card or spell asks of a hero. */
export type StatReqs = NonNullable<SpellData['StatReq']>;
export type AnimationParam = NonNullable<SpellData['Animation']>[number];

/**
 * What a card, a hero or a rule lets the player do; `SpellMaps.createSpell` makes one.
 * So far it only tells what the tables say of it: it has no targets and prompts, and can't be used.
 */
export class Spell {
  protected _spellPromptData: SpellPrompt | undefined;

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

  /** Runs before the fields of a subclass are set. */
  protected init() {
    this._spellPromptData = SpellDataMgr.getSpellPromptData(this.id);
  }
  /** For its owner, after which it isn't used any more. */
  clear() {
    this._data = this._spellPromptData = undefined;
  }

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
  /** Active spells stand first, limited ones last. */
  get sortIndex(): number {
    if (this.isLimit) return 2;
    return this.isActive ? 0 : 1;
  }
  /** In a battle of factions a hero who lies face down may reveal a trigger spell ahead. */
  get canPreFaceUp(): boolean {
    if (TableDataMgr.isBattleBoss && this.hasTag(SpellTagType.SpellTagTrigger)) notBuilt('battleState');
    return false;
  }
}
