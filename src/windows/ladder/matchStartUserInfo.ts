/*
 * Fills one card of the versus screen from a seated player's data. All the work happens in the
 * setter of userInfo, which runs through once and does not watch for changes, so ladderType has to
 * be set before it. The player's own card differs in background, name colour and, on a ladder, the
 * source of its rank.
 */
import { assets, Component, type Label, type Node, parseColor, type Sprite } from '#engine';
import { styleOf } from '#src/data/config/gameStyles.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr, type TableUserInfo } from '#src/data/tableDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { words_ch } from '#src/shell/words.ts';
import { showPlayer } from '#src/ui/player/playerLooks.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

/**
 * The versus window hands this to the column layout, so it has to agree with the height of the
 * card prefabs.
 */
export const CARD_HEIGHT = 144;

/** A player's card on the versus screen. */
export class MatchStartUserInfo extends Component {
  bg!: RuntimeImg;
  gender!: Sprite;
  head!: UserHeadComp;
  nameLabel!: Label;
  levelLabel!: Label;
  rankName!: Label;
  rankIcon!: RuntimeImg;
  titleIcon!: Sprite;
  winCount!: Label;
  loseNode!: Node;
  loseCount!: Label;

  /** Set before the record: the player's own card shows his rank on that ladder. */
  ladderType = 0;

  /**
   * A seat without a user leaves the card as the prefab made it.
   */
  set userInfo({ user_info: user }: TableUserInfo) {
    if (!user) return;
    const { nickname = '', gender = 0, level = 0, avatar_data, show_title, win, lose } = user;
    const isOwn = user.user_id === GameCore.myUserData?.userId;
    this.bg.spriteFrame = assets.get(`popup/match/matchstart_bg_${isOwn ? 1 : 2}`, 'picture');
    showPlayer({ nickname, avatar_data }, this.nameLabel, this.head);
    // The own name keeps the colour of the prefab, as does a name for whose gender no colour can
    // be read.
    const color = isOwn ? undefined : parseColor(styleOf('hex_text_gender_', gender) ?? '');
    if (color !== undefined) this.nameLabel.color = color;
    this.levelLabel.text = `${words_ch.MatchStartUserInfo}：${level}`;
    // Gender 0 has no picture, and clearing it removes whatever the prefab shows.
    this.gender.picture = gender ? assets.get(`base/baseui/gender_${gender}`, 'picture') : undefined;
    this.titleIcon.picture = show_title?.id ? GameCore.getTitleIcon(show_title.id) : undefined;
    this.winCount.text = `${win}`;
    this.loseCount.text = `${lose}`;
    this.loseNode.active = !TableDataMgr.isArena;

    // Only the own card can look up a ladder record; for everybody else the rank that came with
    // the table has to do.
    const record =
      isOwn && this.ladderType ? UserDataMgr.ladderData.getLadderDataCurrentSeason(this.ladderType) : undefined;
    // The seated rank steps in only when there is no record. A record with rank 0 still wins, and
    // the card then shows no rank.
    const { rank } = record ?? user;
    // Rank 0 or one without a row leaves the name empty and, outside the arena, loads no icon.
    const row = rank ? ModeDataMgr.getLadderScoreByRank(rank) : undefined;
    this.rankName.text = row?.Name ?? '';
    // The arena's cup is chosen by wins: 5 wins load arena_cup/5, with or without a rank.
    if (TableDataMgr.isArena) this.rankIcon.load(`arena_cup/${win}`);
    else if (row) this.rankIcon.load(ViewUtil.getLadderRankIconPath(row.MainRank));
  }
}
