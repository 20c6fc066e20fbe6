/*
 * Lays out the window for designing a hero: an attributes page, shown first, and one spell page
 * that starts hidden and has two tabs leading to it. Each function makes refs, hands them to its
 * controller as props and puts the same refs on the nodes, so the controllers work on what is
 * drawn here. The window's ref is made first and passed down, because buttons that change the step
 * call HeroDesignWin, while fields and the remaining buttons call the controller of their own page
 * or row.
 */
import {
  asset,
  call,
  EditBox,
  Label,
  Layout,
  Node,
  type Ref,
  RichText,
  ref,
  ScrollView,
  Sprite,
  textWidth,
  Widget,
} from '#engine';
import {
  colors,
  DropDown,
  type ElementProps,
  FillsParent,
  FullWindow,
  HeroView,
  Key,
  PlainButton,
  Press,
  PrimaryButton,
  Rule,
  ScrollArea,
  SignButton,
  Text,
  TextField,
  Widened,
} from '#kit';
import { WorkShopECAType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { ComboBox } from '#src/ui/controls/comboBox.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { AttriNumSelector } from '#src/windows/workshop/design/attriNumSelector.ts';
import { EcaItemComp } from '#src/windows/workshop/design/ecaItemComp.ts';
import { EcaRichtextComp } from '#src/windows/workshop/design/ecaRichtextComp.ts';
import { HeroDesignAttriCtrl } from '#src/windows/workshop/design/heroDesignAttriCtrl.ts';
import { HeroDesignSpellCtrl } from '#src/windows/workshop/design/heroDesignSpellCtrl.ts';
import { HeroDesignWin } from '#src/windows/workshop/design/heroDesignWin.ts';

/**
 * Both pages are measured against this. On the spell page, for instance, 36 of margin, 400 for the
 * name and intro, 30 between, 1044 for the sheet and 30 of margin make 1540.
 */
const PANEL = { width: 1540, height: 786 };
/** The width of the sentence. */
const WRITING = 940;

/**
 * The window needs the word and the mark of each tab to show which one is chosen. The tab's own
 * ref is optional, as the attributes tab is not handed to any controller.
 */
type TabProps = {
  ref?: Ref<Node>;
  word: Ref<Label>;
  mark: Ref<Node>;
  label: string;
  onClick: ReturnType<typeof call>;
  isOn?: boolean;
};
/** The window chooses, as it may ask first. */
function Tab({ ref: tab, word, mark, label, onClick, isOn = false }: TabProps) {
  // Measured at 24, the size the word is drawn in, so the two must change together. The extra 24
  // leaves 12 on either side: a word 96 wide gives a tab 120 wide.
  const size = { width: textWidth(label, 24) + 24, height: 48 };
  return (
    <node ref={tab} name={label} {...size}>
      <Press name="tab" {...size} picture="kit/topTab" hover="kit/topTabHover" onClick={onClick}>
        <node ref={mark} active={isOn} {...size}>
          <Sprite picture={asset('picture', 'kit/topTabOn')} />
        </node>
        <Text ref={word} text={label} size={24} color={isOn ? 0xffffff : 0x8694b6} />
      </Press>
    </node>
  );
}
/** Leads from one step to the next. */
const Line = ({ ref: line }: { ref: Ref<Node> }) => (
  <node ref={line} width={14} height={2}>
    <Sprite picture={asset('picture', 'kit/barHandle')} />
  </node>
);

/**
 * A labelled number with a key on each side. Both keys and both events of the field go to the same
 * AttriNumSelector, so typed and stepped values meet in one place. The field takes digits only and
 * at most three, so no sign can be typed and 999 is the highest entry; any narrower range has to
 * be kept by the selector.
 */
function Selector({ ref: selector, label, ...place }: ElementProps & { ref: Ref<AttriNumSelector>; label: string }) {
  const parts = { titleLabel: ref(Label), numBox: ref(EditBox), addBtn: ref(CommonBtn), reduceBtn: ref(CommonBtn) };
  // With keys 72 wide at -40 and 176 and the field 120 wide at 68, the edges run -76 to -4, 8 to
  // 128 and 140 to 212, which leaves 12 between neighbours. A new width here needs new x values
  // too.
  const key = { width: 72, height: 56, silent: false };
  return (
    <node name={label} width={470} height={64} {...place}>
      <AttriNumSelector ref={selector} {...parts} />
      <Text ref={parts.titleLabel} x={-235} anchorX={0} text={label} size={28} color={colors.soft} />
      <Key ref={parts.reduceBtn} name="reduce" label="－" x={-40} {...key} onClick={call(selector, 'clickReduce')} />
      <TextField
        ref={parts.numBox}
        name="number"
        x={68}
        width={120}
        height={56}
        size={30}
        align="center"
        placeholder=""
        maxLength={3}
        digitsOnly
        changes={call(selector, 'onTextChanged')}
        ends={call(selector, 'onEnded')}
      />
      <Key ref={parts.addBtn} name="add" label="＋" x={176} {...key} onClick={call(selector, 'clickAdd')} />
    </node>
  );
}

/** What lies above the row of buttons. */
const EDGE = { top: 30, bottom: 112 };
/**
 * The height is what the panel leaves between the edges: 786 - 30 - 112 = 644. The scale enlarges
 * the hero view inside; it does not change the size of the node around it, so the two are tuned by
 * hand.
 */
const CARD = { width: 462, height: 644, scale: 2.42 };
/**
 * Stands to the left of every column, the first included, which also keeps the first one clear of
 * the hero card.
 */
const GAP = 24;

/** Takes its share of the parent's width, so that on long screens every column gets wider. */
class Share extends Widget {
  /**
   * Both are fractions of the parent's width, from 0 at its left edge to 1 at its right.
   * Neighbours should meet at the same fraction, as the two columns do at 0.58; otherwise they
   * overlap or leave a hole.
   */
  from = 0;
  to = 1;

  /**
   * Turns the fractions into margins before the base class arranges, as it is the margins that
   * place the node. In a parent 1012 wide, 0 to 0.58 gives left 24 and right about 425, so a
   * column of about 563; 0.58 to 1 gives left about 611 and right 0, so about 401. Without a
   * parent the width counts as 0 and only the gap remains.
   */
  override arrange() {
    const width = this.node.parent?.width ?? 0;
    this.left = width * this.from + GAP;
    this.right = width * (1 - this.to);
    super.arrange();
  }
}
type ColumnProps = ElementProps & { from?: number; to?: number; bottom?: number };
/**
 * The top is pinned, but the bottom only if it is given. The numbers pass 0 and so reach down to
 * the edge; the rules leave it out, because their own layout fits the height to the text and a
 * pinned bottom would compete with it.
 */
const Column = ({ from = 0, to = 1, bottom, children, ...rest }: ColumnProps) => (
  <node {...rest}>
    <Share from={from} to={to} top={0} bottom={bottom} />
    <Sprite picture={asset('picture', 'kit/note')} />
    {children}
  </node>
);

/**
 * The last two belong to the header, not to this page: they are the first spell tab and the line
 * before it, passed through so that the attributes controller can reach them.
 */
type AttributesProps = {
  ref: Ref<HeroDesignAttriCtrl>;
  win: Ref<HeroDesignWin>;
  spell1Node: Ref<Node>;
  line1Node: Ref<Node>;
};
/**
 * The selectors are 76 apart, except for the 182 between the second and third, where the main
 * attribute's drop-down stands at 0. It is 60 high and the selectors 64, so about 28 stays free
 * above and below it. The next button starts disabled and makes the same call as the first spell
 * tab, so both ways lead through the window.
 */
function Attributes({ ref: ctrl, win, ...tab }: AttributesProps) {
  const parts = {
    promptLabel: ref(RichText),
    pointLabel: ref(Label),
    mainAttriBox: ref(ComboBox),
    btnNext: ref(CommonBtn),
    atkSelector: ref(AttriNumSelector),
    hpSelector: ref(AttriNumSelector),
    strengthSelector: ref(AttriNumSelector),
    intellectSelector: ref(AttriNumSelector),
    speedSelector: ref(AttriNumSelector),
    heroItem: ref(HeroItemComp),
  };
  return (
    <node name="attributes" {...PANEL}>
      <FillsParent />
      <HeroDesignAttriCtrl ref={ctrl} {...parts} {...tab} />
      <node name="hero" width={CARD.width} height={CARD.height}>
        <Widget left={36} top={EDGE.top} />
        <HeroView ref={parts.heroItem} scaleX={CARD.scale} scaleY={CARD.scale} />
      </node>
      <node name="columns">
        <Widget left={36 + CARD.width} right={30} {...EDGE} />
        <Column name="numbers" to={0.58} bottom={0}>
          <Text ref={parts.pointLabel} y={262} size={38} color={colors.value} />
          <node scaleX={1.08} scaleY={1.08}>
            <Selector ref={parts.atkSelector} label={words_ch.herodesign_atk} y={166} />
            <Selector ref={parts.hpSelector} label={words_ch.herodesign_hp} y={90} />
            <Selector ref={parts.strengthSelector} label={words_ch.herodesign_strength} y={-92} />
            <Selector ref={parts.intellectSelector} label={words_ch.herodesign_intellect} y={-168} />
            <Selector ref={parts.speedSelector} label={words_ch.herodesign_speed} y={-244} />
            <DropDown ref={parts.mainAttriBox} width={470} height={60} size={28} />
          </node>
        </Column>
        <Column name="rules" from={0.58}>
          <Layout kind="column" padding={{ top: 34, bottom: 34 }} align="center" fit="height" />
          <node>
            <RichText ref={parts.promptLabel} size={28} lineHeight={60} maxWidth={342} color={colors.text} />
          </node>
        </Column>
      </node>
      <node>
        <Widget right={131} bottom={57} />
        <PrimaryButton
          ref={parts.btnNext}
          label={words_ch.herodesign_next}
          disabled
          onClick={call(win, 'clickSpell', '0')}
        />
      </node>
    </node>
  );
}

/** Above a part: what it is for. */
const Caption = ({ ref: caption, label, hint }: { ref: Ref<Node>; label: string; hint: string }) => (
  <node ref={caption} height={40}>
    <Layout kind="row" spacing={4} align="end" fit="width" />
    <Text text={label} size={26} color={colors.title} />
    <Text text={hint} size={22} color={colors.quiet} />
  </node>
);

/**
 * One slot of the sentence, with its type fixed here and its content left to EcaItemComp. It hangs
 * from its top left corner, so longer text grows downwards. The text wraps at 890, 50 short of the
 * full width, which leaves room for the delete button of 40; that button starts hidden.
 */
function Part({ ref: slot, type, name }: { ref: Ref<EcaItemComp>; type: WorkShopECAType; name: string }) {
  const parts = { descText: ref(RichText), ecaTextComp: ref(EcaRichtextComp), deleteNode: ref(Node) };
  return (
    <node name={name} width={WRITING} height={54} anchorX={0} anchorY={1}>
      <EcaItemComp ref={slot} type={type} {...parts} />
      <node anchorX={0} anchorY={1} y={-1}>
        <RichText ref={parts.descText} size={34} lineHeight={50} maxWidth={WRITING - 50} color={0xffffff} />
        <EcaRichtextComp ref={parts.ecaTextComp} />
      </node>
      <node ref={parts.deleteNode} name="delete" active={false}>
        <SignButton name="cross" picture="kit/close" width={40} height={40} onClick={call(slot, 'clickDelete')} />
      </node>
    </node>
  );
}

/**
 * Starts inactive, so that it does not lie over the attributes page when the window opens. Typing,
 * preview and finish go to the spell controller, but going back and adding a spell go to the
 * window, since those concern the steps rather than this one spell. The column lays out captions
 * and parts in the order written, so moving one here moves it in the sentence; the preview comes
 * last and is hidden at first.
 */
function Spell({ ref: ctrl, win }: { ref: Ref<HeroDesignSpellCtrl>; win: Ref<HeroDesignWin> }) {
  const parts = {
    spellTitle: ref(Label),
    nameBox: ref(EditBox),
    introBox: ref(EditBox),
    spellTypeBox: ref(ComboBox),
    sentence: ref(ScrollView),
    descNode: ref(Node),
    descLabel: ref(Label),
    addSpellNode: ref(Node),
    finishBtn: ref(CommonBtn),
    lackLabel: ref(Label),
    previewBtn: ref(CommonBtn),
    eventLabel: ref(Node),
    conditionLabel: ref(Node),
    actionLabel: ref(Node),
    eventItem: ref(EcaItemComp),
    conditionItem: ref(EcaItemComp),
    action1Item: ref(EcaItemComp),
    action2Item: ref(EcaItemComp),
  };
  // There are four parts but three types: both the action and its follow-up are of type Action, so
  // the type alone does not tell those two slots apart.
  const { Event, Condition, Action } = WorkShopECAType;
  return (
    <node name="spell" active={false} {...PANEL}>
      <FillsParent />
      <HeroDesignSpellCtrl ref={ctrl} {...parts} />
      <node name="about" width={400} height={638} anchorX={0} anchorY={1}>
        <Widget left={36} top={36} bottom={112} />
        <Text ref={parts.spellTitle} anchorX={0} y={-16} size={26} color={colors.soft} />
        <TextField
          ref={parts.nameBox}
          name="spellName"
          x={200}
          y={-66}
          width={400}
          height={56}
          size={28}
          placeholder={words_ch.herodesign_name_hint}
          changes={call(ctrl, 'onName')}
        />
        <Text anchorX={0} y={-210} text={words_ch.herodesign_intro} size={26} color={colors.soft} />
        <TextField
          ref={parts.introBox}
          name="intro"
          size={26}
          multiline
          placeholder={words_ch.herodesign_intro_hint}
          changes={call(ctrl, 'onIntro')}
        >
          <Widget left={0} right={0} top={230} bottom={0} />
        </TextField>
        <DropDown ref={parts.spellTypeBox} x={200} y={-146} width={400} height={56} size={26} />
      </node>
      <node name="sheet" width={1040} height={600}>
        <Widget left={466} right={30} top={30} bottom={112} />
        <Sprite picture={asset('picture', 'kit/letter')} />
        <ScrollArea
          ref={parts.sentence}
          name="sentence"
          width={980}
          height={430}
          layout={<Layout kind="column" spacing={2} align="start" fit="height" />}
        >
          <Widget left={40} right={16} top={30} bottom={34} />
          <Caption ref={parts.eventLabel} label={words_ch.eca_1} hint={words_ch.herodesign_event_hint} />
          <Part ref={parts.eventItem} type={Event} name="event" />
          <Caption ref={parts.conditionLabel} label={words_ch.eca_2} hint={words_ch.herodesign_condition_hint} />
          <Part ref={parts.conditionItem} type={Condition} name="condition" />
          <Caption ref={parts.actionLabel} label={words_ch.eca_3} hint={words_ch.herodesign_action_hint} />
          <Part ref={parts.action1Item} type={Action} name="action" />
          <Part ref={parts.action2Item} type={Action} name="followUp" />
          <node ref={parts.descNode} name="preview" active={false} width={WRITING}>
            <Layout kind="column" spacing={10} padding={{ top: 16 }} align="start" fit="height" />
            <Rule width={WRITING} />
            <Text ref={parts.descLabel} width={WRITING} box="grow" size={26} lineHeight={36} color={colors.title} />
          </node>
        </ScrollArea>
      </node>
      <node name="lack" height={88}>
        <Widget left={36} bottom={13} />
        <Text
          ref={parts.lackLabel}
          height={88}
          anchorX={0}
          box="wrap"
          valign="middle"
          size={22}
          lineHeight={29}
          color={colors.soft}
        />
      </node>
      <node name="buttons" height={66}>
        <Widget right={30} bottom={24} />
        <Layout kind="row" spacing={24} fit="width" />
        <PlainButton label={words_ch.herodesign_prev} onClick={call(win, 'clickPrev')} />
        <node ref={parts.addSpellNode} width={202} height={66}>
          <PlainButton label={words_ch.herodesign_addspell} onClick={call(win, 'clickAddSpell')} />
        </node>
        <PlainButton ref={parts.previewBtn} label={words_ch.herodesign_preview} onClick={call(ctrl, 'clickPreview')} />
        <PrimaryButton
          ref={parts.finishBtn}
          label={words_ch.herodesign_finish}
          disabled
          onClick={call(ctrl, 'clickFinish')}
        />
      </node>
    </node>
  );
}

export default () => {
  const win = ref(HeroDesignWin);
  // Spread into HeroDesignWin as they are, so every key must be the name of a property there. The
  // two controllers among them are mounted inside the pages below.
  const parts = {
    attriBtnLabel: ref(Label),
    spellBtnLabel: ref(Label),
    spell2BtnLabel: ref(Label),
    attriMark: ref(Node),
    spellMark: ref(Node),
    spell2Mark: ref(Node),
    spellBtn: ref(Node),
    spell2Btn: ref(Node),
    btnLine: ref(Node),
    btnLine2: ref(Node),
    attriCtrl: ref(HeroDesignAttriCtrl),
    spellCtrl: ref(HeroDesignSpellCtrl),
  };
  // Taken out because they are used three times: on the tab and line themselves, by the window
  // through the spread, and by the attributes controller under the names spell1Node and line1Node.
  // Both classes therefore hold the same two nodes, and a change made by one shows for the other.
  const { spellBtn, btnLine } = parts;
  // The two spell tabs differ in these props and in the index passed to clickSpell. That index is
  // written as text, '0' or '1', so the window receives a string and not a number.
  const spellTab = { word: parts.spellBtnLabel, mark: parts.spellMark, label: words_ch.herodesign_tab_spell };
  const spell2Tab = { word: parts.spell2BtnLabel, mark: parts.spell2Mark, label: words_ch.herodesign_tab_spell2 };
  const tabs = (
    // Between the title and the scores.
    <node x={-154} height={50}>
      <Layout kind="row" spacing={4} fit="width" align="center" />
      <Tab
        word={parts.attriBtnLabel}
        mark={parts.attriMark}
        label={words_ch.herodesign_tab_attribute}
        onClick={call(win, 'clickAttri')}
        isOn
      />
      <Line ref={btnLine} />
      <Tab ref={spellBtn} {...spellTab} onClick={call(win, 'clickSpell', '0')} />
      <Line ref={parts.btnLine2} />
      <Tab ref={parts.spell2Btn} {...spell2Tab} onClick={call(win, 'clickSpell', '1')} />
    </node>
  );
  // The attributes page stretches its columns by itself through Share; the spell page has fixed
  // measures and is wrapped in Widened instead, with the panel's width as its base.
  return (
    <FullWindow name="heroDesignWin" title={words_ch.heroDesign_title} onBack={call(win, 'onClose')} headerTabs={tabs}>
      <HeroDesignWin ref={win} {...parts} />
      <Attributes ref={parts.attriCtrl} win={win} spell1Node={spellBtn} line1Node={btnLine} />
      <Widened width={PANEL.width}>
        <Spell ref={parts.spellCtrl} win={win} />
      </Widened>
    </FullWindow>
  );
};
