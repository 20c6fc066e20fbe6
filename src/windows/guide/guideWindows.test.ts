/*
 * Checks the tutorial's windows as a player meets them: the introduction of a battle, that of the
 * own hero, and the handbook. Time only moves on through pass, so each wait is given in seconds of
 * the game.
 */
import { expect, test, vi } from 'vitest';
import { RichText, VideoPlayer } from '#engine';
import { GuideConf } from '#src/data/config/guideConf.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { nodeNamed, pass, signIn, tap, tapTwice, useGame } from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

const row = (guide: number) => GuideConf.getBattleGuideData(guide)!;

test.each([
  [1, 900014, '孙悟空', '魔石巨人', '【<color=c6d3ee>神辉碎屑</color>x100】 【<color=31c7ff>'],
  [2, 0, '宙斯', '怒焰巨人', '【构筑卡·<color='],
])('before battle %i the hero of head %i is named, with what he can win', (guide, head, own, enemy, reward) => {
  signIn();
  GameCore.myUserData!.baseInfo!.avatar_data!.head_item_id = head;
  const begun = vi.fn();
  GameCore.on(GameCore.INIT_BATTLE_GUIDE, begun, {});
  WinMgr.showWin(WinMgr.battleGuideInfoWin, WinMgr.None, row(guide));
  pass(1);
  expect(textsOf(WinMgr.lastPopup)).toEqual(expect.arrayContaining([own, enemy]));
  expect(nodeNamed('reward').componentBelow(RichText)?.text).toContain(`使用${own}击败${enemy}获得奖励 ${reward}`);
  expect(() => nodeNamed('跳过教程')).toThrow();
  // A double tap must close the window and still begin just one battle.
  tapTwice('start');
  expect([WinMgr.hasPopup, begun.mock.calls.length]).toEqual([false, 1]);
});

test('the introduction of the own hero leads on once, however often it is tapped', () => {
  signIn();
  // Replaced by a function that does nothing, so that the calls are counted without moving the
  // progress.
  const gotoNext = vi.spyOn(UserDataMgr.instance.guideData, 'gotoNext').mockReturnValue();
  WinMgr.showWin(WinMgr.heroGuideInfoWin, WinMgr.None, 14, 1, 15);
  // The window ignores closing for the first 0.6 seconds, so the taps have to come later.
  pass(1);
  tapTwice('close');
  expect([WinMgr.hasPopup, gotoNext.mock.calls.length]).toEqual([false, 1]);
});

test("a page's two films play in turn, until the player starts or stops one", () => {
  signIn();
  tap('宝典');
  const player = nodeNamed('screen').component(VideoPlayer)!;
  const film = () => player.isPlaying && player.clip?.path;
  // A little longer than the film, so that each wait goes past its end.
  const length = player.clip!.duration + 0.1;
  // Notes what is playing before each wait. Three entries are needed to see the first film come
  // round again.
  const inTurn = (count: number) =>
    Array.from({ length: count }, () => {
      const path = film();
      pass(length);
      return path;
    });
  const [first, second, seventh, eighth] = [1, 2, 7, 8].map((number) => `guideVideo/guide${number}`);
  expect(inTurn(3)).toEqual([first, second, first]);
  tap('属性');
  // The second tap on the open tab must change nothing.
  tap('属性');
  expect(inTurn(3)).toEqual([seventh, eighth, seventh]);
  // The second plays, and is stopped; then the first plays alone.
  tap('play2');
  expect(film()).toBe(false);
  tap('play1');
  // A film started by hand has no successor, so after it nothing plays.
  expect(inTurn(2)).toEqual([seventh, false]);
  tap('back');
  expect(WinMgr.hasPopup).toBe(false);
});
