import type { TableName } from '#src/data/config/jsonUtil.ts';

// What the game loads before the sign-in screen stands. The build reads it too: the page's head asks for all of it.

/** The launch scene and that of the sign-in. */
export const START_SCENES = ['main', 'loginscene'];

/** What lies in these stays loaded, so that windows and views can be made at once. */
export const START_FOLDERS = ['prefabs', 'card', 'base', 'battle', 'lobby', 'tips', 'popup', 'guideVideo'];

/** In the order of the start-up. The workshop's own table comes when its scene first opens. */
export const START_TABLES: readonly TableName[] = [
  'cards',
  'hero_skin',
  'heroes',
  'spell',
  'spell_filter',
  'mode',
  'item',
  'shop',
  'quest',
  'user',
  'recruit',
  'herospirit',
  'wsqz',
  'global_conf',
  'guild',
  'guide',
];
