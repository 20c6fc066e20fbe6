import { activities } from './words/activities.ts';
import { adventure } from './words/adventure.ts';
import { battle } from './words/battle.ts';
import { captions } from './words/captions.ts';
import { collection } from './words/collection.ts';
import { common } from './words/common.ts';
import { decks } from './words/decks.ts';
import { guild } from './words/guild.ts';
import { lands } from './words/lands.ts';
import { lobby } from './words/lobby.ts';
import { login } from './words/login.ts';
import { matches } from './words/matches.ts';
import { profile } from './words/profile.ts';
import { shell } from './words/shell.ts';
import { shop } from './words/shop.ts';
import { social } from './words/social.ts';
import { spare } from './words/spare.ts';
import { windows } from './words/windows.ts';
import { workshop } from './words/workshop.ts';

/** Every text of the game by its key. `StringUtils.Format` fills "{0}" and so on. */
export const words_ch = Object.freeze({
  ...shell,
  ...windows,
  ...battle,
  ...login,
  ...lobby,
  ...decks,
  ...collection,
  ...matches,
  ...adventure,
  ...lands,
  ...shop,
  ...social,
  ...guild,
  ...activities,
  ...profile,
  ...workshop,
  ...common,
  ...captions,
  ...spare,
});

export type WordKey = keyof typeof words_ch;

/** The text of a key that was put together from a prefix and an id; absent when there is none for the id. */
export const findWord = (key: string): string | undefined =>
  Object.hasOwn(words_ch, key) ? words_ch[key as WordKey] : undefined;
