/*
 * Plays one battle of eight seats in a real page and checks that each portrait gets painted and
 * that a targeted card hurts only its target. The test sets up heroes, hands and hit points on the
 * server, then plays through the page. Pixels are compared with and without portraits, because a
 * picture that failed to draw raises no error by itself. The first strike's damage must outlast a
 * reload, so the second check builds on it.
 */
import { expect, test } from 'vitest';
import { ME, Table } from './table.ts';

const IDENTITY = 8;
const HEROES = [2, 5, 1, 7, 8, 12, 17, 20];
/**
 * Role ids run on from ME in the order of HEROES, so index 4 is the same seat in ROLES, in the
 * hands and in the hit points.
 */
const ROLES = HEROES.map((_, i) => ME + i);
const [RIGHT_NEIGHBOUR, ACROSS] = [ROLES[1], ROLES[4]];
/** 死亡一指: three points of damage to any other hero. */
const FINGER = 1009;

/** The roles whose portrait is missing on the screen: without it the same frame looks much the same there. */
const unpainted = ({ game }: Table) =>
  game.inGame(({ BattleMgr, draw, stage }) => {
    const screen = document.querySelector('canvas') as HTMLCanvasElement;
    // Canvas pixels for one unit of the world, so that the samples hit the portraits at whatever
    // size the canvas has.
    const density = (screen.width / stage.frame.width) * stage.scale;
    const portraits = BattleMgr.roles.map(({ heroCardNode }) => heroCardNode?.find('art'));
    function look(opacity: number) {
      for (const portrait of portraits) if (portrait) portrait.opacity = opacity;
      // Clear and draw calls reach the canvas only while this flag is set. The copy follows in the
      // same task, since a WebGL canvas need not keep its picture for later.
      window.isLookedAt = true;
      draw();
      window.isLookedAt = false;
      const copy = new OffscreenCanvas(screen.width, screen.height).getContext('2d');
      copy?.drawImage(screen, 0, 0);
      return portraits.map((portrait) => {
        const { x, y } = portrait?.toWorld({ x: 0, y: 0 }) ?? { x: 0, y: 0 };
        // World places count from the middle with y up, canvas pixels from the top left with y
        // down.
        const [column, row] = [screen.width / 2 + x * density, screen.height / 2 - y * density];
        return copy?.getImageData(column - 20, row - 20, 40, 40).data ?? new Uint8ClampedArray();
      });
    }
    // The opaque look comes last, so the portraits are left visible.
    const [without, withThem] = [look(0), look(255)];
    // A sample has 40 × 40 × 4 = 6400 values, so more than 3200 must differ. A role without a
    // portrait node gives empty samples, and as 0 > 0 is false it is reported too.
    const changed = (i: number) => withThem[i].filter((value, at) => value !== without[i][at]).length;
    return BattleMgr.roles.flatMap(({ id }, i) => (changed(i) > withThem[i].length / 2 ? [] : id));
  });

async function strike(table: Table, roleId: number) {
  const { game } = table;
  await table.tapCards('死亡一指');
  const seat = await game.until(({ BattleMgr }, id) => BattleMgr.getRoleById(id)?.heroCardNode?.worldBox(), roleId);
  await game.tap({ x: seat.x + seat.width / 2, y: seat.y + seat.height / 2 });
  // The choice must have arrived in the game before the answer is given.
  await expect.poll(() => game.inGame(({ BattleMgr }) => BattleMgr.selectedRoleIds)).toEqual([roleId]);
  await table.rest();
  await table.station('target');
  await table.answer();
}

test('a table of eight is drawn and takes a finger on a target, also after a reload', async () => {
  const table = await Table.open('eight', 'phone');
  await table.signIn();
  // Only the first seat holds cards: one for the strike before the reload and one for the strike
  // after it.
  const hands = HEROES.map((_, i) => (i ? [] : [FINGER, FINGER]));
  await table.start({ heroes: HEROES, hands, hp: HEROES.map(() => 9) }, IDENTITY);
  await table.catchUp();
  await expect.poll(() => unpainted(table)).toEqual([]);
  await table.station('dealt');
  await strike(table, ACROSS);
  expect(await table.hitPoints(ROLES)).toEqual([9, 9, 9, 9, 6, 9, 9, 9]);

  await table.reload();
  await expect.poll(() => unpainted(table)).toEqual([]);
  await table.station('resumed');
  await strike(table, RIGHT_NEIGHBOUR);
  // The 6 at index 4 is left from the first strike; index 1 has now gone from 9 to 6.
  expect(await table.hitPoints(ROLES)).toEqual([9, 6, 9, 9, 6, 9, 9, 9]);

  table.server.endBattle(table.account);
  for (const name of ['campZszbWin', 'mvpWin']) {
    await table.game.inWindow(name);
    // The poster's figures follow its entry.
    await table.rest(110);
    await table.station(name);
    await table.game.tapOn('close');
  }
  await table.result();
});
