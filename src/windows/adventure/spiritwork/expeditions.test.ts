/*
 * Plays expeditions through their windows against the test server: sending a party, hurrying it,
 * claiming, exchanging an offer, and choosing spirits by hand or by the fill button. The last
 * group calls the functions that fill a party directly. Every case begins with open, which changes
 * the account before signing in, so that the client starts out with that data.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { enter, finger, nodeNamed, pass, sent, server, signIn, tap, tapTwice, useGame } from '#src/testing.ts';
import { plainTextsOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { fillParty, nextValue } from './party.ts';

useGame();

const { HERO_SPIRIT_STATUS_GUARD_TREASURY: ON_GUARD } = gamedef.HeroSpiritStatus;
/**
 * Kinds of spirits, not the ids of owned ones: open(1, ROBIN, ARTHUR) makes spirit 1 of kind 8 and
 * spirit 2 of kind 1.
 */
const [ARTHUR, MULAN, MERLIN, MEDEA, ROBIN] = [1, 2, 4, 5, 8];
const FAST = 10040;

/** Opens the window for a player whose spirits 1, 2 … are of these kinds, and whose first expedition is this one. */
function open(quest: number, ...kinds: number[]) {
  const { data } = server.world.account('normal');
  data.hero_spirits = kinds.map((hero_spirit_id, i) =>
    gamedef.HeroSpirit.create({ id: i + 1, hero_spirit_id, level: 1 }),
  );
  data.hero_spirit_quest_data.quests[0].quest_id = quest;
  signIn();
  enter('adventurescene');
  pass(0.5);
  WinMgr.showWin(WinMgr.ExpeditionWin, WinMgr.Hide);
  pass(0.5);
  return data;
}
/**
 * A function, because the window can be looked up only after open has shown it.
 */
const slot = () => WinMgr.getWin(WinMgr.ExpeditionWin)!.expeditionComp1;
const picker = () => WinMgr.getWin(WinMgr.ExpeditionStartWin)!;
const slotTexts = () => plainTextsOf(slot().node);

test('a party of one is sent, hurried to its end, and its reward is claimed once', () => {
  const data = open(1, ROBIN, ARTHUR);
  expect(slotTexts()).toEqual(expect.arrayContaining(['过期的信', '任务时长：0小时30分', '前往远征', '刷新']));
  finger.tap(nodeNamed('confirm', slot().node));
  pass(0.5);
  expect(picker().startBtn.interactable).toBe(false);
  tap('spirit 2');
  // There is one place only.
  tap('spirit 1');
  expect([picker().spiritHead1.spiritId, picker().startBtn.interactable]).toEqual([2, true]);
  expect(picker().perfectRateIcon.picture?.name).toBe('quest_rate_4');
  // The second tap must not count: the list below has to hold exactly one request.
  tapTwice('start');
  expect(sent('CReqHeroSpiritQuestStart')).toMatchObject([{ quest_id: 1, spirit_ids: [2] }]);
  expect(slotTexts()).toEqual(expect.arrayContaining(['远征中...', expect.stringMatching(/^剩余：00:28:/), '加速']));

  tap('speedUp');
  const hurry = WinMgr.getWin(WinMgr.ExpeditionSpeedupWin)!;
  expect(hurry.useBtn.interactable).toBe(false);
  finger.tap(hurry.itemContainer.children[0]);
  tap('useAll', 2);
  expect(sent('CReqHeroSpiritQuestSpeedUp')).toMatchObject([{ item_id: FAST, item_count: 10 }]);
  // Ten were sent and seven are left.
  expect([UserDataMgr.getItemCount(FAST), WinMgr.isPopWin(WinMgr.ExpeditionWin)]).toEqual([7, true]);
  tapTwice(nodeNamed('confirm', slot().node));
  expect(sent('CReqHeroSpiritQuestReward').length).toBe(1);
  expect([slot().iconFinish.active, WinMgr.isPopWin(WinMgr.GET_ITEM)]).toEqual([true, true]);
  // The spirit that was sent has the same status again as the one that stayed behind.
  expect(data.hero_spirits.map(({ status }) => status)).toEqual([0, 0]);
});

test('an expedition is exchanged for nothing, then for a card, then no more', () => {
  open(1, ARTHUR);
  const refresh = () => {
    finger.tap(nodeNamed('refresh', slot().node));
    pass(0.5);
    // Held before the tap on confirm, as the last popup may be another one afterwards.
    const question = WinMgr.lastPopup!;
    if (WinMgr.lastPopupName === 'confirmWin') tap('confirm');
    return textsOf(question).join();
  };
  // The list is evaluated from left to right, so questId is read after the exchange and must no
  // longer be 1.
  expect([refresh(), slot().questId === 1]).toEqual([expect.stringContaining('本次刷新免费'), false]);
  expect(refresh()).toContain('远征刷新卡x1');
  expect(sent('CReqHeroSpiritQuestRefresh').map(({ is_free }) => is_free)).toEqual([true, false]);
});

test('busy spirits stay where they are, and who has left a place can be chosen again', () => {
  const { hero_spirits } = open(11, ARTHUR, MULAN, MERLIN);
  hero_spirits[0].status = ON_GUARD;
  // The player is signed in by now, so a change in the server's data reaches the client only with
  // a message.
  server.world.account('normal').session!.send('CNotifyHeroSpiritUpdate', { spirits: hero_spirits });
  pass(0.2);
  finger.tap(nodeNamed('confirm', slot().node));
  pass(0.5);
  for (const id of [1, 2, 3]) tap(`spirit ${id}`);
  const party = () => [picker().spiritHead1, picker().spiritHead2].map(({ spiritId }) => spiritId);
  // The tap on spirit 1, who is on guard, did nothing, so 2 and 3 got the two places.
  expect([party(), picker().startBtn.interactable]).toEqual([[2, 3], true]);
  finger.tap(picker().spiritHead1.node);
  tap('spirit 3');
  // A tap on a head in the party empties its place, and so does a tap in the list on a spirit
  // already chosen.
  expect([party(), picker().startBtn.interactable]).toEqual([[0, 0], false]);
  tap('fill');
  expect(party()).toEqual([2, 3]);
});

describe('whom the game itself sends', () => {
  // Spirits 1 and 2 are of one kind and so of equal worth; where one of them is wanted, the first
  // found is taken, as the 1 in the first case shows.
  beforeEach(() => void open(1, ROBIN, ROBIN, MEDEA, MERLIN));
  const all = () => UserDataMgr.spiritData.spirit;

  test.each([
    ['the strongest below the need first', [0, 0, 0], 80, [4, 3, 1]],
    ['nobody more than it takes', [0, 0, 0], 30, [4, 0, 0]],
    ['nobody if the party is strong enough', [4, 0, 0], 20, [4, 0, 0]],
    ['the next above what would be just right', [0], 10, [4]],
  ])('%s', (_, party, difficulty, filled) => {
    // The second case also tells that spirit 4 alone is worth at least 30, or else another place
    // would have been filled.
    expect(fillParty(party, difficulty, all())).toEqual(filled);
  });
  test('values', () => {
    // With 5, 10 and 30 left and 10 needed, the 10 is passed over because it is neither the least
    // nor the most, and 30 is next above. In the second list even the least is enough, so it is
    // 30. In the third nothing is enough, so the most is taken, 10.
    expect([nextValue([5, 10, 30], 10), nextValue([30, 40], 10), nextValue([5, 10], 30)]).toEqual([30, 30, 10]);
  });
});
