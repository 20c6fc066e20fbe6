/*
 * Plays composing through from tap to reply, with a fresh sign-in and an empty scene for each
 * test. offerCard puts a control on screen, and compose taps and agrees but returns while the
 * request is still open. Tests can therefore interfere at that point, before pass(0.5) lets the
 * reply arrive.
 */
import { beforeEach, expect, test } from 'vitest';
import { Compose } from '#kit';
import { gameconf } from '#proto';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { enter, finger, hearEvents, nodeNamed, pass, receive, sent, server, signIn, toasts } from '#src/testing.ts';
import { show, textsOf, useBareScene } from '../testing.tsx';
import { WinMgr } from '../window/winMgr.ts';
import { ComposeViewComp } from './composeViewComp.ts';

useBareScene();
beforeEach(() => {
  signIn();
  enter('bare');
});

/**
 * All cost the same, so the first test can tell what the neighbour must show after one purchase.
 */
const legendary = () => CardDataMgr.BuildCards.filter((card) => card.ComposeReqItem?.[0].Count === 1800);

function offerCard(id: number, x = 0) {
  const view = show(<Compose x={x} y={-380} />, ComposeViewComp);
  view.showBuildcardCompose(id);
  pass(0.1);
  return view;
}
/** Taps the button and agrees, without waiting for the answer. */
function compose(view: ComposeViewComp) {
  finger.tap(view.btn.node);
  pass(0.5);
  const agree = nodeNamed('confirm', WinMgr.lastPopup);
  // The second tap checks that agreeing twice doesn't send twice.
  finger.tap(agree);
  finger.tap(agree);
}

test('a card is composed once and presented once, and only by the control that asked', () => {
  const [card, other] = legendary();
  const [view, neighbour] = [offerCard(card.Id), offerCard(other.Id, 400)];
  const events = hearEvents();
  compose(view);
  // The request is still open here, so this click must come to nothing.
  view.clickCompose();
  pass(0.5);

  expect(sent('CReqComposeBuildCard')).toMatchObject([{ card_id: card.Id }]);
  expect(toasts()).toEqual([`${card.Name}合成成功`]);
  expect(events.names.filter((name) => name === GameCore.GET_ITEM)).toHaveLength(1);
  expect([view.node.active, neighbour.node.active]).toEqual([false, true]);
  // The neighbour didn't ask, yet its price follows the shared stock: 2200 are left after 1800
  // were spent, out of 4000.
  expect(textsOf(neighbour.priceView.node)[0]).toMatch(/>2200<.*\/1800/);
});

test('the answer names what was asked for, though the control shows another thing by then', () => {
  const [card, other] = legendary();
  const view = offerCard(card.Id);
  compose(view);
  // The holder moves on before the reply, so shown and asked now differ.
  view.showBuildcardCompose(other.Id);
  pass(0.5);
  expect(toasts()).toEqual([`${card.Name}合成成功`]);
  expect(view.node.active).toBe(true);
});

test('after a refusal a hero can be asked for again; hiding the control is then left to its holder', () => {
  const hero = HeroDataMgr.heroCards.find(
    ({ Id, ComposeReqItem }) => ComposeReqItem && !UserDataMgr.heroData.getHeroById(Id),
  )!;
  const view = show(<Compose />, ComposeViewComp);
  view.category = gameconf.RecruitCategoryType.RCTHero;
  view.showHeroCompose(hero.Id);
  expect(textsOf(view.btn.node)).toEqual(['合成神灵']);
  // Only the next request is refused; the second compose below must get through, which shows that
  // the refusal has freed the control.
  server.answerNext('CReqComposeHeroCard', 10719);
  compose(view);
  pass(0.5);
  expect(toasts().at(-1)).toBe(`${hero.Name}合成失败，失败原因:10719`);

  compose(view);
  pass(0.5);
  expect(UserDataMgr.heroData.getHeroById(hero.Id)).toBeDefined();
  // Only build cards hide their control on success.
  expect(view.node.active).toBe(true);
});

test('the button is usable from exactly the cost on, and a thing without a cost hides the control', () => {
  const view = offerCard(legendary()[0].Id);
  // Each count arrives as a server notice, and the button must have followed by the time receive
  // returns.
  const usable = [1799, 1800].map((count) => {
    receive('CNotifyUpdateItem', { items: [{ item_id: GameCore.buildItemId, count }] });
    return view.btn.interactable;
  });
  expect(usable).toEqual([false, true]);
  view.showSkinCompose(HeroDataMgr.heroSkins.find((skin) => !skin.ComposeReqItem)!.Id);
  expect(view.node.active).toBe(false);
});
