/*
 * Draws one title of the list: grey while it isn't owned, otherwise with the day it was gained
 * and, if it expires, the time left. `titleData` is a plain field, so whoever changes it must call
 * `updateView` afterwards; setting `titleId` redraws by itself. The countdown moves on with each
 * call of `onTick` from outside.
 */
import { assets, Component, type Label, type Node, parseColor, type Sprite } from '#engine';
import type { gamedef } from '#proto';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { UserConfMgr } from '#src/data/config/userConfMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import type { CountdownLabel } from '#src/ui/heroes/countdownLabel.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { gainedOn } from '../gainedOn.ts';

/** One title in the list. */
export class TitleItemComp extends Component {
  img!: RuntimeImg;
  usedIcon!: Sprite;
  countdownLabel!: CountdownLabel;
  selectedNode!: Node;
  sourceLabel!: Label;
  getTimeLabel!: Label;

  /** None while the player doesn't own it. */
  titleData: gamedef.Title | undefined;
  private _titleId = 0;
  private _expireTime = 0;
  private _isUsing = false;

  get titleId(): number {
    return this._titleId;
  }
  set titleId(id: number) {
    this._titleId = id;
    this.img.load(ViewUtil.getTitleIconPath(id));
    this.updateView();
  }
  get isUsing(): boolean {
    return this._isUsing;
  }
  set isUsing(isUsing: boolean) {
    this._isUsing = isUsing;
    this.usedIcon.node.active = isUsing;
    // The picture is looked up just for the title in use, and let go when the title is taken off.
    this.usedIcon.picture = isUsing ? assets.get('battle/hero/bg_shioyngzhong', 'picture') : undefined;
  }
  set selected(isSelected: boolean) {
    this.selectedNode.active = isSelected;
  }

  updateView() {
    const { titleData: owned } = this;
    this.img.gray = !owned;
    this.sourceLabel.text = UserConfMgr.getTitleById(this._titleId)?.SourceDesc;
    this.sourceLabel.color = parseColor(owned ? GameStyles.hex_text_blue_l : GameStyles.hex_text_gray2)!;
    this.getTimeLabel.node.active = !!owned;
    this.getTimeLabel.text = owned && gainedOn(owned.create_time);
    // 0 stands for a title that isn't owned or doesn't expire: the countdown is hidden and
    // `onTick` leaves it alone.
    this._expireTime = owned?.expire_time ?? 0;
    this.countdownLabel.node.active = !!this._expireTime;
    this.onTick();
  }
  onTick() {
    // Taken anew from the server's time on each tick, so missed ticks add no error: 1000 - 940
    // gives 60.
    if (this._expireTime) this.countdownLabel.countdown = this._expireTime - GameCore.serverTimeStamp;
  }
}
