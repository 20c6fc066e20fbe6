/*
 * Works out a ranking anew for each request that needs one. Accounts and scripted people go
 * together through featOf, which gives each a value to sort by and a score to show, or leaves him
 * out; ranking then sorts them and numbers them from 1. A whole list goes out in pages, while the
 * lookup of a single player searches the same ranking, so both give him the same place.
 */
import { gameconf, gamedef } from '#proto';
import { isPlayable } from '../adventure/run.ts';
import type { Feature } from '../feature.ts';
import { ladderOf, SCORE_PER_STAR } from '../ladder.ts';
import type { Messages } from '../messages.ts';
import { bestFinishOf } from '../people/bestFinish.ts';
import { finishesOf } from '../people/expeditions.ts';
import { scriptedPeople } from '../people/people.ts';
import type { PublicData } from '../people/scriptedData.ts';
import { rows } from '../tables.ts';
import type { World } from '../world.ts';

const { RLTLadder, RLTOGExpelLandProgress, RLTOGExpelMapSpeed } = gameconf.RankingListType;

const PAGES = 3;
/** Seconds for which clients keep a list. */
const FRESH = 60;

/** What a list ranks a player by; none if he isn't on it. The higher `order` is the better. */
type Feat = { order: number; score: number; update_time?: number } | undefined;
/**
 * What param1 means depends on the type: a land for progress, a map for speed. The ladder doesn't
 * read it.
 */
type List = Pick<Messages['CReqRankList'], 'ranking_list_type' | 'ladder_type' | 'param1'>;

function featOf(world: World, data: PublicData, { ranking_list_type: type, ladder_type, param1 }: List): Feat {
  if (type === RLTLadder) {
    const score = (ladderOf(data, ladder_type)?.star ?? 0) * SCORE_PER_STAR;
    return score ? { order: score, score } : undefined;
  }
  const finishes = finishesOf(world, data.user.user_id);
  if (type === RLTOGExpelMapSpeed) {
    const finish = finishes.find(({ mapId }) => mapId === param1);
    // Negated because the higher order wins: 600 seconds give -600, which beats the -900 of a
    // slower run.
    return finish && { order: -finish.seconds, score: finish.seconds };
  }
  if (type !== RLTOGExpelLandProgress) return undefined;
  const maps = rows('wsqz', 'OuterGodsExpelMapConf').filter((map) => map.LandId === param1 && isPlayable(map));
  // Comparing the counts needs finishes to hold a map only once. The order matters too, since the
  // last entry supplies the score and the time.
  const done = finishes.filter(({ mapId }) => maps.some((map) => map.MapId === mapId));
  const last = done.at(-1);
  if (!last) return undefined;
  // Whoever has driven them out altogether comes first, by the day.
  const isDone = done.length === maps.length;
  // In a land of three maps, one or two finishes give 0 or 1, while all three give 3 and a
  // fraction that shrinks as the time grows, so an earlier day stands higher.
  return {
    order: isDone ? maps.length + 1 / last.time : done.length - 1,
    score: last.mapId,
    update_time: isDone ? last.time : 0,
  };
}

/** Real and scripted players, the best first. */
function ranking(world: World, list: List): gamedef.UserRankData[] {
  const people: PublicData[] = [...world.accounts.values(), ...scriptedPeople(world.clock.now)].map(({ data }) => data);
  const ranked = people.flatMap((data) => {
    const feat = data.user.nickname && featOf(world, data, list);
    return feat ? { data, feat } : [];
  });
  // The sort is stable: at equal order real players stay ahead of scripted ones, because they were
  // gathered first.
  ranked.sort((a, b) => b.feat.order - a.feat.order);
  return ranked.map(({ data: { user, vip_info }, feat }, i) =>
    gamedef.UserRankData.create({
      ...user,
      ...feat,
      rank: i + 1,
      avatar: user.avatar_data,
      vip_level: vip_info.level,
      is_vip_active: vip_info.active_time > 0,
    }),
  );
}

export const ranks: Feature = {
  CReqRankList({ ranking_list_type, ladder_type, param1 }, session) {
    const list = { ranking_list_type, ladder_type, param1 };
    const players = ranking(session.world, list);
    // 91 players make pages of 31, 31 and 29. An empty list still goes out as three empty pages,
    // the last of them with is_finish.
    const size = Math.ceil(players.length / PAGES);
    const next_update_time = session.world.clock.now + FRESH;
    for (let page = 1; page <= PAGES; page++)
      session.send('CRespRankList', {
        ...list,
        rank_datas: players.slice((page - 1) * size, page * size),
        is_finish: page === PAGES,
        next_update_time,
      });
  },

  CReqUserOGExpelMapBestFinishInfo({ user_id, map_id }, session) {
    const info = bestFinishOf(session.world, user_id, map_id);
    session.send('CRespUserOGExpelMapBestFinishInfo', { user_id, map_id, info });
  },

  CReqUserRank({ user_id, ranking_type, ladder_type }, session) {
    const list = { ranking_list_type: ranking_type, ladder_type, param1: 0 };
    const { rank, score } = ranking(session.world, list).find((row) => row.user_id === user_id) ?? {};
    session.send('CRespUserRank', { user_id, ranking_type, ladder_type, rank, score });
  },
};
