/*
 * Builds the settings dialog: tabs, three sound rows, a row with two tick boxes and an info mark,
 * and three buttons handed to the dialog. Each sound row pairs a volume slider with an on/off
 * switch. GameSettingWin holds refs to switches, sliders, boxes and the quit button, and clicks
 * come back to its methods, so the rows keep no settings themselves.
 */
import { asset, call, FingerReach, Label, Layout, Node, type Ref, ref, Slider, Sprite } from '#engine';
import { colors, Dialog, ListRow, PlainButton, Press, type PressProps, SlideBar, Text, TickBox, TopTabs } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { BaseComponent } from '#src/ui/baseComponent.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { GameSettingWin } from '#src/windows/setting/gameSettingWin.ts';
import { GameSliderComp } from '#src/windows/setting/gameSliderComp.ts';
import { SwtichBtn } from '#src/windows/setting/swtichBtn.ts';

const ROW = { width: 880, height: 76 };
/**
 * Left edge of a row measured from its middle: -880 / 2 = -440. Row contents are placed from it,
 * the sound picture at -390 and its word from -356.
 */
const LEFT = -ROW.width / 2;

/**
 * The words lie at -31 and 31, one in each half of the 132 wide press, and the 64 wide trigger
 * icon is about as wide as one half. The icon stands before the words, so that it slides beneath
 * them and leaves them readable.
 */
function Switch({ toggle, ...press }: PressProps & { toggle: Ref<SwtichBtn> }) {
  const parts = { triggerIcon: ref(Node), openLabel: ref(Label), closeLabel: ref(Label) };
  return (
    <Press width={132} height={46} picture="kit/field" hover="kit/topTabHover" {...press}>
      <SwtichBtn ref={toggle} {...parts} />
      <node ref={parts.triggerIcon} width={64} height={40}>
        <Sprite picture={asset('picture', 'kit/topTabOn')} />
      </node>
      <Text ref={parts.openLabel} x={-31} text={words_ch.setting_on} size={22} />
      <Text ref={parts.closeLabel} x={31} text={words_ch.setting_off} size={22} />
    </Press>
  );
}

/**
 * `sound` builds the picture path, the word key and the node names: 'dub' gives `kit/sound_dub`,
 * `setting_dub`, `dubSlider` and `dubSwitch`. Another sound needs its picture and its word before
 * it can be added here.
 */
type SoundRowProps = Pick<PressProps, 'onClick'> & {
  sound: 'music' | 'effect' | 'dub';
  toggle: Ref<SwtichBtn>;
  volume: Ref<GameSliderComp>;
};

/**
 * The slider and its two sprites belong to the row; GameSliderComp gets them, and the caller holds
 * that component through `volume`. The switch's click handler comes from the caller, so the window
 * decides what a click does.
 */
function SoundRow({ sound, toggle, volume, onClick }: SoundRowProps) {
  const slider = ref(Slider);
  const parts = { fill: ref(Sprite), knob: ref(Sprite) };
  return (
    <ListRow {...ROW}>
      <node x={LEFT + 50} width={40} height={40}>
        <Sprite picture={asset('picture', `kit/sound_${sound}`)} />
      </node>
      <Text x={LEFT + 84} anchorX={0} text={words_ch[`setting_${sound}`]} size={24} color={colors.title} />
      <SlideBar ref={slider} name={`${sound}Slider`} x={-10} width={480} parts={parts}>
        <GameSliderComp ref={volume} slider={slider} filledPart={parts.fill} handleIcon={parts.knob} />
      </SlideBar>
      <Switch name={`${sound}Switch`} x={348} toggle={toggle} onClick={onClick} />
    </ListRow>
  );
}

export default () => {
  const win = ref(GameSettingWin);
  const parts = {
    tabGroup: ref(TabGroup),
    musciSwtichBtn: ref(SwtichBtn),
    effectSwithBtn: ref(SwtichBtn),
    dubSwitchBtn: ref(SwtichBtn),
    musicSliderComp: ref(GameSliderComp),
    effectSliderComp: ref(GameSliderComp),
    dubSliderComp: ref(GameSliderComp),
    heroAnimateBox: ref(CheckBox),
    skipJinZhiBox: ref(CheckBox),
    quitBtn: ref(CommonBtn),
  };
  // Of the three, the quit button alone has a ref, so it is the one GameSettingWin can change or
  // hide.
  const buttons = [
    <PlainButton label={words_ch.setting_userAgreement} onClick={call(win, 'showUserProtocol')} />,
    <PlainButton label={words_ch.setting_privacy} onClick={call(win, 'showPricacy')} />,
    <PlainButton ref={parts.quitBtn} name="quit" label={words_ch.logout} onClick={call(win, 'onLogout')} />,
  ];
  // `rows` hangs from its top edge at y 176 and grows downward with its contents. Four rows of 76
  // and three gaps of 10 make 334, which reaches down to -158; another row would take it to -244.
  // The info mark gets its text through `tipsValue`, not through a click handler of the window.
  return (
    <Dialog
      name="gameSettingWin"
      title={words_ch.setting_title}
      width={1000}
      height={660}
      onClose={call(win, 'onClose')}
      buttons={buttons}
    >
      <GameSettingWin ref={win} {...parts} />
      <TopTabs ref={parts.tabGroup} x={LEFT} y={208} tabWidth={150} />
      <node name="rows" y={176} anchorY={1} width={ROW.width}>
        <Layout kind="column" spacing={10} fit="height" />
        <SoundRow
          sound="music"
          toggle={parts.musciSwtichBtn}
          volume={parts.musicSliderComp}
          onClick={call(win, 'onMusicSwitchClick')}
        />
        <SoundRow
          sound="effect"
          toggle={parts.effectSwithBtn}
          volume={parts.effectSliderComp}
          onClick={call(win, 'onEffectSwitchClick')}
        />
        <SoundRow
          sound="dub"
          toggle={parts.dubSwitchBtn}
          volume={parts.dubSliderComp}
          onClick={call(win, 'onDubSwitchClick')}
        />
        <ListRow {...ROW}>
          <TickBox
            ref={parts.heroAnimateBox}
            x={LEFT + 32}
            anchorX={0}
            label={words_ch.setting_noHeroAnimation}
            onClick={call(win, 'clickHeroAnimateBox')}
          />
          <TickBox
            ref={parts.skipJinZhiBox}
            x={80}
            anchorX={0}
            label={words_ch.setting_autoSkip}
            onClick={call(win, 'clickSKipJinzhiBox')}
          />
          <node name="info" x={394} width={40} height={40}>
            <Sprite picture={asset('picture', 'base/baseui/btn_question')} />
            <FingerReach />
            <BaseComponent enableNativeTips tipsValue={words_ch.setting_autoSkipInfo} />
          </node>
        </ListRow>
      </node>
    </Dialog>
  );
};
