/*
 * Shows the player's settings and writes a change back as soon as it is made. Sound goes through
 * `turn` and `onSlide` into `UserDataMgr.settingData`, and `showSwitch` paints switch and slider
 * from what is stored there; the two battle options go through `flip` into local storage. The
 * sound methods build field names from a `Sound`, such as `musicVolume`, so those names must keep
 * their pattern. The last button leaves a battle after a question, or the account at once when no
 * battle is on.
 */
import { BattleMgr } from '#src/battle/model/battleMgr.ts';
import { ModeDataMgr } from '#src/data/config/modeDataMgr.ts';
import { UserDataMgr } from '#src/data/player/userDataMgr.ts';
import { TableDataMgr } from '#src/data/tableDataMgr.ts';
import { WebSocketMgr } from '#src/net/webSocketMgr.ts';
import { GameCore } from '#src/shell/gameCore.ts';
import { LocalDataMgr } from '#src/shell/localDataMgr.ts';
import { AudioMgr } from '#src/shell/media/audioMgr.ts';
import { GameSettingData } from '#src/shell/media/gameSettingData.ts';
import { findWord, words_ch } from '#src/shell/words.ts';
import type { CheckBox } from '#src/ui/controls/checkBox.ts';
import type { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { BaseWindow } from '#src/ui/window/baseWindow.ts';
import { WinMgr } from '#src/ui/window/winMgr.ts';
import type { GameSliderComp } from './gameSliderComp.ts';
import type { SwtichBtn } from './swtichBtn.ts';

/** The names of the kinds of sound, as the settings' own begin. */
type Sound = 'music' | 'effect' | 'dub';

/** Sound, options for battles, the agreements, and the way out. Each change is stored at once. */
export class GameSettingWin extends BaseWindow {
  tabGroup!: TabGroup;
  musciSwtichBtn!: SwtichBtn;
  effectSwithBtn!: SwtichBtn;
  dubSwitchBtn!: SwtichBtn;
  musicSliderComp!: GameSliderComp;
  effectSliderComp!: GameSliderComp;
  dubSliderComp!: GameSliderComp;
  heroAnimateBox!: CheckBox;
  skipJinZhiBox!: CheckBox;
  quitBtn!: CommonBtn;

  override isBlur = true;
  override hideBanner = true;

  override onLoad() {
    this.tabGroup.init([{ label: words_ch.setting_tab_1, value: 1 }]);
    for (const sound of ['music', 'effect', 'dub'] as const) {
      const slider = this[`${sound}SliderComp`];
      // The stored volume is scaled and the slider is a share: with a greatest volume of 0.6, a
      // stored 0.45 shows as 0.75. `onSlide` multiplies it back.
      slider.value = UserDataMgr.settingData[`${sound}Volume`] / GameSettingData[`${sound}MaxScale`];
      slider.node.on('onSlide', () => this.onSlide(sound), this);
      this.showSwitch(sound);
    }
    AudioMgr.inst.playUIOpen();
    this.quitBtn.labelstring = GameCore.isInGame ? words_ch.quit_game : words_ch.logout;
    // In a battle the way out stays hidden until the whole guide is finished.
    this.quitBtn.node.active = !GameCore.isInGame || UserDataMgr.instance.guideData.isFinishAll;
    this.heroAnimateBox.selected = GameCore.disableHeroAnimate;
    // The box says "skip" where the flag says "do not skip", so the value is turned round here and
    // again in `flip`.
    this.skipJinZhiBox.selected = !GameCore.disableAutoSkip;
  }

  // ---- sound ----

  onMusicSwitchClick() {
    this.turn('music', !this.musciSwtichBtn.isOpen);
  }
  onEffectSwitchClick() {
    this.turn('effect', !this.effectSwithBtn.isOpen);
  }
  onDubSwitchClick() {
    this.turn('dub', !this.dubSwitchBtn.isOpen);
  }

  private onSlide(sound: Sound) {
    // Even a grey slider can be dragged, and doing so turns its sound on.
    this.turn(sound, true);
    UserDataMgr.settingData[`${sound}Volume`] = this[`${sound}SliderComp`].value * GameSettingData[`${sound}MaxScale`];
  }

  private turn(sound: Sound, isOn: boolean) {
    UserDataMgr.settingData[`${sound}On`] = Number(isOn);
    this.showSwitch(sound);
  }

  private showSwitch(sound: Sound) {
    // A map, because the names of the switches follow no common pattern as those of the sliders
    // do.
    const switches = { music: this.musciSwtichBtn, effect: this.effectSwithBtn, dub: this.dubSwitchBtn };
    const isOn = UserDataMgr.settingData[`${sound}On`] > 0;
    switches[sound].isOpen = isOn;
    this[`${sound}SliderComp`].interactable = isOn;
  }

  // ---- options for battles ----

  clickHeroAnimateBox() {
    this.flip(this.heroAnimateBox);
  }
  clickSKipJinzhiBox() {
    this.flip(this.skipJinZhiBox);
  }

  private flip(box: CheckBox) {
    box.selected = !box.selected;
    // Both options are written whichever box was clicked, so a first click also stores the other
    // one as it is shown.
    LocalDataMgr.setStrogeValueByKey(LocalDataMgr.disableHeroAnimate, Number(this.heroAnimateBox.selected));
    LocalDataMgr.setStrogeValueByKey(LocalDataMgr.disableAutoSkipJInzhi, Number(!this.skipJinZhiBox.selected));
  }

  // ---- the agreements ----

  showUserProtocol() {
    showAgreement(words_ch.userProtocolTitle, GameCore.globalData?.UserAgreement);
  }
  showPricacy() {
    showAgreement(words_ch.privacyTitle, GameCore.globalData?.PrivacyPolicy);
  }

  // ---- the way out ----

  onLogout() {
    if (GameCore.isInGame) return this.askToLeave();
    GameCore.leaveAccount();
  }

  private askToLeave() {
    const { gameMode } = TableDataMgr.instance;
    // A mode may have its own words, as mode 9 does with `escape_prompt_9`; without them the
    // general ones are used.
    const warning = findWord(`escape_prompt_${gameMode}`) ?? words_ch.escape_prompt;
    // Who has lost one game of a series is still in it.
    const isOut = BattleMgr.selfRole?.isDead && !ModeDataMgr.isBest1V1(gameMode);
    const [question, btnName] = isOut ? [words_ch.leave_prompt, words_ch.leave] : [warning, words_ch.escape];
    const leave = () => {
      this.onClose();
      WebSocketMgr.instance.ReqLeaveTable();
    };
    // Cancelling closes the settings as well, but sends nothing.
    const stay = { btnName: words_ch.cancel, callback: () => this.onClose() };
    WinMgr.showConfirm(question, { btnName, callback: leave }, stay, false);
  }
}

/**
 * When the global data is not there, the text falls back to an empty one.
 */
const showAgreement = (title: string, text = '') => WinMgr.showPrivacy(text, undefined, undefined, true, title);
