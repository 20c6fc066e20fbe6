import { join, relative } from 'node:path';
import type { Plugin } from 'vite';
import { FOLDER, filesIn, isLoadedByPath, slashed } from './resourceFolder.ts';

const ID = 'virtual:prefabs';

const isPrefab = (file: string) => /(?<!\.test)\.tsx$/.test(file) && isLoadedByPath(file) && !file.startsWith('..');

/** Paths of prefabs by what is loaded together: "prefabs/win" with all below it, a scene by itself. */
function prefabsByFolder(root: string): Map<string, string[]> {
  const folders = new Map<string, string[]>();
  for (const file of filesIn(root).filter(isPrefab)) {
    const path = file.slice(0, -'.tsx'.length);
    const folder = path.split('/').slice(0, 2).join('/');
    folders.set(folder, [...(folders.get(folder) ?? []), path]);
  }
  return folders;
}

/** Lists the game's prefabs and scenes and makes one file of each folder: a request for every prefab would be slow. */
export const prefabs = (): Plugin => {
  let root = '';
  return {
    name: 'prefabs',
    configResolved(config) {
      root = join(config.root, FOLDER);
    },
    resolveId: (id) => (id.startsWith(ID) ? `\0${id}` : undefined),
    load(id) {
      if (!id.startsWith(`\0${ID}`)) return;
      const folders = prefabsByFolder(root);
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
