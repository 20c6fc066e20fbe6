/*
 * Shows the collection's two books as moving covers over one background, each of which opens a
 * window of its own. A cover loops until the mouse rests on it, and loops again when the mouse
 * leaves.
 */
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop } from '#src/ui/runtime/spines.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';

/** The two books of the collection, to open one. */
export class BookWin extends BaseWindow {
  bgImg!: RuntimeImg;
  heroBook!: RuntimeSpine;
  skinBook!: RuntimeSpine;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';

  override show() {
    this.bgImg.load('popup/bg_book', true);
    this.liven(this.heroBook, 'UI/shenlingshoucangce/shenlingshoucangce');
    this.liven(this.skinBook, 'UI/pifushoucangce/pifushoucangce');
  }

  openHeroBook() {
    WinMgr.showWin(WinMgr.HEROBOOKWIN, WinMgr.Hide);
  }
  openSkinBook() {
    WinMgr.showWin(WinMgr.SKINBOOKWIN, WinMgr.Hide);
  }

  private liven(cover: RuntimeSpine, path: string) {
    playLoop(cover, path, 'loop');
    // The cover's parent feels the mouse, not the cover itself. Without a parent the cover still
    // loops but has no hover clip.
    const button = cover.node.parent;
    button?.on('mouseEnter', () => cover.playAnimtion(true, 'hover'), this);
    button?.on('mouseLeave', () => cover.playAnimtion(true, 'loop'), this);
  }
}
