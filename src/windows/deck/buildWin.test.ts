/*
 * Checks the deck window, renaming and recommendations by playing them: a test opens the window
 * through openDecks, taps nodes by name, and compares tabs, cards, toasts and the messages sent.
 * receive hands the client a server message, and pass lets time run for work that is delayed.
 * Where a test changes the account's data directly, it then has to send the matching notice, or
 * drop the connection, before the client can know of it.
 */
import { describe, expect, test } from 'vitest';
import { EditBox } from '#engine';
import { gameconf } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ItemDataMgr } from '#src/data/config/itemDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import {
  canPress,
  hearEvents,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  tap,
  tapTwice,
  toasts,
  useGame,
  write,
} from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { BuildHeroComp } from './buildHeroComp.ts';
import { allNamed, cardsIn, MONKEY, openDecks, tapNth, windowOnTop } from './testing.ts';

useGame();

const [ZEUS, SPEAKER] = [1, 10011];
const { CURTDiamond } = gameconf.CurrencyType;
/**
 * This and the readers below are functions because rows and tabs are rebuilt during a test; a
 * stored result would describe the old ones.
 */
const win = () => WinMgr.getWin(WinMgr.BUILDWIN)!;
const heroItems = () => win().node.componentsBelow(BuildHeroComp);
/**
 * The tab for adding a deck has no text and is written as '+'.
 */
const tabs = () => allNamed('deckTab').map((tab) => textsOf(tab)[0] ?? '+');
/**
 * Takes the numbers out of the label as [used, all]: a text with 3 and 10 in it gives [3, 10].
 */
const slots = () => win().slotLabel.text?.match(/\d+/g)?.map(Number);
const recommended = (index: number) => CardDataMgr.getHeroRecommendDecks(MONKEY)![index];

function useUpSlots({ data }: ReturnType<typeof openDecks>) {
  // The limit is lowered to the number of decks held, so that no slot is free, and the notice
  // tells the client.
  data.deck_data.max_deck_count = data.deck_data.decks.length;
  receive('CNotifyDeckMaxCount', data.deck_data);
}

