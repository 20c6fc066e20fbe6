import { addressProblems } from './addressRules.ts';
import { adventureProblems, spiritProblems } from './adventureRules.ts';
import { battleDeckProblems, cardProblems, spellProblems } from './cardRules.ts';
import { formProblems } from './form.ts';
import { heroProblems } from './heroRules.ts';
import { itemProblems, shopProblems } from './itemRules.ts';
import { tableText } from './layout.ts';
import { progressProblems } from './progressRules.ts';
import { referenceProblems } from './references.ts';
import { type Documents, rowsOf } from './rows.ts';
import { textProblems, wordProblems } from './textRules.ts';
import { workshopProblems } from './workshopRules.ts';

/** Everything that is wrong in the tables, one line each. */
export function checkTables(documents: Documents): string[] {
  const rows = rowsOf(documents);
  const rules: Record<string, () => Iterable<string>> = {
    form: () => formProblems(documents),
    references: () => referenceProblems(documents),
    texts: () => textProblems(documents),
    words: () => wordProblems(documents),
    addresses: () => addressProblems(rows),
    cards: () => cardProblems(rows),
    battleDecks: () => battleDeckProblems(rows),
    spells: () => spellProblems(rows),
    heroes: () => heroProblems(rows),
    items: () => itemProblems(rows),
    shops: () => shopProblems(rows),
    progress: () => progressProblems(rows),
    adventure: () => adventureProblems(rows),
    spirits: () => spiritProblems(rows),
    workshop: () => workshopProblems(rows),
  };
  return Object.entries(rules).flatMap(([name, rule]) => {
    try {
      return [...rule()];
    } catch (error) {
      // Cells of a wrong kind, which the rules of form report, can stop the others.
      return [`the check of ${name} can't go on: ${(error as Error).message}`];
    }
  });
}

/** How much of the text stands before the fault, where a complaint cites it. */
const CITED_BEFORE = 10;

/** In place of the position, names the line: that of the last sign before it, as what is missing is missing there. */
const withLine = (complaint: string, text: string) =>
  complaint.replace(/ in JSON at position (\d+).*|, \.{3}"(.*)"[. ]+is not valid JSON/s, (_, position, cited) => {
    const before = text.slice(0, position ?? text.indexOf(cited) + CITED_BEFORE);
    return ` in line ${before.trimEnd().split('\n').length}`;
  });

/** The same for the texts of the files. One that can't be read is all that is told: the rest would follow from it. */
export function checkFiles(texts: Record<string, string>): string[] {
  const unreadable: string[] = [];
  const untidy: string[] = [];
  const documents: Documents = {};
  for (const [name, text] of Object.entries(texts)) {
    try {
      documents[name] = JSON.parse(text);
      if (tableText(documents[name] as object) !== text)
        untidy.push(`${name}: "npm run tables format" writes a record a line`);
    } catch (error) {
      unreadable.push(`${name}: ${withLine((error as Error).message, text)}`);
    }
  }
  return unreadable.length ? unreadable : [...untidy, ...checkTables(documents)];
}
