/*
 * Checks the shortcuts of ViewUtil: links that lead to a window or scene, private chats, and
 * requests that need the player's consent. Spies on WinMgr and GameCore record where a call leads,
 * while toasts and sent requests show what was refused or asked of the server. Calls of showWin
 * are recorded from the start of each test, so an expected list also proves that no other window
 * was asked for.
 */
import { beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { host, stage } from '#engine';
import { cmsg, gameconf, gamedef } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { ChatMobieWinType } from '#src/data/social/friendData.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { enter, hearEvents, pass, receive, sent, signIn, toasts, useGame, windows } from '#src/testing.ts';
import { ConfirmWin } from '../feedback/confirmWin.ts';
import { WinMgr } from '../window/winMgr.ts';
import { ViewUtil } from './viewUtil.ts';

useGame();

const OTHER = 777;
const { FRIEND_GROUP_TYPE_BLACKLIST, FRIEND_GROUP_TYPE_MY_FRIEND } = gamedef.FriendGroupType;

let shown: MockInstance<typeof WinMgr.showWin>;
beforeEach(() => {
  signIn();
  // The spy records calls and still lets them through, so windows do open.
  shown = vi.spyOn(WinMgr, 'showWin');
});

/**
 * A second call replaces the answer of the first. onlyOpen(0) shuts the functions that these links
 * need, as none of them has the id 0.
 */
const onlyOpen = (id: number) =>
  vi.spyOn(UserDataMgr.instance, 'checkIsFunctionOpen').mockImplementation((asked) => asked === id);

// The first number of a link picks the destination. A further one can be passed on: [1, 3] hands 3
// to the ladder window.
test.each([
  [[1, 3], 16, 'LADDERWIN', [3]],
  [[3], 7, 'RECRUIT', []],
  [[7], 7, 'RECRUIT', [gameconf.RecruitCategoryType.RCTBuildCard]],
  [[8], 10, 'GuildWin', []],
  [[9], 17, 'SHOP', []],
] as const)('the link %j needs function %i and leads to %s', (link, id, window, args) => {
  const clear = vi.spyOn(WinMgr, 'clear');
  onlyOpen(0);
  ViewUtil.questLinkto(link);
  // A refusal gives one message and must leave the open windows alone.
  expect([toasts(), shown.mock.calls, clear.mock.calls]).toEqual([[words_ch.funcLock], [], []]);
  onlyOpen(id);
  ViewUtil.questLinkto(link);
  // The old windows have to be cleared before the new one is shown.
  expect(clear).toHaveBeenCalledBefore(shown);
  expect(shown.mock.calls).toEqual([[WinMgr[window], WinMgr.Hide, ...args]]);
});

test('the link to the guilds leads a member to his own', () => {
  onlyOpen(10);
  UserDataMgr.guildData.guildInfo = gamedef.GuildInfo.create({ guild_id: 8 });
  ViewUtil.questLinkto([8]);
  // With a guild_id of 8 the same link [8] opens the member's window instead of GuildWin.
  expect(shown.mock.calls).toEqual([[WinMgr.MyGuildWin, WinMgr.Hide]]);
});

test('a closed mode is refused, the profile closes nothing, and the adventure is a scene, so no way out of a battle', () => {
  const clear = vi.spyOn(WinMgr, 'clear');
  const loadScene = vi.spyOn(GameCore, 'loadScene');
  onlyOpen(16);
  vi.spyOn(ModeDataMgr, 'modeIsOpen').mockReturnValue(false);
  // Function 16 is open here, so the link [1, 3] gets past that check and fails on the closed
  // mode. All three links together give one message.
  for (const link of [[1, 3], [2], [99]]) ViewUtil.questLinkto(link);
  expect(toasts()).toEqual([words_ch.funcLock]);
  ViewUtil.questLinkto([4]);
  expect([shown.mock.calls, clear.mock.calls]).toEqual([[[WinMgr.USER, WinMgr.Hide]], []]);
  onlyOpen(15);
  GameCore.isInGame = true;
  ViewUtil.questLinkto([6]);
  // Function 15 is open, so it is the running battle alone that holds the player back.
  expect([toasts().at(-1), loadScene.mock.calls]).toEqual(['您有未结束的对局', []]);
  GameCore.isInGame = false;
  ViewUtil.questLinkto([6]);
  // The list has a single entry, so the attempt during the battle loaded nothing.
  expect(loadScene.mock.calls).toEqual([['adventurescene']]);
});

test("no link leads away from a team's window, or opens a second one", () => {
  enter('lobbyscene');
  // Joining the team opens the ladder window, which must still be the only one after four links.
  receive('CNotifyTeamJoin', { team_id: 12, mode_id: 6, leader_user_id: OTHER });
  for (const link of [[2], [3], [1, 3], [5]]) ViewUtil.questLinkto(link);
  pass(1);
  expect([windows(), toasts(), stage.scene?.name]).toEqual([['ladderWin'], ['您已在队伍中'], 'lobbyscene']);
});

test('a private chat: not with oneself, by an event on a desktop, in a window on a phone', () => {
  const { calls } = hearEvents();
  ViewUtil.showPrivateChatWin(GameCore.myUserData?.userId ?? 0);
  expect([toasts(), calls]).toEqual([[words_ch.ViewUtil4], []]);
  ViewUtil.showPrivateChatWin(OTHER);
  // Other events may be heard as well, so this looks for the one among them.
  expect(calls).toContainEqual([GameCore.UPDATESELECCHATTITEM, OTHER, true]);
  expect(sent('CReqUserSimpleInfo')).toMatchObject([{ user_id: OTHER }]);
  host.profile = 'phone';
  ViewUtil.showPrivateChatWin(OTHER);
  const channel = gameconf.ChatChannelType.ChatChannelPrivate;
  // One call in all: the chat on the desktop above went without a window.
  expect(shown.mock.calls).toEqual([[WinMgr.CHAT, WinMgr.None, ChatMobieWinType.Stranger, channel, OTHER]]);
});

/**
 * Opening a chat with a blacklisted user asks to take him off the list, hence a removal from the
 * blacklist group.
 */
const blocked = () => {
  vi.spyOn(SocialDataMgr.instance, 'isBlackUser').mockReturnValue(true);
  ViewUtil.showPrivateChatWin(OTHER);
};
/**
 * The first hero whose card lists items for composing. It is called inside the test, not while the
 * table of cases is built.
 */
const composable = () => HeroDataMgr.heroCards.find((hero) => hero.ComposeReqItem?.length)?.Id ?? 0;
const toAll = { dest_user_id: 0, invite_type: cmsg.CReqTeamSendInvite_InviteType.ALL_USER, mode_id: 3 };

test.each([
  ['CReqFriendRemove', blocked, { user_id: OTHER, group_type: FRIEND_GROUP_TYPE_BLACKLIST }],
  ['CReqFriendRemove', () => ViewUtil.showRemoveFriendConfirm(OTHER), { group_type: FRIEND_GROUP_TYPE_MY_FRIEND }],
  ['CReqFriendBlacklistAdd', () => ViewUtil.showAddBlackConfirm(OTHER), { user_id: OTHER }],
  ['CReqTeamSendInvite', () => ViewUtil.showGlobInviateConfirm(3), toAll],
  ['CReqTableSendInvite', () => ViewUtil.showGlobInviateConfirm(3, false), toAll],
  ['CReqTeamLeave', () => ViewUtil.showLeaveTeam(), {}],
  ['CReqComposeHeroCard', () => ViewUtil.composeHero(composable()), {}],
] as const)('%s is sent only when the player agrees', (request, ask, fields) => {
  ask();
  // Asking alone must send nothing; the request may go out once onConfirm has run.
  expect(sent(request)).toEqual([]);
  GameCore.popupLayer?.componentBelow(ConfirmWin)?.onConfirm();
  pass(0.5);
  // Only the listed fields are compared, so {} accepts any content, but there must be exactly one
  // such request.
  expect(sent(request)).toMatchObject([fields]);
});
