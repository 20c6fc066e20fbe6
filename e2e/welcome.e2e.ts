import { expect, test } from 'vitest';
import { type GamePage, openGame } from './page.ts';

/** The line that tells what has just happened, while it can be seen. */
const notice = (game: GamePage) =>
  expect.poll(() =>
    game.inGame(({ Label, stage }) => {
      const line = stage.scene?.root.child('notice');
      return line?.opacity ? line.componentBelow(Label)?.text : undefined;
    }),
  );
const scene = (game: GamePage) => expect.poll(() => game.inGame(({ stage }) => stage.scene?.name));
const shownHeroes = (game: GamePage) =>
  game.inGame(
    ({ stage }) =>
      stage.scene?.root.find('window/panel/heroes/view/content')?.children.filter((card) => card.active).length,
  );

test('fingers lead from the first scene to the heroes, through them, and back', async () => {
  const game = await openGame();
  await game.tapOn('天梯对决');
  await notice(game).toBe('“天梯对决”还没有建好');
  await game.screenshot('welcome');
  // The hero's picture comes after its node: drawn too coarsely it would be a plain area of a few hundred bytes.
  const picture = await game.page.screenshot({ clip: { x: 550, y: 200, width: 200, height: 200 } });
  expect(picture.length).toBeGreaterThan(5000);

  await game.tapOn('图鉴');
  await scene(game).toBe('showcase');
  expect(await shownHeroes(game)).toBe(26);
  await game.tapOn('北欧');
  await expect.poll(() => shownHeroes(game)).toBe(6);
  await game.tapOn('奥丁');
  await notice(game).toBe('“奥丁的详情”还没有建好');
  await game.screenshot('showcase');
  await game.tapOn('收藏册');
  await expect.poll(() => shownHeroes(game)).toBe(0);

  await game.tapOn('back');
  await scene(game).toBe('welcome');
});

test('a mouse lights what it is over, and a press that ends elsewhere does nothing', async () => {
  const game = await openGame({ host: 'desktop' });
  const start = await game.middleOf('开始对战');
  /** How far the button has sunk, and whether it is lit. */
  const look = () =>
    game.inGame(({ Button, stage }) => {
      const buttons = stage.scene?.root.componentsBelow(Button) ?? [];
      const { face, light } = buttons.find(({ node }) => node.name === '开始对战') ?? {};
      return [face?.y, light?.active];
    });
  await game.move(start);
  await expect.poll(look).toEqual([0, true]);
  await game.press(start);
  await expect.poll(look).toEqual([-2, true]);
  await game.move({ x: 0, y: 0 });
  await game.release();
  await expect.poll(look).toEqual([0, false]);
  await notice(game).toBeUndefined();
});
