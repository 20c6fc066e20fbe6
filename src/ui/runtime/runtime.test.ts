/*
 * Checks the views that load their art while the game runs: pictures, skeletons, and the holder
 * that shows one or the other. `make` puts a view into the content layer, `pass` or `step` moves
 * time on, and then the shown art, the callbacks and the reference counts are compared. Most cases
 * turn on order: what happens if something else is asked for, or the view ends, while a load or a
 * clip is still running. The scene's cache decides whether a picture answers inside the call, so
 * some tests first fill it with another view.
 */
import { describe, expect, test, vi } from 'vitest';
import { assets, type Component, Node, Skeleton, step } from '#engine';
import { gameconf } from '#proto';
import { GameCore } from '#src/shell/gameCore.ts';
import { NodeFit } from '#src/shell/gameEnum.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { enter, expectError, pass } from '#src/testing.ts';
import { layer, useBareScene } from '#src/ui/testing.tsx';
import { RuntimeImg } from './runtimeImg.ts';
import { RuntimeNode } from './runtimeNode.ts';
import { RuntimeSpine } from './runtimeSpine.ts';
import { addSpine, playAndRemove, playToEnd, playUntil } from './spines.ts';

useBareScene();

/**
 * Seconds granted to a load. What is to happen during a load must come before this time is passed.
 */
const LOAD = 0.05;

/**
 * The fields are set before the node joins the layer, since `onLoad` already reads some of them,
 * such as `preLoadPath`. The node's 100 × 100 becomes the box of the fitting tests.
 */
function make<T extends Component>(type: new () => T, fields: Partial<T> = {}): T {
  const node = new Node();
  node.setSize(100, 100);
  const view = Object.assign(node.addComponent(type), fields);
  layer('content').addChild(node);
  return view;
}

describe('pictures', () => {
  // 420 × 90 and 200 × 260
  const WIDE = 'prompt/ban_1_m';
  const TALL = 'guild/flag_1';
  const pathOf = (name: string) => `resruntime/${name}/spriteFrame`;
  const shownBy = (image: RuntimeImg) => image.spriteFrame?.path.replace('resruntime/', '');

  test('a name is shown once; a cached one inside the call', () => {
    const callback = vi.fn();
    const [first, second] = [make(RuntimeImg), make(RuntimeImg)];
    // The second call finds its name in `resName` and returns, so its callback is dropped and one
    // call is counted.
    for (const _ of [1, 2]) first.load(WIDE, true, callback);
    pass(0.25);
    expect([shownBy(first), callback.mock.calls.length]).toEqual([WIDE, 1]);
    // About half of the 0.5 s fade is over. The precision of -2 accepts a difference below 50,
    // which leaves room for the time the load took.
    expect(first.node.opacity).toBeCloseTo(128, -2);
    second.load(WIDE, false, callback);
    expect([shownBy(second), callback.mock.calls.length]).toEqual([WIDE, 2]);
  });

  test('one whose load was overtaken counts as unused, so that it can be released', () => {
    // This load just gets hold of the picture. The change of scene then empties the cache, so that
    // the next load has to wait and can be overtaken.
    make(RuntimeImg).load(WIDE);
    pass(LOAD);
    const picture = assets.get(pathOf(WIDE), 'picture')!;
    enter('bare');
    const unused = vi.fn(picture.onUnused);
    Object.assign(picture, { onUnused: unused, pinned: false });
    const image = make(RuntimeImg);
    image.load(WIDE);
    image.load(TALL);
    pass(LOAD);
    // The late answer raises the count to 1 and lowers it to 0 again, and that is what calls
    // `onUnused`.
    expect([unused.mock.calls.length, picture.refCount]).toEqual([1, 0]);
  });

  test.each<[string, (image: RuntimeImg) => unknown, string | undefined]>([
    ['a cached picture', (image) => image.load(TALL), TALL],
    ['unloading', (image) => image.unLoad(), undefined],
    ['destruction', (image) => image.node.destroy(), undefined],
  ])('a picture that is overtaken by %s never shows', (_, overtake, shown) => {
    // Caches the tall picture, so that in the first case it shows inside the call, while the wide
    // one is still on its way.
    make(RuntimeImg).load(TALL);
    pass(LOAD);
    const callback = vi.fn();
    const image = make(RuntimeImg);
    image.load(WIDE, false, callback);
    overtake(image);
    pass(LOAD);
    expect([shownBy(image), callback.mock.calls, GameCore.hasRef(pathOf(WIDE))]).toEqual([shown, [], false]);
  });

  test('a missing picture hides the node until another one comes', () => {
    expectError(/nowhere/);
    const image = make(RuntimeImg, { preLoadPath: 'nowhere' });
    pass(LOAD);
    expect(image.node.active).toBe(false);
    // The failure has switched the node off and cleared `resName`. A new load switches the node on
    // before it asks for the picture.
    image.load(WIDE);
    pass(LOAD);
    expect([image.node.active, shownBy(image)]).toEqual([true, WIDE]);
  });

  test('a picture is held until its last view lets go, or until the scene ends', () => {
    const [first, second] = [1, 2].map(() => make(RuntimeImg, { decRefImmidiate: true, preLoadPath: WIDE }));
    make(RuntimeImg).load(TALL);
    pass(LOAD);
    first.load(TALL);
    // Both views had counted the wide picture, and the first gave its reference back as it went
    // over to the tall one.
    expect(assets.get(pathOf(WIDE))?.refCount).toBe(1);
    second.node.destroy();
    step();
    // The tall one stays because a view without `decRefImmidiate` leaves its reference to the
    // scene.
    expect([WIDE, TALL].map((name) => GameCore.hasRef(pathOf(name)))).toEqual([false, true]);
    enter('bare');
    expect(assets.get(pathOf(TALL))?.refCount).toBe(0);
  });

  // The box is 100 × 100. The wide picture has the scales 100/420 = 0.24 and 100/90 = 1.11, so it
  // is fitted by width and gets 100. The tall one has 0.5 and 0.38, so on its own it is fitted by
  // height: 200 × 0.385 = 77. `fitAuto` keeps the width chosen for the first, hence 100 twice.
  // Fitting by height makes the wide one 420 × 1.11 = 467.
  test.each([
    [NodeFit.fitAuto, [100, 100]],
    [NodeFit.fitAll, [100, 77]],
    [NodeFit.fitHeigth, [467, 77]],
  ])('fit %i makes a wide and then a tall picture %o wide', (mode, widths) => {
    const image = make(RuntimeImg, { isEnableFit: true });
    image.setFitMode(mode);
    const seen = [WIDE, TALL].map((name) => {
      image.load(name);
      pass(LOAD);
      return Math.round(image.node.width);
    });
    expect(seen).toEqual(widths);
  });
});

