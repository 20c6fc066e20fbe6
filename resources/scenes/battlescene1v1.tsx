import { asset, call, Layout, type Ref, ref, Sprite, Widget } from '#engine';
import { AtSide, SignButton, TickBox } from '#kit';
import { BattleScene1V1 } from '#src/battle/scene/battleScene1V1.ts';
import { ButtonbarArea } from '#src/battle/views/controls/buttonbarArea.ts';
import { OperateArea } from '#src/battle/views/controls/operateArea.ts';
import { SpellArea } from '#src/battle/views/controls/spellArea.ts';
import { DuelCardArea } from '#src/battle/views/duel/duelCardArea.ts';
import { SelfEquipArea } from '#src/battle/views/equipment/selfEquipArea.ts';
import { BuffArea } from '#src/battle/views/hero/buffArea.ts';
import { HeroCardComp } from '#src/battle/views/hero/heroCardComp.ts';
import { words_ch } from '#src/shell/words.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import Scene from '../prefabs/common/scene.tsx';
import BattleInfo from '../prefabs/game/battleInfo.tsx';
import Buffs from '../prefabs/game/buffArea.tsx';
import ButtonBar from '../prefabs/game/buttonbarArea.tsx';
import Duels from '../prefabs/game/duelArea.tsx';
import Equipment from '../prefabs/game/equipAreaSelf.tsx';
import DebugTool from '../prefabs/game/gameDebugTool.tsx';
import GameInfo from '../prefabs/game/gameInfo.tsx';
import Hero from '../prefabs/game/hero.tsx';
import Hand from '../prefabs/game/operateArea.tsx';
import Spells from '../prefabs/game/spellArea.tsx';
import Table from '../prefabs/game/stackCardArea.tsx';

/** Between the enemy and the system buttons: above his equipment, and clear of the log and of the cards in any window. */
const TOASTS = { x: 350, top: 6, widest: 384 };

const SystemButtons = ({ scene }: { scene: Ref<BattleScene1V1> }) => (
  <node name="systemButtons" anchorX={1} height={48}>
    <AtSide right={24} top={16} />
    <Layout kind="row" spacing={28} fit="width" />
    <SignButton name="chatBtn" picture="battle/ui/btn_chat" silent onClick={call(scene, 'updateChatView')} />
    <SignButton name="recordBtn" picture="battle/ui/btn_record" onClick={call(scene, 'clickShowRecord')} />
    <SignButton name="settingBtn" picture="kit/settings" onClick={call(scene, 'showSetting')} />
  </node>
);

export default () => {
  const scene = ref(BattleScene1V1);
  const hand = ref(OperateArea);
  const duelArea = ref(DuelCardArea);
  const seats = { heroSelf: ref(HeroCardComp), heroEnemy: ref(HeroCardComp), buffSelf: ref(BuffArea) };
  const controls = {
    buttonbarArea: ref(ButtonbarArea),
    spellArea: ref(SpellArea),
    equipSelf: ref(SelfEquipArea),
    promptBox: ref(CheckBox),
  };
  return (
    <Scene hasSocial hasMarquee hasGuidePrompt hasGuide toastPlace={TOASTS}>
      <BattleScene1V1 ref={scene} duelArea={duelArea} {...seats} buttonbarArea={controls.buttonbarArea} />
      <node name="table" y={10} width={1240} height={420}>
        <Sprite picture={asset('picture', 'battle/ui/table')} />
      </node>
      <Duels ref={duelArea} />
      <Table />
      <node name="roleArea" height={260}>
        <Widget top={20} />
        <Hero ref={seats.heroEnemy} name="heroEnemy" active={false} />
      </node>
      <Hero ref={seats.heroSelf} name="heroSelf" active={false}>
        <AtSide left={30} bottom={16} />
      </Hero>
      <Buffs ref={seats.buffSelf} name="buffSelf" own>
        <AtSide left={24} bottom={304} />
      </Buffs>
      <Spells ref={controls.spellArea}>
        <AtSide left={228} bottom={12} />
      </Spells>
      <Equipment ref={controls.equipSelf}>
        <AtSide right={15} bottom={265} />
      </Equipment>
      <Hand ref={hand} {...controls} x={65}>
        <Widget bottom={10} />
      </Hand>
      <ButtonBar ref={controls.buttonbarArea} />
      <GameInfo />
      <TickBox ref={controls.promptBox} label={words_ch.l_playPrompt} onClick={call(hand, 'clickAutoBox')}>
        <AtSide left={250} top={16} />
      </TickBox>
      <SystemButtons scene={scene} />
      <DebugTool active={false}>
        <AtSide left={12} bottom={420} />
      </DebugTool>
      <node name="cardMove" />
      <BattleInfo hasComboPrompt />
    </Scene>
  );
};
