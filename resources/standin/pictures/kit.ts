import { barFill, button, panel, plate, tab } from '../draw/controls.ts';
import { paintIcon } from '../draw/icon.ts';
import type { Look } from '../draw/look.ts';
import { nightSky } from '../draw/nightSky.ts';
import { chamfered, circle, diamond, faint, fill, glow, outline, slanted, vertical } from '../draw/paint.ts';
import { gold, palettes } from '../draw/palette.ts';
import { tile } from '../draw/scenes.ts';
import { arrow, badge, sign } from '../draw/signs.ts';
import { stamp } from '../draw/words.ts';
import { below, type Families } from '../families.ts';

const { red, blue, green, purple, plain, lit } = palettes;

/** Rows of the first three in a ranking: gold, silver and bronze. */
const medalGrounds = [
  ['#ffe2a0', '#7a5722', '#2c2014'],
  ['#e8f0ff', '#56688a', '#1d283e'],
  ['#ffc094', '#74442a', '#2a1812'],
] as const;

/** The light that falls on what is under the pointer, but not on the shadow below it. */
const hover = (width: number, height: number, corner: number, shadow = 0): Look => ({
  width,
  height,
  slice: corner + 4,
  draw: (context) =>
    fill(
      context,
      chamfered(2, 2, width - 4, height - 4 - shadow, corner),
      vertical(context, 0, height, '#ffffff2c', '#ffffff12'),
    ),
});
/** Over what the player doesn't have. */
const veil: Look = {
  width: 60,
  height: 60,
  slice: 16,
  draw: (context) => fill(context, chamfered(0, 0, 60, 60, 12), '#050a16a8'),
};
/** Round a card that is chosen, 10 beyond its edges. */
const cardSelected: Look = {
  width: 80,
  height: 80,
  slice: 30,
  draw(context) {
    const edge = chamfered(7, 7, 66, 66, 14);
    outline(context, edge, '#31f79722', 13);
    outline(context, edge, '#31f79744', 8);
    outline(context, edge, '#31f797', 4);
  },
};
const pointedHover: Look = {
  width: 206,
  height: 66,
  draw(context) {
    const path = new Path2D('M0 2H189L203 33L189 64H0Z');
    fill(context, path, vertical(context, 0, 66, '#ffffff2c', '#ffffff12'));
  },
};
const roundHover: Look = {
  width: 96,
  height: 96,
  draw(context) {
    context.fillStyle = glow(context, 48, 48, 48, [0, '#ffe6ae66'], [0.6, '#ffe6ae33'], [1, '#ffe6ae00']);
    context.fillRect(0, 0, 96, 96);
  },
};

/** A strip along an edge of the screen, with a golden line on its inner side. */
const strip = (height: number, lineAt: 'top' | 'bottom'): Look => ({
  width: 800,
  height,
  draw(context, width) {
    const isTop = lineAt === 'top';
    context.fillStyle = vertical(
      context,
      0,
      height,
      ...(isTop ? ['#08122aeb', '#040917fa'] : ['#040917f0', '#08122ad9']),
    );
    context.fillRect(0, 0, width, height);
    context.fillStyle = slanted(
      context,
      0,
      0,
      width,
      0,
      faint(gold.line, 0.25),
      faint(gold.line, 0.75),
      faint(gold.line, 0.25),
    );
    context.fillRect(0, isTop ? 0 : height - 1.5, width, 1.5);
  },
});

/** The feather beside a heading: its thick end on the left. */
const wing: Look = {
  width: 116,
  height: 14,
  draw(context) {
    const feather = new Path2D();
    feather.moveTo(13, 7);
    feather.lineTo(24, 2.5);
    feather.lineTo(115, 7);
    feather.lineTo(24, 11.5);
    feather.closePath();
    fill(context, feather, slanted(context, 13, 0, 115, 0, gold.light, gold.line, faint(gold.deep, 0.4)));
    fill(context, diamond(7, 7, 5.5), '#ffe6ae');
  },
};

