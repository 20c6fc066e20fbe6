/*
 * Compares the colours on real screenshots with those the scene should give, for masks, layers,
 * opacity, resizing and a lost GPU context. Most of the drawing tests clear the scene, add nodes
 * of their own inside the page and then poll pixels through `sees`. `addSquares`, `places` and
 * `colors` belong together: their order is shared, and the text comes last in each. Other tests
 * count draw calls or painted pictures, or measure steps and memory.
 */
import { expect, test } from 'vitest';
import type { Point } from '#engine';
import { complaintsOf, type GamePage, openGame } from './page.ts';

/** Takes the game's scene away, so that only what a test adds is on screen. */
async function emptyScreen(game: GamePage) {
  await game.inScene('loginscene');
  await game.inGame(({ stage }) => stage.scene?.root.detach());
}

/** The colours that a person sees at some places of the design space, as "rrggbb". */
async function colorsAt(game: GamePage, ...places: Point[]): Promise<string[]> {
  // The browser's own screenshot is decoded in the page, so the colours are those of the composed
  // page and not of the canvas's buffer.
  const picture = (await game.page.screenshot()).toString('base64');
  return game.inGame(
    async ({ stage }, { picture, places }) => {
      const bytes = Uint8Array.from(atob(picture), (character) => character.charCodeAt(0));
      const image = await createImageBitmap(new Blob([bytes]));
      const context = new OffscreenCanvas(image.width, image.height).getContext('2d');
      context?.drawImage(image, 0, 0);
      // Screenshot pixels for one design unit. A frame 800 wide at scale 0.5, on a screen of
      // density 2, gives a picture 1600 wide: 1600 / 800 * 0.5 = 1.
      const density = (image.width / stage.frame.width) * stage.scale;
      return places.map(({ x, y }) => {
        const column = Math.floor(image.width / 2 + x * density);
        // Design space has its origin in the middle and y pointing up, while rows of the picture
        // count downwards from the top; hence the minus.
        const row = Math.floor(image.height / 2 - y * density);
        const [red, green, blue] = context?.getImageData(column, row, 1, 1).data ?? [];
        return [red, green, blue].map((value) => value.toString(16).padStart(2, '0')).join('');
      });
    },
    { picture, places },
  );
}

/**
 * Every try takes a new screenshot, so a test need not know in which frame a change gets painted.
 */
const sees = (game: GamePage, ...places: Point[]) => expect.poll(() => colorsAt(game, ...places));

/** White squares, one under each kind of thing that takes a part of it away. */
const addSquares = (game: GamePage) =>
  game.inGame(({ Graphics, Label, Mask, Node, Picture, Sprite, stage }) => {
    // Fills whatever size it is asked for, so stretching it to a square of 100 leaves no edge of
    // another colour inside.
    const white = new Picture(
      'white',
      {
        draw(context, width, height) {
          context.fillStyle = '#fff';
          context.fillRect(0, 0, width, height);
        },
      },
      10,
      10,
    );
    const add = (x: number, parent = stage.world) => {
      const node = new Node();
      node.setPosition(x, 0);
      node.setSize(100, 100);
      parent.addChild(node);
      return node;
    };
    const addSquare = (x: number, parent = stage.world) => {
      const square = add(x, parent);
      square.addComponent(Sprite).picture = white;
      return square;
    };

    // The window spans -650 to -550 and its square -600 to -500. The mask keeps only the shared
    // part, so -575 is white and -525 is background.
    const window = add(-600);
    addSquare(50, window);
    window.addComponent(Mask);

    const cover = addSquare(-400);
    cover.addComponent(Graphics).circle(0, 0, 30);
    cover.component(Graphics)?.fill();
    // Inverted, the drawn circle becomes the hole: -400 lies in it, while -440 is 40 from the
    // centre, outside the radius of 30, and stays white.
    cover.addComponent(Mask).inverted = true;

    const hidden = addSquare(-200);
    hidden.layer = 1 << 3;
    // The child spans -200 to -100 and has a layer of its own. At -175 it shows although its
    // parent is left out; at -225 there is only the parent.
    addSquare(50, hidden).layer = 1 << 4;
    stage.cameraMask = ~(1 << 3);

    const faint = add(50);
    faint.opacity = 128;
    // Opacities multiply down the tree: 128/255 * 128/255 is about 0.252. Over the background's
    // red of 0x10 that gives 16 + 239 * 0.252 = 76, the 4c of the expected colour.
    addSquare(0, faint).opacity = 128;

    const line = add(200).addComponent(Graphics);
    line.strokeColor = 0xffffff;
    // The stroke reaches 10 to either side of its path, so the place looked at, 5 above it, is
    // covered.
    line.lineWidth = 20;
    line.moveTo(-50, 0);
    line.lineTo(50, 0);
    line.stroke();

    // Has to stay the last child added: tests reach it as the world's last child and replace the
    // last of `colors` when it is hidden.
    const text = add(400).addComponent(Label);
    text.size = 100;
    text.text = '■';
  });

