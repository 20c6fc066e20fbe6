/*
 * Checks that the ranking store joins pages into whole lists and forgets stale ones. Each case
 * feeds pages to a new store through `page` and reads the places back. The clock is the shared
 * `GameCore.serverTimeStamp`, which the tests move by hand.
 */
import { beforeEach, expect, test } from 'vitest';
import { cmsg, gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { GameRankMgr } from './gameRankMgr.ts';

const [LADDER, SOLO] = [1, 1];
const NOW = 1000;
let store: GameRankMgr;

/** The places from one to another, as a page of a list. */
function page(from: number, to: number, fields: Partial<cmsg.CRespRankList> = {}) {
  // From 1 to 0 gives an empty page, as for a ranking with nobody in it.
  const rank_datas = Array.from({ length: to - from + 1 }, (_, i) => gamedef.UserRankData.create({ rank: from + i }));
  const list = { ranking_list_type: LADDER, ladder_type: SOLO, next_update_time: NOW + 60, rank_datas, ...fields };
  store.updateRankData(cmsg.CRespRankList.create(list));
}
const last = { is_finish: true };
const places = () => store.getRankData(LADDER, SOLO)?.rank_datas.map(({ rank }) => rank);
/**
 * Asking is not just reading: a finished list that is stale gets deleted, while pages still being
 * gathered stay.
 */
const isDirty = () => store.rankDataIsDirty(LADDER, SOLO, 0);

beforeEach(() => {
  store = new GameRankMgr();
  GameCore.serverTimeStamp = NOW;
});

test.each<[string, () => void, number[] | undefined]>([
  ['three pages', () => [page(1, 2), page(3, 4), page(5, 5, last)], [1, 2, 3, 4, 5]],
  ['nobody', () => [page(1, 0), page(1, 0, last)], []],
  ['an answer without its end', () => [page(1, 2), page(3, 4)], undefined],
  ['places that are shared or left out', () => [page(1, 2), page(2, 2), page(7, 7, last)], [1, 2, 2, 7]],
  ['two answers', () => [page(1, 2), page(3, 3, last), page(1, 2), page(3, 3, last)], [1, 2, 3]],
  ['a new answer after a lost line', () => [page(1, 2), store.clear(), page(1, 2), page(3, 3, last)], [1, 2, 3]],
  ['a list that is asked for twice', () => [page(1, 2), isDirty(), page(3, 3, last), page(1, 1, last)], [1]],
])('%s', (_, receive, kept) => {
  receive();
  expect(places()).toEqual(kept);
});

// The list ends at 1060: at exactly 1060 it is still fresh, at 1061 it is dirty. `isDirty()` must
// come before `places()` in the array, since it does the deleting.
test('a list is fresh up to its moment, and without one never; others stay apart', () => {
  page(1, 2, last);
  page(1, 5, { ...last, ladder_type: 2, next_update_time: 0 });
  GameCore.serverTimeStamp = NOW + 60;
  expect([isDirty(), store.rankDataIsDirty(LADDER, 2, 0), places()]).toEqual([false, true, [1, 2]]);
  GameCore.serverTimeStamp++;
  expect([isDirty(), places()]).toEqual([true, undefined]);
  expect([store.getKey(2, 0, 3), store.getKey(3, 0, 2)]).toEqual([2003, 3002]);
});
