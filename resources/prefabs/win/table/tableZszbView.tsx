/*
 * Seats eight players around a table and hands their refs to TableZszbView.
 */
import { TableZszbView } from '#src/windows/table/tableRoomView.ts';
import { type Place, Seats, seatRefs, Table } from '../../../kit/room.tsx';

/**
 * Clockwise from the upper left: three above, one at the right, three below from right to left,
 * one at the left. Reordering the entries moves the seats.
 */
const PLACES: Place[] = [
  { x: -330, y: 205 },
  { x: 0, y: 222 },
  { x: 330, y: 205 },
  { x: 590, y: 10 },
  { x: 330, y: -200 },
  { x: 0, y: -228 },
  { x: -330, y: -200 },
  { x: -590, y: 10 },
];

export default () => {
  const items = seatRefs(PLACES);
  return (
    <Seats name="tableZszbView" places={PLACES} items={items}>
      <TableZszbView items={items} />
      <Table emblem="figures" y={-14} />
    </Seats>
  );
};
