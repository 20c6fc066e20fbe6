/*
 * Plays the deck windows through against a server with tables and accounts, and the composing of a
 * card on a development page. The helpers for the decks each start in the deck window and come
 * back to it, so the order in the test matters: the deck that is built is then renamed, and the
 * recommended one fills the slot after it. What the page shows is compared with the account on the
 * server, and once more after a reload. Cards fly and windows fade, so the helpers wait for rest
 * before they tap or compare.
 */
import { expect, test } from 'vitest';
import { rows } from '../server/tables.ts';
import { type GamePage, openGame } from './page.ts';
import { ACCOUNT, HOSTS, Table } from './table.ts';

/** `normal` has one deck of his, and all cards of his first recommendation. */
const MONKEY = 14;
const NAME = '大闹天宫';
const CARD = 'buildcardview';
/**
 * Stands in the question before the purchase, and is what the diamonds must be short of
 * afterwards.
 */
const SLOT_PRICE = 100;
const NO_HURRY = 300;

const recommended = rows('cards', 'DeckRecommend').find(({ HeroId }) => HeroId === MONKEY)!;

/** Taps the n-th node of that name that is shown in a part of the window on top; -1 is the last. */
async function tapIn(table: Table, part: string, name: string, nth: number) {
  const { game } = table;
  // What has just been shown gets its place with the next step.
  await table.rest(2);
  // Tried again until it gives a place: without a window or a matching node the result is
  // undefined, and the wait goes on.
  const place = await game.until(
    ({ WinMgr }, { part, name, nth }) => {
      // The list grows while the loop walks it, so it ends up holding the active nodes below the
      // window, level by level. `nth` counts in that order.
      const nodes = WinMgr.lastPopup ? [WinMgr.lastPopup] : [];
      // Climbs through the parents, and starts with the node itself, so a node that bears the name
      // of the part counts as well.
      const below = (node?: (typeof nodes)[0]): boolean => !!node && (node.name === part || below(node.parent));
      for (const node of nodes) nodes.push(...node.children.filter(({ active }) => active));
      const found = nodes.filter((node) => node.name === name && below(node)).at(nth);
      const box = found?.worldBox();
      return box && { x: box.x + box.width / 2, y: box.y + box.height / 2 };
    },
    { part, name, nth },
  );
  await game.tap(place);
}

/** Taps something, and waits for the window that it leads to. */
async function go(game: GamePage, name: string, window: string) {
  await game.tapOn(name);
  await game.inWindow(window);
}

/** The ids of the cards in the editor's places, or in the deck window's; none while one flies, burns or fades in. */
const cardsAtRest = (game: GamePage) =>
  game.inGame(({ WinMgr }) => {
    // The editor lies over the deck window, so its places come first if it is open.
    const editor = WinMgr.getWin(WinMgr.EditBuildWin);
    const places = editor?.places ?? WinMgr.getWin(WinMgr.BUILDWIN)?.panel.cards;
    // The name is written out because this function runs in the page, where the constants of the
    // test don't exist.
    const views = places?.node.children.filter(({ name }) => name === 'buildcardview') ?? [];
    // Undefined equals no list, so a poll goes on. An empty list would pass for a deck without
    // cards.
    if (views.some(({ opacity }) => opacity < 255)) return undefined;
    return views.flatMap(({ components }) => components.flatMap((part) => ('cardId' in part ? [part.cardId] : [])));
  });

const reads = (table: Table, part: string) => expect.poll(() => table.shownIn(part));
/**
 * The live data of the account on the server: what is written here changes the account, but the
 * page learns of it only by a message.
 */
const held = ({ server }: Table) => server.world.account(ACCOUNT).data.deck_data;
/**
 * The plus sign belongs to the pattern: one or more spaces may separate the two counts.
 */
const slotsInUse = (used: number, all: number) => new RegExp(`已使用卡槽：${used} +已开通卡槽：${all}`);

