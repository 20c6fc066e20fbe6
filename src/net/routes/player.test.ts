/*
 * Plays messages of the server into a signed-in game and checks what the stores hold and which
 * events were raised. Each test signs in first, since most handlers write into the record that
 * sign-in creates. hearEvents starts after that, so the events of signing in stay out of the
 * expected lists.
 */
import { expect, test } from 'vitest';
import { gameconf, gamedef } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { hearEvents, receive, signIn, useGame } from '#src/testing.ts';

const { ICR_GAME_REWARD, ICR_GUIDE_REWARD, ICR_MAIL } = gamedef.ItemChangeReason;
const { CURTGold, CURTDiamond } = gameconf.CurrencyType;

useGame();

test('the end of a won game, message by message', () => {
  const { user } = signIn().data;
  const [hub, player] = [UserDataMgr.instance, GameCore.myUserData];
  const heard = hearEvents();
  receive('CNotifyUpdateExp', { why: ICR_GAME_REWARD, total_exp: 99_999, level: 31 });
  expect(player?.baseInfo).toMatchObject({ exp: 99_999, level: 31 });
  receive('CNotifyUpdateUserBaseInfo', { user_info: { ...user, level: 31, currency: { [CURTGold]: 50 } } });
  receive('CNotifyUpdateUserCounter', { value: { 2: 40, 4: 50 } });
  receive('CNotifyUpdateUserGameResultData', { game_result_data: { rule_record: { 1: { win_count: 6 } } } });
  receive('CNotifyUpdateTitle', { title: [{ id: 901 }, { id: 902 }] });
  receive('CNotifyDeleteTitle', { title_id: [901] });

  // Six messages lead to six events, but not one each: the experience message raises two, and the
  // game results are stored without any.
  expect(heard.calls).toEqual([
    ['NOTIFY_EXP_BATTLEREWARD', hub.lastUpdateExpByGameResult],
    ['NOTIFY_UPDATE_EXP', 31, 30],
    ['NOTIFY_USERINFO0'],
    ['UER_COUTER'],
    ['NOTIFY_UPDATETITLE'],
    ['NOTIFY_UPDATETITLE'],
  ]);
  expect([player?.getCurrencyByType(CURTGold), player?.getCurrencyByType(CURTDiamond)]).toEqual([50, 0]);
  // Counter 2 also feeds the battle pass, hence the 40 at the end; counter 3 was never sent and
  // reads as 0.
  expect([hub.getUserCountData(4), hub.getUserCountData(3), UserDataMgr.bpData.currentWeekExp]).toEqual([50, 0, 40]);
  expect(player?.gameResult?.rule_record[1].win_count).toBe(6);
  expect([901, 902].map((id) => UserDataMgr.titleData.getTitle(id)?.id)).toEqual([undefined, 902]);
});

// The upgrade is recorded only if the level rises and the guide is finished, so guide:4 rises by 1
// and still has none. Mail is no game reward and leaves lastUpdateExpByGameResult unset.
test.each([
  ['normal', ICR_MAIL, 1, { isUpgrade: true, isOfGame: false }],
  ['normal', ICR_GAME_REWARD, 0, { isUpgrade: false, isOfGame: true }],
  ['guide:4', ICR_GUIDE_REWARD, 1, { isUpgrade: false, isOfGame: true }],
])('%s gains experience for reason %i and rises by %i: %j', (account, why, rise, { isUpgrade, isOfGame }) => {
  const oldLevel = signIn(account).data.user.level;
  const newLevel = oldLevel + rise;
  receive('CNotifyUpdateExp', { why, level: newLevel });
  expect(GameCore.myUserData?.levelUpgradeInfo).toEqual(isUpgrade ? { oldLevel, newLevel } : undefined);
  expect(!!UserDataMgr.instance.lastUpdateExpByGameResult).toBe(isOfGame);
});

test('the newest hundred games are kept, and all of them count for their heroes', () => {
  const games = (count: number, hero_id: number) =>
    Array.from({ length: count }, () => gamedef.UserGameRecord.create({ hero_id }));
  signIn('guide:2');
  const hub = UserDataMgr.instance;
  hub.initGameRecord();
  receive('CRespUserGameRecord', { game_records: [...games(20, 1), ...games(60, 2)] });
  // Nobody asked for this one.
  receive('CRespUserGameRecord', { game_records: games(5, 9) });
  receive('CNotifyUpdateGameRecord', { game_records: [...games(20, 3), ...games(10, 4)] });
  // 80 games and 30 new ones make 110, so the oldest ten, all of hero 1, fall out. The unrequested
  // five of hero 9 never enter.
  expect(hub.myGameRecord).toEqual([...games(10, 1), ...games(60, 2), ...games(20, 3), ...games(10, 4)]);
  // Hero 1 keeps all 20 uses although ten of those games are gone. Hero 4, with 10, misses the top
  // three.
  expect(hub.getOftenUseHero(3)).toEqual([
    { heroId: 2, useCount: 60 },
    { heroId: 1, useCount: 20 },
    { heroId: 3, useCount: 20 },
  ]);
});

test('each refusal of a match costs more, up to the last row of the table', () => {
  signIn();
  const heard = hearEvents();
  const nextAfter = (total_cancel_count: number) => {
    receive('CNotifyMatchCancelPunishInfo', { total_cancel_count, punish_end_time: GameCore.serverTimeStamp + 30 });
    return UserDataMgr.instance.getNextPunishTime();
  };
  // Totals 3 and 9 both give 600, because the count stops at the last row.
  expect([0, 1, 3, 9].map(nextAfter)).toEqual([10, 60, 600, 600]);
  expect([UserDataMgr.instance.punishRemain, heard.names[0]]).toEqual([30, 'NOTIFY_PUNISH_DATA']);
});
