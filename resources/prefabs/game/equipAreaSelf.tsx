/*
 * Stacks three equipment slots, for weapon, armor and treasure from top to bottom, and gives
 * `SelfEquipArea` a ref to the component of each. Every slot makes the refs to its inner parts
 * itself, so the slots share only their sizes. The `children` come before the slots and so lie
 * behind them.
 */
import { asset, Node, type Ref, ref, Sprite } from '#engine';
import { type ElementProps, equipRefs, Text, TurnsBadge } from '#kit';
import { gameconf } from '#proto';
import { EquipCardComp } from '#src/battle/views/equipment/equipCardComp.ts';
import { SelfEquipArea } from '#src/battle/views/equipment/selfEquipArea.ts';

const { CardType } = gameconf;
/**
 * Both frames grow with this: the usable one is 226 by 68 and the selected one 232 by 74, so the
 * second still shows around the first.
 */
const SLOT = { width: 220, height: 62 };
/**
 * A slot's height of 62 and a gap of 5. The three slots take 2 * 67 + 62 = 196 of the area's 200.
 */
const PITCH = 67;

/**
 * The type goes into the component and also into the node's name, so two slots of one type would
 * bear the same name.
 */
function Slot({ ref: slot, type, y }: { ref: Ref<EquipCardComp>; type: gameconf.CardType; y: number }) {
  // `equipRefs` makes the refs that the other equipment prefabs use too; the four below it are
  // added for this slot.
  const parts = {
    ...equipRefs(),
    qualityIcon: ref(Sprite),
    activateNode: ref(Node),
    selectedNode: ref(Node),
    lockIcon: ref(Node),
  };
  return (
    <node name={`slot${type}`} y={y} {...SLOT}>
      <Sprite ref={parts.backdrop} />
      <EquipCardComp ref={slot} type={type} {...parts} />
      <node x={-78} width={44} height={44}>
        <Sprite ref={parts.equipIcon} />
      </node>
      <Text ref={parts.label} x={14} width={128} height={40} box="clip" align="left" size={24} outline={1.3} />
      <node x={92} y={-10} width={22} height={22}>
        <Sprite ref={parts.qualityIcon} />
      </node>
      <node ref={parts.activateNode} name="usable" active={false} width={SLOT.width + 6} height={SLOT.height + 6}>
        <Sprite picture={asset('picture', 'kit/card/usable')} />
      </node>
      <node ref={parts.selectedNode} name="selected" active={false} width={SLOT.width + 12} height={SLOT.height + 12}>
        <Sprite picture={asset('picture', 'kit/cardSelected')} />
      </node>
      <TurnsBadge ref={parts.cdNode} label={parts.cdLabel} kind="coolDown" size={46} x={-78}>
        <node ref={parts.lockIcon} name="lock" width={28} height={28}>
          <Sprite picture={asset('picture', 'kit/card/lock')} />
        </node>
      </TurnsBadge>
      <TurnsBadge ref={parts.remainNode} label={parts.remainLabel} kind="remaining" size={32} x={96} y={17} />
    </node>
  );
}

export default ({ ref: area, children, ...place }: ElementProps & { ref?: Ref<SelfEquipArea> } = {}) => {
  // The keys are attribute names of `SelfEquipArea`, so a key can be renamed only together with
  // its attribute.
  const slots = { weapon: ref(EquipCardComp), armor: ref(EquipCardComp), tressure: ref(EquipCardComp) };
  return (
    <node name="equipAreaSelf" width={220} height={200} {...place}>
      <SelfEquipArea ref={area} {...slots} />
      {children}
      <Slot ref={slots.weapon} type={CardType.CTWeapon} y={PITCH} />
      <Slot ref={slots.armor} type={CardType.CTArmor} y={0} />
      <Slot ref={slots.tressure} type={CardType.CTTreasure} y={-PITCH} />
    </node>
  );
};