describe('the deck window', () => {
  test('begins with the common deck, which can only be edited, and tells the room when it closes', () => {
    const { data } = openDecks(0);
    expect([tabs(), cardsIn('cards')]).toEqual([['通用卡组'], data.deck_data.decks[0].cards]);
    expect([allNamed('delete'), allNamed('recommend'), canPress('rename')]).toEqual([[], [], false]);
    // Listening starts just before the window closes, so events from its opening don't count.
    const heard = hearEvents();
    tap('back');
    expect([heard.names.includes('UPDATE_TABLE_DESKINFO'), WinMgr.hasPopup]).toEqual([true, false]);
  });

  test('filters by force, puts own heroes first, and finds a target once the list shows him', () => {
    const lacking = 6;
    const { data } = openDecks(lacking);
    data.heros = data.heros.filter((hero) => hero.hero_id !== lacking);
    // The hero was the target at opening and is now taken away, which leaves him out of a list of
    // own heroes.
    receive('CNotifyDeleteHeroCard', { hero_id: [lacking] });
    const force = HeroDataMgr.getHeroCard(lacking)?.Force;
    tap(`force_${force}`);
    // Nobody is selected, so the edit button does nothing and the deck window stays on top.
    expect(heroItems().some((item) => item.selected)).toBe(false);
    tap('edit');
    expect(windowOnTop()).toBe('buildWin');

    // With everyone listed, the filter looks for the target of the opening again and finds him
    // this time.
    tap('全部');
    const [common, ...heroes] = heroItems();
    const owned = heroes.map(({ heroId }) => UserDataMgr.heroData.hasHero(heroId));
    // Sorted as text, false comes before true; reversed, the owned heroes come first. The equality
    // holds only if no lacking hero stands before an owned one.
    expect([common.heroId, owned]).toEqual([0, owned.toSorted().reverse()]);
    expect(heroes.every(({ heroId }) => HeroDataMgr.getHeroCard(heroId)?.Force === force)).toBe(true);
    expect(heroes.find((item) => item.selected)).toMatchObject({
      heroId: lacking,
      heroImg: { sprite: { grey: true } },
    });
  });

  test("lists heroes as long as their trial or the gods' token lasts, and stays as it is when other things go", () => {
    openDecks(ZEUS);
    const isListed = () => heroItems().some(({ heroId }) => heroId === ZEUS);
    expect([isListed(), heroItems().length]).toEqual([true, 22]);
    // Three days in seconds, which outlasts the trial: the list goes from 22 rows to 21, the
    // common deck included.
    server.world.clock.advance(3 * 86_400);
    pass(0.5);
    expect([isListed(), heroItems().length]).toEqual([false, 21]);

    win().clickAll();
    pass(0.5);
    const [first] = heroItems();
    receive('CNotifyDeleteItem', { item_id: [SPEAKER] });
    // The very same row object proves that losing an unrelated item did not rebuild the list.
    expect([heroItems()[0] === first, first.godsTokenFree]).toEqual([true, false]);
    receive('CNotifyUpdateItem', { items: [{ item_id: ItemDataMgr.GODSTOKENFREE, count: 1 }] });
    pass(0.5);
    expect(heroItems().some(({ godsTokenFree }) => godsTokenFree)).toBe(true);
  });

  test('a double tap makes one deck, which opens in the editor unsaid, and can be deleted', () => {
    openDecks();
    // The counts before the change, against which the later ones are measured.
    const [used, all] = slots()!;
    tapNth('deckTab', -1);
    tapTwice('edit');
    // One message for two taps: the second finds the first request still under way.
    expect(sent('CReqCreateDeck')).toMatchObject([{ name: '卡组2', hero_id: MONKEY, cards: [] }]);
    receive('CRespCreateDeck');
    expect([windowOnTop(), toasts()]).toEqual(['editBuildWin', []]);
    tap('back');
    tap('cancel', 1);
    // Leaving the editor keeps the deck, though it is empty: one more slot is used, and its eight
    // places all offer a plus.
    expect([tabs().slice(1), slots(), allNamed('plus').length]).toEqual([['卡组2', '+'], [used + 1, all], 8]);
    expect(textsOf(nodeNamed(`hero_${MONKEY}`))).toContain('2');

    tap('delete');
    tapTwice('confirm');
    // Two taps on the confirmation give one toast. One deck and the add tab remain, and the slot
    // is free again.
    expect([toasts(), tabs().length, slots(), cardsIn('cards').length]).toEqual([['删除卡组成功'], 2, [used, all], 8]);

    tapNth('deckTab', -1);
    tap('edit');
    tap('back');
    tap('cancel', 1);
    tapNth('deckTab', 0);
    tap('delete');
    tap('confirm');
    tapNth('deckTab', -1);
    // After the first deck is gone, the hero still has 卡组2. Counting decks would give 1 + 1 = 2
    // and repeat that name, so 3 is expected.
    expect(win().panel.deckLabel.text).toBe('卡组3');
  });

  test('without a free slot the add tab sells one, once, and quietly', () => {
    const account = openDecks();
    useUpSlots(account);
    const [used] = slots()!;
    const diamonds = account.data.user.currency[CURTDiamond];
    tapNth('deckTab', -1);
    tapTwice('confirm');
    // Both taps together bought one slot and cost 100 diamonds once, and no toast or editor came
    // up by itself.
    expect([slots(), windowOnTop()]).toEqual([[used, used + 1], 'buildWin']);
    expect(GameCore.myUserData?.getCurrencyByType(CURTDiamond)).toBe(diamonds - 100);
    tap('edit');
    expect(windowOnTop()).toBe('editBuildWin');
  });

  // In the first case 99 diamonds are one short of the price of 100. In the second the money
  // suffices, but the number of purchases has reached the limit.
  test.each([
    ['您的钻石不足，无法解锁', 99, 0],
    ['您的卡槽已达到目前最大数量，无法继续解锁', 100, 53],
  ])('or says "%s"', (toast, diamonds, buy_count) => {
    const account = openDecks();
    useUpSlots(account);
    account.data.user.currency[CURTDiamond] = diamonds;
    receive('CNotifyUpdateUserBaseInfo', { user_info: account.data.user });
    receive('CNotifyShopItemBuyLimit', { limit_datas: [{ data: { shop_item_id: 106, buy_count } }] });
    tapNth('deckTab', -1);
    tapNth('plus', 0);
    // The add tab and the empty place both lead to the offer, so the last toast is compared, and
    // no deck may have been requested.
    expect([toasts().at(-1), windowOnTop(), sent('CReqCreateDeck')]).toEqual([toast, 'buildWin', []]);
  });

  test('after a reconnect it shows what the server has, on the same hero', () => {
    const { data, session } = openDecks(0);
    win().heroes.ctrl.scrollToItem(heroItems().find((item) => item.heroId === MONKEY)!.node);
    tap(`hero_${MONKEY}`);
    const deck = data.deck_data.decks.find((held) => held.hero_id === MONKEY)!;
    // The server's deck changes without a notice, so the new name and card can reach the window
    // only through the reconnect.
    Object.assign(deck, { name: '别处', cards: [999999] });
    session?.drop();
    pass(7);
    expect([tabs(), cardsIn('cards')]).toEqual([['别处', '+'], [999999]]);
  });
});

