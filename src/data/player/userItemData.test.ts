/*
 * Checks the player's item store from the outside: server messages go in, and the tests compare
 * the events raised, the counts, the stored marks and the requests sent. Each test starts from a
 * new sign-in. Most feed a notification straight in with `receive`; two let the test server hand
 * out items and then let time pass for the answer. The order of events matters throughout, as
 * windows are shown a gain before the totals change.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { storage } from '#engine';
import { cmsg, gameconf, gamedef } from '#proto';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { hearEvents, pass, receive, sent, server, signIn, toasts, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { CardDataMgr } from '../config/cardDataMgr.ts';
import { HeroDataMgr } from '../config/heroDataMgr.ts';
import { ItemDataMgr } from '../config/itemDataMgr.ts';
import { showItemDataOf } from './showItemData.ts';
import { UserDataMgr } from './userDataMgr.ts';

const { ItemType } = gameconf;
const Reason = gamedef.ItemChangeReason;
const SPEAKER = 10012;
/**
 * An id without a table row: it is owned and counted like others, but gets no new mark.
 */
const UNKNOWN = 987_654_321;

const packOf = (type: gameconf.ItemType, thing = 0) => ({
  Id: ItemDataMgr.getItemForverByTypeAndEffectConfig(type, thing),
  Count: 1,
});
/**
 * `more` is spread last, so it can also replace the count of 1.
 */
const owned = (item_id: number, more = {}) => ({ item_id, count: 1, ...more });

useGame();
// An account that has next to nothing.
beforeEach(() => void signIn('guide:2'));

// Each row holds the reason, the purchase tag and the expected events in order. A tag other than 0
// skips the display of the gain, so the purchase with 5 lacks GET_ITEM but still reports the
// purchase.
test.each([
  [Reason.ICR_GAME_REWARD, 0, ['GET_ITEM', 'UPDATE_ITEM']],
  [Reason.ICR_BATTLE_PASS_LEVEL_REWARD, 0, ['GET_ITEM', 'UPDATE_ITEM']],
  [Reason.ICR_BUY, 0, ['GET_ITEM', 'UPDATE_ITEM', 'NOTIFY_BUYITEM']],
  [Reason.ICR_BUY, 5, ['UPDATE_ITEM', 'NOTIFY_BUYITEM']],
  [Reason.ICR_COMPLETE_USER_INFO, 0, ['UPDATE_ITEM']],
  [Reason.ICR_GUIDE_REWARD, 0, ['UPDATE_ITEM']],
  [Reason.ICR_OPEN_HERO_GET, 0, ['UPDATE_ITEM']],
  [Reason.ICR_SKIN_RECRUIT, 0, ['GET_DRAWCARD', 'UPDATE_ITEM']],
  [Reason.ICR_HERO_SPIRIT_RECRUIT, 0, ['GET_DRAWCARDSPIRIT', 'UPDATE_ITEM']],
  [Reason.ICR_OG_EXPEL_MAP_EVENT_REWARD, 0, ['WSQZ_EVENT_REWARD', 'UPDATE_ITEM']],
])('a gain of reason %i with the purchase tag %i raises %j', (change_reason, buy_param, events) => {
  // The item is held before listening starts. Otherwise it would be a new one, and the warning for
  // its mark would join the events.
  receive('CNotifyUpdateItem', { items: [owned(SPEAKER)] });
  const heard = hearEvents();
  receive('CNotifyGetItems', { change_reason, buy_param, items: [owned(SPEAKER, { count: 3 })] });
  // The count is 3 and not 4, because a message carries new totals, not differences.
  expect([heard.names, UserDataMgr.getItemCount(SPEAKER)]).toEqual([events, 3]);
});

