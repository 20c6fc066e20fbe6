import { call, ref } from '#engine';
import { BattleSceneMultiplayer } from '#src/battle/scene/battleSceneMultiplayer.ts';
import { words_ch } from '#src/shell/words.ts';
import ComingSoon from '../prefabs/common/comingSoon.tsx';
import Scene from '../prefabs/common/scene.tsx';

export default () => {
  const scene = ref(BattleSceneMultiplayer);
  return (
    <Scene hasSocial hasMarquee hasGuidePrompt hasGuide>
      <BattleSceneMultiplayer ref={scene} />
      <ComingSoon
        title={words_ch.scene_battleMultiplayer}
        picture="lobby/ui/13"
        back={words_ch.quit_game}
        onBack={call(scene, 'onLeave')}
      />
    </Scene>
  );
};
