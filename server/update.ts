/*
 * Answers requests for an update manifest and the files it lists, where the address picks one of
 * several staged outcomes. serveUpdate splits the address into scenario and path, contentOf finds
 * the bytes, and manifestOf describes the same generated files by digest and size. Nothing is kept
 * between requests: the files are built anew each time, so equal input must give equal bytes, or
 * the digests would not match.
 */
import { createHash } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { gzipSync } from 'node:zlib';

/**
 * What a phone meets that looks for an update below "/update/<scenario>/". The address alone decides, so that pages
 * which share the server don't disturb each other.
 */
export const SCENARIOS = {
  none: 'the installed version is the latest',
  new: 'a newer version, whole',
  offline: 'no manifest',
  garbled: 'a manifest that is no JSON',
  tampered: 'a file differs from its digest',
  tamperedPack: 'the compressed file does',
  escaping: 'a path leads out of the folder',
  interrupted: 'the connection breaks in the last file',
};
export type Scenario = keyof typeof SCENARIOS;

const NOTES = 'news/notes.json';
const PACK = 'news/pack.json.gz';
/**
 * The path stops before a query: "/update/new/news/notes.json?x=1" gives "new" and
 * "news/notes.json".
 */
const ADDRESS = /^\/update\/(\w+)\/([^?]+)/;

/**
 * Blanks after the JSON leave it valid, so padding changes only the size. Packed at level 0 they
 * are stored as they are; real compression would shrink them to almost nothing.
 */
const documentOf = (text: string, padding = 0) => Buffer.from(JSON.stringify({ text }) + ' '.repeat(padding));

/** Large enough for the bar to show megabytes. */
const filesSaying = (text: string) =>
  new Map([
    [NOTES, documentOf(text, 1_500_000)],
    [PACK, gzipSync(documentOf(text, 900_000), { level: 0 })],
  ]);

function manifestOf(scenario: Scenario): string {
  if (scenario === 'garbled') return '<html>';
  if (scenario === 'none') return JSON.stringify({ version: '1.0.0', files: [] });
  const files = [...filesSaying('new')].map(([path, content]) => ({
    path: scenario === 'escaping' && path === PACK ? `../${path}` : path,
    md5: createHash('md5').update(content).digest('hex'),
    size: content.length,
    compressed: path === PACK,
  }));
  return JSON.stringify({ version: '1.0.1', files });
}

function contentOf(scenario: Scenario, path: string): Buffer | undefined {
  if (path === 'project.manifest') return Buffer.from(manifestOf(scenario));
  // The manifest still describes the "new" files. "bad" is just as long, so the size agrees and
  // the digest alone tells the difference.
  const isTampered = (scenario === 'tampered' && path === NOTES) || (scenario === 'tamperedPack' && path === PACK);
  return filesSaying(isTampered ? 'bad' : 'new').get(path);
}

/** Answers a request of a phone's update manager; false for any other. */
export function serveUpdate({ url = '' }: IncomingMessage, response: ServerResponse): boolean {
  const [, name, path] = ADDRESS.exec(url) ?? [];
  // An address that doesn't match leaves the name undefined, which is no scenario either.
  if (!Object.hasOwn(SCENARIOS, name)) return false;
  const scenario = name as Scenario;
  const content = scenario === 'offline' ? undefined : contentOf(scenario, path);
  if (!content) response.writeHead(404).end();
  else {
    response.writeHead(200, { 'Content-Length': content.length, 'Cache-Control': 'no-store' });
    // The header promises the full length, but the socket is destroyed once half is written, so
    // the client sees a broken transfer and not a short file.
    if (scenario !== 'interrupted' || path !== PACK) response.end(content);
    else response.write(content.subarray(0, content.length / 2), () => response.destroy());
  }
  return true;
}
