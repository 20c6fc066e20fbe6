/*
 * Plays one visit to the bag on a desktop and on a phone: look at trial cards, sell an item, use
 * up another, and leave. The steps build on each other, since the gold and the counts expected
 * later come from the sale before. Texts are read from the running scene by textsOf, and select
 * makes an item tappable by giving its node a name.
 */
import { expect, test } from 'vitest';
import { type GamePage, openGame } from './page.ts';

/** All that is written below the shown node of that name. */
const textsOf = (game: GamePage, name: string) =>
  game.inGame(({ stage, Label, RichText }, name) => {
    const texts = [...stage.world.componentsBelow(Label), ...stage.world.componentsBelow(RichText)];
    // Climbs through the parents, so the named node itself counts as well as whatever lies deeper.
    const isBelow = (node?: typeof stage.world): boolean => !!node && (node.name === name || isBelow(node.parent));
    return texts.filter(({ node }) => node.activeInTree && isBelow(node)).map(({ text }) => text);
  }, name);

/** Brings an item of the bag into view, and taps it. */
async function select(game: GamePage, itemId: number) {
  await game.until(({ WinMgr }, itemId) => {
    const { ctrl } = WinMgr.getWin(WinMgr.BAG)!;
    const node = ctrl.items.find(({ components }) => components.some((c) => 'itemId' in c && c.itemId === itemId));
    // The item may not be in the list yet; false makes until ask again.
    if (!node) return false;
    // tapOn goes by name, so the cell gets one that holds its item id, such as "item 10072".
    node.name = `item ${itemId}`;
    ctrl.scrollToItem(node);
    return true;
  }, itemId);
  await game.tapOn(`item ${itemId}`);
}

test.each(['desktop', 'phone'] as const)('on a %s a player sells and uses what is in the bag', async (host) => {
  const game = await openGame({ host, size: { width: host === 'phone' ? 1950 : 1600, height: 900 } });
  const look = (station: string) => game.screenshot(`bag ${host} ${station}`);
  await game.signIn(`normal bag ${host}`);
  await expect.poll(() => textsOf(game, 'gold')).toEqual(['100000']);
  await look('0 lobby');
  await game.tapOn('背包');
  await game.inWindow('bagWin');
  await look('1 open');

  await game.tapOn('体验卡');
  await expect.poll(() => textsOf(game, 'itemInfo')).toContain('宙斯体验卡');
  await look('2 trial cards');

  await game.tapOn('永久');
  await select(game, 10072);
  await game.tapOn('sell');
  await game.inWindow('itemUseWin');
  await game.tapOn('add');
  // The texts are joined to search for a part of them; without the join toContain would want one
  // whole text to match.
  await expect.poll(async () => (await textsOf(game, 'sellDesc')).join()).toContain('1600金币');
  await look('3 sale');
  await game.tapOn('confirm');
  // The gain announced before the sale has arrived in full: 100000 + 1600 = 101600.
  await expect.poll(() => textsOf(game, 'gold')).toEqual(['101600']);
  await game.inWindow('getItem');
  await game.tapOn('take');
  await game.inWindow('bagWin');
  // The brackets belong to the markup round the number, so 18 or 80 would not pass for 8.
  expect((await textsOf(game, 'itemInfo')).join()).toContain('>8<');
  await look('4 sold');

  await select(game, 700002);
  await game.tapOn('use');
  await game.inWindow('itemUseWin');
  await game.tapOn('max');
  await look('5 use');
  await game.tapOn('confirm');
  // Waits until the item is gone from the player's data, as the maximum was used and nothing may
  // be left.
  await game.until(({ UserDataMgr }) => !UserDataMgr.itemData.getItemById(700002));
  await game.inWindow('getItem');
  await game.tapOn('take');
  await game.inWindow('bagWin');
  expect(await textsOf(game, 'itemInfo')).not.toContain('启程礼包');
  await look('6 used up');

  await game.tapOn('back');
  await game.until(({ WinMgr }) => !WinMgr.hasPopup);
});
