// Matches from before this world began. All about them follows from numbers, so that they use up no chance.
import { cmsg, gameconf, gamedef } from '#proto';
import type { HeroCardConf } from '#src/data/config/sheets/heroes.ts';
import type { ModeConf } from '#src/data/config/sheets/mode.ts';
import { campOf, figuresFor } from '../battle/modes/figures.ts';
import { fullDeckSize, isDealtTo } from '../decks.ts';
import { inTurn } from '../inTurn.ts';
import { identityOf, SCRIPTED_COUNT, scriptedId } from '../people/people.ts';
import type { PublicData } from '../people/scriptedData.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';
import { type FinishedGame, recordOf } from './finishedGame.ts';

const { GRTWin, GRTLose, GRTDraw } = gameconf.GameResultType;
const Rule = gameconf.GameRuleType;

/** Apart from those of real matches. */
const FIRST_ID = 2 ** 33;
/**
 * Room for the index in a match's id: two players' ids stay apart as long as no one is asked for
 * more than 1000 matches.
 */
const IDS_OF_A_PLAYER = 1000;
const [MINUTE, HOUR, DAY] = [60, 3600, 24 * 3600];
/**
 * Wide enough that matches never overlap: the minutes taken off in pastGame can shrink the gap
 * between two ends to 71 minutes, and no match lasts longer than 14.
 */
const BETWEEN = 2 * HOUR;
/**
 * The figure of whoever has neither a role nor a team. Teams are numbered from 1, and decide reads
 * this value as "no team".
 */
const ALONE = 100;
const FEWEST = 10;
/** So that a player's records soon show every layout, and every result in each. */
const MODES = [15, 5, 8, 6, 3, 4, 10];
const RESULTS = [GRTWin, GRTWin, GRTLose, GRTDraw, GRTWin, GRTLose, GRTWin, GRTWin, GRTLose];
/** He has fled from every such game. */
const FLIGHTS = 8;

/**
 * A draw has no entry, so a lookup gives undefined and the caller keeps the result it had.
 */
const opposite = { [GRTWin]: GRTLose, [GRTLose]: GRTWin } as Partial<Record<number, gameconf.GameResultType>>;

type Player = cmsg.CRespGameRecordDetailInfo_GameRecordPlayer;
const { create: createPlayer } = cmsg.CRespGameRecordDetailInfo_GameRecordPlayer;
type Owner = Pick<PublicData, 'user' | 'heros'>;

/** A player's latest matches until last midnight, the newest first. They can be looked up from now on. */
export function pastGames(world: World, owner: Owner, count: number): FinishedGame[] {
  return Array.from({ length: count }, (_, i) => {
    const game = pastGame(world, owner, i);
    // The id depends on the player and the index alone, so a repeated call replaces the entries
    // instead of adding more.
    world.finishedGames.set(game.id, game);
    return game;
  });
}

/** The records of a scripted player, the oldest first. */
export function scriptedRecords(world: World, owner: Owner): gamedef.UserGameRecord[] {
  const { user_id } = owner.user;
  // Between 10 and 29 matches. They are reversed because keepGame appends new records at the end
  // and drops the oldest from the front.
  return pastGames(world, owner, FEWEST + (user_id % 20))
    .map((game) => recordOf(game, user_id))
    .reverse();
}

/**
 * Mode and result follow from the index alone; the turn, which also holds the user id, varies the
 * company, heroes, decks and times between players.
 */
function pastGame(world: World, owner: Owner, index: number): FinishedGame {
  const { user_id } = owner.user;
  const turn = index + user_id;
  const mode = rows('mode', 'ModeConf').find((row) => row.ModeId === inTurn(MODES, index)) as ModeConf;
  // Counted back from last midnight: index 3 with turn 57 ends 6 hours and 7 minutes before it, at
  // 17:53.
  const end = world.clock.nextMidnight - DAY - index * BETWEEN - (turn % 50) * MINUTE;
  const result = index % FLIGHTS === FLIGHTS - 1 ? undefined : inTurn(RESULTS, index);
  const players = playersOf(world, mode, owner, turn);
  // Has to come before the series, which copies results and titles from the players. The boss is
  // added only afterwards and so gets neither.
  decide(players, result, turn);
  const bosses = mode.RuleType === Rule.GRTFactionBattle ? [bossOf(turn)] : [];
  const series = mode.RuleType === Rule.GRTBestOfN1v1 ? seriesOf(players, owner, turn) : [];
  return {
    id: `${FIRST_ID + user_id * IDS_OF_A_PLAYER + index}`,
    mode,
    startTime: end - (6 + (turn % 9)) * MINUTE,
    detail: cmsg.CRespGameRecordDetailInfo_GameRecordDetail.create({
      mode_id: mode.ModeId,
      game_end_time: end,
      user_detail: [...players, ...bosses],
      bon1v1_record: series,
    }),
  };
}

const heroes = () => rows('heroes', 'HeroCardConf').filter((row) => !row.HideInBook);
const heroesOf = ({ heros }: Owner) => heroes().filter(({ Id }) => heros.some((hero) => hero.hero_id === Id));

