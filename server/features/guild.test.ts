/*
 * Tests guilds from both sides: requests go through signed-in test players, while the world's
 * guild objects are read, and sometimes changed, directly. A shared setup signs in two players and
 * offers ways to pick an existing guild or found a new one. The clock stands until a test moves
 * it, so waiting for a leader, a cooldown or the end of a guild takes no real time. Where a test
 * looks for a fresh message, a heartbeat is often sent first to separate it from earlier ones.
 */
import { expect, test } from 'vitest';
import { type cmsg, gameconf, gamedef } from '#proto';
import { praiseDraw } from '../chat/broadcasts.ts';
import { gain } from '../gains.ts';
import { earnMerit, type Guild, guildConf, guildOf, joinGuild, memberLimit, newMember } from '../guild/guilds.ts';
import { scriptedId } from '../people/people.ts';
import { permanent } from '../possessions.ts';
import { rows } from '../tables.ts';
import { serverForTest, TestPlayer } from '../testing.ts';
import { guild } from './guild.ts';

const { GuildJoinPolicyOpen, GuildJoinPolicyValidate, GuildJoinPolicyClose } = gameconf.GuildJoinPolicyType;
const { GuildRoleLeader, GuildRoleViceLeader, GuildRoleMember } = gameconf.GuildRoleType;

const { GuildMemberLogVIPActivate, GuildMemberLogGetBuildCard, GuildMemberLogMVP } = gameconf.GuildMemberLogType;

const TOKEN = guildConf().CreateReqItem;
/**
 * The blanks around the name are expected to be trimmed, whereas the notice must come back
 * unchanged, markup included.
 */
const FOUNDING = { name: ' 听雨 ', notice: '<b>你好', flag_id: 2, emblem_id: 3, join_policy_type: GuildJoinPolicyOpen };

async function twoPlayers(names = ['normal anna', 'normal ben']) {
  const server = await serverForTest({ timeStands: true, seed: 3 });
  const { world } = server;
  const accounts = names.map((name) => world.account(name));
  const players: TestPlayer[] = [];
  // Signs in one after the other, so the order of arrival is the same in every run.
  for (const name of names) players.push(await TestPlayer.signIn(server, name));
  const [anna, ben] = accounts.map(({ data }) => data.user.user_id);
  // Takes the last guild with the policy; the cast hides an undefined result, so the seeded world
  // must contain one.
  const guildWith = (policy: gameconf.GuildJoinPolicyType) =>
    [...world.guilds.values()].findLast((guild) => guild.info.join_policy_type === policy) as Guild;
  // Founding uses up a token, so one is granted first. The founder is the first player, who must
  // not be in a guild yet.
  const found = async () => {
    gain(world, accounts[0], [TOKEN], gamedef.ItemChangeReason.ICR_OTHER);
    await players[0].ask('CReqGuildCreate', FOUNDING);
    return guildOf(world, anna) as Guild;
  };
  return { server, world, accounts, players, anna, ben, guildWith, found };
}

test('a player finds a guild, waits for its leader, and leaves it', async () => {
  const { server, world, players, anna, guildWith } = await twoPlayers();
  const [player] = players;
  expect((await player.hear('CNotifyGuildData')).info).toBeUndefined();
  const { infos } = await player.ask('CReqGuildRecommend');
  expect(infos.length).toBe(8);
  expect(infos[0].member_count).toBeGreaterThanOrEqual(60);

  const { info } = guildWith(GuildJoinPolicyValidate);
  expect((await player.ask('CReqGuildQueryInfo', { name: ` ${info.name} ` })).guild_info).toEqual(info);
  const apply = async (guild_id: number) => (await player.ask('CReqGuildJoinApply', { guild_id })).error_code;
  const closed = guildWith(GuildJoinPolicyClose).info.guild_id;
  // In order: a guild that doesn't exist, a closed one, one that accepts the application, and the
  // same one again while the first application is waiting.
  expect([await apply(7), await apply(closed), await apply(info.guild_id), await apply(info.guild_id)]).toEqual([
    60000, 60016, 0, 60013,
  ]);
  // The scripted leader answers only as the clock moves, so without this no join would be heard.
  server.world.clock.advance(3);
  expect((await player.hear('CNotifyGuildJoin')).info?.guild_id).toBe(info.guild_id);
  expect((await player.hear('CNotifyGuildMemberList')).members.length).toBe(info.member_count);
  expect((await players[1].ask('CReqGuildUserGuildInfo', { user_id: anna })).name).toBe(info.name);
  // The guild is closed too, but being a member already is what gets reported.
  expect(await apply(closed)).toBe(60001);

  await player.ask('CReqGuildLeave');
  expect(player.names).toEqual(['CNotifyGuildMemberLeave', 'CNotifyRemoveQuest', 'CRespGuildLeave']);
  expect(guildOf(world, anna)).toBeUndefined();
  expect((await player.ask('CReqGuildLeave')).error_code).toBe(60002);
});

