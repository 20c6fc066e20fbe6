import { assets, Component, type Label, type Node, type RichText, type Sprite, type VideoAsset } from '#engine';
import { GameCore } from '#src/shell/gameCore.ts';
import type { VideoPlayerCtrl } from '#src/shell/media/videoPlayerCtrl.ts';
import { findWord } from '#src/shell/words.ts';

/** One of the handbook's films with its text. Both items of a page share one player. */
export class GuideBookItem extends Component {
  titie!: Label;
  content!: RichText;
  /** Shows what a press of the button does. */
  btnStatus!: Sprite;
  /** Seen while the item's film runs. */
  light!: Node;

  /** The film's number. */
  id = 0;
  isPlay = false;
  ctrl: VideoPlayerCtrl | undefined;

  /** Called when the film has come to its end by itself. */
  private _finsh: (() => void) | undefined;

  init(id: number, ctrl: VideoPlayerCtrl) {
    this.id = id;
    this.ctrl = ctrl;
    this.titie.text = findWord(`guide_title_${id}`);
    this.content.text = findWord(`guide_content_${id}`);
    GameCore.on(GameCore.NOTIFY_VIDEO_COMPLETE, this.doComplete, this);
  }

  play(finish?: () => void) {
    this._finsh = finish;
    if (this.ctrl?.onPlayLocalVideo(this.id)) this.showPlaying(true);
  }
  stop() {
    this.showPlaying(false);
    this._finsh = undefined;
    this.ctrl?.videoPlayer.stop();
  }
  clickPlay() {
    if (this.isPlay) this.stop();
    else this.play();
  }

  override onDestroy() {
    this._finsh = undefined;
  }

  /** The next film has been set by then: stopping the player only delays it until it is ready. */
  private doComplete(film: VideoAsset | undefined) {
    if (film !== assets.get(`guideVideo/guide${this.id}`, 'video')) return;
    this._finsh?.();
    this.stop();
  }

  private showPlaying(isPlaying: boolean) {
    this.isPlay = this.light.active = isPlaying;
    this.btnStatus.picture = assets.get(`base/userinfo/btn_${isPlaying ? 'pause' : 'play'}`, 'picture');
  }
}
