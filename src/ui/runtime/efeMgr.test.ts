/*
 * Starts effects below a fresh parent node, lets time go by with `pass`, then compares the
 * parent's children and the callbacks with what is expected. Prefabs come through a load, so time
 * has to pass before the children are looked at. Floating texts, animation clips and films are
 * checked in the same way.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Action, Animation, assets, Node, Skeleton, stage, VideoPlayer } from '#engine';
import { CardDataMgr } from '#src/data/config/cardDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { VideoPlayerCtrl } from '#src/shell/media/videoPlayerCtrl.ts';
import { expectError, hearEvents, pass, useGame } from '#src/testing.ts';
import { EfeMgr } from './efeMgr.ts';

useGame();

let parent: Node;
beforeEach(() => {
  parent = new Node();
  stage.world.addChild(parent);
});
const names = () => parent.children.map(({ name }) => name);

test.each([
  [true, []],
  [false, ['mvpNode']],
])('a single run reports its end once; destroyed: %s', (destroy, left) => {
  const done = vi.fn();
  EfeMgr.playEffOnce(EfeMgr.mvp_ani, parent, done, destroy);
  pass(1.1);
  const [effect] = parent.children;
  expect(done).not.toHaveBeenCalled();
  pass(0.2);
  // Where the effect was left standing, a later clip on its skeleton must not report the end
  // again.
  effect.component(Skeleton)?.play('loop', true);
  pass(4);
  expect(done.mock.calls).toEqual([[effect]]);
  expect(names()).toEqual(left);
});

test('a looping effect never ends, and the glow of the best is smaller', () => {
  const done = vi.fn();
  EfeMgr.playUltraEff(EfeMgr.card_quality_highest, parent, undefined, { x: 3, y: 4 });
  EfeMgr.playJJCITEM(parent, true, done);
  pass(5);
  expect(parent.children).toMatchObject([{ name: 'superrace', x: 3, y: 4, scaleX: 0.7 }, { name: 'jjc_node' }]);
  expect(done).not.toHaveBeenCalled();
});

test('whoever waits for an effect goes on if it is missing, or if its parent dies during the load', () => {
  expectError(/no prefab/);
  const [missing, orphan, looping] = [vi.fn(), vi.fn(), vi.fn()];
  EfeMgr.playEffOnce('resruntime/animate/UI/none', parent, missing);
  pass(0.1);
  expect(missing.mock.calls).toEqual([[undefined]]);
  EfeMgr.playEffOnce(EfeMgr.jjc_hero, parent, orphan);
  EfeMgr.playJJCITEM(parent, true, looping);
  // Both loads are still under way. The single run has to answer with none, while a loop stays
  // silent even now.
  parent.destroy();
  pass(2);
  expect([names(), orphan.mock.calls, looping.mock.calls]).toEqual([[], [[undefined]], []]);
});

test.each([
  [2, undefined],
  [3, 'animation2'],
  [4, 'animation'],
  [5, 'animation'],
])('an arena card of quality %i shines with %s', (quality, clip) => {
  const card = CardDataMgr.BuildCards.find(({ Quality }) => Quality === quality);
  // Without this a missing card would become id 0, and the row for quality 2 could pass without
  // testing a card.
  expect(card).toBeDefined();
  EfeMgr.instance.playJJCCardEff(parent, card?.Id ?? 0);
  pass(0.1);
  expect(parent.componentBelow(Skeleton)?.clip).toBe(clip);
});

test('of two boxes asked for in one breath the second stays', () => {
  EfeMgr.playBoxChest(parent, false);
  // Both calls empty the parent before a prefab has come, so the second box must remove the first
  // on its arrival.
  EfeMgr.playBoxChest(parent, true);
  pass(0.1);
  expect(names()).toEqual(['rewarditem2']);
});

test('a floating text rises by 70 and hides', () => {
  EfeMgr.instance.playFlyTip('+1', undefined, { x: 0, y: 10 }, parent);
  pass(1);
  // 10 + 70 = 80. The node has gone back to the pool but still hangs below the parent.
  expect(parent.children).toMatchObject([{ y: 80, opacity: 50, active: false }]);
});

test('a clip can be shown at its end at once', () => {
  const animation = parent.addComponent(Animation);
  animation.addClip({ name: 'slide', seconds: 2, moves: { '': { x: [0, 100] } } });
  // No time passes, so 100 comes from the jump and not from playing.
  EfeMgr.jumpFinsh(animation, 0);
  expect(parent.x).toBe(100);
});

test('a second film takes the place of the first, and only its end is told', () => {
  const { calls } = hearEvents();
  const ctrl = parent.addComponent(VideoPlayerCtrl);
  ctrl.videoPlayer = parent.addComponent(VideoPlayer);
  ctrl.videoPlayer.onEvent = [new Action(ctrl, 'onEventType')];
  expect(ctrl.onPlayLocalVideo(1)).toBe(true);
  pass(1);
  // The first film is cut off after one second, and that must not count as its end.
  expect(ctrl.onPlayLocalVideo(2)).toBe(false);
  pass(20);
  expect(calls).toEqual([[GameCore.NOTIFY_VIDEO_COMPLETE, assets.get('guideVideo/guide2', 'video')]]);
});