describe('renaming', () => {
  test('takes no blank name, outlives a refusal, and shows the name as typed', () => {
    openDecks();
    tap('rename');
    write('name', '  ');
    expect(canPress('confirm')).toBe(false);
    write('name', ' <b>甲 ');
    // The first attempt is refused; the box must still hold the text with its blanks.
    server.answerNext('CReqChangeDeckName', 10153);
    tap('confirm');
    expect(nodeNamed('name').component(EditBox)?.text).toBe(' <b>甲 ');
    tapTwice('confirm');
    // Two messages for three taps: the refused one, and one for the double tap. The tab then shows
    // the name without outer blanks, and the tag as plain text.
    expect([sent('CReqChangeDeckName').length, toasts().at(-1), windowOnTop()]).toEqual([2, '改名成功!', 'buildWin']);
    expect([tabs()[0], win().panel.deckLabel.text]).toEqual(['<b>甲', '<b>甲']);
  });

  test('waits as long as the server has said', () => {
    openDecks();
    tap('rename');
    // Half a second later somewhat less than 60 seconds are left, hence the two digits in the
    // toast.
    receive('CRespChangeDeckName', { next_change_time: GameCore.serverTimeStamp + 60 });
    pass(0.5);
    tap('rename');
    write('name', '甲');
    tap('confirm');
    expect([toasts().at(-1), sent('CReqChangeDeckName')]).toEqual([
      expect.stringMatching(/^操作太频繁请等待！\d\ds$/),
      [],
    ]);
  });
});

describe('recommendations', () => {
  const open = (account?: string) => {
    const held = openDecks(MONKEY, account);
    tap('recommend', 1.5);
    return held;
  };

  test('a whole one becomes a deck; one that lacks a card opens the editor, with the banner', () => {
    open();
    tapTwice(allNamed('use')[0]);
    expect([windowOnTop(), tabs().slice(1), cardsIn('cards')]).toEqual([
      'buildWin',
      ['齐天连击', '+'],
      recommended(0).CardIds,
    ]);
    tap('recommend', 1.5);
    tapNth('use', 1, 1);
    // The second recommendation lacks its first card, so the deck is made from the rest and, being
    // incomplete, opens in the editor.
    expect([windowOnTop(), cardsIn('places')]).toEqual(['editBuildWin', recommended(1).CardIds?.slice(1)]);
    expect(nodeNamed('banner').activeInTree).toBe(true);
  });

  test('the next match offers the new deck first', () => {
    open();
    tapNth('use', 0, 1);
    // Recording starts after the deck is made, so the frames belong to the match.
    const frames = server.record();
    server.startBattle('normal', 3);
    pass(5);
    expect(frames.find(({ name }) => name === 'CAskSelectHero')?.message).toMatchObject({
      heroes: { 0: { id: MONKEY } },
      decks: expect.arrayContaining([expect.objectContaining({ name: '齐天连击' })]),
    });
  });

  test("each of a hero's decks has a name of its own; the sixth is refused, and the window stays", () => {
    open('rich');
    // Four decks are added to the one at the start, which makes five. Equal names get a number
    // from the second on.
    for (let made = 1; made < 5; made++) {
      tapNth('use', 0, 1);
      if (made === 4) expect(tabs()).toEqual(['卡组1', '齐天连击', '齐天连击2', '齐天连击3', '齐天连击4']);
      tap('recommend', 1.5);
    }
    tapNth('use', 0, 1);
    expect([toasts(), windowOnTop()]).toEqual([['该神灵的卡组栏位已满'], 'buildRecommendWin']);
  });

  test('needs a slot and a card', () => {
    const account = open();
    // Without a single card of the first recommendation there is nothing to build from, even with
    // a free slot.
    receive('CNotifyDeleteBuildCard', { build_card_id: recommended(0).CardIds });
    tapNth('use', 0);
    expect(toasts()).toEqual(['您暂未拥有推荐卡组里的构筑卡']);
    // Now the slot is missing: the purchase is offered and no deck is requested.
    useUpSlots(account);
    tapNth('use', 1);
    expect([windowOnTop(), sent('CReqCreateDeck')]).toEqual(['confirmWin', []]);
  });

  test('the rows below follow a reason that closes and opens', () => {
    open();
    const rows = () => allNamed('buildRecommonItem').map(({ y, height }) => ({ y, height }));
    const before = rows();
    // Row 0 has a reason and row 2 has none, so their difference in height is what the reason
    // takes up. Closing it raises the two rows below by that amount.
    const reason = before[0].height - before[2].height;
    expect([reason > 0, allNamed('reasonToggle').length]).toEqual([true, 2]);
    tapNth('reasonToggle', 0);
    expect(rows().map(({ y }) => y)).toEqual([before[0].y, before[1].y + reason, before[2].y + reason]);
    tapNth('reasonToggle', 0);
    expect(rows()).toEqual(before);
  });
});
