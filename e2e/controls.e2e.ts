/*
 * Works the controls of a development page as a finger, a mouse and a keyboard would, and reads
 * from one label what they report. That label counts the reports, so an expected line such as "4:
 * 滑动 100" also proves that nothing else was reported on the way. The counts in a test therefore
 * build on each other, and a step put in between shifts those after it.
 */
import { expect, test } from 'vitest';
import { type GamePage, openGame, type PageOptions } from './page.ts';

/**
 * A place without a control: a tap here takes the focus from a field and so ends the typing.
 */
const NOTHING = { x: 0, y: -420 };

const openControls = (options?: PageOptions) => openGame({ path: 'dev/stage.html?show=pages/kitControls', ...options });

/** What the controls have reported last, after how many times. */
const said = (game: GamePage) =>
  expect.poll(() =>
    game.inGame(
      ({ Label, stage }) => stage.scene?.root.componentsBelow(Label).find(({ node }) => node.name === 'said')?.text,
    ),
  );

test('a finger opens the keyboard inside its own event, and Chinese is typed in place at every size', async () => {
  const game = await openControls({ size: { width: 1000, height: 700 } });
  const { page } = game;
  await page.evaluate(() => {
    // Reads the focus while the event is still being handled. Browsers may refuse the on-screen
    // keyboard to a field that gets its focus later.
    addEventListener('touchend', () => {
      document.title = document.activeElement?.tagName ?? '';
    });
  });
  await game.tapOn('nickname');
  expect(await page.title()).toBe('INPUT');

  const keys = await page.context().newCDPSession(page);
  // Text that is still being composed must not be reported, so the label stays at its first words.
  await keys.send('Input.imeSetComposition', { text: 'zhou', selectionStart: 4, selectionEnd: 4 });
  await said(game).toBe('还没有操作');
  await keys.send('Input.insertText', { text: '宙斯' });
  await said(game).toBe('1: 输入 宙斯');
  // Two characters stand there already and eight more come, but the field holds eight in all, so
  // the last two are cut off.
  await keys.send('Input.insertText', { text: '一二三四五六七八' });
  await said(game).toBe('2: 输入 宙斯一二三四五六');

  for (const width of [1000, 700]) {
    await page.setViewportSize({ width, height: 700 });
    const scale = width / 1600;
    // At a width of 1000 the scale is 0.625, which puts the field at 162.5, 318.75 with a size of
    // 375 by 32.5. Both sides are rounded before they are compared.
    const place = { x: (800 - 540) * scale, y: 350 - 50 * scale, width: 600 * scale, height: 52 * scale };
    await expect
      .poll(async () => Object.values((await page.locator('input').boundingBox()) ?? {}).map(Math.round))
      .toEqual([place.x, place.y, place.width, place.height].map(Math.round));
  }
  await game.tap(NOTHING);
  await said(game).toBe('3: 完成 宙斯一二三四五六');
  expect(await page.locator('input').count()).toBe(0);
});

test('a keyboard that makes the page lower leaves the game as large, and the text above its edge', async () => {
  const game = await openControls();
  const height = () => game.inGame(({ stage }) => stage.frame.height);
  await game.tapOn('nickname');
  await game.page.setViewportSize({ width: 1600, height: 300 });
  // The game keeps its scale of 1, so the field is 52 high and its lower edge lies on that of the
  // page.
  await expect.poll(async () => (await game.page.locator('input').boundingBox())?.y).toBe(300 - 52);
  expect(await height()).toBe(900);
  // Turned upright and back.
  await game.page.setViewportSize({ width: 400, height: 500 });
  await expect.poll(height).toBe(500);
  await game.page.setViewportSize({ width: 1600, height: 300 });
  await expect.poll(height).toBe(900);
  // A page that stays so is a smaller window.
  await game.page.keyboard.press('Enter');
  await expect.poll(height).toBe(300);
});

test('a finger chooses and slides, and what is disabled reports nothing', async () => {
  const game = await openControls();
  await game.tapOn('皮肤');
  await said(game).toBe('1: 皮肤 开');
  await game.tapOn('已领取');
  await game.tapOn('确定');
  await said(game).toBe('2: 点击 确定');
  // The way is much longer than the slider, so the value must stop at its end. The drag adds two
  // reports.
  await game.drag(await game.middleOf('slider'), { x: 2000, y: 0 }, 1);
  await said(game).toBe('4: 滑动 100');
});

test('a mouse presses, switches, drags beyond the window, and leaves a field by a press elsewhere', async () => {
  const game = await openControls({ host: 'desktop' });
  await game.tapOn('确定');
  await said(game).toBe('1: 点击 确定');
  await game.tapOn('华夏');
  await said(game).toBe('2: 华夏 开');
  await game.drag(await game.middleOf('slider'), { x: -900, y: 500 }, 1);
  await said(game).toBe('4: 滑动 0');
  await game.tapOn('nickname');
  await game.page.keyboard.type('ab');
  await game.page.keyboard.press('Enter');
  // Each letter is a report, 5 and 6, and the Enter key is the seventh.
  await said(game).toBe('7: 完成 ab');
  await game.tapOn('nickname');
  await game.tap(NOTHING);
  // Nothing was typed this time, so leaving the field adds a single report.
  await said(game).toBe('8: 完成 ab');
  await game.screenshot('controls');
});
