/*
 * Lays out one zone as a wide row: name, monsters, three counts, a state mark and a button whose
 * label tells the state. MapInfoItem fills it through refs and answers the press. The column
 * positions and the row size are exported, so that the window's heads and list follow this row.
 */
import { call, Label, Layout, Node, type Ref, ref } from '#engine';
import { colors, FixedPicture, ListRow, Press, Text } from '#kit';
import { MapInfoItem } from '#src/windows/adventure/bag/mapInfoItem.ts';

/** Where the columns stand, for their heads too. */
export const COLUMNS = { name: -520, monsters: -230, places: 120, progress: 500 };
/**
 * The window that lists the zones takes its width from here, so a change moves the heads and the
 * list as well.
 */
export const ROW = { width: 1250, height: 128 };

/**
 * Icon and number stand left and right of the centre in a fixed width of 100, so the counts keep
 * their places whatever the numbers are.
 */
const Count = ({ icon, label }: { icon: number; label: Ref<Label> }) => (
  <node width={100} height={60}>
    <FixedPicture path={`adventure/wsqz/stageicon_${icon}`} x={-26} width={48} height={48} />
    <Text ref={label} x={28} size={24} color={colors.title} />
  </node>
);

export default () => {
  const row = ref(MapInfoItem);
  const parts = {
    zoneName: ref(Label),
    monsterNode: ref(Node),
    stauLabel: ref(Label),
    lockNode: ref(Node),
    finishNode: ref(Node),
    battleLabel: ref(Label),
    shopLabel: ref(Label),
    eventLabel: ref(Label),
  };
  // Three counts of 100 with two gaps of 14 take 328, so around x 120 they end at 284, before the
  // finished mark begins at 334. That mark and the lock overlap between 404 and 442, so they can't
  // be shown together.
  return (
    <ListRow {...ROW}>
      <MapInfoItem ref={row} {...parts} />
      <Text ref={parts.zoneName} x={COLUMNS.name} size={26} color={colors.title} addFontSize={2} />
      <node ref={parts.monsterNode} name="monsters" x={COLUMNS.monsters} height={84}>
        <Layout kind="row" spacing={10} fit="width" countScale />
      </node>
      <node name="places" x={COLUMNS.places} height={60}>
        <Layout kind="row" spacing={14} fit="width" />
        <Count icon={4} label={parts.battleLabel} />
        <Count icon={5} label={parts.eventLabel} />
        <Count icon={3} label={parts.shopLabel} />
      </node>
      <FixedPicture
        ref={parts.finishNode}
        path="adventure/wsqz/bg_wancheng"
        x={COLUMNS.progress - 112}
        width={108}
        height={40}
      />
      <FixedPicture ref={parts.lockNode} path="lobby/ui/bg_suozi" x={COLUMNS.progress - 76} width={40} height={40} />
      <Press name="goto" x={COLUMNS.progress + 10} width={150} height={70} onClick={call(row, 'clickGoto')}>
        <Text ref={parts.stauLabel} size={24} addFontSize={2} />
      </Press>
    </ListRow>
  );
};
