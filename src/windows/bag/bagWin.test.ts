/*
 * Plays the bag window against a simulated server: `receive` pushes messages, `pass` lets time
 * run, taps go to named nodes, and `sent` and `toasts` show what came of them. Before each test
 * the player signs in and opens the bag. The helpers read the window afresh at each call, because
 * a refill replaces the item views. The later tests go on into the dialog for using and selling,
 * with refusals, double clicks and a dropped connection.
 */
import { beforeEach, expect, test } from 'vitest';
import { host } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import {
  finger,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  signIn,
  tap,
  tapTwice,
  toasts,
  useGame,
} from '#src/testing.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

/**
 * The lists expected below show how these differ: the stone and the shard are permanent, the trial
 * card and the season pass limited in time, and the last two never appear in a tab.
 */
const [STONE, SHARD, STAR_MAP, GIFT] = [10017, 100101, 10072, 700002];
const [TRIAL_CARD, SEASON_PASS, HIDDEN, UNKNOWN] = [310001, 10016, 10056, 999999];
const TABS = ['全部', '永久', '限时', '体验卡'];

const bag = () => WinMgr.getWin(WinMgr.BAG)!;
/**
 * Undefined once the dialog is closed, which the tests use as proof of closing; `bag` on the other
 * hand requires an open window.
 */
const dialog = () => WinMgr.getWin(WinMgr.USE_ITEM);
const views = () => bag().ctrl.items.map((node) => node.component(ItemComp)!);
const listed = () => views().map(({ itemId }) => itemId);
const badges = () => TABS.filter((tab) => nodeNamed(tab).child('warning')?.active);

/**
 * Scrolls first, so that the tap meets the item's node inside the visible part of the list.
 */
function select(itemId: number) {
  const { node } = views().find((view) => view.itemId === itemId)!;
  bag().ctrl.scrollToItem(node);
  finger.tap(node);
}
/** The bag learns of exactly these items; the server keeps its ten of everything. */
function keepOnly(...ids: number[]) {
  // Ids that the player doesn't own are not added by this; without arguments everything is
  // deleted.
  const owned = UserDataMgr.itemData.items.map(({ item_id }) => item_id);
  receive('CNotifyDeleteItem', { item_id: owned.filter((id) => !ids.includes(id)) });
  // The bag only notes the deletion and fills its list in a later step, so time has to run before
  // anything is read.
  pass(0.1);
}
function update(...items: { item_id: number; count?: number; expire_time?: number }[]) {
  // The count is 1 unless the item brings its own, since its fields are spread last.
  receive('CNotifyUpdateItem', { items: items.map((item) => ({ count: 1, ...item })) });
  pass(0.1);
}

beforeEach(() => {
  // Where a tap on an item would otherwise open its information.
  host.profile = 'phone';
  signIn();
  tap('背包');
});

test('each tab lists its items by their rank, and selects the first', () => {
  keepOnly(SHARD, STONE, TRIAL_CARD);
  // The hidden and the unknown item arrive like the pass, yet must be missing from all four lists.
  update({ item_id: SEASON_PASS }, { item_id: HIDDEN }, { item_id: UNKNOWN });
  const lists = TABS.map((tab) => {
    tap(tab);
    // Checked inside the loop, as each change of tab moves the selection to the head of the new
    // list.
    expect(bag().itemInfo.item?.item_id).toBe(listed()[0]);
    return listed();
  });
  expect(lists).toEqual([
    [SEASON_PASS, STONE, TRIAL_CARD, SHARD],
    [STONE, SHARD],
    [SEASON_PASS, TRIAL_CARD],
    [TRIAL_CARD],
  ]);
});

test('an empty bag says so until something arrives', () => {
  keepOnly();
  const flag = nodeNamed('noFlag');
  expect(bag().itemInfo.node.active).toBe(false);
  update({ item_id: STONE });
  expect([flag.active, bag().itemInfo.node.active, listed()]).toEqual([false, true, [STONE]]);
});

test('new items mark their tabs until the bag is closed', () => {
  keepOnly();
  // A trial card belongs under three of the four tabs; the stone then adds the permanent one, so
  // that all are marked.
  update({ item_id: TRIAL_CARD });
  expect(badges()).toEqual(['全部', '限时', '体验卡']);
  update({ item_id: STONE });
  expect(badges()).toEqual(TABS);
  // Closing forgets what was new, so the reopened bag has no marks.
  tap('back');
  tap('背包');
  expect(badges()).toEqual([]);
});

