/*
 * Checks how gifts from the server turn into windows: full-screen reveals first, then lists of
 * heroes, cards, skins and items. A test sends a notification, taps through whatever opens, and
 * compares the strings that the helpers make of each window. Time moves by `pass`, so the waits
 * between steps are part of what is checked. The last two tests open a reveal and a chest preview
 * directly, without a message.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { device, Label } from '#engine';
import { gamedef } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { enterLobby, finger, hearEvents, nodeNamed, pass, receive, server, useGame } from '#src/testing.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { RecruitHeroComp } from '#src/ui/heroes/recruitHeroComp.ts';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import type { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { GetItemWin } from './getItemWin.ts';
import { NewGetWin } from './newGetWin.ts';

useGame();
beforeEach(() => {
  enterLobby();
  pass(0.1);
});

const [GOLD, STONE, SHARD, PASS_COIN, ADVANCED_PASS] = [100099, 10017, 4444449, 10014, 10016];
const [SPIRIT, WEEK_CARD, MONTH_CARD, ADVENTURE_BOW] = [500001, 10056, 10057, 6011001];
/** The player has the last one already. */
const [ZEUS, THOR, ARES] = [300001, 300007, 300006];
const [FINE_SKIN, PLAIN_SKIN, FINE_CARD] = [400101, 400102, 200006];

const pack = (Id: number, Count = 1) => ({ Id, Count });
const replaced = (Id: number, ...new_items: ReturnType<typeof pack>[]) => ({ source_item: pack(Id), new_items });
/**
 * All ids go in one message, with their order and repeats kept: `gain(GOLD, GOLD)` sends two packs
 * of one, not one pack of two.
 */
const gain = (...ids: number[]) => receive('CNotifyGetItems', { get_items: ids.map((id) => pack(id)) });

const rewardWin = () => WinMgr.lastPopup!.component(GetItemWin)!;
/**
 * Turns a row into text by the component it carries, trying item, hero and card in turn. An item
 * reads "100099×500", a new hero "new 1", and one the player had "6 as 4444449×40". A row with
 * none of the three reads "undefined as undefined", so the comparison fails visibly.
 */
const listed = (list: ListViewCtrl) =>
  list.items.map((node) => {
    const [item, hero, card] = [
      node.component(ItemComp),
      node.component(RecruitHeroComp),
      node.component(BuildCardComp),
    ];
    if (item) return `${item.itemId}×${item.countLabel.text}`;
    if (hero) return hero.isNew ? `new ${hero.id}` : `${hero.id} as ${hero.priceview.itemId}×${hero.priceview.price}`;
    return card?.isNew ? `new ${card.cardId}` : `${card?.cardId} as ${card?.countLabel.text}`;
  });

/** Taps through all windows, and tells what each showed. */
function tapThrough(): string[] {
  const seen: string[] = [];
  // Each round waits half a second for the next window or page, and a reveal is met once for each
  // of its pages. The limit of 20 makes a window that refuses to close fail the comparison instead
  // of hanging the run.
  for (pass(0.5); WinMgr.hasPopup && seen.length < 20; pass(0.5)) {
    const reveal = WinMgr.lastPopup?.component(NewGetWin);
    if (!reveal) seen.push(listed(rewardWin().normalList).join());
    else seen.push(reveal.heroCardInfo.node.active ? reveal.heroCardInfo.itemName.text : 'a card');
    finger.tap(reveal ? { x: 0, y: 0 } : nodeNamed('take'));
  }
  return seen;
}

