import { type AssetSource, assets, JsonAsset } from '#engine';
import type { UpdateSetup } from '#src/windows/launch/update/updateManager.ts';
import { type Installation, Updater } from './updater.ts';

const WRITABLE = '/files/';
const MANIFEST = 'project.manifest';
/** What the app's package holds. */
const PACKAGED: Installation = { manifest: { version: '1.0.0', files: [] }, files: new Map() };

// A folder is a single entry of the browser's cache, so it is replaced whole or not at all.
const disk = () => caches.open('pretend phone');

async function write(folder: string, { manifest, files }: Installation) {
  const parts = new FormData();
  parts.set(MANIFEST, JSON.stringify(manifest));
  for (const [path, content] of files) parts.set(path, content);
  await (await disk()).put(folder, new Response(parts));
}

async function read(folder: string): Promise<Installation | undefined> {
  const parts = await (await (await disk()).match(folder))?.formData();
  if (!parts) return undefined;
  const files = [...parts].filter((part): part is [string, File] => part[1] instanceof File);
  return { manifest: JSON.parse(parts.get(MANIFEST) as string), files: new Map(files) };
}

/** Tables and other documents only: the scripts of a development page always come from their sources. */
function documentsOf({ files }: Installation): AssetSource {
  const find = (path: string) => files.get(`${path}.json`) ?? files.get(`${path}.json.gz`);
  return {
    has: (type, path) => type === 'json' && !!find(path),
    list: () => [],
    read: async (_, path) => new JsonAsset(path, await new Response(find(path)).json()),
  };
}

/** The calls by which a phone replaces its files. As in the app, what was downloaded before is searched first. */
export async function phoneFiles(address: string) {
  let searchPaths: string[] = JSON.parse(localStorage.getItem('HotUpdateSearchPaths') ?? '[]');
  const downloaded = searchPaths.length ? await read(searchPaths[0]) : undefined;
  if (downloaded) assets.addSource(documentsOf(downloaded));
  return {
    getWritablePath: () => WRITABLE,
    getSearchPaths: () => searchPaths,
    setSearchPaths(paths: string[]) {
      searchPaths = paths;
    },
    removeDirectory: async (folder: string) => (await disk()).delete(folder),
    createUpdateManager: (setup: UpdateSetup) =>
      new Updater(setup, {
        address,
        installed: downloaded ?? (setup.manifestUrl === MANIFEST ? PACKAGED : undefined),
        install: (installation) => write(setup.storagePath, installation),
      }),
  };
}