function deckOf(heroId: number, turn: number): number[] {
  const cards = rows('cards', 'BuildCardConf').filter((row) => isDealtTo(heroId, row));
  // The deck is fixed by hero and turn: hero 10 in turn 2 starts at position 80 and goes on with
  // 83 and 86.
  return Array.from({ length: fullDeckSize() }, (_, i) => inTurn(cards, 5 * turn + 7 * heroId + 3 * i).Id);
}

const playing = ({ Id, Force, OriginSkin }: HeroCardConf, turn: number) => ({
  hero_id: Id,
  skin_id: OriginSkin,
  hero_force: Force,
  build_cards: deckOf(Id, turn),
});

/** The owner and his company, each with a hero and a side. */
function playersOf(world: World, mode: ModeConf, owner: Owner, turn: number): Player[] {
  const { MaxPlayerCount: count, RuleType: rule } = mode;
  const figures = rule === Rule.GRTZhuShenZhengBa ? figuresFor(count) : [];
  const ownHeroes = heroesOf(owner);
  return Array.from({ length: count }, (_, seat) => {
    const other = scriptedId((turn * 7 + seat * 11) % SCRIPTED_COUNT);
    // Who would meet himself meets somebody else.
    const userId = other === owner.user.user_id ? scriptedId((turn * 7 + 5) % SCRIPTED_COUNT) : other;
    // Seat 0 is the owner, whom decide and seriesOf expect to come first.
    const person = seat ? identityOf(world, userId) : owner.user;
    const force = 1 + ((turn + seat) % 4);
    const isOfForce = (row: HeroCardConf) => rule !== Rule.GRTFactionBattle || row.Force === force;
    const choice = (seat ? heroes() : ownHeroes).filter(isOfForce);
    // An owner may have no hero of the wanted force; then any listed hero serves, and his side
    // follows that hero's own force.
    const hero = inTurn(choice.length ? choice : heroes(), turn + 5 * seat);
    // Without figures this is 0, so the figure below falls back to the team, seats 0 and 1 being
    // team 1, or to ALONE.
    const figure = figures.length && inTurn(figures, turn + seat);
    return createPlayer({
      ...person,
      ...playing(hero, turn + seat),
      figure: figure || (rule === Rule.GRT2v2 ? 1 + Math.floor(seat / 2) : ALONE),
      ori_figure: figure,
    });
  });
}

const bossOf = (turn: number): Player => {
  const boss = inTurn(rows('mode', 'FactionBattleConf')[0].Boss ?? [], turn);
  return createPlayer({ hero_id: boss.HeroId, is_boss: true, figure: ALONE });
};

/** Gives each player his result, and the titles. Without a result the owner has fled. */
function decide(players: Player[], result: gameconf.GameResultType | undefined, turn: number) {
  const [owner] = players;
  // Sides go by the king of the figure's camp, else by team, else by the hero's force. In a duel
  // each player is his own side, even if both heroes share a force.
  const sideOf = ({ user_id, ori_figure, figure, hero_force }: Player) => {
    if (ori_figure) return campOf(ori_figure)?.king ?? user_id;
    if (figure !== ALONE) return figure;
    return players.length > 2 ? hero_force : user_id;
  };
  // A win finds the owner's own side; a loss or a flight finds the first player of another side.
  // For a draw the value goes unused.
  const winner = sideOf(players.find((one) => (result === GRTWin) === (sideOf(one) === sideOf(owner))) ?? owner);
  for (const player of players)
    player.result = result === GRTDraw ? GRTDraw : sideOf(player) === winner ? GRTWin : GRTLose;
  owner.is_escape = !result;
  // Empty after a draw: then nobody is the best player, and the titles are spread over everyone.
  const winners = players.filter((one) => one.result === GRTWin);
  if (winners.length) inTurn(winners, turn).is_mvp = true;
  for (const title of '12345')
    inTurn(winners.length ? winners : players, turn + Number(title) ** 2).game_title.push(title);
}

/** Two games, or three: then the loser has won the second. */
function seriesOf(players: Player[], owner: Owner, turn: number): gamedef.BON1v1BattleRecord[] {
  const ownHeroes = heroesOf(owner);
  // Only the length matters: an even turn keeps three games, an odd one two.
  return [1, 2, 3].slice(turn % 2).map((_, i, { length }) => {
    const isLast = i === length - 1;
    // With three games the second result is turned round, so the winner has won, lost and won.
    // Titles and a flight belong to the last game alone.
    const user_data = players.map(({ user_id, result, game_title, is_escape }, seat) => ({
      ...playing(inTurn(seat ? heroes() : ownHeroes, turn + 7 * i + 3 * seat), turn + i),
      user_id,
      result: (length === 3 && i === 1 && opposite[result]) || result,
      game_title: isLast ? game_title : [],
      is_escaped: isLast && is_escape,
    }));
    // Stays undefined when the game was a draw.
    const win_user_id = user_data.find(({ result }) => result === GRTWin)?.user_id;
    return gamedef.BON1v1BattleRecord.create({ battle_seq: i + 1, win_user_id, user_data });
  });
}
