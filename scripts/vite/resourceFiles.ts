/*
 * Makes the virtual module that lists each usable resource with its path, type, url and size or
 * length, and gives a readText suited to where the module runs. When the module is loaded, the
 * folder is read, the files are measured side by side, and the results are written out as source
 * text. configResolved has to come first, since the root, the base and the kind of url are taken
 * from it. While developing, the watcher drops the loaded list and reloads the page.
 */
import { extname, join } from 'node:path';
import type { ResourceFile } from 'virtual:resource-files';
import { imageSizeFromFile } from 'image-size/fromFile';
import { parseFile } from 'music-metadata';
import type { Plugin, ViteDevServer } from 'vite';
import { FOLDER, filesIn } from './resourceFolder.ts';

const ID = 'virtual:resource-files';

/**
 * Keys are in lower case with their dot, as typeOf looks them up. An extension that is missing
 * here keeps a file out of the list and lets its changes pass without a reload.
 */
const TYPES: Record<string, ResourceFile['type']> = {
  '.png': 'picture',
  '.jpg': 'picture',
  '.jpeg': 'picture',
  '.webp': 'picture',
  '.svg': 'picture',
  '.json': 'json',
  '.mp3': 'sound',
  '.ogg': 'sound',
  '.wav': 'sound',
  '.m4a': 'sound',
  '.mp4': 'video',
  '.webm': 'video',
};

const typeOf = (file: string): ResourceFile['type'] | undefined => TYPES[extname(file).toLowerCase()];

/** What the game must know of a file before it loads it. */
async function measure(type: ResourceFile['type'], file: string): Promise<Partial<ResourceFile>> {
  if (type === 'json') return {};
  if (type === 'picture') {
    const { width, height } = await imageSizeFromFile(file);
    return { width, height };
  }
  // Some formats don't state their length up front; with this option the parser reads on through
  // the file to find it.
  const { format } = await parseFile(file, { duration: true });
  return { seconds: format.duration ?? 0 };
}

const readTextInPage = `async (url) => {
  const answer = await fetch(url);
  if (!answer.ok) throw new Error(answer.status + ' ' + answer.statusText);
  return answer.text();
}`;
/**
 * The root takes the place of the host, so the url must begin with a slash: with root "/game",
 * "/resources/a%20b.json" is read from "/game/resources/a b.json".
 */
const readTextFromDisk = (root: string) =>
  `async (url) => (await import('node:fs/promises')).readFile(${JSON.stringify(root)} + decodeURI(url), 'utf8')`;

function reloadOnChange(server: ViteDevServer, folder: string) {
  const renew = (file: string) => {
    if (!file.startsWith(folder) || !typeOf(file)) return;
    for (const { moduleGraph } of Object.values(server.environments)) {
      const list = moduleGraph.getModuleById(`\0${ID}`);
      // Without this the reloaded page would get the list as it was before the change.
      if (list) moduleGraph.invalidateModule(list);
    }
    server.ws.send({ type: 'full-reload' });
  };
  for (const event of ['add', 'change', 'unlink']) server.watcher.on(event, renew);
}

/** Lists the game's pictures, sounds, videos and documents, for the page and for tests without one. */
export const resourceFiles = (): Plugin => {
  let root = '';
  let base = '';
  /** A build that isn't written is served beside the sources. */
  let builds = false;

  async function list(complain: (text: string) => void): Promise<Omit<ResourceFile, 'url'>[]> {
    const folder = join(root, FOLDER);
    const files = filesIn(folder).map(async (place) => {
      const type = typeOf(place);
      if (!type) return [];
      try {
        return [{ type, path: place, ...(await measure(type, join(folder, place))) }];
      } catch (error) {
        // One broken file costs a warning and its own entry, not the whole list.
        complain(`${FOLDER}/${place} can't be used: ${error instanceof Error ? error.message : error}`);
        return [];
      }
    });
    // Keeps the order of filesIn, whichever file is measured first; the empty arrays of skipped
    // files vanish.
    return (await Promise.all(files)).flat();
  }

  return {
    name: 'resource-files',
    configResolved(config) {
      root = config.root;
      base = config.base;
      builds = config.command === 'build' && config.build.write;
    },
    configureServer: (server) => reloadOnChange(server, join(root, FOLDER)),
    resolveId: (id) => (id === ID ? `\0${ID}` : undefined),
    async load(id) {
      if (id !== `\0${ID}`) return;
      const inPage = this.environment.config.consumer === 'client';
      const imports: string[] = [];
      const entries = (await list((text) => this.warn(text))).map((file, i) => {
        const { path } = file;
        // The closing brace is cut off so that the url can follow, as a quoted string or as the
        // bare name of an import: {"type":"json","path":"config/a" goes on with ,"url":url0}.
        const known = JSON.stringify({ ...file, path: path.slice(0, -extname(path).length) }).slice(0, -1);
        // The build names and copies what is imported; while developing that would be a request for each file.
        if (builds) imports.push(`import url${i} from ${JSON.stringify(`/${FOLDER}/${path}?url&no-inline`)};\n`);
        const url = builds ? `url${i}` : JSON.stringify(encodeURI(`${inPage ? base : '/'}${FOLDER}/${path}`));
        return `${known},"url":${url}}`;
      });
      return `${imports.join('')}export const files = [\n${entries.join(',\n')}\n];
export const readText = ${inPage ? readTextInPage : readTextFromDisk(root)};`;
    },
  };
};
