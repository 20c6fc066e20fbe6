/*
 * Checks the list of build cards against filters written anew over the card data, and the window
 * of a single card through its change from missing to owned to expired. Each test starts from a
 * fresh lobby, and server messages bring the new cards.
 */
import { beforeEach, expect, test } from 'vitest';
import { gamedef } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import type { BuildCardConf } from '#src/data/config/sheets/cards.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { enterLobby, mouse, nodeNamed, pass, receive, tap, useGame } from '#src/testing.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();
beforeEach(() => {
  enterLobby();
});

const isOwned = (id: number) => UserDataMgr.buildCardData.hasCard(id);
/**
 * Hidden cards are left out here as well, and the order of the data is kept, so the result can be
 * compared with the list as a whole.
 */
const cardsWhere = (fits: (card: BuildCardConf) => unknown) =>
  CardDataMgr.BuildCards.filter((card) => !card.HideInBook && fits(card)).map(({ Id }) => Id);
const views = () => nodeNamed('content', WinMgr.lastPopup).componentsBelow(BuildCardComp);
const listed = () => views().map(({ cardId }) => cardId);

test('cards are filtered by type, ability, quality and ownership, and a new one is listed at once', () => {
  WinMgr.showWin(WinMgr.ILLUSTRATEDBOOK, WinMgr.None, 3);
  pass(3);
  expect(listed()).toEqual(cardsWhere(({ Id }) => isOwned(Id)));

  // The list begins with owned cards, so this one can't be in it until the message arrives.
  const missing = cardsWhere(({ Id }) => !isOwned(Id))[0];
  receive('CNotifyUpdateBuildCard', { build_cards: [{ card_id: missing, count: 1 }] });
  pass(3);
  expect(listed()).toContain(missing);
  tap('查看新获得', 3);
  expect(listed()).toEqual([missing]);

  // The second tap on the same button switches the filter for new cards off again.
  tap('查看新获得', 3);
  tap('武器', 3);
  tap('tags');
  tap('恢复', 3);
  const typeOf = ({ TemplateId }: BuildCardConf) => CardDataMgr.GetCardTmplData(TemplateId)?.Type;
  // Type 5 and tag 1 are what the two taps chose. Ownership isn't asked for here.
  expect(listed()).toEqual(cardsWhere((card) => typeOf(card) === 5 && card.Tags?.includes(1)));
  // Also the views that have been used before.
  mouse.move(views()[0].node);
  // The tip comes after a delay, not with the move itself.
  pass(0.5);
  expect(!!TipsMgr.currentTip).toBe(true);
});

test("a card's window tells how long it is the player's, and offers what he lacks", () => {
  // The card must be missing and have a required item, or there would be nothing to compose.
  const [cardId] = cardsWhere(({ Id, ComposeReqItem }) => !isOwned(Id) && ComposeReqItem);
  WinMgr.showWin(WinMgr.BuildDetail, WinMgr.Hide, cardId);
  pass(1);
  const texts = () => textsOf(WinMgr.lastPopup);
  expect(texts()).toEqual(expect.arrayContaining([CardDataMgr.GetBuildCardData(cardId)?.Name, '合成']));

  // 90 seconds from now, which the window must show as 1 minute 30 without any time passing, as
  // the message alone redraws it.
  const card = gamedef.BuildCard.create({ card_id: cardId, count: 1, expire_time: GameCore.serverTimeStamp + 90 });
  receive('CNotifyUpdateBuildCard', { build_cards: [card] });
  expect(texts()).toContain('剩余时间：1分30秒');
  expect(texts()).not.toContain('合成');
  // Two seconds more than the 90, so that a tick surely falls after the end.
  pass(92);
  expect(texts().filter((text) => text.startsWith('剩余'))).toEqual([]);
});
