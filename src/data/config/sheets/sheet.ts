/** An amount of an item: a cost, a reward, a part of a pack. */
export type ItemPack = { Id: number; Count: number };

/**
 * What a cell holds. `key` and `textKey` name the row, together if there are several; `n` is a whole number, `t` a text,
 * `rt` a text with markup, `f` a flag written `true`, `1` a flag written 1.
 */
export type Cells = {
  key: number;
  textKey: string;
  n: number;
  t: string;
  rt: string;
  f: boolean;
  1: 1;
  date: string;
  pack: ItemPack;
  'n[]': number[];
  't[]': string[];
  'pack[]': ItemPack[];
};
export type CellKind = `${keyof Cells}`;

/** A cell, one that may be empty ("n?"), a record or a list of records. */
export type Column = CellKind | `${CellKind}?` | Columns | readonly [Columns];
export interface Columns {
  readonly [name: string]: Column;
}

type CellOf<Kind> = Kind extends keyof Cells ? Cells[Kind] : Kind extends '1' ? 1 : never;
type ValueOf<C> = C extends `${infer Kind}?`
  ? CellOf<Kind>
  : C extends string
    ? CellOf<C>
    : C extends readonly [infer Part]
      ? Row<Part>[]
      : Row<C>;
/** An empty cell isn't written, and neither is an empty list or record. */
type MayBeEmpty<C> = C extends `${string}?` | `${string}[]` ? true : C extends string ? false : true;

/** The rows of a sheet, as its columns say. */
export type Row<C> = {
  [Name in keyof C as MayBeEmpty<C[Name]> extends true ? never : Name]: ValueOf<C[Name]>;
} & {
  [Name in keyof C as MayBeEmpty<C[Name]> extends true ? Name : never]?: ValueOf<C[Name]>;
};

/** The columns of a sheet. A table has no others: what isn't named here is read by nobody. */
export const sheet = <const C extends Columns>(columns: C): C => columns;

/** Attributes that a role needs to play a card or use a spell. */
export const statReq = sheet({ StatType: 'n', Value: 'n', UseBaseValue: 'f?' });
/** An effect that the battle plays, and how many milliseconds it waits for it. */
export const animation = sheet({ AnimType: 'n', WaitTime: 'n' });