test('counts and times follow without disturbing the selection', () => {
  select(GIFT);
  const { itemInfo } = bag();
  // Held across the updates: a changed count refreshes the views in place, so this one must remain
  // the view in the list.
  const view = views().find(({ itemId }) => itemId === GIFT)!;
  expect([itemInfo.btnUse.active, itemInfo.btnSold.active]).toEqual([true, false]);
  expect(views().filter(({ node }) => node.child('selectedIcon')?.active)).toEqual([view]);

  // Three seconds are left at the update; after a little over one the label says 2, and after two
  // more the time is up.
  update({ item_id: GIFT, count: 42, expire_time: GameCore.serverTimeStamp + 3 });
  pass(1);
  expect([view.countLabel.text, view.countdownLabel.text]).toEqual(['42', '2秒']);
  expect(itemInfo.countLabel.text).toContain('>42<');
  pass(2);
  expect(itemInfo.countDownLabel.text).toBe(words_ch.item_expired);
});

test('a sale names its returns, and is over when the server agrees', () => {
  select(STAR_MAP);
  tap('sell');
  // The text is rich text; its colour tags are stripped so that the plain sentence can be
  // compared.
  const sale = () => dialog()?.sellDesc.text.replace(/<.*?>/g, '');
  expect(sale()).toBe('您确定要出售褪色星图 *1，获得800金币1洗炼石吗？');
  // Ten are owned, so the returns grow tenfold: 800 coins become 8000, and one stone becomes ten.
  tap('max');
  expect(sale()).toBe('您确定要出售褪色星图 *10，获得8000金币10洗炼石吗？');
  tap('confirm');
  expect(sent('CReqSellItem')).toMatchObject([{ item_id: STAR_MAP, count: 10 }]);
  expect(toasts()).toContain(words_ch.sell_success);
  expect(dialog()).toBeUndefined();
  expect(listed()).not.toContain(STAR_MAP);
});

test('a double click sells once; after a refusal the player can try again', () => {
  select(STAR_MAP);
  tap('sell');
  // Only the next sale is refused. The first pair of taps makes one request, and the second pair
  // one more, two in total.
  server.answerNext('CReqSellItem', 10351);
  for (const asked of [1, 2]) {
    const confirm = nodeNamed('confirm');
    tapTwice(confirm, 0.1);
    expect(sent('CReqSellItem')).toHaveLength(asked);
  }
});

// The smaller of the owned count and the item's own limit wins: 25 are cut to 10, while 4 stay 4.
test.each([
  [25, 10],
  [4, 4],
])('of %i gifts %i can be used at once', (count, most) => {
  update({ item_id: GIFT, count });
  select(GIFT);
  tap('use');
  tap('max');
  tap('confirm');
  expect(sent('CReqUseItem')).toMatchObject([{ item_id: GIFT, count: most, expel_map_id: 0 }]);
  expect(toasts()).toContain(`<color=#ed7efe>启程礼包</color> *${most}使用成功`);
  expect(dialog()).toBeUndefined();
});

test.each([
  ['sell', SHARD, 'CRespSellItem', '道具出售失败10351'],
  ['use', GIFT, 'CRespUseItem', '道具使用失败10351'],
] as const)('if the server refuses to %s, the dialog tells the code and stays', (button, itemId, answer, text) => {
  select(itemId);
  tap(button);
  // The refusal comes without a request before it, as the dialog reacts to the answer itself.
  receive(answer, { error_code: 10351 });
  pass(0.5);
  expect(toasts()).toContain(text);
  expect(dialog()).toBeDefined();
});

test('a sale whose answer the drop took shows after the reconnect, and the player can sell again', () => {
  const count = () => views().find(({ itemId }) => itemId === STAR_MAP)?.countLabel.text;
  select(STAR_MAP);
  tap('sell');
  // The server sells one but tells neither the result nor the new count, so the client still
  // believes in ten.
  for (const name of ['CRespSellItem', 'CNotifyUpdateItem'] as const) server.silent.add(name);
  tap('confirm');
  server.silent.clear();
  // What the sale has brought.
  WinMgr.closeAllToTarget(WinMgr.USE_ITEM, false);
  server.world.account('normal').session?.drop();
  pass(7);
  // The new sign-in brings the true count, and the open dialog takes it as its limit. The sale
  // after it proves that the lost answer doesn't block the next request.
  expect([count(), dialog()?.countSelect.max]).toEqual(['9', 9]);
  tap('confirm');
  expect([count(), !!dialog()]).toEqual(['8', false]);
});
