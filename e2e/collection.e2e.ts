/*
 * Finds a hero in the collection, refines him, and returns to see the list unchanged. Expected
 * values are not written down but worked out from the config tables and the account on the server,
 * then compared with what the client shows. findMonkey leads to the hero's window, where refine
 * has to begin.
 */
import { expect, test } from 'vitest';
import { rows } from '../server/tables.ts';
import { ACCOUNT, HOSTS, Table } from './table.ts';

const MONKEY = 14;
const PIECES = 4_444_449;
const HUA_XIA = 3;

/**
 * Hands back the poll without a matcher; the caller adds one and awaits it.
 */
const reads = (table: Table, part: string) => expect.poll(() => table.shownIn(part));
/**
 * The account's data on the server itself, so a later look shows what the game has changed
 * meanwhile.
 */
const held = ({ server }: Table) => server.world.account(ACCOUNT).data;

/** The names of the heroes in the grid, in its order. */
const listed = ({ game }: Table) =>
  game.inGame(({ WinMgr }) =>
    WinMgr.getWin(WinMgr.ILLUSTRATEDBOOK)?.heroListView.ctrl.items.map(({ name, opacity }) => opacity === 255 && name),
  );
/** As the tables have them, which is the order of the grid once they are sorted by quality. */
const owned = (table: Table, force?: number) =>
  rows('heroes', 'HeroCardConf')
    .filter(({ Id, Force }) => (!force || Force === force) && held(table).heros.some(({ hero_id }) => hero_id === Id))
    .sort((a, b) => (b.Quality ?? 0) - (a.Quality ?? 0))
    .map(({ Id }) => `hero_${Id}`);

async function findMonkey(table: Table) {
  const { game } = table;
  await game.inScene('lobbyscene');
  await game.tapOn('图鉴');
  await game.inWindow('mainWin');
  await reads(table, 'category_1').toContain(`${owned(table).length}/`);
  await table.rest(60);
  await table.station('categories');
  await game.tapOn('category_1');
  await expect.poll(() => listed(table)).toEqual(owned(table));
  await table.station('heroes');
  await game.tapOn('华夏');
  await expect.poll(() => listed(table)).toEqual(owned(table, HUA_XIA));
  await table.station('one force');
  await game.tapOn(`hero_${MONKEY}`);
  await game.inWindow('heroDetailWin');
}

async function refine(table: Table) {
  const { game } = table;
  const hero = held(table).heros.find(({ hero_id }) => hero_id === MONKEY)!;
  // A copy is needed, because the record in hero is expected to change in place when the result is
  // kept.
  const before = { ...hero };
  const pieces = () => held(table).items.find(({ item_id }) => item_id === PIECES)?.count ?? 0;
  const left = pieces() - 200;
  await game.tapOn('冒险模式');
  await game.tapOn('lock_0');
  await reads(table, 'prices').toContain('200');
  await table.station('refining');
  await game.tapOn('refineBtn');
  await game.middleOf('keep');
  await table.rest(60);
  await table.station('result');
  // The rolled changes are read before the result is kept, to work out the new values from them.
  const { stats } = hero.refine!;
  await game.tapOn('keep');
  // The position is not used; the call waits until the button is back.
  await game.middleOf('refineBtn');
  // The price of 200 pieces is paid, and strength, locked through lock_0, has stayed the same. The
  // other two must have moved by exactly what was rolled.
  expect([pieces(), hero.strength]).toEqual([left, before.strength]);
  expect([hero.intellect, hero.speed]).toEqual([before.intellect + stats[1], before.speed + stats[2]]);
  await reads(table, 'refine_1').toContain(`${hero.intellect}/`);
}

test.each(HOSTS)('on a %s a player finds a hero in the collection, and refines him', async (host) => {
  const table = await Table.open('collection', host);
  const { game } = table;
  await table.signIn();
  await findMonkey(table);
  await table.rest(60);
  await table.station('hero');
  await refine(table);
  await game.tapOn('专属构筑');
  await reads(table, 'progress').toContain('0/20');
  await table.rest(60);
  await table.station('own card');
  // Back in the list everything is as it was left.
  await game.tapOn('back');
  await game.inWindow('mainWin');
  await expect.poll(() => listed(table)).toEqual(owned(table, HUA_XIA));
  await game.tapOn('back');
  // Waits for the categories to show, so that the second step back closes them and not the list.
  await game.middleOf('category_1');
  await game.tapOn('back');
  await game.until(({ WinMgr }) => !WinMgr.hasPopup);
});
