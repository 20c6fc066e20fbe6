import { assets, Component, host, log, type VideoEvent, type VideoPlayer } from '#engine';
import { GameCore } from '../gameCore.ts';

const LOGGED: Record<VideoEvent, string> = {
  ready: 'READY_TO_PLAY',
  completed: 'COMPLETED',
  clicked: 'CLICKED',
  metadata: 'META_LOADED',
  stopped: 'STOPPED',
};

/** Plays the films of the guide book by number, and tells when one is over. */
export class VideoPlayerCtrl extends Component {
  videoPlayer!: VideoPlayer;

  override start() {
    log.info('start VideoPlayerCtrl');
    // The native app has no video on a computer; the desktop shell, being a page, has.
    const isOnComputer = host.system === 'windows' || host.system === 'mac';
    if (GameCore.isNative && host.calls && isOnComputer) this.videoPlayer.node.active = false;
  }

  /** False when another film was playing: the new one then begins when it is ready. */
  onPlayLocalVideo(number: number): boolean {
    const player = this.videoPlayer;
    player.clip = assets.get(`guideVideo/guide${number}`, 'video');
    if (player.isPlaying) return false;
    player.play();
    return true;
  }

  /** For the player's `onEvent`. */
  onEventType(player: VideoPlayer, event: VideoEvent) {
    log.info(`${LOGGED[event]} ${player.clip?.path}`);
    if (event === 'ready' && !player.isPlaying) player.play();
    if (event === 'completed') GameCore.emit(GameCore.NOTIFY_VIDEO_COMPLETE, player.clip);
  }
}
