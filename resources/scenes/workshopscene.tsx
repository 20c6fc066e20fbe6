import { call, ref } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { WorkShopScene } from '#src/workshop/workShopScene.ts';
import ComingSoon from '../prefabs/common/comingSoon.tsx';
import Scene from '../prefabs/common/scene.tsx';

export default () => {
  const scene = ref(WorkShopScene);
  return (
    <Scene hasBanner>
      <WorkShopScene ref={scene} />
      <ComingSoon title={words_ch.scene_workshop} picture="lobby/ui/19" onBack={call(scene, 'onBack')} />
    </Scene>
  );
};
