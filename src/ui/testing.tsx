// For tests of the window frame: a scene and prefabs that stay the same whatever screens the game has.
import { beforeEach, vi } from 'vitest';
import { assets, type Blueprint, type Node, type Prefab, prefabOf, stage } from '#engine';
import { SceneBase } from '#src/shell/scene/sceneBase.ts';
import { enter, useGame } from '#src/testing.ts';
import Scene from '../../resources/prefabs/common/scene.tsx';

const offered = new Map<string, Prefab | undefined>();

class BareScene extends SceneBase {
  protected override _bgUrl = '';
}

/** For this test a path has this prefab, or none at all. */
export const offerPrefab = (path: string, describe?: () => Blueprint) =>
  void offered.set(path, describe && prefabOf(path, describe));

/** Each test of the file begins in the scene "bare", which has all layers, an empty banner and an empty chat. */
export function useBareScene() {
  useGame();
  beforeEach(() => {
    const get = assets.get.bind(assets);
    const hasFile = assets.hasFile.bind(assets);
    vi.spyOn(assets, 'get').mockImplementation((path, type) =>
      offered.has(path) ? offered.get(path) : get(path, type),
    );
    vi.spyOn(assets, 'hasFile').mockImplementation((path, type) =>
      offered.has(path) ? !!offered.get(path) : hasFile(path, type),
    );
    offered.clear();
    offerPrefab('scenes/bare', () => (
      <Scene hasBanner>
        <BareScene />
        <node name="content" />
        <node name="social" />
      </Scene>
    ));
    enter('bare');
  });
}

/** A child of the scene's root; what a test shows belongs into "content". */
export const layer = (name: string) => stage.scene?.root.child(name) as Node;
