/*
 * Lays out a hero's page: name and force sign on the left, and on the right a panel with attack,
 * health, tabs, three attribute rows, spells and the refine view. HeroAttributeComp holds refs to
 * nearly everything that changes, while each row also has an AttributeView that shares the row's
 * value label and fill with it. The refine layout comes from its own file and begins inactive in
 * the same panel. The component is imported under a capitalised name because JSX takes a
 * lower-case tag for a built-in element.
 */
import { asset, type Children, Label, Layout, Node, type Ref, RichText, ref, Sprite } from '#engine';
import { AtSide, colors, FillsParent, RareGlow, Rule, ScrollArea, SignedValue, Text, TopTabs } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import { AttributeView } from '#src/ui/heroes/attributeView.ts';
import { heroAttributeComp as HeroAttributeComp } from '#src/ui/heroes/heroAttributeComp.ts';
import { HeroRefineView } from '#src/ui/heroes/heroRefineView.ts';
import { HeroRefine } from './heroRefineView.tsx';

const PANEL = { width: 520, height: 690 };
/**
 * Shared by the name plate and its glow, so that the glow covers the plate exactly.
 */
const NAME = { width: 284, height: 76 };
/**
 * Width of the attribute rows, the wrapped text and the spell list. The rule and the scroll area
 * are derived from it with a little extra.
 */
const COLUMN = 438;
/**
 * Size of a full fill. Its width is also passed on as progressWidth, so the drawn track and the
 * computed fill change together.
 */
const BAR = { width: 250, height: 12 };

/**
 * The three refs are made by the caller, because HeroAttributeComp needs them as well as the row.
 */
type RowProps = { name: string; y: number; view: Ref<AttributeView>; value: Ref<RichText>; fill: Ref<Node> };

function Row({ name, y, view, value, fill }: RowProps) {
  // Only this row's AttributeView uses these two, so they are made here and not handed in.
  const [icon, label] = [ref(Sprite), ref(Label)];
  // The track starts at -114 and is 256 wide; the fill starts 3 inside it with width 0, so the bar
  // is empty until a width is set. The value is anchored on its right edge at 222, so longer
  // numbers grow left, towards the bar's end at 142.
  return (
    <node name={name} y={y} width={COLUMN} height={44}>
      <AttributeView ref={view} progress={fill} attributeValue={value} icon={icon} attributeLabel={label} />
      <node x={-178} width={96} height={44}>
        <Sprite ref={icon} />
      </node>
      <Text ref={label} x={-160} text={name} size={21} />
      <node x={-114} anchorX={0} width={BAR.width + 6} height={BAR.height + 6}>
        <Sprite picture={asset('picture', 'kit/track')} />
        <node ref={fill} name="fill" x={3} anchorX={0} width={0} height={BAR.height}>
          <Sprite />
        </node>
      </node>
      <node x={222} anchorX={1}>
        <RichText ref={value} size={26} />
      </node>
    </node>
  );
}

/**
 * Both are optional. The ref lets a caller reach the HeroAttributeComp inside, and namePlace is
 * put first in the name node, where it can hold what positions the plate.
 */
type ViewProps = { ref?: Ref<HeroAttributeComp>; namePlace?: Children };

