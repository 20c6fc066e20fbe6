/*
 * Feeds chat messages to a signed-in game and reads the marquee back from the scene. `hear`
 * delivers a message, `pass` lets time go by, and `lines` and `filed` tell what then stands on the
 * screen and in the system's chat. Lines of one lane wait for each other, so the order of these
 * calls is part of what is tested.
 */
import { expect, test } from 'vitest';
import { Label, RichText, stage } from '#engine';
import { gameconf, gamedef } from '#proto';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { SocialDataMgr } from '#src/data/social/socialDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { pass, receive, signIn, useGame } from '#src/testing.ts';
import type { Fields } from '../../../server/messages.ts';
import { WinMgr } from '../window/winMgr.ts';

useGame();

const { ChatMsgSpeaker, ChatMsgVipUserOnline, ChatMsgRecruitHero, ChatMsgRankUserOnline, ChatMsgStopServer } =
  gameconf.ChatMsgType;
const SYSTEM = gameconf.ChatChannelType.ChatChannelSystem;
const HOSTILE = '<u click="gotoDrawCard">青';

function hear(chat_message: Fields<gamedef.ChatMessage>) {
  receive('CNotifyChatMessage', { chat_message: { is_marquee: true, ...chat_message } });
}
/**
 * Tags go before the entities are turned back. The other way round an escaped `&lt;b&gt;` would
 * become a tag and vanish, and escaped text couldn't be told from live markup.
 */
const plain = (markup: string) =>
  markup
    .replace(/<.*?>/g, '')
    .replace(/&lt;/g, '<')
    .replace(/&gt;/g, '>')
    .replace(/&quot;/g, '"');
/** What can be read in each line on the screen. */
const lines = () =>
  stage.scene?.root
    .child('marqueeinfo')
    ?.children.map((line) =>
      [...line.componentsBelow(Label), ...line.componentsBelow(RichText)].map(({ text }) => plain(text)).join('|'),
    );
/** What comes after the present line, which takes its time. */
function following() {
  // Compared as strings, since `lines` builds a new array each time. The wait ends after 100 steps
  // of 0.1, ten seconds, even if nothing changes.
  const present = String(lines());
  for (let i = 0; i < 100 && String(lines()) === present; i++) pass(0.1);
  return lines();
}
const filed = () => SocialDataMgr.instance.getChatDatas(SYSTEM).map(({ msg }) => plain(msg));

test('luck with several heroes runs one line after the other, and each is filed with the system', () => {
  signIn('normal');
  pass(1);
  const heroes = HeroDataMgr.heroCards.slice(0, 2);
  const sender = { user_id: 7, nickname: HOSTILE };
  // The id in the middle belongs to no hero: its turn passes without a line and without an entry
  // in the chat.
  hear({
    msg_type: ChatMsgRecruitHero,
    sender,
    param: { heroes: [heroes[0], { Id: 99999 }, heroes[1]].map(({ Id: id }) => ({ id })) },
  });
  hear({ msg_type: ChatMsgRankUserOnline, param: { ranking_list_type: 2, rank: 12 } });
  const told = heroes.map(({ Name }) => `恭喜${HOSTILE}从招募中获得超稀有神灵：${Name}`);
  expect([lines(), filed()]).toEqual([[told[0]], [told[0]]]);
  // `following` runs first, so `filed` already sees the second line, which is written and filed
  // only when its turn comes.
  expect([following(), filed()]).toEqual([[told[1]], told]);
  expect([following(), following()]).toEqual([['竞技排行榜第十二名已经登录游戏!'], []]);
});

test.each([
  ['a speaker', { msg_type: ChatMsgSpeaker, msg: '一\n<b>二' }, ['青|一<b>二']],
  [
    'a VIP of level 10',
    { msg_type: ChatMsgVipUserOnline, sender: { vip_level: 10, is_vip_active: true } },
    ['高级会员青已上线'],
  ],
  ['a VIP of level 7', { msg_type: ChatMsgVipUserOnline, sender: { vip_level: 7, is_vip_active: true } }, []],
  ['a VIP who has run out', { msg_type: ChatMsgVipUserOnline, sender: { vip_level: 12 } }, []],
] as const)('%s shows as it should in the lobby, for a time, and not in a battle', (_, message, expected) => {
  signIn('normal');
  pass(1);
  // A row without a sender spreads `false`, which adds nothing, and the nickname stays.
  const sender = { nickname: '青', ...('sender' in message && message.sender) };
  hear({ ...message, sender });
  expect(lines()).toEqual(expected);
  pass(10);
  expect(lines()).toEqual([]);
  // From here on only the server's shutdown gets through.
  GameCore.isInGame = true;
  hear({ ...message, sender });
  expect(lines()).toEqual([]);
  hear({ msg_type: ChatMsgStopServer, channel: SYSTEM });
  expect(lines()).toEqual(['服务器将在10分钟后关闭，请各位玩家合理安排游戏时间。']);
  GameCore.isInGame = false;
});

test("lines stand on a window's lower edge, one above the other", () => {
  signIn('normal');
  pass(1);
  const heights = () => stage.scene?.root.child('marqueeinfo')?.children.map(({ y }) => y);
  hear({ msg_type: ChatMsgSpeaker, msg: '集合' });
  expect(heights()).toEqual([235]);
  WinMgr.showWin(WinMgr.SETTING, WinMgr.None);
  pass(0.1);
  // The lower edge is at -450, and half of the line's 44 puts its middle at -428.
  expect(heights()).toEqual([-428]);
  hear({ msg_type: ChatMsgVipUserOnline, sender: { vip_level: 10, is_vip_active: true } });
  pass(0.1);
  // The second lane begins at -450 + 44 = -406, and half of its 96 gives -358. The system's lane
  // is idle and takes no room.
  expect(heights()).toEqual([-428, -358]);
  GameCore.addActionInfo('在它们上面');
  pass(0.6);
  // The two lines reach up to -406 + 96 = -310, and the toast stands above that.
  expect(stage.scene?.root.child('actionInfo')?.children.map(({ y }) => y)).toEqual([-280]);
  WinMgr.clear();
  WinMgr.showChatWin();
  pass(0.1);
  // Beside the chat the speaker's line moves to half the screen's width less 330, here 800 - 330.
  // The VIP's stays in the middle.
  expect(stage.scene?.root.child('marqueeinfo')?.children.map(({ x }) => x)).toEqual([470, 0]);
  // Nor does it cover cards that are being drawn, not even at first.
  WinMgr.clear();
  // Long enough for the earlier lines to run out, so that the next one starts on an empty lane.
  pass(10);
  const get_items = [{ Id: 200016, Count: 1 }];
  receive('CNotifyGetItems', { change_reason: gamedef.ItemChangeReason.ICR_BUILD_CARD_RECRUIT, get_items });
  pass(0.1);
  hear({ msg_type: ChatMsgSpeaker, msg: '集合' });
  // No step passes after `hear`: the idle lane had already been moved to the edge, and the line
  // starts there.
  expect([WinMgr.hasDrawWin(), heights()]).toEqual([true, [-428]]);
});
