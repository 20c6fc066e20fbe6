/*
 * Checks the window that creates a role: the rules for names, the choice of a hero, and the
 * request with its refusal and success. The tests sign in to an account without a role, tap
 * through the window, and compare the result with the server's own data.
 */
import { expect, test, vi } from 'vitest';
import { Button, EditBox, Label } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { enterText } from '#src/engine/controls/testing.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { finger, nodeNamed, pass, sent, server, signIn, tap, toasts, useGame } from '#src/testing.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { checkName } from './roleName.ts';

useGame();

function open() {
  const account = signIn('guide:0');
  // Signing in may have brought the window up already.
  if (!WinMgr.isPopWin(WinMgr.createRole)) WinMgr.showWin(WinMgr.createRole, WinMgr.None);
  pass(0.5);
  return account;
}

// One Latin letter is too few, while one Chinese character is enough. White space goes without
// harm, wherever it stands. A name that had to be cut is reported as invalid even though the
// shortened one would pass by itself, as the fourth and fifth cases show.
test.each([
  ['a', 'a', false],
  ['ab', 'ab', true],
  ['神', '神', true],
  ['七个字的好名字', '七个字的好名字', true],
  ['七个字的好名字多', '七个字的好名字', false],
  ['七个字的好名👻字👻', '七个字的好名👻字', false],
  [' 云 游\t四\u3000海\n', '云游四海', true],
  [' ', '', false],
])('of the name "%s" stays "%s", and whether it can be sent is %s', (typed, name, isValid) => {
  expect(checkName(typed)).toEqual({ name, isValid });
});

test('the role has the chosen hero, is sent once, and can be renamed after a refusal', () => {
  // Set before the window opens, or the line that the first hero speaks on opening would be
  // missed.
  const playDub = vi.spyOn(AudioMgr.inst, 'playDub');
  const { data } = open();
  const lines = () => playDub.mock.calls.map(([name]) => name);
  expect(lines()).toEqual(['14_start']);
  // The second tap hits the head already chosen, and no line is played again.
  for (const head of ['head3', 'head3']) tap(head);
  expect(lines()).toEqual(['14_start', '23_start']);

  const field = nodeNamed('nickname').component(EditBox)!;
  enterText(field, '字'.repeat(12));
  tap('create');
  expect(sent('CReqCompleteUserInfo')).toEqual([]);
  pass(0.5);
  expect([field.text, nodeNamed('create').component(Button)?.interactable]).toEqual(['字'.repeat(7), true]);

  // This nickname belongs to another account, so the server refuses it.
  enterText(field, server.world.account('normal').data.user.nickname);
  for (let taps = 0; taps < 2; taps++) finger.tap(nodeNamed('create'));
  pass(0.5);
  expect([sent('CReqCompleteUserInfo').length, toasts()]).toEqual([1, ['昵称已被使用', '创建角色失败10053']]);

  const activateGuide = vi.spyOn(UserDataMgr.instance.guideData, 'activateGuide');
  enterText(field, '云 游');
  tap('create');
  expect([WinMgr.isPopWin(WinMgr.createRole), activateGuide.mock.calls.length]).toEqual([false, 1]);
  expect(data.user).toMatchObject({
    nickname: '云游',
    gender: 2,
    avatar_data: { head_item_id: 900023, head_border_item_id: 100077 },
  });
});

test('details follow the hero who is chosen, and heads without a hero stay away', () => {
  // Must precede open, which builds the heads from this list. They count from 0, so of three heads
  // head2 is the last.
  GameCore.globalData!.DefaultAvatarHeadItem!.length = 3;
  open();
  expect(() => nodeNamed('head3')).toThrow();
  tap('btnChange');
  tap('head1');
  expect(
    nodeNamed('heroAttributeView')
      .componentsBelow(Label)
      .map(({ text }) => text),
  ).toContain('阿瑞斯');
  expect(() => nodeNamed('creatorView')).toThrow();
});
