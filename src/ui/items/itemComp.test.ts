/*
 * Checks how ItemComp looks and reacts inside the lobby scene: frames and colours, counts, marks,
 * time left, and the different ways to its details on desktop and phone. show creates a view and
 * assigns fields in the order given, which matters because the item setter draws at once with the
 * flags it finds. marksOf then reads back which marks are visible.
 */
import { beforeEach, expect, test } from 'vitest';
import { host, Sprite, stage } from '#engine';
import { gameconf, gamedef } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { enter, finger, mouse, pass, useGame } from '#src/testing.ts';
import { ItemNativeTips } from '../tips/itemNativeTips.ts';
import { ViewUtil } from '../view/viewUtil.ts';
import { TipsMgr } from '../window/tipsMgr.ts';
import { WinMgr } from '../window/winMgr.ts';
import { ItemComp } from './itemComp.ts';
import { lookOf } from './itemLook.ts';

useGame();
beforeEach(() => enter('lobbyscene'));

const { ITCardBuild, ITCardHero } = gameconf.ItemType;
/**
 * An item with a row of its own; the first case below expects the look of quality 4 for it.
 */
const CHEST = 700004;
const chest = (count = 1, expire_time = 0) => ({ item_id: CHEST, count, expire_time });

/** A view in front of the scene, which gets the fields in their order. */
function show(...fields: Partial<ItemComp>[]): ItemComp {
  const view = ViewUtil.createItem()!.component(ItemComp)!;
  stage.scene!.root.addChild(view.node);
  // Runs the setters object by object and, within each, in the order written. A flag placed after
  // item would miss the drawing.
  return Object.assign(view, ...fields);
}
/**
 * Lists the picture names of the active children in child order, so expectations check the order
 * too. The item's own image is left out, as are children without a picture.
 */
const marksOf = ({ node, itemImg }: ItemComp) =>
  node.children
    .filter((child) => child.active && child !== itemImg.node)
    .flatMap((child) => child.component(Sprite)?.picture?.name ?? []);

/**
 * Finds an item by what it stands for: the effect id is the id of its hero or build card.
 */
const first = (type: number, fits: (effectId: number) => boolean) =>
  ItemDataMgr.getItemIdsByType(type)!.find((id) => fits(ItemDataMgr.getItemEffectId(id)))!;
const cardOf = (quality: number) => first(ITCardBuild, (id) => CardDataMgr.GetBuildCardData(id)?.Quality === quality);

// The ids are functions so that the sheets are searched when a test runs, not while this table is
// built.
test.each([
  ['a plain item', () => CHEST, 'quality_4', 'tips_04', GameStyles.color_itemquality_4],
  ['a common card', () => cardOf(1), 'quality_card_1', 'tips_card_01', GameStyles.color_itemquality_card],
  ['a card of the highest quality', () => cardOf(5), 'quality_4', 'tips_05', GameStyles.color_itemquality_4],
  ['a hero', () => first(ITCardHero, (id) => !HeroDataMgr.isSuperRare(id)), 'quailty_hero_0', 'tips_hero_00', 0xffffff],
  ['a super-rare hero', () => first(ITCardHero, HeroDataMgr.isSuperRare), 'quailty_hero_1', 'tips_hero_01', 0xffffff],
  ['an item without a row', () => 999999, 'quality_1', 'tips_01', GameStyles.color_itemquality_1],
])('%s has its frames and its colour', (_, idOf, frame, tipFrame, color) => {
  const view = show({ enableName: true, item: { item_id: idOf(), count: 1 } });
  expect([view.frame.picture?.name, view.itemName.color]).toEqual([frame, color]);
  expect(lookOf(idOf()).tipFrame).toBe(`popup/tips/${tipFrame}`);
});

test('a count of 0 is left out, or invites buying until there is more', () => {
  // Without enableBuy a count of 0 is an empty text, not a zero.
  expect(show({ item: chest(0) }).countLabel.text).toBe('');
  const view = show({ enableBuy: true, item: chest(0) });
  expect([view.countLabel.text, view.countLabel.color]).toEqual(['0', GameStyles.text_red]);
  expect(marksOf(view)).toEqual(['veil', 'bg_tianjia']);
  // The setter writes to the record and redraws the count, which also takes the veil and the add
  // mark away.
  view.itemCount = 2;
  expect([view.countLabel.text, view.countLabel.color, marksOf(view)]).toEqual(['2', 0xffffff, []]);
});

