/*
 * Checks what a player hears from AudioMgr as music, voices and interface sounds start, replace
 * each other and stop. Before each test a fake sound output begins to note in `voices` what it is
 * asked to play, and the settings return to fixed volumes. A test then calls the manager, moves
 * time on with `pass` and compares `sounding()` with names and volumes. A path that isn't loaded
 * yet needs that time, as it starts in the load's callback.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { assets } from '#engine';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { setSoundOutput } from '#src/engine/media/sound.ts';
import { expectError, hearEvents, pass, useGame } from '#src/testing.ts';
import { GameCore } from '../gameCore.ts';
import { HandlerData } from '../handlerData.ts';
import { AudioMgr } from './audioMgr.ts';

useGame();

const LOBBY = 'resruntime/music/lobby';
const VOICE_SECONDS = 4;

let voices: { name: string; volume: number; over: boolean }[];
/**
 * Rounds away the small errors of a fade, and the plus drops closing zeros: 0.30 gives `lobby
 * 0.3`. The order is that in which the voices began.
 */
const sounding = () => voices.filter(({ over }) => !over).map(({ name, volume }) => `${name} ${+volume.toFixed(2)}`);

beforeEach(() => {
  voices = [];
  const play = ({ name }: { name: string }, volume: number) => {
    // `stop` only marks a voice as over, so `voices` still counts it.
    const voice = { name, volume, begun: true, over: false, stop: () => Object.assign(voice, { over: true }) };
    voices.push(voice);
    return voice;
  };
  setSoundOutput({ play, playNow: play });
  const switches = { musicOn: 1, effectOn: 1, dubOn: 1 };
  Object.assign(UserDataMgr.settingData, switches, { musicVolume: 0.3, effectVolume: 0.3, dubVolume: 0.45 });
});
afterEach(() => setSoundOutput(undefined));

test('music fades in over six seconds, and again each time it has ended', () => {
  const { audioSource } = AudioMgr.inst;
  AudioMgr.inst.play(LOBBY);
  pass(3);
  expect(sounding()).toEqual(['lobby 0.15']);
  pass(4);
  expect(sounding()).toEqual(['lobby 0.3']);
  // In all 3 + 4 + duration - 4 seconds: 3 past the clip's end, so the second fade is half way, at
  // 0.3 * 3 / 6 = 0.15.
  pass((audioSource.clip?.duration ?? 0) - 4);
  expect(voices).toHaveLength(2);
  expect(audioSource.volume).toBeCloseTo(0.15);
});

test("music that arrives late doesn't replace that of the next scene", () => {
  // Taken before the spy is set, so that the delayed call reaches the real loader and not the spy.
  const load = assets.load.bind(assets);
  vi.spyOn(assets, 'load').mockImplementationOnce((...args) => void setTimeout(() => load(...args), 1000));
  AudioMgr.inst.play('resruntime/music/login');
  AudioMgr.inst.play(LOBBY);
  pass(3);
  expect(sounding()).toEqual(['lobby 0.15']);
});

test('the settings apply at once, in a fade too, and music that is off waits in silence', () => {
  const settings = UserDataMgr.settingData;
  AudioMgr.inst.play(LOBBY);
  pass(1);
  settings.musicVolume = 0.8;
  // A fade still running would overwrite the 0.8 in this second, so the setter has to end it
  // first.
  pass(1);
  expect(sounding()).toEqual(['lobby 0.8']);

  settings.musicOn = 0;
  AudioMgr.inst.play('resruntime/music/login', 0.8);
  pass(1);
  // Started by hand while music is off: `onStart` stops it again, but the fade to 0.8 runs on and
  // is over after the six seconds below.
  AudioMgr.inst.start();
  expect(sounding()).toEqual([]);
  settings.musicOn = 1;
  pass(6);
  expect(sounding()).toEqual(['login 0.8']);
});

test('music that is missing leaves the old one playing', () => {
  expectError(/no sound/);
  AudioMgr.inst.play(LOBBY);
  pass(7);
  AudioMgr.inst.play('resruntime/music/unknown');
  pass(1);
  expect(sounding()).toEqual(['lobby 0.3']);
});

test.each([
  [{}, ['ui_click 0.3', 'please_ban 0.45']],
  [{ effectVolume: 0 }, ['please_ban 0.45']],
  [{ effectOn: 0, dubVolume: 0 }, []],
  [{ dubOn: 0 }, ['ui_click 0.3']],
])('with the settings %j one hears %j', (settings, heard) => {
  Object.assign(UserDataMgr.settingData, settings);
  AudioMgr.inst.playDub('please_ban');
  pass(0.1);
  AudioMgr.inst.playClick();
  expect(sounding().reverse()).toEqual(heard);
});

test('a voice replaces the one before, whose end never comes', () => {
  const { calls } = hearEvents();
  const [first, second] = [vi.fn(), vi.fn()];
  AudioMgr.inst.playDub('please_ban', new HandlerData(first));
  pass(0.2);
  AudioMgr.inst.playDub('please_select', new HandlerData(second));
  pass(0.2);
  expect(sounding()).toEqual(['please_select 0.45']);
  // By now the first line would have ended too, had `unscheduleAll` not cancelled its timer when
  // the second began.
  pass(VOICE_SECONDS);
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([0, 1]);
  expect(calls).toEqual([
    [GameCore.DUBAUDIO_START, 'please_ban'],
    [GameCore.DUBAUDIO_START, 'please_select'],
    [GameCore.DUBAUDIO_COMPETE, 'please_select'],
  ]);
});

test('an exclusive voice tells its start and end, and plays the second time without a load', () => {
  AudioMgr.inst.playDub('please_ban', undefined, true);
  pass(VOICE_SECONDS);
  const { calls } = hearEvents();
  const load = vi.spyOn(assets, 'load');
  // The first run has left the clip in the cache, so this one starts inside the call: its event is
  // there before time passes.
  AudioMgr.inst.playDub('please_ban', undefined, true);
  expect(calls).toEqual([[GameCore.DUBAUDIO_START, 'please_ban']]);
  pass(VOICE_SECONDS);
  expect(calls[1]).toEqual([GameCore.DUBAUDIO_COMPETE, 'please_ban']);
  expect(load).not.toHaveBeenCalled();
});

test('an exclusive sound of the interface lasts until it is stopped', () => {
  AudioMgr.inst.playUIEffect('ui_matchwait', true);
  pass(5);
  expect(sounding()).toEqual(['ui_matchwait 0.3']);
  AudioMgr.inst.stopEffect();
  expect(sounding()).toEqual([]);
});

test.each([false, true])('a voice (exclusive: %s) leaves the sounds of the interface alone', (exclusive) => {
  AudioMgr.inst.playUIEffect('ui_matchwait', true);
  AudioMgr.inst.playClick();
  AudioMgr.inst.playDub('please_ban', undefined, exclusive);
  pass(0.1);
  expect(sounding()).toEqual(['ui_matchwait 0.3', 'ui_click 0.3', 'please_ban 0.45']);
});

test('a line without a file is silent, logs no error, and lets the line before go on', () => {
  AudioMgr.inst.playDub('please_ban');
  pass(0.1);
  // `playDub` returns before it sets `wantedDub` or loads, so the spoken line goes on.
  AudioMgr.inst.playDub('2_dead');
  pass(0.1);
  expect(sounding()).toEqual(['please_ban 0.45']);
});
