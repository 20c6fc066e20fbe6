import { numberOf } from './numbers.ts';

/** Makes what stands for a path, from the numbers that the braces of its pattern read; none: the path stays empty. */
export type Families<T> = { readonly [pattern: string]: (...numbers: number[]) => T | undefined };

/** "{1-8}", "{1,3,100}" and "{on,off}" say exactly what may stand there, "{id}" is any number above 0, "{name}" any word. */
const BRACES = /\{([^}]+)\}/;
const OPEN: { readonly [braces: string]: string } = { id: '[1-9]\\d{0,9}', name: '\\w+' };

/** Whole numbers count as themselves, words by their place in the braces, from 0 on. */
function choicesOf(braces: string): Map<string, number> {
  const choices = new Map<string, number>();
  for (const choice of braces.split(',')) {
    const [, first, last] = /^(\d+)-(\d+)$/.exec(choice) ?? [];
    if (last) for (let n = Number(first); n <= Number(last); n++) choices.set(String(n), n);
    else choices.set(choice, String(Number(choice)) === choice ? Number(choice) : choices.size);
  }
  return choices;
}

/** Reads the numbers out of paths that fit a pattern. */
function reader(pattern: string): (path: string) => number[] | undefined {
  const parts = pattern.split(BRACES);
  const choices = parts.map((part, i) => (i % 2 && !OPEN[part] ? choicesOf(part) : undefined));
  const source = parts.map((part, i) => {
    const escaped = (text: string) => text.replace(/[+.]/g, '\\$&');
    return i % 2 ? `(${choices[i] ? [...choices[i].keys()].map(escaped).join('|') : OPEN[part]})` : escaped(part);
  });
  const fitting = new RegExp(`^${source.join('')}$`);
  // Most patterns differ at their beginning, and an expression that never runs is never compiled.
  return (path) =>
    (path.startsWith(parts[0]) ? fitting.exec(path) : undefined)
      ?.slice(1)
      .map((text, i) => choices[2 * i + 1]?.get(text) ?? (parts[2 * i + 1] === 'name' ? numberOf(text) : Number(text)));
}

/** Finds the first family whose pattern fits a path. "x/=" is the path "x/x": folders often hold one thing of their own name. */
export function finder<T>(families: Families<T>): (path: string) => T | undefined {
  const rules = Object.entries(families).map(([pattern, make]) => ({ read: reader(pattern), make }));
  return (path) => {
    const short = path.replace(/(?<=^|\/)([^/]+)\/\1$/, '$1/=');
    for (const { read, make } of rules) {
      const numbers = read(path) ?? (short === path ? undefined : read(short));
      if (numbers) return make(...numbers);
    }
    return undefined;
  };
}

/** Puts families below a folder. */
export const below = <T>(folder: string, families: Families<T>): Families<T> =>
  Object.fromEntries(Object.entries(families).map(([pattern, make]) => [`${folder}/${pattern}`, make]));

/** Paths that fit a pattern: all that its braces list, and a few ids. */
export function examplesOf(pattern: string): string[] {
  const [, before, braces, after] = /^([^{]*)\{([^}]+)\}(.*)$/.exec(pattern) ?? [];
  if (braces === undefined) return [pattern.replace(/([^/]+)\/=$/, '$1/$1')];
  const choices = { id: ['1', '14', '801'], name: ['news'] }[braces] ?? [...choicesOf(braces).keys()];
  return choices.flatMap((choice) => examplesOf(before + choice + after));
}
