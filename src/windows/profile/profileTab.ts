import { Component } from '#engine';
import type { gamedef } from '#proto';
import { ViewUtil } from '#src/shell/view/viewUtil.ts';

/** All that can be known of a player. Every page holds the record of its window, and sees each change of it. */
export type PlayerDetail = gamedef.UserDetailInfoForClient;

/** The page of a tab of the profile, at the root of its prefab. */
export abstract class ProfilePage extends Component {
  /** Set once, when the page is made. */
  abstract set detailData(detail: PlayerDetail);
}

/** A tab of the profile. It makes its page when it is first shown. */
export abstract class ProfileTab<Page extends ProfilePage = ProfilePage> extends Component {
  /** The page's. */
  protected abstract readonly prefab: string;
  protected page: Page | undefined;

  init(detail: PlayerDetail) {
    this.page ??= this.createPage(detail);
    if (this.page) this.page.node.active = true;
  }
  hide() {
    if (this.page) this.page.node.active = false;
  }
  /** For pages that don't follow the news by themselves. */
  updateView() {}

  private createPage(detail: PlayerDetail): Page | undefined {
    const page = ViewUtil.addView(this.node, this.prefab, ProfilePage) as Page | undefined;
    if (page) page.detailData = detail;
    return page;
  }
}
