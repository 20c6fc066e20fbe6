/*
 * Plays the room window through taps against a test server and checks what is seen and which
 * requests were sent. Each test starts signed in and sits down through createRoom or enterRoom,
 * while a second player acts by asking the server directly. The helpers below squeeze the seats,
 * the start button and the countdowns into short values, so that one expectation can describe the
 * whole room.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { host, stage } from '#engine';
import { drop, passToResult, passUntil } from '#src/battle/testing.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { QuestLinkEnum } from '#src/shell/gameEnum.ts';
import {
  canPress,
  enter,
  finger,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  shownBelow,
  signIn,
  tap,
  tapTwice,
  toasts,
  useGame,
  windows,
  write,
} from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { scriptedId } from '../../../server/people/people.ts';
import { TablePlayerItem } from './tablePlayerItem.ts';
import { createRoom, DUEL, enterRoom, FIGURES, FORCES, otherPlayer, PAIRS } from './testing.ts';

useGame();
beforeEach(() => void signIn());

const items = () => nodeNamed('tableWin').componentsBelow(TablePlayerItem);
/** What is seen of each seat, in a word or two. */
const seats = () =>
  items()
    .map((item) => {
      // A free or closed seat is told by the word that it shows, a taken one by its user and
      // marks, as in "other:ready".
      if (!item.playerPart.active) return item.emptyWord.text;
      const who = item.userId === GameCore.myUserData?.userId ? 'me' : 'other';
      const marks = [item.hostMark.active && 'host', item.readyMark.active && 'ready'];
      return [who, ...marks].filter(Boolean).join(':');
    })
    .join(' ');
const countdowns = () => items().map(({ countdown }) => countdown.text);
/**
 * The label of the start button and whether it can be pressed.
 */
const start = () => [textsOf(nodeNamed('start'))[0], canPress('start')];
/**
 * Looks through the whole stage, so an empty list means that nothing of that name is visible in
 * any window.
 */
const shown = (name: string) => shownBelow(stage.world).filter((node) => node.name === name);
function choose(seat: number, entry: string) {
  tap(`seat${seat}`, 0.6);
  tap(entry);
}

// The last column holds the labels of the buttons that only some modes have, in the order in which
// the window's texts give them.
test.each([
  [DUEL, '单人匹配-房间', 2, ''],
  [PAIRS, '双人匹配-房间', 4, '锁定队伍'],
  [FORCES, '势力战-房间', 7, '首领图鉴 玩法说明 电脑补位'],
  [FIGURES, '身份战-房间', 8, '玩法说明 电脑补位'],
])('the room of mode %i, %s, has %i seats', (mode, name, count, extras) => {
  const id = createRoom(mode);
  const texts = textsOf(nodeNamed('tableWin'));
  // The creator takes the first seat, so a room for 7 shows him and 6 free seats.
  expect(seats()).toBe(`me:host${' 空位'.repeat(count - 1)}`);
  expect(texts).toEqual(expect.arrayContaining([name, `ID:${id}`]));
  // Filtering by all four labels makes a button that does not belong to the mode fail the test
  // too.
  expect(texts.filter((text) => /锁定队伍|首领图鉴|玩法说明|电脑补位/.test(text)).join(' ')).toBe(extras);
  expect(start()).toEqual(['开始游戏', false]);
});

test('the host arranges his room, and his countdown moves with him', () => {
  createRoom(FORCES);
  choose(2, '添加机器人');
  choose(3, '关闭');
  choose(4, '关闭');
  expect(seats()).toBe('me:host other:ready 已关闭 已关闭 空位 空位 空位');
  tapTwice('电脑补位');
  expect([sent('CReqTableEnterRobot').length, start(), countdowns()[0]]).toEqual([2, ['开始游戏', true], '30s']);
  choose(3, '打开');
  pass(8);
  choose(3, '换位');
  expect(seats()).toBe('空位 other:ready me:host 已关闭 other:ready other:ready other:ready');
  // The host takes what is left of his time along to seat 3: of the 30 seconds, 8 and those spent
  // on the taps are gone. A fresh start would show about 30 again.
  expect(countdowns().slice(0, 3)).toEqual(['', '', expect.stringMatching(/^(19|20)s$/)]);
  choose(2, '踢出房间');
  // Joined over all seats, so a countdown left behind on any of them would show up here.
  expect([start()[1], countdowns().join('')]).toEqual([false, '']);
});

