// First to two wins: all games at one table, each with heroes that their players haven't had yet.
import { gameconf, logicmsg } from '#proto';
import { closeCombo, forgetAttack } from '../attack.ts';
import type { Outcome } from '../match.ts';
import { discard, refillPile, setAside } from '../moves.ts';
import type { Battle, Role, Said } from '../state.ts';
import { removeBuff } from '../status.ts';
import type { Mode } from './mode.ts';

const { GRTWin, GRTLose, GRTDraw } = gameconf.GameResultType;
const { GSDTMaxDamage } = gameconf.GameStatisticsDataType;
const { CNotifyBestOfN1v1BattleState_State: State } = logicmsg;

/**
 * A game gives a role one win at most, so comparing for equality can't jump past this.
 */
const WINS = 2;
/** Drawn games count for nobody. */
const MOST_GAMES = 5;

const winsOf = (role: Role) => role.games.filter(({ result }) => result === GRTWin).length;
const haveChosen = ({ roles }: Battle) => roles.every((role) => role.choice);

/** Of the games that are over. */
const recordsOf = ({ roles }: Battle) =>
  roles[0].games.map((_, i) => ({
    battle_seq: i + 1,
    win_user_id: roles.find((role) => role.games[i].result === GRTWin)?.userId,
    user_data: roles.map(({ userId, games }) => {
      // The same index is good for all roles because `endGame` adds an entry to each of them at
      // once. A role with fewer games would make this throw. In a drawn game nobody has the
      // winning result, and `win_user_id` stays undefined.
      const { choice, result } = games[i];
      return { user_id: userId, hero_id: choice?.heroId, skin_id: choice?.skinId, result };
    }),
  }));

const stateNotice = (battle_seq: number, state: logicmsg.CNotifyBestOfN1v1BattleState_State): Said => ({
  name: 'CNotifyBestOfN1v1BattleState',
  fields: { battle_seq, state },
});

/**
 * One notice for each finished game, in order. `endGame` tells the newest alone, while
 * `tableNotices` gives the whole list.
 */
const endNotices = (battle: Battle): Said[] =>
  recordsOf(battle).map((battle_data) => ({
    name: 'CNotifyBestOfN1v1BattleState',
    fields: { battle_seq: battle_data.battle_seq, state: State.BATTLE_END, battle_data },
  }));

/**
 * An empty list of winners is a draw for everybody, not a loss.
 */
function endGame(battle: Battle, winners: number[]) {
  for (const role of battle.roles) {
    const decided = winners.includes(role.id) ? GRTWin : GRTLose;
    // This has to come before `clearTable` resets the role. The entry holds the statistics object
    // itself and no copy, so a reset must put a new object in its place, not empty the old one.
    role.games.push({ choice: role.choice, result: winners.length ? decided : GRTDraw, statistics: role.statistics });
  }
  // Games count from 1 and the list from 0: after the third game there are three notices, and the
  // one at index 2 is told.
  battle.tell(endNotices(battle)[battle.game - 1]);
}

/**
 * Needs `endGame` first, or the last game is missing from the records and totals. The totals are
 * taken from the old outcome before the new one replaces it.
 */
function endSeries(battle: Battle, winners: number[]) {
  battle.tell({ name: 'CNotifyBestOfN1v1BattleResult', fields: { battle_data: recordsOf(battle) } });
  const statistics = Object.fromEntries(
    battle.roles.map((role) => [role.id, totalsOf(role, battle.outcome?.statistics[role.id])]),
  );
  battle.outcome = { winners, rounds: battle.round, statistics };
}

