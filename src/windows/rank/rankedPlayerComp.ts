import { Component, type InputEvent, type Label, type Sprite } from '#engine';
import type { gamedef } from '#proto';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { NumLabel } from '#src/ui/display/numLabel.ts';
import type { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { TipsMgr } from '#src/ui/tips/tipsMgr.ts';
import { lightMedalRow, showPlace, showRanked } from './rankPlace.ts';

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

  showSimpleInfo(event: InputEvent) {
    AudioMgr.inst.playClick();
    if (this.player) TipsMgr.showUserSimpleInfoTips(Number(this.player.user_id), event);
  }

  protected showWho(player: gamedef.UserRankData) {
    this.player = player;
    showPlace(this, player.rank);
    lightMedalRow(this.ground, player.rank);
    showRanked(this, player);
  }
}
