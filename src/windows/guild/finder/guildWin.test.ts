/*
 * Drives the guild finder through its tabs, search, panel and invitations, and checks both what is
 * shown and how many requests that takes. Expected names come from the guilds of the simulated
 * server or from the rows on screen, and server answers are refused on purpose to see that a later
 * touch asks again. The last tests follow the player into a guild, by the chat, by the join
 * button, and on the server while his line is down.
 */
import { expect, test } from 'vitest';
import { host, type InputEvent, stage } from '#engine';
import { gameconf } from '#proto';
import { drop } from '#src/battle/testing.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { enterText } from '#src/engine/controls/testing.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import {
  canPress,
  doubleTap,
  enterLobby,
  finger,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  tap,
  toasts,
  useGame,
} from '#src/testing.ts';
import { RichtextComp } from '#src/ui/display/richtextComp.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { guildOf, joinGuild } from '../../../../server/guild/guilds.ts';

useGame();

const win = () => WinMgr.getWin(WinMgr.GuildWin)!;
const rows = () => win().ctrl.items;
/**
 * The second text of a row is the guild's name; in the panel it is the first.
 */
const names = () => rows().map((row) => textsOf(row)[1]);
const panel = () => textsOf(nodeNamed('guildInfo'));
const guilds = () => [...server.world.guilds.values()].map(({ info }) => info);
const guildNamed = (name: string) => guilds().find((info) => info.name === name)!;
const touch = (name: string) => finger.tap(nodeNamed('select', rows()[names().indexOf(name)]));
const { ChatChannelWorld: channel } = gameconf.ChatChannelType;
const { ChatMsgGuildInvite: msg_type } = gameconf.ChatMsgType;
/**
 * Invitations reach the client as chat messages, one for each name and in the given order, which
 * the lists below rely on.
 */
const invite = (...names: string[]) => {
  for (const { guild_id: id, name, level } of names.map(guildNamed))
    receive('CNotifyChatMessage', {
      chat_message: { channel, msg_type, sender: { user_id: 1 }, param: { guild: { id, name, level } } },
    });
};

function open() {
  const account = enterLobby();
  WinMgr.showWin(WinMgr.GuildWin, WinMgr.None);
  pass(1);
  return account;
}
function search(name: string) {
  enterText(win().editBox, name);
  tap('find');
}

test('a list of guilds is asked for anew only when it is a minute old', () => {
  open();
  expect([names().length, panel()[0]]).toEqual([guilds().length, names()[0]]);
  win().onClose();
  pass(1);
  WinMgr.showWin(WinMgr.GuildWin, WinMgr.None);
  pass(1);
  // The second opening shows the full list, yet the count of requests stays at one.
  expect([names().length, sent('CReqGuildRecommend').length]).toEqual([guilds().length, 1]);
  expect(win().refreshNode.active).toBe(false);
  pass(60);
  tap('refresh');
  // The button has come up after the minute, and goes again with the new request.
  expect([win().refreshNode.active, sent('CReqGuildRecommend').length]).toEqual([false, 2]);
});

test('recommendations that were refused come when their tab is touched again', () => {
  server.answerNext('CReqGuildRecommend', 1000);
  open();
  expect(names()).toEqual([]);
  for (const _ of [1, 2]) tap(words_ch.guild_tab_1);
  // The refused request at the opening and the first tap make two. The second tap asks nothing, as
  // the list is there by then.
  expect([names().length, sent('CReqGuildRecommend').length]).toEqual([guilds().length, 2]);
});

test('a guild whose record was refused is shown when its row is touched again', () => {
  open();
  const [, second] = names();
  server.answerNext('CReqGuildQueryInfo', 1000);
  touch(second);
  pass(0.5);
  // After the refusal the panel must not pass for the second guild, and there is nothing to join.
  expect([panel()[0] === second, canPress('join')]).toEqual([false, false]);
  const asked = sent('CReqGuildQueryInfo').length;
  for (const _ of [1, 2]) touch(second);
  pass(0.5);
  // Two touches but one more request: the second touch finds the record asked for already.
  expect([panel()[0], canPress('join'), sent('CReqGuildQueryInfo').length]).toEqual([second, true, asked + 1]);
});

test("the panel's button and leader are never those of the guild that was selected before", () => {
  open();
  const [first, second] = names();
  const before = panel();
  touch(second);
  // Until the record arrives the panel still names the first guild, so the button has to be off; a
  // press would otherwise be meant for one guild and sent for another.
  expect([panel()[0], canPress('join')]).toEqual([first, false]);
  pass(0.5);
  expect([panel()[0], canPress('join')]).toEqual([second, true]);
  expect(sent('CReqGuildQueryInfo').at(-1)?.guild_id).toBe(guildNamed(second).guild_id);
  // Known by now: no answer will bring his name again.
  touch(first);
  pass(0.5);
  expect(panel()).toEqual(before);
  const asked = sent('CReqGuildQueryInfo').length;
  touch(first);
  // Touching the row that is already selected asks for nothing.
  expect(sent('CReqGuildQueryInfo')).toHaveLength(asked);
});