/** For a whole screen with the hero's picture behind it: who he is on the left, what he can do on the right. */
export default ({ ref: view, namePlace }: ViewProps = {}) => {
  // The keys are property names of HeroAttributeComp, odd spellings included; renaming one here
  // alone would leave that property without its part.
  const parts = {
    tabGruop: ref(TabGroup),
    force: ref(Sprite),
    force2: ref(Sprite),
    rareIcon: ref(Node),
    heroName: ref(Label),
    numbersNode: ref(Node),
    atkLabel: ref(Label),
    hpLabel: ref(Label),
    notOwnNode: ref(Node),
    attriInfoNode: ref(Node),
    attributeViewSte: ref(AttributeView),
    attributeViewInt: ref(AttributeView),
    attributeViewSpeed: ref(AttributeView),
    strengthInfoLabel: ref(RichText),
    intellectInfoLabel: ref(RichText),
    speedInfoLabel: ref(RichText),
    strengthProgress: ref(Node),
    intellectProgress: ref(Node),
    speedProgress: ref(Node),
    attriSpellLabel: ref(RichText),
    spellContainer: ref(Node),
    nameLayout: ref(Node),
    rightNode: ref(Node),
    refineView: ref(HeroRefineView),
  };
  // Each entry joins a word with the refs of one stat, in the order 0, 1, 2, and that order is
  // also the order on screen. As const keeps the entries as tuples; without it, each destructured
  // value would have the union of all the types and would not fit Row's props.
  const rows = [
    [words_ch.attribute_0, parts.attributeViewSte, parts.strengthInfoLabel, parts.strengthProgress],
    [words_ch.attribute_1, parts.attributeViewInt, parts.intellectInfoLabel, parts.intellectProgress],
    [words_ch.attribute_2, parts.attributeViewSpeed, parts.speedInfoLabel, parts.speedProgress],
  ] as const;
  // The rows fall at y 178, 130 and 82, so with a height of 44 they are 4 apart and the last ends
  // at 60, above the rule at 44. The scroll area then runs from 30 to -322 inside a panel that
  // ends at -345. The refine view covers much the same area as the attributes, so only one of them
  // should be active at a time. The large force sign comes before the texts, so it is drawn behind
  // them.
  return (
    <node name="heroAttributeView" width={1600} height={900}>
      <FillsParent />
      <HeroAttributeComp ref={view} {...parts} progressWidth={BAR.width} />
      <node ref={parts.nameLayout} name="name" x={-400} y={270} {...NAME}>
        {namePlace}
        <Sprite picture={asset('picture', 'kit/panel')} />
        <RareGlow ref={parts.rareIcon} {...NAME} />
        <node height={72}>
          <Layout kind="row" spacing={12} align="center" fit="width" />
          <node width={48} height={48}>
            <Sprite ref={parts.force} />
          </node>
          <Text ref={parts.heroName} size={36} color={colors.title} outline={2} />
        </node>
        <node ref={parts.notOwnNode} name="notOwn" active={false} y={-76} width={150} height={56}>
          <Sprite picture={asset('picture', 'battle/hero/icon_notown')} />
        </node>
      </node>
      <node ref={parts.rightNode} name="right" y={60}>
        <AtSide right={PANEL.width + 40} />
        {/* It hangs to the right of its holder, so that role creation's margin leaves the middle to the hero. */}
        <node name="panel" x={PANEL.width / 2} y={-100} {...PANEL}>
          <Sprite picture={asset('picture', 'kit/panel')} />
          <node y={-130} opacity={110} width={380} height={380}>
            <Sprite ref={parts.force2} />
          </node>
          <node ref={parts.numbersNode} name="numbers">
            <node y={296} height={44}>
              <Layout kind="row" spacing={56} fit="width" />
              <SignedValue label={parts.atkLabel} picture="kit/attackSign" />
              <SignedValue label={parts.hpLabel} picture="kit/healthSign" />
            </node>
          </node>
          <TopTabs ref={parts.tabGruop} x={-226} y={236} tabWidth={150} />
          <node ref={parts.attriInfoNode} name="attributes">
            {rows.map(([name, view, value, fill], i) => (
              <Row name={name} y={178 - 48 * i} view={view} value={value} fill={fill} />
            ))}
            <node y={44}>
              <Rule width={COLUMN + 24} />
            </node>
            <ScrollArea x={8} y={-146} width={COLUMN + 28} height={352}>
              <node width={COLUMN}>
                <RichText ref={parts.attriSpellLabel} size={20} lineHeight={32} maxWidth={COLUMN} color={colors.soft} />
                <LabelSizeChangeComponent isRichText addFontSize={2} />
              </node>
              <node ref={parts.spellContainer} name="spells" width={COLUMN}>
                <Layout kind="column" spacing={14} padding={{ top: 6 }} align="start" fit="height" />
              </node>
            </ScrollArea>
          </node>
          <HeroRefine ref={parts.refineView} active={false} y={-64} />
        </node>
      </node>
    </node>
  );
};
