/*
 * Tests the window with a player's best finish of a map. The helper open signs in, shows the
 * window for a user and map 2, and checks the request that went out; the tests then count hero
 * rows, cards and empty places below the window. The first relies on the server's own answers, the
 * second hands in answers with receive to see which of them is taken.
 */
import { expect, test } from 'vitest';
import { pass, receive, sent, shownBelow, signIn, useGame } from '#src/testing.ts';
import { BuildCardComp } from '#src/ui/cards/buildCardComp.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { scriptedId } from '../../../server/people/people.ts';
import { RankPveDetailItem } from './rankPveDetailItem.ts';

useGame();

const MAP = 2;
const open = (user_id: number) => {
  signIn();
  WinMgr.showWin(WinMgr.RankPveWin, WinMgr.Hide, user_id, MAP);
  pass(0.5);
  // The whole array is compared, so a second request would fail here too.
  expect(sent('CReqUserOGExpelMapBestFinishInfo')).toMatchObject([{ user_id, map_id: MAP }]);
  return WinMgr.lastPopup!;
};
const heroesIn = (window: ReturnType<typeof open>) => window.componentsBelow(RankPveDetailItem);

test('a scripted player has finished with the heroes that the map takes, and who never did has none', () => {
  const window = open(scriptedId(1));
  expect([heroesIn(window).length, artOf(window)]).toEqual([3, expect.arrayContaining(['base/rank/status_2'])]);
  WinMgr.clear();
  // Shown directly, since open would sign in a second time.
  WinMgr.showWin(WinMgr.RankPveWin, WinMgr.Hide, scriptedId(0), MAP);
  pass(0.5);
  expect(heroesIn(WinMgr.lastPopup!)).toHaveLength(0);
});

test('only the awaited answer counts; decks are filled up with empty places, and without a time none is told', () => {
  const user_id = scriptedId(0);
  const window = open(user_id);
  const info = { heroes: [{ id: 5, hp: 12, decks: { 1: { card_ids: [1002, 1003, 1004, 1005, 1006] } } }] };
  // First the wrong map, then the wrong user: each differs in one id only, and neither may produce
  // a row.
  receive('CRespUserOGExpelMapBestFinishInfo', { user_id, map_id: MAP + 1, info });
  receive('CRespUserOGExpelMapBestFinishInfo', { user_id: user_id + 1, map_id: MAP, info });
  expect(heroesIn(window)).toHaveLength(0);
  receive('CRespUserOGExpelMapBestFinishInfo', { user_id, map_id: MAP, info });
  pass(0.1);
  const places = shownBelow(window).filter(({ name }) => name === 'emptyPlace');
  // Deck 1 has five cards and so three empty places; the other deck isn't in the answer and takes
  // all 8.
  expect([window.componentsBelow(BuildCardComp).length, places.length]).toEqual([5, 3 + 8]);
  // The info has no update_time, so the map counts as still under way.
  expect(artOf(window)).toContain('base/rank/status_1');
  expect(textsOf(window).join()).not.toContain('驱逐时间');
});
