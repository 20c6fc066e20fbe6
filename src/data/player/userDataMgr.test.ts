/*
 * Plays whole sessions against a simulated server and checks what the hub and its stores hold
 * afterwards. Accounts sign in by name, server messages are delivered by hand, and time is moved
 * on where a scene change or a reconnect needs it. The hub is one object shared by the whole run,
 * so several tests clear it or log out to tell fresh data from what was there before. The main
 * concern is what must survive a batch, a dropped connection or a change of account, and what must
 * not.
 */
import { expect, test } from 'vitest';
import { stage, storage } from '#engine';
import { cmsg, gameconf, gamedef } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { hearEvents, pass, receive, sent, server, signIn, toasts, useGame } from '#src/testing.ts';
import { Announcements } from './announcements.ts';
import { UserDataMgr } from './userDataMgr.ts';

const { UDTBaseInfo, UDTItem, UDTHero, UDTPersonalShop } = gamedef.UserDataType;
/** Nobody owns these at first. */
const [BOSS, OTHER_BOSS] = [10000, 10001];
/**
 * Function ids for checkIsFunctionOpen: the guild depends on the player's progress, the shop is
 * open in each case tried below.
 */
const GUILD = 10;
const SHOP = 17;

useGame();

/**
 * A function, so that each call counts the stores anew and two moments can be compared.
 */
const holdings = () => ({
  items: UserDataMgr.itemData.items.length,
  heroes: UserDataMgr.heroData.heroCount,
  skins: UserDataMgr.skinData.skinCount,
  cards: UserDataMgr.buildCardData.buildCardCount,
  decks: UserDataMgr.deckData.currentDeckCount,
  titles: UserDataMgr.titleData.titles.length,
  quests: UserDataMgr.questData.quests.length,
  spirits: UserDataMgr.spiritData.spiritCount,
});

test('the hub can be made before any table is loaded', () => {
  const { globalData, announceData } = GameCore;
  Object.assign(GameCore, { globalData: undefined, announceData: [] });
  // Made directly, because the shared instance may exist already and would prove nothing about an
  // early start.
  const early = new UserDataMgr();
  // Put back before the check, so that a failed expectation does not leave the game without its
  // tables. The hub then sees announcements that were absent when it was made.
  Object.assign(GameCore, { globalData, announceData });
  expect(early.hasUnreadAnnounce).toBe(true);
});

test('signing in fills the stores and marks nothing; logging out empties them', () => {
  const { data } = signIn('rich');
  const hub = UserDataMgr.instance;
  expect(holdings()).toEqual({
    items: data.items.length,
    heroes: data.heros.length,
    skins: data.skins.length,
    cards: data.build_cards.length,
    decks: data.deck_data.decks.length,
    titles: data.title.length,
    quests: data.quests.length,
    spirits: data.hero_spirits.length,
  });
  // Guards the comparison above, where 0 against 0 would pass without showing anything, and gives
  // the zeros after log-out their meaning.
  expect(Object.values(holdings())).not.toContain(0);
  const { itemData, heroData, skinData, buildCardData } = UserDataMgr;
  expect([itemData, heroData, skinData, buildCardData].flatMap((store) => store.newGet)).toEqual([]);
  expect([hub.myGameRecord, UserDataMgr.vipData.vipInfo]).toEqual([expect.any(Array), data.vip_info]);
  expect(heroData.collectionCompleteQuestIds.size).toBeGreaterThan(0);

  // These three give the counter, the punishment and the buy limit values other than 0, so that
  // the zeros after log-out show a real reset.
  receive('CNotifyUpdateUserCounter', { value: { 1: 3 } });
  receive('CNotifyMatchCancelPunishInfo', { total_cancel_count: 2, punish_end_time: GameCore.serverTimeStamp + 60 });
  receive('CNotifyShopItemBuyLimit', { limit_datas: [{ data: { shop_item_id: 5, buy_count: 1 } }] });
  GameCore.onLogout();
  // The set shrinks to a lone 0 only if every count is 0.
  expect(new Set(Object.values(holdings()))).toEqual(new Set([0]));
  expect([hub.getUserCountData(1), hub.punishEndTime, hub.ladderCancleCount, hub.getBuyCount(5)]).toEqual([0, 0, 0, 0]);
  expect([hub.myGameRecord, UserDataMgr.signinData.signData]).toEqual([undefined, undefined]);
  expect([hub.checkIsFunctionOpen(SHOP), heroData.hasHeroQuest, skinData.hasCollectionQuest]).not.toContain(true);
});

