import { call, ref } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { GuideScene } from '#src/windows/guide/guideScene.ts';
import ComingSoon from '../prefabs/common/comingSoon.tsx';
import Scene from '../prefabs/common/scene.tsx';

export default () => {
  const scene = ref(GuideScene);
  return (
    <Scene>
      <GuideScene ref={scene} />
      <ComingSoon
        title={words_ch.scene_guide}
        picture="lobby/ui/23"
        back={words_ch.logout}
        onBack={call(scene, 'onBack')}
      />
    </Scene>
  );
};
