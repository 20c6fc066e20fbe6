/*
 * Plays a best-of-three against the robot: one ban, then a choice of hero before each game. The
 * outcome is arranged through the starting health of both sides, which the test changes between
 * games. Choices are checked against the server's battle, and its clock is moved to let the robot
 * act.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import { words_ch } from '#src/shell/words.ts';
import { Table } from './table.ts';

const { GRTWin } = gameconf.GameResultType;

const LADDER = 15;
/** 死亡一指: three points of damage to any other hero. */
const FINGER = 1009;
/** The pick window counts real seconds, and then closes. */
const NO_HURRY = 300;

const heroesOf = ({ game }: Table, side: 'own' | 'enemy') =>
  game.inGame(
    ({ WinMgr }, side) => WinMgr.getWin(WinMgr.SELECTHEROWIN1V1)?.[side].ctrl.items.map(({ name }) => name) ?? [],
    side,
  );

async function banOne(table: Table) {
  const { game, server } = table;
  await game.inWindow('selectHeroWinBest1v1');
  await table.rest(120);
  // The window may open before its list is filled; the third of five heroes is taken next.
  await expect.poll(() => heroesOf(table, 'enemy')).toHaveLength(5);
  await game.tapOn((await heroesOf(table, 'enemy'))[2]);
  await table.rest();
  await table.station('ban');
  await game.tapOn('banHero');
  // The disabled button is the sign that the ban has been accepted.
  await game.until(({ WinMgr }) => WinMgr.getWin(WinMgr.SELECTHEROWIN1V1)?.banBtn.interactable === false);
  await table.rest();
  await table.station('banned');
  // Now the robot bans.
  server.world.clock.advance(2);
  await table.catchUp();
}

/** Gives the players' wins as the window tells them. */
async function choose(table: Table) {
  const { game, battle, server } = table;
  await game.inWindow('selectHeroWinBest1v1');
  // Five heroes, whatever has become of each.
  await expect.poll(() => heroesOf(table, 'own')).toHaveLength(5);
  const [hero] = await heroesOf(table, 'own');
  await game.tapOn(hero);
  await table.rest();
  await table.station('choice');
  // Read before confirming, as the window's texts change afterwards.
  const wins = await table.shownIn('selection');
  await game.tapOn('confirmHero');
  // Items are named `hero_` and the id, so the name tapped can be compared directly with the
  // server's choice.
  await expect.poll(() => `hero_${battle.contestants[0].choice?.heroId}`).toBe(hero);
  await expect.poll(() => table.shownIn('selectHeroWinBest1v1')).toContain(words_ch.selectHero_title_waiting);
  await table.rest();
  await table.station('waiting');
  server.world.clock.advance(2);
  await table.catchUp();
  // Gives every digit followed by 胜, the player's own first: ['1胜', '0胜'] when he leads by one.
  return wins.match(/\d胜/g);
}

test('heroes are banned, and a series is won in its third game', async () => {
  const table = await Table.open('series', 'phone');
  await table.signIn();
  // The lists are read anew for each game.
  const [hp, hands] = [
    [9, 3],
    [[FINGER], [FINGER]],
  ];
  // The arrays themselves are handed over, so they must be changed in place; assigning new ones
  // would not reach the server.
  await table.start({ bans: true, hp, hands, pickSeconds: NO_HURRY }, LADDER);
  await banOne(table);

  expect(await choose(table)).toEqual(['0胜', '0胜']);
  // `choose` has already let the first game begin with 9 against 3, where one card wins. These
  // numbers are for the second, in which the robot's card takes the player's 3.
  hp.splice(0, 2, 3, 9);
  await table.play('死亡一指');
  expect(await choose(table)).toEqual(['1胜', '0胜']);
  // For the third game, which the player begins as loser of the second and wins with one card.
  hp.splice(0, 2, 9, 3);
  // The loser begins.
  await table.letRobotPlay();
  expect(await choose(table)).toEqual(['1胜', '1胜']);
  await table.play('死亡一指');
  expect(await table.result()).toBe(GRTWin);
  await table.station('won');
});
