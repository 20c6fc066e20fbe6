import { device } from '#engine';
import type { Instrument } from './instruments.ts';
import { newContext, Studio } from './studio.ts';

/** Nothing in quiet music lies above what this rate can hold; it halves the work and the memory. */
const RATE = 24_000;
/** Milliseconds of laying notes in, and of rest after them: the page must go on meanwhile. */
const [WORK, REST] = [2, 8];

type Place = { at: number; volume: number; pan: number };
type Sample = { instrument: Instrument; hz: number; seconds: number; places: Place[] };

/** Long pieces of many notes: each different one is made once and laid in wherever it comes. */
export class Band {
  private readonly samples = new Map<string, Sample>();

  play(instrument: Instrument, at: number, hz: number, seconds: number, volume: number, pan = 0) {
    const key = `${instrument.name} ${hz} ${seconds}`;
    const sample = this.samples.get(key) ?? { instrument, hz, seconds, places: [] };
    this.samples.set(key, sample);
    sample.places.push({ at, volume, pan });
  }

  /** All of it in a hall, growing silent in its last seconds. */
  async record(seconds: number): Promise<AudioBuffer> {
    const context = newContext(seconds, RATE);
    // A hall takes longer to build than a frame lasts: now a scene is only opening, later the stumble would be seen.
    const studio = new Studio(context, 2.2);
    studio.fade(seconds - 5, seconds - 0.5);
    studio.tape(await this.mix(seconds));
    return context.startRendering();
  }

  private async mix(seconds: number): Promise<AudioBuffer> {
    const samples = [...this.samples.values()];
    const single = newContext(
      samples.reduce((sum, sample) => sum + sample.seconds, 0),
      RATE,
    );
    const studio = new Studio(single, 0);
    let begin = 0;
    for (const { instrument, hz, seconds } of samples) {
      instrument(studio, begin, hz, seconds, 1);
      begin += seconds;
    }
    const notes = await single.startRendering();
    const mixed = new AudioBuffer({ numberOfChannels: 2, length: Math.ceil(seconds * RATE), sampleRate: RATE });
    let first = 0;
    let restAt = device.elapsed() + WORK;
    for (const { seconds, places } of samples) {
      const last = first + Math.floor(seconds * RATE);
      for (const { at, volume, pan } of places) {
        for (const channel of [0, 1]) {
          const share = volume * (1 + (channel ? pan : -pan));
          lay(notes.getChannelData(channel).subarray(first, last), mixed.getChannelData(channel), at, share);
          if (device.elapsed() < restAt) continue;
          await new Promise((resolve) => setTimeout(resolve, REST));
          restAt = device.elapsed() + WORK;
        }
      }
      first += Math.round(seconds * RATE);
    }
    return mixed;
  }
}

function lay(note: Float32Array, track: Float32Array, at: number, volume: number) {
  const start = Math.round(at * RATE);
  const length = Math.min(note.length, track.length - start);
  for (let i = 0; i < length; i++) track[start + i] += note[i] * volume;
}
