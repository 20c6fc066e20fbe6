/*
 * Fills the parts that ranking rows share from one `UserRankData`: place, portrait, name, level,
 * VIP badge and background. Subclasses hand a listed player to `showWho`, or call `showSelf`,
 * which builds such a record for the signed-in player and takes the same path. The record is kept,
 * so that a touch can open the tips about that player.
 */
import { assets, Component, type InputEvent, type Label, parseColor, type Sprite } from '#engine';
import { gamedef } from '#proto';
import { GameStyles, styleOf } from '#src/data/config/gameStyles.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import { hasMedal, showPlace } from '#src/ui/player/rankPlace.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { TipsMgr } from '#src/ui/window/tipsMgr.ts';

/** What the rows of all rankings have in common: a place, and who has it. */
export abstract class RankedPlayerComp extends Component {
  ground!: Sprite;
  rankLabel!: Label;
  topRankSp!: Sprite;
  rankNumNode!: NumLabel;
  userHead!: UserHeadComp;
  nicknameLabel!: Label;
  levelLabel!: Label;
  vipLv!: RuntimeImg;

  protected player: gamedef.UserRankData | undefined;

  /**
   * Before `showWho` has run there is no player, and a touch only clicks.
   */
  showSimpleInfo(event: InputEvent) {
    AudioMgr.inst.playClick();
    if (this.player) TipsMgr.showUserSimpleInfoTips(Number(this.player.user_id), event);
  }

  protected showWho(player: gamedef.UserRankData) {
    const { user_id, rank, gender, avatar, vip_level, is_vip_active } = player;
    this.player = player;
    showPlace(this, rank);
    this.userHead.headId = avatar?.head_item_id;
    this.userHead.borderId = avatar?.head_border_item_id;
    this.levelLabel.text = String(player.level);
    this.nicknameLabel.text = player.nickname;
    const isOwn = user_id === GameCore.myUserData?.userId;
    // The player's own colour goes before that of the gender. With gender 0, or a colour that
    // can't be parsed, the label keeps the colour it has.
    const color = isOwn ? GameStyles.hex_text_nicknameself : gender && styleOf('hex_text_gender_', gender);
    if (color) this.nicknameLabel.color = parseColor(color) ?? this.nicknameLabel.color;
    this.vipLv.load(`vip/viplv/V${vip_level}`);
    this.vipLv.gray = !is_vip_active;
    // A medal background goes before the highlight of the own row.
    const plain = isOwn ? 'kit/rowOn' : 'kit/row';
    this.ground.picture = assets.get(hasMedal(rank) ? `kit/medalRow_${rank}` : plain, 'picture');
  }

  /** The signed-in player as a ranking would tell of him. */
  protected showSelf(rank = 0) {
    // The place and the VIP values come after the spread, so they override fields of the same name
    // in `baseInfo`.
    const { baseInfo } = GameCore.myUserData ?? {};
    const { vipInfo, isActiveVip } = UserDataMgr.vipData;
    this.showWho(
      gamedef.UserRankData.create({
        ...baseInfo,
        rank,
        avatar: baseInfo?.avatar_data,
        vip_level: vipInfo?.level,
        is_vip_active: isActiveVip,
      }),
    );
  }
}
