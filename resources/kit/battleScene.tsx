// What the scenes of all battles are made of. It is built of prefabs, so it is no part of the kit's face.
import { asset, type Children, call, Layout, type Ref, ref, Sprite } from '#engine';
import { AtSide, SignButton, TickBox } from '#kit';
import type { BattleSceneBase } from '#src/battle/scene/battleSceneBase.ts';
import { ButtonbarArea } from '#src/battle/views/controls/buttonbarArea.ts';
import { OperateArea } from '#src/battle/views/controls/operateArea.ts';
import { SpellArea } from '#src/battle/views/controls/spellArea.ts';
import { SelfEquipArea } from '#src/battle/views/equipment/selfEquipArea.ts';
import { BuffArea } from '#src/battle/views/hero/buffArea.ts';
import { HeroCardComp } from '#src/battle/views/hero/heroCardComp.ts';
import { words_ch } from '#src/shell/words.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import Buffs from '../prefabs/game/buffArea.tsx';
import ButtonBar from '../prefabs/game/buttonbarArea.tsx';
import Equipment from '../prefabs/game/equipAreaSelf.tsx';
import DebugTool from '../prefabs/game/gameDebugTool.tsx';
import GameInfo from '../prefabs/game/gameInfo.tsx';
import Hero from '../prefabs/game/hero.tsx';
import Hand from '../prefabs/game/operateArea.tsx';
import Spells from '../prefabs/game/spellArea.tsx';

/** The player's own views, by the names of the scene's fields. */
export const ownRefs = () => ({
  heroSelf: ref(HeroCardComp),
  buffSelf: ref(BuffArea),
  buttonbarArea: ref(ButtonbarArea),
});

export const TableTop = () => (
  <node name="table" y={10} width={1240} height={420}>
    <Sprite picture={asset('picture', 'battle/ui/table')} />
  </node>
);

const SystemButtons = ({ scene }: { scene: Ref<BattleSceneBase> }) => (
  <node name="systemButtons" anchorX={1} height={48}>
    <AtSide right={24} top={16} />
    <Layout kind="row" spacing={28} fit="width" />
    <SignButton name="chatBtn" picture="battle/ui/btn_chat" silent onClick={call(scene, 'updateChatView')} />
    <SignButton name="recordBtn" picture="battle/ui/btn_record" onClick={call(scene, 'clickShowRecord')} />
    <SignButton name="settingBtn" picture="kit/settings" onClick={call(scene, 'showSetting')} />
  </node>
);

type OwnSide = {
  // The widgets of what each layout puts elsewhere.
  buffs: Children;
  equipment: Children;
  hand: Children;
  /** Whether the player can have cards recommended to him: that heeds a single opponent. */
  hasHints?: boolean;
};

/** The player's hero and controls, and what stands in the corners: children of the scene, which finds them by name. */
export function ownSide(scene: Ref<BattleSceneBase>, own: ReturnType<typeof ownRefs>, layout: OwnSide) {
  const hand = ref(OperateArea);
  const controls = {
    buttonbarArea: own.buttonbarArea,
    spellArea: ref(SpellArea),
    equipSelf: ref(SelfEquipArea),
    promptBox: layout.hasHints ? ref(CheckBox) : undefined,
  };
  return [
    <Hero ref={own.heroSelf} name="heroSelf" active={false}>
      <AtSide left={30} bottom={16} />
    </Hero>,
    <Buffs ref={own.buffSelf} name="buffSelf" own>
      {layout.buffs}
    </Buffs>,
    <Spells ref={controls.spellArea}>
      <AtSide left={228} bottom={12} />
    </Spells>,
    <Equipment ref={controls.equipSelf}>{layout.equipment}</Equipment>,
    <Hand ref={hand} {...controls}>
      {layout.hand}
    </Hand>,
    <ButtonBar ref={controls.buttonbarArea} />,
    <GameInfo />,
    controls.promptBox && (
      <TickBox ref={controls.promptBox} label={words_ch.l_playPrompt} onClick={call(hand, 'clickAutoBox')}>
        <AtSide left={250} top={16} />
      </TickBox>
    ),
    <SystemButtons scene={scene} />,
    <DebugTool active={false}>
      <AtSide left={12} bottom={420} />
    </DebugTool>,
  ];
}
