/*
 * Plays through the hero and skin books as a player would, by taps on named nodes and by messages
 * from the simulated server. The texts, popups and requests that result are then checked. Time
 * moves on only by pass or by the seconds given to tap, so a test can also act while an animation
 * is still running.
 */
import { expect, test } from 'vitest';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { enterLobby, finger, mouse, nodeNamed, pass, receive, sent, server, tap, useGame } from '#src/testing.ts';
import { plainTextsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { HeroBookInfoItem } from './heroBookInfoItem.ts';
import { HeroBookItem } from './heroBookItem.ts';

useGame();

const texts = () => plainTextsOf(WinMgr.lastPopup);

function enter(account = 'normal') {
  enterLobby(account);
  return server.world.account(account).data;
}
function open(...[path, ...args]: Parameters<typeof WinMgr.showWin>) {
  WinMgr.showWin(path, ...args);
  pass(3);
}

test('both books open from their covers, and lead back', () => {
  enter();
  open(WinMgr.BOOKWIN, WinMgr.None);
  // The hover handler of the cover runs before the tap, so both are covered.
  mouse.move(nodeNamed('神灵收藏册', WinMgr.lastPopup));
  tap('神灵收藏册', 2);
  expect(WinMgr.lastPopup?.name).toBe('heroBookWin');
  tap('back', 1);
  tap('皮肤收藏册', 2);
  expect(WinMgr.lastPopup?.name).toBe('skinBookWin');
});

test('a book that is just being opened stays closed when the player leaves', () => {
  enter();
  open(WinMgr.HEROBOOKWIN, WinMgr.None);
  tap('heroBookItem', 0.4);
  // Only 0.4 seconds have gone by, so the sky's exit clip still runs and its handler has yet to
  // open the book. Closing has to drop that handler.
  tap('back', 2);
  expect(WinMgr.hasPopup).toBe(false);
});

test('full books are joined in the order in which they were filled', () => {
  const data = enter('rich');
  const books = [3, 1, 2];
  for (const hero of data.heros) {
    // A hero's place in books gives his time: those of book 3 get 1000, of book 1 1010 and of book
    // 2 1020. A hero in none of them has place -1 and gets 990.
    const place = books.findIndex((id) => HeroDataMgr.getHeroCollectionData(id)?.HeroIds?.includes(hero.hero_id));
    hero.create_time = 1000 + place * 10;
  }
  data.heros = data.heros.filter(({ hero_id }) => hero_id !== 4);
  receive('CNotifyDeleteHeroCard', { hero_id: [4] });
  receive('CNotifyUpdateHeroCard', { hero: data.heros });
  // The lines are drawn when the window is shown, so it has to open anew after the times have
  // changed.
  WinMgr.clear();
  open(WinMgr.HEROBOOKWIN, WinMgr.None);
  const sky = nodeNamed('sky', WinMgr.lastPopup);
  const places = sky.componentsBelow(HeroBookItem).map(({ bookId, node: { x, y } }) => [bookId, x, y]);
  const lines = sky.children.filter(({ name }) => name === 'line').reverse();
  // A line lies where its first sign lies. Three signs in the order 3, 1, 2 thus give two lines,
  // which begin at 3 and at 1.
  const begins = lines.map(({ x, y }) => places.find((place) => place[1] === x && place[2] === y)?.[0]);
  expect(begins).toEqual([3, 1]);
});

test("a book's window follows its carousel, shows a missing hero's own numbers, and pays once", () => {
  const data = enter('rich');
  data.heros = data.heros.filter(({ hero_id }) => hero_id !== 16);
  receive('CNotifyDeleteHeroCard', { hero_id: [16] });
  open(WinMgr.HEROBOOKINFOWIN, WinMgr.Hide, 3);
  expect(texts()).toContain('日月同辉');
  const icons = nodeNamed('carousel', WinMgr.lastPopup).componentsBelow(HeroBookInfoItem);
  finger.tap(icons.find(({ selected, node }) => !selected && node.active)!.node);
  pass(1);
  const hero = HeroDataMgr.getHeroCard(16)!;
  expect(texts()).toEqual(expect.arrayContaining([hero.Name, `血量: ${hero.Hp}`]));

  open(WinMgr.HEROBOOKINFOWIN, WinMgr.Hide, 1);
  // No time passes between the two taps, so the second comes before any answer and must not send
  // another request.
  for (const _ of [1, 2]) finger.tap(nodeNamed('rewardItem', WinMgr.lastPopup));
  pass(1);
  expect(sent('CReqQuestReward')).toMatchObject([{ quest_id: 301 }]);
});

test('a set of skins opens in the same window, and each skin in its own', () => {
  enter();
  open(WinMgr.SKINBOOKWIN, WinMgr.None);
  tap('skinBookItem', 1);
  expect(texts()).toContain('浮世假面');
  tap('skinBookInfoItem', 1);
  expect(WinMgr.lastPopup?.name).toBe('bookSkinDetailInfoWin');
  expect(texts()).toContain('浮世假面');
  tap('back', 1);
  // The first back closed the skin's own window; this one leads from the set to the page, within
  // the same window.
  tap('back', 1);
  expect(texts()).toContain('皮肤收藏册');
  tap('back', 1);
  expect(WinMgr.hasPopup).toBe(false);
});
