/*
 * Plays the treasury through its window and through the hub, moving the server's clock ahead to
 * let hours go by. The last cases call the filter of the previews directly. Where a window is
 * needed, open first gives the account two spirits, 1 and 2, and signs in.
 */
import { expect, test } from 'vitest';
import { gamedef } from '#proto';
import { enter, pass, sent, server, signIn, tap, tapTwice, useGame } from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { previewsAhead } from './treasuryPreviews.ts';

useGame();

const [ARTHUR, ROBIN] = [1, 8];
/**
 * In seconds, like the server's clock and the times of the previews.
 */
const HOUR = 3600;

function open() {
  const { data } = server.world.account('normal');
  data.hero_spirits = [ARTHUR, ROBIN].map((hero_spirit_id, i) =>
    gamedef.HeroSpirit.create({ id: i + 1, hero_spirit_id, level: 1 }),
  );
  signIn();
  enter('adventurescene');
  pass(0.5);
  WinMgr.showWin(WinMgr.TreasuryWin, WinMgr.Hide);
  pass(0.5);
  return data;
}
const win = () => WinMgr.getWin(WinMgr.TreasuryWin)!;
const texts = () => textsOf(win().node);
/** Posts a spirit by touch. */
function post(id: number) {
  // Opens the choice only while the cancel mark is hidden; otherwise this tap would withdraw the
  // guard.
  tap('guardHead');
  tap(`spirit ${id}`);
  tap('confirm');
}

test('a guard is posted, fills the treasury up to its cap, and is replaced and withdrawn', () => {
  const data = open();
  expect(texts()).toEqual(expect.arrayContaining(['选择守卫英灵后生效', '请选择守卫英灵']));
  tap('guardHead');
  expect(win().choice.confirmBtn.interactable).toBe(false);
  tap('closeChoice');
  post(2);
  expect(sent('CReqHeroSpiritTreasuryGuard')).toMatchObject([{ spirit_id: 2 }]);
  expect(texts()).toEqual(expect.arrayContaining(['更换', '当前没有收益可领取', '生产收益120分钟', '60']));
  expect(win().rewardBtn.interactable).toBe(false);

  server.world.clock.advance(8 * HOUR);
  // Longer than a second, so that a tick comes and the time is written anew.
  pass(1.5);
  expect(texts()).toEqual(expect.arrayContaining(['已达到上限，请领取奖励', '08:00:00', '240']));
  // The first claim is refused with an error, which turns the button on again. The second succeeds
  // and leaves nothing to claim, so the button stays off: hence true, then false.
  server.answerNext('CReqHeroSpiritTreasuryReward', 1000);
  for (const canClaim of [true, false]) {
    tapTwice('claim');
    expect(win().rewardBtn.interactable).toBe(canClaim);
  }
  // Four taps in all, but one request for each pair.
  expect(sent('CReqHeroSpiritTreasuryReward')).toHaveLength(2);
  WinMgr.closeWin();

  // A busy spirit can't be chosen, the other one takes its place.
  tap('guardHead');
  tap('spirit 2');
  expect(win().choice.confirmBtn.interactable).toBe(false);
  tap('spirit 1');
  tap('confirm');
  expect(data.hero_spirit_treasury.spirit_id).toBe(1);
  tap('guardHead');
  // This withdrawal is refused, so the guard stays and the mark too, and the next tap tries again.
  server.answerNext('CReqHeroSpiritTreasuryGuard', 11224);
  tap('guardHead');
  expect([data.hero_spirit_treasury.spirit_id, win().cancelMark.active]).toEqual([1, true]);
  tap('guardHead');
  expect([data.hero_spirit_treasury.spirit_id, win().previewContainer.children.length]).toEqual([0, 0]);
});

test('the hub counts down until the treasury is full', () => {
  open();
  post(2);
  WinMgr.closeWin();
  const hub = WinMgr.getWin(WinMgr.AdventureWin)!;
  expect(hub.bkStatuText.text).toMatch(/^剩余时间：07:59:/);
  server.world.clock.advance(8 * HOUR);
  pass(1.5);
  expect([hub.bkStatuText.text, hub.bkComplete.text]).toEqual(['', '可领取']);
});

test.each([
  [0, [17, 18, 19, 20]],
  [2 * HOUR, [18, 19, 20]],
  [9 * HOUR, [18, 19, 20]],
])('after %i seconds only later previews are left, and never less than three', (elapsed, ids) => {
  // With four ids the last three stay whatever the time, so only 17 can drop out. It is still
  // ahead at 0 seconds and no longer at 7200.
  expect(previewsAhead([17, 18, 19, 20], elapsed)).toEqual(ids);
});
