/*
 * Draws the seats of a room, the table they stand at and the lights of two sides. One list of
 * places drives the seats: `seatRefs` makes a ref for each place, and `Seats` draws a seat and a
 * holder for its menu and builds the animation that brings the seats in. The index ties these
 * together, so the refs must follow the order of the places. What a seat shows is left to its
 * `TablePlayerItem`, which gets the seat's parts by ref.
 */
import { Animation, type Children, type Clip, call, Label, Node, type Ref, ref, Sprite } from '#engine';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { TablePlayerItem } from '#src/windows/table/tablePlayerItem.ts';
import { colors } from './colors.ts';
import { FixedPicture } from './loadedPicture.tsx';
import { UserHead } from './player.tsx';
import { Press } from './press.tsx';
import { Text } from './text.tsx';

/** Where a seat stands, and in whose colour. */
export type Place = { x: number; y: number; scale?: number; side?: 'plain' | 'blue' | 'red' };

/**
 * Size of the seat's node and of its button alike; half the height also decides where the menu
 * goes.
 */
const SEAT = { width: 196, height: 228 };
/**
 * Shared by the hollow, the sign in it and the player's head, so nothing jumps when a seat is
 * taken.
 */
const HEAD_Y = 24;
/**
 * Shared by the nickname and the word of an empty seat.
 */
const NAME_Y = -55;
/** The phone's menu hangs its row so far below its place. */
const MENU_DROP = 101;
/**
 * The menu keeps this scale whatever the seat's own is. Since its row hangs 101 × 1.2 = 121.2
 * below the holder, the holder is raised by that much: for a seat at scale 1 it stands at y - 128
 * + 121.2, and the row ends up 128 below the seat's middle, 14 under its edge.
 */
const MENU_SCALE = 1.2;

/**
 * `menuPlace` belongs to a node outside the seat, so neither the seat's scale nor its entrance
 * moves the menu.
 */
type SeatProps = Place & { ref: Ref<TablePlayerItem>; number: number; menuPlace: Ref<Node> };

/**
 * `side` becomes part of a picture's name, so a further side needs a `kit/room/seat_` picture of
 * its own.
 */
function Seat({ ref: item, number, menuPlace, side = 'plain', scale = 1, ...place }: SeatProps) {
  // A seat starts out empty: the player, the ready mark, its light and the countdown are inactive
  // until switched on through these refs.
  const parts = {
    button: ref(CommonBtn),
    playerPart: ref(Node),
    head: ref(UserHeadComp),
    nickname: ref(Label),
    title: ref(Sprite),
    hostMark: ref(Node),
    readyMark: ref(Node),
    readyLight: ref(Node),
    countdownBadge: ref(Node),
    countdown: ref(Label),
    emptyPart: ref(Node),
    emptySign: ref(Sprite),
    emptyWord: ref(Label),
  };
  // A width of 176 leaves 10 free on either side of the 196 of the seat.
  const name = { y: NAME_Y, widest: 176, size: 23 };
  // The entrance finds the seat by this name, so the pattern and the count from 1 must match those
  // in `entrance`. The light is wider than the seat and comes before the button, which puts it
  // behind.
  return (
    <node name={`seat${number}`} {...SEAT} {...place} scaleX={scale} scaleY={scale}>
      <TablePlayerItem ref={item} {...parts} menuPlace={menuPlace} />
      <FixedPicture ref={parts.readyLight} active={false} path="kit/room/readyLight" y={12} width={310} height={310} />
      <Press
        ref={parts.button}
        {...SEAT}
        picture={`kit/room/seat_${side}`}
        hover="kit/roundHover"
        onClick={call(item, 'onClick')}
      >
        <node ref={parts.emptyPart} name="empty">
          <FixedPicture path="kit/room/hollow" y={HEAD_Y} width={104} height={104} />
          <node y={HEAD_Y} width={56} height={56}>
            <Sprite ref={parts.emptySign} />
          </node>
          <Text ref={parts.emptyWord} {...name} color={colors.quiet} />
        </node>
        <node ref={parts.playerPart} name="player" active={false}>
          <UserHead ref={parts.head} y={HEAD_Y} />
          <Text ref={parts.nickname} {...name} />
          <node name="title" y={-92} width={133} height={46}>
            <Sprite ref={parts.title} />
          </node>
        </node>
        <FixedPicture path="kit/level" x={-72} y={47} width={34} height={34}>
          <Text text={String(number)} size={20} color={colors.title} />
        </FixedPicture>
        <FixedPicture ref={parts.hostMark} name="host" path="kit/room/host" y={98} width={60} height={60} />
        <FixedPicture
          ref={parts.readyMark}
          name="ready"
          active={false}
          path="kit/room/ready"
          y={92}
          width={140}
          height={46}
        />
        <FixedPicture ref={parts.countdownBadge} active={false} path="kit/pill" x={84} y={62} width={84} height={38}>
          <Text ref={parts.countdown} size={28} color={colors.value} />
        </FixedPicture>
      </Press>
    </node>
  );
}

