/*
 * Answers what players may see of each other, lets a player wear a title he owns, and gives new
 * accounts a past to show. Profiles are looked up with `personOf`, which finds scripted people as
 * well as accounts, while titles are changed in the asker's own data.
 */
import { gamedef } from '#proto';
import type { UserData } from '../account.ts';
import { type Feature, refuse } from '../feature.ts';
import { setStars } from '../ladder.ts';
import { detailOf, personOf } from '../people/people.ts';
import { scriptedRecords } from '../records/pastGames.ts';
import { moment, rows } from '../tables.ts';

const NO_SUCH_PLAYER = 1014;
const TITLE_NOT_OWNED = 10801;

/** What the ordinary player has left behind him. */
const [STARS, WON, LOST] = [20, 37, 17];
const OFTEN_USED = 3;
const LENT_TITLE = { id: 1, seconds: 30 * 60 };

/** What players show of themselves. */
export const profile: Feature = {
  startAccount(account, kind, world) {
    // A numbered kind starts with no shown deck, past seasons or lent title.
    if (typeof kind === 'number') return;
    const { data } = account;
    const deck = data.deck_data.decks.find(({ hero_id, cards }) => hero_id && cards.length);
    if (deck) data.user.show_deck_data = gamedef.ShowDeckData.create({ hero: deck.hero_id, build_cards: deck.cards });
    // Put in front, so the list runs from the oldest season to the present.
    data.ladder_datas.unshift(...pastSeasons(data, world.clock.now));
    if (kind === 'normal') data.title.push(lentTitle(world.clock.now));
  },

  CReqUserGameRecord(_, session) {
    session.send('CRespUserGameRecord', { game_records: session.account.gameRecords });
  },

  CReqUserDetailInfo({ user_id }, session) {
    const { data } = personOf(session.world, user_id) ?? refuse(NO_SUCH_PLAYER);
    // Someone without an account has no stored games, so they are derived from his data.
    const game_records = session.world.accountOf(user_id)?.gameRecords ?? scriptedRecords(session.world, data);
    session.send('CRespUserDetailInfo', { info: { ...detailOf(data), game_records } });
  },

  CReqSetTitle({ title_id }, session) {
    const { user, title } = session.account.data;
    if (!title.some(({ id }) => id === title_id)) refuse(TITLE_NOT_OWNED);
    user.title_id = title_id;
    session.send('CNotifyUpdateUserBaseInfo', { user_info: user });
  },
};

/** The ladders of the seasons that are over, the oldest first. */
function pastSeasons({ deck_data }: UserData, now: number): gamedef.LadderData[] {
  // Also keeps the counts below positive: 18, 13 and 8 games with 13, 9 and 5 wins, which stay
  // within the 54 played and 37 won. A fifth deck would come to -2 games.
  const decks = deck_data.decks.filter((deck) => deck.hero_id).slice(0, OFTEN_USED);
  const seasons = rows('mode', 'LadderSeasonConf').filter((row) => moment(row.EndTime) <= now);
  return seasons.map(({ LadderType, SeasonId }) => {
    const ladder = gamedef.LadderData.create({
      ladder_type: LadderType,
      season_id: SeasonId,
      total_count: WON + LOST,
      win_count: WON,
      max_winning_streak: 6,
      often_used_heros: decks.map(({ hero_id, cards }, i) => ({
        hero_id,
        build_cards: cards,
        total_count: 18 - 5 * i,
        win_count: 13 - 4 * i,
      })),
    });
    setStars(ladder, STARS);
    return ladder;
  });
}

/** One that runs out before the player's eyes. */
const lentTitle = (now: number) =>
  gamedef.Title.create({ id: LENT_TITLE.id, create_time: now, expire_time: now + LENT_TITLE.seconds });
