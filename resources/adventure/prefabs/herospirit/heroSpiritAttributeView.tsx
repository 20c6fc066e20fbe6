/*
 * Builds the attribute side of a spirit's screen: a panel with level and experience, a list of
 * skills and the items to feed, and beside it a note on a skill's steps. The work is split:
 * SpiritLevelView and SpiritConsumables each get the refs of their own section, while
 * HeroSpiritAttributeComp holds both views, the list and the note. Clicks on the use buttons go to
 * HeroSpiritAttributeComp, not to the section they are drawn in.
 */
import { asset, call, Label, Layout, Node, ProgressBar, type Ref, ref, Sprite } from '#engine';
import {
  AtSide,
  colors,
  FillsParent,
  LoadedSkeleton,
  Meter,
  PlainButton,
  PrimaryButton,
  Rule,
  ScrollList,
  SKILL_WIDTH,
  SpiritSkillNote,
  Text,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { HeroSpiritSpellView } from '#src/ui/spirits/heroSpiritSpellView.ts';
import { HeroSpiritAttributeComp } from '#src/windows/adventure/spirits/heroSpiritAttributeComp.ts';
import { SpiritConsumables } from '#src/windows/adventure/spirits/spiritConsumables.ts';
import { SpiritLevelView } from '#src/windows/adventure/spirits/spiritLevelView.ts';

/**
 * The width also places the note: its right margin is 570 + 44 = 614, while the panel's left edge
 * is 36 + 570 = 606 from the right, which leaves a gap of 8.
 */
const PANEL = { width: 570, height: 788 };
/**
 * Common width of the rule, the experience bar and the level line, 30 short of the panel on either
 * side.
 */
const LINE = 510;

/**
 * The top section. Each of the two light effects sits in the same node as what it belongs to, the
 * level number or the bar, so it moves along when that node is moved.
 */
function Level({ ref: view }: { ref: Ref<SpiritLevelView> }) {
  const parts = {
    curLevel: ref(NumLabel),
    maxLevel: ref(Label),
    expLevel: ref(Label),
    expBar: ref(ProgressBar),
    levelSpine: ref(RuntimeSpine),
    expSpine: ref(RuntimeSpine),
  };
  // The level number starts at -255 + 22 = -233 and the experience text ends at 255, flush with
  // the bar's right end.
  return (
    <node name="level" y={330}>
      <SpiritLevelView ref={view} {...parts} />
      <node x={-LINE / 2 + 22} anchorX={0}>
        <NumLabel ref={parts.curLevel} />
        <LoadedSkeleton ref={parts.levelSpine} name="risen" />
      </node>
      <Text ref={parts.maxLevel} anchorX={0} y={-8} size={26} color={colors.soft} />
      <Text ref={parts.expLevel} anchorX={1} x={LINE / 2} y={-8} size={24} color={colors.title} />
      <node y={-46}>
        <Meter ref={parts.expBar} color={colors.exp} width={LINE} height={16} />
        <LoadedSkeleton ref={parts.expSpine} name="fed" />
      </node>
    </node>
  );
}

/**
 * Takes `comp` besides its own ref because the buttons' handlers are methods of
 * HeroSpiritAttributeComp, while the refs to those buttons go to SpiritConsumables.
 */
function Consumables({ ref: view, comp }: { ref: Ref<SpiritConsumables>; comp: Ref<HeroSpiritAttributeComp> }) {
  const parts = {
    itemLayout: ref(Node),
    itemTips: ref(Label),
    btnUserBtn: ref(CommonBtn),
    btnUserAllBtn: ref(CommonBtn),
  };
  // The item row is scaled to 0.82, which makes it about 97 high instead of 118 and leaves room
  // for the tip above and the buttons below. The second button's label is empty here and is
  // reached through its ref.
  return (
    <node name="consumables" y={-250}>
      <SpiritConsumables ref={view} {...parts} />
      <Text ref={parts.itemTips} y={92} size={20} color={colors.soft} />
      <node ref={parts.itemLayout} y={18} height={118} scaleX={0.82} scaleY={0.82}>
        <Layout kind="row" spacing={30} fit="width" />
      </node>
      <node y={-88} height={66}>
        <Layout kind="row" spacing={24} fit="width" />
        <PlainButton
          ref={parts.btnUserBtn}
          name="useOne"
          label={words_ch.use}
          onClick={call(comp, 'onClickUserItem')}
        />
        <PrimaryButton ref={parts.btnUserAllBtn} name="useAll" label="" onClick={call(comp, 'onClickUserAllItem')} />
      </node>
    </node>
  );
}

/** For a whole screen with the spirit's picture behind it. */
export default () => {
  const comp = ref(HeroSpiritAttributeComp);
  const parts = {
    levelView: ref(SpiritLevelView),
    consumeView: ref(SpiritConsumables),
    notOwn: ref(Node),
    listCtrl: ref(ListViewCtrl),
    skiIlUpgradeView: ref(HeroSpiritSpellView),
  };
  // The consumables and the `notOwn` mark share the place at -250. The mark starts hidden, so
  // whoever shows it has to hide the consumables, or the two overlap.
  return (
    <node name="heroSpiritAttributeView" width={1600} height={900}>
      <FillsParent />
      <HeroSpiritAttributeComp ref={comp} {...parts} />
      <node name="panel" {...PANEL}>
        <AtSide right={36} top={94} />
        <Sprite picture={asset('picture', 'kit/panel')} />
        <ScrollList
          ref={parts.listCtrl}
          x={12}
          y={62}
          width={SKILL_WIDTH + 24}
          height={376}
          list={{ spacingy: 12, column: 1 }}
        />
        <node y={-134}>
          <Rule width={LINE} />
        </node>
        <Consumables ref={parts.consumeView} comp={comp} />
        <node ref={parts.notOwn} name="notOwn" active={false} y={-250}>
          <Sprite picture={asset('picture', 'battle/hero/icon_notown')} sizeMode="own" />
        </node>
        {/* In front, for the light that flies to it. */}
        <Level ref={parts.levelView} />
      </node>
      <node name="steps" width={SKILL_WIDTH + 64} height={0}>
        <AtSide right={PANEL.width + 44} top={110} />
        <SpiritSkillNote ref={parts.skiIlUpgradeView} />
      </node>
    </node>
  );
};