test("a gift of the server is shown before the counts change, with a hero's duplicate apart", () => {
  const hero = packOf(ItemType.ITCardHero, 5);
  const shown: unknown[] = [];
  const owner = {};
  // Notes the count at the moment of the event; the 0 expected below proves that the totals hadn't
  // changed yet.
  GameCore.on(GameCore.GET_ITEM, (record) => shown.push(record, UserDataMgr.getItemCount(SPEAKER)), owner);
  server.give('guide:2', [
    { ...hero, Count: 2 },
    { Id: SPEAKER, Count: 4 },
  ]);
  pass(0.2);
  GameCore.removeAll(owner);
  // Of the two copies of the hero, one is listed as new and the other as replaced, each with a
  // count of 1.
  const record = {
    newHero: [hero],
    get_items: [{ Id: SPEAKER, Count: 4 }],
    heroReplaceItems: [{ source_item: hero }],
    replace_items: [],
    skinReplaceItems: undefined,
    notOnlyCommonItem: true,
  };
  expect(shown).toMatchObject([record, 0]);
  expect([UserDataMgr.getItemCount(SPEAKER), UserDataMgr.heroData.isNewget(5)]).toEqual([4, true]);
});

test('only fine skins and cards are revealed alone; the message stays as it came', () => {
  // Takes the first row of each quality, in the order asked for, so the expectations can pick by
  // index.
  const ofQuality = (rows: { Id: number; Quality: number }[], type: gameconf.ItemType, qualities: number[]) =>
    qualities.map((quality) => packOf(type, rows.find((row) => row.Quality === quality)?.Id));
  // Of the qualities 5, 3, 6 and 4, the skins with 5 and 4 are expected in `newSkin`; of the cards
  // with 2, 5 and 3, the last two in `newBuild`.
  const skins = ofQuality(HeroDataMgr.heroSkins, ItemType.ITSkinHero, [5, 3, 6, 4]);
  const cards = ofQuality(CardDataMgr.BuildCards, ItemType.ITCardBuild, [2, 5, 3]);
  const fields = { get_items: [...skins, { Id: UNKNOWN, Count: 1 }, ...cards], buy_bonus_multi: 2 };
  const message = cmsg.CNotifyGetItems.create(fields);
  expect(showItemDataOf(message, 1)).toMatchObject({
    allSkin: skins,
    newSkin: [skins[0], skins[3]],
    allBuild: cards,
    newBuild: cards.slice(1),
    get_items: [{ Id: UNKNOWN }],
    getType: 1,
    buy_bonus_multi: 2,
  });
  // The record's `get_items` has lost its skins and cards, but the message's own list must still
  // have them.
  expect(message).toEqual(cmsg.CNotifyGetItems.create(fields));
});

test('new items are marked, cosmetics once more; a new count changes the held record and no mark', () => {
  const { itemData } = UserDataMgr;
  const border = ItemDataMgr.gameBorderItemIds?.at(-1) ?? 0;
  // Reads what has been saved, not the marks in memory.
  const stored = () => ['new_item', 'NEW_AVATAR'].map((key) => storage.get(LocalDataMgr.getKey(key)));
  expect(GameCore.myUserData?.getCurrentUsingId(ItemType.ITGameBorder)).toBe(800005);
  const heard = hearEvents();
  receive('CNotifyUpdateItem', { items: [owned(SPEAKER), owned(border, { in_use: true }), owned(UNKNOWN)] });
  // `splice(0)` also empties the list, so the next check sees just the later calls. Wearing is
  // told inside the loop over the items, before the marks are saved; the final true says that
  // something was gained.
  expect(heard.calls.splice(0)).toEqual([
    ['UPDATE_ITEM_USE', itemData.getItemById(border)],
    ['NOTIFY_WARNING_2'],
    ['NOTIFY_WARNING_24'],
    ['UPDATE_ITEM', true],
  ]);
  // The border has a mark of its own among the items, and also sets the single mark 1 that
  // cosmetics share.
  expect([stored(), itemData.getItemCount(UNKNOWN)]).toEqual([[`${SPEAKER},${border}`, '1'], 1]);
  expect(GameCore.myUserData?.getCurrentUsingId(ItemType.ITGameBorder)).toBe(ItemDataMgr.getItemEffectId(border));

  // Fetched before the update: its count turns to 9 only if the held object itself is changed and
  // not replaced.
  const held = itemData.getItemById(SPEAKER);
  receive('CNotifyUpdateItem', { items: [owned(SPEAKER, { count: 9 })] });
  expect([held?.count, heard.calls.splice(0)]).toEqual([9, [['UPDATE_ITEM', false]]]);

  // The unknown item had no mark, so its deletion raises no warning, while that of the marked
  // speaker does.
  receive('CNotifyDeleteItem', { item_id: [UNKNOWN] });
  receive('CNotifyDeleteItem', { item_id: [SPEAKER] });
  expect(heard.calls).toEqual([['DELETE_ITEM', [UNKNOWN]], ['NOTIFY_WARNING_2'], ['DELETE_ITEM', [SPEAKER]]]);
  expect([stored(), itemData.getItemById(SPEAKER)]).toEqual([[`${border}`, '1'], undefined]);
  itemData.clearItemNew();
  itemData.clearAvatarItem();
  expect([stored(), itemData.newGetCount, itemData.newGetAvatar]).toEqual([['', ''], 0, 0]);
});

