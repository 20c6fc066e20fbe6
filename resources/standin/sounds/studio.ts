import { evenNumbers } from '../numbers.ts';

type Common = {
  /** Seconds from the beginning. */
  at?: number;
  seconds: number;
  volume: number;
  /** Seconds until it is loudest. */
  attack?: number;
  /** -1 left to 1 right. */
  pan?: number;
  /** Keeps its loudness until the end instead of dying away from the beginning. */
  sustained?: boolean;
};
type Tone = Common & {
  hz: number;
  /** Where its pitch goes. */
  toHz?: number;
  wave?: OscillatorType;
  /** Takes away what lies above. */
  below?: number;
  /** Depth of a slow trembling, in hundredths of a half-tone. */
  vibrato?: number;
};
type Noise = Common & {
  /** The middle of what is heard, and where it goes. */
  hz: number;
  toHz?: number;
  /** The higher, the more it sounds like a tone. */
  sharpness?: number;
};

/** Scores of sounds: tones and noises in a room of their own. */
export class Studio {
  private readonly room: GainNode;
  private readonly ear: GainNode;

  constructor(
    readonly context: OfflineAudioContext,
    /** Seconds for which the room answers. */
    echo: number,
  ) {
    this.room = new GainNode(context);
    this.ear = new GainNode(context);
    this.room.connect(this.ear).connect(context.destination);
    if (!echo) return;
    const hall = new ConvolverNode(context, { buffer: noiseOf(context.sampleRate, echo, 3) });
    this.room
      .connect(new GainNode(context, { gain: 0.35 }))
      .connect(hall)
      .connect(this.ear);
  }

  /** Lets all grow silent. */
  fade(from: number, to: number) {
    this.ear.gain.setValueAtTime(1, from);
    this.ear.gain.linearRampToValueAtTime(0, to);
  }

  /** Plays what was recorded before. */
  tape(buffer: AudioBuffer) {
    const source = new AudioBufferSourceNode(this.context, { buffer });
    source.connect(this.room);
    source.start();
  }

  tone({ hz, toHz = hz, wave = 'sine', below, vibrato, ...how }: Tone) {
    const { at = 0, seconds } = how;
    const source = new OscillatorNode(this.context, { type: wave, frequency: hz });
    if (toHz !== hz) source.frequency.exponentialRampToValueAtTime(toHz, at + seconds);
    if (vibrato) {
      const trembling = new OscillatorNode(this.context, { frequency: 4.6 });
      const depth = new GainNode(this.context, { gain: 0 });
      depth.gain.setValueAtTime(0, at);
      depth.gain.linearRampToValueAtTime(vibrato, at + Math.min(0.8, seconds / 2));
      trembling.connect(depth).connect(source.detune);
      trembling.start(at);
      trembling.stop(at + seconds);
    }
    this.shape(
      source,
      how,
      below ? new BiquadFilterNode(this.context, { type: 'lowpass', frequency: below }) : undefined,
    );
  }

  /** A tone as a mouth forms it: two ranges of it are heard. */
  vowel({ hz, toHz = hz, ...how }: Tone, low: number, high: number) {
    for (const [range, share] of [
      [low, 1],
      [high, 0.4],
    ]) {
      const source = new OscillatorNode(this.context, { type: 'sawtooth', frequency: hz });
      source.frequency.linearRampToValueAtTime(toHz, (how.at ?? 0) + how.seconds);
      const mouth = new BiquadFilterNode(this.context, { type: 'bandpass', frequency: range, Q: 5 });
      this.shape(source, { ...how, volume: how.volume * share }, mouth);
    }
  }

  noise({ hz, toHz = hz, sharpness = 1, ...how }: Noise) {
    const { at = 0, seconds } = how;
    const source = new AudioBufferSourceNode(this.context, {
      buffer: noiseOf(this.context.sampleRate, 1.5, 0),
      loop: true,
    });
    const filter = new BiquadFilterNode(this.context, { type: 'bandpass', frequency: hz, Q: sharpness });
    filter.frequency.setValueAtTime(hz, at);
    if (toHz !== hz) filter.frequency.exponentialRampToValueAtTime(toHz, at + seconds);
    this.shape(source, how, filter);
  }

  private shape(source: AudioScheduledSourceNode, how: Common, filter?: AudioNode) {
    const { at = 0, seconds, volume, attack = 0.004, pan = 0, sustained } = how;
    const end = at + seconds;
    const loudness = new GainNode(this.context, { gain: 0 });
    loudness.gain.setValueAtTime(0, at);
    loudness.gain.linearRampToValueAtTime(volume, at + attack);
    if (sustained) {
      loudness.gain.setValueAtTime(volume, Math.max(at + attack, end - Math.max(0.03, seconds * 0.3)));
      loudness.gain.linearRampToValueAtTime(0, end);
    } else {
      loudness.gain.exponentialRampToValueAtTime(volume / 300, end - 0.005);
      loudness.gain.linearRampToValueAtTime(0, end);
    }
    const heard = filter ? source.connect(filter).connect(loudness) : source.connect(loudness);
    (pan ? heard.connect(new StereoPannerNode(this.context, { pan })) : heard).connect(this.room);
    source.start(at);
    source.stop(end);
  }
}

const noises = new Map<string, AudioBuffer>();
/** Noise that dies away the faster, the higher its slope. */
function noiseOf(rate: number, seconds: number, slope: number): AudioBuffer {
  const key = `${rate} ${seconds} ${slope}`;
  const known = noises.get(key);
  if (known) return known;
  const length = Math.ceil(seconds * rate);
  const buffer = new AudioBuffer({ numberOfChannels: 2, length, sampleRate: rate });
  for (const channel of [0, 1]) {
    const next = evenNumbers(channel + 5);
    const samples = buffer.getChannelData(channel);
    for (let i = 0; i < length; i++) samples[i] = (next() * 2 - 1) * (1 - i / length) ** slope;
  }
  noises.set(key, buffer);
  return buffer;
}

/** How a sound is made when it is first heard; until then only its length is known. */
export type Recipe = { readonly seconds: number; record(): Promise<AudioBuffer> };

export const newContext = (seconds: number, rate: number) =>
  new OfflineAudioContext(2, Math.ceil(seconds * rate), rate);

/** A short sound, with so many seconds of echo. */
export const recipe = (seconds: number, echo: number, play: (studio: Studio) => void): Recipe => ({
  seconds,
  record() {
    const context = newContext(seconds, 44_100);
    const studio = new Studio(context, echo);
    play(studio);
    studio.fade(seconds - 0.03, seconds);
    return context.startRendering();
  },
});
