/*
 * Tests how the page draws text once its second font has arrived. One test compares measured
 * widths with those of a canvas. The other holds the font back, paints pictures and a film frame
 * without it, lets it through, and looks at what is painted again.
 */
import { expect, test } from 'vitest';
import { openGame } from './page.ts';

test('the page draws lines as wide as they were measured', async () => {
  const game = await openGame();
  // The first font has only the characters up to this scene.
  await game.inScene('loginscene');
  // The widths count only with both fonts registered, since the texts below go beyond the
  // characters of the first.
  await game.until(() => document.fonts.size === 2);
  const differences = await game.inGame(({ textWidth }) => {
    const context = document.createElement('canvas').getContext('2d') as CanvasRenderingContext2D;
    context.font = '20px gameSerif';
    // Marks and letter pairs that a font with all its features would draw closer together.
    return ['“神灵”（传说）：『雷霆』！？……', 'AVATAR To fi Wa. 12:34 − 5%', '羲娲ΩЖの♥①'].filter(
      (text) => Math.abs(context.measureText(text).width - textWidth(text, 20)) > 0.01,
    );
  });
  expect(differences).toEqual([]);
});

test('when the whole font comes, characters in films and pictures are painted anew, in a slow page one picture a frame', async () => {
  const game = await openGame();
  // Replaced at once by the promise's own resolver, because a promise runs its function while it
  // is being made.
  let release = () => {};
  const released = new Promise<void>((over) => {
    release = over;
  });
  await game.page.route(/gameSerif[-.][^/]*$/, (route) => released.then(() => route.continue()));
  await game.inScene('loginscene');
  /** A hero's name in a film. */
  const filmed = () =>
    game.inGame(async ({ assets, VideoAsset }) => {
      const film = await new Promise((loaded) =>
        assets.load('guideVideo/guide5', 'video', undefined, (_, it) => loaded(it)),
      );
      const canvas = Object.assign(document.createElement('canvas'), { width: 260, height: 90 });
      const context = canvas.getContext('2d');
      // Moves the film's point (90, 440) to the corner, so the canvas holds just the 260 by 90
      // area from there.
      context?.translate(-90, -440);
      // Without a film that has frames the canvas stays blank both times, and the comparison at
      // the end of the test fails.
      if (context && film instanceof VideoAsset && 'frames' in film.source) film.source.frames(context, 1);
      return canvas.toDataURL();
    });
  const before = await filmed();
  await game.inGame(({ Node, Picture, setDevice, Sprite, stage, tween }) => {
    stage.scene?.root.detach();
    let time = performance.now();
    // Each reading of the clock finds 100 milliseconds more gone, so the page takes itself for a
    // slow one.
    setDevice({ elapsed: () => (time += 100) });
    for (const text of ['', '羲', '娲']) {
      const draw = (context: CanvasRenderingContext2D) => {
        // The timeline's time stands still within a frame, so two marks with the same time were
        // painted in the same frame.
        performance.mark('painted', { detail: [text, document.timeline.currentTime] });
        if (text) context.fillText(text, 0, 10);
      };
      const node = new Node();
      node.setSize(10, 10);
      node.addComponent(Sprite).picture = new Picture(text, { draw }, 10, 10);
      stage.world.addChild(node);
      // Not even what moves comes all at once.
      tween(node).by(100, { x: 100 }).start();
    }
  });
  await game.rest(20);
  // Drops the marks of the first painting; what is left at the end was painted after the font
  // came.
  await game.page.evaluate(() => performance.clearMarks('painted'));
  release();
  await game.until(() => document.fonts.size === 2);
  await game.rest(60);
  const painted = await game.page.evaluate(() =>
    performance.getEntriesByName('painted').map((mark) => (mark as PerformanceMark).detail),
  );
  // Only the pictures with characters are painted again, once each and in the order they were
  // added.
  expect(painted.map(([text]) => text)).toEqual(['羲', '娲']);
  expect(painted[0][1]).toBeLessThan(painted[1][1]);
  expect(await filmed()).not.toBe(before);
});
