import { type PlayerDetail, ProfileTab } from '../profileTab.ts';
import type { UserInfoView } from './userInfoView.ts';

/** The tab of who a player is. */
export class UserInfoViewCtrl extends ProfileTab<UserInfoView> {
  protected readonly prefab = 'prefabs/win/user/userInfoView';

  override init(detail: PlayerDetail) {
    // Another title may have been put on in its tab.
    this.page?.updateTitleIcon();
    super.init(detail);
  }
  override updateView() {
    this.page?.updateView();
  }
}
