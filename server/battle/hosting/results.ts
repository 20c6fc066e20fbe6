// What a match brings: results and titles for all, and each person's rewards.
import { cmsg, gameconf, gamedef, logicmsg } from '#proto';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import type { Account } from '../../account.ts';
import { runOf } from '../../arena.ts';
import { gain, vipBonus } from '../../gains.ts';
import { receive } from '../../possessions.ts';
import { offerLevelGifts } from '../../shop/ownOffers.ts';
import { LAST_GUIDE } from '../../startingData.ts';
import { rows } from '../../tables.ts';
import type { World } from '../../world.ts';
import type { Outcome } from '../match.ts';
import type { Contestant } from './contestant.ts';

const { GRTWin, GRTLose, GRTDraw } = gameconf.GameResultType;
const { GSDTKillEnemy, GSDTDamage, GSDTAddHp, GSDTPKWin, GSDTMaxDamage } = gameconf.GameStatisticsDataType;
const { PLAYER_STATE_ESCAPE } = logicmsg.PlayerState;
const { DT_BASE, DT_VIP } = gamedef.GameOver_DetailType;
const { ICR_GAME_REWARD } = gamedef.ItemChangeReason;

const [EXP, GOLD, CARD_PIECES] = [10001, 100_099, 4_222_229];
/** The titles 1 to 5 go to whoever leads in these. */
const TITLES = [GSDTKillEnemy, GSDTDamage, GSDTAddHp, GSDTPKWin, GSDTMaxDamage];
/** Experience is a share of what the player's level takes. */
const REWARDS: Record<number, { share: number; gold: number; pieces: number }> = {
  [GRTWin]: { share: 0.4, gold: 200, pieces: 10 },
  [GRTDraw]: { share: 0.25, gold: 120, pieces: 0 },
  [GRTLose]: { share: 0.15, gold: 80, pieces: 0 },
};

export type Game = { id: number; mode: ModeConf; startTime: number };
export type Result = cmsg.CNotifyGameOver_Result;
export type Ending = Pick<Outcome, 'winners' | 'statistics'>;

export function resultsOf(
  { mode }: Game,
  contestants: readonly Contestant[],
  { winners, statistics }: Ending,
): Result[] {
  const figure = (roleId: number, type: gameconf.GameStatisticsDataType) => statistics[roleId]?.[type] ?? 0;
  const stayed = winners.filter((id) =>
    contestants.some((one) => one.roleId === id && one.choice && one.state !== PLAYER_STATE_ESCAPE),
  );
  const [mvp] = stayed.toSorted((a, b) => figure(b, GSDTDamage) - figure(a, GSDTDamage));
  return contestants.map(({ roleId, userId, seat, account }) =>
    cmsg.CNotifyGameOver_Result.create({
      user_id: userId,
      seat_id: seat,
      result: winners.length ? (winners.includes(roleId) ? GRTWin : GRTLose) : GRTDraw,
      is_mvp: roleId === mvp,
      // Of the arena's run, without this game.
      total_win_count: account && runOf(account.data, mode.ArenaType)?.base_data.win_count,
      statistics_datas: statistics[roleId],
      game_title: titlesOf(roleId, statistics),
    }),
  );
}

/** What a role has won in a match, or in one game of a series. */
export function titlesOf(roleId: number, statistics: Outcome['statistics']): string[] {
  return TITLES.flatMap((type, i) => {
    const figure = statistics[roleId]?.[type] ?? 0;
    const leads = figure > 0 && Object.values(statistics).every((other) => (other[type] ?? 0) <= figure);
    return leads ? `${i + 1}` : [];
  });
}

/**
 * Gives the experience and announces the rewards, as the result window needs them before the game over. Gives what
 * hands the rewards out, which has to follow it.
 */
export function announceRewards(world: World, game: Game, account: Account, { result }: Result): () => void {
  const { data, session } = account;
  const { user } = data;
  // The tutorial's steps have rewards of their own.
  if (user.guide_step < LAST_GUIDE) return () => {};
  const { share, gold, pieces } = REWARDS[result];
  const levelBefore = user.level;
  const exp = Math.round(levelSpan(levelBefore) * share);
  const bonus = vipBonus(data, 'CoinBonus', gold);
  const items = pieces ? [{ Id: CARD_PIECES, Count: pieces }] : [];

  receive(data, { Id: EXP, Count: exp }, world.clock.now);
  session?.send('CNotifyUpdateExp', { why: ICR_GAME_REWARD, total_exp: user.exp, change_exp: exp, level: user.level });
  session?.send('CNotifyUpdateUserBaseInfo', { user_info: user });
  session?.send('CNotifyUserPersonalGameReward', {
    game_id: `${game.id}`,
    exp_detail: { [DT_BASE]: { exp } },
    gold_detail: { [DT_BASE]: { gold }, ...(bonus ? { [DT_VIP]: { gold: bonus } } : {}) },
    item_detail: { [DT_BASE]: { items } },
  });
  return () => {
    gain(world, account, [{ Id: GOLD, Count: gold + bonus }, ...items], ICR_GAME_REWARD);
    offerLevelGifts(world, account, levelBefore, user.level);
  };
}

function levelSpan(level: number): number {
  const [from, to] = rows('user', 'LevelConf')
    .filter((row) => row.Level <= level + 1)
    .slice(-2);
  return to.TotalExp - from.TotalExp;
}