// Follows the choice that enterGame makes when the sign-in is not a reconnect.
test.each([
  ['without a role', 'guide:0', 'guidescene'],
  ['before the second battle', 'guide:1', 'guidescene'],
  ['after it', 'guide:2', 'lobbyscene'],
  ['after the tutorial', 'normal', 'lobbyscene'],
])('a player %s (%s) is led to the %s', (_, account, scene) => {
  signIn(account);
  expect(stage.scene?.name).toBe(scene);
});

test('a batch gives only what it names, and only the last one leads on', () => {
  const { user } = signIn().data;
  const hub = UserDataMgr.instance;
  // Empties what signing in has filled, so that the counts below come from this batch alone.
  hub.clear();
  // The two kinds without an entry stand before the items, so stumbling over them would leave the
  // items out. The hero is sent but not named and must not arrive. Without a creation time the
  // last batch will lead to the guide scene, which can be told from the present lobby.
  const batch = cmsg.CNotifyUserData.create({
    data_types: [UDTBaseInfo, UDTPersonalShop, 99 as gamedef.UserDataType, UDTItem],
    user: { ...user, complete_info_time: 0 },
    items: [{ item_id: 1, count: 2 }],
    heros: [{ hero_id: 1 }],
  });
  hub.updateByType(batch);
  pass(0.2);
  expect([holdings().items, holdings().heroes, stage.scene?.name]).toEqual([1, 0, 'lobbyscene']);

  receive('CNotifyUserData', { data_types: [UDTHero], is_finished: true });
  pass(0.2);
  // One request for the recent games comes from signing in and one from the last batch; the
  // unfinished batch sends none.
  expect([stage.scene?.name, sent('CReqUserGameRecord').length]).toEqual(['guidescene', 2]);
});

test('no store keeps a part of the batch itself, which others read too', () => {
  const { data } = signIn('rich');
  // Collects every object that can be reached from a value. The set of parts also ends the walk
  // where objects refer to each other in a circle, and maps and sets need their own values()
  // because Object.values does not see their content.
  const partsOf = (value: unknown, parts = new Set<unknown>()) => {
    if (!value || typeof value !== 'object' || parts.has(value)) return parts;
    parts.add(value);
    for (const part of value instanceof Map || value instanceof Set ? value.values() : Object.values(value))
      partsOf(part, parts);
    return parts;
  };
  // A numeric enum also lists its names among its values, so only the numbers are kept. The added
  // map makes sure that the entry for maps has something to store.
  const batch = cmsg.CNotifyUserData.create({
    ...data,
    data_types: Object.values(gamedef.UserDataType).filter((type) => typeof type === 'number'),
    og_expel_map_infos: [{ base_data: { map_id: 101 } }],
  });
  UserDataMgr.instance.updateByType(batch);
  const kept = partsOf([UserDataMgr.instance, GameCore.myUserData]);
  // Parts are compared by identity: equal copies are fine, a shared object is not.
  expect([...partsOf(batch)].filter((part) => kept.has(part))).toEqual([]);
});

test('a reconnect keeps the lobby, the marks and what waits for the player; a log-out ends that', () => {
  const account = signIn();
  const [lobby, before] = [stage.scene, holdings()];
  receive('CNotifyUpdateHeroCard', { hero: [{ hero_id: BOSS }] });
  const { deckData, guildData, wsqzData, bpData } = UserDataMgr;
  const waiting = () => [deckData.nextChangeNameTime, guildData.isJoin, wsqzData.newBuildRed, bpData.getType];
  deckData.nextChangeNameTime = 1234;
  guildData.isJoin = true;
  wsqzData.newBuildRed = true;
  bpData.getType = 1;
  account.session?.drop();
  pass(6);
  // The second login request is the reconnect. The counts match those from before the new hero,
  // since the stores were refilled from the account, which does not have it; only the mark stays.
  expect([sent('CReqLogin').length, GameCore.isLogin, holdings()]).toEqual([2, true, before]);
  expect(stage.scene).toBe(lobby);
  expect([UserDataMgr.heroData.newGet, waiting()]).toEqual([[BOSS], [1234, true, true, 1]]);
  GameCore.onLogout();
  expect(waiting()).toEqual([0, false, false, 0]);
});

