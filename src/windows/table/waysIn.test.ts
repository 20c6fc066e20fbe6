/*
 * Plays through the ways into a room or a team: making a room, searching for one by its number and
 * taking an invitation. The signed-in player works the windows by the names of their nodes, and
 * pass lets time run between the steps. The results are read from the requests sent, the toasts
 * shown and the windows left open. Where a refusal depends on someone else, a second player
 * without a screen changes the same server world first.
 */
import { beforeEach, expect, test } from 'vitest';
import { EditBox } from '#engine';
import { passUntil } from '#src/battle/testing.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import {
  canPress,
  nodeNamed,
  pass,
  receive,
  sent,
  server,
  signIn,
  tap,
  tapTwice,
  toasts,
  useGame,
  windows,
  write,
} from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { DUEL, FORCES, otherPlayer, PAIRS } from './testing.ts';

useGame();
beforeEach(() => void signIn());

/**
 * Joined to one string, so that a test can look for a piece of text without knowing which label
 * holds it.
 */
const texts = () => textsOf(WinMgr.lastPopup).join('|');
function open(path: string) {
  WinMgr.showWin(path);
  pass(0.5);
}

test('a room is made once, of the mode that was chosen last', () => {
  open(WinMgr.CREATE_TABLE);
  expect(nodeNamed('modes').children.map(({ name }) => name)).toEqual(['mode_10', 'mode_11', 'mode_12', 'mode_13']);
  expect(canPress('confirm')).toBe(false);
  tap(`mode_${DUEL}`);
  tap(`mode_${PAIRS}`);
  // The leading space counts as a character: of these ten, the first eight are sent, the space
  // included.
  write('password', ' 123456789');
  tapTwice('confirm');
  expect(sent('CReqTableCreate')).toMatchObject([{ game_mode: PAIRS, play_card_time: 0, table_pwd: ' 1234567' }]);
  expect(windows()).toEqual(['tableWin']);
});

/**
 * Deletes the ids 0 to 99 in one go.
 */
const loseHeroes = () => UserDataMgr.heroData.deleteHero(Array.from({ length: 100 }, (_, id) => id));
const loseCard = () => UserDataMgr.deckData.commonDeck?.cards.pop();
test.each([
  ['20级解锁', () => receive('CNotifyUpdateExp', { level: 19 })],
  ['每个阵营至少拥有', loseHeroes],
  ['通用牌组不完整', () => [loseHeroes(), loseCard()]],
])('no room can be made: %s', (reason, lose) => {
  lose();
  open(WinMgr.CREATE_TABLE);
  tap(`mode_${FORCES}`);
  expect([texts(), canPress('confirm')]).toEqual([expect.stringContaining(reason), false]);
});

test('only a whole number that fits can be searched for', () => {
  open(WinMgr.TALBESEARCH);
  // The box drops the letter, so "1e3" is searched for as 13. The upper bound is the largest
  // unsigned 32-bit number, 4294967295; one more stays in the box but can't be joined, and neither
  // can 0.
  const typed = ['', 'abc', '0', '1e3', '4294967295', '4294967296'];
  expect(typed.map((text) => `${write('tableId', text)} ${canPress('join')}`)).toEqual([
    ' false',
    ' false',
    '0 false',
    '13 true',
    '4294967295 true',
    '4294967296 false',
  ]);
});

test('each refusal has its text and leaves the search open, until the room takes the player', () => {
  const other = otherPlayer();
  const id = other.create(DUEL, 'secret');
  open(WinMgr.TALBESEARCH);
  function join(tableId: number, password: string) {
    write('tableId', String(tableId));
    write('password', password);
    tapTwice('join');
  }
  // The order matters, as each step brings the room to the next refusal: there is no room 7, then
  // the password is wrong, then a robot has the second seat of the duel, then the game has begun.
  join(7, '');
  join(id, 'wrong');
  other.ask('CReqTableEnterRobot', { seat: 2 });
  join(id, 'secret');
  other.ask('CReqTableStart');
  join(id, 'secret');
  expect(toasts()).toEqual(['房间不存在', '房间密码错误', '房间已满', '对局已开始，无法加入']);
  join(otherPlayer('normal third').create(DUEL, 'secret'), 'secret');
  // Five joins were each tapped twice, yet five requests went out, so a double tap counts once
  // even after a refusal.
  expect([windows(), sent('CReqTableJoin').length]).toEqual([['tableWin'], 5]);
});

test('the settings close at once without a room', () => {
  open(WinMgr.TALBESETTING);
  expect([windows(), toasts()]).toEqual([[], ['打开设置失败房间不存在']]);
});

test('an invitation escapes its sender, outlasts a refusal and a second one, and runs out by its own timer', () => {
  // With the game's tick stopped, the countdown can only go on if the window has a timer of its
  // own.
  GameCore.stopGameTick();
  const inviter_info = { user_id: 200_001, nickname: '<size=90>阿青', gender: 1 };
  receive('CNotifyTableInvite', { inviter_info, mode_id: DUEL, table_id: 7 });
  expect(texts()).toContain(
    '<color=#49a7ff>&lt;size=90&gt;阿青</color> 邀请你加入游戏 \n <color=#ffe073>单人匹配-房间',
  );
  expect(texts()).toContain('拒绝(10)');
  // Arrives while the first invitation is open; the countdown below goes on from the first one,
  // and no rejection is sent for this one.
  receive('CNotifyTeamInvite', { inviter_info, mode_id: 7, team_id: 8 });
  pass(3);
  tapTwice('accept');
  expect([toasts(), texts()]).toEqual([['房间不存在'], expect.stringContaining('拒绝(7)')]);
  // Three seconds and these six make nine of the ten, so the window is still there; the next one
  // closes it.
  pass(6);
  expect(windows()).toEqual(['tableInviteWin']);
  pass(1);
  expect([windows(), sent('CReqTableJoin').length, sent('CReqTeamInviteReject')]).toEqual([[], 1, []]);
});

test("a friend's room asks only for its password, and he starts when the player is ready", () => {
  const id = server.invite('normal', 'room');
  pass(0.5);
  tap('accept');
  expect([windows(), texts()]).toEqual([['tableSearchWin'], expect.stringContaining('加入房间')]);
  // The number of the room is filled in and locked, which leaves the password as the one thing to
  // write.
  expect(nodeNamed('tableId').component(EditBox)).toMatchObject({ text: String(id), enabled: false });
  write('password', '1234');
  tap('join');
  tap('start');
  passUntil(() => WinMgr.getWin(WinMgr.SELECTHEROWIN));
});

test("a friend's team takes the place of all windows", () => {
  open(WinMgr.BAG);
  const team_id = server.invite('normal', 'team');
  pass(0.5);
  tapTwice('accept');
  // Waits beyond the ten seconds that an invitation counts down, to show that nothing of it comes
  // back over the ladder window.
  pass(11);
  expect([sent('CReqTeamJoin'), windows()]).toMatchObject([[{ team_id }], ['ladderWin']]);
});
