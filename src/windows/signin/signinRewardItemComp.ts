/*
 * Shows the chest for a number of sign-ins and, on a tap, either requests the reward or shows its
 * contents. Setting `count` writes the label and draws the chest. Whether it is ready or taken is
 * not stored but read from the sign-in data, so `udpateView` has to be called when these change.
 */
import type { Label, Node, Sprite } from '#engine';
import { ProtoBufId } from '#proto';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { OneRequest } from '#src/net/oneRequest.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import { BaseComponent } from '#src/ui/baseComponent.ts';
import { showChest } from '#src/ui/items/chestLook.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** The chest for a number of sign-ins in a month. */
export class SigninRewardItemComp extends BaseComponent {
  ground!: Sprite;
  rewardIcon!: Sprite;
  bg_rewarded!: Node;
  scoreLabel!: Label;

  private _count = 0;
  private readonly request = new OneRequest(ProtoBufId.CMSG_CRESPSIGNINCOUNTREWARD);

  get count(): number {
    return this._count;
  }
  set count(count: number) {
    this._count = count;
    this.scoreLabel.text = StringUtils.Format(words_ch.signin_count_label, count);
    this.udpateView();
  }

  udpateView() {
    showChest(this, this.isReady, this.isTaken);
  }

  /** Takes the reward, or shows what it is. */
  getReward() {
    if (this.isReady) {
      this.request.send(() => WebSocketMgr.instance.ReqSigninCountReward(this._count));
      return;
    }
    // Several rows may have the same number of sign-ins, and together they make up the chest.
    // Without the table the list is empty.
    const rows = GameCore.globalData?.TotalSignInReward?.filter(({ SignInCount }) => SignInCount === this._count) ?? [];
    const packs = rows.map(({ ItemId, ItemCount }) => ({ Id: ItemId, Count: ItemCount }));
    WinMgr.showWin(WinMgr.ITEMPACK, WinMgr.None, packs, this.scoreLabel.text, false);
  }

  private get isTaken(): boolean {
    return !!UserDataMgr.signinData.getSignCountReward(this._count);
  }
  private get isReady(): boolean {
    // Ready and taken exclude each other. With 5 sign-ins an untaken chest for 5 is ready, while
    // one for 7 is not.
    return !this.isTaken && UserDataMgr.signinData.signedCount >= this._count;
  }
}
