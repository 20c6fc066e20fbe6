/** Light for edges and figures, body for fields, dark for depth. */
export type Palette = readonly [light: string, body: string, dark: string];

export const palettes = {
  grey: ['#b8c4d8', '#5a6a86', '#1d2636'],
  green: ['#a6f2b4', '#2f9657', '#0b2b1d'],
  blue: ['#9fdcff', '#2b78c8', '#0b2244'],
  purple: ['#e3b6ff', '#8742c4', '#26103f'],
  orange: ['#ffdf9a', '#d27a1c', '#3f1c06'],
  violet: ['#e6dcff', '#5a5fc0', '#141539'],
  ice: ['#d4f1ff', '#3f7fb4', '#0b1d33'],
  red: ['#ffd9a0', '#b8402c', '#2e0c10'],
  sand: ['#ffeeb0', '#b98a2a', '#2c1d08'],
  abyss: ['#c8f5b4', '#4c7f3a', '#0d1c0e'],
  crimson: ['#ffb3c0', '#c43355', '#3a0a18'],
  teal: ['#b6fff0', '#1f9c8f', '#04302f'],
  /** Quiet ground of rows and cells, and the one of them that is chosen. */
  plain: ['#8d8468', '#152a50', '#0a1530'],
  lit: ['#ffe6ae', '#3a63ae', '#1b3566'],
  gold: ['#fff0c4', '#a87632', '#43260d'],
} as const satisfies Record<string, Palette>;

const { grey, green, blue, purple, orange, violet, ice, red, sand, abyss, crimson, teal } = palettes;

/** By the game's numbers, which begin at 1; public cards have quality 0. */
export const byItemQuality = [grey, grey, blue, purple, orange];
export const byCardQuality = [grey, green, blue, purple, orange, crimson];
export const bySkinQuality = [grey, grey, green, blue, purple, orange, crimson, teal];
export const byRarity = [grey, green, blue, purple, orange];
export const byRank = [grey, grey, green, blue, purple, orange, crimson];
export const byForce = [grey, violet, ice, red, sand, abyss];
export const byLand = [grey, red, ice, violet, sand];

export const gold = { light: '#fff0c4', line: '#e0bf84', deep: '#a8743a', dark: '#5d3a17' };
export const ink = '#0a0f1c';
export const attributes = { strength: '#ff8f70', speed: '#7fe3a4', intellect: '#8cb9ff' };
/** Suits 1 to 4. */
export const suits = [
  { sign: '', color: '' },
  { sign: '♥', color: '#c0303a' },
  { sign: '♦', color: '#c0303a' },
  { sign: '♠', color: '#1b2436' },
  { sign: '♣', color: '#1b2436' },
];