async function openMonkey(table: Table) {
  const { game } = table;
  await game.inScene('lobbyscene');
  await go(game, '备战', 'buildWin');
  await game.middleOf('hero_0');
  await game.tapOn('force_3');
  // The tap on the hero has to wait until the list is down to the chosen force.
  await game.until(({ WinMgr }) => WinMgr.getWin(WinMgr.BUILDWIN)?.forces.force === 3);
  await game.tapOn(`hero_${MONKEY}`);
  await reads(table, 'deckHero').toBe('孙悟空');
}

async function pressButtonOfCard(table: Table, part: string, nth: number, word: string) {
  await tapIn(table, part, CARD, nth);
  // The same button adds a card or takes it out, so its word is checked before it is pressed.
  await reads(table, 'btn').toBe(word);
  await go(table.game, 'btn', 'editBuildWin');
}

/** Gives its cards. */
async function buildDeck(table: Table) {
  const { game } = table;
  // While a slot is free, the last tab starts a new deck. The account has one already, hence the
  // name with a 2.
  await tapIn(table, 'deckTabs', 'deckTab', -1);
  await reads(table, 'rename').toBe('卡组2');
  await go(game, 'edit', 'editBuildWin');
  await reads(table, 'deck').toContain('0/8');
  // Notes the ids in the order of the list before anything is added, to know which cards the first
  // two taps must bring.
  const listed = await game.until(({ WinMgr }) => {
    const items = WinMgr.getWin(WinMgr.EditBuildWin)?.owned.ctrl.items ?? [];
    const ids = items.flatMap(({ components }) =>
      components.flatMap((part) => ('cardId' in part ? [part.cardId] : [])),
    );
    return ids.length > 2 && ids;
  });
  await pressButtonOfCard(table, 'owned', 0, '加入卡组');
  // The second card is still the second in the list, although the first is in the deck by now.
  await pressButtonOfCard(table, 'owned', 1, '加入卡组');
  const [first, second] = listed as number[];
  await expect.poll(() => cardsAtRest(game)).toEqual([first, second]);
  await pressButtonOfCard(table, 'places', 0, '移出卡组');
  await expect.poll(() => cardsAtRest(game)).toEqual([second]);
  await game.tapOn('fill');
  await expect.poll(() => cardsAtRest(game)).toHaveLength(8);
  const cards = await cardsAtRest(game);
  await table.station('editor');

  // Leaves without saving on purpose: the question must come, and its confirmation must save the
  // very cards that were in the editor.
  await go(game, 'back', 'confirmWin');
  await reads(table, 'confirmWin').toContain('您未保存构筑卡组，是否保存?');
  await go(game, 'confirm', 'buildWin');
  await expect.poll(() => cardsAtRest(game)).toEqual(cards);
  return cards;
}

async function rename(table: Table) {
  const { game } = table;
  await go(game, 'rename', 'deckModifyNameWin');
  await game.typeInto('name', NAME);
  await go(game, 'confirm', 'buildWin');
  await reads(table, 'rename').toBe(NAME);
}

async function takeRecommendation(table: Table) {
  const { game } = table;
  // A match offers the heroes with the newest decks, and the server's time stands.
  table.server.world.clock.advance(1);
  await go(game, 'recommend', 'buildRecommendWin');
  // The rows rise into their places.
  await game.until(({ WinMgr }) => {
    const rows = WinMgr.getWin(WinMgr.BuildRecommend)?.ctrl.items;
    return rows?.length === 3 && rows.every(({ opacity }) => opacity === 255);
  });
  await table.station('recommendations');
  await go(game, 'use', 'buildWin');
  await reads(table, 'rename').toBe(recommended.Name);
  await expect.poll(() => cardsAtRest(game)).toEqual(recommended.CardIds);
}

