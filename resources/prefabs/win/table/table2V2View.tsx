/*
 * Lays out a table for two teams of two, with a banner over each side and a box for locking the
 * teams. The seat refs are made once and shared by Seats and Table2v2View, which also receives the
 * tick box and the lock picture.
 */
import { call, Node, ref } from '#engine';
import { colors, FixedPicture, Text, TickBox } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { Table2v2View } from '#src/windows/table/table2v2View.ts';
import { type Place, Seats, SideLights, seatRefs, Table } from '../../../kit/room.tsx';

/**
 * Blue holds the first two places and red the last two, with red mirroring blue across the middle.
 * The refs are built from this array, so reordering it changes which seat an index means.
 */
const PLACES: Place[] = [
  { x: -400, y: 145, scale: 1.2, side: 'blue' },
  { x: -560, y: -130, scale: 1.2, side: 'blue' },
  { x: 400, y: 145, scale: 1.2, side: 'red' },
  { x: 560, y: -130, scale: 1.2, side: 'red' },
];

/**
 * Fixes height and size for both banners, so that they differ just in side, picture and text.
 */
const Banner = ({ x, picture, text }: { x: number; picture: string; text: string }) => (
  <FixedPicture path={picture} x={x} y={310} width={200} height={52}>
    <Text text={text} size={28} color={colors.title} outline={1.5} />
  </FixedPicture>
);

export default () => {
  const view = ref(Table2v2View);
  const parts = { items: seatRefs(PLACES), lockToggle: ref(CheckBox), lockPicture: ref(Node) };
  // The lock box calls onClickLock on the view, while its picture is a separate node that the view
  // reaches by ref.
  return (
    <Seats name="table2V2View" places={PLACES} items={parts.items}>
      <Table2v2View ref={view} {...parts} />
      <SideLights x={480} />
      <Table emblem="teams" hasSides y={-50} />
      <Banner x={-650} picture="table/bg_duiwu_zhuangshi_02" text={words_ch.table_blue_side} />
      <Banner x={650} picture="table/bg_duiwu_zhuangshi_01" text={words_ch.table_red_side} />
      <FixedPicture path="kit/note" y={260} width={250} height={60} scaleX={1.2} scaleY={1.2}>
        <TickBox
          ref={parts.lockToggle}
          name="lockTeams"
          x={-22}
          label={words_ch.table_lock_teams}
          onClick={call(view, 'onClickLock')}
        />
        <FixedPicture ref={parts.lockPicture} name="teamLock" path="popup/table/lock" x={76} width={36} height={36} />
      </FixedPicture>
    </Seats>
  );
};
