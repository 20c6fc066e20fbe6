/*
 * Tests the cosmetics window from the player's side: taps on tabs, entries and the use button,
 * against a test server whose clock and answers the tests control. `look` reads the mark on an
 * entry and `offersUse` tells whether the button is there, so most checks compare what is
 * displayed before and after an action. Each test starts in the lobby with the window freshly
 * opened.
 */
import { beforeEach, expect, test } from 'vitest';
import { gameconf } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { enterLobby, nodeNamed, pass, receive, sent, server, shownBelow, tap, toasts, useGame } from '#src/testing.ts';
import { artOf, textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { pay } from '../../../../server/gains.ts';

const { ITGameBorder, ITChatBubble } = gameconf.ItemType;

useGame();
beforeEach(() => {
  enterLobby();
  WinMgr.showWin(WinMgr.USER, WinMgr.Hide);
  pass(1);
  tap('card', 1);
});

const player = () => GameCore.myUserData!;
const offersUse = () => shownBelow(nodeNamed('userLevelWin')).some((node) => node.name === '使用');
/** Whether it is worn, missing, or neither. */
function look(id: number) {
  // Worn is told by the background picture of the mark, not by text. Otherwise the entry's own
  // text is returned: 未获得 for a missing look, an empty string for one that is owned but not worn.
  const cell = nodeNamed(`cosmetic_${id}`);
  return artOf(cell).some((path) => path.includes('bg_shioyngzhong')) ? '使用中' : textsOf(cell).join();
}

test('a head and a border are worn at once, and what is missing can only be read about', () => {
  expect([look(100077), look(901001), offersUse()]).toEqual(['使用中', '未获得', false]);
  tap('cosmetic_901001');
  expect([offersUse(), textsOf(nodeNamed('details')).slice(0, 3)]).toEqual([
    false,
    ['天使之翼', expect.any(String), '来源：神力3级专属奖励'],
  ]);
  tap('cosmetic_100082');
  tap('使用');
  // The former border loses its mark but does not become missing, hence the empty string for
  // 100077.
  expect([look(100082), look(100077), offersUse()]).toEqual(['使用中', '', false]);
  expect(player().baseInfo?.avatar_data?.head_border_item_id).toBe(100082);
  expect(toasts().at(-1)).toBe('启程花环使用成功');
  // The border with which everybody begins is his.
  tap('cosmetic_100077');
  expect(offersUse()).toBe(true);
});

test('a look that runs out is marked as missing at once, and the player wears the one that he began with', () => {
  // Of that border he keeps only the one for some days.
  pay(server.world.account('normal'), [{ Id: 800002, Count: 1 }]);
  for (const [tab, id, timed, free] of [
    ['头像框', 901003, 901103, 100077],
    ['牌局边框', 800002, 800102, 800005],
  ] as const) {
    tap(tab);
    // The item given has another id than the look it puts on: 901103 appears as `cosmetic_901003`.
    server.give('normal', [{ Id: timed, Count: 1 }]);
    pass(0.2);
    WinMgr.closeWin();
    pass(0.5);
    tap(`cosmetic_${id}`);
    tap('使用');
    expect([look(id), look(free)]).toEqual(['使用中', '']);
    // Moves the server's clock on by seven days, 604,800 seconds, which ends the item's time while
    // the window stays open.
    server.world.clock.advance(7 * 86_400);
    pass(0.5);
    expect([look(id), look(free)]).toEqual(['未获得', '使用中']);
  }
});

test.each([
  ['牌局边框', ITGameBorder, 800002, 800005],
  ['聊天气泡', ITChatBubble, 800011, 800012],
])('%s: after another one the free one can be put on again, whatever tab is open by then', (tab, type, id, free) => {
  tap(tab);
  expect([look(free), offersUse()]).toEqual(['使用中', false]);
  tap(`cosmetic_${id}`);
  tap('使用');
  expect([player().getCurrentUsingId(type), look(id)]).toEqual([id, '使用中']);
  tap(`cosmetic_${free}`);
  // The server keeps this answer back, so that the test can deliver it by hand after the tab has
  // changed.
  server.silent.add('CRespCancelInUsedItem');
  tap('使用', 0.1);
  // The second tap falls while the first request is still waiting, and must not send another;
  // hence the 1 in the last check.
  tap('使用', 0.1);
  tap(tab === '牌局边框' ? '聊天气泡' : '牌局边框');
  receive('CRespCancelInUsedItem');
  expect([sent('CReqCancelInUsedItem').length, player().getCurrentUsingId(type)]).toEqual([1, free]);
});
