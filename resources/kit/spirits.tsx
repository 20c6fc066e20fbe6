/*
 * Builds the views of hero spirits: the full card, the small head, an item got in exchange, a step
 * of a skill and the note that lists such steps. They follow one pattern: a function makes refs,
 * spreads them into a component as its fields, and hangs the same refs on the nodes below. The
 * component then fills pictures and texts, so a ref's key must match the component's field.
 */
import {
  type Attributes,
  asset,
  call,
  Label,
  Layout,
  Node,
  type NodeAttributes,
  type Ref,
  RichText,
  ref,
  Sprite,
  Widget,
} from '#engine';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ConverItemComp } from '#src/ui/spirits/converItemComp.ts';
import { HeroSpiritHeadItem } from '#src/ui/spirits/heroSpiritHeadItem.ts';
import { HeroSpiritItem } from '#src/ui/spirits/heroSpiritItem.ts';
import { HeroSpiritSkillsItem } from '#src/ui/spirits/heroSpiritSkillsItem.ts';
import { HeroSpiritSpellView } from '#src/ui/spirits/heroSpiritSpellView.ts';
import { SignButton } from './buttons.tsx';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';
import { LoadedPicture } from './loadedPicture.tsx';
import { ScrollList } from './scrollList.tsx';
import { Text } from './text.tsx';

/**
 * Shared by the card, its art, its border and its veil, which have to cover each other exactly.
 */
export const SPIRIT_SIZE = { width: 216, height: 338 };

export type SpiritViewProps = ElementProps & { ref?: Ref<HeroSpiritItem> };

/** A hero spirit with all its marks, 216 × 338; `spiritId` and `heroId` fill it. */
export function SpiritView({ ref: spirit, children, ...place }: SpiritViewProps) {
  // Two marks, `newIcon` and `statuIcon`, are held by their sprites alone, though the nodes round
  // them start inactive. Setting a picture isn't enough to show them; the sprite's node must be
  // switched on too.
  const parts = {
    selectedNode: ref(Node),
    heroSpirit: ref(RuntimeImg),
    skinQuilty: ref(Sprite),
    mask: ref(Node),
    nickName: ref(Label),
    level: ref(Label),
    newIcon: ref(Sprite),
    statuIcon: ref(Sprite),
    border: ref(Sprite),
    converItemLayout: ref(Node),
  };
  // Later nodes lie over earlier ones: the veil dims art and border but leaves the quality mark,
  // name and level bright. Another width or height in `place` changes only the outer node, since
  // the layers keep `SPIRIT_SIZE`. The selection frame is 20 larger both ways, so 10 show on each
  // side. The row `became` is as high as a `ConvertedItem`; three of these take 3 × 56 + 2 × 8 =
  // 184 of the card's 216.
  return (
    <node name="heroSpiritItem" {...SPIRIT_SIZE} {...place}>
      <HeroSpiritItem ref={spirit} {...parts} />
      <LoadedPicture ref={parts.heroSpirit} name="art" {...SPIRIT_SIZE} />
      <node {...SPIRIT_SIZE}>
        <Sprite ref={parts.border} />
      </node>
      <node ref={parts.mask} name="mask" active={false} {...SPIRIT_SIZE}>
        <Sprite picture={asset('picture', 'kit/veil')} />
      </node>
      <node x={-62} y={142} width={76} height={32}>
        <Sprite ref={parts.skinQuilty} />
      </node>
      <Text ref={parts.nickName} y={-102} size={27} color={colors.title} outline={2} />
      <Text ref={parts.level} y={-132} size={20} color={0xffffff} outline={1.5} />
      <node name="status" active={false} y={20}>
        <Sprite ref={parts.statuIcon} sizeMode="own" />
      </node>
      <node ref={parts.converItemLayout} name="became" y={-44} height={56}>
        <Layout kind="row" spacing={8} align="center" fit="width" />
      </node>
      <node ref={parts.selectedNode} name="selected" active={false} width={236} height={358}>
        <Sprite picture={asset('picture', 'kit/cardSelected')} />
      </node>
      <node name="new" active={false} anchorX={1} anchorY={1} x={106} y={167}>
        <Sprite ref={parts.newIcon} sizeMode="own" />
      </node>
      {children}
    </node>
  );
}

/** An item that a drawn spirit was turned into. */
export function ConvertedItem() {
  const parts = { icon: ref(RuntimeImg), count: ref(Label) };
  // The count is anchored at the right edge, 28 being half of 56, so a longer number grows to the
  // left over the icon.
  return (
    <node name="converitem" width={56} height={56}>
      <ConverItemComp {...parts} />
      <LoadedPicture ref={parts.icon} width={52} height={52} />
      <Text ref={parts.count} anchorX={1} x={28} y={-18} size={18} color={0xffffff} outline={2} />
    </node>
  );
}

/**
 * Picked from the component's own attributes, so the types here follow it when they change there.
 */