async function buySlot(table: Table) {
  const { game, server } = table;
  const used = held(table).decks.length;
  // Takes away all free slots, so that the last tab offers one for sale. With three decks, the
  // page must read 3 of 3 now and 3 of 4 after the purchase.
  held(table).max_deck_count = used;
  server.world.account(ACCOUNT).session?.send('CNotifyDeckMaxCount', { max_deck_count: used });
  await reads(table, 'decks').toMatch(slotsInUse(used, used));
  await tapIn(table, 'deckTabs', 'deckTab', -1);
  await game.inWindow('confirmWin');
  await reads(table, 'confirmWin').toContain(`钻石x${SLOT_PRICE}`);
  await go(game, 'confirm', 'buildWin');
  await reads(table, 'decks').toMatch(slotsInUse(used, used + 1));
}

async function deleteFirstDeck(table: Table) {
  const { game } = table;
  await tapIn(table, 'deckTabs', 'deckTab', 0);
  await go(game, 'delete', 'confirmWin');
  await go(game, 'confirm', 'buildWin');
}

test.each(HOSTS)('on a %s a player builds, renames and deletes decks, and finds them as he left them', async (host) => {
  const table = await Table.open('decks', host);
  const { game, server } = table;
  await table.signIn();
  // Taken before anything is built, since the counts at the end are reckoned from it.
  const before = held(table).decks.length;
  await openMonkey(table);
  const cards = await buildDeck(table);
  await rename(table);
  await takeRecommendation(table);
  await buySlot(table);
  await deleteFirstDeck(table);
  // The first deck is the one the account came with. With it gone, the built deck and the
  // recommended one are left, in this order.
  const tabs = `${NAME},${recommended.Name},`;
  await reads(table, 'deckTabs').toBe(tabs);

  await game.page.reload();
  await table.signIn();
  await reads(table, 'diamonds').toBe(String(100_000 - SLOT_PRICE));
  await openMonkey(table);
  await reads(table, 'deckTabs').toBe(tabs);
  // Two decks were added and one deleted, which leaves one more than before. The slots were set to
  // the two added decks and the old ones, and one was bought: from 1 deck it comes to 2 in use and
  // 4 open.
  await reads(table, 'decks').toMatch(slotsInUse(before + 1, before + 3));
  await expect.poll(() => cardsAtRest(game)).toEqual(cards);
  await table.station('as it was left');

  // The long time for picking keeps the choice from running out while the test looks for the deck.
  server.startBattle(ACCOUNT, 3, { pickSeconds: NO_HURRY });
  await game.inWindow('selectHeroWin');
  await tapIn(table, 'selectHeroWin', `hero_${MONKEY}`, 0);
  await reads(table, 'selectHeroWin').toContain(NAME);
});

test.each(HOSTS)('on a %s a legendary card is composed in the gallery, and revealed once', async (host) => {
  const game = await openGame({ host, path: 'dev/stage.html?show=pages/heroDetails' });
  const prices = () =>
    game.inGame(({ RichText, stage }) =>
      stage.world
        .componentsBelow(RichText)
        .flatMap(({ node, text }) => (node.activeInTree && text.endsWith('/1800') ? text.replace(/<[^>]*>/g, '') : [])),
    );
  await game.tapOn('state 合成');
  await expect.poll(prices).toEqual(['4000/1800', '4000/1800']);
  await game.inGame(({ GameCore }) => {
    // The count lives on the window, where a later call into the page finds it again. It has to
    // listen before the card is composed.
    Object.assign(window, { reveals: 0 });
    GameCore.on(GameCore.GET_ITEM, () => window.reveals++, window);
  });
  await go(game, 'compose', 'confirmWin');
  await go(game, 'confirm', 'newGet');
  await game.screenshot(`decks ${host} composed`);

  await game.tap({ x: 500, y: -100 });
  await game.inWindow('getItem');
  await game.tapOn('take');
  await game.until(({ WinMgr }) => !WinMgr.hasPopup);
  // One payment of 1800 leaves 2200 of the 4000, and one of the two prices is gone.
  expect(await prices()).toEqual(['2200/1800']);
  expect(await game.inGame(() => window.reveals)).toBe(1);
});

/**
 * Makes the counter known to the type checker for the functions that run in the page.
 */
declare global {
  interface Window {
    reveals: number;
  }
}
