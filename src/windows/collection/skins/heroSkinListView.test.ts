/*
 * Tests the list of skins in the collection, with one row for each hero. The expected rows are
 * worked out from the tables in the same shape as those read from the screen, a name followed by
 * skin ids, so that both order and content are compared. The second test follows the marks on the
 * tabs through server messages.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import type { HeroSkinConf } from '#src/data/config/sheets/hero_skin.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { enterLobby, nodeNamed, pass, receive, server, tap, useGame } from '#src/testing.ts';
import { HeroSkinComp } from '#src/ui/heroes/heroSkinComp.ts';
import { artOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { SkinListItem } from './skinListItem.ts';

useGame();
beforeEach(() => {
  // Set before the collection opens, because the skins' category is shown to developers only.
  GameCore.isDebug = true;
  enterLobby();
  WinMgr.showWin(WinMgr.ILLUSTRATEDBOOK, WinMgr.None);
  pass(1);
  tap('category_2', 2);
});
afterEach(() => {
  GameCore.isDebug = false;
});

const list = () => WinMgr.getWin(WinMgr.ILLUSTRATEDBOOK)!.heroSkinListView.ctrl;
const skinsIn = (node = nodeNamed('content')) => node.componentsBelow(HeroSkinComp).map(({ skinId }) => skinId);
/** The skins of each row, also of those that the player has yet to scroll to. */
function rows() {
  const all = list().items.flatMap((node) => node.component(SkinListItem) ?? []);
  // Tells each row that it is in view, so that those further down fill in their skins too.
  for (const row of all) row.isInViewRect(true);
  return all.map(({ heroName, node }) => [heroName.text, ...skinsIn(node)]);
}
/** By heroes in their order, each with his skins in the order of the table. */
const rowsWhere = (fits: (skin: HeroSkinConf, force?: number) => unknown) =>
  HeroDataMgr.heroCards.flatMap(({ Id, Name, Force }) => {
    const skins = HeroDataMgr.heroSkins.filter((skin) => skin.HeroId === Id && fits(skin, Force));
    // A hero with no fitting skin gives an empty array, which flatMap drops, so he has no row.
    return skins.length ? [[Name, ...skins.map((skin) => skin.Id)]] : [];
  });
const isOwn = ({ Id }: HeroSkinConf) => UserDataMgr.skinData.isOwnSkin(Id);
const badge = (tab: string) =>
  artOf(nodeNamed(tab))
    .map((path) => path.split('/').at(-1))
    .find((name) => name?.startsWith('icon_'));

test('skins are listed by hero, and filtered by force, quality and ownership; those just released have a tab', () => {
  expect(skinsIn()).toEqual(HeroDataMgr.heroSkins.flatMap(({ Id, IsNewOnline }) => (IsNewOnline ? Id : [])));
  tap('全部', 2);
  // Must run before rows, which fills all of them: until then most skins further down aren't
  // built.
  expect(skinsIn().length).toBeLessThan(rowsWhere(isOwn).flat().length / 2);
  expect(rows()).toEqual(rowsWhere(isOwn));
  tap('未拥有', 2);
  expect(rows()).toEqual(rowsWhere((skin) => !isOwn(skin)));
  // A second tap on the same box clears it, so the next checks cover owned and missing skins
  // alike.
  tap('未拥有');
  tap('华夏', 2);
  expect(rows()).toEqual(rowsWhere((_, force) => force === 3));
  tap('qualities');
  tap('史诗', 2);
  expect(rows()).toEqual(rowsWhere(({ Quality }, force) => force === 3 && Quality === 4));
});

test('new skins and waiting rewards mark the tabs; what has been seen is new no longer', () => {
  const { skinData } = UserDataMgr;
  const badges = () => ['新品', '全部', '希腊'].map(badge);
  // Rewards that already wait would mark the tabs too and hide whether the new skin does.
  skinData.collectionCompleteQuestIds.clear();
  // The first row begins with the hero's name, so index 1 is his first skin.
  const skin_id = Number(rowsWhere((skin, force) => force === 1 && !isOwn(skin))[0][1]);
  receive('CNotifyUpdateSkin', { skins: [{ skin_id, expire_time: server.world.clock.now + 86_400 }] });
  pass(2);
  expect(badges()).toEqual([undefined, 'icon_new', 'icon_new']);
  tap('希腊', 2);
  // Looking at the skin under its tab doesn't end its being new; leaving the category does.
  expect(skinData.isNewget(skin_id)).toBe(true);
  tap('back');
  expect(skinData.isNewget(skin_id)).toBe(false);

  tap('category_2', 2);
  // All of a set; only what is the player's for good counts for its quests.
  receive('CNotifyUpdateSkin', { skins: [1101, 701, 1301, 1404].map((skin_id) => ({ skin_id })) });
  pass(2);
  // The skins just received are new as well, yet the mark expected is the one for a waiting
  // reward.
  expect(badges()).toEqual(['icon_warning', 'icon_warning', 'icon_warning']);
});