/** The seats slide up to the table. */
const entrance = (places: readonly Place[]): Clip => ({
  name: 'enter',
  seconds: 0.45,
  easing: 'sineOut',
  moves: Object.fromEntries(places.map(({ x, y }, i) => [`seat${i + 1}`, { x: [x * 1.4, x], y: [y * 1.2, y] }])),
});

/**
 * `items` needs a ref for each place, in the same order, as `seatRefs` gives them.
 */
type SeatsProps = { name: string; places: readonly Place[]; items: Ref<TablePlayerItem>[]; children?: Children };

/** A seat view: its component and its furniture are the children, before which the seats stand. */
export function Seats({ name, places, items, children }: SeatsProps) {
  // The same ref goes to the seat and to its holder. The holders are drawn after all the seats, so
  // that a menu lies over the neighbouring seats and not under them.
  const menus = places.map(() => ref(Node));
  // A seat placed at 400, -100 starts from 560, -120 and reaches its place after 0.45 seconds.
  // Along an axis where its place is 0 it doesn't move.
  return (
    <node name={name}>
      <Animation clips={[entrance(places)]} playOnLoad />
      {children}
      {places.map((place, i) => (
        <Seat ref={items[i]} number={i + 1} menuPlace={menus[i]} {...place} />
      ))}
      {places.map(({ x, y, scale = 1 }, i) => (
        <node
          ref={menus[i]}
          x={x}
          y={y - (SEAT.height / 2 + 14) * scale + MENU_DROP * MENU_SCALE}
          scaleX={MENU_SCALE}
          scaleY={MENU_SCALE}
        />
      ))}
    </node>
  );
}

/**
 * Makes new refs at each call, so the result has to be kept and shared by `Seats` and whoever uses
 * the items.
 */
export const seatRefs = (places: readonly Place[]) => places.map(() => ref(TablePlayerItem));

/**
 * `scale` changes the table and its offset but not the emblem: at 0.5 the table is 520 by 220 at
 * -14, and the emblem stays 170 wide at 16. `emblem` is the end of a picture's name.
 */
type TableProps = { emblem: string; hasSides?: boolean; y?: number; scale?: number };

/** The table in the middle, with the sign of what is played at it. */
export const Table = ({ emblem, hasSides, y = 0, scale = 1 }: TableProps) => (
  <node name="table" y={y}>
    <FixedPicture
      path={`kit/room/${hasSides ? 'tableOfSides' : 'table'}`}
      y={-28 * scale}
      width={1040 * scale}
      height={440 * scale}
    />
    <FixedPicture path={`kit/room/emblem_${emblem}`} y={16} width={170} height={170} />
  </node>
);

/** The lights in which the blue and the red side sit. */
export const SideLights = ({ x }: { x: number }) => (
  <node name="lights">
    <FixedPicture path="table/bg_duizhan_diban_02" x={-x} width={860} height={700} />
    <FixedPicture path="table/bg_duizhan_diban_01" x={x} width={860} height={700} />
  </node>
);
