import { join, relative } from 'node:path';
import type { Plugin } from 'vite';
import { START_FOLDERS, START_SCENES } from '../../src/shell/atStart.ts';
import { FOLDER, filesIn, isLoadedByPath, slashed } from './resourceFolder.ts';

const ID = 'virtual:prefabs';
const AT_START = 'start';
const [LAUNCH, ...OTHER_SCENES] = START_SCENES.map((name) => `scenes/${name}`);
/** The launch scene, and all other prefabs that the start needs: a build has one module for those. */
export const LAUNCH_PREFABS = `\0${ID}/${LAUNCH}`;
export const START_PREFABS = `\0${ID}/${AT_START}`;

const isPrefab = (file: string) => /(?<!\.test)\.tsx$/.test(file) && isLoadedByPath(file) && !file.startsWith('..');

/** Paths of prefabs by what is loaded together: "prefabs/win" with all below it, a scene by itself. */
function prefabsByFolder(root: string, isBuilt: boolean): Map<string, string[]> {
  const folders = new Map<string, string[]>();
  for (const file of filesIn(root).filter(isPrefab)) {
    const path = file.slice(0, -'.tsx'.length);
    const isAtStart = OTHER_SCENES.includes(path) || START_FOLDERS.includes(path.split('/')[0]);
    const folder = isBuilt && isAtStart ? AT_START : path.split('/').slice(0, 2).join('/');
    folders.set(folder, [...(folders.get(folder) ?? []), path]);
  }
  return folders;
}

/** Lists the game's prefabs and scenes and makes one file of each folder: a request for every prefab would be slow. */
export const prefabs = (): Plugin => {
  let root = '';
  let isBuilt = false;
  return {
    name: 'prefabs',
    configResolved(config) {
      root = join(config.root, FOLDER);
      isBuilt = config.command === 'build';
    },
    resolveId: (id) => (id.startsWith(ID) ? `\0${id}` : undefined),
    load(id) {
      if (!id.startsWith(`\0${ID}`)) return;
      const folders = prefabsByFolder(root, isBuilt);
      const folder = id.slice(ID.length + 2);
      if (!folder) {
        const entries = [...folders].map(
          ([folder, paths]) => `{ paths: ${JSON.stringify(paths)}, load: () => import('${ID}/${folder}') }`,
        );
        return `export const folders = [\n${entries.join(',\n')}\n];`;
      }
      const paths = folders.get(folder) ?? [];
      const imports = paths.map((path, i) => `import prefab${i} from '/${FOLDER}/${path}.tsx';`);
      return `${imports.join('\n')}\nexport default { ${paths.map((path, i) => `'${path}': prefab${i}`).join(', ')} };`;
    },
    // A file that came or went changes the lists; an edited one is noticed without this.
    hotUpdate({ type, file }) {
      if (type === 'update' || !isPrefab(slashed(relative(root, file)))) return;
      const { idToModuleMap } = this.environment.moduleGraph;
      return [...idToModuleMap].filter(([id]) => id.startsWith(`\0${ID}`)).map(([, module]) => module);
    },
  };
};
