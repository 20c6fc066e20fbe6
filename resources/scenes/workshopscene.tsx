/*
 * Puts WorkShopScene into the common Scene, with the banner switched on.
 */
import { WorkShopScene } from '#src/windows/workshop/workShopScene.ts';
import Scene from '../prefabs/common/scene.tsx';

export default () => (
  <Scene hasBanner>
    <WorkShopScene />
  </Scene>
);
