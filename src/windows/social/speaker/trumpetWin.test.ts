/*
 * Plays the speaker window against the test server and checks which requests go out and which
 * numbers are shown. Each test sets the VIP level and the stock of speakers before signing in,
 * then types and taps as a player would.
 */
import { expect, test } from 'vitest';
import { finger, nodeNamed, pass, sent, server, signIn, tap, useGame, write } from '#src/testing.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';

useGame();

const [LITTLE_SPEAKER, BIG_SPEAKER] = [10011, 10012];
const [BIG, LITTLE] = [2, 3];

function openWindow({ vip = 1, speakers = 2 }) {
  const { data } = server.world.account('normal');
  data.vip_info.level = vip;
  for (const item of data.items) if ([LITTLE_SPEAKER, BIG_SPEAKER].includes(item.item_id)) item.count = speakers;
  signIn('normal');
  pass(1);
  WinMgr.showTrumpetWinPC();
  pass(0.5);
}
const requests = () => sent('CReqSendChatMessage').map(({ msg_type, msg, is_free }) => [msg_type, msg, is_free]);

test('a double tap spends one speaker, the text stays, and a blank one is not sent', () => {
  openWindow({});
  write('trumpetText', '  ');
  tap('sendTrumpet');
  expect(requests()).toEqual([]);
  write('trumpetText', ' 来玩 ');
  // Both taps fall before any time passes, so the second meets a request that is still under way.
  for (const _ of [1, 2]) finger.tap(nodeNamed('sendTrumpet'));
  pass(0.5);
  expect(requests()).toEqual([[BIG, ' 来玩 ', false]]);
  // The big speakers go from two to one, the little ones stay at two. The text has four characters
  // with its blanks, which leaves 26 of 30.
  expect(textsOf(WinMgr.lastPopup)).toEqual(expect.arrayContaining(['1', '2', ' 来玩 ', '您还可以输入26个字']));
});

test('a VIP has the little speaker for nothing as often as his level says; the big one is sold', () => {
  openWindow({ vip: 2, speakers: 1 });
  write('trumpetText', '来玩');
  tap('小喇叭');
  expect(textsOf(WinMgr.lastPopup)).toContain('VIP免');
  // Level two gives two free messages; the third spends the only little speaker.
  for (const _ of [1, 2, 3]) tap('sendTrumpet');
  expect(requests()).toEqual([true, true, false].map((isFree) => [LITTLE, '来玩', isFree]));
  tap('大喇叭');
  for (const _ of [1, 2]) tap('sendTrumpet');
  // The first tap spends the only big speaker and makes the fourth request. The second sends
  // nothing and opens the purchase instead.
  expect([requests().length, WinMgr.lastPopup?.name]).toEqual([4, 'quickBuy']);
});