const BACK = '10131c';
const WHITE = 'ffffff';
const squares: [Point, string][] = [
  // Inside a mask, and what it cuts away.
  [{ x: -575, y: 0 }, WHITE],
  [{ x: -525, y: 0 }, BACK],
  // A cover and its hole.
  [{ x: -440, y: 0 }, WHITE],
  [{ x: -400, y: 0 }, BACK],
  // On a layer that the camera leaves out, and its child on another.
  [{ x: -225, y: 0 }, BACK],
  [{ x: -175, y: 0 }, WHITE],
  // A quarter of the opacity.
  [{ x: 50, y: 0 }, '4c4e55'],
  [{ x: 200, y: 5 }, WHITE],
  [{ x: 400, y: 0 }, WHITE],
];
const places = squares.map(([place]) => place);
const colors = squares.map(([, color]) => color);

test('masks, holes, layers and opacity leave what they should, also after the GPU has lost everything', async () => {
  const game = await openGame({ paintsAlways: true });
  await emptyScreen(game);
  await addSquares(game);
  await sees(game, ...places).toEqual(colors);

  await game.inGame(async ({ stage }) => {
    const canvas = document.querySelector('canvas');
    // Fetched before the loss, because a lost context gives out no extensions.
    const tool = canvas?.getContext('webgl2')?.getExtension('WEBGL_lose_context');
    tool?.loseContext();
    // The event comes in a later task than `loseContext`, so a listener added only now still hears
    // it.
    await new Promise((lost) => canvas?.addEventListener('webglcontextlost', lost));
    // What changes meanwhile is not forgotten.
    stage.world.children[stage.world.children.length - 1].active = false;
    // One frame goes by without a context, so the hidden text is met by a loop that cannot draw;
    // only then does the context return.
    await new Promise(requestAnimationFrame);
    tool?.restoreContext();
  });
  // Everything is back as before except the text, whose place shows the background.
  await sees(game, ...places).toEqual([...colors.slice(0, -1), BACK]);
});

test('what is hidden on its way touches nothing else; masks and drawings go along to another parent', async () => {
  const game = await openGame({ paintsAlways: true });
  await emptyScreen(game);
  await addSquares(game);
  await game.inGame(async ({ clock, Node, stage }) => {
    const pass = async (steps: number) => {
      // Counts the game's steps, not frames: a frame may bring several steps or none.
      for (const end = clock.step + steps; clock.step < end; ) await new Promise(requestAnimationFrame);
    };
    // The last six children are those of `addSquares`, in the order of their making; the three
    // gaps are the cover, the layered square and the faint one.
    const [window, , , , line, text] = stage.world.children.slice(-6);
    const [behind, inFront] = [new Node(), new Node()];
    // One new parent is painted before everything else, the other after it. Both stay at the
    // origin, so what moves into them keeps its place on screen.
    stage.world.insertChild(behind, 0);
    stage.world.addChild(inFront);
    behind.addChild(text);
    await pass(2);
    // The text changes while its new parent is still visible, and the parent is hidden two steps
    // later. The mask and the line change parents in between and must not suffer from either.
    text.x += 10;
    for (const node of [window, line]) inFront.addChild(node);
    await pass(2);
    behind.active = false;
    await pass(20);
  });
  await sees(game, ...places).toEqual([...colors.slice(0, -1), BACK]);
});

