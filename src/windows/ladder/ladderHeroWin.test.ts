/*
 * Opens the hero window with a made-up season and replaced answers about ownership and token, so
 * that the marks are known beforehand. They are read from the active nodes of the rows. The second
 * test sets two states on one hero head and checks what their common sprite shows.
 */
import { expect, test, vi } from 'vitest';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { pass, signIn, tap, useGame } from '#src/testing.ts';
import { LadderHeroItemComp } from '#src/ui/heroes/ladderHeroItemComp.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { LadderHeroItemComp2 } from './ladderHeroItemComp2.ts';

useGame();

test('the pool lists free heroes first, marks those that are missing or lent, and filters by force', () => {
  signIn();
  const season = { ...ModeDataMgr.LadderSeasons[0], FreeHero: [8], Hero: [1, 2, 5] };
  vi.spyOn(ModeDataMgr, 'getLadderSeasonById').mockReturnValue(season);
  vi.spyOn(UserDataMgr.heroData, 'hasHero').mockImplementation((id) => id === 1);
  vi.spyOn(UserDataMgr.itemData, 'hasGodsToken', 'get').mockReturnValue(true);
  vi.spyOn(HeroDataMgr, 'heroCanTokenFree').mockImplementation((id) => id !== 5);
  const win = WinMgr.showWin(WinMgr.LadderHeroWin, WinMgr.None, 1, 1);
  pass(0.5);
  const entries = () => win?.ctrl.items.flatMap((node) => node.component(LadderHeroItemComp2) ?? []) ?? [];
  // Joins the id with the names of the active marks, as in '2,token'.
  const marksOf = ({ heroId, freeNode, zslNode, statuSp }: LadderHeroItemComp2) =>
    [heroId, ...[freeNode, zslNode, statuSp.node].filter((node) => node.active).map(({ name }) => name)].join();
  // Hero 8 is free, 1 is owned, 2 is lent by the token, and 5 is neither, so it gets the status
  // mark.
  expect(entries().map(marksOf)).toEqual(['8,free', '1', '2,token', '5,status']);
  tap('北欧');
  expect(entries().map(({ heroId }) => heroId)).toEqual(
    [8, 1, 2, 5].filter((id) => HeroDataMgr.getHeroCard(id)?.Force === 2),
  );
  tap('全部');
  tap('ladderHeroItem2');
  expect(WinMgr.isPopWin(WinMgr.HEROINFO)).toBe(true);
});

test('the states of a head share one mark', () => {
  const head = ViewUtil.createPrefabNode('prefabs/win/ladder/ladderHeroItem')!.component(LadderHeroItemComp)!;
  // The assignment runs from right to left, so isBan is set last.
  head.isBan = head.isRecommend = true;
  expect(head.statuSp.picture?.path).toMatch(/bg_ts_jy$/);
  // Taking back one state hides the common mark, though isBan is still true.
  head.isRecommend = false;
  expect([head.statuSp.node.active, head.isBan]).toEqual([false, true]);
});
