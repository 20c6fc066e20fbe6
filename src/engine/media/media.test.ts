/*
 * Plays sounds and films step by step and compares the events that come out with the expected
 * text. Sounds report through node events and films through an `Action`; both write into `seen`,
 * which `taken` reads and empties. Without an output or a screen they run on the clock alone, and
 * fakes are put in to watch volumes and open screens. A step is a sixtieth of a second, so a
 * length of 0.5 is 30 steps.
 */
import { beforeEach, expect, test } from 'vitest';
import { SoundAsset, VideoAsset } from '../assets/asset.ts';
import { Action } from '../core/action.ts';
import { step } from '../loop.ts';
import { Component } from '../tree/component.ts';
import { Node } from '../tree/node.ts';
import { stage } from '../tree/stage.ts';
import { SoundSource, setSoundOutput, type Voice } from './sound.ts';
import { setVideoScreens, type VideoEvent, VideoPlayer } from './video.ts';

const sound = (name: string, seconds: number) => new SoundAsset(`base/sound/${name}`, seconds, { url: '' });
const film = (name: string) => new VideoAsset(`guideVideo/${name}`, 0.5, { url: '' });
const steps = (count: number) => {
  for (let i = 0; i < count; i++) step();
};

let seen: string[];
const taken = () => seen.splice(0).join(', ');

let node: Node;
let source: SoundSource;
beforeEach(() => {
  stage.reset();
  seen = [];
  node = new Node();
  source = node.addComponent(SoundSource);
  node.on('started', (s: SoundSource) => seen.push(`started ${s.clip?.name}`));
  node.on('ended', (s: SoundSource) => seen.push(`ended ${s.clip?.name}`));
  // Vitest runs a function returned here after each test, so a fake output doesn't reach the next
  // one.
  return () => {
    setSoundOutput(undefined);
    setVideoScreens(undefined);
  };
});

test('a sound starts inside the call and ends after its length, pauses not counted; stop and pause end nothing', () => {
  source.play();
  expect(taken()).toBe('');
  source.clip = sound('long', 0.5);
  source.play();
  expect(taken()).toBe('started long');
  steps(20);
  // 20 of 30 steps are heard by now, so the end comes with the tenth step after the pause, however
  // long that lasts.
  source.pause();
  steps(100);
  expect([taken(), source.isPlaying]).toEqual(['', false]);
  source.play();
  steps(9);
  expect(taken()).toBe('started long');
  step();
  expect([taken(), source.isPlaying]).toEqual(['ended long', false]);

  source.play();
  steps(20);
  source.stop();
  steps(40);
  source.play();
  steps(29);
  expect(taken()).toBe('started long, started long');
  // `stop` forgot the 20 steps heard before, so 29 bring no end. The new clip halts the old one,
  // or an end would come within the next two steps.
  source.clip = sound('other', 0);
  steps(2);
  source.play();
  step();
  expect(taken()).toBe('started other, ended other');
});

test('music can stop itself when it starts and start again when it ends', () => {
  source.clip = sound('music', 0.1);
  let isOn = true;
  node.on('started', () => {
    if (!isOn) source.stop();
  });
  node.on('ended', () => source.play());
  source.play();
  steps(6);
  expect(taken()).toBe('started music, ended music, started music');
  // Stepping begins before "started" is emitted, so a stop from inside that event takes hold and
  // the 14 steps left bring no end.
  isOn = false;
  steps(20);
  expect(taken()).toBe('ended music, started music');
});

test('the device hears the volume of the moment; an end counts from when the sound was heard', () => {
  const voices: (Voice & { name: string; begun: boolean })[] = [];
  let isAwake = false;
  const begin = ({ name }: SoundAsset, volume: number) => {
    const voice = { name, volume, begun: isAwake, over: false, stop: () => void seen.push(`silent ${name}`) };
    voices.push(voice);
    return voice;
  };
  setSoundOutput({ play: begin, playNow: (s, volume) => (isAwake ? begin(s, volume) : undefined) });

  source.clip = sound('music', 0.1);
  source.volume = 0.5;
  source.play();
  source.playOneShot(sound('click', 0.1));
  steps(50);
  expect(taken()).toBe('started music');
  isAwake = true;
  // Until `begun` is true each step moves the start along, so the 50 steps don't count and the
  // full 6 for 0.1 seconds are still to come.
  voices[0].begun = true;
  source.playOneShot(sound('click', 0.1), 0.4);
  // Clamped to 1, it reaches the music's voice; the click keeps the 0.5 * 0.4 = 0.2 it began with.
  source.volume = 2;
  expect(voices.map((v) => [v.name, v.volume])).toEqual([
    ['music', 1],
    ['click', 0.2],
  ]);
  steps(5);
  expect(taken()).toBe('');
  step();
  expect(taken()).toBe('ended music');

  source.play();
  taken();
  node.destroy();
  expect(taken()).toBe('silent music, silent click');
  source.play();
  steps(10);
  expect(taken()).toBe('');
});

test('films take turns: the end of one sets and plays the next, then stops the player', () => {
  const films = [film('one'), film('two')];
  class Guide extends Component {
    onVideo(player: VideoPlayer, event: VideoEvent) {
      seen.push(`${event} ${player.clip?.name} ${player.isPlaying}`);
      if (event === 'ready') player.play();
      if (event !== 'completed') return;
      player.clip = films[1];
      // `play` swaps the film at once, without waiting for "ready", so `stop` has something to
      // stop. The second film's "metadata" and "ready" still follow in the next step.
      player.play();
      player.stop();
    }
  }
  let open = 0;
  const screen = { image: {} as HTMLVideoElement, begun: true, start() {}, stop() {}, draw() {}, close: () => open-- };
  setVideoScreens(() => {
    open++;
    return screen;
  });
  const player = node.addComponent(VideoPlayer);
  player.onEvent = [new Action(node.addComponent(Guide), 'onVideo')];
  player.clip = films[0];
  expect(taken()).toBe('');
  steps(1);
  expect(taken()).toBe('metadata one false, ready one false');
  steps(30);
  expect(taken()).toBe('completed one false, stopped two false');
  steps(1);
  expect(taken()).toBe('metadata two false, ready two false');

  // Set while another plays, a film begins when it says that it is ready.
  player.clip = films[0];
  expect(player.isPlaying).toBe(true);
  steps(1);
  expect([taken(), player.isPlaying]).toEqual(['metadata one false, ready one false', true]);
  // A change of film closes the old screen before it opens the next, so one is left for `destroy`
  // to close.
  expect(open).toBe(1);
  node.destroy();
  player.clip = films[1];
  player.play();
  steps(40);
  expect([taken(), open]).toEqual(['', 0]);
});
