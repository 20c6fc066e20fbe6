import { LocalDataMgr } from '../localDataMgr.ts';
import { AudioMgr } from './audioMgr.ts';

/** A number that stays on the device. */
class Setting {
  value: number;

  constructor(
    private readonly key: string,
    byDefault: number,
  ) {
    const stored = Number.parseFloat(LocalDataMgr.getStrogeValueByKey(key));
    this.value = Number.isFinite(stored) ? stored : byDefault;
  }

  /** Whether it was another one. */
  change(value: number): boolean {
    if (value === this.value) return false;
    this.value = value;
    LocalDataMgr.setStrogeValueByKey(this.key, value);
    return true;
  }
}

/**
 * Volumes and switches (1 or 0) of music, effects and voices. They belong to the device, not to an account.
 * Reading them from there tells nobody: each sound asks for them when it starts.
 */
export class GameSettingData {
  /** The volumes at the end of the sliders. */
  static readonly musicMaxScale = 0.6;
  static readonly effectMaxScale = 0.6;
  static readonly dubMaxScale = 0.9;

  private static made: GameSettingData | undefined;
  static get instance(): GameSettingData {
    GameSettingData.made ??= new GameSettingData();
    return GameSettingData.made;
  }

  private readonly music = new Setting('audio_music', 0.3);
  private readonly musicSwitch = new Setting('audio_music_open', 1);
  private readonly effect = new Setting('audio_effect', 0.3);
  private readonly effectSwitch = new Setting('audio_effect_open', 1);
  private readonly dub = new Setting('audio_dub', 0.45);
  private readonly dubSwitch = new Setting('audio_dub_open', 1);

  get musicVolume(): number {
    return this.music.value;
  }
  set musicVolume(volume: number) {
    if (this.music.change(volume)) AudioMgr.inst.musicVolume = volume;
  }
  get musicOn(): number {
    return this.musicSwitch.value;
  }
  set musicOn(on: number) {
    if (!this.musicSwitch.change(on)) return;
    if (on) AudioMgr.inst.resume();
    else AudioMgr.inst.pause();
  }

  get effectVolume(): number {
    return this.effect.value;
  }
  set effectVolume(volume: number) {
    this.effect.change(volume);
  }
  get effectOn(): number {
    return this.effectSwitch.value;
  }
  set effectOn(on: number) {
    this.effectSwitch.change(on);
  }

  get dubVolume(): number {
    return this.dub.value;
  }
  set dubVolume(volume: number) {
    this.dub.change(volume);
  }
  get dubOn(): number {
    return this.dubSwitch.value;
  }
  set dubOn(on: number) {
    this.dubSwitch.change(on);
  }
}
