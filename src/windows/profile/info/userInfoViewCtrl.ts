import { ProfileTab } from '../profileTab.ts';

/** The tab of who a player is. */
export class UserInfoViewCtrl extends ProfileTab {
  protected readonly prefab = 'prefabs/win/user/userInfoView';
}
