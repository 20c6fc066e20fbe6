/*
 * Runs messages through the joined route tables and checks what reaches the stores for rooms,
 * payment, the workshop and the player, with no window open. First it makes sure that the tables
 * do not overlap. The tests after it follow a room, an order and the workshop's data through their
 * messages, with refusals among them. The last two cover answers that nobody waits for any more
 * and a sign-in that nobody asked for.
 */
import { expect, test, vi } from 'vitest';
import { client, cmsg, gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WorkShopDataMgr } from '#src/data/workShopDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { connect, hearEvents, receive, signIn, useGame } from '#src/testing.ts';
import { routeTables } from './index.ts';

useGame();

const { BASE_DATA, HERO_DESIGN, HERO_VOTE } = cmsg.CReqWorkshopUserData_DataType;
const { STATUS_SUBMITTED, STATUS_AUDIT_SUCCESS } = gamedef.UserWorkshopHeroDesignInfo_Status;

test('no message has two handlers', () => {
  const ids = routeTables().flatMap((table) => Object.keys(table));
  // An id is kept when an earlier place in the list already has it. GameDataListner would
  // otherwise register two handlers for that id. A key written twice inside one table is not seen
  // here, since an object holds it only once.
  expect(ids.filter((id, i) => ids.indexOf(id) !== i)).toEqual([]);
});

test('the room store follows a table from its creation to the leave', () => {
  const { user_id } = signIn().data.user;
  const store = TableDataMgr.instance;
  // Reads the store anew at each call and gives undefined while there is no table info.
  const seated = () => store.tableInfo?.user_info.map(({ user_info }) => user_info?.user_id);
  // The refusal carries a table_id, so the store has to go by the error_code and not by the id.
  receive('CRespTableCreate', { error_code: 40003, table_id: 7 });
  expect(store.isInTable).toBe(false);
  receive('CRespTableCreate', { table_id: 7, game_mode: 2 });
  expect(store.isInTable).toBe(true);
  receive('CNotifyTableInfo', { table_id: 7, game_mode: 2, user_info: [{ user_info: { user_id }, seat: 1 }] });
  receive('CNotifyTableOtherJoin', { table_id: 7, user_info: { user_info: { user_id: 9 }, seat: 2 } });
  // The nickname reaches somebody who is already seated, without a new table message.
  receive('CNotifyTableUserBaseInfo', { info: { user_id: 9, nickname: '安娜' } });
  expect([seated(), store.getTableUserInfo(9)?.user_info?.nickname]).toEqual([[user_id, 9], '安娜']);
  receive('CNotifyTableLeave', { table_id: 7, leave_user_id: 9 });
  expect(seated()).toEqual([user_id]);
});

test('the wait for an order ends either way; only a granted one is paid', () => {
  connect();
  // Spies still call the real methods, so both run for real here and are only counted.
  const [hide, pay] = [vi.spyOn(GameCore, 'hideLoading'), vi.spyOn(GameCore, 'handleRecharge')];
  receive('CRespPayCreateOrder', { error_code: 1000, result: 'refused' });
  receive('CRespPayCreateOrder', { result: 'granted' });
  // The refused and the granted order each take the loading screen away once.
  expect(hide).toHaveBeenCalledTimes(2);
  expect(pay.mock.calls).toMatchObject([[{ result: 'granted' }]]);
});

