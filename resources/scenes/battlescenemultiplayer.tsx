/*
 * Assembles the battle with several players. Unlike the battle of two it places no enemy heroes
 * itself: the scene component gets an empty roleArea that covers the screen, and the seats belong
 * there.
 */
import { Node, ref } from '#engine';
import { AtSide } from '#kit';
import { BattleSceneMultiplayer } from '#src/battle/scene/battleSceneMultiplayer.ts';
import { TOASTS_AT_TOP } from '#src/battle/scene/seatLayout.ts';
import { ownRefs, ownSide, TableTop } from '../kit/battleScene.tsx';
import Scene from '../prefabs/common/scene.tsx';
import BattleInfo from '../prefabs/game/battleInfo.tsx';
import Table from '../prefabs/game/stackCardArea.tsx';

export default () => {
  const scene = ref(BattleSceneMultiplayer);
  const own = ownRefs();
  const roleArea = ref(Node);
  // At a width of 1600 the hand has 1600 - 608 - 245 = 747 to itself. Equipment starts at 380, so
  // it has 228 before it reaches the hand.
  return (
    <Scene hasSocial hasMarquee hasGuidePrompt hasGuide toastPlace={TOASTS_AT_TOP}>
      <BattleSceneMultiplayer ref={scene} {...own} roleArea={roleArea} />
      <TableTop />
      <Table y={-23} width={560} />
      <node ref={roleArea} name="roleArea" width={1600} height={900}>
        <AtSide left={0} right={0} top={0} bottom={0} />
      </node>
      {/* A neighbour sits above the buttons, so the equipment lies left of the hand. */}
      {ownSide(scene, own, {
        buffs: <AtSide left={24} bottom={296} />,
        equipment: <AtSide left={380} bottom={12} />,
        hand: <AtSide left={608} right={245} bottom={10} />,
      })}
      <node name="cardMove" />
      <BattleInfo combo="sideSeats" />
    </Scene>
  );
};