test('a quick join leads into an open guild with room, and not again at once', async () => {
  const { world, players, accounts, anna } = await twoPlayers();
  const [player] = players;
  await player.ask('CReqQuickJoinGuild');
  expect(guildOf(world, anna)?.info.join_policy_type).toBe(GuildJoinPolicyOpen);
  await player.ask('CReqGuildLeave');
  // Asked straight after leaving, so the wait between guilds still applies.
  const codes = [(await player.ask('CReqQuickJoinGuild')).error_code];
  // Ends that wait, so that the next refusals come from full guilds and not from the time.
  world.clock.advance(30);
  // Fills every guild by writing to its member map directly, without messages. The key grows with
  // the size, 1000066 and then 1000067, so each round adds an entry and the loop ends at the
  // limit. All entries may describe the same user, as only the number matters here.
  for (const guild of world.guilds.values())
    while (guild.members.size < memberLimit(guild)) {
      const member = newMember(world, accounts[1].data.user, GuildRoleMember);
      guild.members.set(1e6 + guild.members.size, member);
    }
  // With no room anywhere, a quick join finds no guild, while applying to a particular one says
  // that it is full.
  codes.push((await player.ask('CReqQuickJoinGuild')).error_code);
  const [{ info }] = world.guilds.values();
  codes.push((await player.ask('CReqGuildJoinApply', info)).error_code);
  expect(codes).toEqual([60041, 60000, 60012]);
});

test('a guild is founded for a token, which a refusal leaves in the bag', async () => {
  const { world, accounts, players, anna } = await twoPlayers();
  const [player] = players;
  const [{ data }] = accounts;
  const tokens = () => data.items.find((item) => item.item_id === TOKEN.Id)?.count ?? 0;
  const codeOf = async (change: object) => (await player.ask('CReqGuildCreate', { ...FOUNDING, ...change })).error_code;
  // Without a token even a valid founding is refused.
  expect([tokens(), await codeOf({})]).toEqual([0, 60010]);
  gain(world, accounts[0], [TOKEN], gamedef.ItemChangeReason.ICR_OTHER);
  // Each change spoils one field of a valid founding: a blank name, one that is too long, one
  // already taken, a notice of 51 characters, an emblem and a flag that don't exist, and a policy
  // that can't be chosen at the start.
  const refusals: [change: object, code: number][] = [
    [{ name: '  ' }, 60003],
    [{ name: '一二三四五六七' }, 60004],
    [{ name: '星河' }, 60005],
    [{ notice: '长'.repeat(51) }, 60007],
    [{ emblem_id: 6 }, 60025],
    [{ flag_id: 0 }, 60026],
    [{ join_policy_type: GuildJoinPolicyClose }, 1001],
  ];
  // The token is counted after each refusal, so a charge taken before the checks would show at
  // once.
  for (const [change, code] of refusals) expect([await codeOf(change), tokens()]).toEqual([code, 1]);

  const { info, members } = await player.ask('CReqGuildCreate', FOUNDING);
  // The later name overrides the one from FOUNDING, which still has its blanks.
  expect(info).toMatchObject({ ...FOUNDING, name: '听雨', leader_id: anna, member_count: 1, level: 1 });
  expect(members).toMatchObject([{ user_id: anna, role_type: GuildRoleLeader, is_online: true }]);
  // The founder learns of his guild from the reply alone; a join message would tell him twice.
  expect(player.names).not.toContain('CNotifyGuildJoin');
  // The bag is empty by now, yet the code is the one for being in a guild, so membership is tested
  // before the price.
  expect([tokens(), await codeOf({ name: '又一个' })]).toEqual([0, 60001]);
  // A leader can't simply leave; the guild can be disbanded, as the next test does.
  expect((await player.ask('CReqGuildLeave')).error_code).toBe(60022);
});