export type SpiritHeadProps = ElementProps &
  Pick<Attributes<HeroSpiritHeadItem>, 'ref' | 'statuVisible' | 'enableActive'>;

/** The head of an owned spirit, 104 wide and high; `spiritId` fills it. */
export function SpiritHead({ ref: spirit, statuVisible, enableActive, children, ...place }: SpiritHeadProps) {
  const parts = { head: ref(RuntimeImg), qualityIcon: ref(Sprite), statu: ref(Sprite) };
  // The head is 94 wide inside 104, which leaves 5 on each side for the quality frame that is
  // drawn over it. The status mark starts inactive, and only its sprite has a ref.
  return (
    <node name="heroSpiritHead" width={104} height={104} {...place}>
      <HeroSpiritHeadItem ref={spirit} {...parts} statuVisible={statuVisible} enableActive={enableActive} />
      <LoadedPicture ref={parts.head} width={94} height={94} />
      <node width={104} height={104}>
        <Sprite ref={parts.qualityIcon} />
      </node>
      <node scaleX={0.8} scaleY={0.8} active={false}>
        <Sprite ref={parts.statu} sizeMode="own" />
      </node>
      {children}
    </node>
  );
}

/**
 * The note reckons its own width from this, so a change here widens both.
 */
export const SKILL_WIDTH = 480;

/** One step of a spirit's skill, 480 wide; its height follows the description. */
export function SpiritSkill({
  ref: skill = ref(HeroSpiritSkillsItem),
  ...place
}: NodeAttributes & { ref?: Ref<HeroSpiritSkillsItem> }) {
  // `skill` has a default ref because the preview button calls `onPreview` through it, even when
  // the caller passes none.
  const parts = {
    lbSkillTitle: ref(RichText),
    lbUnLockCondition: ref(RichText),
    lbSkillDesc: ref(RichText),
    preview: ref(Node),
  };
  // Common to title and description: both start at the upper left, at -240 for a width of 480, and
  // grow right and down.
  const text = { width: SKILL_WIDTH, anchorX: 0, anchorY: 1, x: -SKILL_WIDTH / 2 };
  // The description begins at -36, 2 below the title's 34. `preview` stays hidden until it is
  // switched on; its button reaches from 198 to 238 and so ends just inside the right edge at 240.
  return (
    <node name="heroSpiritSkillsItem" width={SKILL_WIDTH} height={76} anchorY={1} {...place}>
      <HeroSpiritSkillsItem ref={skill} {...parts} />
      <node name="title" {...text} height={34}>
        <Layout kind="row" spacing={8} align="center" fit="width" />
        <node>
          <RichText ref={parts.lbSkillTitle} size={22} color={colors.title} pictures="lobby/ui" />
        </node>
        <node>
          <RichText ref={parts.lbUnLockCondition} size={20} color={colors.quiet} pictures="lobby/ui" />
        </node>
      </node>
      <node name="desc" {...text} y={-36}>
        <RichText
          ref={parts.lbSkillDesc}
          size={20}
          lineHeight={30}
          maxWidth={SKILL_WIDTH}
          color={colors.soft}
          pictures="lobby/ui"
        />
        <LabelSizeChangeComponent isRichText addFontSize={2} />
      </node>
      <node ref={parts.preview} name="preview" active={false} x={SKILL_WIDTH / 2 - 22} y={-21}>
        <SignButton picture="kit/collection/look" width={40} height={40} onClick={call(skill, 'onPreview')} />
      </node>
    </node>
  );
}

/** What the note has round its list, whose bar stands in the right margin. */
const NOTE = { side: 32, head: 66, foot: 18 };

/** A note that lists steps of skills under a title. It hangs down from its place, as high as its list. */
export function SpiritSkillNote({ ref: view, ...place }: NodeAttributes & { ref?: Ref<HeroSpiritSpellView> }) {
  const parts = { ctrl: ref(ListViewCtrl), title: ref(Label) };
  const { side, head, foot } = NOTE;
  // The note is 480 + 2 × 32 = 544 wide. The list keeps 32 free on the left but only 8 on the
  // right, so it has 504, and without the 24 for its bar the entries get exactly 480.
  // `frameHeight` is 66 + 18 = 84, the part of the height that isn't list; at the first height of
  // 400 the list has 316. Changing a margin in `NOTE` or the 8 breaks this sum.
  return (
    <node name="skillNote" active={false} anchorY={1} width={SKILL_WIDTH + 2 * side} height={400} {...place}>
      <Sprite picture={asset('picture', 'kit/note')} />
      <HeroSpiritSpellView ref={view} {...parts} frameHeight={head + foot} />
      <node>
        <Widget top={38} />
        <Text ref={parts.title} size={24} color={colors.title} />
      </node>
      <ScrollList ref={parts.ctrl} list={{ spacingy: 24, column: 1 }}>
        <Widget left={side} right={8} top={head} bottom={foot} />
      </ScrollList>
    </node>
  );
}
