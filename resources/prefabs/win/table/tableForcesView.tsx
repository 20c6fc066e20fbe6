/*
 * Lays out a table for seven players without sides, sharing one set of seat refs between Seats and
 * TableForcesView.
 */
import { TableForcesView } from '#src/windows/table/tableRoomView.ts';
import { type Place, Seats, seatRefs, Table } from '../../../kit/room.tsx';

/**
 * Runs clockwise from the upper left, so neighbours in the array sit next to each other.
 */
const PLACES: Place[] = [
  { x: -330, y: 205 },
  { x: 0, y: 222 },
  { x: 330, y: 205 },
  { x: 590, y: 10 },
  { x: 250, y: -215 },
  { x: -250, y: -215 },
  { x: -590, y: 10 },
];

export default () => {
  const items = seatRefs(PLACES);
  return (
    <Seats name="tableForcesView" places={PLACES} items={items}>
      <TableForcesView items={items} />
      <Table emblem="forces" y={-14} />
    </Seats>
  );
};
