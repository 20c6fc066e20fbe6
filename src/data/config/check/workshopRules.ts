/*
 * Compares the tree of workshop options with the rows of three sheets in both directions, so that
 * each leaf has exactly one row and each row a leaf.
 */
import { doubles, type Rows } from './rows.ts';

/**
 * An id holds its parent's id before its last two digits: 10203 lies under 102, and 102 under 1.
 */
const parentOf = (id: number) => Math.trunc(id / 100);

/** Every leaf of the tree of choices is one event, condition or action, and nothing else is. */
export function* workshopProblems(rows: Rows): Generator<string> {
  const ids = rows('workshop', 'EcaOption').map((option) => option.Id);
  const parents = new Set(ids.map(parentOf));
  const leaves = new Set(ids.filter((id) => !parents.has(id)));
  const choices = (['event', 'condition', 'action'] as const).flatMap((sheet) => rows('workshop', sheet));
  const types = choices.map((choice) => choice.OptionType);
  for (const type of types) if (!leaves.has(type)) yield `workshop: ${type} is no leaf of EcaOption`;
  for (const type of doubles(types)) yield `workshop: two rows have the OptionType ${type}`;
  for (const leaf of leaves)
    if (!types.includes(leaf)) yield `workshop EcaOption ${leaf}: nothing belongs to this leaf`;
  // Ids below 100 have the parent 0 and are roots.
  for (const id of ids)
    if (parentOf(id) && !ids.includes(parentOf(id))) yield `workshop EcaOption ${id}: its parent is missing`;
}