test("the workshop's scores come with the sign-in and go with the log-out; a refusal changes nothing", () => {
  const { score } = signIn().workshop.base;
  const store = WorkShopDataMgr.instance;
  receive('CRespWorkshopUserData', { error_code: 1000, data_type: HERO_VOTE });
  // The refused answer named HERO_VOTE, yet the last type is still the BASE_DATA that came with
  // the sign-in.
  expect([store.lastReqDataType, store.baseInfo?.score]).toEqual([BASE_DATA, score]);
  // The list of names is filled in place, so it can be taken out before the message and read after
  // it.
  const { names } = hearEvents();
  receive('CNotifyWorkshopUpdateBaseInfo', { workshop_info: { score: 5 } });
  expect([store.baseInfo?.score, names]).toEqual([5, ['UPDATE_BANNERITEM_TYPE_1', 'UPDATE_BANNERITEM_TYPE_2']]);
  // Votes come in separate answers and add up: the second must not wipe the first. A design
  // without a vote scores 0.
  for (const design_id of [1, 2])
    receive('CRespWorkshopUserData', { data_type: HERO_VOTE, vote_hero_infos: [{ design_id, vote_score: 3 }] });
  expect([1, 2, 3].map((id) => store.getMyVoteScore(id))).toEqual([3, 3, 0]);
  GameCore.clearWhenLogout();
  expect([store.lastReqDataType, store.baseInfo, store.getMyVoteScore(1)]).toEqual([0, undefined, 0]);
});

test('a design comes to the editor decoded, goes back as it came, and takes its new status', () => {
  connect();
  const store = WorkShopDataMgr.instance;
  const ecaData = client.WorkShopECAData.create({ action: { optionId: 7, params: [{ id: 1, value: 2 }] } });
  // Inside a design these settings travel as encoded bytes, so the test has to build the bytes
  // that the server would send.
  const eca_data = client.WorkShopECAData.encode(ecaData).finish();
  const design = {
    hero_base_data: { hero_id: 4, atk: 2, hp: 20 },
    spells: [{ name: '雷', intro: '霆', client_spell_type: 3, eca_data }],
  };
  // The status is added here and not in design, so the same object can serve below as the expected
  // outgoing form.
  receive('CRespWorkshopUserData', {
    data_type: HERO_DESIGN,
    hero_design_infos: [{ ...design, status: STATUS_SUBMITTED }],
  });
  expect(store.getDesignHeroData(4).spells[0].ecaData).toEqual(ecaData);
  // The way back has to yield the same bytes in eca_data, or a design would change by merely being
  // opened and saved.
  expect(store.getPbDesignData(4)).toMatchObject(design);
  expect(store.getDesignHeroStatu(4)).toBe(STATUS_SUBMITTED);
  receive('CNotifyWorkshopUpdateHeroDesignStatus', { hero_id: 4, status: STATUS_AUDIT_SUCCESS });
  expect(store.getDesignHeroStatu(4)).toBe(STATUS_AUDIT_SUCCESS);
});

test('what is answered counts, though the window that asked has gone', () => {
  const { deck_data } = signIn().data;
  const { vipData, deckData } = UserDataMgr;
  // The shown deck must be one that the player owns, as an unknown id is passed over. His first
  // deck from the sign-in serves for that.
  const [{ id: deck_id, hero_id }] = deck_data.decks;
  const known = () => [
    vipData.isGotReward(1),
    deckData.nextChangeNameTime,
    SocialDataMgr.instance.nextSearchTime,
    GameCore.myUserData?.baseInfo?.show_deck_data?.hero,
    WorkShopDataMgr.instance.heroIsDesigning(3),
  ];
  receive('CRespGetVipReward', { level: 1, reward_time: 5 });
  receive('CRespChangeDeckName', { next_change_time: 6 });
  receive('CRespFriendSearch', { next_search_time: 7 });
  receive('CRespSetShowDeck', { deck_id });
  receive('CRespWorkshopDesignHero', { hero_id: 3 });
  // Each answer carries its own number, 5, 6 or 7, so a value stored in the wrong place would be
  // noticed.
  expect(known()).toEqual([true, 6, 7, hero_id, true]);
});

test('a sign-in that nobody has asked for leaves the player who he is', () => {
  const { user_id } = signIn().data.user;
  receive('CRespAccountAuth', { account: '玩家', user_id: 5 });
  receive('CRespLogin', { user: { user_id: 5 } });
  // Both messages name user 5. Taking either at its word would swap the identity under a running
  // session, so both ids must stay those of the sign-in.
  expect([GameCore.myUserData?.userId, GameCore.loginUser_Id]).toEqual([user_id, user_id]);
});
