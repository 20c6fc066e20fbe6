/*
 * Plays through the land window with touches and hand-fed server messages, and checks what the
 * player then sees. Before each test a run is begun, the window is opened and half a second
 * passes, so opening is over when the test starts. win() looks the window up at each call, which
 * also lets a test see that it has gone.
 */
import { beforeEach, expect, onTestFinished, test } from 'vitest';
import { host, type Node, stage } from '#engine';
import { cmsg } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { finger, nodeNamed, pass, receive, sent, tap, toasts, useGame } from '#src/testing.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { textsOf } from '#src/ui/testing.tsx';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { beginRun, MAP } from '../stages/testing.ts';

useGame();

const { SUCCESS, FAILED } = cmsg.CNotifyOGExpelMapEnd_Result;
const win = () => WinMgr.getWin(WinMgr.LandWin)!;
/**
 * Fits what LandRanking compares before it redraws: its list type, land 1 and a finished page.
 */
const rank = { ranking_list_type: 2, param1: 1, is_finish: true, next_update_time: 4e9 };

beforeEach(() => {
  beginRun();
  WinMgr.showWin(WinMgr.LandWin, WinMgr.Hide);
  pass(0.5);
});

test('a locked land can not be chosen; from an open one the way back leads to all', () => {
  const [, north, greece] = win().landItemContainer.children;
  finger.tap(greece);
  expect(win().landInfoNode.active).toBe(false);
  finger.tap(north);
  expect(textsOf(nodeNamed('land'))).toContain('北欧加成');
  tap('back');
  expect([win().landInfoNode.active, win().landItemContainer.active]).toEqual([false, true]);
  // The first step back has put the tiles in place of the panel, so this one closes the window.
  tap('back', 1);
  expect(WinMgr.getWin(WinMgr.LandWin)).toBeUndefined();
});

test("the chosen land's tile glides from its place to the left half, each time anew", () => {
  const { figure, landItemContainer } = win();
  const [home, north] = landItemContainer.children;
  const middle = (node: Node) => Math.round(node.toWorld({ x: 0, y: 0 }).x);
  // The glide takes 0.35 seconds: after 0.1 the figure is still on its way, after 0.5 it has
  // arrived at -330. North comes twice, so a glide broken off early is also followed by a whole
  // one.
  for (const [tile, seconds, picture] of [
    [north, 0.1, 'wsqz/land_2'],
    [home, 0.5, 'wsqz/land_1'],
    [north, 0.5, 'wsqz/land_2'],
  ] as const) {
    finger.press(tile);
    finger.release();
    // No time has passed since the release, so the figure must still lie over the tile it starts
    // from.
    expect(Math.abs(middle(figure.node) - middle(tile))).toBeLessThan(30);
    pass(seconds);
    expect(figure.node.componentBelow(RuntimeImg)?.resName).toBe(picture);
    expect(middle(figure.node) === -330).toBe(seconds === 0.5);
    tap('back', 0);
  }
});

test('the ranking says who has come how far, that it is empty, and why it did not come', () => {
  const texts = () => textsOf(win().leftNode.node);
  win().landInfoNode.active = true;
  expect(sent('CReqRankList')).toMatchObject([{ ranking_list_type: 2, param1: 1 }]);
  // The score 2 is a map id and yields the name expected below; the tag in the nickname must
  // appear as plain text.
  receive('CRespRankList', { ...rank, rank_datas: [{ rank: 1, nickname: '<b>甲', score: 2 }] });
  expect(texts()).toEqual(expect.arrayContaining(['<b>甲', '沉鼎渊']));
  receive('CRespRankList', { ...rank, error_code: 7 });
  expect([toasts().at(-1), texts().includes('沉鼎渊')]).toEqual(['请求排行数据错误7', true]);
  // The error has set the ranking's land back to 0. Without this tap the next answer, for land 1,
  // would be ignored.
  finger.tap(win().landItemContainer.children[0]);
  receive('CRespRankList', { ...rank, rank_datas: [] });
  expect(texts()).toContain('暂无排行');
});

test("folded, the ranking's handle keeps clear of a phone's notch", () => {
  const handleAt = (width: number) => {
    stage.resize(width, 900);
    onTestFinished(() => stage.resize(1600, 900));
    finger.tap(win().landItemContainer.children[0]);
    pass(0.1);
    const { x } = win().leftNode.switchNode.toWorld({ x: 0, y: 0 });
    tap('back', 0);
    // World x counts from the middle of the stage; half the width makes it a distance from the
    // left edge.
    return x + width / 2;
  };
  host.profile = 'phone';
  expect([1600, 2000].map(handleAt)).toEqual([32, 32 + 122]);
});

test('the note of the bonus unfolds and folds, one way at a time', () => {
  finger.tap(win().landItemContainer.children[0]);
  pass(0.1);
  const { node } = win().pveAdditionFlag;
  tap('unfold', 0);
  // Comes while the note is still unfolding and must not turn it round.
  tap('unfold');
  expect(node.y).toBe(450 + node.height - 98);
  tap('unfold');
  expect(node.y).toBe(450);
});

test.each([
  ['given up takes all windows of it along', FAILED, undefined],
  ['finished leaves them to the player', SUCCESS, 7],
])('a run that is %s', (_, result, time) => {
  WinMgr.showWin(WinMgr.LandMapWin, WinMgr.Hide, 1);
  WinMgr.showWin(WinMgr.MapInfoWin, WinMgr.Hide, MAP);
  receive('CNotifyOGExpelMapEnd', { map_id: MAP, result, info: { last_finish_time: 7, finish_times: 1 } });
  pass(0.5);
  const map = UserDataMgr.wsqzData.getMapInfo(MAP);
  expect([map?.active_info, map?.finish_info?.last_finish_time]).toEqual([undefined, time]);
  // The map's window was opened last, so it stays on top unless the failure closes all down to the
  // land window.
  expect(WinMgr.lastPopupName).toBe(result === FAILED ? WinMgr.LandWin : WinMgr.MapInfoWin);
});
