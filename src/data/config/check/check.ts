import { sheetsByTable } from './files.ts';
import { formProblems } from './form.ts';

/** Everything that is wrong in the tables, one line each. */
export function checkTables(documents: Record<string, unknown>): string[] {
  return [...sheetsByTable].flatMap(([name, sheets]) =>
    documents[name] ? [...formProblems(name, sheets, documents[name])] : [],
  );
}