test("the gods' token holds until its last second", () => {
  const holds = (expire_time: number) => {
    receive('CNotifyUpdateItem', { items: [owned(ItemDataMgr.GODSTOKENFREE, { expire_time })] });
    return UserDataMgr.itemData.hasGodsToken;
  };
  expect(UserDataMgr.itemData.hasGodsToken).toBe(false);
  // The same token gets a new expiry each time: 0 means no end, one second ahead still holds, and
  // the current second is already too late.
  expect([0, GameCore.serverTimeStamp + 1, GameCore.serverTimeStamp].map(holds)).toEqual([true, true, false]);
});

test("an item of the adventure counts for the current map, and asks for its hero before it's used", () => {
  const [forHero, forAll] = [6000110, 6000111];
  const items = [forHero, forAll].map((id) => ({ id, count: 1 }));
  // The map brings one of each item, so asking for two below fails.
  const map = { base_data: { map_id: 101 }, is_active: true, active_info: { items } };
  receive('CNotifyUserData', { data_types: [gamedef.UserDataType.UDTOGExpelMap], og_expel_map_infos: [map] });
  // Chooses the map whose items count; its id also goes out with the request.
  UserDataMgr.wsqzData.currentMapId = 101;
  // The spy records calls but still lets the real method run.
  const showWin = vi.spyOn(WinMgr, 'showWin');

  UserDataMgr.itemData.handleUseItem(forAll, 2);
  expect(toasts()).toEqual([`${ItemDataMgr.getItemDataById(forAll)?.Name}数量不足`]);
  UserDataMgr.itemData.handleUseItem(forHero);
  expect(showWin).toHaveBeenCalledWith(WinMgr.USEITEMFORHEROWIN, WinMgr.None, forHero, 1);
  UserDataMgr.itemData.handleUseItem(forAll);
  // One entry in the list also proves that neither the shortage nor the choice of a hero sent a
  // request.
  expect(sent('CReqUseItem')).toMatchObject([{ item_id: forAll, count: 1, expel_map_id: 101 }]);
});

test('who makes a hero of its pieces may wear its head at once', () => {
  // Looks for a hero that can be composed and isn't owned yet.
  const hero = HeroDataMgr.heroCards.find(
    ({ Id, ComposeReqItem }) => ComposeReqItem && !UserDataMgr.heroData.hasHero(Id),
  );
  server.give('guide:2', hero?.ComposeReqItem ?? []);
  WebSocketMgr.instance.ReqComposeHeroCard(hero?.Id ?? 0);
  pass(0.5);
  // The head is an item of its own, which wasn't among the pieces given; composing the hero must
  // bring it.
  expect(UserDataMgr.getItemCount(hero?.AvatarHeadId ?? 0)).toBe(1);
});
