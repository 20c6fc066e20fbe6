/*
 * Drives the view of the books through the detail windows of skins and heroes, the way a player
 * would reach it. The tests cover turning pages and marking the touched skin, composing a missing
 * hero, and claiming the chest of a full book. The helpers look the view and its members up again
 * at each call, so they still hold after a page has been turned or a popup closed.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { gamedef } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { enterLobby, finger, nodeNamed, pass, receive, sent, shownBelow, tap, useGame } from '#src/testing.ts';
import { RewardItemComp } from '#src/ui/items/rewardItemComp.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { CollectionHeroComp } from './collectionHeroComp.ts';
import { CollectionView } from './collectionView.ts';

useGame();
beforeEach(() => {
  // The tab of the books is for developers, so the flag has to be up before a window is opened.
  GameCore.isDebug = true;
  enterLobby();
});
afterEach(() => {
  GameCore.isDebug = false;
});

const view = () => nodeNamed('collectionView').component(CollectionView)!;
const members = () => view().node.componentsBelow(CollectionHeroComp);
/** What stands below a member's card. */
const waysTo = (member: CollectionHeroComp) => textsOf(member.node).filter((text) => /^合成|途径/.test(text));
/**
 * Asks for a visible node of that name below the view, so a node that is merely inactive counts as
 * absent.
 */
const isShown = (name: string) => shownBelow(view().node).some((node) => node.name === name);

test('a skin in three books turns their pages, and its window shows the skin that is touched', () => {
  WinMgr.showWin(WinMgr.SkinDetail, WinMgr.None, 1404);
  pass(1);
  tap('收藏册', 1);
  // Title, skins in order, and whether the arrows back and forward are seen.
  const page = () => [view().collectionName.text, members().map((m) => m.skinId), isShown('prev'), isShown('next')];
  const books = [1, 2, 3].map((id) => HeroDataMgr.getSkinCollectionData(id)!);
  expect(page()).toEqual([books[0].Name, books[0].SkinIds, false, true]);
  // Nobody owns this skin yet, so its hint opens a popup with the text from the skin's data.
  members()[0].getLabelClick();
  pass(0.5);
  expect(textsOf(WinMgr.lastPopup).join()).toContain(HeroDataMgr.getHeroSkinData(books[0].SkinIds![0])?.HowToGet);
  tap('confirm');

  // Pieces come and go: one of these skins takes most of them.
  const canMake = () => members().map(({ btnCompose }) => btnCompose.node.active && btnCompose.interactable);
  // Of the five skins two can be paid for at the start; the others have no button or one that
  // can't be pressed.
  expect(canMake()).toEqual([false, false, true, true, false]);
  receive('CNotifyUpdateItem', { items: [{ item_id: GameCore.skinItemId, count: 400 }] });
  // With 400 pieces left the third skin is still within reach and the fourth no longer is, without
  // the page being opened again.
  expect(canMake()).toEqual([false, false, true, false, false]);

  tap('next');
  expect(page()).toEqual([books[1].Name, books[1].SkinIds, true, true]);
  tap('next');
  expect(page()).toEqual([books[2].Name, books[2].SkinIds, true, false]);

  // A touch on the card has to move both the mark in the book and the picture of the window to
  // skin 1301.
  finger.tap(members()[2].card);
  pass(0.5);
  const marked = () => members().flatMap(({ selected, skinId }) => (selected ? skinId : []));
  const shown = () => [textsOf(nodeNamed('heading'))[0], artOf(nodeNamed('scene'))[0].split('/').at(-1)];
  const touched = [HeroDataMgr.getHeroSkinData(1301)?.Name, '1301'];
  expect([marked(), shown()]).toEqual([[1301], touched]);
  // News of a skin other than the chosen one mustn't move the mark or the picture.
  receive('CNotifyUpdateSkin', { skins: [{ skin_id: 402 }] });
  expect([marked(), shown()]).toEqual([[1301], touched]);
  // The skin panel has kept its own choice, and the book follows it.
  tap('信息');
  tap('收藏册', 1);
  expect([marked(), shown()[1]]).toEqual([[1404], '1404']);
});

test('a hero in one book; who is missing or on trial can be made, and a touched hero has the window', () => {
  const { heroData, itemData } = UserDataMgr;
  const [own, onTrial, missing] = HeroDataMgr.getHeroCollectionData(2)!.HeroIds!;
  // Makes sure that he is missing, whatever the account held before.
  heroData.deleteHero([missing]);
  // Any expire_time but 0 makes a trial; this one is the largest signed 32-bit number, so it
  // doesn't run out during the test.
  const heroes = [{ hero_id: own }, { hero_id: onTrial, expire_time: 2 ** 31 - 1 }];
  heroData.addHeros(heroes.map(gamedef.HeroCard.create), true);
  const [{ Id, Count }] = HeroDataMgr.getHeroComposeItemPack(missing)!;
  itemData.setItems([gamedef.Item.create({ item_id: Id, count: Count })]);
  WinMgr.showWin(WinMgr.HeroDetail, WinMgr.None, own);
  pass(1);
  tap('收藏册', 1);
  // The hero on trial counts as owned, hence 2 of 3. A single book needs neither arrows nor pages.
  expect([view().collectionLabel.text, isShown('next'), isShown('pages')]).toEqual(['收藏英雄 2/3', false, false]);
  // The one held for good offers nothing, while trial and missing both offer to compose.
  expect(members().map(waysTo)).toEqual([[], ['合成'], ['合成']]);

  // Two taps ask twice, but only one request leaves.
  for (const _ of [1, 2]) members()[2].composeClick();
  for (const _ of [1, 2]) tap('confirm', 1);
  // The array has to match in length too, so a second request would fail here.
  expect(sent('CReqComposeHeroCard')).toMatchObject([{ hero_id: missing }]);

  WinMgr.closeAllToTarget(WinMgr.HeroDetail, false);
  pass(1);
  finger.tap(members()[1].card);
  pass(1);
  expect(artOf(nodeNamed('scene'))[0]).toBe(`resruntime/hero_fullscreen/${onTrial}`);
});

test("the reward of a full book is claimed from its chest, which takes the tab's mark with it", () => {
  WinMgr.showWin(WinMgr.HeroDetail, WinMgr.None, 14);
  pass(1);
  tap('收藏册', 1);
  const isMarked = () => artOf(nodeNamed('收藏册')).some((path) => path.includes('warning'));
  // The quest is read from the chest itself, before it is claimed, to ask the player's data about
  // the same one.
  const { questId } = view().node.componentBelow(RewardItemComp)!;
  // Both must hold beforehand, or the missing mark at the end would prove nothing.
  expect([isMarked(), UserDataMgr.questData.questIsComplete(questId)]).toEqual([true, true]);
  finger.tap(nodeNamed('rewardItem'));
  pass(1);
  WinMgr.closeAllToTarget(WinMgr.HeroDetail, false);
  pass(1);
  expect([isMarked(), view().node.componentBelow(RewardItemComp)?.bg_rewarded.active]).toEqual([false, true]);
});
