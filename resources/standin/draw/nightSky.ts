import { evenNumbers } from '../numbers.ts';
import { type Look, soft } from './look.ts';
import { type Canvas, faint, glow, paintCoarsely, vertical } from './paint.ts';

const CLOUDS = ['#5b78ff', '#9a6cf0', '#4fa4ff', '#e3a8ff'];
const STARS = ['#ffffff', '#ffffff', '#bcd4ff', '#ffe6b8'];

/** A round light that fades to nothing. */
function light(context: Canvas, x: number, y: number, radius: number, color: string, opacity: number) {
  context.fillStyle = glow(
    context,
    x,
    y,
    radius,
    [0, faint(color, opacity)],
    [0.45, faint(color, opacity * 0.4)],
    [1, faint(color, 0)],
  );
  context.fillRect(x - radius, y - radius, radius * 2, radius * 2);
}

/** A clear night without a horizon, and the milky way across it. */
export const nightSky: Look = soft(
  {
    width: 2000,
    height: 900,
    draw(context, width, height) {
      const next = evenNumbers(29);
      /** Somewhere near the middle of the milky way, which rises from the left to the right. */
      const inBand = (spread: number) => {
        const way = next();
        return { x: way * width, y: height * (0.86 - 0.72 * way) + (next() + next() - 1) * spread };
      };
      const paintClouds = (small: Canvas) => {
        small.fillStyle = vertical(small, 0, height, '#02040f', '#081033', '#121c52', '#0a1030');
        small.fillRect(0, 0, width, height);
        for (let i = 0; i < 48; i++) {
          const { x, y } = inBand(170);
          light(small, x, y, 110 + next() * 190, CLOUDS[i % CLOUDS.length], 0.07 + next() * 0.1);
        }
      };
      paintCoarsely(context, width, height, paintClouds, 5);
      for (let i = 0; i < 900; i++) {
        const { x, y } = i % 2 ? inBand(260) : { x: next() * width, y: next() * height };
        const size = 0.8 + next() ** 5 * 2.4;
        context.fillStyle = faint(STARS[i % STARS.length], 0.2 + next() * 0.7);
        context.fillRect(x, y, size, size);
      }
      for (let i = 0; i < 26; i++) {
        const [x, y, color] = [next() * width, next() * height, STARS[i % STARS.length]];
        light(context, x, y, 9 + next() * 9, color, 0.55);
        light(context, x, y, 2.6, color, 1);
      }
    },
  },
  0.6,
);
