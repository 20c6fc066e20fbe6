import { call, ref } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { AdventureScene } from '#src/windows/adventure/adventureScene.ts';
import ComingSoon from '../prefabs/common/comingSoon.tsx';
import Scene from '../prefabs/common/scene.tsx';

export default () => {
  const scene = ref(AdventureScene);
  return (
    <Scene hasBanner>
      <AdventureScene ref={scene} />
      <ComingSoon title={words_ch.scene_adventure} picture="lobby/ui/6" onBack={call(scene, 'onBack')} />
    </Scene>
  );
};