/** Over all games; `last` names what is counted. */
function totalsOf({ games }: Role, last: Outcome['statistics'][number] = {}) {
  // Damage of 4 and 6 in two games makes 10, but the greatest damage is 6. At least one game must
  // be over, since `reduce` has no start value and throws on an empty list.
  const total = (type: gameconf.GameStatisticsDataType) => {
    const figures = games.map(({ statistics }) => statistics[type] ?? 0);
    return type === GSDTMaxDamage ? Math.max(...figures) : figures.reduce((sum, figure) => sum + figure);
  };
  // A kind of figure may occur in one game and not in another, so the names are gathered from all.
  // Names that come twice fall together in the object. From `last` only the names are taken, not
  // the figures.
  const counted = [last, ...games.map(({ statistics }) => statistics)].flatMap(Object.keys);
  return Object.fromEntries(counted.map((type) => [type, total(Number(type))]));
}

/** The clients clear nothing by themselves. A game may have ended in the middle of anything. */
function clearTable(battle: Battle) {
  // The lists are copied because the cards leave their zones while the list is being walked.
  discard(battle, [...battle.stack.cards]);
  for (const role of battle.roles) {
    closeCombo(battle, role);
    forgetAttack(battle, role);
    discard(battle, [...role.hand.cards, ...role.equipment.cards, ...role.judge.cards]);
    setAside(battle, [...role.buildPile.cards]);
    for (const buff of role.buffs) removeBuff(battle, role, buff);
    // The notice names the spell without a count. The counters told so far are read here, ahead of
    // `role.reset()`.
    for (const spell_id of role.toldCounters.keys())
      battle.tell({ name: 'CNotifyUpdateSpellData', fields: { role_id: role.id, spell_id } });
    role.reset();
  }
  battle.running.clear();
  // The order matters: the cards of both roles must be out of their hands before the pile is
  // refilled, and the shuffle comes last so that it mixes in those that came back.
  refillPile(battle);
  battle.pile.cards = battle.shuffled(battle.pile.cards);
}

/**
 * Called when a game is over; true means another one follows at the same table.
 */
function playsAgain(battle: Battle): boolean {
  const { roles, outcome } = battle;
  endGame(battle, outcome?.winners ?? []);
  const most = Math.max(...roles.map(winsOf));
  if (most === WINS || battle.game === MOST_GAMES) {
    // After five games, 1 to 0 with four draws wins the series. At 1 to 1 with three draws both
    // lead, so nobody wins, and the same goes for five draws.
    const leaders = roles.filter((role) => winsOf(role) === most).map((role) => role.id);
    endSeries(battle, leaders.length === 1 ? leaders : []);
    return false;
  }
  clearTable(battle);
  // The loser of the last game begins the next. After a draw nobody has lost, and the one who
  // began before begins again.
  battle.first = roles.find((role) => role.games.at(-1)?.result === GRTLose) ?? battle.first;
  battle.acting = battle.first;
  // `battle.game` still has the number of the game just finished, hence the 1 added.
  battle.tell(stateNotice(battle.game + 1, State.SELECT_HERO));
  battle.tell({ name: 'CNotifyFirstTurn', fields: { seat_id: battle.first.seat } });
  // Ahead of the heroes, who would else enter with their awakening spells awake.
  battle.tell({ name: 'CNotifyGameRound', fields: { round: 1 } });
  return true;
}

export const series: Mode = {
  picksInSilence: true,
  // The last hero's fall, and two banners.
  entrySeconds: 6,
  // `games` holds finished games, so a hero is used up when his game ends, whether it was won,
  // lost or drawn.
  offers: (role, heroId) => !role.games.some(({ choice }) => choice?.heroId === heroId),
  tableNotices: (battle) => [
    ...endNotices(battle),
    stateNotice(battle.game, haveChosen(battle) ? State.BATTLE_ING : State.SELECT_HERO),
  ],
  // The first choice tells nothing, as the other is still open. Once the game has started, a hero
  // set anew must not announce it again.
  heroSet(battle) {
    if (!battle.hasStarted && haveChosen(battle)) battle.tell(stateNotice(battle.game, State.BATTLE_ING));
  },
  playsAgain,
  // The wins aren't counted here: the winners given take the series even if they were behind. The
  // game broken off is recorded first, so it appears in the result.
  brokenOff(battle, winners) {
    endGame(battle, winners);
    endSeries(battle, winners);
  },
};
