import { call, ref } from '#engine';
import { PlainButton } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { GuideScene } from '#src/windows/guide/guideScene.ts';
import ComingSoon from '../prefabs/common/comingSoon.tsx';
import Scene from '../prefabs/common/scene.tsx';

export default () => {
  const scene = ref(GuideScene);
  return (
    <Scene hasGuide hasMarquee>
      <GuideScene ref={scene} />
      <ComingSoon
        title={words_ch.scene_guide}
        picture="lobby/ui/23"
        text={words_ch.guide_battlesNotBuilt}
        back={words_ch.guide_skip}
        onBack={call(scene, 'onSkip')}
      >
        <PlainButton label={words_ch.logout} onClick={call(scene, 'onLogout')} />
      </ComingSoon>
    </Scene>
  );
};
