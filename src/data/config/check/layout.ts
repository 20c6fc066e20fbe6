const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

function inOneLine(value: unknown): string {
  if (Array.isArray(value)) return `[${value.map(inOneLine).join(', ')}]`;
  if (!isRecord(value)) return JSON.stringify(value);
  const columns = Object.entries(value).map(([name, cell]) => `${JSON.stringify(name)}: ${inOneLine(cell)}`);
  return columns.length ? `{ ${columns.join(', ')} }` : '{}';
}

const block = (open: string, lines: string[], close: string, indent: string) =>
  `${open}\n${lines.map((line) => `${indent}  ${line}`).join(',\n')}\n${indent}${close}`;

const named = (record: Record<string, unknown>, text: (value: unknown) => string) =>
  Object.entries(record).map(([name, value]) => `${JSON.stringify(name)}: ${text(value)}`);

function sheetText(rows: unknown): string {
  if (isRecord(rows)) return block('{', named(rows, inOneLine), '}', '  ');
  if (!Array.isArray(rows) || !rows.length) return inOneLine(rows);
  // Settings are one long record.
  if (rows.length === 1 && isRecord(rows[0])) return `[${block('{', named(rows[0], inOneLine), '}', '  ')}]`;
  return block('[', rows.map(inOneLine), ']', '  ');
}

/** A table as it is read and edited best: a record a line. */
export const tableText = (document: Record<string, unknown>) => `${block('{', named(document, sheetText), '}', '')}\n`;
