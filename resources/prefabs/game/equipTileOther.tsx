import { Sprite } from '#engine';
import { equipRefs, Text, TurnsBadge } from '#kit';
import { EquipCardOtherComp } from '#src/battle/views/equipment/equipCardOtherComp.ts';

/** A piece of equipment where three must fit in a card's width: its sign, and how its name begins. */
export default () => {
  const parts = equipRefs();
  return (
    <node name="equipCardOther" width={74} height={42}>
      <Sprite ref={parts.backdrop} />
      <EquipCardOtherComp {...parts} nameLength={2} />
      <node x={-24} width={20} height={20}>
        <Sprite ref={parts.equipIcon} />
      </node>
      <Text ref={parts.label} x={-13} anchorX={0} size={21} outline={1.3} />
      <TurnsBadge ref={parts.cdNode} label={parts.cdLabel} kind="coolDown" size={28} x={21} />
      <TurnsBadge ref={parts.remainNode} label={parts.remainLabel} kind="remaining" size={28} x={21} />
    </node>
  );
};
