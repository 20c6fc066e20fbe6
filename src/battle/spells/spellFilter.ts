import type { Spell } from './spell.ts';

type Bounds = { targetCntMin?: number; targetCntMax?: number };

/** How many targets of one kind a spell needs. With a minimum of 0 the player isn't asked for any. */
export abstract class SpellFilter<Owner extends Spell = Spell> {
  targetCntMin: number;
  targetCntMax: number;

  constructor(
    protected readonly _spell: Owner,
    row: Bounds,
  ) {
    this.targetCntMin = row.targetCntMin ?? 0;
    this.targetCntMax = row.targetCntMax ?? 0;
  }

  setBounds(min: number, max: number): this {
    this.targetCntMin = min;
    this.targetCntMax = max;
    return this;
  }
  selectComplete(count: number): boolean {
    return this.targetCntMin <= count && count <= this.targetCntMax;
  }
}

/** A rule that names no values lets every value pass. */
export const isAmong = (values: readonly number[] | undefined, value: number) => values?.includes(value) ?? true;
