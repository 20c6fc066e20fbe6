/*
 * Lays out a table for two players facing each other, where the same seat refs go to Seats, which
 * places them, and to Table1v1View, which uses them.
 */
import { Table1v1View } from '#src/windows/table/tableRoomView.ts';
import { type Place, Seats, SideLights, seatRefs, Table } from '../../../kit/room.tsx';

const PLACES: Place[] = [
  { x: -500, y: 30, scale: 1.65, side: 'blue' },
  { x: 500, y: 30, scale: 1.65, side: 'red' },
];

export default () => {
  const items = seatRefs(PLACES);
  return (
    <Seats name="table1V1View" places={PLACES} items={items}>
      <Table1v1View items={items} />
      <SideLights x={480} />
      <Table emblem="duel" hasSides y={-70} scale={0.9} />
    </Seats>
  );
};
