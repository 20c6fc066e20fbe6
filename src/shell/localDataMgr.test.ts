/*
 * Checks which store and key a value ends up under, and how the audio settings read, store and
 * pass on their values. Lists are written through LocalDataMgr and looked up in storage directly,
 * which shows the key that was built.
 */
import { expect, test, vi } from 'vitest';
import { secrets, storage } from '#engine';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { signIn, useGame } from '#src/testing.ts';
import { LocalDataMgr } from './localDataMgr.ts';
import { GameSettingData } from './media/gameSettingData.ts';

useGame();

test('a list belongs to the account that is signed in, or to the device', () => {
  // Nobody is signed in yet, so getKey adds 0 and the key becomes "new_item0".
  LocalDataMgr.writeArrayValue(LocalDataMgr.NEW_ITEM, [1, 2]);
  LocalDataMgr.writeArrayValueSystem(LocalDataMgr.announce, [7]);
  expect([storage.get('new_item0'), storage.get('Announce_Item')]).toEqual(['1,2', '7']);

  const { user_id } = signIn().data.user;
  expect(LocalDataMgr.readArrayValue(LocalDataMgr.NEW_ITEM)).toEqual([]);
  expect(LocalDataMgr.readArrayValueSystem(LocalDataMgr.announce)).toEqual([7]);
  LocalDataMgr.writeArrayValue(LocalDataMgr.NEW_ITEM, [3]);
  expect(storage.get(`new_item${user_id}`)).toBe('3');
  // Leaving out the list stores an empty text, which reads as [] and not as [0], though Number('')
  // is 0.
  LocalDataMgr.writeArrayValue(LocalDataMgr.NEW_ITEM);
  expect(LocalDataMgr.readArrayValue(LocalDataMgr.NEW_ITEM)).toEqual([]);
});

test('the token never reaches plain storage', () => {
  LocalDataMgr.setStrogeValueByKey('GameToken', 'sesame');
  expect([LocalDataMgr.getStrogeValueByKey('GameToken'), storage.get('GameToken')]).toEqual(['sesame', '']);
  LocalDataMgr.removeStrogeValueByKey('GameToken');
  expect(secrets.get('GameToken')).toBe('');
});

test('settings start from what is stored, and only a change is stored and heard', () => {
  // A stored "0" is a real value and stays 0, while "loud" is no number and gives way to the
  // default 0.45.
  storage.set('audio_effect', '0');
  storage.set('audio_dub', 'loud');
  const settings = new GameSettingData();
  expect([settings.musicVolume, settings.effectVolume, settings.dubVolume]).toEqual([0.3, 0, 0.45]);

  const volume = vi.spyOn(AudioMgr.inst, 'musicVolume', 'set');
  const [pause, resume] = [vi.spyOn(AudioMgr.inst, 'pause'), vi.spyOn(AudioMgr.inst, 'resume')];
  // Both values equal the current ones, so neither key is written.
  Object.assign(settings, { musicVolume: 0.3, musicOn: 1 });
  expect([storage.get('audio_music'), storage.get('audio_music_open')]).toEqual(['', '']);

  const changes = { musicVolume: 0.5, musicOn: 0, effectVolume: 0.1, effectOn: 0, dubVolume: 0.9, dubOn: 0 };
  Object.assign(settings, changes);
  expect(new GameSettingData()).toMatchObject(changes);
  expect([volume.mock.calls, pause.mock.calls, resume.mock.calls]).toEqual([[[0.5]], [[]], []]);
  settings.musicOn = 1;
  expect(resume).toHaveBeenCalledOnce();
});
