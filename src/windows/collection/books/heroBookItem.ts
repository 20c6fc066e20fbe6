/*
 * Shows one book of heroes as an animated sign with its name, its count of owned heroes and a mark
 * for rewards to collect. Setting the id draws everything, and updateView draws it again when the
 * data changes. Whether the book is active decides the resting clip, and also whether hovering,
 * clicking and drawing the eye have any effect.
 */
import { Component, type Node, type RichText } from '#engine';
import { HeroDataMgr } from '#src/data/config/heroDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { HandlerData } from '#src/shell/handlerData.ts';
import { StringUtils } from '#src/shell/stringUtils.ts';
import { words_ch } from '#src/shell/words.ts';
import type { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { playLoop } from '#src/ui/runtime/spines.ts';

/** A book of heroes as a sign in the sky: lit once the player owns them all. */
export class HeroBookItem extends Component {
  icon!: RuntimeSpine;
  nameText!: RichText;
  warningNode!: Node;

  private _bookId = 0;
  private isActive = false;
  /** A touch opens the book; until the sign is shown again it hears of no mouse. */
  private isTouched = false;

  get bookId(): number {
    return this._bookId;
  }
  set bookId(id: number) {
    this._bookId = id;
    this.updateView();
  }

  override onLoad() {
    // A locked sign has no hover, so it stays in its lock clip under the mouse.
    this.node.on('mouseEnter', () => this.isActive && !this.isTouched && this.play('hover'), this);
    this.node.on('mouseLeave', () => !this.isTouched && this.play(this.idle), this);
    this.node.on('touchEnd', this.onTouch, this);
  }
  override onEnable() {
    this.isTouched = false;
  }

  updateView() {
    const { heroData } = UserDataMgr;
    const { Name, HeroIds = [] } = HeroDataMgr.getHeroCollectionData(this._bookId) ?? {};
    const owned = heroData.getHeroOwnCountInBook(this._bookId);
    this.nameText.text = StringUtils.Format(words_ch.heroBook_name, Name ?? '', owned, HeroIds.length);
    this.isActive = heroData.getBookIsActive(this._bookId);
    this.warningNode.active = heroData.collectionHasCompleteQuest(this._bookId);
    this.play(this.idle);
  }

  /** Draws the eye for a while. */
  randomPlayHover(seconds: number) {
    if (!this.isActive) return;
    // Drops the return to rest still pending from an earlier call. If that was due in 2 seconds,
    // it would otherwise cut the new hover short.
    this.unscheduleAll();
    this.play('hover');
    // The resting clip is looked up when the time is over, not now, so a change of state in
    // between is respected.
    this.scheduleOnce(() => this.play(this.idle), seconds);
  }

  private get idle(): string {
    return this.isActive ? 'loop' : 'lock';
  }
  private play(clip: string) {
    playLoop(this.icon, `UI/heroCollection/heroCollection_${this._bookId}`, clip);
  }
  private onTouch() {
    if (this.isTouched) return;
    // Set for a locked sign too, though that one plays no click.
    this.isTouched = true;
    if (!this.isActive) return;
    // The click clip plays once, and this handler then puts the sign back to rest.
    const back = new HandlerData(() => this.play(this.idle));
    this.icon.playAnimtion(false, 'click', back);
  }
}
