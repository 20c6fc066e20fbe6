/*
 * Plays a duel from the first card to the win, and in a second test enters a battle by its address
 * and quits it through the settings. The first test deals known hands and hit points, then passes
 * one table through attack, discardAndDefend and stayAway. These must run in that order, because
 * each starts from the cards and hit points that the one before has left. Hit points are read as a
 * pair, the player's first.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import { openGame } from './page.ts';
import { HOSTS, Table } from './table.ts';

/**
 * Card names as the hand shows them, with their ids. The ids are dealt and the names are expected
 * back, so both sides of the check come from here.
 */
const CARDS = { 力量4: 4, 进攻1: 1, 进攻2: 15, 进攻3: 3, 进攻5: 5, 防守2: 2, 防守7: 7, 治疗6: 6, 死亡一指: 1009 };
/** He attacks twice in a turn, and without a defence card he has nothing else to do. */
const NEZHA = 17;

async function attack(table: Table) {
  await table.tapCards('力量4');
  await table.game.tapOn('heroSelf');
  await table.rest();
  expect(await table.question()).toMatch(/力量 \+2.*力量 -1/);
  await table.station('two options');
  await table.answer('multiSelectItem');

  await table.tapCards('进攻1', '进攻2');
  await table.station('attack');
  await table.answer();
  expect(await table.question()).toContain('结束连击');
  await table.play('进攻3');
  await table.play('进攻5');
  await table.station('combo');
  await table.answer('end_turn_btn');
  // The opponent began with 7 and has lost 4 over the whole combo; the player still has the 1 he
  // was dealt.
  expect(await table.hitPoints()).toEqual([1, 3]);
  await table.station('struck');
}

async function discardAndDefend(table: Table) {
  await table.answer('end_turn_btn');
  expect(await table.question()).toContain('需弃置1张牌');
  // Cards that came by chance have names outside CARDS. One of them is given up, since the defence
  // and healing cards are needed further down.
  const drawn = (await table.hand()).filter((name) => !(name in CARDS));
  await table.tapCards(drawn[0]);
  await table.station('discard');
  await table.answer();

  // A card is already selected before the test has tapped one, so the answer below plays it.
  expect(await table.hand('selected')).toHaveLength(1);
  await table.station('defence');
  await table.answer();
  expect(await table.hitPoints()).toEqual([1, 3]);
  // The second attack is let through on purpose: with 1 hit point left it brings the player to the
  // point of dying.
  await table.answer('cancel_btn');

  expect(await table.question()).toContain('重伤');
  await table.station('dying');
  // What he draws from now on is chance, so he plays none of it.
  table.server.setRobots('idle');
  await table.tapCards('治疗6');
  await table.answer();
  expect(await table.hitPoints()).toEqual([4, 3]);
}

async function stayAway(table: Table) {
  // The double negation turns a missing child into false, which the strict comparisons below need.
  const isAway = () => table.game.inGame(({ stage }) => !!stage.scene?.root.child('trusteeship')?.active);
  await table.missDeadline();
  // The first missed deadline leads on to the discard, and the second hands the player over to the
  // robot.
  expect(await table.question()).toContain('需弃置');
  await table.missDeadline();
  expect(await isAway()).toBe(true);
  await table.station('played by a robot');
  await table.game.tapOn('trusteeship');
  await expect.poll(isAway).toBe(false);
  await table.letRobotPlay();
}

test.each(HOSTS)('on a %s the player attacks, defends, nearly dies, stays away, reloads and wins', async (host) => {
  const table = await Table.open('battle', host);
  const { game } = table;
  await table.signIn();
  await table.start({ heroes: [2, NEZHA], hands: [Object.values(CARDS), [CARDS.进攻1, CARDS.进攻2]], hp: [1, 7] });
  await table.station('entry');
  await table.catchUp();
  expect((await table.hand()).sort()).toEqual(Object.keys(CARDS).sort());
  await table.station('dealt');

  await attack(table);
  await discardAndDefend(table);
  await stayAway(table);

  const state = async () => [(await table.hand()).sort(), await table.hitPoints()];
  // Hand and hit points are noted before the reload and must come back the same. The hand is
  // sorted, so a different order of cards does not matter.
  const before = await state();
  await table.reload();
  expect(await state()).toEqual(before);
  expect(await table.question()).toContain('出牌阶段');
  await table.station('resumed');

  await table.play('死亡一指');
  expect(await table.result()).toBe(gameconf.GameResultType.GRTWin);
  await table.station('won');
  await game.tapOn('back');
  await game.inScene('lobbyscene');
});

test.each(HOSTS)('on a %s the address leads into a battle, and the settings out of it', async (host) => {
  // This server's time runs, but whatever is played meanwhile, nobody dies of it.
  const game = await openGame({ host, path: '?battle=3&heroes=2,5&hand=1,3/2&hp=900,900&first=1' });
  await game.signIn();
  await game.inScene('battlescene1v1');
  // The heroes' entry closes all windows.
  await game.until(({ BattleMgr }) => BattleMgr.isActive);
  await game.tapOn('settingBtn');
  await game.inWindow('gameSettingWin');
  await game.tapOn('quit');
  await game.inWindow('confirmWin');
  await game.screenshot(`battle ${host} flight`);
  await game.tapOn('confirm');
  await game.inScene('lobbyscene');
  const held = () => game.inGame(({ assets }) => assets.all.filter((asset) => asset.refCount).map(({ path }) => path));
  // Waits for the lobby's background first. Asked earlier, the check below could run in the middle
  // of the change of scenes.
  await expect.poll(held).toContain('resruntime/popup/bg_lobby');
  expect(await held()).not.toContain('resruntime/popup/bg_battle');
});