describe('the chain', () => {
  test('reveals two new heroes, then shows both, then the item, each with its sound', () => {
    const [voices, sounds] = [vi.spyOn(AudioMgr.inst, 'playDub'), vi.spyOn(AudioMgr.inst, 'playUIEffect')];
    server.give('normal', [pack(ZEUS), pack(GOLD, 500), pack(THOR)]);
    expect(tapThrough()).toEqual(['宙斯', '托尔', 'new 1,new 7', `${GOLD}×500`]);
    expect(voices.mock.calls.map(([name]) => name)).toEqual(['1_start', '7_start']);
    // A single `ui_close` for two heroes: both were pages of the same reveal.
    expect(sounds.mock.calls.map(([name]) => name).join()).toBe('ui_close,ui_reward,ui_click,ui_reward,ui_click');
  });

  test('keeps the order of the kinds, and reveals only what is fine', () => {
    // Sent with an item first and the hero last, so the expected order of hero, card, skin and
    // item cannot come from the message. PLAIN_SKIN has no reveal but is listed, and the two skins
    // stand as they were sent.
    gain(GOLD, PLAIN_SKIN, FINE_SKIN, FINE_CARD, ZEUS);
    const reveals = ['宙斯', 'a card', '星穹王座·宙斯'];
    expect(tapThrough()).toEqual([...reveals, 'new 1', 'new 1006', 'new 102,new 101', `${GOLD}×1`]);
  });

  test('mixes what the player had already among the new ones', () => {
    // Each draw is a little lower than the last, 0.99, then 0.9801, then about 0.9703, so an order
    // left to chance is the same on each run.
    let lot = 1;
    vi.spyOn(device, 'random').mockImplementation(() => (lot *= 0.99));
    const replace_items = [replaced(ARES, pack(SHARD, 40)), replaced(FINE_CARD, pack(SHARD, 7))];
    receive('CNotifyGetItems', { get_items: [pack(FINE_SKIN), pack(THOR)], replace_items });
    // Skips the reveals of THOR and the skin. ARES and the card became shards and get no reveal,
    // or more than three entries would be left.
    expect(tapThrough().slice(2)).toEqual([`6 as ${SHARD}×40,new 7`, '1006 as 7', 'new 101']);
  });

  const ofAres = () => receive('CNotifyGetItems', { replace_items: [replaced(ARES, pack(SHARD, 40))] });
  const aresShown = `6 as ${SHARD}×40`;
  // Each row gives a first message, what follows half a second later, and all that is seen when
  // tapping to the end. Packs of one message are added up, while a later message adds rows of its
  // own: two GOLD and then one read ×2 and ×1, not ×3. In the last row no time passes between
  // closing and the new gift, so the window is still on its way out when STONE arrives.
  test.each<[string, () => unknown, () => unknown, string[]]>([
    ['join other items', () => gain(GOLD, GOLD), () => gain(GOLD), [`${GOLD}×2,${GOLD}×1`]],
    [
      'wait behind a reveal and all that follows it',
      () => gain(ZEUS),
      () => gain(GOLD),
      ['宙斯', 'new 1', `${GOLD}×1`],
    ],
    ['wait behind a window of heroes', ofAres, () => gain(GOLD), [aresShown, `${GOLD}×1`]],
    ['are not joined by a hero who became items', () => gain(GOLD), ofAres, [`${GOLD}×1`, aresShown]],
    ['are covered by a new hero', () => gain(GOLD), () => gain(ZEUS), ['宙斯', 'new 1', `${GOLD}×1`]],
    [
      'do not join a window that is leaving',
      () => gain(GOLD),
      () => [rewardWin().onClose(), gain(STONE)],
      [`${STONE}×1`],
    ],
  ])('items %s', (_, first, second, seen) => {
    first();
    pass(0.5);
    second();
    expect(tapThrough()).toEqual(seen);
  });
});

