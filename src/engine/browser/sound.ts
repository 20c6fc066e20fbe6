import type { SoundAsset } from '../assets/asset.ts';
import { log } from '../core/log.ts';
import { host } from '../host/host.ts';
import { type SoundOutput, setSoundOutput, type Voice } from '../media/sound.ts';

const SAMPLE_RATE = 44_100;
/** Sounds stay prepared up to this sum of their lengths: a minute of music takes 20 MB. */
const KEPT_SECONDS = 240;
/** Short enough for the ear to miss, long enough that a sound which ends early doesn't crack. */
const FADE_SECONDS = 0.015;
/** What a browser may take for the player's touch or key. */
const WAKING_EVENTS = ['pointerdown', 'pointerup', 'touchend', 'keydown'] as const;
/** Milliseconds after the first touch: to make the music takes a while, and what was touched answers first. */
const WAKING_TIME = 500;

class WebVoice implements Voice {
  begun = false;
  over = false;
  private gain: GainNode | undefined;
  private source: AudioBufferSourceNode | undefined;

  constructor(private loudness: number) {}

  get volume(): number {
    return this.loudness;
  }
  set volume(value: number) {
    this.loudness = value;
    this.gain?.gain.setTargetAtTime(value, this.gain.context.currentTime, FADE_SECONDS);
  }

  start(buffer: AudioBuffer, from: number, speakers: AudioNode) {
    if (this.over) return;
    const { context } = speakers;
    this.gain = new GainNode(context, { gain: this.loudness });
    this.source = new AudioBufferSourceNode(context, { buffer });
    this.source.connect(this.gain).connect(speakers);
    this.source.onended = () => {
      this.over = true;
      this.gain?.disconnect();
    };
    this.source.start(0, from);
    this.begun = true;
  }

  /** Nothing will be heard, but its time runs, so that whoever waits for the end gets it. */
  fail() {
    this.begun = true;
    this.over = true;
  }

  stop() {
    this.over = true;
    if (!this.source) return;
    this.volume = 0;
    this.source.stop(this.source.context.currentTime + 5 * FADE_SECONDS);
  }
}

class WebSound implements SoundOutput {
  private speakers: GainNode | undefined;
  private wake: (speakers: GainNode) => void = () => {};
  private readonly awake = new Promise<GainNode>((resolve) => {
    this.wake = resolve;
  });
  /** Those used last stand last. */
  private readonly prepared = new Map<SoundAsset, Promise<AudioBuffer>>();

  constructor() {
    for (const event of WAKING_EVENTS) addEventListener(event, this.onTouch, true);
    // A phone that does something else has to be silent; on a desktop the game may call its player back.
    host.on('hide', () => this.setLoud(!host.isNative));
    host.on('show', () => this.setLoud(true));
  }

  play(sound: SoundAsset, volume: number, from: number): Voice {
    const voice = new WebVoice(volume);
    this.begin(voice, sound, from).catch(() => voice.fail());
    return voice;
  }

  /** Before the first touch nothing is loaded or made either: it would only hold up the start. */
  private async begin(voice: WebVoice, sound: SoundAsset, from: number) {
    const speakers = this.speakers ?? (await this.awake);
    if (!voice.over) voice.start(await this.prepare(sound), from, speakers);
  }

  playNow(sound: SoundAsset, volume: number): Voice | undefined {
    return this.speakers && this.play(sound, volume, 0);
  }

  private readonly onTouch = () => {
    // A finger that comes down may still become a drag: browsers wait for its release.
    if (navigator.userActivation && !navigator.userActivation.isActive) return;
    if (this.speakers) return this.resume();
    const context = new AudioContext({ latencyHint: 'interactive' });
    const speakers = new GainNode(context);
    speakers.connect(context.destination);
    this.speakers = speakers;
    this.setLoud(true);
    setTimeout(() => this.wake(speakers), WAKING_TIME);
  };

  private setLoud(isLoud: boolean) {
    if (!this.speakers) return;
    this.speakers.gain.value = isLoud ? 1 : 0;
    if (isLoud) this.resume();
  }

  /** A call, a locked screen or another app may have taken the sound away. Some phones give it back only inside a touch. */
  private resume() {
    const context = this.speakers?.context as AudioContext | undefined;
    if (context && context.state !== 'running') context.resume().catch((error) => log.warn(`no sound: ${error}`));
  }

  private prepare(sound: SoundAsset): Promise<AudioBuffer> {
    const buffer = this.prepared.get(sound) ?? this.render(sound);
    this.prepared.delete(sound);
    this.prepared.set(sound, buffer);
    let seconds = 0;
    for (const each of [...this.prepared.keys()].reverse()) {
      seconds += each.duration;
      if (seconds > KEPT_SECONDS && each !== sound) this.prepared.delete(each);
    }
    return buffer;
  }

  private async render(sound: SoundAsset): Promise<AudioBuffer> {
    const { source } = sound;
    try {
      const context = new OfflineAudioContext(2, 1, SAMPLE_RATE);
      if ('render' in source) return await source.render(context);
      const answer = await fetch(source.url);
      if (!answer.ok) throw new Error(`${answer.status} ${answer.statusText}`);
      return await context.decodeAudioData(await answer.arrayBuffer());
    } catch (error) {
      log.error(`sound "${sound.path}" can't be played: ${error instanceof Error ? error.message : error}`);
      this.prepared.delete(sound);
      throw error;
    }
  }
}

/** Lets the game be heard. */
export const startSound = () => setSoundOutput(new WebSound());
