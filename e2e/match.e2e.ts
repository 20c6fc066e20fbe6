/*
 * Takes a player through hero selection and a whole match, in each host, with a server that runs
 * beside the test. One test picks a hero by hand and then lets the countdown pick; the other goes
 * from the lobby through queue, battle and result into a new search. Helpers each play one step
 * and leave the page ready for the next, so their order matters. What the page shows is compared
 * with the server's state, its tables and the recorded messages.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import { words_ch } from '#src/shell/words.ts';
import { rows } from '../server/tables.ts';
import { searchAndAccept, walkToLadder } from './queue.ts';
import { ACCOUNT, HOSTS, Table } from './table.ts';

const { GRTWin, GRTLose } = gameconf.GameResultType;

/**
 * Keys are the names by which cards are played, values the ids dealt. Object.values keeps this
 * order for the hand.
 */
const CARDS = { 新手剑: 1116, 摧毁5: 44, 决斗12: 38, 进攻10: 10, 愤怒9: 89 };
/** 防守2, of the suit 1. */
const HEARTS_TWO = 2;
const ODIN = 8;
const MOST_HEROES = 10;
const [CASUAL, MODE_WITH_HINT] = [3, 14];
/** The pick window counts real seconds, and then confirms by itself. */
const NO_HURRY = 300;

/**
 * Gives an empty list while the window is not open, so that a poll goes on instead of failing.
 */
const listedHeroes = ({ game }: Table) =>
  game.inGame(({ WinMgr }) => WinMgr.getWin(WinMgr.SELECTHEROWIN)?.ctrl.items.map(({ name }) => name) ?? []);
const heroRow = (name: string) => rows('heroes', 'HeroCardConf').find(({ Id }) => name === `hero_${Id}`);
const isHinted = async (table: Table) => (await table.shownIn('guidePrompt')).includes(words_ch.guidePrompt_110001);

async function seeHintOnce(table: Table) {
  await table.game.inWindow('selectHeroWin');
  await expect.poll(() => isHinted(table)).toBe(true);
  await table.station('hint');
  await table.game.tap({ x: -400, y: 0 });
  await expect.poll(() => isHinted(table)).toBe(false);
  await table.reload();
  await table.game.inWindow('selectHeroWin');
  // The hint would need time to come up; without this rest its absence would prove nothing.
  await table.rest();
  expect(await isHinted(table)).toBe(false);
}

/** Gives the hero's row. */
async function chooseHero(table: Table) {
  const { game } = table;
  // The second on offer is taken, so that the tap has to change something other than the first
  // entry.
  const name = await game.until(({ WinMgr }) => WinMgr.getWin(WinMgr.SELECTHEROWIN)?.ctrl.items.at(1)?.name);
  const hero = heroRow(name);
  await game.tapOn('commonTab');
  // The common tab shows at most ten: an account with 25 heroes lists 10, one with 6 lists all 6.
  await expect
    .poll(() => listedHeroes(table))
    .toHaveLength(Math.min(MOST_HEROES, table.server.world.account(ACCOUNT).data.heros.length));
  // Worked out before the tap on the force, while the list is still unfiltered. The comparison
  // below also demands the same order.
  const ofHisForce = (await listedHeroes(table)).filter((other) => heroRow(other)?.Force === hero?.Force);
  await game.tapOn(`force_${hero?.Force}`);
  await expect.poll(() => listedHeroes(table)).toEqual(ofHisForce);
  await table.rest();
  await game.tapOn(name);
  const spell = rows('spell', 'Spell').find(({ SpellId }) => SpellId === hero?.SpellIds?.[0]);
  await expect.poll(() => table.shownIn('selection')).toContain(spell?.Name);
  await table.rest();
  await table.station('hero');
  return hero;
}

