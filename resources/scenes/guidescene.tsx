/*
 * Builds the tutorial battle as a fixed scene: both heroes, table, hand, equipment, spells and a
 * pair of buttons, all under one battle node. GuideScene holds refs to these parts and drives them
 * itself, with no battle scene component beside it. The battle node starts inactive, so nothing of
 * the table shows until it is switched on.
 */
import { call, Layout, Node, ref, Widget } from '#engine';
import { AtSide, FillsParent, PlainButton, PrimaryButton } from '#kit';
import { StackCardArea } from '#src/battle/views/cards/stackCardArea.ts';
import { SelfEquipArea } from '#src/battle/views/equipment/selfEquipArea.ts';
import { HeroCardComp } from '#src/battle/views/hero/heroCardComp.ts';
import { BattleInfo } from '#src/battle/views/hud/battleInfo.ts';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { GuideScene } from '#src/windows/guide/guideScene.ts';
import { TableTop } from '../kit/battleScene.tsx';
import Scene from '../prefabs/common/scene.tsx';
import Info from '../prefabs/game/battleInfo.tsx';
import { ButtonColumn, barButton } from '../prefabs/game/buttonbarArea.tsx';
import Equipment from '../prefabs/game/equipAreaSelf.tsx';
import Hero from '../prefabs/game/hero.tsx';
import Table from '../prefabs/game/stackCardArea.tsx';

/** All stands where it does in a real battle of two. */
export default () => {
  // Both buttons call methods on this ref: confirm runs onConfirmClick, and cancel runs
  // onEndClick.
  const scene = ref(GuideScene);
  // Only the confirm button has a ref of its own; cancel can be reached only through the button
  // column, btnNode.
  const parts = {
    selfHero: ref(HeroCardComp),
    enemyHero: ref(HeroCardComp),
    battleNode: ref(Node),
    handCardContainer: ref(Node),
    cardMove: ref(Node),
    btnNode: ref(Node),
    confirmBtn: ref(CommonBtn),
    stackCardContainer: ref(StackCardArea),
    spellArea: ref(Node),
    selfEquipArea: ref(SelfEquipArea),
    enemyEquipArea: ref(Node),
    battleInfo: ref(BattleInfo),
  };
  // The button column is inactive inside an inactive battle node, so both must be switched on
  // before a button shows. Offsets of the hand (65, 10) and the equipment (15, 265) repeat those
  // of the scene for two players, so a change there has to be made here as well. The enemy's
  // equipment hangs from a top anchor and grows downwards as pieces are added. Moving cards are
  // drawn above the hand but below the battle info.
  return (
    <Scene hasGuide hasMarquee>
      <GuideScene ref={scene} {...parts} />
      <node ref={parts.battleNode} name="battle" active={false} width={1600} height={900}>
        <FillsParent />
        <TableTop />
        <Table ref={parts.stackCardContainer} />
        <node name="roleArea" height={260}>
          <Widget top={20} />
          <Hero ref={parts.enemyHero} name="heroEnemy" />
          <node ref={parts.enemyEquipArea} name="equipAreaEnemy" x={200} y={10} anchorY={1}>
            <Layout kind="column" fit="height" />
          </node>
        </node>
        <Hero ref={parts.selfHero} name="heroSelf">
          <AtSide left={30} bottom={16} />
        </Hero>
        <node ref={parts.spellArea} name="spellAreaSelf" anchorY={0} width={140}>
          <AtSide left={228} bottom={12} />
        </node>
        <Equipment ref={parts.selfEquipArea}>
          <AtSide right={15} bottom={265} />
        </Equipment>
        <node ref={parts.handCardContainer} name="hand" width={980} height={210}>
          <Widget centerX={65} bottom={10} />
        </node>
        <ButtonColumn ref={parts.btnNode} active={false}>
          <PrimaryButton
            ref={parts.confirmBtn}
            {...barButton('confirm_btn', 0)}
            label={words_ch.confirm}
            onClick={call(scene, 'onConfirmClick')}
          />
          <PlainButton {...barButton('cancel_btn', 1)} label={words_ch.cancel} onClick={call(scene, 'onEndClick')} />
        </ButtonColumn>
        <node ref={parts.cardMove} name="cardMove" />
        <Info ref={parts.battleInfo} combo="tutorial" />
      </node>
    </Scene>
  );
};
