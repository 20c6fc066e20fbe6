/*
 * Checks how assets and nodes are loaded, counted and given back. The loader's argument forms must
 * all end in the same asset, the cache and the nodes made of a prefab must raise and lower
 * `refCount` in step, and the pools must hand out cleared, living views. Cache and pools are
 * shared, so the tests empty what they filled.
 */
import { describe, expect, test, vi } from 'vitest';
import { assets, Component, JsonAsset, Node, type Prefab } from '#engine';
import { pass, useGame } from '#src/testing.ts';
import { GameCore } from '../gameCore.ts';
import { PrefabFactories } from '../view/prefabFactories.ts';
import { PoolMgr } from './poolMgr.ts';
import { ResUtil } from './resUtil.ts';

useGame();

const TABLE = 'config/cards';
const TITLE = 'prefabs/common/gameTitle';

describe('the loader', () => {
  type Call = (progress: () => void, done: () => void) => void;
  // Each row has a name, a call and how often progress is told. The first argument is a bundle
  // only if the second is a list, or a string that is no asset type: in `(TABLE, 'json', done)`
  // the path comes first, in `('resources', TABLE, done)` second.
  test.each<[string, Call, number]>([
    ['an end', (_, done) => GameCore.res.load(TABLE, done), 0],
    ['a type and an end', (_, done) => GameCore.res.load(TABLE, 'json', done), 0],
    ['progress and an end', (progress, done) => GameCore.res.load(TABLE, progress, done), 1],
    ['all three', (progress, done) => GameCore.res.load(TABLE, 'json', progress, done), 1],
    ['gaps', (_, done) => GameCore.res.load(TABLE, undefined, undefined, done), 0],
    ['a bundle', (_, done) => GameCore.res.load('resources', TABLE, done), 0],
    ['a bundle and all three', (progress, done) => GameCore.res.load('', TABLE, 'json', progress, done), 1],
  ])('takes a path with %s', (_, call, progresses) => {
    const [progress, done] = [vi.fn(), vi.fn()];
    call(progress, done);
    pass(0.1);
    expect(done).toHaveBeenCalledExactlyOnceWith(undefined, assets.get(TABLE));
    expect(progress).toHaveBeenCalledTimes(progresses);
  });
});

describe('counting references', () => {
  test('the cache holds a path until the last view lets go, or the scene', () => {
    const asset = new JsonAsset('x', 1);
    GameCore.addResRef('x');
    expect(GameCore.hasRef('x')).toBe(false);
    GameCore.addResRef('x', asset);
    GameCore.addResRef('x', new JsonAsset('x', 2));
    expect(GameCore.getRes('x')).toBe(asset);
    // Two adds with an asset and one `getRes` make three users, as reading counts too; the third
    // drop takes the path out.
    const afterDrops = [1, 2, 3].map(() => {
      GameCore.delResRef('x');
      return GameCore.hasRef('x');
    });
    expect(afterDrops).toEqual([true, true, false]);

    GameCore.addResRef('x', asset);
    GameCore.getRes('x');
    GameCore.clearAllCachedTexture();
    expect([GameCore.hasRef('x'), asset.refCount]).toEqual([false, 0]);
  });

  test('each node keeps its prefab once, even if it is never shown', () => {
    const prefab = assets.get(TITLE, 'prefab') as Prefab;
    const nodes = [ResUtil.instantiate(prefab), ResUtil.instantiate(prefab)];
    // The child belongs to a node that already keeps the prefab, so the count stays at 2, one for
    // each node.
    ResUtil.assignWith(prefab, nodes[0].children[0]);
    expect(prefab.refCount).toBe(2);
    for (const node of nodes) node.destroy();
    expect(prefab.refCount).toBe(0);
  });
});

describe('pools', () => {
  class BuildCardComp extends Component {
    /**
     * The pool knows a card's view by this field, not by its class, so a small class of the same
     * shape will do.
     */
    isPoolable = true;
    clear = vi.fn();
  }
  function newCard() {
    const node = new Node();
    node.addComponent(BuildCardComp);
    return node;
  }

  test('views of build cards come back cleared, the last first; nothing else does, and nothing dead', () => {
    vi.spyOn(PrefabFactories, 'createBuildcard').mockImplementation(newCard);
    const [first, second, dead, other] = [newCard(), newCard(), newCard(), new Node()];
    new Node().addChild(second);
    dead.destroy();
    for (const node of [first, second, dead, other]) GameCore.returnBuildCardNode(node);
    pass(0.1);
    // A forced new card comes from the factory though `first` and `second` are spare; the next
    // request takes the one given back last.
    expect([first, second, dead]).not.toContain(GameCore.getBuildCardNode(true));
    expect(GameCore.getBuildCardNode()).toBe(second);
    expect([second.parent, second.component(BuildCardComp)?.clear.mock.calls.length]).toEqual([undefined, 1]);
    GameCore.clearCardPool();
    pass(0.1);
    expect([first.isValid, second.isValid, other.isValid]).toEqual([false, true, false]);
  });

  test('a row that was given back stays as it is; a detached one ends with the scene', () => {
    const [detached, shown] = [1, 2].map(() => PoolMgr.instance.getNode(TITLE) as Node);
    new Node().addChild(shown);
    for (const node of [detached, shown]) PoolMgr.instance.putNode(node, TITLE);
    pass(0.1);
    expect(detached.isValid).toBe(true);
    // Of the nodes given back, only those without a parent are destroyed here; `shown` is left to
    // its parent.
    PoolMgr.instance.clearAll();
    pass(0.1);
    expect([detached.isValid, shown.isValid]).toEqual([false, true]);
  });
});
