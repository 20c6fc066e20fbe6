import { LoginScene } from '#src/windows/login/loginScene.ts';
import Scene from '../prefabs/common/scene.tsx';

/** Only the backdrop: all else is in its windows. */
export default () => (
  <Scene>
    <LoginScene />
  </Scene>
);