test('the screen follows its window, and pictures are drawn for the pixels they cover', async () => {
  const game = await openGame({ paintsAlways: true, size: { width: 800, height: 450 }, density: 2 });
  await emptyScreen(game);
  await game.inGame(({ Node, Picture, Sprite, stage }) => {
    const stripes = new Picture(
      'stripes',
      {
        draw(context, width, height) {
          context.fillStyle = '#fff';
          // White and empty columns, each one unit wide, show the slightest stretching: a picture
          // drawn for another size would blur them into grey.
          for (let x = 0; x < width; x += 2) context.fillRect(x, 0, 1, height);
        },
      },
      100,
      100,
    );
    const node = new Node();
    node.addComponent(Sprite).picture = stripes;
    node.setSize(100, 100);
    stage.world.addChild(node);
    // The centre stays 50 from the right and upper edges, so the square ends exactly in the corner
    // of the design space, whatever its size.
    const toCorner = () => node.setPosition(stage.world.width / 2 - 50, stage.world.height / 2 - 50);
    stage.on('resized', toCorner);
    toCorner();
  });
  // Takes half the width and height of the design space. `corner(800, 450)` looks at x = 700.5,
  // 701.5, 702.5 and 703.5 with y = 440: the middles of the first four columns of the stripes.
  const corner = (x: number, y: number) => [0.5, 1.5, 2.5, 3.5].map((column) => ({ x: x - 100 + column, y: y - 10 }));
  await sees(game, ...corner(800, 450)).toEqual([WHITE, BACK, WHITE, BACK]);
  await game.page.setViewportSize({ width: 1600, height: 450 });
  await sees(game, ...corner(1600, 450)).toEqual([WHITE, BACK, WHITE, BACK]);
  await game.page.setViewportSize({ width: 800, height: 900 });
  await sees(game, ...corner(800, 900)).toEqual([WHITE, BACK, WHITE, BACK]);
  // Also by what had nothing to show meanwhile.
  const enable = (isOn: boolean) =>
    game.inGame(({ Sprite, stage }, enabled) => {
      // The striped node was added last, so it is the world's last child.
      Object.assign(stage.world.children[stage.world.children.length - 1].component(Sprite) ?? {}, { enabled });
    }, isOn);
  // The sprite is off before, during and after the resize, so it has to learn of the new scale
  // when it is enabled again.
  await enable(false);
  await game.rest(2);
  await game.page.setViewportSize({ width: 1600, height: 900 });
  await game.until(({ stage }) => stage.scale === 1);
  await game.rest(2);
  await enable(true);
  // At scale 1 and density 2 a unit covers two pixels: the first stripe takes pixels 0 and 1, the
  // gap 2 and 3. The places looked at are pixels 1 and 3, which are pure only if the picture was
  // drawn anew at double size.
  await sees(game, ...corner(800, 450)).toEqual([WHITE, BACK, WHITE, BACK]);
});

