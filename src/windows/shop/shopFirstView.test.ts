/*
 * Drives the shop window through taps and hand-fed server replies, then checks what the player
 * would see: the words on the page, the requests sent, the window on top and the places of the
 * cards. Each case opens the shop itself, and those about an owned pack first sign in and set the
 * player's hero and cards through `takePack`. The helpers read the window anew at each call, so
 * they stay right after a press has redrawn it or the shop has been opened again.
 */
import { expect, test } from 'vitest';
import { host } from '#engine';
import { gamedef } from '#proto';
import { ShopDataMgr } from '#src/data/config/shopDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { ShopTagType } from '#src/shell/gameEnum.ts';
import { finger, nodeNamed, pass, receive, sent, server, signIn, tap, useGame } from '#src/testing.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { readPreset } from './presetDeck.ts';
import { buttonIn, openShop, sell, wordsIn } from './testing.ts';

useGame();

const [ZEUS, ATHENA] = [1, 167];
const good = (id = ZEUS) => ShopDataMgr.getShopDataById(id)!;
const content = () => WinMgr.getWin(WinMgr.SHOP)!.firstMain.node;
const words = () => wordsIn(content());

/** As if the player had it, but for so many cards. */
function takePack(missing = 0) {
  const { cards } = readPreset(good());
  UserDataMgr.heroData.addHeros([gamedef.HeroCard.create({ hero_id: 1 })], true);
  // Drops cards from the front: 0 keeps the whole deck, 1 leaves out the first card, and that is
  // enough for the pack to count as not yet owned.
  const owned = cards.slice(missing);
  UserDataMgr.buildCardData.clear();
  UserDataMgr.buildCardData.addBuildcards(
    owned.map((card_id) => gamedef.BuildCard.create({ card_id })),
    true,
  );
  return cards;
}

test('a bought pack makes its deck on one press, however often the button is pressed, and the window opens on its hero', () => {
  openShop();
  expect(words()).toEqual(expect.arrayContaining(['雷霆万钧', '1688', '16888']));
  tap('buy');
  tap('confirm');
  // The purchase may bring up windows over the shop, so they are closed one by one until the shop
  // is on top. The bound of 20 lets a window that won't go end in a failed expectation, not in an
  // endless loop.
  for (let open = 0; open < 20 && !WinMgr.isPopWin(WinMgr.SHOP); open++) {
    WinMgr.closeWin();
    pass(0.5);
  }
  expect([words().includes('使用'), words().includes('1688'), buttonIn(content())]).toEqual([true, false, true]);

  // The node is looked up once and tapped twice with no time between, so the second tap comes
  // before the deck can be answered. The expected array has one element, so a second request would
  // fail the test.
  const use = nodeNamed('buy');
  for (const _ of [1, 2]) finger.tap(use);
  pass(1);
  const deck = { name: '雷霆万钧', hero_id: 1, cards: readPreset(good()).cards };
  expect(sent('CReqCreateDeck')).toMatchObject([deck]);
  expect([WinMgr.lastPopupName, wordsIn(nodeNamed('deckHero'))]).toEqual([WinMgr.BUILDWIN, ['宙斯']]);
  // Back in the shop the deck exists already: the button must lead to it again while the number of
  // requests stays 1.
  tap('back');
  tap('buy');
  expect([WinMgr.lastPopupName, sent('CReqCreateDeck').length]).toEqual([WinMgr.BUILDWIN, 1]);
});

test.each([
  [0, '使用'],
  [1, '1688'],
])('who lacks %i of its cards is offered: %s', (missing, word) => {
  signIn();
  pass(2);
  takePack(missing);
  openShop();
  expect(words()).toContain(word);
});

test('a refused deck leaves the button to be pressed again', () => {
  signIn();
  pass(2);
  takePack();
  openShop();
  // The automatic reply is held back so that the test can give its own: first a refusal, which
  // must leave the shop on top, then a success. Two presses thus make two requests.
  server.silent.add('CRespCreateDeck');
  tap('buy');
  receive('CRespCreateDeck', { error_code: 10200 });
  expect(WinMgr.isPopWin(WinMgr.SHOP)).toBe(true);
  tap('buy');
  receive('CRespCreateDeck');
  expect([sent('CReqCreateDeck').length, WinMgr.isPopWin(WinMgr.BUILDWIN)]).toEqual([2, true]);
});

test('the arrows go round; a good without art, discount or a neighbour is shown without them', () => {
  openShop();
  // With two goods the index runs 0, 1, 0, 1: the second "next" wraps to the first good and "prev"
  // wraps back to the last. The good is told by its name, the word of four characters that isn't
  // the fixed caption.
  const names = ['next', 'next', 'prev'].map((arrow) => {
    tap(arrow);
    return words().find((word) => word.length === 4 && word !== '预置卡组');
  });
  expect(names).toEqual(['智者不斗', '雷霆万钧', '智者不斗']);

  const { ItemPack, Name } = good(ATHENA);
  sell({ ClientTags: [ShopTagType.first], ItemPack, Name, Price: 50 });
  openShop();
  const badge = WinMgr.getWin(WinMgr.SHOP)!.firstMain.node.find('pages/shopRecommendPageView/sale/discount');
  expect([words(), badge?.active]).toEqual([expect.arrayContaining(['智者不斗', '50']), false]);
  expect(content().child('turning')?.active).toBe(false);
});

test.each([
  ['phone', 'cardInfo'],
  ['desktop', 'shopWin'],
] as const)('on a %s the opened fan shows all cards, and a tap on one leads to: %s', (profile, name) => {
  host.profile = profile;
  openShop();
  // Position and angle are rounded, so tiny differences of the animation don't matter and the
  // closed fan can be compared exactly at the end.
  const cards = () =>
    nodeNamed('fan')
      .componentsBelow(BuildCardComp)
      .map(({ node }) => [Math.round(node.x), Math.round(node.y), Math.round(node.angle)]);
  const closed = cards();
  expect([closed[0], closed[7]]).toEqual([
    [-19, -16, 15],
    [37, -16, 15],
  ]);
  tap('open', 1.2);
  expect([cards()[7], cards()[0]]).toEqual([
    [-413, 385, 0],
    [49, 175, 0],
  ]);
  finger.tap(nodeNamed('fan').componentsBelow(BuildCardComp)[0].node);
  pass(0.5);
  expect(WinMgr.lastPopup?.name).toBe(name);
  // On a phone the card's own window lies over the shop and must go before the fan can be folded;
  // on a desktop the shop is still on top.
  if (profile === 'phone') WinMgr.closeWin();
  tap('open', 1);
  expect(cards()).toEqual(closed);
});