describe('the reward window', () => {
  test('lists replaced items as what they became, and no spirits or subscriptions', () => {
    const get_items = [pack(STONE), pack(SPIRIT), pack(GOLD, 5), pack(WEEK_CARD)];
    receive('CNotifyGetItems', { get_items, replace_items: [replaced(STONE, pack(SHARD, 3), pack(GOLD, 2))] });
    // GOLD is 5 given and 2 out of STONE, 7 in all; STONE itself is gone from the list.
    expect(tapThrough()).toEqual([`${GOLD}×7,${SHARD}×3`]);
    gain(SPIRIT, MONTH_CARD);
    // One window with an empty list, which differs from no window at all: that would give an empty
    // array.
    expect(tapThrough()).toEqual(['']);
  });

  test('lets its items drop in one by one, and scrolls to those that join a long row', () => {
    gain(GOLD, STONE, SHARD);
    const { normalList } = rewardWin();
    pass(0.15);
    // The items shrink to their full size one after the other, so at this moment each is 0.3
    // larger than the one before it.
    expect(normalList.items.map(({ scaleX }) => scaleX.toFixed(1))).toEqual(['1.0', '1.3', '1.6']);
    pass(0.2);
    const { y } = normalList.items[0].worldBox();
    for (let i = 0; i < 3; i++) gain(GOLD, STONE, SHARD);
    pass(1);
    // Three messages of three joined the first three, so the last of the twelve has index 11. Its
    // height must equal that of the first: the row is scrolled sideways, not wrapped.
    const last = normalList.items[11];
    expect([last.active, last.opacity, last.worldBox().x < 650]).toEqual([true, 255, true]);
    expect(last.worldBox().y).toBe(y);
  });

  test.each([
    [2, false],
    [3, true],
  ])('marks a bonus of %i: %s', (buy_bonus_multi, isMarked) => {
    receive('CNotifyGetItems', { get_items: [pack(GOLD)], buy_bonus_multi });
    expect(rewardWin().sanbei.active).toBe(isMarked);
  });

  test('shows what the advanced pass would have added, unless the player has it', () => {
    const change_reason = gamedef.ItemChangeReason.ICR_BATTLE_PASS_LEVEL_REWARD;
    const claim = () => receive('CNotifyGetItems', { change_reason, get_items: [pack(GOLD)] });
    Object.assign(UserDataMgr.bpData, { getType: 1, data: gamedef.BattlePass.create({ season_id: 1, level: 2 }) });
    claim();
    expect(listed(rewardWin().commonContainer)).toEqual([`${GOLD}×1`]);
    expect(listed(rewardWin().advanceContainer)).toEqual([`${SHARD}×10`, `${PASS_COIN}×20`, '10039×1']);
    const opens = vi.spyOn(WinMgr, 'showWin').mockReturnValue(undefined);
    pass(0.3);
    finger.tap(nodeNamed('buy'));
    expect(opens).toHaveBeenCalledWith(WinMgr.BPBuyAdvanceWin);

    UserDataMgr.itemData.addItem(gamedef.Item.create({ item_id: ADVANCED_PASS, count: 1 }));
    claim();
    expect(rewardWin().advanceNode.active).toBe(false);
  });

  test('tells the adventure of its first card when it closes, once', () => {
    gain(GOLD, ADVENTURE_BOW, 6011003);
    const heard = hearEvents();
    rewardWin().onClose();
    rewardWin().onClose();
    expect(heard.calls).toEqual([[GameCore.NOTIFY_GET_ITEM_CLOSED, 1001]]);
  });
});

test('a reveal shows each hero without a trace of the last, and calls back once after it', () => {
  const closed = vi.fn();
  const win = WinMgr.showWin(WinMgr.NEWGET, WinMgr.None, [pack(ZEUS), pack(THOR)], new HandlerData(closed))!;
  const page = win.heroCardInfo;
  const texts = () => page.node.componentsBelow(Label).map(({ text }) => text);
  const { Atk, Hp } = HeroDataMgr.getHeroCard(1)!;
  const numbers = [`攻击力: ${Atk}`, `血量: ${Hp}`];
  expect(texts().slice(0, 5)).toEqual(['宙斯', ...numbers, '主动技能 神雷裁决', '被动技能 众神之王']);
  expect(page.attributeNodes.map(({ num }) => num)).toEqual([3, 2, 4]);
  expect(page.rareGlow.active).toBe(true);

  win.onClickNext();
  pass(3.1);
  expect([page.itemImg.resName, page.spellContainer.children.length]).toEqual(['hero_fullscreen/7', 2]);
  expect([page.rareGlow.active, page.bgLines1.opacity, win.jumpNode.children.length]).toEqual([false, 255, 2]);
  // THOR was the last page, so the first of these calls closes the window and the second meets one
  // already closing. The callback must still count one.
  win.onClickNext();
  win.onClickNext();
  pass(0.5);
  expect([WinMgr.hasPopup, closed.mock.calls.length]).toEqual([false, 1]);
});

test('a chest lists what it may hold, with ranges as they are written', () => {
  const { listCtrl } = WinMgr.showWin(WinMgr.ChestPreviewWin, WinMgr.None, 700001)!;
  const counts = listCtrl.items.map((row) => row.componentBelow(ItemComp)?.countLabel.text);
  // A fixed count is written as one number, a range with both its ends.
  expect(counts).toEqual(['500-1000', '10-20', '1-2', '2']);
});
