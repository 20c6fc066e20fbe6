/*
 * Judges one role at a time against a spell's row and the state of the battle at that moment. The
 * row is looked up once, when the filter is built, while isAllow reads roles and selected cards
 * afresh at each call, so its answer can change as the player selects. All its conditions must
 * hold, and one that the row leaves out refuses nobody.
 */
import type { RoleFilter as Row } from '#src/data/config/sheets/spell_filter.ts';
import { SpellDataMgr } from '#src/data/config/spellDataMgr.ts';
import { BattleMgr } from '../model/battleMgr.ts';
import type { RoleData } from '../model/roleData.ts';
import type { Spell } from './spell.ts';
import { isAmong, SpellFilter } from './spellFilter.ts';
import { SpellMaps } from './spellMaps.ts';

type CardRequests = NonNullable<Row['requestRoleCard']>;

/** Which roles the player may select for a spell, by its row in "spell_filter". */
export class RoleFilter extends SpellFilter {
  /** When set, no other role passes. */
  targetIds: readonly number[] | undefined;
  private readonly row: Row;

  constructor(spell: Spell) {
    // A spell without a row gets an empty one, which leaves just the conditions that isAllow
    // applies to all spells. The row is kept in a local first because "this" can't be used before
    // super().
    const row = SpellDataMgr.getRoleFilterData(spell.id) ?? {};
    super(spell, row);
    this.row = row;
  }

  /** The own role starts selected. */
  get selfFirst(): boolean {
    return !!this.row.selfFirst;
  }

  isAllow(role: RoleData): boolean {
    const { row } = this;
    const holds = (buffId: number) => role.hasBuff(buffId);
    // A least value of 0 or none lets all pass; with 3, a role with 2 fails and one with 3 passes.
    const reaches = (value: number, least: number | undefined) => !least || value >= least;
    return (
      !role.isDead &&
      !(this._spell.filterRoleWhenSelectCard && !BattleMgr.selectedCardIds.length) &&
      !(row.cannotSelf && role.isSelf) &&
      !holds(SpellMaps.BUFF_HUICHAO) &&
      isAmong(this.targetIds, role.id) &&
      (!row.targetSide || BattleMgr.isTargetSide(row.targetSide, role.id)) &&
      (!row.requestRoleCard || this.roleCardIsSatisfied(row.requestRoleCard, role)) &&
      reaches(role.strength, row.minStrength) &&
      reaches(role.intellect, row.minIntellect) &&
      reaches(role.speed, row.minSpeed) &&
      (!row.targetIshurt || role.isHurt) &&
      (row.buffIds?.every(holds) ?? true) &&
      !row.invisibleBuffIds?.some(holds) &&
      (!row.heroTag || !!role.heroData?.Tags?.includes(row.heroTag)) &&
      isAmong(row.heroIds, role.hero_id)
    );
  }

  /** One of the requests is enough. */
  roleCardIsSatisfied(requests: CardRequests, role: RoleData): boolean {
    const { invalidBuffIds } = this._spell;
    // An empty list of requests satisfies nobody, unlike a missing one, which isAllow skips.
    return requests.some(
      ({ zoneType, cardNum, isPub = true, cardType = 0 }) =>
        BattleMgr.getRoleCardcountByZoneType(role, zoneType, isPub, invalidBuffIds, cardType) >= cardNum,
    );
  }
}
