/*
 * Reads the source of the screens, without running them, and finds where a handler of server
 * messages changes a store. `writesIn` flattens the syntax tree, traces names back to the modules
 * they were imported from, picks the handlers given to the socket manager and collects the writes
 * inside them. A small made-up screen shows what counts as a write. The last test then expects
 * none in the real screens, apart from those that `OWN_TO_SCREENS` lets through.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { type ESTree, parseSync } from 'vite';
import { expect, test } from 'vitest';

/** The tutorial follows the screens. What a letter has cost shows by the tickets that its window counted before. */
const OWN_TO_SCREENS = /guide|letterCosts/;

/**
 * Yields a node before its parts, thus in the order of the source, on which the tracing of names
 * relies. Arrays have no `type` and are only walked through.
 */
function* nodesOf(syntax: unknown): Generator<ESTree.Node> {
  if (!syntax || typeof syntax !== 'object') return;
  if ('type' in syntax) yield syntax as ESTree.Node;
  for (const part of Object.values(syntax)) yield* nodesOf(part);
}

/** What handlers of messages assign to a store, or call there for nothing but its effect. */
function writesIn(text: string): string[] {
  const nodes = [...nodesOf(parseSync('screen.ts', text).program)];
  const sourceOf = ({ start, end }: ESTree.Node) => text.slice(start, end);

  /** The module that each name comes from, be it by way of other names. */
  const origins = new Map<string, string>();
  // Follows a chain down to its first name: `Mgr.instance.store.add(deck)` ends at `Mgr` and gives
  // its module. What starts with `this` or an unknown name gives an empty string, which matches no
  // pattern below.
  const originOf = (value: ESTree.Node): string => {
    if (value.type === 'MemberExpression') return originOf(value.object);
    if (value.type === 'CallExpression') return originOf(value.callee);
    if (value.type === 'ChainExpression' || value.type === 'TSNonNullExpression') return originOf(value.expression);
    return origins.get(sourceOf(value)) ?? '';
  };
  for (const node of nodes) {
    if (node.type === 'ImportDeclaration')
      for (const { local } of node.specifiers) origins.set(local.name, node.source.value);
    // A destructured name takes the origin of the whole value, so `store` in `const { store } =
    // Mgr.instance` counts as coming from the module of `Mgr`.
    if (node.type === 'VariableDeclarator' && node.init)
      for (const name of nodesOf(node.id)) origins.set(sourceOf(name), originOf(node.init));
  }

  const handlers = nodes.flatMap((node) => {
    // A third argument, the receiver, tells listening from other calls on the socket manager.
    const isListening = node.type === 'CallExpression' && /webSocketMgr/.test(originOf(node)) && node.arguments[2];
    if (!isListening) return [];
    const handler = node.arguments[1];
    const isIt = (own: ESTree.Node) =>
      own.type === 'MethodDefinition' && `this.${sourceOf(own.key)}` === sourceOf(handler);
    // `this.onDeck` is only a reference, so the method of that name is searched instead. A
    // function written in place is its own handler.
    return nodes.find(isIt) ?? handler;
  });
  return handlers.flatMap((handler) =>
    [...nodesOf(handler)].flatMap((node) => {
      if (node.type === 'AssignmentExpression' && /\/data\/|gameCore/.test(originOf(node.left))) return sourceOf(node);
      // A call that is a statement of its own drops its result, so it is there for its effect. In
      // `this.show(store.add(deck))` the statement belongs to `this`, and the inner call is an
      // argument: neither counts.
      const isDeed = node.type === 'ExpressionStatement' && node.expression.type === 'CallExpression';
      return isDeed && /\/data\//.test(originOf(node.expression)) ? sourceOf(node) : [];
    }),
  );
}

test.each([
  ['GameCore.player.deck = deck', 1],
  ['if (deck) store.add(deck)', 1],
  ['this.show(store.add(deck)); GameCore.emit(1)', 0],
])('a handler with %s writes %i times', (deed, count) => {
  const screen = `import { Mgr } from '#src/data/mgr.ts'; import { GameCore } from '#src/shell/gameCore.ts';
    import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
    class Screen {
      show() { const net = WebSocketMgr.instance; net.on(1, this.onDeck, this); }
      onDeck({ deck }) { const { store } = Mgr.instance; ${deed}; }
    }`;
  expect(writesIn(screen)).toHaveLength(count);
});

test('no screen alone keeps what a message has told', () => {
  // The paths are relative, so the test has to run from the root of the project. The listing also
  // contains folders, which the filter on ".ts" drops.
  const files = ['src/ui', 'src/windows'].flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => `${folder}/${file}`),
  );
  const writers = files
    .filter((file) => /(?<!\.test)\.ts$/.test(file))
    .flatMap((file) => {
      const writes = writesIn(readFileSync(file, 'utf8'));
      return writes.filter((write) => !OWN_TO_SCREENS.test(write)).map((write) => `${file}: ${write}`);
    });
  expect(writers).toEqual([]);
});