describe('skeletons', () => {
  // "animation" takes 1 s in the one, 0.4 s in the other.
  const WINGS = 'UI/levelup/levelup';
  const RING = 'UI/click_spine/click';
  const playedBy = ({ node }: RuntimeSpine) => node.component(Skeleton)?.clip;

  test.each([
    { loop: false, once: true, calls: 1, isShown: false },
    { loop: false, once: false, calls: 1, isShown: true },
    { loop: true, once: true, calls: 0, isShown: true },
  ])('the end of a clip: %o', ({ loop, once, calls, isShown }) => {
    const done = vi.fn();
    const spine = make(RuntimeSpine);
    spine.loadAndPlay(WINGS, 'animation', loop, new HandlerData(done), once);
    // Just short of the clip's 1 s, so an end that is told on loading or too early is caught.
    pass(0.95);
    expect(done).not.toHaveBeenCalled();
    pass(2);
    expect([done.mock.calls.length, spine.node.active]).toEqual([calls, isShown]);
  });

  test.each<[string, (spine: RuntimeSpine, done: HandlerData) => unknown]>([
    ['missing art', (spine, done) => spine.loadAndPlay('nowhere', 'animation', false, done)],
    ['no skeleton at all', (spine, done) => spine.playAnimtion(false, 'click', done)],
    [
      'a node that was never shown',
      (_, done) => new Node().addComponent(RuntimeSpine).loadAndPlay(RING, 'animation', false, done),
    ],
  ])('the end comes with %s too', (_, play) => {
    expectError(/nowhere/);
    const done = vi.fn();
    play(make(RuntimeSpine), new HandlerData(done));
    // Longer than the 0.4 s of the ring, which the node that was never shown is asked to play.
    pass(0.6);
    expect(done).toHaveBeenCalledOnce();
  });

  test('a clip that is asked for at the end of another goes on', () => {
    const spine = make(RuntimeSpine);
    // The new clip begins inside the callback of the old one's end, so whatever else happens at
    // that end must not hide the node or stop the loop.
    spine.loadAndPlay(WINGS, 'animation', false, new HandlerData(() => spine.playAnimtion(true, 'loop')));
    pass(5);
    expect([spine.node.active, playedBy(spine)]).toEqual([true, 'loop']);
  });

  test('the old clip does not end the one that is still to begin', () => {
    const done = vi.fn();
    const spine = make(RuntimeSpine, { isNextFramePlay: false });
    spine.loadAndPlay(RING);
    pass(0.3);
    // From here on no load answers. The ring has at most 0.1 s left and would end within the next
    // second, while the new clip can't begin.
    const load = vi.spyOn(GameCore.res, 'load').mockImplementation(() => {});
    spine.loadAndPlay(WINGS, 'animation', false, new HandlerData(done));
    pass(1);
    expect([load.mock.calls.length, done.mock.calls, spine.node.active]).toEqual([1, [], true]);
  });

  test('the callback at a share comes early, and only for the clip that was asked for last', () => {
    const [dropped, cross] = [vi.fn(), vi.fn()];
    const spine = make(RuntimeSpine, { isNextFramePlay: false });
    spine.loadAndCrossPlay(WINGS, 'loop', false, true, new HandlerData(dropped));
    pass(1);
    spine.loadAndCrossPlay(WINGS, 'loop', false, true, new HandlerData(cross));
    // The callback is due 1.8 s after the second request, and this stops one frame before it. The
    // dropped one would have been due after 0.8 s of this time, so its silence is tested too.
    pass(1.8 - 1 / 60);
    expect(cross).not.toHaveBeenCalled();
    step();
    expect([dropped.mock.calls.length, cross.mock.calls.length]).toEqual([0, 1]);
  });

  test.each<[string, (parent: Node, done: () => void) => unknown, boolean[]]>([
    ['to its end stays', (parent, done) => playToEnd(addSpine(parent), RING, 'animation', done), [true]],
    [
      'until a share is left hides',
      (parent, done) => playUntil(addSpine(parent), RING, { shareLeft: 0.5 }, done),
      [false],
    ],
    [
      'until then may stay',
      (parent, done) => playUntil(addSpine(parent), RING, { shareLeft: 0.5, stays: true }, done),
      [true],
    ],
    ['for a moment leaves no node', (parent, done) => playAndRemove(parent, RING, 'animation', done), []],
  ])('an effect that plays %s', (_, play, left) => {
    const done = vi.fn();
    const { node } = make(RuntimeNode);
    play(node, done);
    // Well past the ring's 0.4 s, so what is left below the parent is the state after the effect.
    pass(1);
    expect([done.mock.calls.length, node.children.map(({ active }) => active)]).toEqual([1, left]);
  });

  test('what a prefab names plays by itself; a stop also ends what is still loading', () => {
    const fields = { prefabPath: WINGS, prefabAnimateName: 'loop', prefabIsLoop: true };
    const [playing, stopped] = [make(RuntimeSpine, fields), make(RuntimeSpine, fields)];
    // The art has not arrived yet, so the stop has to keep the pending load from starting the
    // clip.
    stopped.stop();
    pass(LOAD);
    expect([playedBy(playing), playedBy(stopped), stopped.node.active]).toEqual(['loop', undefined, false]);
  });
});

