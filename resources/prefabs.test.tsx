/*
 * Checks that prefabs can be made and that their components have the fields they need. The source
 * files are parsed first to learn which fields each class declares with "!", as types are gone at
 * run time. Then prefabs are instantiated and their components compared with that map, while
 * whatever is logged meanwhile is collected and counts as a failure too. The setup must be done
 * before the tests, as they rely on the filled map and the loaded assets.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { folders } from 'virtual:prefabs';
import { parseSync } from 'vite';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { assets, Component, type Node, Prefab, prefabOf, setLogSink } from '#engine';
import { loadTables } from '#src/data/config/managers.ts';
import { serveResources } from '#src/resources.ts';

/** By class: the fields that a prefab must wire, which are the public ones declared with "!" and no value. */
const toWire = new Map<string, string[]>();

/**
 * Reads only classes that stand at the top level of a file, exported or not; a class expression or
 * a nested class isn't noted.
 */
function noteClasses(file: string) {
  const { program } = parseSync(file, readFileSync(file, 'utf8'));
  for (const statement of program.body) {
    // An export wraps its class in `declaration`, while a plain class is the statement itself.
    const declared = 'declaration' in statement && statement.declaration ? statement.declaration : statement;
    if (declared.type !== 'ClassDeclaration' || !declared.id) continue;
    const fields = declared.body.body.flatMap((member) => {
      if (member.type !== 'PropertyDefinition' || member.key.type !== 'Identifier') return [];
      // A field with any access word, even `public`, is passed over, and so is a readonly one.
      return member.definite && !member.readonly && !member.accessibility ? [member.key.name] : [];
    });
    // Classes of the same name in different files share one entry. `problemsOf` therefore asks
    // whether the component has the field at all.
    if (fields.length) toWire.set(declared.id.name, [...(toWire.get(declared.id.name) ?? []), ...fields]);
  }
}

const fieldsToWire = (component: Component): string[] => {
  const fields: string[] = [];
  // Climbs from the component's own class to `Component`, which is left out. For `Half` this gives
  // `rows`, then `label` from `Base`.
  for (let type = component.constructor; type !== Component; type = Object.getPrototypeOf(type))
    fields.push(...(toWire.get(type.name) ?? []));
  return fields;
};

/** What is wrong with a prefab, and with those that its fields hold. */
function problemsOf(prefab: Prefab, depth = 0): string[] {
  let root: Node;
  try {
    root = prefab.instantiate();
  } catch (error) {
    // The error becomes an entry in the list, so one broken prefab doesn't keep the others from
    // being checked.
    return [(error as Error).message];
  }
  return root.componentsBelow(Component).flatMap((component) => {
    const values = component as unknown as Record<string, unknown>;
    // Only undefined counts as not wired: null, 0 or an empty array pass.
    const unwired = fieldsToWire(component).filter((field) => field in values && values[field] === undefined);
    const inner = Object.values(values).filter((value) => value instanceof Prefab);
    // The prefab given is at depth 0 and those held are followed to depth 2, so one that holds
    // itself is made three times along that path and then the search ends.
    return [
      ...unwired.map(
        (field) => `${prefab.path}: ${component.constructor.name}.${field} of "${component.node.name}" is not wired`,
      ),
      // A prefab may hold itself.
      ...(depth < 2 ? inner.flatMap((prefab) => problemsOf(prefab, depth + 1)) : []),
    ];
  });
}

const logged: string[] = [];
// Paths are relative, so the tests must run from the folder that holds `src` and `resources`.
beforeAll(async () => {
  for (const folder of ['src', 'resources'])
    for (const file of readdirSync(folder, { recursive: true, encoding: 'utf8' }))
      if (/(?<!\.test)\.tsx?$/.test(file)) noteClasses(`${folder}/${file}`);
  // The loop skips test files, but `Base` and `Half` below must be known to the first test.
  noteClasses('resources/prefabs.test.tsx');
  // Set before anything is loaded, so that messages from loading are collected as well.
  setLogSink((_, text) => logged.push(text));
  // With all files there, a field that names one has its value at once.
  serveResources();
  // `loadDir` reports through a callback, which the promise turns into something to await.
  await new Promise((loaded) => assets.loadDir('', undefined, undefined, loaded));
  await loadTables();
});
afterAll(() => setLogSink());

class Base extends Component {
  label!: Component;
  /**
   * Left unwired on purpose in the test below: being protected, it must not be reported.
   */
  protected later!: Component;
}
class Half extends Base {
  rows!: Node[];
  optional?: Node;
}
// `rows` is wired with an empty array, `optional` has no "!" and `later` is protected, so `label`
// alone remains.
test('a field that nobody wired is found, also an inherited one', () => {
  const half = () => (
    <node name="here">
      <Half rows={[]} />
    </node>
  );
  expect(problemsOf(prefabOf('x', half))).toEqual(['x: Half.label of "here" is not wired']);
});

test('every prefab and scene can be made, with all that its components need', async () => {
  const problems: string[] = [];
  for (const folder of folders) {
    const { default: all } = await folder.load();
    for (const path of folder.paths) problems.push(...problemsOf(prefabOf(path, all[path])));
  }
  // Both lists are compared at once, so a failure shows the messages themselves and not just a
  // count.
  expect([...problems, ...logged]).toEqual([]);
});

test('no two prefabs have the same path, whatever the case of its letters', () => {
  const paths = folders.flatMap((folder) => folder.paths).map((path) => path.toLowerCase());
  // Keeps second and later occurrences: "a/B" after "a/b" would be shown as "a/b".
  expect(paths.filter((path, i) => paths.indexOf(path) !== i)).toEqual([]);
});
