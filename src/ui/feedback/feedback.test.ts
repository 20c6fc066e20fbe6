/*
 * Checks the toasts and the loading view by what stands in their layers as time passes. `GameCore`
 * starts both, `pass` lets their timers and fades run, and the positions, opacities and texts of
 * the nodes are compared. Many waits are chosen to fall in the middle of a fade or just before and
 * after a limit, so changing a duration in the code means working them out again.
 */
import { describe, expect, test, vi } from 'vitest';
import { Label, RichText, stage, step } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { connect, enter, nodeNamed, pass, toasts } from '#src/testing.ts';
import { layer, useBareScene } from '#src/ui/testing.tsx';
import { WinMgr } from '../window/winMgr.ts';

useBareScene();

test('toasts, tooltips and the loading view are drawn in front of full-screen windows', () => {
  // The loading view has no layer until it is shown.
  GameCore.showLoading();
  for (const name of ['actionInfo', 'tip', 'loadingView']) {
    expect(layer(name).layer, name).toBe(GameCore.WIN_LAYER);
    // Within one layer a later sibling is drawn in front.
    expect(layer(name).siblingIndex, name).toBeGreaterThan(layer('popup').siblingIndex);
  }
});

describe('toasts', () => {
  const lines = () => layer('actionInfo').children;
  const texts = () => lines().map((line) => line.componentBelow(RichText)?.text);
  const tell = (...all: string[]) => {
    for (const text of all) GameCore.addActionInfo(text);
  };

  test('two lines at most rise, stay three seconds each and fade, without blinking in between', () => {
    tell('a', 'b', 'c');
    pass(0.5);
    const [first, second] = lines();
    // The third line pushes out the oldest at once, without waiting for its three seconds.
    expect(texts()).toEqual(['b', 'c']);
    expect([first.y, second.y, second.opacity]).toEqual([138 + first.height, 138, 255]);
    // 3.25 s after the last toast, "b" is about halfway through its fade, while "c" has to keep
    // its full opacity.
    pass(2.75);
    expect([Math.round(first.opacity / 30), second.opacity]).toEqual([4, 255]);
    pass(0.5);
    expect([texts(), second.opacity]).toEqual([['c'], 255]);
    // The three seconds of "c" began only when "b" had gone, so it needs this much longer.
    pass(3.5);
    expect(texts()).toEqual([]);
    tell('d', 'e');
    // The two new toasts reuse the nodes of the lines that went last, which are kept in a pool.
    expect(new Set(lines())).toEqual(new Set([first, second]));
  });

  test('make way for a window, the latest lowest, and stay there when it closes', () => {
    const heights = () => lines().map(({ y }) => y);
    tell('a');
    pass(0.6);
    WinMgr.showWin(WinMgr.GUIDEPROMPTWIN, WinMgr.None, '', '');
    step();
    expect(heights()).toEqual([-420]);
    tell('b');
    pass(0.6);
    // A line is 60 high: the new one takes the lowest place, and "a" moves up from -420 to -360.
    expect(heights()).toEqual([-360, -420]);
    WinMgr.clear();
    pass(0.1);
    // Closing the window doesn't send the lines back, which would make them jump while they are
    // read.
    expect(heights()).toEqual([-360, -420]);
    pass(8);
    tell('c');
    pass(0.6);
    // With no line left, the next toast forgets the window and rests one line above where it
    // appears: 138 + 60 = 198.
    expect(heights()).toEqual([198]);
  });

  test('the same text is dropped until its line has faded, and after all lines were cleared', () => {
    tell('a', 'a');
    expect(texts()).toEqual(['a']);
    // Long enough for the three seconds and the fade; once the last line has gone, the same text
    // may appear again.
    pass(4);
    tell('a');
    expect(texts()).toEqual(['a']);
    GameCore.clearActionInfo();
    tell('a');
    pass(4);
    tell('a');
    expect(texts()).toEqual([]);
  });

  // After 0.1 s "b" and "c" are still moving in and are handed on, while "a" has already been
  // pushed out. After 1 s they have been on show, so the next scene starts empty.
  test.each([
    [0.1, ['b', 'c']],
    [1, []],
  ])('%f s before a change of scene, the next scene shows %o', (seconds, carried) => {
    tell('a', 'b', 'c');
    pass(seconds);
    enter('bare');
    expect(texts()).toEqual(carried);
    pass(8);
    expect(texts()).toEqual([]);
  });

  test('a long text stays on the screen', () => {
    tell(words_ch.UserConfMgr1);
    step();
    expect(nodeNamed('band').width).toBeLessThan(stage.world.width);
  });
});

describe('the loading view', () => {
  const text = () => nodeNamed('loadingView').componentBelow(Label)?.text;
  const isShown = () => !!layer('loadingView');

  test.each([
    [false, '', '加载中'],
    [true, '', '正在重连中'],
    [true, '请稍候', '请稍候'],
  ])('reconnecting %s with the text "%s" counts dots after "%s"', (isReconnect, own, shown) => {
    GameCore.showLoading(isReconnect, false, own);
    const seen = [1, 2, 3, 4].map(() => {
      pass(0.1);
      return text();
    });
    // The dots start again after three, so every fourth text has none.
    expect(seen).toEqual(['.', '..', '...', ''].map((dots) => shown + dots));
  });

  test('of a reconnect goes only with its end, whoever else has waited', () => {
    GameCore.showLoading();
    GameCore.showLoading(true);
    GameCore.showLoading(false, true, '正在创建订单');
    // Ends only the ordinary waiting. The reconnect keeps the view open and also its own text,
    // though another text was asked for later.
    GameCore.hideLoading();
    expect([isShown(), text()]).toEqual([true, words_ch.reconnecting]);
    GameCore.hideLoading(true);
    expect(isShown()).toBe(false);
  });

  test.each([
    [true, true, words_ch.loading_fail, 'lobbyscene'],
    [false, false, words_ch.reconnect_fail, 'loginscene'],
  ])('connected %s, back to the lobby %s: gives up 10 s after it was shown last', (isOnline, toLobby, told, scene) => {
    // No scene is loaded; the event alone tells the listeners that the scene has changed.
    const load = vi.spyOn(stage, 'loadScene').mockImplementation(() => void stage.emit('scene'));
    if (isOnline) connect();
    // The view is shown at 0 s, hidden at 6 s and shown again at 12 s. It is still there at 21.9 s
    // and gone at 22.1 s, so the ten seconds count from the second time.
    GameCore.showLoading();
    pass(6);
    GameCore.hideLoading();
    pass(6);
    GameCore.showLoading(false, toLobby);
    pass(9.9);
    expect([isShown(), toasts()]).toEqual([true, []]);
    pass(0.2);
    expect([isShown(), toasts(), load.mock.calls.map(([name]) => name)]).toEqual([false, [told], [scene]]);
  });
});
