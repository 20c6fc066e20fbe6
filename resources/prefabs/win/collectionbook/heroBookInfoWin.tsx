/*
 * Lays out the page of a single hero: his figure with a carousel below it in the middle, the
 * book's name and quest rewards at the left, and a plate with his name, attributes and spells at
 * the right. The window component receives refs to the changing parts, while captions, backdrop
 * and plate picture are fixed here. Control comes back through the carousel component, which the
 * window holds by ref, and through the header's back button.
 */
import { asset, call, Label, Layout, Node, type Ref, ref, ScrollView, Sprite } from '#engine';
import {
  AtSide,
  AttributePlate,
  Backdrop,
  Compose,
  colors,
  LoadedPicture,
  LoadedSkeleton,
  QuestStrip,
  RareGlow,
  Rule,
  ScrollArea,
  Text,
  WindowFrame,
  WindowHeader,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { ComposeViewComp } from '#src/ui/items/composeViewComp.ts';
import { QuestRewards } from '#src/ui/items/questRewards.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { HeroBookInfoWin } from '#src/windows/collection/books/heroBookInfoWin.ts';
import { HeroSlideComp } from '#src/windows/collection/slideComp.ts';

/**
 * Children of the plate are placed from its centre, so the usable height runs from 350 down to
 * -350. The scroll area at y -112 with height 440 ends at -332, just inside the lower edge; a
 * shorter plate would cut into the spells.
 */
const PLATE = { width: 470, height: 700 };
/**
 * Size of the name strip, used for both the box and the glow so that the glow fills it exactly.
 * The plate is 470 wide, so 410 leaves 30 at either side, the same width the rows and the rule
 * below keep to.
 */
const NAME = { width: 410, height: 62 };

export default () => {
  const win = ref(HeroBookInfoWin);
  // Spread onto the window component, so the keys must match its properties. The ScrollView ref is
  // made inline further down and is not among these: the window gets spellContainer, the node
  // inside the scroll area, and not the scroller itself.
  const parts = {
    bgSpine: ref(RuntimeSpine),
    plate: ref(Node),
    heroImg: ref(RuntimeImg),
    rareNode: ref(Node),
    heroName: ref(Label),
    forceIcon: ref(Sprite),
    force2Icon: ref(Sprite),
    spellContainer: ref(Node),
    strengthSp: ref(Sprite),
    speedSp: ref(Sprite),
    intellectSp: ref(Sprite),
    strengthLabel: ref(NumLabel),
    speedLabel: ref(NumLabel),
    intellectLabel: ref(NumLabel),
    atkLabel: ref(Label),
    hpLabel: ref(Label),
    bookName: ref(Label),
    composeComp: ref(ComposeViewComp),
    heroSlider: ref(HeroSlideComp),
    questRewards: ref(QuestRewards),
  };
  // Wraps the scaled plate in a box of fixed size, so that the row has a plain 92 x 48 cell to
  // arrange whatever the scale inside. Three cells and two gaps take 3 * 92 + 2 * 16 = 308 of the
  // row's 410.
  const attribute = (icon: Ref<Sprite>, digits: Ref<NumLabel>) => (
    <node width={92} height={48}>
      <AttributePlate icon={icon} digits={digits} scaleX={1.6} scaleY={1.6} />
    </node>
  );
  // Skeleton, force icon, hero picture, carousel and compose view share x -180, which moves the
  // hero off centre to make room for the plate; shift them together. spellContainer is anchored at
  // its top left and fits its height to its children, so added spells extend it downwards.
  return (
    <WindowFrame name="heroBookInfoWin" growth={0.04} content={<HeroBookInfoWin ref={win} {...parts} />}>
      <Backdrop picture="kit/nightSky" />
      <node name="panel">
        <LoadedSkeleton ref={parts.bgSpine} x={-180} />
        <node x={-180} y={90} width={300} height={300} opacity={40}>
          <Sprite ref={parts.force2Icon} />
        </node>
        <LoadedPicture ref={parts.heroImg} x={-180} y={40} width={540} height={679} />
        <node name="carousel" x={-180} y={-330} width={104} height={104}>
          <HeroSlideComp ref={parts.heroSlider} spacingx={22} />
        </node>
        <Compose ref={parts.composeComp} x={-180} y={-226} active={false} />
      </node>
      <node name="book" anchorX={0} width={240}>
        <AtSide left={40} top={112} />
        <Layout kind="column" spacing={18} align="start" fit="height" />
        <Text ref={parts.bookName} size={34} color={colors.title} outline={1.5} />
        <QuestStrip ref={parts.questRewards} isVertical space={30} />
      </node>
      <node ref={parts.plate} name="plate" {...PLATE}>
        <AtSide right={40} top={110} />
        <Sprite picture={asset('picture', 'kit/note')} />
        <node y={298} {...NAME}>
          <RareGlow ref={parts.rareNode} {...NAME} />
          <node height={NAME.height}>
            <Layout kind="row" spacing={14} align="center" fit="width" />
            <node width={44} height={44}>
              <Sprite ref={parts.forceIcon} />
            </node>
            <Text ref={parts.heroName} size={32} color={colors.title} outline={1.5} />
          </node>
        </node>
        <node y={240} width={410} height={48}>
          <Layout kind="row" spacing={16} align="center" />
          {attribute(parts.strengthSp, parts.strengthLabel)}
          {attribute(parts.speedSp, parts.speedLabel)}
          {attribute(parts.intellectSp, parts.intellectLabel)}
        </node>
        <node y={192} width={410} height={30}>
          <Layout kind="row" spacing={36} align="center" />
          <Text ref={parts.atkLabel} size={22} addFontSize={2} />
          <Text ref={parts.hpLabel} size={22} addFontSize={2} />
        </node>
        <node y={164}>
          <Rule width={410} />
        </node>
        <Text x={-205} y={136} anchorX={0} text={words_ch.spell} size={24} color={colors.title} addFontSize={2} />
        <ScrollArea
          ref={ref(ScrollView)}
          x={12}
          y={-112}
          width={412}
          height={440}
          layout={<Layout kind="column" spacing={12} align="start" fit="height" />}
        >
          <node ref={parts.spellContainer} width={380} anchorX={0} anchorY={1}>
            <Layout kind="column" spacing={16} align="start" fit="height" />
          </node>
        </ScrollArea>
      </node>
      <WindowHeader title={words_ch.heroBook_title} onBack={call(win, 'onClose')} />
    </WindowFrame>
  );
};
