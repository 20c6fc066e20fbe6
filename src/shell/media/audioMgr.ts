import { assets, log, Node, type SoundAsset, SoundSource, stage, type Tween, tween } from '#engine';
import { GameCore } from '../gameCore.ts';
import type { HandlerData } from '../handlerData.ts';
import { GameSettingData } from './gameSettingData.ts';

const FADE_IN_SECONDS = 6;
const REDUCED_SHARE = 0.3;

const settings = () => GameSettingData.instance;

function silence(source: SoundSource) {
  source.stop();
  source.clip = undefined;
}

/** Plays all sound of the client, as far as the player's settings let it be heard. */
export class AudioMgr {
  private static _inst: AudioMgr | undefined;
  static get inst(): AudioMgr {
    // Its sources end with the stage.
    if (!AudioMgr._inst?.audioSource.isValid) AudioMgr._inst = new AudioMgr();
    return AudioMgr._inst;
  }

  /** The music. */
  readonly audioSource = new Node('music').addComponent(SoundSource);
  private readonly _dubAudio = new Node('dub').addComponent(SoundSource);
  /** Apart from the voices, as a line stops all that its source plays. */
  private readonly effects = new Node('effects').addComponent(SoundSource);
  private _tween: Tween<SoundSource> | undefined;
  private _originBgVolumn = 0;
  /** The music that was asked for last: one that took longer to load must not replace it. */
  private wanted: SoundAsset | string | undefined;
  /** The line that was asked for last, unless it was stopped. */
  private wantedDub: string | undefined;

  private constructor() {
    const music = this.audioSource.node;
    music.on('started', this.onStart, this);
    music.on('ended', this.onEnded, this);
    for (const { node } of [this._dubAudio, this.effects]) {
      node.on('started', this.onDubStart, this);
      node.on('ended', this.onDubEnd, this);
      music.addChild(node);
    }
    stage.persistent.addChild(music);
  }

  // ---- music ----

  /** A clip plays at once; a path is loaded and fades in. If it can't be loaded, the old music goes on. */
  play(music: SoundAsset | string, volume = 1) {
    this._originBgVolumn = volume;
    this.wanted = music;
    if (typeof music !== 'string') {
      this.putOn(music, volume);
      this.audioSource.play();
      return;
    }
    GameCore.res.load(music, 'sound', (_, clip) => {
      if (!clip || music !== this.wanted) return;
      this.putOn(clip, volume);
      if (settings().musicOn) this.start();
    });
  }

  /** Plays the music from silence up to the player's volume. */
  start() {
    this.clearTween();
    this.audioSource.volume = 0;
    this.audioSource.play();
    this._tween = tween(this.audioSource)
      .to(FADE_IN_SECONDS, { volume: settings().musicVolume })
      .call(() => this.clearTween())
      .start();
  }
  stop() {
    this.audioSource.stop();
  }
  pause() {
    this.audioSource.pause();
  }
  resume() {
    this.audioSource.play();
  }

  /** Applies at once, also in the middle of a fade. */
  set musicVolume(volume: number) {
    this.clearTween();
    this.audioSource.volume = volume;
    this._originBgVolumn = volume;
  }
  reduceBgMusic() {
    if (!this._tween) this.audioSource.volume = REDUCED_SHARE * this._originBgVolumn;
  }
  clearTween() {
    this._tween?.stop();
    this._tween = undefined;
  }

  private putOn(clip: SoundAsset, volume: number) {
    this.clearTween();
    this.audioSource.stop();
    this.audioSource.clip = clip;
    this.audioSource.volume = volume;
  }
  private onStart() {
    if (!settings().musicOn) this.stop();
  }
  private onEnded() {
    log.info('audio ended');
    this.start();
  }

  // ---- sounds of the interface ----

  playClick() {
    this.playUIEffect('ui_click');
  }
  playUIOpen() {
    this.playUIEffect('ui_open');
  }

  /** Sounds over whatever plays; an exclusive one takes the place of the voice, and lasts until `stopEffect`. */
  playUIEffect(name: string, exclusive = false) {
    const { effectOn, effectVolume } = settings();
    if (!effectOn || effectVolume <= 0) return;
    const clip = assets.get(`base/sound/${name}`, 'sound');
    if (!clip) return;
    this.effects.volume = effectVolume;
    if (!exclusive) return this.effects.playOneShot(clip);
    this._dubAudio.clip = undefined;
    this.effects.clip = clip;
    this.effects.play();
  }

  /** Silences all but the music. */
  stopEffect() {
    silence(this.effects);
    this.stopDub();
  }

  // ---- voices ----

  /** Speaks a line in place of the one before. `done` comes only for a line that is heard and not exclusive. */
  playDub(name: string, done?: HandlerData, exclusive = false) {
    const { dubOn, dubVolume } = settings();
    if (!dubOn || dubVolume <= 0) return;
    const path = `resruntime/dub/${name}`;
    // Many lines were never recorded.
    if (!assets.exists(path, 'sound')) return;
    this.wantedDub = name;
    if (GameCore.hasRef(path)) return this.startPlayDub(path, name, done, exclusive);
    GameCore.res.load(path, 'sound', (_, clip) => {
      if (!clip) return;
      GameCore.addResRef(path, clip);
      if (name === this.wantedDub) this.startPlayDub(path, name, done, exclusive);
    });
  }
  /** Silences the line that is spoken, and one that still loads; a name, only if no other was asked for since. */
  stopDub(name = this.wantedDub) {
    if (name !== this.wantedDub) return;
    this.wantedDub = undefined;
    silence(this._dubAudio);
  }

  private startPlayDub(path: string, name: string, done: HandlerData | undefined, exclusive: boolean) {
    const source = this._dubAudio;
    const clip = GameCore.getRes<SoundAsset>(path);
    if (!clip) return;
    const { dubVolume } = settings();
    silence(source);
    if (exclusive) {
      source.volume = dubVolume;
      source.clip = clip;
      source.play();
      return;
    }
    GameCore.emit(GameCore.DUBAUDIO_START, name);
    source.volume = 1;
    source.playOneShot(clip, dubVolume);
    if (clip.duration <= 0) return;
    // The line before was cut off: its end doesn't come.
    source.unscheduleAll();
    source.scheduleOnce(() => {
      done?.run();
      GameCore.emit(GameCore.DUBAUDIO_COMPETE, name);
    }, clip.duration);
  }

  private onDubStart({ clip }: SoundSource) {
    if (clip) GameCore.emit(GameCore.DUBAUDIO_START, clip.name);
  }
  private onDubEnd({ clip }: SoundSource) {
    if (clip) GameCore.emit(GameCore.DUBAUDIO_COMPETE, clip.name);
  }
}
