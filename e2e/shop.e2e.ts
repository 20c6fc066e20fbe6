/*
 * Walks a player through the shop: buying a pack for diamonds, building its deck, visiting the
 * other tabs and claiming a free gift. Purchases are checked both in the texts on screen and in
 * the account's data on the server.
 */
import { expect, test } from 'vitest';
import type { GamePage } from './page.ts';
import { ACCOUNT, Table } from './table.ts';

/** What is to be read on each tab once it has been filled. */
const TABS = {
  道具推荐: '天梯行装',
  钻石道具: '群星宝箱',
  金币道具: '行商的木箱',
  特惠商城: '衣香鬓影',
  限时秒杀: '招募令三连',
  每日特惠: '赫尔墨斯的骰子',
};
const [PACK, PRICE] = ['雷霆万钧', 1688];
const GIFT_QUEST = 179;

/** Turns over the cards of a gain, and takes what lies in its windows, of which there may be several. */
async function takeGain(game: GamePage) {
  await game.until(({ WinMgr }) => !!WinMgr.getWin(WinMgr.NEWGET) || !!WinMgr.getWin(WinMgr.GET_ITEM));
  // Each round looks at the topmost window: a new card is tapped away, a list of items is taken,
  // anything else is looked at again, and the shop on top ends the loop.
  for (;;) {
    const top = await game.inGame(({ WinMgr }) => {
      // Kept in the page because a node cannot be handed out to the test; only its name can.
      window.taken = WinMgr.lastPopup;
      return window.taken?.name;
    });
    if (top === 'shopWin') return;
    if (top === 'newGet') await game.tap({ x: 500, y: -100 });
    if (top !== 'getItem') continue;
    await game.inWindow('getItem');
    await game.tapOn('take');
    // Compares the window itself, not its name, since another of the same name may follow.
    await game.until(({ WinMgr }) => WinMgr.lastPopup !== window.taken);
  }
}

declare global {
  interface Window {
    taken?: { name: string };
  }
}

test('a player buys a pack, makes its deck, looks round the shop and claims the free gift', async () => {
  const table = await Table.open('shop', 'phone');
  const { game, server } = table;
  const { data } = server.world.account(ACCOUNT);
  const reads = (part: string) => expect.poll(() => table.shownIn(part));
  await table.signIn();
  await game.inScene('lobbyscene');
  await game.tapOn('商店');
  await game.inWindow('shopWin');
  await reads('firstcontent').toContain(PACK);
  await table.rest(60);
  await table.station('首选推荐');

  await game.tapOn('buy');
  await game.inWindow('confirmWin');
  await reads('confirmWin').toContain(`确定消耗${PRICE}钻石购买${PACK}`);
  await game.tapOn('confirm');
  await takeGain(game);
  await reads('firstcontent').toContain('使用');
  // The same button, now reading 使用, opens the deck builder instead of selling the pack again.
  await game.tapOn('buy');
  await game.inWindow('buildWin');
  await reads('deckTabs').toContain(PACK);
  expect(data.deck_data.decks.filter(({ name }) => name === PACK)).toHaveLength(1);
  await game.tapOn('back');
  await game.inWindow('shopWin');

  for (const [tab, good] of Object.entries(TABS)) {
    await game.tapOn(tab);
    await reads('shopWin').toContain(good);
    await table.rest();
    await table.station(tab);
  }

  // The loop above ends on the last of `TABS`, so this button belongs to 每日特惠.
  await game.tapOn('buy');
  await takeGain(game);
  await reads('shopSpecialDailyItem').toContain('已购买');
  expect(data.rewarded_quests.some(({ quest_id }) => quest_id === GIFT_QUEST)).toBe(true);
});
