// Who may enter a mode: asked by queue, team and room alike.
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import type { Account } from '../account.ts';
import { refuse } from '../feature.ts';
import { hasGodsToken } from '../possessions.ts';
import { rows } from '../tables.ts';
import type { Team } from './team.ts';

const NO_SUCH_MODE = 30000;
export const MODE_NOT_OPEN = 30001;
const LEVEL_TOO_LOW = 30002;
const TOO_FEW_HEROES = 30003;
const TOO_FEW_OF_A_FORCE = 30004;
const SEARCHING = 30006;
const UNFINISHED_GAME = 30014;
const IN_A_TEAM = 30502;
const IN_A_ROOM = 40003;

/** The guides' matches are played in it. */
export const TUTORIAL_MODE = 14;

export const modeOf = (modeId: number): ModeConf =>
  rows('mode', 'ModeConf').find((row) => row.ModeId === modeId) ?? refuse(NO_SUCH_MODE);

/** Refuses a player who is somewhere else already, or lacks what the mode asks for. Only a team may also queue. */
export function checkAdmission(account: Account, mode: ModeConf, queuesWith?: Team) {
  const obstacle = placeOf(account, queuesWith) ?? lackOf(account, mode);
  if (obstacle) refuse(obstacle);
}

/** A player is in one place at a time: the code that says where. */
function placeOf({ room, search, team }: Account, queuesWith?: Team): number | undefined {
  if (room) return room.isPlaying ? UNFINISHED_GAME : IN_A_ROOM;
  if (search) return SEARCHING;
  if (team !== queuesWith) return IN_A_TEAM;
}

/** The code of what a player lacks for a mode. */
export function lackOf({ data }: Account, mode: ModeConf): number | undefined {
  const { user, heros } = data;
  if (user.level < (mode.LevelReq ?? 0)) return LEVEL_TOO_LOW;
  if (hasGodsToken(data)) return undefined;
  const heroes = rows('heroes', 'HeroCardConf').filter((row) => heros.some((hero) => hero.hero_id === row.Id));
  if (heroes.length < (mode.HeroCountReq ?? 0)) return TOO_FEW_HEROES;
  const countOf = (force: number) => heroes.filter((row) => row.Force === force).length;
  if (mode.HeroFroceCountReq?.some(({ Force, Count }) => countOf(Force) < Count)) return TOO_FEW_OF_A_FORCE;
}
