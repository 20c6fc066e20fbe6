/*
 * Builds the sky for one page of hero books, keeps its signs and counts up to date, and opens the
 * book that is touched. The lines between full books are drawn once in show, after the signs have
 * their places. A touch first plays the background's exit clip, and the end of that clip opens the
 * book's window. Each second may also make a random sign stir.
 */
import { device, type Node, type RichText } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playThenLoop } from '#src/ui/runtime/spines.ts';
import { ViewUtil } from '#src/ui/view/viewUtil.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import { joinStars } from './bookLines.ts';
import { HeroBookItem } from './heroBookItem.ts';

const SKY = 'UI/shoucangce_bg/shoucangce_bg';

/** A whole number between two, both included. */
const between = (least: number, most: number) => least + Math.floor(device.random() * (most - least + 1));

/** The hero book: a night sky with a sign for each book, and lines between the full ones. */
export class HeroBookWin extends BaseWindow {
  bgSpine!: RuntimeSpine;
  countText!: RichText;
  content!: Node;

  override isFullScreen = true;
  override black = 'popup/bg/bg/spriteFrame';

  private signs: HeroBookItem[] = [];
  /** Seconds since a sign last drew the eye. */
  private tick = 0;

  override show(page = 1) {
    GameCore.on(GameCore.NOTIFY_UPDATEHERO, this.updateView, this);
    GameCore.on(GameCore.UPDATE_REWARDED_QUEST, this.updateView, this);
    GameCore.on(GameCore.SECOND_TICK, this.onSecond, this);
    GameCore.onDataRestored(this.updateView, this);
    playThenLoop(this.bgSpine, SKY);
    this.updateTotalCount();

    const books = HeroDataMgr.heroBookPageData.get(page) ?? [];
    // A sign whose prefab can't be made comes back undefined; the empty list in its place makes
    // flatMap leave it out.
    this.signs = books.flatMap((id) => this.createSign(id) ?? []);
    // Signs without an active time above 0 get no line. The rest are sorted by it, earliest first,
    // so times of 1020, 1000 and 1010 are joined as 1000, 1010, 1020.
    const full = this.signs
      .map((sign) => ({ node: sign.node, time: UserDataMgr.heroData.getBookActiveTime(sign.bookId) }))
      .filter(({ time }) => time > 0)
      .sort((a, b) => a.time - b.time);
    joinStars(
      this.content,
      full.map(({ node }) => node),
    );
  }

  override onClose(withSound?: unknown) {
    // A book that was chosen just before stays closed.
    this.bgSpine.clearUp();
    super.onClose(withSound);
  }

  private createSign(bookId: number): HeroBookItem | undefined {
    const sign = ViewUtil.createPrefabNode('prefabs/win/collectionbook/heroBookItem')?.component(HeroBookItem);
    if (!sign) return undefined;
    const [x = 0, y = 0] = HeroDataMgr.getHeroCollectionData(bookId)?.pos ?? [];
    sign.node.setPosition(x, y);
    this.content.addChild(sign.node);
    // Setting the id draws the sign, so no separate call to updateView is needed here.
    sign.bookId = bookId;
    sign.node.on('touchEnd', () => this.openBook(bookId), this);
    return sign;
  }

  private openBook(bookId: number) {
    AudioMgr.inst.playClick();
    // Runs when the exit clip is over. The background goes back to its loop before the book covers
    // it, or it would stay at the end of the exit.
    const open = new HandlerData(() => {
      this.bgSpine.playAnimtion(true, 'loop');
      WinMgr.showWin(WinMgr.HEROBOOKINFOWIN, WinMgr.Hide, bookId);
    });
    this.bgSpine.playAnimtion(false, 'exit', open);
  }

  private updateView() {
    for (const sign of this.signs) sign.updateView();
    this.updateTotalCount();
  }
  private updateTotalCount() {
    // Counts over the heroes of the whole hero book, not just those on the page shown.
    const heroes = [...HeroDataMgr.heroBookIds];
    const owned = heroes.filter((id) => UserDataMgr.heroData.hasHero(id)).length;
    this.countText.text = StringUtils.Format(words_ch.heroBook_count, owned, heroes.length);
  }
  private onSecond() {
    // Drawn anew each second, both ends included: a random of 0.5 gives 6 + floor(2.5) = 8. So
    // nothing can stir before the tick is 7, and at 11 a sign is sure to be picked.
    const pause = between(6, 10);
    if (++this.tick <= pause || !this.signs.length) return;
    // What exceeds the pause is kept: a tick of 9 with a pause of 6 leaves 3, so the next sign may
    // follow after 4 seconds. A locked sign may be picked as well, and then nothing stirs.
    this.tick -= pause;
    this.signs[between(0, this.signs.length - 1)].randomPlayHover(between(5, 6));
  }
}
