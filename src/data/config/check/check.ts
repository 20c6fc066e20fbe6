import { sheetsByTable } from './files.ts';
import { formProblems } from './form.ts';
import { tableText } from './layout.ts';

/** Everything that is wrong in the tables, one line each. Takes the texts of their files. */
export function checkTables(texts: Map<string, string>): string[] {
  const problems: string[] = [];
  for (const [name, sheets] of sheetsByTable) {
    const text = texts.get(name);
    if (text === undefined) continue;
    try {
      const document = JSON.parse(text);
      problems.push(...formProblems(name, sheets, document));
      if (tableText(document) !== text) problems.push(`${name}: "npm run tables format" writes a record a line`);
    } catch (error) {
      problems.push(`${name}: ${(error as Error).message}`);
    }
  }
  return problems;
}