test('a screen on which nothing changes is not drawn again', async () => {
  const game = await openGame({ paintsAlways: true });
  await emptyScreen(game);
  await addSquares(game);
  // The move is made inside the count: between two calls a frame could draw it unseen.
  const drawCalls = (move: number) =>
    game.inGame(async ({ stage }, move) => {
      const { drawElements } = WebGL2RenderingContext.prototype;
      let calls = 0;
      // Patched on the prototype, so the game's existing context is counted too. The call is
      // passed on with its own `this`, and the original is put back after ten frames.
      WebGL2RenderingContext.prototype.drawElements = function (...settings) {
        calls++;
        drawElements.apply(this, settings);
      };
      if (move) stage.world.children[stage.world.children.length - 1].x += move;
      for (let frame = 0; frame < 10; frame++) await new Promise(requestAnimationFrame);
      WebGL2RenderingContext.prototype.drawElements = drawElements;
      return calls;
    }, move);
  // Polled, because the first frames after adding the squares still have something to draw.
  await expect.poll(() => drawCalls(0)).toBe(0);
  expect(await drawCalls(1)).toBeGreaterThan(0);
});

test('drawing goes on after a picture that has long left the screen is given back', async () => {
  const game = await openGame();
  await emptyScreen(game);
  await game.inGame(({ draw, Mask, Node, Picture, Sprite, stage }) => {
    const add = (picture: InstanceType<typeof Picture>, parent = stage.world) => {
      const sprite = new Node().addComponent(Sprite);
      sprite.picture = picture;
      sprite.node.setSize(100, 100);
      parent.addChild(sprite.node);
      return sprite;
    };
    // Their content does not matter: there is no look at the screen here, and an error thrown
    // while drawing would reject `inGame` and fail the test.
    const [old, next, other] = ['old', 'next', 'other'].map((name) => new Picture(name, { draw() {} }, 10, 10));
    const changing = add(old);
    const moving = add(next);
    // What is masked is drawn by itself, with textures of its own.
    const [masked, hidden] = [other, old].map((picture) => add(picture).node);
    for (const node of [masked, hidden]) node.addComponent(Mask);
    draw();
    // From here on `old` belongs only to the masked node that the next line hides, so nothing on
    // screen uses it.
    changing.picture = next;
    hidden.active = false;
    for (let frame = 0; frame < 4500; frame++) {
      // Moves to and fro between 0 and 1, since a draw with nothing changed would be skipped.
      moving.node.x = frame % 2;
      draw();
    }
    // Brings `old` back after 4500 draws, more than a minute's worth at 60 a second, so its
    // texture may have to be made again.
    hidden.active = true;
    draw();
  });
});

test('in a long frame what can hardly be seen yet waits for a later one; all else is painted at once', async () => {
  const game = await openGame();
  await emptyScreen(game);
  const painted = await game.inGame(({ frame, Node, Picture, setDevice, Sprite, stage }) => {
    let time = performance.now();
    // Each reading of the time is 100 ms after the last, so every frame seems long however fast
    // the machine is.
    setDevice({ elapsed: () => (time += 100) });
    let count = 0;
    // A new picture for each sprite, as one already painted would not have to be drawn and counted
    // again.
    const picture = () => new Picture('counted', { draw: () => void count++ }, 10, 10);
    const add = (opacity: number) => {
      const node = new Node();
      node.setSize(10, 10);
      node.opacity = opacity;
      stage.world.addChild(node);
      const sprite = node.addComponent(Sprite);
      sprite.picture = picture();
      return sprite;
    };
    const countAfter = (change?: () => unknown) => {
      change?.();
      frame(1 / 60);
      return count;
    };
    // Nothing of the scene before is left to do.
    countAfter();
    const faint = add(10);
    // The elements run in order, one frame each. The first faint picture waits (0); when the
    // second comes, one is painted and one waits (1); the opaque one is painted at once along with
    // the one left (3).
    const counts = [countAfter(), countAfter(() => add(10)), countAfter(() => add(255))];
    // A sprite that already shows something gets its new picture in the same frame, though it is
    // just as faint: 4.
    counts.push(countAfter(() => Object.assign(faint, { picture: picture() })));
    setDevice();
    return counts;
  });
  expect(painted).toEqual([0, 1, 3, 4]);
});