test('everybody in the room sees a new name, while the countdown goes on', () => {
  const other = otherPlayer();
  const id = createRoom(DUEL);
  other.ask('CReqTableJoin', { table_id: id });
  other.ask('CReqTableReady', { is_ready: true });
  // The names are changed in the server's own accounts, so the client hears of them only from the
  // server.
  for (const { data } of [server.world.account('normal'), other.account]) data.user.nickname = `新${data.user.user_id}`;
  other.ask('CReqHeartBeat');
  expect(items().map(({ nickname }) => nickname.text)).toEqual(['新100001', `新${other.user_id}`]);
  // Still close to 30. Assigning the seat's data anew would also have drawn the name, but would
  // have stopped the countdown.
  expect(countdowns()[0]).toMatch(/^(28|29|30)s$/);
});

test('the countdown shows its zero for a second', () => {
  createRoom(DUEL);
  receive('CNotifyWaitHostStartGame', { wait_time: 2 });
  // Half a second puts the readings between the ticks: at 0.5, 1.5, 2.5 and 3.5 seconds they give
  // 2s, 1s, 0s and nothing.
  pass(0.5);
  const seen = [0, 1, 1, 1].map((seconds) => {
    pass(seconds);
    return countdowns()[0];
  });
  expect(seen).toEqual(['2s', '1s', '0s', '']);
});

test('a newcomer sees the closed seats, gets ready, and inherits the room with its lock', () => {
  const other = otherPlayer();
  const id = other.create(PAIRS);
  other.ask('CReqTableChangeSeatStatus', { seat_pos: 2, is_close: true });
  enterRoom(id);
  expect([seats(), start(), shown('房间设置')]).toEqual(['other:host 已关闭 me 空位', ['准备', true], []]);
  // A member can neither change the team lock nor look into the host's menu through his own seat,
  // so both taps leave no trace.
  tap('lockTeams');
  tap('seat1');
  expect([sent('CReqTableModifySetting'), shown('查看信息')]).toEqual([[], []]);

  // Two quick taps have to count as one, since a second request could take the readiness back.
  tapTwice('start');
  expect([seats(), start()]).toEqual(['other:host 已关闭 me:ready 空位', ['取消准备', true]]);
  expect(sent('CReqTableReady')).toHaveLength(1);
  other.ask('CReqTableLeave');
  // The closed seat stays closed under the new host. He loses his ready mark, and being alone he
  // cannot start.
  expect([seats(), start()]).toEqual(['空位 已关闭 me:host 空位', ['开始游戏', false]]);
  expect([canPress('lockTeams'), canPress('房间设置')]).toEqual([true, true]);
});

test('password and team lock keep each other, and a refused lock springs back', () => {
  createRoom(PAIRS, 'old');
  expect(shown('teamLock')).toHaveLength(1);
  tapTwice('lockTeams');
  tap('房间设置');
  // The spaces are trimmed off, so this equals the present password and there is nothing to
  // confirm.
  write('password', ' old ');
  expect(canPress('confirm')).toBe(false);
  write('password', ' new ');
  tapTwice('confirm');
  // Only the next change is refused; the one after it gets the server's ordinary answer.
  server.answerNext('CReqTableModifySetting', 1000);
  tap('lockTeams');
  expect(shown('teamLock')).toEqual([]);
  tap('lockTeams');
  // Every request carries both values: the lock repeats the password, and the password repeats the
  // lock. "new false" appears twice because the refused change left the store at true, so the
  // second tap asks for the same again.
  const settings = sent('CReqTableModifySetting').map(({ setting }) => `${setting?.pw} ${setting?.is_random_seat}`);
  expect(settings).toEqual(['old true', 'new true', 'new false', 'new false']);
  expect([shown('teamLock').length, toasts().at(-1)]).toEqual([1, '房间设置已修改']);
});

