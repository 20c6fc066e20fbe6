import { Component, type Label, type Node } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { DateUtils } from '#src/shell/dateUtils.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/** What lies behind a detail window: a skin's art over the whole screen, and how long the skin is still the player's. */
export class SkinScene extends Component {
  skinImg!: RuntimeImg;
  /** Darkens the art where texts stand. */
  leftMask!: Node;
  countdownNode!: Node;
  countdownLabel!: Label;

  showSkin(skinId: number) {
    this.skinImg.loadFullSkinById(skinId, true);
    this.leftMask.active = true;
    const { expire_time = 0 } = UserDataMgr.skinData.getSkin(skinId) ?? {};
    const left = expire_time - GameCore.serverTimeStamp;
    this.countdownNode.active = left > 0;
    if (left > 0)
      this.countdownLabel.text = StringUtils.Format(words_ch.book_expireTime, DateUtils.timeRemainDesc(left));
  }
  /** Shows a picture that has nothing to do with a skin. */
  showGround(path: string) {
    this.skinImg.load(path);
    this.leftMask.active = this.countdownNode.active = false;
  }
}