/** Parts what stands above it from what stands below. Its glow is what phones show, whose pixels may miss the line. */
const rule: Look = {
  width: 360,
  height: 6,
  draw(context, width) {
    context.fillStyle = slanted(context, 0, 0, width, 0, faint(gold.line, 0), gold.line, faint(gold.line, 0));
    for (const [y, alpha] of [0.1, 0.3, 0.5, 0.5, 0.3, 0.1].entries()) {
      context.globalAlpha = alpha;
      context.fillRect(0, y, width, 1);
    }
    context.globalAlpha = 1;
    context.fillRect(0, 2.5, width, 1);
  },
};
const ruleStone: Look = { width: 8, height: 8, draw: (context) => fill(context, diamond(4, 4, 4), gold.light) };

/** Rays behind the thing that a panel is about. */
const halo: Look = {
  width: 330,
  height: 330,
  sharpest: 2,
  draw(context) {
    const rays = new Path2D();
    for (let i = 0; i < 24; i++) {
      rays.moveTo(165, 165);
      rays.arc(165, 165, 165, (i * Math.PI) / 12, ((i + 0.4) * Math.PI) / 12);
    }
    fill(context, circle(165, 165, 165), glow(context, 165, 165, 135, [0.3, '#5d8be060'], [1, '#5d8be000']));
    fill(context, rays, glow(context, 165, 165, 135, [0.4, '#ffe6ae50'], [1, '#ffe6ae00']));
  },
};

const rounded = (width: number, height: number, radius: number, colors: string[], edge: string): Look => ({
  width,
  height,
  slice: Math.min(radius + 2, Math.floor(Math.min(width, height) / 2) - 1),
  draw(context) {
    const path = new Path2D();
    path.roundRect(0.75, 0.75, width - 1.5, height - 1.5, radius);
    fill(context, path, vertical(context, 0, height, ...colors));
    outline(context, path, edge, 1.2);
  },
});

const knob: Look = {
  width: 28,
  height: 28,
  draw(context) {
    fill(context, circle(14, 15, 13), '#00000080');
    fill(context, circle(14, 14, 12.5), vertical(context, 0, 28, gold.line, gold.dark));
    fill(context, circle(14, 14, 10), vertical(context, 3, 25, '#ffffff', gold.light, gold.line));
  },
};

const levelBadge: Look = {
  width: 32,
  height: 32,
  draw(context) {
    fill(context, circle(16, 16, 15), '#0a1530');
    outline(context, circle(16, 16, 14.5), gold.line, 2);
  },
};

/** A quiet note over whatever lies behind. */
const note: Look = {
  width: 120,
  height: 60,
  slice: 20,
  draw(context) {
    const box = chamfered(1, 1, 118, 58, 12);
    fill(context, box, vertical(context, 0, 60, '#0e1c3cf7', '#081226f7'));
    outline(context, box, faint(gold.line, 0.85), 1.2);
  },
};

/** The sheet on which somebody writes: paper by night, with a fine line round what is written. */
const letter: Look = {
  width: 200,
  height: 200,
  slice: 60,
  draw(context) {
    const sheet = chamfered(2, 2, 196, 196, 10);
    fill(context, sheet, '#1a2a50');
    fill(context, sheet, glow(context, 100, 100, 150, [0, '#3b568c40'], [0.6, '#24375f40'], [1, '#0a142e90']));
    outline(context, sheet, faint(gold.line, 0.75), 1.5);
    outline(context, new Path2D('M52 14H148M52 186H148M14 52V148M186 52V148'), faint(gold.line, 0.4), 1);
    for (const [x, y] of [
      [1, 1],
      [-1, 1],
      [1, -1],
      [-1, -1],
    ]) {
      const [cx, cy] = [100 - x * 86, 100 - y * 86];
      const curl = new Path2D();
      curl.moveTo(cx + x * 38, cy);
      curl.quadraticCurveTo(cx + x * 6, cy, cx + x * 6, cy + y * 6);
      curl.quadraticCurveTo(cx, cy + y * 6, cx, cy + y * 38);
      outline(context, curl, faint(gold.line, 0.7), 1.5);
      fill(context, diamond(cx + x * 14, cy + y * 14, 4), faint(gold.line, 0.8));
    }
  },
};
/** The wax that closed a letter. */
const seal: Look = {
  width: 84,
  height: 84,
  draw(context) {
    const wax = new Path2D();
    for (let i = 0; i <= 48; i++) {
      const angle = (i / 24) * Math.PI;
      const radius = 37 + 2.5 * Math.sin(angle * 5) + 1.5 * Math.sin(angle * 3 + 1);
      wax.lineTo(42 + radius * Math.cos(angle), 42 + radius * Math.sin(angle));
    }
    fill(context, wax, vertical(context, 2, 82, '#e05a68', '#a3202f', '#6a0f1c'));
    outline(context, wax, '#3a0810', 1.5);
    outline(context, circle(42, 42, 27), '#ffffff30', 2.5);
    outline(context, circle(42, 43, 27), '#3a081080', 1.5);
    paintIcon(context, 'laurel-crown', 22, 21, 40, '#ffb9b4', '#c9394a', '#8c1c2b');
  },
};

