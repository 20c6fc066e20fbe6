/*
 * Sends ladder messages through the router and checks the ladder data and the events that follow.
 * Each test starts from two seasons of one ladder: season 1 with rank 9, and season 2, the current
 * one, with rank 2, star 3 and decks for heroes 1 and 2. A changed rank does not reach the held
 * record until setLadderData is called, so the tests look at the held and the waiting record
 * separately.
 */
import { beforeEach, expect, test } from 'vitest';
import { gameconf, gamedef } from '#proto';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { expectError, hearEvents, receive, signIn, useGame } from '#src/testing.ts';

useGame();

const { LT1V1: ladder_type, LT2V2 } = gameconf.LadderType;
const current = { ladder_type, season_id: 2 };
/**
 * Looked up anew at each call, because setLadderData may put another record in the place of the
 * one seen before.
 */
const held = () => UserDataMgr.ladderData.getLadderDataCurrentSeason(ladder_type);
/**
 * An empty card list prints as nothing, so hero 2 without cards reads "2:" and hero 1 with card 7
 * reads "1:7".
 */
const decks = () => held()?.used_decks.map(({ hero_id, cards }) => `${hero_id}:${cards}`);

beforeEach(() => {
  signIn('normal');
  receive('CNotifyUserData', {
    data_types: [gamedef.UserDataType.UDTLadder],
    ladder_datas: [
      { ladder_type, season_id: 1, rank: 9 },
      { ...current, rank: 2, star: 3, used_decks: [{ hero_id: 1 }, { hero_id: 2 }] },
    ],
  });
});

test('a new rank waits until it has been shown, and then replaces only its own season', () => {
  const ladder = UserDataMgr.ladderData;
  const { calls } = hearEvents();
  // The held rank is still 2 when 4 arrives, so oldLadder starts from 2 rather than 3, and 4 takes
  // the place of the waiting 3.
  for (const rank of [3, 4]) receive('CNotifyUpdateLadderData', { ladder_data: { ...current, rank } });
  expect(calls.at(-1)).toEqual(['NOTIFY_UPDATE_LADDER', ladder_type, 2]);
  expect(GameCore.oldLadder).toEqual({ rank: 2, star: 3, ladder_type });
  expect([held()?.rank, ladder.getNotifiedLadderData(ladder_type)?.rank]).toEqual([2, 4]);
  ladder.setLadderData(ladder_type);
  expect(ladder.ladderDatas?.map(({ rank }) => rank)).toEqual([9, 4]);
  expect(ladder.getNotifiedLadderData(ladder_type)).toBeUndefined();
});

test.each([
  ['the same rank', { ...current, rank: 2, star: 4 }, true],
  ['an old season', { ladder_type, season_id: 1, rank: 5 }, true],
  ['a season that is new', { ladder_type: LT2V2, season_id: 2, rank: 5 }, false],
])('an update with %s is no change of rank', (_, ladder_data, waits) => {
  // Sets oldLadder first, so that finding it undefined below proves that the second message
  // cleared it. The waiting rank 3 survives unless, as in the last case, another ladder type is
  // asked about.
  receive('CNotifyUpdateLadderData', { ladder_data: { ...current, rank: 3 } });
  receive('CNotifyUpdateLadderData', { ladder_data });
  expect(GameCore.oldLadder).toBeUndefined();
  expect(!!UserDataMgr.ladderData.getNotifiedLadderData(ladder_data.ladder_type)).toBe(waits);
  expect(UserDataMgr.ladderData.ladderDatas).toHaveLength(waits ? 2 : 3);
});

test("a rank's reward counts as taken only without an error", () => {
  receive('CRespLadderRankReward', { ...current, rank: 1 });
  receive('CRespLadderRankReward', { ...current, rank: 2, error_code: 1000 });
  expect(held()?.rank_rewards).toEqual({ 1: GameCore.serverTimeStamp });
});

test('decks are replaced, added, edited and removed by their hero', () => {
  const { calls } = hearEvents();
  receive('CNotifyLadderUpdateDeck', { ...current, deck: [{ hero_id: 3 }, { hero_id: 1, cards: [7] }] });
  expect(decks()).toEqual(['1:7', '2:', '3:']);
  // Hero 2 is held and becomes hero 5 in the same place. Hero 9 is not, and must not add a second
  // deck for hero 5.
  for (const src_hero_id of [2, 9]) receive('CRespLadderEditDeck', { ...current, src_hero_id, deck: { hero_id: 5 } });
  receive('CNotifyLadderRemoveDeck', { ...current, hero_ids: [9, 3] });
  expect(decks()).toEqual(['1:7', '5:']);
  // One event from the update, two from the edits and one from the removal: the edit for hero 9 is
  // told too, though it changed nothing.
  expect(calls).toEqual(Array(4).fill(['NOTIFY_UPDATE_LADDER_DECK', ladder_type, 2]));

  // Season 7 is not held and the edit after it is refused, so neither may add a fifth event.
  receive('CNotifyLadderRemoveDeck', { ladder_type, season_id: 7, hero_ids: [1] });
  receive('CRespLadderEditDeck', { ...current, src_hero_id: 1, deck: { hero_id: 6 }, error_code: 1000 });
  expect([decks(), calls.length]).toEqual([['1:7', '5:'], 4]);
});

test('what happens while a new rank waits to be shown also holds afterwards', () => {
  // The waiting record brings a deck list of its own. If the removal or the reward reached only
  // the held record, setLadderData would undo it.
  receive('CNotifyUpdateLadderData', { ladder_data: { ...current, rank: 3, used_decks: [{ hero_id: 1 }] } });
  receive('CNotifyLadderRemoveDeck', { ...current, hero_ids: [1] });
  receive('CRespLadderRankReward', { ...current, rank: 1 });
  UserDataMgr.ladderData.setLadderData(ladder_type);
  expect([held()?.rank, decks(), held()?.rank_rewards]).toEqual([3, [], { 1: GameCore.serverTimeStamp }]);
});

test('tasks are deleted before others come', () => {
  const { names } = hearEvents();
  const update = (ids: number[], more: object) => {
    receive('CNotifyLadderHeroDailyQuestUpdate', { ladder_type, quests: ids.map((hero_id) => ({ hero_id })), ...more });
    return UserDataMgr.ladderData.getQuestType(ladder_type)?.quests.map(({ hero_id }) => hero_id);
  };
  expect(update([1, 2, 3], { is_update_all: true })).toEqual([1, 2, 3]);
  // Deleting 1 leaves 2 and 3; then 4 and 1 are appended and 2 keeps its place. Merging before
  // deleting would have lost the new task of hero 1.
  expect(update([4, 1, 2], { delete_quest_ids: [9, 1] })).toEqual([2, 3, 4, 1]);
  expect(names).toEqual(['NOTIFY_LADDER_UPDATE', 'NOTIFY_LADDER_UPDATE']);
});

test("a partner's rank must lie in the range of the player's own", () => {
  const ranksFor = (type: gameconf.LadderType) =>
    ModeDataMgr.LadderScores.filter((row) => UserDataMgr.ladderData.getMatchTeamRange(row, type)).map(
      ({ Rank }) => Rank,
    );
  expect(ranksFor(ladder_type)).toEqual([1, 2, 3, 4, 5, 6]);
  // The player has no record for this second ladder, so a complaint is expected and no row
  // matches.
  expectError(/自己的当前赛季数据/);
  expect(ranksFor(LT2V2)).toEqual([]);
});
