import { readdirSync } from 'node:fs';

/** What the game loads by path lies there. */
export const FOLDER = 'resources';
/** Code lives in these folders of it, which is imported and imports what it needs. */
const CODE_FOLDERS = ['fonts', 'kit', 'standin'];

export const slashed = (file: string) => file.replaceAll('\\', '/');
/** Takes a path inside the folder, with slashes. */
export const isLoadedByPath = (file: string) => !CODE_FOLDERS.includes(file.split('/')[0]);
/** Everything in the folder that is loaded by path, in a fixed order. */
export const filesIn = (folder: string): string[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' }).map(slashed).filter(isLoadedByPath).sort();
