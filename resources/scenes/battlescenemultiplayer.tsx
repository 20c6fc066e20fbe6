import { Node, ref } from '#engine';
import { AtSide } from '#kit';
import { BattleSceneMultiplayer } from '#src/battle/scene/battleSceneMultiplayer.ts';
import { ownRefs, ownSide, TableTop } from '../kit/battleScene.tsx';
import Scene from '../prefabs/common/scene.tsx';
import BattleInfo from '../prefabs/game/battleInfo.tsx';
import Table from '../prefabs/game/stackCardArea.tsx';

/** Above the top row is no room, and the cards in the middle leave this side free most of the time. */
const TOASTS = { x: 0, top: 400, widest: 600 };

export default () => {
  const scene = ref(BattleSceneMultiplayer);
  const own = ownRefs();
  const roleArea = ref(Node);
  return (
    <Scene hasSocial hasMarquee hasGuidePrompt hasGuide toastPlace={TOASTS}>
      <BattleSceneMultiplayer ref={scene} {...own} roleArea={roleArea} />
      <TableTop />
      <Table y={-26} width={660} />
      <node ref={roleArea} name="roleArea" width={1600} height={900}>
        <AtSide left={0} right={0} top={0} bottom={0} />
      </node>
      {/* A neighbour sits above the buttons, so the equipment lies left of the hand. */}
      {ownSide(scene, own, {
        buffs: <AtSide left={24} bottom={288} />,
        equipment: <AtSide left={372} bottom={12} />,
        hand: <AtSide left={600} right={245} bottom={10} />,
      })}
      <node name="cardMove" />
      <BattleInfo hasSideSeats />
    </Scene>
  );
};