async function changeDeck(table: Table, host: string) {
  const { game } = table;
  // A phone opens the preview with a tap, a desktop by resting the mouse on it.
  const point = async (name: string) => (host === 'phone' ? game.tapOn(name) : game.move(await game.middleOf(name)));
  await point('currentDeck');
  await game.middleOf('deckPreview');
  await table.rest();
  await table.station('deck');
  // The preview closes with a second tap on the same place on a phone, and on a desktop when the
  // mouse goes elsewhere.
  await point(host === 'phone' ? 'currentDeck' : 'commonTab');
  await expect.poll(() => table.shownIn('deckPreview')).toBe('');

  await game.tapOn('changeDeck');
  await game.inWindow('selectBuildWin');
  const row = await game.until(({ WinMgr }) => WinMgr.getWin(WinMgr.SELECT_BUILD)?.ctrl.items.at(0)?.name);
  // On its name: a tap on one of its cards shows that card.
  await game.tap({ ...(await game.middleOf(row)), x: -350 });
  await table.rest();
  await table.station('other decks');
  await game.tapOn('confirm');
  await game.inWindow('selectHeroWin');
  // The row's name carries the deck's id: "deck_12" gives 12, to be compared with the id in the
  // request.
  return Number(row.slice('deck_'.length));
}

test.each(HOSTS)('on a %s a hero is chosen, once by hand and once by the countdown', async (host) => {
  const table = await Table.open('pick', host);
  const { game, server } = table;
  const frames = server.record();
  // Filters anew at each call, so later calls also see frames recorded since.
  const messages = (wanted: string) => frames.filter(({ name }) => name === wanted).map(({ message }) => message);
  await table.signIn();
  // With 300 seconds the countdown cannot pick before the hand does.
  await table.start({ pickSeconds: NO_HURRY }, MODE_WITH_HINT);
  await seeHintOnce(table);
  const hero = await chooseHero(table);
  const deckId = await changeDeck(table, host);

  await game.tapOn('confirmHero');
  await expect.poll(() => table.shownIn('selectHeroWin')).toContain(words_ch.selectHero_title_waiting);
  // The pattern has one entry, so a request sent twice would fail here.
  expect(messages('CReqSelectHero')).toMatchObject([{ hero_id: hero?.Id, deck_id: deckId }]);
  await table.rest();
  await table.station('waiting');
  server.world.clock.advance(2);
  await table.catchUp();
  // Gives false while a popup is open, and the hero's id only once the battle lies free.
  const heroInBattle = () => game.inGame(({ BattleMgr, WinMgr }) => !WinMgr.hasPopup && BattleMgr.selfRole?.hero_id);
  expect(await heroInBattle()).toBe(hero?.Id);

  server.endBattle(ACCOUNT, GRTLose);
  expect(await table.result()).toBe(GRTLose);
  await table.station('lost');
  await game.tapOn('back');

  // Nobody taps this time: after three seconds the page itself has to send the second request.
  await table.start({ heroes: [0, 5], pickSeconds: 3 });
  await expect.poll(() => messages('CReqSelectHero')).toHaveLength(2);
  await table.catchUp();
  // The test cannot know which hero the countdown takes, so it compares the request with the hero
  // who stands in the battle.
  expect(messages('CReqSelectHero')[1]).toMatchObject({ hero_id: await heroInBattle() });
  await table.station('chosen by the countdown');
});

async function lookAtEquipment(table: Table) {
  const { game } = table;
  // The finger stays down until the window is there, as a release at once would make it a plain
  // tap.
  await game.press(await game.middleOf('heroSelf'));
  await game.inWindow('battlingInfoWin');
  await game.release();
  expect(await table.shownIn('battlingInfoWin')).toMatch(/新手剑/);
  await table.station('long press');
  await game.tapOn('close');
  // The next card is played by touch, so the popup layer has to be empty first.
  await game.until(({ stage }) => !stage.scene?.root.child('popup')?.children.length);
}

async function destroy(table: Table) {
  const { game } = table;
  await table.play('摧毁5');
  await game.inWindow('selectCardWindow');
  // The first card found below the topmost popup; its box gives the middle for the tap.
  const back = await game.until(({ CardComp, WinMgr }) => WinMgr.lastPopup?.componentBelow(CardComp)?.node.worldBox());
  await game.tap({ x: back.x + back.width / 2, y: back.y + back.height / 2 });
  await table.rest();
  await table.station('hidden card');
  await table.answer('confirm');
}

async function duel(table: Table) {
  await table.play('决斗12');
  await table.game.inWindow('duelCardWin');
  await table.tapCards('进攻10');
  await table.station('duel');
  await table.answer();
  await table.game.until(({ WinMgr }) => !WinMgr.hasPopup);
}

