/*
 * Shows the player whom a search has found, in a window that takes the server's reply as its
 * argument and makes an entry and a row from it.
 */
import type { Node } from '#engine';
import type { cmsg } from '#proto';
import { SocialData } from '#src/data/social/friendData.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { SocialItem } from './socialItem.ts';

/** The player who has been found. */
export class SearchWin extends BaseWindow {
  result!: Node;

  override hideBanner = true;
  override isBlur = true;

  override show({ user_id, user_base_info }: cmsg.CRespFriendSearch) {
    AudioMgr.inst.playUIOpen();
    const entry = new SocialData(user_id, false);
    entry.updateInfo(user_base_info, user_base_info?.user_status);
    const row = ViewUtil.addView(this.result, 'prefabs/win/social/mobie/socialItem', SocialItem);
    row?.setData(entry);
    // The row stands in no list view, so it is told here that it is in view.
    row?.isInViewRect();
    // He may cease to be a friend here.
    GameCore.on(GameCore.NOTIFY_UPDATESOCIALLIST, () => row?.setData(entry), this);
  }
  override handleClose() {
    super.handleClose();
    // FriendWin answers by filling its current list anew, so a friendship changed here shows there
    // too.
    GameCore.emit(GameCore.NOTIFY_FRIENDWINUPDATE);
  }
}
