/*
 * Adds a page for each announcement id on loading and turns the pages on a timer, or hides the
 * node when there are none.
 */
import { Component, type PageView } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';

const SECONDS_A_PAGE = 5;

/** The pictures of the announcements, one after the other. Without any its node is hidden. */
export class LobbyBanners extends Component {
  announcePages!: PageView;

  override onLoad() {
    for (const id of GameCore.announceBannerId) this.addBanner(id);
    // Pages are counted, not ids: an image that could not be created adds none.
    if (this.announcePages.pageCount) this.schedule(this.loopBanner, SECONDS_A_PAGE);
    else this.node.active = false;
  }

  private addBanner(id: string) {
    const image = ViewUtil.createRuntimeImg()?.component(RuntimeImg);
    if (!image) return;
    image.decRefImmidiate = true;
    image.load(`lobby/banner_${id}`);
    this.announcePages.addPage(image.node);
  }

  private loopBanner() {
    const pages = this.announcePages;
    // Of two pages, (1 + 1) % 2 leads from the last to the first.
    pages.scrollToPage((pages.currentPage + 1) % pages.pageCount);
  }
}