test('both members hear what changes in their guild, and only the leader may change it', async () => {
  const { server, accounts, players, anna, ben, found } = await twoPlayers();
  const { info } = await found();
  const [first, second] = players;
  // The guild is open, so the second player is in at once. The whole info serves as the request
  // because it contains the guild_id.
  await second.ask('CReqGuildJoinApply', info);
  expect(await first.hear('CNotifyGuildOtherMemberJoin')).toMatchObject({ member: { user_id: ben } });

  const newLook = { flag_id: 5, emblem_id: 1, join_policy_type: GuildJoinPolicyValidate };
  // The heartbeat goes first so that the message heard afterwards was caused by ask and isn't left
  // over from an earlier change.
  const told = async (ask: () => Promise<unknown>, name: 'CNotifyGuildUpdateBaseInfo' | 'CNotifyGuildUpdateNotice') => {
    await second.ask('CReqHeartBeat');
    await ask();
    return second.hear(name);
  };
  expect(await told(() => first.ask('CReqGuildModifyBaseInfo', newLook), 'CNotifyGuildUpdateBaseInfo')).toMatchObject({
    ...newLook,
    name: '听雨',
  });
  const notice = '明天八点集合';
  expect(await told(() => first.ask('CReqGuildSetNotice', { notice }), 'CNotifyGuildUpdateNotice')).toMatchObject({
    notice,
  });
  // A function, because the count has to be looked up anew after the change of name.
  const cards = () => accounts[0].data.items.find((item) => item.item_id === guildConf().GuildChangeNameReqItem.Id);
  const before = cards()?.count ?? 0;
  expect((await first.ask('CReqGuildChangeName', { name: '星河' })).error_code).toBe(60005);
  const name = '看山';
  expect(await told(() => first.ask('CReqGuildChangeName', { name }), 'CNotifyGuildUpdateBaseInfo')).toMatchObject({
    ...newLook,
    name,
  });
  // Exactly one card is gone after two attempts, so the refused name cost nothing.
  expect(cards()?.count).toBe(before - 1);
  expect((await second.ask('CReqGuildSetNotice', { notice: '' })).error_code).toBe(60019);

  await first.ask('CReqHeartBeat');
  // Closing the connection keeps the membership and only turns is_online off.
  second.close();
  expect(await first.hear('CNotifyUpdateGuildMember')).toMatchObject({ member: [{ user_id: ben, is_online: false }] });
  const again = await TestPlayer.signIn(server, 'normal ben');
  // The changes were made to the guild itself, so a new sign-in shows the latest name and notice.
  expect((await again.hear('CNotifyGuildData')).info).toMatchObject({ name, notice, leader_id: anna });
  await first.ask('CReqGuildDisband');
  // A user_id of 0 stands for the whole guild here, not for one member who left.
  expect(await again.hear('CNotifyGuildMemberLeave')).toMatchObject({
    user_id: 0,
    why: gamedef.LeaveGuildReason.LEAVE_GUILD_REASON_DISBAND,
  });
});

test('merit counts for its member, the week and the level of his guild', async () => {
  const { world, accounts, players, anna, found } = await twoPlayers();
  const guild = await found();
  await players[0].ask('CReqHeartBeat');
  // Neither sum is enough alone: 4990 leaves the guild at level 1, and the next 10 bring it to
  // 5000 and level 2.
  earnMerit(world, accounts[0], 4990);
  earnMerit(world, accounts[0], 10);
  await players[0].catchUp();
  expect(guild.info).toMatchObject({ exp: 5000, level: 2 });
  // Each gain sends its own member update; the last of the two must carry the total and not just
  // the 10.
  const [, lastUpdate] = players[0].heard.filter(({ name }) => name === 'CNotifyUpdateGuildMember').slice(-2);
  expect(lastUpdate.message).toMatchObject({ member: [{ user_id: anna, total_merit: 5000 }] });
  // Both gains fall into the same week, so there is a single entry.
  expect(Object.values(guild.info.week_activity_score)).toEqual([5000]);
  expect((await players[0].hear('CNotifyGuildEventLog')).guild_logs).toMatchObject([{ param1: 2 }]);
  const { infos } = await players[0].ask('CReqGuildRankList');
  // Ranks must run from 1 without gaps or ties, in the order of the list.
  expect(infos.map(({ rank }) => rank)).toEqual(infos.map((_, i) => i + 1));
  expect(infos.find(({ rank }) => rank === 1)).toMatchObject({ member_count: 66, max_member_count: 80 });
});

