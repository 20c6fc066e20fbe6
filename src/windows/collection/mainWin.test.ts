/*
 * Plays through the collection window as a player would, in a lobby with a test server behind it.
 * Each test starts with the collection just opened, enters the heroes' category where it needs to,
 * and compares the cards found below the content node with what the hero table and the player's
 * data lead to. Changes come in as server messages or through a dropped session.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { HeroCardConf } from '#src/data/config/sheets/heroes.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import {
  doubleTap,
  enterLobby,
  isShown,
  nodeNamed,
  pass,
  receive,
  server,
  shownBelow,
  tap,
  useGame,
} from '#src/testing.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();
beforeEach(() => {
  enterLobby();
  tap('图鉴', 2);
});
afterEach(() => {
  // The flag is shared by the whole program and would otherwise carry over into the next test.
  GameCore.isDebug = false;
});

const window = () => WinMgr.getWin(WinMgr.ILLUSTRATEDBOOK);
const views = () => nodeNamed('content').componentsBelow(HeroItemComp);
const listed = () => views().map(({ heroId }) => heroId);
const isOwned = (id: number) => UserDataMgr.heroData.hasHero(id);
/** In the order of the table. */
const heroesWhere = (fits: (hero: HeroCardConf) => unknown) =>
  HeroDataMgr.heroCards.filter((hero) => !hero.HideInBook && fits(hero)).map(({ Id }) => Id);
/**
 * Gives undefined, not false, if the node has no child for the mark.
 */
const badge = (name: string) => nodeNamed(name).child('warning')?.active;

function choose(box: string, entry: string) {
  tap(box);
  tap(entry, 2);
}

test('the entry view counts what is owned, and only developers see the skins', () => {
  const entries = () =>
    shownBelow(nodeNamed('entries')).flatMap(({ name, x }) => (name.startsWith('category_') ? [x] : []));
  const { heroCount } = UserDataMgr.heroData;
  // The angle brackets pin both ends of the numbers: without them 3/14 would also be found in
  // 13/140.
  expect(textsOf(nodeNamed('category_1')).join()).toContain(`>${heroCount}/${heroesWhere(() => true).length}<`);
  // The entries' places tell their number: two stand at either side of the middle, and the skins'
  // entry makes three with one at 0.
  expect(entries()).toEqual([-350, 350]);
  tap('back');
  // The window is closed and shown again, because the entries are placed when it opens.
  GameCore.isDebug = true;
  WinMgr.showWin(WinMgr.ILLUSTRATEDBOOK, WinMgr.None);
  pass(1);
  expect(entries()).toEqual([-480, 0, 480]);
});

test("a double tap on the lobby's hero leads into no category", () => {
  tap('back', 1);
  // The first tap already leaves for the collection, so the second could land on an entry there.
  // That category_1 still shows proves the entry view stayed.
  doubleTap('heroCard', 1);
  expect(isShown('category_1')).toBe(true);
});

test('heroes are filtered by force, attribute, rarity and ownership', () => {
  tap('category_1', 2);
  // A category opens with the owned heroes chosen, before any filter is touched.
  expect(listed()).toEqual(heroesWhere(({ Id }) => isOwned(Id)));
  tap('未拥有', 2);
  expect(listed()).toEqual(heroesWhere(({ Id }) => !isOwned(Id)));
  // A second tap clears the box.
  tap('未拥有', 2);
  expect(listed()).toEqual(heroesWhere(() => true));
  tap('华夏', 2);
  expect(listed()).toEqual(heroesWhere(({ Force }) => Force === 3));
  choose('tags', '速度');
  // The filters add up: the force picked before still holds while the attribute is chosen.
  expect(listed()).toEqual(heroesWhere(({ Force, MainStat }) => Force === 3 && MainStat === 2));
  choose('qualities', '超稀有');
  tap('查看新获得', 2);
  // Nothing has been received in this test, so no hero is new and the list is empty.
  expect(listed()).toEqual([]);

  // Leaving the category and coming back resets the filters, so the owned heroes are listed again.
  tap('back');
  tap('category_1', 2);
  expect(listed()).toEqual(heroesWhere(({ Id }) => isOwned(Id)));
  // The first step back leads to the entry view, and only the second closes the window.
  tap('back');
  tap('back');
  expect(window()).toBeUndefined();
});

test('a new hero is marked until the player leaves the list in which he has seen him', () => {
  const hero_id = heroesWhere(({ Id, Force }) => !isOwned(Id) && Force)[0];
  tap('category_1', 2);
  // The time is in seconds: three days of 86,400 from the server's now, which the card shows as
  // 3天.
  receive('CNotifyUpdateHeroCard', { hero: [{ hero_id, expire_time: server.world.clock.now + 86_400 * 3 }] });
  pass(2);
  const view = () => views().find(({ heroId }) => heroId === hero_id)!;
  expect([view().isNew, view().newIcon.node.active, badge('全部'), textsOf(view().node)]).toEqual([
    true,
    true,
    true,
    expect.arrayContaining(['3天']),
  ]);
  // Going back to the entry view is what clears the new marks; the hero stays in the list, now as
  // an owned one.
  tap('back');
  tap('category_1', 2);
  expect([view().newIcon.node.active, badge('全部')]).toEqual([false, false]);
});

test('a hero whose card has been claimed marks the list no longer', () => {
  server.setHeroWins('normal', 20);
  tap('category_1', 2);
  // Looks at the hero's card and at the tab of his force, which must agree before and after the
  // claim.
  const marks = () =>
    ['hero_14', '华夏'].map((name) => artOf(nodeNamed(name)).some((path) => path.includes('warning')));
  expect(marks()).toEqual([true, true]);
  WebSocketMgr.instance.ReqQuestReward(322);
  pass(1);
  // Closes what may lie over the collection, so that its list is in front again when the marks are
  // read.
  WinMgr.closeAllToTarget(WinMgr.ILLUSTRATEDBOOK, false);
  pass(1);
  expect(marks()).toEqual([false, false]);
});

test('after a reconnect the list fills again, and the player is where he had scrolled to', () => {
  tap('category_1', 2);
  const { ctrl } = window()!.heroListView;
  ctrl.scrollToBottom();
  const place = ctrl.scrollView.getScrollOffset();
  server.world.account('normal').session?.drop();
  pass(8);
  expect(listed()).toEqual(heroesWhere(({ Id }) => isOwned(Id)));
  // The check that y is above 0 shows that the list had scrolled at all; otherwise equal offsets
  // would prove nothing.
  expect([place.y > 0, ctrl.scrollView.getScrollOffset()]).toEqual([true, place]);
});