async function guessSuit(table: Table) {
  const { game } = table;
  // Only an activated button will do; until one exists this gives undefined and the wait goes on.
  const button = await game.until(({ BattleMgr }) =>
    BattleMgr.selfRole?.spellArea?.buttons.find(({ activated }) => activated)?.node.worldBox(),
  );
  await game.tap({ x: button.x + button.width / 2, y: button.y + button.height / 2 });
  await table.rest();
  // This answer comes before the suit window opens; the suit itself is confirmed by a second one.
  await table.answer();
  await game.inWindow('selectSuitWin');
  await game.tapOn('suit1');
  await table.rest();
  await table.station('suit');
  await table.answer('confirm');
}

/** Makes Odin the first hero on offer, and lets the next win bring a level. Gives that level. */
function prepareAccount({ server }: Table) {
  const { user, deck_data } = server.world.account(ACCOUNT).data;
  const newest = { id: 999, hero_id: ODIN, is_common: false, create_time: server.world.clock.now + 1 };
  // The later spread wins, so the copy keeps the first deck's cards but takes the new id, hero and
  // time.
  deck_data.decks.push({ ...deck_data.decks[0], ...newest });
  const nextLevel = user.level + 1;
  // One point short of the next level: a total of 500 sets 499, and any gain then lifts the level.
  user.exp = (rows('user', 'LevelConf').find(({ Level }) => Level === nextLevel)?.TotalExp ?? 0) - 1;
  return nextLevel;
}

async function searchAndCancel(table: Table) {
  const { game } = table;
  await game.tapOn('startMatch');
  await game.inWindow('matchReadyWin');
  await table.rest();
  await table.station('searching');
  await game.tapOn('cancelBtn');
  await game.inWindow('ladderWin');
  await table.rest();
  // Cancelling must also reach the server, or the next search would begin with the player still
  // queued.
  expect(table.server.world.queue.size).toBe(0);
}

async function pickOdin(table: Table) {
  const { game, battle } = table;
  await game.inWindow('selectHeroWin');
  await game.tapOn(`hero_${ODIN}`);
  await table.rest();
  await table.station('hero');
  await game.tapOn('confirmHero');
  // Waits for the server to hold the choice, since the clock should not move on before it has
  // arrived.
  await expect.poll(() => battle.contestants[0].choice?.heroId).toBe(ODIN);
  await table.catchUp();
}

test.each(HOSTS)(
  'on a %s the lobby leads into a match, its choices to a win, and that to the next search',
  async (host) => {
    const table = await Table.open('match', host);
    const { game, server } = table;
    const frames = server.record();
    const searches = () => frames.filter(({ name }) => name === 'CReqStartMatch').map(({ message }) => message);
    const nextLevel = prepareAccount(table);
    await table.signIn();
    await walkToLadder(table, '单人匹配');
    await searchAndCancel(table);
    await searchAndAccept(table);
    // The player gets one of each card in CARDS, the opponent four equal cards of suit 1, so the
    // guess of that suit has a known hand before it.
    const hands = [Object.values(CARDS), Array(4).fill(HEARTS_TWO)];
    await table.startMatched({ heroes: [0, 5], hands, hp: [0, 6], pickSeconds: NO_HURRY });
    await pickOdin(table);

    await table.play('新手剑');
    if (host === 'phone') await lookAtEquipment(table);
    await destroy(table);
    await duel(table);
    await guessSuit(table);
    // The opponent began with 6. The last card has to take the remaining 3.
    expect((await table.hitPoints())[1]).toBe(3);
    await table.play('愤怒9');

    expect(await table.result()).toBe(GRTWin);
    await expect.poll(() => table.shownIn('level')).toBe(`${nextLevel}`);
    expect(await table.shownIn('rewards')).toContain('200');
    // Labels and figures are joined by commas. The damage of 6 is the opponent's whole hit points,
    // the greatest single hit 3.
    expect(await table.shownIn('gameResult')).toContain('击败敌人:,1,造成伤害:,6,完成治疗:,0,进攻成功:,0,最大伤害:,3');
    await table.station('won');

    // One search was cancelled and one accepted; "again" has to add the third.
    expect(searches()).toHaveLength(2);
    await game.tapOn('again');
    await game.inScene('lobbyscene');
    await game.inWindow('matchReadyWin');
    await table.catchUp();
    await table.station('searching again');
    expect(searches()).toMatchObject(Array(3).fill({ mode_id: CASUAL }));
    // The player is back in the queue once, and no toast has appeared.
    expect([server.world.queue.size, await game.textsIn('actionInfo')]).toEqual([1, '']);
  },
);