test('members hear what one of them has drawn, bought and won', async () => {
  const { world, accounts, players, anna, ben, found } = await twoPlayers();
  joinGuild(world, await found(), ben);
  const [account] = accounts;
  // Finds the first permanent item of a type whose effect passes the test. Its EffectId is kept as
  // thing, since the log names the card and not the item.
  const itemOf = (type: gameconf.ItemType, isMeant: (id?: number) => boolean) => {
    const items = permanent(type).filter((item) => isMeant(item.EffectId));
    return { Id: items[0].Id, Count: 1, thing: items[0].EffectId };
  };
  const legends = rows('cards', 'BuildCardConf').filter(
    (row) => row.Quality === gameconf.BuildCardQualityType.BCQTLegend,
  );
  const legend = itemOf(gameconf.ItemType.ITCardBuild, (id) => legends.some((row) => row.Id === id));
  const common = itemOf(gameconf.ItemType.ITCardBuild, (id) => !legends.some((row) => row.Id === id));
  // One mode with an MVP and one without, so that both outcomes of a game can be tried.
  const [withMvp, without] = [true, false].map((has) =>
    rows('mode', 'ModeConf').find((row) => !!row.IsOpenMVP === has),
  );

  await players[1].ask('CReqHeartBeat');
  // The common card is drawn along with the legendary one to show that only the latter is told.
  praiseDraw(world, account, [common, legend]);
  await players[0].ask('CReqPayCreateOrder', {
    shop_item_id: 202,
    count: 1,
    price: 600,
    total_price: 600,
    pay_channel: 2,
  });
  const record = gamedef.UserGameRecord.create({ is_mvp: true });
  // The draw is told with a delay: it happens before the purchase but is expected after it in the
  // logs, once these seconds have passed.
  world.clock.advance(15);
  // Here guild is the imported feature, whose hook is called directly in place of a played game.
  // Both records claim an MVP, so only the mode can make the difference.
  for (const mode of [withMvp, without]) if (mode) guild.afterGame?.(account, { mode, record }, world);
  await players[1].catchUp();
  const told = players[1].heard
    .filter(({ name }) => name === 'CNotifyGuildEventLog')
    .map(({ message }) => (message as cmsg.CNotifyGuildEventLog).guild_member_logs)
    // Somebody may ask to join meanwhile, which is no deed of a member.
    .filter((logs) => logs.length);
  // Only the last three are compared. A log for the mode without an MVP would come last and push
  // the purchase out, so the test would fail.
  expect(told.slice(-3)).toMatchObject([
    [{ log_type: GuildMemberLogVIPActivate, user_id: anna }],
    [{ log_type: GuildMemberLogGetBuildCard, build_cards: [legend.thing] }],
    [{ log_type: GuildMemberLogMVP, game_mode_id: withMvp?.ModeId }],
  ]);
});

test('a guild that nobody has cared for ends at its hour, for its members too', async () => {
  const { world, players, anna } = await twoPlayers();
  const dying = [...world.guilds.values()].find(({ info }) => info.auto_disband_start_time) as Guild;
  const { AutoDisbandMaxWaitDay = 0 } = guildConf();
  // The seconds until the guild ends. If the wait were 3 days and had begun an hour ago, this
  // would be 259200 - 3600 = 255600.
  const left = dying.info.auto_disband_start_time + AutoDisbandMaxWaitDay * 24 * 3600 - world.clock.now;
  // Joining alone doesn't stop the countdown, which is why the next test has to earn merit.
  await players[0].ask('CReqGuildJoinApply', dying.info);
  // Stops one second short, to show that the guild lasts until its exact hour.
  world.clock.advance(left - 1);
  expect(guildOf(world, anna)).toBe(dying);
  await players[0].ask('CReqHeartBeat');
  world.clock.advance(1);
  await players[0].hear('CNotifyGuildMemberLeave');
  expect([guildOf(world, anna), world.guilds.has(dying.info.guild_id)]).toEqual([undefined, false]);
});

test('whatever is done for a guild that is about to end saves it', async () => {
  const { world, accounts, players } = await twoPlayers();
  const dying = [...world.guilds.values()].find(({ info }) => info.auto_disband_start_time) as Guild;
  await players[0].ask('CReqGuildJoinApply', dying.info);
  earnMerit(world, accounts[0], 10);
  // Zero means that no end is planned any more.
  expect(await players[0].hear('CNotifyGuildUpdateAutoDisbandStartTime')).toMatchObject({ auto_disband_start_time: 0 });
  world.clock.advance(2 * 3600);
  expect(world.guilds.has(dying.info.guild_id)).toBe(true);
});

test('a rich player helps to lead the largest guild, whose logs are long and tell of everything', async () => {
  const { world, players } = await twoPlayers(['rich one', 'rich two']);
  const { guild_logs, guild_member_logs, user_infos } = await players[0].hear('CNotifyGuildEventLog');
  expect([guild_logs.length, guild_member_logs.length]).toEqual([200, 200]);
  const kindsIn = (logs: { log_type: number }[]) => new Set(logs.map((log) => log.log_type)).size;
  // Every kind of entry has to occur, so a long log made of one kind wouldn't pass.
  expect([kindsIn(guild_logs), kindsIn(guild_member_logs)]).toEqual([5, 4]);
  const known = new Set(user_infos.map((user) => user.user_id));
  // The logs hold only user ids, so each one needs its entry in user_infos to be shown with a
  // name.
  expect(guild_member_logs.every((log) => known.has(log.user_id))).toBe(true);
  const [largest] = world.guilds.values();
  // A map keeps the order of insertion, so the last two members are the two who signed in: the
  // first helps to lead, the second is an ordinary member.
  const roles = [...largest.members.values()].slice(-2).map((member) => member.role_type);
  expect(roles).toEqual([GuildRoleViceLeader, GuildRoleMember]);
  expect(guildOf(world, scriptedId(4))).toBeUndefined();
});
