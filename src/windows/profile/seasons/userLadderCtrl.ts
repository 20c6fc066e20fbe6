import { ProfileTab } from '../profileTab.ts';

/** The tab of a player's seasons on the ladder, as they were when the window opened. */
export class UserLadderCtrl extends ProfileTab {
  protected readonly prefab = 'prefabs/win/user/userLadderView';
}
