import { type cmsg, gameconf, gamedef } from '#proto';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import type { Account } from '../account.ts';
import { TUTORIAL_MODE } from '../gathering/admission.ts';
import { countLadderGame } from '../ladder.ts';

const { GRTWin, GRTLose } = gameconf.GameResultType;

const MOST_RECORDS = 100;

/** A match as all who were in it can look it up. */
export type FinishedGame = {
  id: string;
  mode: ModeConf;
  startTime: number;
  detail: cmsg.CRespGameRecordDetailInfo_GameRecordDetail;
};

/** A match as one of its players keeps it. */
export function recordOf({ id, startTime, detail }: FinishedGame, userId: number): gamedef.UserGameRecord {
  const own = detail.user_detail.find(({ user_id }) => user_id === userId);
  const games = detail.bon1v1_record.flatMap(({ user_data }) => user_data.filter(({ user_id }) => user_id === userId));
  return gamedef.UserGameRecord.create({
    ...own,
    // A series has a hero for each of its games.
    ...(games.length && { hero_id: 0, skin_id: 0, build_cards: [] }),
    game_id: id,
    game_start_time: startTime,
    game_end_time: detail.game_end_time,
    mode_id: detail.mode_id,
    b1v1_record: games,
  });
}

/** Enters a match in a player's records and counts. Nobody is told. */
export function keepGame({ data, gameRecords }: Account, { mode }: FinishedGame, record: gamedef.UserGameRecord) {
  if (gameRecords.push(record) > MOST_RECORDS) gameRecords.shift();
  // The client lists none of the tutorial.
  if (mode.ModeId === TUTORIAL_MODE) return;
  const { rule_record } = data.game_result_data;
  rule_record[mode.RuleType] ??= gamedef.GameResultData_RuleRecord.create();
  const counts = rule_record[mode.RuleType];
  counts.total_count++;
  if (record.result === GRTWin) counts.win_count++;
  if (record.result === GRTLose) counts.lose_count++;
  countLadderGame(data, mode, record);
}