describe('the holder', () => {
  const kinds = ({ node }: RuntimeNode) => node.children.filter(({ active }) => active).map(({ name }) => name);

  test('a land is its picture or its skeleton, fitted into the box', () => {
    const holder = make(RuntimeNode);
    for (const animated of [false, true, false]) {
      holder.showLandEff(1, animated);
      pass(LOAD);
      expect(kinds(holder)).toEqual([animated ? 'runtimespine' : 'runtimeImg']);
      // Whichever kind is shown, it has to fill the height of the 100 × 100 box.
      expect(holder.runtimeNode?.worldBox().height).toBeCloseTo(100);
    }
    // Three changes leave two children: one of each kind is kept and used again, with the other
    // switched off.
    expect(holder.node.children).toHaveLength(2);
  });

  test('a cosmetic is its effect, else its icon, and replaces the one before', () => {
    const { ITGameBorder } = gameconf.ItemType;
    const holder = make(RuntimeNode);
    holder.showVipEff(800008, ITGameBorder);
    const effect = holder.runtimeNode;
    holder.showVipEff(800008, ITGameBorder);
    // No time has passed since the calls, so the effect's name has to be known before its art
    // arrives.
    expect([holder.runtimeNode, effect?.component(RuntimeSpine)?.resName]).toEqual([
      effect,
      'battle/kapaikuang/100138',
    ]);
    // This border has no effect, so its icon is expected, and the effect of the border before must
    // be destroyed rather than hidden.
    holder.showVipEff(800005, ITGameBorder);
    pass(LOAD);
    expect([effect?.isValid, holder.runtimeNode?.component(RuntimeImg)?.resName]).toEqual([false, 'gameborder/800005']);
  });
});