test('without a whole common deck a member is no longer ready; under a penalty his button does nothing', () => {
  enterRoom(otherPlayer().create(DUEL));
  // The first tap on start falls within the penalty and sends nothing; by the second the penalty
  // is over and the member gets ready.
  UserDataMgr.instance.punishEndTime = GameCore.serverTimeStamp + 2;
  tap('start', 3);
  expect(sent('CReqTableReady')).toEqual([]);
  tap('start');
  // One card less makes the deck incomplete. The event lets the window notice it, and the window
  // itself then takes the readiness back.
  UserDataMgr.deckData.commonDeck?.cards.pop();
  GameCore.emit(GameCore.UPDATE_TABLE_DESKINFO);
  pass(0.5);
  expect([seats(), start(), shown('deckNote').length]).toEqual(['other:host me', ['准备', false], 1]);
  expect(toasts()).toContain('通用卡组不完整，无法进行牌局，请前往设置');
});

test.each([
  ['the host', () => createRoom(DUEL), '您是房主'],
  ['a member', () => enterRoom(otherPlayer().create(DUEL)), ''],
  ['a member who is ready', () => [enterRoom(otherPlayer().create(DUEL)), tap('start')], '您已准备'],
])('%s leaves by the arrow', (_, sit, question) => {
  sit();
  // The double tap must lead to one request at most, which the count at the end checks for the
  // member who is not asked.
  tapTwice('back');
  if (question) {
    expect(textsOf(WinMgr.lastPopup).join()).toContain(question);
    // Saying no must leave the player in his room without any request, and the question must come
    // again at the next try.
    tap('cancel');
    expect(sent('CReqTableLeave')).toEqual([]);
    tap('back');
    tap('confirm', 1);
  }
  expect([windows(), sent('CReqTableLeave').length, server.world.account('normal').room]).toEqual([[], 1, undefined]);
});

test('a room that may not be left stays to be seen', () => {
  enterRoom(otherPlayer().create(DUEL));
  // An error code other than 0 means that the player still has his seat, so the window has to
  // stay. The second try is answered normally and closes it.
  server.answerNext('CReqTableLeave', 1000);
  tap('back', 1);
  expect([windows(), toasts().length]).toEqual([['tableWin'], 1]);
  tap('back', 1);
  expect(windows()).toEqual([]);
});

test('a kicked player loses the room and all above it, and sends nothing', () => {
  // Opened first so that it lies below the room. The kick must clear the room and the card window
  // above it, but not this one.
  WinMgr.showWin(WinMgr.BAG);
  const other = otherPlayer();
  enterRoom(other.create(DUEL));
  tap('公共牌');
  other.ask('CReqTableKick', { dest_user_id: GameCore.myUserData?.userId });
  expect([windows(), WinMgr.isPopWinShow(WinMgr.BAG), sent('CReqTableLeave')]).toEqual([['bagWin'], true, []]);
});

test.each([
  ['settings', () => tap('房间设置')],
  ['invite panel', () => choose(2, '邀请')],
])('after a reconnect the room and its %s are gone', (_, open) => {
  createRoom(DUEL);
  open();
  expect(windows()).toHaveLength(2);
  drop();
  // Gives the client time to sign in again, which isLogin confirms below.
  pass(7);
  expect([GameCore.isLogin, windows(), sent('CReqTableLeave')]).toEqual([true, [], []]);
});

test('the game is no flight from the room, and what happens there while the host reads his result is not lost', () => {
  const other = otherPlayer();
  other.ask('CReqTableJoin', { table_id: createRoom(DUEL) });
  other.ask('CReqTableReady', { is_ready: true });
  tapTwice('start');
  passUntil(() => WinMgr.getWin(WinMgr.SELECTHEROWIN));
  server.endBattle('normal');
  passToResult();
  // The host is still at his result, so the room window can learn of this only from the store when
  // he comes back.
  other.ask('CReqTableReady', { is_ready: true });
  pass(3);
  tap('back', 1);
  expect([windows(), seats(), start()]).toEqual([
    ['modeSelectWin', 'tableWin'],
    'me:host other:ready',
    ['开始游戏', true],
  ]);
  expect(countdowns()[0]).toMatch(/^\d+s$/);
  // A leave request sent while the scene changes to the battle would count as flight, so none may
  // have gone out.
  expect([sent('CReqTableStart').length, sent('CReqTableLeave')]).toEqual([1, []]);
});

