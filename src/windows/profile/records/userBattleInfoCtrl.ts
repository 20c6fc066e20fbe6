import { ProfileTab } from '../profileTab.ts';

/** The tab of a player's battles. */
export class UserBattleInfoCtrl extends ProfileTab {
  protected readonly prefab = 'prefabs/win/user/userBattleInfoView';
}
