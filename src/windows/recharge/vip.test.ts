/*
 * Covers the VIP side of recharging: the list of what a level adds, the progress shown for a
 * level, the window that announces a rise, and the page with its gifts. Levels and experience are
 * pushed in as server notices, and the results are read from the visible texts and from the
 * requests sent. Most steps need `pass` or a delay on the tap, as windows queue up and move in
 * over time.
 */
import { describe, expect, test } from 'vitest';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import {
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
  useGame,
  windows,
} from '#src/testing.ts';
import { plain, plainTextsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { privilegesOf } from './privileges.ts';
import { vipProgressOf } from './vipPageNodeComp.ts';

useGame();

test('a level lists what it adds: its ornaments, the things that come with it, its numbers', () => {
  signIn();
  expect(privilegesOf(3).map(plain)).toEqual(['天使之翼', '天使降临', '每日免费+1次英灵召唤']);
  // Only the first two lines are compared, so the numbers of the top level may change without
  // breaking this.
  expect(privilegesOf(12).map(plain).slice(0, 2)).toEqual(['天尊专属名片', '天尊专属登录播报']);
});

// Each pair is what has been gained and what is needed. At level 5 with 25000, level 5 shows the
// way to the next: 25000 - 23000 = 2000 of 10000. Level 3 is passed and full, level 7 still at 0.
// A level far above the highest gives the same as the top.
test.each([
  ['in the middle', { level: 5, exp: 25000 }, [8000, 8000], [2000, 10000], [0, 38000]],
  ['at the top', { level: 12, exp: 999_999 }, [8000, 8000], [23000, 23000], [38000, 38000]],
  ['beyond the top', { level: 4e9, exp: 999_999 }, [8000, 8000], [23000, 23000], [38000, 38000]],
])('experience %s', (_, info, third, fifth, seventh) => {
  signIn();
  receive('CNotifyUpdateVipLevelInfo', info);
  expect([vipProgressOf(3), vipProgressOf(5), vipProgressOf(7)]).toEqual([third, fifth, seventh]);
});

test('a rise is announced once: without news the window makes way for the next', () => {
  signIn();
  receive('CNotifyUpdateVipLevelInfo', { level: 3, exp: 8000 });
  pass(8);
  const lines = () => plainTextsOf(WinMgr.lastPopup);
  expect(lines()).toContain('天使 特权奖励');
  expect(lines().indexOf('每日免费+1次英灵召唤')).toBeLessThan(lines().indexOf('额外好友上限个数+10'));
  expect(lines()).not.toContain('前往领取');
  // The same level again, now with an activation time: the window that is already open must take
  // up the change and offer the way to the gift.
  receive('CNotifyUpdateVipLevelInfo', { level: 3, exp: 8000, active_time: 5 });
  expect(lines()).toContain('前往领取');
  tap('close', 1);
  expect([WinMgr.isPopWin(WinMgr.vipUpgradeWin), UserDataMgr.vipData.vipUpgradeInfo]).toEqual([false, undefined]);

  // Whoever has just paid in the recharge window isn't led into a second one.
  WinMgr.clear();
  WinMgr.showWin(WinMgr.RECHARGE, WinMgr.Hide);
  receive('CNotifyUpdateVipLevelInfo', { level: 4, exp: 12_000, active_time: 5 });
  WinMgr.showWinInQueue(WinMgr.SETTING);
  pass(8);
  finger.tap(nodeNamed('getReward', WinMgr.lastPopup));
  pass(1);
  // The recharge window appears once, and the window that waited in the queue has come up. After
  // that one closes, the first text is that of the VIP page, so the open window was turned to it.
  expect(windows()).toEqual(['rechargeWin', 'gameSettingWin']);
  WinMgr.closeWin();
  expect(lines()[0]).toBe('我的等级');

  // The lobby celebrates the activation.
  WinMgr.clear();
  // There is no rise to announce now, so this window must not hold up the one queued behind it.
  WinMgr.showWinInQueue(WinMgr.vipUpgradeWin, WinMgr.None);
  WinMgr.showWinInQueue(WinMgr.vipGuildView, WinMgr.None);
  pass(1);
  expect(WinMgr.lastPopup?.name).toBe('vipGuildView');
});

describe('the page', () => {
  const names = () => plainTextsOf(WinMgr.lastPopup);
  // Both taps fall before any time passes, as in a hasty double tap.
  const press = (name: string) => {
    for (const _ of [1, 2]) finger.tap(nodeNamed(name, WinMgr.lastPopup));
    pass(1);
  };
  // The account's `vip_info` is changed in place and returned, so the tests see in it what the
  // server records later, such as claimed gifts. Clearing the windows removes the announcement
  // that the notice may have caused.
  function open(level: number) {
    signIn();
    const { vip_info, ...data } = server.world.account('normal').data;
    Object.assign(vip_info, { level, exp: 4000, active_time: 5 });
    receive('CNotifyUpdateVipLevelInfo', vip_info);
    UserDataMgr.vipData.vipActiveInfo = 0;
    WinMgr.clear();
    WinMgr.showWin(WinMgr.RECHARGE, WinMgr.Hide, 2);
    pass(1);
    return { vip_info, ...data };
  }

  // The second turn back goes from the first page round to the last, which has nothing above it to
  // promise.
  test("opens on the player's level, and turns from the first to the last", () => {
    open(2);
    expect(names()).toContain('神将 特权奖励');
    tap('previousPage', 1);
    tap('previousPage', 1);
    expect(names()).toEqual(expect.arrayContaining(['天尊 特权奖励', '敬请期待']));
  });

  test("a double tap claims a level's gift once; a refusal leaves its button usable", () => {
    const { vip_info } = open(2);
    server.answerNext('CReqGetVipReward', 1000);
    press('getReward');
    // One request for two taps, and nothing recorded after the refusal. The next press makes it
    // two in all, and the gift of level 2 is recorded.
    expect([sent('CReqGetVipReward').length, vip_info.rewards]).toEqual([1, {}]);
    press('getReward');
    expect([sent('CReqGetVipReward').length, Object.keys(vip_info.rewards)]).toEqual([2, ['2']]);
  });

  test('of refused weekly gifts nothing comes back: the button answers again after a while, longer than a slow line takes', () => {
    open(2);
    receive('CNotifyUpdateQuestData', { quest_datas: { quest_id: 96, status: 2 } });
    // Turning away and back draws the page again with the quest that has just arrived.
    for (const turn of ['previousPage', 'nextPage']) tap(turn, 1);
    server.answerNext('CReqMultiQuestReward', 10451);
    // The gift of the level and the weekly one have buttons of the same name; the weekly one is
    // the last of them. It is looked up anew for each tap.
    const weekly = () => shownBelow(WinMgr.lastPopup!).findLast(({ name }) => name === 'getReward')!;
    // Each round taps at two moments but may add only one request: the later taps of a round meet
    // a button that still waits, and the next round finds it ready again.
    for (const requests of [1, 2]) {
      for (const seconds of [2, 3.2]) tapTwice(weekly(), seconds);
      expect(sent('CReqMultiQuestReward')).toHaveLength(requests);
    }
  });
});
