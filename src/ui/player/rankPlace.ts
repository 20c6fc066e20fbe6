// What the rows of the rankings and the summaries show alike.
import { assets, type Label, type Sprite } from '#engine';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import type { NumLabel } from '../display/numLabel.ts';

const DIGITS = { path: 'base/rank/{1}', width: 25, spacing: -8 };
const MEDALS = 3;
const SCORE_PER_STAR = 100;

export const hasMedal = (place: number) => place > 0 && place <= MEDALS;

/** A place in a ranking: a medal, digits, or words for who isn't on the list. */
export type PlaceView = { rankLabel: Label; topRankSp: Sprite; rankNumNode: NumLabel };

export function showPlace({ rankLabel, topRankSp, rankNumNode }: PlaceView, place = 0) {
  rankLabel.node.active = !place;
  topRankSp.node.active = hasMedal(place);
  if (hasMedal(place)) topRankSp.picture = assets.get(`base/rank/rank_${place}`, 'picture');
  rankNumNode.setOriginData(DIGITS.path, DIGITS.width);
  rankNumNode.init(0, DIGITS.spacing);
  rankNumNode.num = place > MEDALS ? place : undefined;
}

export const starsOfScore = (score: number) => Math.floor(score / SCORE_PER_STAR);

/** The rank that a ladder's score stands for; none without a score. */
export const rankOfScore = (score: number) =>
  score > 0 ? ModeDataMgr.getLadderScoreByStar(starsOfScore(score)) : undefined;
