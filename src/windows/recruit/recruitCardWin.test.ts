/*
 * Opens the preview window from the lobby and reads its list, its force tabs and its attribute box
 * as a player would see them. One test covers the order and the filters of heroes; the other
 * covers build cards and a category that is expected to list nothing and have no tabs.
 */
import { expect, test } from 'vitest';
import { gameconf } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { enterLobby, nodeNamed, pass, tap, useGame } from '#src/testing.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

const { RCTHero, RCTSkin, RCTBuildCard } = gameconf.RecruitCategoryType;

function open(category: gameconf.RecruitCategoryType) {
  enterLobby();
  const win = WinMgr.showWin(WinMgr.DRAWCARDPREVIEW, WinMgr.None, category)!;
  // The window sets up its tabs only after a few frames and fills its list in slices, so reading
  // at once would find too little.
  pass(1);
  return win;
}

test('heroes are listed by rarity, force and main attribute', () => {
  const { ctrl, tagBox } = open(RCTHero);
  // A function, since each filter rebuilds the list.
  const heroes = () => ctrl.items.map((node) => HeroDataMgr.getHeroCard(node.component(HeroItemComp)!.id)!);
  const rarities = heroes().map((hero) => hero.Rarity ?? 0);
  // Sorts a copy, as sorting in place would make the comparison meaningless.
  expect([rarities.length, rarities]).toEqual([24, [...rarities].sort((a, b) => b - a)]);
  tap('title');
  tap('智力');
  const clever = heroes();
  expect([clever.length < 24, clever.every((hero) => hero.MainStat === 1)]).toEqual([true, true]);
  expect(ctrl.items.every((node) => node.component(HeroItemComp)?.enableTips)).toBe(true);
  tap('北欧');
  // Another force puts the attribute box back to 0, so the earlier choice no longer narrows the
  // list.
  expect([tagBox.selectedValue, heroes().map((hero) => hero.Force)]).toEqual([0, Array(6).fill(2)]);
});

test('all cards are listed, whether owned or not, and other draws have nothing to show', () => {
  const { ctrl } = open(RCTBuildCard);
  expect(ctrl.items.length).toBe(48);
  expect(ctrl.items.some((node) => node.component(BuildCardComp)?.notOwnNode.active)).toBe(false);
  tap('close');
  expect(WinMgr.hasPopup).toBe(false);
  expect(open(RCTSkin).ctrl.items).toEqual([]);
  expect(() => nodeNamed('全部')).toThrow();
});
