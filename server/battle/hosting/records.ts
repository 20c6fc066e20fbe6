// What a match leaves behind: its detail, for all who were in it, and a record for each person.
import { cmsg, gameconf, gamedef, logicmsg } from '#proto';
import type { Account } from '../../account.ts';
import { moveOnLadder } from '../../ladder.ts';
import type { Looks } from '../../people/looks.ts';
import { type FinishedGame, keepGame, recordOf } from '../../records/finishedGame.ts';
import { rows } from '../../tables.ts';
import type { World } from '../../world.ts';
import type { Contestant } from './contestant.ts';
import { type Game, type Result, titlesOf } from './results.ts';

const { GRTLose, GRTWin } = gameconf.GameResultType;
const { GRTBestOfN1v1 } = gameconf.GameRuleType;
const { PLAYER_STATE_ESCAPE } = logicmsg.PlayerState;
/** The side of whoever had only enemies. */
const ALONE = 100;

const { CRespGameRecordDetailInfo_GameRecordDetail: GameRecordDetail } = cmsg;
const { CRespGameRecordDetailInfo_GameRecordPlayer: GameRecordPlayer } = cmsg;

/** The match as it stands. While it runs on for the others they have no results yet. */
export function finishGame(
  world: World,
  { id, mode, startTime }: Game,
  contestants: readonly Contestant[],
  looksOf: (userId: number) => Looks | undefined,
  results: readonly Result[] = [],
): FinishedGame {
  const user_detail = contestants.map((one) => {
    const { role, choice, userId } = one;
    // An empty user id matches no result, so contestants without one can't pick up each other's.
    const result = results.find(({ user_id }) => user_id && user_id === userId);
    // Whoever fled is recorded as a loser, even where resultsOf lets him win with his side.
    const hasFled = one.state === PLAYER_STATE_ESCAPE;
    // The looks come first, so the match's own fields override them. A role without a figure is
    // recorded by its side, or as 100 if the side is its own id: role 101 on side 101 gets 100.
    return GameRecordPlayer.create({
      ...looksOf(userId),
      user_id: userId,
      hero_id: choice?.heroId,
      skin_id: choice?.skinId,
      build_cards: choice?.deck,
      hero_force: rows('heroes', 'HeroCardConf').find((row) => row.Id === choice?.heroId)?.Force,
      figure: role.figure || (role.side === role.id ? ALONE : role.side),
      ori_figure: role.firstFigure,
      result: hasFled ? GRTLose : result?.result,
      is_escape: hasFled,
      is_mvp: result?.is_mvp,
      game_title: result?.game_title,
      is_boss: role.isBoss,
    });
  });
  // Without results a series is still running, and its open game has to be added; with them
  // role.games is taken as it stands.
  const bon1v1_record = seriesOf(contestants, mode.RuleType === GRTBestOfN1v1 && !results.length);
  const detail = GameRecordDetail.create({
    mode_id: mode.ModeId,
    game_end_time: world.clock.now,
    user_detail,
    bon1v1_record,
  });
  // The key is the match's id, so the final detail replaces one that was stored when somebody left
  // early.
  const game = { id: `${id}`, mode, startTime, detail };
  world.finishedGames.set(game.id, game);
  return game;
}

/** The games of a series, in their order; the one that still runs is lost for who has fled. */
function seriesOf(contestants: readonly Contestant[], isRunning: boolean): gamedef.BON1v1BattleRecord[] {
  const players = contestants.map(({ role, userId, choice, state }) => {
    const hasFled = state === PLAYER_STATE_ESCAPE;
    // A provisional game: whoever has fled loses it, whoever is still there wins it. Its empty
    // statistics bring no titles, since a title needs a figure above 0.
    const running = { choice, result: hasFled ? GRTLose : GRTWin, statistics: {} };
    return { roleId: role.id, userId, hasFled, games: isRunning ? [...role.games, running] : role.games };
  });
  // The first player's games set the count, so there must be at least one player, and all need
  // equally many games. No games give no records.
  return players[0].games.map((_, i, { length }) => {
    // Each player holds only his own figures; titlesOf compares roles, so they are joined by role
    // id for each game.
    const statistics = Object.fromEntries(players.map(({ roleId, games }) => [roleId, games[i].statistics]));
    return gamedef.BON1v1BattleRecord.create({
      battle_seq: i + 1,
      win_user_id: players.find(({ games }) => games[i].result === GRTWin)?.userId,
      user_data: players.map(({ roleId, userId, hasFled, games }) => {
        // The escape is marked on the last game only: if he flees in the third, games 1 and 2 keep
        // their results and stay unmarked.
        const { choice, result } = games[i];
        return {
          user_id: userId,
          hero_id: choice?.heroId,
          skin_id: choice?.skinId,
          build_cards: choice?.deck,
          result,
          game_title: titlesOf(roleId, statistics),
          is_escaped: hasFled && i === length - 1,
        };
      }),
    });
  });
}

/** Enters a match in a person's records, and tells him. */
export function recordGame(world: World, game: FinishedGame, account: Account) {
  // The match is entered and the ladder moved before the features hear of it, so they find the
  // account up to date. Without a session only the notices are dropped.
  const { data, session } = account;
  const { mode } = game;
  const record = recordOf(game, data.user.user_id);
  keepGame(account, game, record);
  moveOnLadder(account, mode, record.result);
  // After a series the features get the hero of its last game; without one, the record's own. Only
  // their copy is changed, not the record that the client receives.
  const lastHero = { hero_id: record.b1v1_record.at(-1)?.hero_id ?? record.hero_id };
  for (const feature of world.features)
    feature.afterGame?.(account, { mode, record: { ...record, ...lastHero } }, world);
  session?.send('CNotifyUpdateGameRecord', { game_records: [record] });
  session?.send('CNotifyUpdateUserGameResultData', { game_result_data: data.game_result_data });
}
