/*
 * Plays the hero selection for two against two, once through the casual queue and once with bans
 * on the ladder. The page taps heroes in lists that stand side by side, while the test moves the
 * server's clock to let the other seats act. After each move the page catches up before it is
 * touched or read. Both tests end in a battle whose heroes must equal the choices the server
 * holds.
 */
import { expect, test } from 'vitest';
import { words_ch } from '#src/shell/words.ts';
import type { Inside } from './page.ts';
import { searchAndAccept, walkToLadder } from './queue.ts';
import { ME, Table } from './table.ts';

/** The pick windows count real seconds. */
const NO_HURRY = 300;
const PARTNER = ME + 1;
const LADDER = 6;

type List = 'own' | 'friend' | 'firstArea' | 'secondArea';

/** Where a hero of one of the two lists lies, by his place in it. */
function heroOf({ WinMgr }: Inside, [list, index]: [List, number]) {
  // Either of the two selection windows may be open. If neither is, or it lacks the list, the
  // result is undefined and the caller's wait goes on.
  const win = WinMgr.getWin(WinMgr.SELECTHEROWIN2V2) ?? WinMgr.getWin(WinMgr.SELECTHEROWINBest2V2);
  const side =
    win && list in win
      ? (win as unknown as Record<List, { ctrl: { items: Inside['stage']['world'][] } }>)[list]
      : undefined;
  const item = side?.ctrl.items.at(index);
  const box = item?.worldBox();
  // The middle of the hero's box, in the places that a tap takes.
  return box && { name: item?.name, x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

/** Gives the hero's id. */
async function tapHero(table: Table, list: List, index: number): Promise<number> {
  // List and index travel as an argument, because a function run inside the page cannot see the
  // test's variables.
  const spot = await table.game.until(heroOf, [list, index] as [List, number]);
  await table.game.tap(spot);
  await table.rest();
  // "hero_12" gives 12, the form in which the server keeps a choice.
  return Number(spot.name?.slice('hero_'.length));
}

/**
 * In the order of the seats, with undefined for whoever has not chosen yet.
 */
const choices = ({ battle }: Table) => battle.contestants.map(({ choice }) => choice?.heroId);

async function begins(table: Table) {
  const { game, server, battle } = table;
  // Small steps stop the clock as soon as the match waits, so that no later deadline is run
  // through.
  while (!battle.match.waiting) server.world.clock.advance(0.5);
  // A role without a hero id counts as not ready, so the comparison below never meets a
  // half-filled table.
  await game.until(({ BattleMgr, WinMgr }) => !WinMgr.hasPopup && BattleMgr.roles.every((role) => role.hero_id));
  const heroes = await game.inGame(({ BattleMgr }) => BattleMgr.roles.map((role) => role.hero_id));
  expect(heroes).toEqual(choices(table));
}

test('the queue leads two partners to choose side by side', async () => {
  const table = await Table.open('pairs', 'desktop');
  const { game, server } = table;
  const { clock } = server.world;
  await table.signIn();
  await walkToLadder(table, '双人匹配');
  await searchAndAccept(table);
  await table.startMatched({ pickSeconds: NO_HURRY });
  await game.inWindow('selectHeroWin2v2');
  // The hints come one after the other, and a tap near the upper edge dismisses each.
  for (const hint of [words_ch.guidePrompt_10001, words_ch.guidePrompt_10002]) {
    await expect.poll(() => table.shownIn('guidePrompt')).toContain(hint);
    await table.station('hint');
    await game.tap({ x: 0, y: 400 });
  }
  await expect.poll(() => table.shownIn('guidePrompt')).toBe('');

  clock.advance(4);
  await table.catchUp();
  await game.tapOn('commonTab');
  await table.rest();
  const wanted = await tapHero(table, 'own', 2);
  // A tap in the partner's list only advises; the player's own wish stays as it was.
  const advised = await tapHero(table, 'friend', 3);
  await table.catchUp();
  await table.station('wishes');
  // The partner follows, unless it is the player's own wish.
  clock.advance(20);
  await table.catchUp();
  await table.station('partner done');
  if (advised !== wanted) expect(choices(table)[PARTNER - ME]).toBe(advised);
  await game.tapOn('confirmHero');
  await expect.poll(() => choices(table)[0]).toBe(wanted);
  await begins(table);
  await table.station('battle');
});

test('on the ladder the turn goes round to ban and to choose', async () => {
  const table = await Table.open('pairs ladder', 'phone');
  const { game, server } = table;
  const { clock } = server.world;
  await table.signIn();
  await table.start({ pickSeconds: NO_HURRY, bans: true }, LADDER);
  await game.inWindow('selectHeroWinBest2v2');
  await table.rest();
  await table.station('ban');
  const banned = await tapHero(table, 'secondArea', 1);
  await game.tapOn('banHero');
  await expect.poll(() => table.shownIn('header')).toContain(words_ch.btn_bero2v2_friend);
  await table.catchUp();
  await table.station('banned');
  const isChoosing = () => table.shownIn('header').then((title) => title.includes(words_ch.select_hero2v2_self));
  // The others' turns pass second by second until the header names the player. The limit of 30
  // keeps a turn that never comes from looping forever.
  for (let turns = 0; turns < 30 && !(await isChoosing()); turns++) {
    clock.advance(1);
    await table.catchUp();
  }
  clock.advance(4);
  await table.catchUp();
  const chosen = await tapHero(table, 'firstArea', 1);
  await table.catchUp();
  await table.station('choice');
  await game.tapOn('confirmHero');
  await expect.poll(() => choices(table)[0]).toBe(chosen);
  await begins(table);
  // The hero banned at the start must not be the one that the contestant at index 3 ends up with.
  expect(choices(table)[3]).not.toBe(banned);
});
