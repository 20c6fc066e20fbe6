/*
 * Lays out a sheet of widgets for choosing and confirming, and reports what is done with them.
 * Choices makes empty refs and gives each to a widget and to ChoicesSheet, whose start then fills
 * the widgets with data and listens to their events. Clicks reach the sheet by method name through
 * call, so renaming report or onUsable means changing those texts too. All reports end in say,
 * which passes them to the Gallery.
 */
import { type Children, call, Label, Layout, ref } from '#engine';
import {
  Counter,
  colors,
  DropDown,
  ItemStrip,
  ListRow,
  PageDots,
  PrimaryButton,
  SignButton,
  Text,
  TickBox,
  ToggleTab,
} from '#kit';
import { GameStyles } from '#src/data/config/gameStyles.ts';
import { JsonUtil } from '#src/data/config/jsonUtil.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { ClickComponet } from '#src/ui/controls/clickComponet.ts';
import { ComboBox } from '#src/ui/controls/comboBox.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { CountSelect } from '#src/ui/controls/countSelect.ts';
import { ItemSlider } from '#src/ui/controls/itemSlider.ts';
import { PageComp } from '#src/ui/controls/pageComp.ts';
import { SelectContrl } from '#src/ui/controls/selectContrl.ts';
import { SelectContrlItem } from '#src/ui/controls/selectContrlItem.ts';
import { Sheet } from './gallery.ts';

/**
 * The order matters: Choices puts the ref of each button at the index of its style, and start
 * reads the style for that button at the same index. The const assertion keeps the names exact, so
 * that they can serve as keys of GameStyles.
 */
const STYLES = ['btn_blue1', 'btn_blue2', 'btn_yellow1', 'btn_yellow5'] as const;
const CHANNELS = ['世界', '公会', '私聊'];

/**
 * One entry of the single choice. Its text is the string from CHANNELS that the entry was given as
 * data.
 */
class Channel extends SelectContrlItem<string> {
  word!: Label;
  override updateUi() {
    this.word.text = this.getData();
  }
}

class ChoicesSheet extends Sheet {
  buttons!: CommonBtn[];
  usable!: CheckBox;
  counter!: CountSelect;
  pages!: PageComp;
  channels!: SelectContrl;
  upwards!: ComboBox;
  strip!: ItemSlider;

  override start() {
    for (const [i, style] of STYLES.entries()) this.buttons[i].init(GameStyles[style]);
    this.counter.numStep = 10;
    // 35 is no multiple of the step of 10, which shows how the counter acts where a full step no
    // longer fits.
    this.counter.max = 35;
    this.pages.max = 5;
    // The entries have to exist before one of them can be selected by its index below.
    this.channels.createSelectItemByData(CHANNELS);
    this.channels.registerToggleSelectCallBack((channel: string) => this.say(channel));
    this.channels.selectItemByIdx(0);
    this.upwards.init(
      '频道',
      CHANNELS.map((label, value) => ({ label, value })),
    );
    // At most eight rows; a shorter table simply gives fewer.
    const items = JsonUtil.rows('item', 'ItemConf').slice(0, 8);
    this.strip.setItems(
      items.map(({ Id }) => ({ Id, Count: 0 })),
      1,
    );
    // Listening begins after the widgets are filled, so events raised during the setup above are
    // not reported as if a player had caused them.
    this.hear(this.counter, 'valueChanged');
    this.hear(this.pages, 'pageChanged');
    this.hear(this.upwards, 'selectedChanged');
    this.hear(this.strip, ItemSlider.selectChanged);
  }
  onUsable() {
    // The click turns the box over here, and the buttons then follow its new state: from ticked to
    // unticked, all four styles stop being interactable.
    this.usable.selected = !this.usable.selected;
    for (const button of this.buttons) button.interactable = this.usable.selected;
  }
  /**
   * Serves both clicks and the long press. The event comes first and is ignored; the text fixed in
   * call comes second.
   */
  report(_event: unknown, text: string) {
    this.say(text);
  }
}

/**
 * The ref is made inside the function, so each call ties its own label to its own Channel.
 */
function channel() {
  const word = ref(Label);
  return (
    <ToggleTab label="" word={word}>
      <Channel word={word} />
    </ToggleTab>
  );
}

/** Widgets in a row behind their caption. */
export const Line = ({ y, title, children }: { y: number; title: string; children: Children }) => (
  <node x={-615} y={y} anchorX={0} width={1230}>
    <Layout kind="row" spacing={20} />
    <Text text={title} width={110} height={30} box="clip" color={colors.quiet} />
    {children}
  </node>
);

/** What the player chooses and confirms with. */
export function Choices() {
  // Refs are made before the tree, so a handler can name a widget that comes later in it: prevPage
  // refers to pages before PageDots is reached.
  const sheet = ref(ChoicesSheet);
  const buttons = STYLES.map(() => ref(CommonBtn));
  const [usable, counter, pages] = [ref(CheckBox), ref(CountSelect), ref(PageComp)];
  const [channels, upwards, strip] = [ref(SelectContrl), ref(ComboBox), ref(ItemSlider)];
  return (
    <node>
      <ChoicesSheet ref={sheet} {...{ buttons, usable, counter, pages, channels, upwards, strip }} />
      <Line y={310} title="按钮样式">
        {STYLES.map((style, i) => (
          <PrimaryButton ref={buttons[i]} name={style} label="再抽十次" onClick={call(sheet, 'report', style)} />
        ))}
        <TickBox ref={usable} label="可以使用" selected onClick={call(sheet, 'onUsable')} />
      </Line>
      <Line y={210} title="数量">
        <Counter ref={counter} />
        <Counter showMax={false} showStep={false} />
      </Line>
      <Line y={120} title="翻页">
        <SignButton name="prevPage" picture="kit/back" onClick={call(pages, 'prev')} />
        <PageDots ref={pages} />
        <SignButton name="nextPage" picture="kit/back" scaleX={-1} onClick={call(pages, 'next')} />
      </Line>
      <Line y={30} title="单选">
        <node height={40}>
          <Layout kind="row" spacing={12} fit="width" />
          <SelectContrl ref={channels} mPrefabItem={channel} />
        </node>
      </Line>
      <Line y={-85} title="物品条">
        <ItemStrip ref={strip} />
      </Line>
      <Line y={-200} title="长按">
        <node name="hold" width={202} height={66}>
          <ClickComponet mLongCallback={call(sheet, 'report', '长按')} mEndCallback={call(sheet, 'report', '松开')} />
          <ListRow width={202} height={66} />
          <Text text="按住这里" />
        </node>
      </Line>
      <Line y={-300} title="向上展开">
        <DropDown ref={upwards} opensUp />
      </Line>
    </node>
  );
}