test('a search shows what it finds, and only that', () => {
  open();
  const all = names();
  search('没有这个');
  touch(all[1]);
  pass(0.5);
  // A search without a result keeps the rows that were there, and they can still be touched.
  expect(names(), 'after a failed search').toEqual(all);
  // Blanks round the name don't count.
  search(` ${all[2]} `);
  expect([names(), panel()[0]]).toEqual([[all[2]], all[2]]);
  tap(words_ch.guild_tab_2);
  expect(textsOf(win().node)).toContain(words_ch.guildListInviteEmpty);
  tap(words_ch.guild_tab_1);
  expect(names()).toEqual(all);
});

test('emptying the text after a failed search lists the recommended guilds again', () => {
  open();
  const all = names();
  search(all[1]);
  search('没有这个');
  // What stays after a failed search is the last result, not the recommended list; that returns
  // when the text is emptied.
  expect(names()).toEqual([all[1]]);
  enterText(win().editBox, '');
  expect(names()).toEqual(all);
});

test('the invitation that is accepted goes, whichever is selected; one that is rejected goes at once', () => {
  open();
  invite('瓦尔哈拉', '奥林匹斯', '蓬莱仙岛');
  // The score in the panel belongs to this week for recommended guilds and to last week for
  // invitations, and the title changes with the tab.
  expect(win().activityTitle.text).toBe('本周活跃度');
  tap(words_ch.guild_tab_2);
  expect(win().activityTitle.text).toBe('上周活跃度');
  expect(names()).toEqual(['瓦尔哈拉', '奥林匹斯', '蓬莱仙岛']);
  pass(0.5);
  // The second row is accepted, and the double tap must send a single application.
  doubleTap(nodeNamed('agree', rows()[1]));
  expect(sent('CReqGuildJoinApply').map((apply) => apply.guild_id)).toEqual([guildNamed('奥林匹斯').guild_id]);
  expect([names(), toasts()]).toEqual([['瓦尔哈拉', '蓬莱仙岛'], [words_ch.guildjoinApply_resp]]);
  // After the first tap the next invitation moves up under the finger. It must survive the second
  // tap, so one row is left.
  doubleTap(nodeNamed('reject', rows()[0]));
  expect([names(), sent('CReqGuildJoinApply').length]).toEqual([['蓬莱仙岛'], 1]);
  finger.tap(nodeNamed('reject', rows()[0]));
  expect(textsOf(win().node)).toContain(words_ch.guildListInviteEmpty);
});

test('an invitation that comes while they are looked at goes to the end, and leaves the selection', () => {
  open();
  tap(words_ch.guild_tab_2);
  invite('瓦尔哈拉');
  // A guild that invites a second time keeps its place and gets no second row.
  invite('奥林匹斯', '瓦尔哈拉');
  touch('奥林匹斯');
  invite('蓬莱仙岛');
  pass(0.5);
  expect([names(), panel()[0]]).toEqual([['瓦尔哈拉', '奥林匹斯', '蓬莱仙岛'], '奥林匹斯']);
});

test.each(['phone', 'desktop'] as const)(
  'on a %s a guild is joined by its line in the chat, which asks once',
  (profile) => {
    host.profile = profile;
    enterLobby();
    invite('星河');
    if (profile === 'phone') WinMgr.showChatWin();
    pass(1);
    const link = stage.world.componentsBelow(RichtextComp).find(({ node }) => textsOf(node).join().includes('星河'));
    const ask = () => {
      // On the phone the chat window has a button for this; on the desktop the handler of the
      // text's link is called directly, with the guild's id as a string.
      if (profile === 'phone') finger.tap(nodeNamed(words_ch.chat_invite_go));
      else link?.guildJoinHander({} as InputEvent, `${guildNamed('星河').guild_id}`);
    };
    ask();
    // Asked again before the answer can have come; still one application may go out.
    ask();
    pass(1);
    expect(sent('CReqGuildJoinApply')).toHaveLength(1);
    // The phone's chat covers the lobby, which welcomes him once it is closed.
    expect(toasts()).toEqual(profile === 'phone' ? [words_ch.guildjoinApply_resp] : []);
    WinMgr.getWin(WinMgr.CHAT)?.onClose();
    pass(1);
    expect(WinMgr.lastPopupName).toBe(WinMgr.GuildJoinWin);
  },
);

test('whoever is admitted finds himself in the lobby, welcomed', () => {
  open();
  touch('星河');
  pass(0.5);
  tap('join', 1);
  expect(WinMgr.getWin(WinMgr.GuildWin)).toBeUndefined();
  expect([UserDataMgr.guildData.guildInfo?.name, WinMgr.lastPopupName]).toEqual(['星河', WinMgr.GuildJoinWin]);
});

test('after a lost line the finder goes on, unless the player has been admitted meanwhile', () => {
  const account = open();
  const all = names();
  drop();
  // Eight seconds let the client connect again by itself.
  pass(8);
  expect([names(), canPress('join')]).toEqual([all, true]);
  search(all[1]);
  expect(names()).toEqual([all[1]]);
  drop();
  // Joined on the server while the client is offline, so it learns of its guild only after
  // reconnecting.
  joinGuild(server.world, server.world.guilds.get(guildNamed('星河').guild_id)!, account.data.user.user_id);
  pass(8);
  // The finder has closed itself, and the player is still signed in.
  expect([WinMgr.hasPopup, GameCore.isLogin]).toEqual([false, true]);
  expect(guildOf(server.world, account.data.user.user_id)?.info.name).toBe('星河');
});