test.each([PAIRS, FORCES, FIGURES])('the room of mode %i plays its game with a friend, and goes on', (mode) => {
  createRoom(mode);
  choose(2, '邀请');
  finger.tap(nodeNamed('invite', WinMgr.getWin(WinMgr.LADDERINVITEWIN)?.ctrl.items[0]));
  pass(2);
  tap('close');
  // Asked directly, because the room for pairs has no button that fills it with robots.
  WebSocketMgr.instance.ReqTableEnterRobot(true);
  pass(0.5);
  const before = items().map(({ userId }) => userId);
  tap('start', 3);
  expect([stage.scene?.name, before[1]]).toEqual(['battlescenemultiplayer', scriptedId(0)]);
  server.endBattle('normal');
  passToResult();
  pass(3);
  tap('back', 1);
  // The same users in the same seats as before the game, the invited friend in seat 2 among them.
  expect([items().map(({ userId }) => userId), start()]).toEqual([before, ['开始游戏', true]]);
});

test("a phone shows one seat's menu at a time, on the screen, and only while it is true", () => {
  host.profile = 'phone';
  const id = createRoom(FIGURES);
  // Each tap must close the menu of the seat before, so one menu is visible every time.
  for (const seat of [8, 4, 2]) {
    tap(`seat${seat}`);
    const { x, width } = nodeNamed('slots').worldBox();
    expect(shown('tableMeunViewMobie')).toHaveLength(1);
    // The stage is measured from its centre, so the larger of the two values is the edge farther
    // out. It may pass half the width by less than 1.
    expect(Math.max(-x, x + width)).toBeLessThan(stage.world.width / 2 + 1);
  }
  // The newcomer takes seat 2, whose open menu was made for an empty seat and must vanish. Opened
  // again, it offers what fits a taken one.
  otherPlayer().ask('CReqTableJoin', { table_id: id });
  expect(shown('tableMeunViewMobie')).toEqual([]);
  tap('seat2');
  expect(textsOf(nodeNamed('slots'))).toEqual(['踢出', '信息']);
  tap('table');
  expect(shown('tableMeunViewMobie')).toEqual([]);
});

test('who follows a link into the adventure comes back to his room, until he leaves it', () => {
  createRoom(DUEL);
  ViewUtil.questLinkto([QuestLinkEnum.pve]);
  pass(1);
  expect(stage.scene?.name).toBe('adventurescene');
  // The adventure did not end his stay in the room, so the lobby opens its window again.
  enter('lobbyscene');
  pass(0.5);
  expect([windows(), start()]).toEqual([['tableWin'], ['开始游戏', false]]);
  tap('back', 1);
  tap('confirm', 2);
  expect(windows()).toEqual([]);
});

test('the entries open their windows with the mode', () => {
  createRoom(FORCES);
  // Nothing really opens, so no window covers the button that is tapped next, and the calls can be
  // compared whole.
  const opened = vi.spyOn(WinMgr, 'showWin').mockReturnValue(undefined);
  for (const entry of ['备战', '公共牌', '首领图鉴', '战绩', '玩法说明']) finger.tap(nodeNamed(entry));
  expect(opened.mock.calls).toEqual([
    [WinMgr.BUILDWIN, WinMgr.Hide],
    [WinMgr.PUBCARD_WIN, WinMgr.None, FORCES],
    [WinMgr.BOSSPUBCARD_WIN, WinMgr.None],
    [WinMgr.GAMERECORD, WinMgr.Hide, FORCES],
    [WinMgr.BossStudy, WinMgr.None, FORCES],
  ]);
});