test('a picture from a file appears when it has come, also if it could not be loaded at first', async () => {
  const game = await openGame({ paintsAlways: true, expected: [/late\.png/] });
  const complaints = complaintsOf(game.page);
  await emptyScreen(game);
  let isThere = false;
  await game.page.route('**/late.png', (route) => {
    // `file` is declared further down, which works because this branch runs only after `isThere`
    // is set, long after the assignment.
    if (isThere) return route.fulfill({ contentType: 'image/png', body: Buffer.from(file, 'base64') });
    return route.fulfill({ status: 404 });
  });
  const file = await game.inGame(({ Node, Picture, Sprite, stage }) => {
    const white = Object.assign(document.createElement('canvas'), { width: 10, height: 10 });
    const context = white.getContext('2d');
    if (context) context.fillStyle = '#fff';
    context?.fillRect(0, 0, 10, 10);
    // The index gives both place and name: the data URL becomes `picture0` at x = 0, the file to
    // be missed at first `picture1` at x = 100.
    for (const [x, url] of [white.toDataURL(), 'late.png'].entries()) {
      const node = new Node();
      node.setPosition(x * 100, 0);
      node.setSize(50, 50);
      node.addComponent(Sprite).picture = new Picture(`picture${x}`, { url }, 10, 10);
      stage.world.addChild(node);
    }
    return white.toDataURL().split(',')[1];
  });
  await sees(game, { x: 0, y: 0 }, { x: 100, y: 0 }).toEqual([WHITE, BACK]);
  // Waits for the failure to be reported before the file is made available; otherwise the first
  // request might succeed and no second try would be tested.
  await expect.poll(() => complaints.join()).toContain('picture "picture1" can\'t be loaded');
  isThere = true;
  await sees(game, { x: 100, y: 0 }).toEqual([WHITE]);
});

test('a hidden page goes on by itself, about a second at a time', async () => {
  const game = await openGame({ paintsAlways: true });
  await emptyScreen(game);
  // An own property hides the getter of the prototype. The page is not really hidden, and no event
  // tells of the change.
  await game.page.evaluate(() => Object.defineProperty(document, 'hidden', { value: true }));
  const stepsIn = (milliseconds: number) =>
    game.inGame(async ({ clock }, milliseconds) => {
      const before = clock.step;
      await new Promise((resolve) => setTimeout(resolve, milliseconds));
      return clock.step - before;
    }, milliseconds);
  const steps = await stepsIn(3500);
  expect(steps).toBeGreaterThan(100);
  // With 60 steps to a second, 3.5 seconds hold three or four goes of about a second: 180 to 240
  // steps.
  expect(steps).toBeLessThanOrEqual(240);
});

test('scenes that come and go leave nothing behind', async () => {
  const game = await openGame({ paintsAlways: true });
  const switchScenes = (times: number) =>
    game.inGame(async ({ GameCore, stage }, times) => {
      for (let i = 0; i < times; i++) {
        // Alternates, so each load is a real change. Both calls use an even number and end in the
        // lobby, which makes their heaps comparable.
        const name = i % 2 ? 'lobbyscene' : 'adventurescene';
        GameCore.loadScene(name);
        while (stage.scene?.name !== name) await new Promise(requestAnimationFrame);
      }
      const { gc, performance } = globalThis as unknown as {
        gc(): void;
        performance: { memory: { usedJSHeapSize: number } };
      };
      // Collected twice with a pause, so that what is released by pending tasks in between is gone
      // too. `gc` exists only if the browser was started with it exposed.
      gc();
      await new Promise((resolve) => setTimeout(resolve, 200));
      gc();
      return performance.memory.usedJSHeapSize / 1e6;
    }, times);
  await game.signIn();
  // The first ten changes fill whatever is kept on purpose. The 50 after them may add less than 5
  // MB, so a leak of 0.1 MB for each change is noticed.
  const before = await switchScenes(10);
  expect((await switchScenes(50)) - before).toBeLessThan(5);
});