test('added counts sum up on the view and leave the record alone', () => {
  const view = show({ item: chest(2) });
  view.addCount(3);
  view.addCount(4);
  // 2 + 3 + 4 makes 9 on the label, while itemCount still reads 2 from the record.
  expect([view.countLabel.text, view.itemCount]).toEqual(['9', 2]);
});

const { DT_VIP } = gamedef.GameOver_DetailType;
// Each row lists changes made to a view that already has a chest. Lifting a lock leaves the veil
// on a bought item, because isLock does nothing once it is bought or rewarded. addDetailType is a
// plain field that is read only in updateView, so its mark needs another record.
test.each<[string, Partial<ItemComp>[], string[]]>([
  ['a lock dims', [{ isLock: true }], ['veil']],
  ['what is bought stays dim', [{ isBuyed: true }, { isLock: false }], ['veil', 'bg_bought']],
  ['what is taken stays so with a new record', [{ isRewarded: true }, { item: chest() }], ['veil', 'icon_rewarded']],
  [
    'marks go again',
    [
      { isRewarded: true, selected: true },
      { isRewarded: false, selected: false },
    ],
    [],
  ],
  ['a bonus waits for the next record', [{ addDetailType: DT_VIP }], []],
  ['a bonus comes with it', [{ addDetailType: DT_VIP, item: chest() }], ['vip_icon']],
  ['tags and selection outlast it', [{ isFirstPass: true, selected: true, item: chest() }], ['bg_stjl', 'selected']],
])('%s', (_, changes, marks) => {
  expect(marksOf(show({ item: chest() }, ...changes))).toEqual(marks);
});

test('only an item that is new in the store gets the mark', () => {
  const view = show({ item: chest() });
  view.updateIsNew();
  expect(marksOf(view)).toEqual([]);
  // The mark depends on the player's store, not on the record shown, and it appears only when
  // updateIsNew is called again.
  UserDataMgr.itemData.addItem(gamedef.Item.create(chest()), true);
  view.updateIsNew();
  expect(marksOf(view)).toEqual(['icon_new']);
});

// Minutes are cut to whole ones: 90 seconds are 1.5 minutes and read as 1. Below a minute the
// seconds are shown, and a past time reads as expired.
test.each([
  [90, '1分'],
  [30, '30秒'],
  [-30, '已过期'],
])('with %i seconds left it reads %s', (left, text) => {
  expect(show({ item: chest(1, GameCore.serverTimeStamp + left) }).countdownLabel.text).toBe(text);
});

test('on a desktop the resting mouse opens the tooltip, if the view has one', () => {
  const view = show({ item: chest() });
  // enableTips is off by default, so there is no tooltip; and the tap handler is bound on phones
  // only, so no window opens either.
  mouse.tap(view.node);
  pass(1);
  expect([TipsMgr.currentTip, WinMgr.getWin(WinMgr.ItemInfoWin)]).toEqual([undefined, undefined]);
  // The lobby behind the view has heard the click too.
  WinMgr.clear();
  mouse.leave();
  // Unlike assigning item, setData turns the tooltip on unless told otherwise.
  view.setData(chest());
  mouse.move(view.node);
  pass(1);
  expect(TipsMgr.currentTip?.component(ItemNativeTips)?.itemName.text).toBe('群星宝箱');
});

test('on a phone even a slow tap opens the information, once', () => {
  // Must come before show, because the item setter checks the platform when it binds the tap and
  // decides on the tooltip.
  host.profile = 'phone';
  // Two records mean two runs of updateView, each binding the tap; still one window must open,
  // with the second record's count.
  const view = show({ enableTips: true, item: chest() }, { item: chest(2) });
  finger.press(view.node);
  // Held for half a second, which must still count as a tap.
  pass(0.5);
  finger.release();
  expect(WinMgr.hasOnePop).toBe(true);
  expect(WinMgr.getWin(WinMgr.ItemInfoWin)?.tips.item.itemCount).toBe(2);
});
