// What the rows of the rankings, the player's own line and the summaries show alike.
import { assets, type Label, parseColor, type Sprite } from '#engine';
import { gamedef } from '#proto';
import { GameStyles, styleOf } from '#src/data/config/gameStyles.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

const DIGITS = { path: 'base/rank/{1}', width: 25, spacing: -8 };
const MEDALS = 3;

const hasMedal = (place: number) => place > 0 && place <= MEDALS;
const STARS_OF_SCORE = 100;

/** A place in a ranking: a medal, digits, or words for who isn't on the list. */
export type PlaceView = { rankLabel: Label; topRankSp: Sprite; rankNumNode: NumLabel };
/** A rank on the ladder: its emblem and name, and at the top the stars. */
export type StandingView = {
  ladderRankImg: RuntimeImg;
  rankNameSp: Sprite;
  rankStarLabel: Label;
  rankStarIcon: Sprite;
};
/** Who is ranked. */
export type PlayerView = { userHead: UserHeadComp; nicknameLabel: Label; levelLabel: Label; vipLv: RuntimeImg };

export function showPlace({ rankLabel, topRankSp, rankNumNode }: PlaceView, place = 0) {
  rankLabel.node.active = !place;
  topRankSp.node.active = hasMedal(place);
  if (hasMedal(place)) topRankSp.picture = assets.get(`base/rank/rank_${place}`, 'picture');
  rankNumNode.setOriginData(DIGITS.path, DIGITS.width);
  rankNumNode.init(0, DIGITS.spacing);
  rankNumNode.num = place > MEDALS ? place : undefined;
}

/** The first three stand out. */
export function lightMedalRow(ground: Sprite, place: number) {
  ground.picture = assets.get(hasMedal(place) ? `kit/medalRow_${place}` : 'kit/row', 'picture');
}

/** The rank that a ladder's score stands for; none without a score. */
export const rankOfScore = (score: number) =>
  score > 0 ? ModeDataMgr.getLadderScoreByStar(Math.floor(score / STARS_OF_SCORE)) : undefined;

export function showStanding({ ladderRankImg, rankNameSp, rankStarLabel, rankStarIcon }: StandingView, score: number) {
  const rank = rankOfScore(score);
  const isTop = !!rank && rank.MainRank >= ModeDataMgr.maxMainRank;
  if (rank) ladderRankImg.load(ViewUtil.getLadderRankIconPath(rank.MainRank));
  rankNameSp.picture = rank && assets.get(`popup/ladder/rank_${rank.Rank}`, 'picture');
  rankStarLabel.text = isTop ? `x${Math.floor(score / STARS_OF_SCORE)}` : '';
  rankStarIcon.node.active = isTop;
}

export function showRanked(view: PlayerView, player: gamedef.UserRankData) {
  const { user_id, gender, avatar, vip_level, is_vip_active } = player;
  view.userHead.headId = avatar?.head_item_id;
  view.userHead.borderId = avatar?.head_border_item_id;
  view.levelLabel.text = String(player.level);
  view.nicknameLabel.text = player.nickname;
  const isOwn = user_id === GameCore.myUserData?.userId;
  const color = isOwn ? GameStyles.hex_text_nicknameself : gender && styleOf('hex_text_gender_', gender);
  if (color) view.nicknameLabel.color = parseColor(color) ?? view.nicknameLabel.color;
  view.vipLv.load(`vip/viplv/V${vip_level}`);
  view.vipLv.gray = !is_vip_active;
}

/** The signed-in player as a ranking would tell of him, but without a place. */
export const ownRankData = (): gamedef.UserRankData =>
  gamedef.UserRankData.create({
    ...GameCore.myUserData?.baseInfo,
    avatar: GameCore.myUserData?.baseInfo?.avatar_data,
    vip_level: UserDataMgr.vipData.vipInfo?.level,
    is_vip_active: UserDataMgr.vipData.isActiveVip,
  });
