/*
 * Plays summonings from the tap to the revealed result against the test server, with time moved on
 * by hand. Some tests go through the recruit window and look at what was sent; others feed a
 * result straight in with `drawn` and look at rows, views and buttons. Each starts signed in and
 * inside the adventure, which the last test leaves on purpose.
 */
import { beforeEach, expect, test } from 'vitest';
import { assets } from '#engine';
import { gameconf, gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import {
  enter,
  finger,
  hearEvents,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  signIn,
  tap,
  tapTwice,
  useGame,
} from '#src/testing.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { HeroSpiritItem } from '#src/ui/spirits/heroSpiritItem.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();
beforeEach(() => {
  signIn();
  enter('adventurescene');
  pass(0.5);
});

const { RTFree, RTOne } = gameconf.RecruitType;
const { ICR_HERO_SPIRIT_RECRUIT } = gamedef.ItemChangeReason;
const [ARTHUR, SPARTACUS, SHARDS, TICKET] = [500001, 500007, 10044, 10039];

/**
 * Delivers a result as the server would, without any request before it.
 */
const drawn = (get_items: { Id: number; Count: number }[], replace_items: object[] = []) =>
  receive('CNotifyGetItems', { change_reason: ICR_HERO_SPIRIT_RECRUIT, get_items, replace_items });
const result = () => WinMgr.getWin(WinMgr.HeroSpiritDrawWin)!;
/**
 * Counts holders, not views, and takes a row that is switched off as 0.
 */
const rows = () => [result().contentFrist, result().contentSecond].map((row) => (row.active ? row.children.length : 0));
/**
 * Things that aren't spirits drop out, since `flatMap` flattens the empty array away.
 */
const spirits = () => result().cardNode.flatMap((node) => node.component(HeroSpiritItem) ?? []);

test('the first summoning is free and sent once, the next take tickets, and the new spirits are the player’s', () => {
  WinMgr.showWin(WinMgr.HeroSpiritRECRUIT, WinMgr.Hide);
  pass(0.5);
  const before = UserDataMgr.spiritData.spiritCount;
  // The second tap must not lead to a second request.
  tapTwice('single', 2);
  expect(sent('CReqRecruit').map(({ recruit_type }) => recruit_type)).toEqual([RTFree]);
  expect([rows(), result().againBtn.label?.text]).toEqual([[1, 0], '再抽一次']);

  tap('again', 2);
  // The draw taken again is no longer free: it asks for `RTOne` and leaves nine tickets.
  expect([sent('CReqRecruit').at(-1)?.recruit_type, UserDataMgr.getItemCount(TICKET)]).toEqual([RTOne, 9]);
  expect(UserDataMgr.spiritData.spiritCount).toBe(before + 2);
  tap('back');
  // This answer brings no result, so the recruit window must still be in front with its button
  // there.
  server.answerNext('CReqRecruit', 10659);
  tap('single');
  expect([WinMgr.isPopWin(WinMgr.HeroSpiritRECRUIT), nodeNamed('single').active]).toEqual([true, true]);
  // Nine are too few for ten.
  tap('multi');
  // Three are the free draw, the repeated one and the one answered with 10659; the tap for ten
  // adds none and opens the purchase instead.
  expect([sent('CReqRecruit').length, WinMgr.isPopWin(WinMgr.QUICKBUY)]).toEqual([3, true]);
  WinMgr.closeWin();
  const { names } = hearEvents();
  tap('back');
  expect([names.includes('NOTIFY_SPIRITDATA'), WinMgr.isPopWin(WinMgr.AdventureWin)]).toEqual([true, true]);
});

test('who leaves before the result comes is not asked to draw again', () => {
  WinMgr.showWin(WinMgr.HeroSpiritRECRUIT, WinMgr.Hide);
  pass(0.5);
  // No time passes between the taps, so the window is gone before its result shows. The result can
  // still be closed, but offers no further draw.
  finger.tap(nodeNamed('single'));
  finger.tap(nodeNamed('back'));
  pass(2);
  expect([result().btnClose.node.active, result().againBtn.node.active]).toEqual([true, false]);
});

test.each([
  ['ten new ones', [{ Id: ARTHUR, Count: 10 }], [5, 5], true],
  ['six', Array(6).fill({ Id: ARTHUR, Count: 1 }), [3, 3], false],
  ['five, one of them an item', [...Array(4).fill({ Id: ARTHUR, Count: 1 }), { Id: SHARDS, Count: 1 }], [5, 0], false],
  ['nothing', [], [0, 0], true],
])('a draw of %s', (_, packs, shownRows, isOneDraw) => {
  drawn(packs);
  // Long enough for ten: 0.375 s of opening and about 0.9 s of reveal, plus the frames in which
  // the views are made.
  pass(2);
  expect([rows(), result().isOneDraw, result().btnClose.node.active]).toEqual([shownRows, isOneDraw, true]);
  // Holds for the empty draw too, as `every` is true of an empty list.
  expect(result().cardNode.every((node) => node.active && node.opacity === 255)).toBe(true);
  expect(result().cardNode.filter((node) => node.component(ItemComp)).length).toBe(packs[4]?.Id === SHARDS ? 1 : 0);
});

test('spirits that were turned into something show what each became; a rise of the VIP level waits for the end', () => {
  const new_items = [{ Id: SHARDS, Count: 20 }];
  // Eight new ones and two turned into shards make ten views; the 20 shards are split between the
  // two, hence '10' on each.
  drawn(Array(8).fill({ Id: ARTHUR, Count: 1 }), [{ source_item: { Id: SPARTACUS, Count: 2 }, new_items }]);
  receive('CNotifyUpdateVipLevelInfo', { ...UserDataMgr.vipData.vipInfo, level: 2, exp: 4000 });
  // Still within the reveal, which takes about 1.3 s from the start; the next second goes past its
  // end.
  pass(0.9);
  expect(WinMgr.getWin(WinMgr.vipUpgradeWin)).toBeUndefined();
  pass(1);
  // Found by id and not by place, because a draw with replaced items is shuffled.
  const became = spirits().filter(({ heroId }) => heroId === 7);
  expect([spirits().length, became.map(({ node }) => textsOf(node).at(-1))]).toEqual([10, ['10', '10']]);
  expect(WinMgr.isPopWin(WinMgr.vipUpgradeWin)).toBe(true);
});

test('where the adventure has never been loaded, drawn spirits are listed like other rewards', () => {
  enter('lobbyscene');
  WinMgr.clear();
  // Without its prefab the result window can't be used, and the general reward window must step
  // in.
  assets.release(WinMgr.HeroSpiritDrawWin, 'prefab');
  drawn([{ Id: ARTHUR, Count: 1 }]);
  pass(1);
  const list = WinMgr.getWin(WinMgr.GET_ITEM)?.normalList;
  expect(list?.items.map((node) => node.component(ItemComp)?.itemId)).toEqual([ARTHUR]);
});
