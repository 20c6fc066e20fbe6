import { assets } from '#engine';
import { resourceFiles } from '#src/engine/assets/files.ts';
import { prefabFiles } from '#src/engine/prefab/files.ts';
import { standIn } from '../resources/standin/index.ts';

/** Lets the engine find what lies in the resource folder; the same in the game, on development pages and in tests. */
export function serveResources() {
  assets.addSource(prefabFiles);
  assets.addSource(resourceFiles);
  assets.standIn = standIn;
}
