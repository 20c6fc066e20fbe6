import { expect, test } from 'vitest';
import { openGame } from './page.ts';

test('the page draws lines as wide as they were measured', async () => {
  const game = await openGame();
  // The first font has only the characters up to this scene.
  await game.inScene('loginscene');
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