/** A dark band between two golden lines that fades away at both ends. */
const band: Look = {
  width: 240,
  height: 52,
  slice: 25,
  draw(context, width, height) {
    const fading = (color: string, alpha: number) => {
      const stops = Array.from({ length: 11 }, (_, i) => faint(color, i % 10 ? alpha : 0));
      return slanted(context, 0, 0, width, 0, ...stops);
    };
    context.fillStyle = fading('#050b1c', 0.94);
    context.fillRect(0, 0, width, height);
    context.fillStyle = fading(gold.line, 0.85);
    for (const y of [0, height - 1.5]) context.fillRect(0, y, width, 1.5);
  },
};

/** A light with its tail on a ring: turned clockwise, it says that something is under way. */
const spinner: Look = {
  width: 128,
  height: 128,
  draw(context) {
    const tail = context.createConicGradient(0, 64, 64);
    tail.addColorStop(0.15, faint(gold.line, 0));
    tail.addColorStop(1, gold.light);
    outline(context, circle(64, 64, 48), faint(gold.line, 0.25), 1.5);
    outline(context, circle(64, 64, 48), tail, 5);
    fill(context, circle(112, 64, 16), glow(context, 112, 64, 16, [0, '#ffe6aecc'], [1, '#ffe6ae00']));
    fill(context, diamond(112, 64, 8), '#fff6dc');
  },
};

/** The light of words that can be pressed, strongest along their line. */
const linkGlow: Look = {
  width: 80,
  height: 44,
  slice: 20,
  draw(context, width, height) {
    context.fillStyle = vertical(context, 0, height, '#ffc04600', '#ffc04618', '#ffc04638', '#ffc04678', '#ffc04600');
    context.fillRect(0, 0, width, height);
    context.globalCompositeOperation = 'destination-in';
    const ends = Array.from({ length: 9 }, (_, i) => (i % 8 ? '#000' : '#0000'));
    context.fillStyle = slanted(context, 0, 0, width, 0, ...ends);
    context.fillRect(0, 0, width, height);
  },
};

/** The tutorial's arrow, in two facets of gold; it points down. */
const pointer: Look = {
  width: 60,
  height: 80,
  draw(context) {
    const whole = new Path2D('M30 75L6 40L21 44L18 6L30 13L42 6L39 44L54 40Z');
    outline(context, whole, '#ffc04630', 10);
    outline(context, whole, '#1c1204', 4);
    fill(context, whole, vertical(context, 0, 80, gold.line, '#ffc046', gold.line));
    fill(context, new Path2D('M30 75L6 40L21 44L18 6L30 13Z'), vertical(context, 0, 80, gold.light, '#fff6dc'));
  },
};

/** A tab above what it opens. */
const topTab = (isChosen: boolean): Look => ({
  width: 104,
  height: 40,
  slice: 10,
  draw(context) {
    const path = chamfered(1, 1, 102, 38, 5);
    fill(context, path, vertical(context, 0, 40, ...(isChosen ? ['#3f69b4', '#223f78'] : ['#0f1f40', '#0a1530'])));
    outline(context, path, isChosen ? gold.line : faint(gold.line, 0.32), isChosen ? 1.6 : 1.2);
  },
});

/** Golden lines through points, on a dark rim. */
const strokes = (lines: readonly (readonly number[])[]): Look => ({
  width: 48,
  height: 48,
  draw(context) {
    const path = new Path2D();
    for (const [x, y, ...others] of lines) {
      path.moveTo(x, y);
      for (let i = 0; i < others.length; i += 2) path.lineTo(others[i], others[i + 1]);
    }
    outline(context, path, '#05080fb0', 8);
    outline(context, path, vertical(context, 9, 39, gold.light, gold.line), 4.5);
  },
});

