import type { gamedef } from '#proto';
import { TabHolder } from '#src/ui/tabHolder.ts';
import { TabView } from '#src/ui/tabView.ts';

/** All that can be known of a player. Every page holds the record of its window, and sees each change of it. */
export type PlayerDetail = gamedef.UserDetailInfoForClient;

/** The page of a tab of the profile, at the root of its prefab. */
export abstract class ProfilePage extends TabView<[PlayerDetail]> {
  /** Set once, when the page is made. */
  abstract set detailData(detail: PlayerDetail);

  open(detail: PlayerDetail) {
    this.detailData = detail;
  }
  /** The page is as it was left: news has reached it meanwhile. */
  refresh() {}
  /** For pages that don't follow the news by themselves. */
  updateView() {}
}

/** A tab of the profile. */
export abstract class ProfileTab extends TabHolder<ProfilePage> {
  override updateView() {
    this.view?.updateView();
  }
}
