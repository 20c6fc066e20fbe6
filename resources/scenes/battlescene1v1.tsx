/*
 * Assembles the battle of two: table, duel area, one enemy hero at the top, and the player's own
 * side. BattleScene1V1 gets refs to all of these except the table, and ownSide also takes the
 * scene ref.
 */
import { ref, Widget } from '#engine';
import { AtSide } from '#kit';
import { BattleScene1V1 } from '#src/battle/scene/battleScene1V1.ts';
import { TOASTS_AT_TOP } from '#src/battle/scene/seatLayout.ts';
import { DuelCardArea } from '#src/battle/views/duel/duelCardArea.ts';
import { HeroCardComp } from '#src/battle/views/hero/heroCardComp.ts';
import { ownRefs, ownSide, TableTop } from '../kit/battleScene.tsx';
import Scene from '../prefabs/common/scene.tsx';
import BattleInfo from '../prefabs/game/battleInfo.tsx';
import Duels from '../prefabs/game/duelArea.tsx';
import Hero from '../prefabs/game/hero.tsx';
import Table from '../prefabs/game/stackCardArea.tsx';

export default () => {
  const scene = ref(BattleScene1V1);
  // The same object must go to the scene component and to ownSide, which attaches the refs to the
  // nodes it builds.
  const own = ownRefs();
  const parts = { heroEnemy: ref(HeroCardComp), duelArea: ref(DuelCardArea) };
  // The enemy hero starts inactive. The cardMove node follows the table and the hand, so moving
  // cards are drawn above both.
  return (
    <Scene hasSocial hasMarquee hasGuidePrompt hasGuide toastPlace={TOASTS_AT_TOP}>
      <BattleScene1V1 ref={scene} {...own} {...parts} />
      <TableTop />
      <Duels ref={parts.duelArea} />
      <Table />
      <node name="roleArea" height={260}>
        <Widget top={20} />
        <Hero ref={parts.heroEnemy} name="heroEnemy" active={false} />
      </node>
      {ownSide(scene, own, {
        buffs: <AtSide left={24} bottom={304} />,
        equipment: <AtSide right={15} bottom={265} />,
        hand: <Widget centerX={65} bottom={10} />,
        hasHints: true,
      })}
      <node name="cardMove" />
      <BattleInfo hasComboPrompt />
    </Scene>
  );
};
