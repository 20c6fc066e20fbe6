// The runs of the arena, as matching, battle and the feature see them.
import { cmsg, gameconf, gamedef } from '#proto';
import type { Account, UserData } from './account.ts';
import type { PlayedGame } from './feature.ts';
import { rows } from './tables.ts';

const { ARENA_STATUS_NONE, ARENA_STATUS_SEL_HERO, ARENA_STATUS_CHALLENGE } = gamedef.ArenaStatus;
const { ARENA_STATUS_END, ARENA_STATUS_REWARD } = gamedef.ArenaStatus;
const { GRTWin, GRTLose } = gameconf.GameResultType;

export const NO_RUN = 10903;
const RUN_IS_OVER = 10904;
const DECK_UNFINISHED = 10915;

/** A run, with what is offered to its player now. */
export type Run = cmsg.CNotifyUserData_ArenaData & { base_data: gamedef.ArenaBaseData };

export const arenaRow = (type: number | undefined) => rows('mode', 'ArenaConf').find((row) => row.ArenaType === type);

export const runOf = ({ arena_data }: Pick<UserData, 'arena_data'>, type: number | undefined): Run | undefined =>
  arena_data.find((run): run is Run => !!type && run.base_data?.arena_type === type);

/** The run of an arena's mode, once its deck is complete and as long as it can be played with. */
export function playableRun(data: UserData, arenaType: number | undefined): Run | undefined {
  const run = runOf(data, arenaType);
  return run?.base_data.status === ARENA_STATUS_CHALLENGE ? run : undefined;
}

/** The code of why a player can't look for a match in the arena. */
export function lackOfRun(data: UserData, arenaType: number): number | undefined {
  const { status = ARENA_STATUS_NONE } = runOf(data, arenaType)?.base_data ?? {};
  if (status === ARENA_STATUS_CHALLENGE) return undefined;
  if (status === ARENA_STATUS_END) return RUN_IS_OVER;
  return status === ARENA_STATUS_NONE || status === ARENA_STATUS_REWARD ? NO_RUN : DECK_UNFINISHED;
}

/** Takes the place of the last run. */
export function beginRun({ arena_data }: UserData, arena_type: gameconf.GameArenaType): Run {
  const base_data = gamedef.ArenaBaseData.create({ arena_type, status: ARENA_STATUS_SEL_HERO });
  const run = cmsg.CNotifyUserData_ArenaData.create({ base_data }) as Run;
  const last = arena_data.findIndex((held) => held.base_data?.arena_type === arena_type);
  arena_data.splice(last < 0 ? arena_data.length : last, 1, run);
  return run;
}

export const tellRun = ({ session }: Account, { base_data }: Run) =>
  session?.send('CNotifyUpdateArenaData', { arena_base_data: base_data });

/** Counts a match, which may be the run's last. */
export function countArenaGame(account: Account, { mode, record }: PlayedGame) {
  const run = playableRun(account.data, mode.ArenaType);
  const { MaxWin, HealthPoint } = arenaRow(mode.ArenaType) ?? {};
  if (!run || !MaxWin || !HealthPoint) return;
  const { base_data: base } = run;
  if (record.result === GRTWin) base.win_count++;
  if (record.result === GRTLose) base.lose_count++;
  if (base.win_count >= MaxWin || base.lose_count >= HealthPoint) base.status = ARENA_STATUS_END;
  tellRun(account, run);
}
