// Who may enter a mode: asked by queue, team and room alike.
import { gameconf } from '#proto';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import type { Account, UserData } from './account.ts';
import { refuse } from './feature.ts';
import { itemRow } from './possessions.ts';
import { rows } from './tables.ts';

const NO_SUCH_MODE = 30000;
export const LEVEL_TOO_LOW = 30002;
const TOO_FEW_HEROES = 30003;
const TOO_FEW_OF_A_FORCE = 30004;
const UNFINISHED_GAME = 30014;
const IN_A_ROOM = 40003;

export const modeOf = (modeId: number): ModeConf =>
  rows('mode', 'ModeConf').find((row) => row.ModeId === modeId) ?? refuse(NO_SUCH_MODE);

/** Refuses a player who is somewhere else already, or lacks what the mode asks for. */
export function checkAdmission(account: Account, mode: ModeConf) {
  const obstacle = placeOf(account) ?? lackOf(account.data, mode);
  if (obstacle) refuse(obstacle);
}

/** A player is in one place at a time: the code that says where. */
function placeOf({ room }: Account): number | undefined {
  if (room) return room.isPlaying ? UNFINISHED_GAME : IN_A_ROOM;
}

/** The code of what a player lacks for a mode. The gods' token counts as any number of heroes. */
export function lackOf({ user, heros, items }: UserData, mode: ModeConf): number | undefined {
  if (user.level < (mode.LevelReq ?? 0)) return LEVEL_TOO_LOW;
  if (items.some(({ item_id }) => itemRow(item_id).ItemType === gameconf.ItemType.ITGodsToken)) return undefined;
  const heroes = rows('heroes', 'HeroCardConf').filter((row) => heros.some((hero) => hero.hero_id === row.Id));
  if (heroes.length < (mode.HeroCountReq ?? 0)) return TOO_FEW_HEROES;
  const countOf = (force: number) => heroes.filter((row) => row.Force === force).length;
  if (mode.HeroFroceCountReq?.some(({ Force, Count }) => countOf(Force) < Count)) return TOO_FEW_OF_A_FORCE;
}
