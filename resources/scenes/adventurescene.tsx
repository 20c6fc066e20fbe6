/*
 * Mounts the adventure component in the common scene shell, with a banner.
 */
import { AdventureScene } from '#src/windows/adventure/adventureScene.ts';
import Scene from '../prefabs/common/scene.tsx';

export default () => (
  <Scene hasBanner>
    <AdventureScene />
  </Scene>
);