const modes = [
  { icon: 'crossed-swords', palette: red, height: 330 },
  { icon: 'spartan-helmet', palette: blue, height: 330 },
  { icon: 'world', palette: green, height: 200 },
  { icon: 'trophy-cup', palette: purple, height: 200 },
] as const;

/** What the shared elements of all screens are made of, where the game's art has no path for it. */
export const kitPictures: Families<Look> = below('kit', {
  // Nothing changes between its corners, so a narrow one stretches to any width.
  panel: () => panel(120),
  note: () => note,
  band: () => band,
  letter: () => letter,
  seal: () => seal,
  spinner: () => spinner,
  linkGlow: () => linkGlow,
  waiting: () => sign('hourglass'),
  'row{,On}': (isLit) => plate(isLit ? lit : plain),
  'medalRow_{1-3}': (place) => plate(medalGrounds[place - 1]),
  // Whose heroes they are, where two choose against each other.
  'side{Own,Enemy}': (isEnemy) => plate(isEnemy ? red : blue),
  // Whose card it is, where four choose in turn: dark, so that any ink is read on it.
  'seat{Own,Enemy}': (isEnemy) =>
    plate(isEnemy ? ['#ff6a7c', '#3a121c', '#16070b'] : ['#5fa8ff', '#14305c', '#081122']),
  buttonOff: () => button('grey'),
  smallButtonOff: () => button('grey', 120, 44),
  buttonHover: () => hover(120, 60, 11, 3),
  veil: () => veil,
  cardBadge: () => rounded(54, 26, 7, ['#101c38f2', '#050a16f2'], faint(gold.line, 0.75)),
  cardSelected: () => cardSelected,
  cardUsed: () => stamp('已加入', blue),
  hover: () => hover(120, 60, 11),
  roundHover: () => roundHover,
  'sideTab{,On}': (isChosen) => tab(!!isChosen),
  'topTab{,On}': (isChosen) => topTab(!!isChosen),
  sideTabHover: () => pointedHover,
  topTabHover: () => hover(104, 40, 5),
  header: () => strip(74, 'bottom'),
  footer: () => strip(120, 'top'),
  wing: () => wing,
  rule: () => rule,
  ruleStone: () => ruleStone,
  halo: () => halo,
  nightSky: () => nightSky,
  field: () => rounded(120, 52, 5, ['#060d1c'], faint(gold.line, 0.45)),
  track: () => rounded(40, 12, 6, ['#02060f', '#0a1226'], faint(gold.line, 0.5)),
  // White, so that a tint gives it any colour.
  barFill: () => barFill(24, 10, '#ffffff', '#e6e6e6', '#b4b4b4'),
  knob: () => knob,
  barGround: () => rounded(8, 40, 4, ['#02060f', '#02060f'], faint(gold.line, 0.2)),
  barHandle: () => rounded(8, 40, 4, [gold.light, gold.line, gold.line], gold.deep),
  pill: () => rounded(80, 32, 16, ['#040a18d9', '#0a1530d9'], faint(gold.line, 0.5)),
  level: () => levelBadge,
  close: () =>
    strokes([
      [15, 15, 33, 33],
      [33, 15, 15, 33],
    ]),
  back: () => strokes([[31, 9, 13, 24, 31, 39]]),
  account: () => badge('person', 84),
  ageRing: () => badge(undefined, 84),
  sound_music: () => sign('lyre'),
  sound_effect: () => sign('speaker'),
  sound_dub: () => sign('talk'),
  settings: () => sign('cog'),
  mail: () => sign('envelope'),
  gift: () => sign('present'),
  friends: () => sign('three-friends'),
  search: () => sign('magnifying-glass'),
  talk: () => sign('conversation'),
  unfriend: () => sign('cross-mark', 48, '#ff7a86'),
  empty: () => sign('scroll-unfurled', 110, '#6478a8'),
  arrow: () => arrow(60, 80, -90, '#ffffff'),
  pointer: () => pointer,
  'mode_{1-4}': (n) => tile(modes[n - 1], 270, modes[n - 1].height),
});
