/*
 * Plays a story in a window, either as a drama typed line by line or as a narration whose prefab
 * runs an animation. A drama goes round through startPlay, say and next until no line is left;
 * touches move it on, or update does when the auto box is ticked. Both kinds close through
 * onClose, and onDestroy then frees the prefab, withdraws the stage pointed at and records the
 * story as read where nothing of it is left to tell.
 */
import { Animation, type Label, type Node, type Prefab, stopTweensOf, tween } from '#engine';
import type { WSQZ_Dialog, WSQZ_Story } from '#src/data/config/sheets/wsqz.ts';
import { WSQZDataMgr } from '#src/data/config/wsqzDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { DirectorType, WSQZStoryType } from '#src/shell/gameEnum.ts';
import type { HandlerData } from '#src/shell/handlerData.ts';
import type { CheckBox } from '#src/ui/controls/checkBox.ts';
import type { Typewriter } from '#src/ui/display/typewriter.ts';
import { CachedAsset } from '#src/ui/runtime/cachedAsset.ts';
import type { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { speakerOf } from './speaker.ts';

/** Before a line that plays by itself, and before the end. */
const PAUSE = 2;
const SPEAKER_X = 430;
const TURN_SECONDS = 0.2;
/** The one who listens stands further back. */
const SPEAKING = { size: 1, tint: 0xffffff };
const LISTENING = { size: 0.88, tint: 0x4a5268 };

/** Tells one scene of the adventure: a narration, or a dialog whose speakers stand left and right. */
export class StoryWin extends BaseWindow {
  backdrop!: Node;
  dialog!: Node;
  controls!: Node;
  autoBox!: CheckBox;
  leftImg!: RuntimeImg;
  rightImg!: RuntimeImg;
  nameLabel!: Label;
  words!: Typewriter;
  /** Says that a touch goes on. */
  more!: Node;

  override hideBanner = true;

  private story!: WSQZ_Story;
  private isEnd = false;
  private lines: readonly WSQZ_Dialog[] = [];
  private index = 0;
  /** None once the scene is over. */
  private line: WSQZ_Dialog | undefined;
  /**
   * Seconds left before the next line comes by itself. They run down only while a fully typed line
   * is on show.
   */
  private delay = PAUSE;
  private readonly narration = new CachedAsset(this, 'prefab');

  /** The callback runs however the window closes. */
  override show(story: WSQZ_Story, isEnd = false, onEnd?: HandlerData) {
    this.story = story;
    this.isEnd = isEnd;
    this._cb = onEnd;
    this.autoBox.selected = false;
    this.backdrop.active = this.controls.active = !!story.CanSkip;
    this.dialog.active = story.StoryType !== WSQZStoryType.narration;
    if (!this.dialog.active) return this.narrate();
    this.lines = linesOf(isEnd ? story.EndDialogIds : story.StartDialogIds);
    this.startPlay(false);
  }

  override onLoad() {
    this.words.node.on('typed', () => {
      this.more.active = true;
    });
  }

  override onDestroy() {
    super.onDestroy();
    // The callback in narrate takes the loading sign down; when the window goes before that has
    // run, it has to be done here.
    if (this.narration.isLoading) GameCore.hideLoading();
    this.narration.release();
    GameCore.emit(GameCore.NOTIFY_STORY_STAGEID, 0);
    // Else its end couldn't be found after the battle.
    const hasMore = !this.isEnd && !!this.story.EndDialogIds?.length && this.story.StoryType === WSQZStoryType.drama;
    // A drama with EndDialogIds, told at its start, is not recorded yet; the telling with isEnd
    // does that. A narration, or a drama without end lines, is recorded after its first telling,
    // even a skipped one.
    if (!hasMore) UserDataMgr.wsqzData.addReadedStory(this.story.Id);
  }

  override update(seconds: number) {
    // Past the last line startPlay has scheduled the closing itself, so the countdown must rest,
    // or next would schedule it again.
    if (!this.line || this.words.isTyping || !this.autoBox.selected) return;
    this.delay -= seconds;
    if (this.delay < 0) this.next(false);
  }

  clickNext() {
    if (this.words.isTyping) this.words.finish();
    else this.next(true);
  }
  clickAutoBox() {
    this.autoBox.selected = !this.autoBox.selected;
  }

  private next(byPlayer: boolean) {
    this.index++;
    this.startPlay(byPlayer);
  }

  /**
   * With four lines, index 4 finds none: a touch then closes at once, while a scene that ran by
   * itself waits for the pause first. An empty scene comes here from show and also closes after
   * the pause.
   */
  private startPlay(byPlayer: boolean) {
    this.delay = PAUSE;
    this.line = this.lines[this.index];
    if (this.line) this.say(this.line);
    else if (byPlayer) this.onClose();
    else this.scheduleOnce(() => this.onClose(), PAUSE);
  }

  private say(line: WSQZ_Dialog) {
    if (line.TargetStageId) GameCore.emit(GameCore.NOTIFY_STORY_STAGEID, line.TargetStageId);
    const isLeft = line.AvatarPosType === DirectorType.left;
    const [image, other] = isLeft ? [this.leftImg, this.rightImg] : [this.rightImg, this.leftImg];
    const speaker = speakerOf(line, this.story);
    // Without a speaker the picture already on that side stays, and only the name is emptied.
    if (speaker) {
      image.load(speaker.picture);
      // A portrait made for the left is mirrored on the right, and the other way round. Math.abs
      // drops the sign left by the line before, which would otherwise flip the picture back.
      image.node.scaleX = Math.abs(image.node.scaleX) * (speaker.isForLeft === isLeft ? 1 : -1);
    }
    this.nameLabel.text = speaker?.name ?? '';
    this.nameLabel.node.x = isLeft ? -SPEAKER_X : SPEAKER_X;
    // Must follow the mirroring above, because turn keeps whatever sign scaleX has.
    turn(image, SPEAKING);
    turn(other, LISTENING);
    this.more.active = false;
    this.words.write(line.content);
  }

  private narrate() {
    GameCore.showLoading();
    const { Id } = this.story;
    this.narration.ask(`resruntime/adventure/story/${Id}/${Id}`, (prefab) => {
      GameCore.hideLoading();
      this.play(prefab);
    });
  }
  private play(prefab: Prefab | undefined) {
    const scene = prefab?.instantiate();
    // A prefab that can't be loaded ends the story instead of leaving an empty window open.
    if (!scene) return this.onClose();
    // In front of the backdrop, but behind the children that came after it.
    this.node.insertChild(scene, this.backdrop.siblingIndex + 1);
    // Without an Animation nothing would report the end, so such a scene closes at once.
    if (scene.component(Animation)) scene.once('finished', () => this.onClose());
    else this.onClose();
  }
}

/** A scene without its first line makes no sense; others that are missing are left out. */
function linesOf(ids: readonly number[] = []): WSQZ_Dialog[] {
  const lines = ids.flatMap((id) => WSQZDataMgr.getDialog(id) ?? []);
  // For ids 999 and 1, where 999 has no row, the first line found is 1, so the result is empty.
  // For no ids both sides are undefined, and the empty list is returned as it is.
  return lines[0]?.Id === ids[0] ? lines : [];
}

function turn({ node, sprite }: RuntimeImg, { size, tint }: typeof SPEAKING) {
  sprite.tint = tint;
  // The speaker may change again within the 0.2 seconds, and two tweens would pull the same scale
  // in different directions.
  stopTweensOf(node);
  // The sign of scaleX holds the mirroring: a mirrored listener goes to -0.88, not through zero to
  // 0.88.
  tween(node)
    .to(TURN_SECONDS, { scaleX: node.scaleX < 0 ? -size : size, scaleY: size })
    .start();
}
