/*
 * Shows a piece of equipment with its sign, its name and two badges. One set of refs feeds both
 * `EquipCardOtherComp` and the elements.
 */
import { Sprite } from '#engine';
import { equipRefs, Text, TurnsBadge } from '#kit';
import { EquipCardOtherComp } from '#src/battle/views/equipment/equipCardOtherComp.ts';

export default () => {
  // Made on each call; at module level the cards would share one set.
  const parts = equipRefs();
  // The name's box runs from -45 to 65, between the sign, which ends at -50, and the badge, which
  // begins at 66.
  return (
    <node name="equipCardOther" width={176} height={44}>
      <Sprite ref={parts.backdrop} />
      <EquipCardOtherComp {...parts} />
      <node x={-65} width={30} height={30}>
        <Sprite ref={parts.equipIcon} />
      </node>
      <Text ref={parts.label} x={10} width={110} height={34} box="clip" align="left" size={22} outline={1.3} />
      <TurnsBadge ref={parts.cdNode} label={parts.cdLabel} kind="coolDown" size={34} x={-65} />
      <TurnsBadge ref={parts.remainNode} label={parts.remainLabel} kind="remaining" size={30} x={81} />
    </node>
  );
};
