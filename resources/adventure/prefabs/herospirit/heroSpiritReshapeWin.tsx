/*
 * Builds the spirit reshaping window: a full picture at the back, the candidate cards with two
 * filter boxes on the left, and a panel about the chosen spirit on the right. The refs in parts
 * give HeroSpiritReshapeWin its lists, tabs and labels, while ticks, the back button and the rules
 * button call its methods. Skills and story share one place in the right panel, and the story and
 * the rules note start hidden until something turns them on.
 */
import { asset, call, Label, Layout, Node, ref, Sprite, Widget } from '#engine';
import {
  AtSide,
  colors,
  FillsParent,
  FullPicture,
  PillButton,
  ScrollList,
  SKILL_WIDTH,
  SPIRIT_SIZE,
  Text,
  TickBox,
  TopTabs,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { HeroSpiritReshapeWin } from '#src/windows/adventure/spirits/heroSpiritReshapeWin.ts';

/**
 * Half the height is 280. The skill list, 400 high around y -62, runs from 138 down to -262, which
 * leaves 18 under it, so a lower panel needs a shorter list.
 */
const PANEL = { width: 570, height: 560 };
/** Two cards with their gaps, and the scroll bar. */
const CANDIDATES = 2 * (SPIRIT_SIZE.width + 14) + 14 + 24;

export default () => {
  const win = ref(HeroSpiritReshapeWin);
  const parts = {
    allBox: ref(CheckBox),
    notOwnBox: ref(CheckBox),
    ctrl: ref(ListViewCtrl),
    tabGroup: ref(TabGroup),
    heroImg: ref(RuntimeImg),
    nickName: ref(Label),
    level: ref(Label),
    quality: ref(Sprite),
    skillCtrl: ref(ListViewCtrl),
    legend: ref(Node),
    lbStory: ref(Label),
    rule: ref(Node),
  };
  // Both boxes share this handler and differ by their value, 1 for all and 0 for not owned. The
  // first one starts selected, so the list opens in the state that belongs to 1.
  const tick = call(win, 'clickCheckbox');
  // The skill list is 24 wider than a skill and shifted by half of that, 12, so its left edge
  // stays at -SKILL_WIDTH / 2, where the tabs start too. Change the 24 and the 12 together. The
  // rules note stands after the right panel because it covers its upper part: the note spans 84 to
  // 394 from the top, and the panel begins at 94. Put earlier, it would be drawn under the panel.
  return (
    <WindowFrame name="heroSpiritReshapeWin" growth={0} content={<HeroSpiritReshapeWin ref={win} {...parts} />}>
      <node name="panel">
        <FillsParent />
        <FullPicture ref={parts.heroImg} />
        <node name="candidates" width={CANDIDATES}>
          <AtSide left={24} top={84} bottom={0} />
          <node name="boxes" anchorX={0} height={44}>
            <Widget left={16} top={10} />
            <Layout kind="row" spacing={26} fit="width" />
            <TickBox ref={parts.allBox} label={words_ch.all} value={1} selected onClick={tick} />
            <TickBox ref={parts.notOwnBox} label={words_ch.book_notOwned} value={0} onClick={tick} />
          </node>
          <ScrollList
            ref={parts.ctrl}
            list={{
              itemWidth: SPIRIT_SIZE.width,
              itemHeight: SPIRIT_SIZE.height,
              spacingx: 14,
              spacingy: 16,
              column: 2,
            }}
          >
            <Widget left={0} right={0} top={64} bottom={0} />
          </ScrollList>
        </node>
        <node name="about" {...PANEL}>
          <AtSide right={36} top={94} />
          <Sprite picture={asset('picture', 'kit/panel')} />
          <node y={226} height={50}>
            <Layout kind="row" spacing={16} align="center" fit="width" />
            <node width={76} height={32}>
              <Sprite ref={parts.quality} />
            </node>
            <Text ref={parts.nickName} size={34} color={colors.title} outline={1.5} />
            <Text ref={parts.level} size={24} color={colors.value} />
          </node>
          <TopTabs ref={parts.tabGroup} x={-SKILL_WIDTH / 2} y={168} tabWidth={150} />
          <ScrollList
            ref={parts.skillCtrl}
            x={12}
            y={-62}
            width={SKILL_WIDTH + 24}
            height={400}
            list={{ spacingy: 12, column: 1 }}
          />
          <node ref={parts.legend} name="legend" active={false} y={-62}>
            <Text
              ref={parts.lbStory}
              width={SKILL_WIDTH}
              height={380}
              box="wrap"
              valign="top"
              size={24}
              lineHeight={44}
            />
          </node>
        </node>
        <node ref={parts.rule} name="rule" active={false} width={720} height={310}>
          <AtSide right={40} top={84} />
          <Sprite picture={asset('picture', 'kit/note')} />
          <Text y={112} text={words_ch.spirit_rules_title} size={28} color={colors.title} />
          <Text
            y={-32}
            width={650}
            height={200}
            box="wrap"
            valign="top"
            text={words_ch.spirit_rules}
            size={24}
            lineHeight={44}
          />
        </node>
      </node>
      <WindowHeader title={words_ch.spirit_reshapes} onBack={call(win, 'onClose')} />
      <node name="help" width={56} height={56}>
        <AtSide right={40} top={9} />
        <PillButton name="rules" asks x={0} onClick={call(win, 'clickRule')} />
      </node>
    </WindowFrame>
  );
};
