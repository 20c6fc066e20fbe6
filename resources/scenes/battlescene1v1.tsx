import { call, ref } from '#engine';
import { BattleScene1V1 } from '#src/battle/scene/battleScene1V1.ts';
import { words_ch } from '#src/shell/words.ts';
import ComingSoon from '../prefabs/common/comingSoon.tsx';
import Scene from '../prefabs/common/scene.tsx';

export default () => {
  const scene = ref(BattleScene1V1);
  return (
    <Scene hasSocial hasMarquee hasGuidePrompt>
      <BattleScene1V1 ref={scene} />
      <ComingSoon
        title={words_ch.scene_battle1v1}
        picture="lobby/ui/16"
        back={words_ch.quit_game}
        onBack={call(scene, 'onLeave')}
      />
    </Scene>
  );
};
