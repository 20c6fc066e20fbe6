import { Component } from '#engine';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';
import { type RecordsOwner, UserBattleInfoView } from './userBattleInfoView.ts';

/** The tab of a player's battles. It makes its view when it is first shown. */
export class UserBattleInfoCtrl extends Component {
  private view: UserBattleInfoView | undefined;

  init(detail: RecordsOwner) {
    this.view ??= this.createView(detail);
    if (this.view) this.view.node.active = true;
  }
  updateView() {
    this.view?.updateView();
  }
  hide() {
    if (this.view) this.view.node.active = false;
  }

  private createView(detail: RecordsOwner): UserBattleInfoView | undefined {
    const view = ViewUtil.addView(this.node, 'prefabs/win/user/userBattleInfoView', UserBattleInfoView);
    view?.setDetail(detail);
    return view;
  }
}
