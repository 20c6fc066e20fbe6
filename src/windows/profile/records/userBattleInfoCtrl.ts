import { ProfileTab } from '../profileTab.ts';
import type { UserBattleInfoView } from './userBattleInfoView.ts';

/** The tab of a player's battles. */
export class UserBattleInfoCtrl extends ProfileTab<UserBattleInfoView> {
  protected readonly prefab = 'prefabs/win/user/userBattleInfoView';

  override updateView() {
    this.page?.updateView();
  }
}