test('marks wait on the device for their own account, and a gain in the middle of signing in loses none', () => {
  const { user_id } = signIn().data.user;
  receive('CNotifyUpdateHeroCard', { hero: [{ hero_id: BOSS }] });
  // Brings about the moment in a reconnect when the stores are empty and the new data have not
  // come. The next gain must join the marks on the device, not replace them.
  UserDataMgr.instance.clear();
  expect(UserDataMgr.heroData.hasNewget).toBe(false);
  receive('CNotifyUpdateHeroCard', { hero: [{ hero_id: OTHER_BOSS }] });
  expect(storage.get(`NEW_HERO${user_id}`)).toBe(`${BOSS},${OTHER_BOSS}`);

  GameCore.onLogout();
  signIn('normal 2');
  expect(UserDataMgr.heroData.newGet).toEqual([]);
  GameCore.onLogout();
  signIn();
  expect(UserDataMgr.heroData.newGet).toEqual([BOSS, OTHER_BOSS]);
});

test.each([
  ['normal', 10, true],
  ['normal', 9, false],
  ['guide:4', 20, false],
])('for %s at level %i the guild is open: %s; the shop always is', (account, level, isOpen) => {
  // Set on the server's side before signing in, since the level reaches the player with the batch.
  server.world.account(account).data.user.level = level;
  signIn(account);
  const hub = UserDataMgr.instance;
  expect([hub.checkIsFunctionOpen(GUILD), hub.checkIsFunctionOpen(SHOP)]).toEqual([isOpen, true]);
});

// The list stays undefined after a refusal, so a later game does not start one that would look
// complete.
test('without the recent games the player is told, and later games are not collected', () => {
  server.answerNext('CReqUserGameRecord', 7);
  signIn();
  receive('CNotifyUpdateGameRecord', { game_records: [{ hero_id: 1 }] });
  expect(toasts()).toContain('玩家信息请求失败7');
  expect([UserDataMgr.instance.myGameRecord, UserDataMgr.instance.getOftenUseHero(4)]).toEqual([undefined, []]);
});

test('an announcement is read for the whole device once it is saved', () => {
  const announcements = new Announcements();
  const [first, ...others] = announcements.unread;
  announcements.markRead(first);
  // Until it is saved, the mark counts only for the object that made it; a new one reads the
  // device and still finds all unread.
  expect([announcements.unread, new Announcements().unread]).toEqual([others, [first, ...others]]);
  const heard = hearEvents();
  announcements.save();
  expect([new Announcements().unread, heard.names]).toEqual([others, ['NOTIFY_WARNING_25']]);
});

test('another player is asked for once, and again five seconds after the answer', () => {
  const cache = UserDataMgr.userInfoData;
  // Too large for 32 bits, so an id cut short on the way would not be found again.
  const id = 2 ** 40;
  const mayAskAfter = (seconds: number) => {
    GameCore.serverTimeStamp += seconds;
    return cache.reqCheckSimpleInfo(id);
  };
  // A minute without an answer does not allow a second request.
  expect([mayAskAfter(0), mayAskAfter(60)]).toEqual([true, false]);
  const answer = cmsg.CRespUserSimpleInfo.create({
    info: { user_id: id, nickname: '雷', gender: gameconf.GenderType.GTFemale },
    mode_id: 3,
  });
  cache.updateUserInfo(id, answer.info);
  // The steps add up: at five seconds after the answer it is still too early, at six it is
  // allowed. The old info stays readable meanwhile.
  expect([mayAskAfter(5), mayAskAfter(1), cache.getUserInfo(id)?.nickname]).toEqual([false, true, '雷']);
  // An unknown status must not become "offline".
  expect(UserDataMgr.instance.getFriendInfo(answer)).toMatchObject({
    nickname: '雷',
    mode_id: 3,
    user_status: undefined,
  });
});
