import type { Node } from '#engine';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import type { PageComp } from '#src/ui/controls/pageComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';

const PAGES = 2;

/** None for a mode whose rules need no pictures. */
export function rulePicturesOf(modeId: number): string | undefined {
  if (ModeDataMgr.isFactionBattle(modeId)) return 'bg_bossStudy';
  return ModeDataMgr.isZSZB(modeId) ? 'mode_zszb' : undefined;
}

/** The rules of a mode on pages of pictures. */
export class BossStudyWin extends BaseWindow {
  /** Holds a picture for each page. */
  pictures!: Node;
  pages!: PageComp;
  arrows: Node[] = [];

  override isBlur = true;
  override hideBanner = true;

  override show(modeId: number) {
    AudioMgr.inst.playUIOpen();
    const name = rulePicturesOf(modeId);
    for (const arrow of this.arrows) arrow.active = !!name;
    if (!name) return;
    this.pages.node.on('pageChanged', this.showPage, this);
    this.pages.max = PAGES;
    for (let page = 0; page < PAGES; page++) {
      const picture = ViewUtil.createRuntimeImg()?.component(RuntimeImg);
      if (!picture) continue;
      this.pictures.addChild(picture.node);
      picture.load(`popup/playInstructions/${name}${page}`);
    }
    this.showPage(this.pages.currentIndex);
  }

  onNextClick() {
    this.pages.next();
  }
  onPreClick() {
    this.pages.prev();
  }
  /** By opacity: a picture that is still loading would show its node. */
  private showPage(index: number) {
    for (const [page, picture] of this.pictures.children.entries()) picture.opacity = page === index ? 255 : 0;
  }
}
