import { ProfileTab } from '../profileTab.ts';

/** The tab of titles, which follow the news by themselves. */
export class UserTitleCtrl extends ProfileTab {
  protected readonly prefab = 'prefabs/win/user/userTitleView';
}
