/*
 * Builds the large cards for heroes and skins, plus smaller pieces used on or beside them.
 * HeroView and SkinView work alike: they make a fresh set of refs, give it to the component of the
 * card and place the same refs on pictures, labels and marks. The component then fills the card
 * and switches the marks, many of which start inactive. What both cards share comes from
 * `topRefs`, drawn in two layers: NotOwn just over the art, and Top over the numbers and marks.
 */
import { type Attributes, asset, call, Label, Layout, Node, type NodeAttributes, type Ref, ref, Sprite } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { CountdownLabel } from '#src/ui/heroes/countdownLabel.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { HeroSkinComp } from '#src/ui/heroes/heroSkinComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { SmallButton } from './buttons.tsx';
import { colors } from './colors.ts';
import type { ElementProps } from './element.ts';
import { LoadedPicture } from './loadedPicture.tsx';
import { Text } from './text.tsx';

/**
 * Art, veils and outer node share this size, and RareGlow is stretched to it: 191 / 118 ≈ 1.62
 * across and 266 / 118 ≈ 2.25 up.
 */
export const HERO_SIZE = { width: 191, height: 266 };
/** The side of the square that the glow of rare things lies round. */
const GLOW = 118;

/** Holds the glow of rare things, stretched to lie round a box. */
export const RareGlow = (props: { ref: Ref<Node>; width: number; height: number }) => (
  <node
    ref={props.ref}
    name="rare"
    active={false}
    opacity={190}
    scaleX={props.width / GLOW}
    scaleY={props.height / GLOW}
  />
);

/**
 * Two refs, as the sign and the number are set apart from each other: `icon` is the sprite on the
 * plate itself, `digits` the number moved 11 to the right of its middle.
 */
type AttributePlateProps = NodeAttributes & { icon: Ref<Sprite>; digits: Ref<NumLabel> };

/** One of a hero's three attributes, 54 × 29; `ViewUtil.updateAttriView` gives it its sign. */
export const AttributePlate = ({ icon, digits, ...place }: AttributePlateProps) => (
  <node width={54} height={29} {...place}>
    <Sprite ref={icon} />
    <node x={11}>
      <NumLabel ref={digits} />
    </node>
  </node>
);

/** How long something is still the player's. */
export function Countdown({ ref: countdown, ...place }: NodeAttributes & { ref?: Ref<CountdownLabel> }) {
  // Stays inside: callers get the CountdownLabel component, and that component gets this label to
  // write to.
  const label = ref(Label);
  // `place` comes after the defaults, which lets SkinView hide the badge at first with
  // `active={false}`.
  return (
    <node name="countdownLabel" width={96} height={26} {...place}>
      <Sprite picture={asset('picture', 'kit/cardBadge')} />
      <CountdownLabel ref={countdown} countdownLabel={label} />
      <Text ref={label} size={17} color={colors.gain} />
    </node>
  );
}

/**
 * `ref` reaches the node and `sprite` the picture on it. A mark with a fixed picture can do with
 * the node; one without `picture` starts with an empty sprite, so it needs `sprite` for its image
 * to be set later.
 */
type MarkProps = NodeAttributes & { ref?: Ref<Node>; sprite?: Ref<Sprite>; picture?: string };

/** Hidden until the view shows it, and as large as its picture. */
const Mark = ({ sprite, picture, ...place }: MarkProps) => (
  <node active={false} {...place}>
    <Sprite ref={sprite} picture={picture ? asset('picture', picture) : undefined} sizeMode="own" />
  </node>
);

/**
 * Covers the whole card and starts hidden. `node` is spread last and carries the ref, so the view
 * can switch the veil together with what lies in it, as with the mark inside NotOwn.
 */
const Veil = ({ children, ...node }: ElementProps & { ref: Ref<Node> }) => (
  <node active={false} {...HERO_SIZE} {...node}>
    <Sprite picture={asset('picture', 'kit/veil')} />
    {children}
  </node>
);

/**
 * Sits in the upper left corner: 40 square at (-69, 107), it reaches to -89 and 127, about 6
 * inside the card's edges at -95.5 and 133.
 */
const Emblem = ({ sprite }: { sprite: Ref<Sprite> }) => (
  <node name="force" x={-69} y={107} width={40} height={40}>
    <Sprite picture={asset('picture', 'kit/level')} />
    <node width={28} height={28}>
      <Sprite ref={sprite} />
    </node>
  </node>
);

/**
 * At x ±71 the 52 wide badge reaches 97 from the middle, 1.5 past the card's edge. A parent that
 * clips exactly at 191 would cut it.
 */
const Value = ({ digits, picture, x }: { digits: Ref<NumLabel>; picture: string; x: number }) => (
  <node x={x} y={-47} width={52} height={52}>
    <Sprite picture={asset('picture', picture)} />
    <node>
      <NumLabel ref={digits} />
    </node>
  </node>
);

/** The marks that heroes and skins share. */
const topRefs = () => ({
  notOwnNode: ref(Node),
  newGetMask: ref(Node),
  newIcon: ref(Sprite),
  selectedBorder: ref(Node),
});
/** Right above the art: name and numbers can be read all the same. */
const NotOwn = ({ refs }: { refs: ReturnType<typeof topRefs> }) => (
  <Veil ref={refs.notOwnNode} name="notOwn">
    <Mark active picture="battle/hero/icon_notown" y={24} />
  </Veil>
);
/** In front of all else. */
const Top = ({ refs }: { refs: ReturnType<typeof topRefs> }) => (
  <>
    <Veil ref={refs.newGetMask} name="hadAlready" />
    <node ref={refs.selectedBorder} name="selected" active={false} width={211} height={286}>
      <Sprite picture={asset('picture', 'kit/cardSelected')} />
    </node>
    <Mark sprite={refs.newIcon} name="new" anchorX={1} anchorY={1} x={93} y={131} />
  </>
);

/**
 * `flags` are further attributes for HeroItemComp, whereas the remaining props go to the node.
 * They are spread last, so a flag with the name of a part would replace that part's ref.
 */
export type HeroViewProps = ElementProps & { ref?: Ref<HeroItemComp>; flags?: Attributes<HeroItemComp> };

/** A hero with its numbers and all its marks, 191 × 266; `heroId` fills it. */
export function HeroView({ ref: hero, flags, children, ...place }: HeroViewProps) {
  // Made anew for each card and used three times: by the component, by NotOwn and by Top. NotOwn
  // and Top must get the same object as the component, or the marks would not answer to it.
  const top = topRefs();
  // The keys are the attribute names of HeroItemComp. The kind of ref is not always what the name
  // suggests: `recommendNode` and `preNode` hold a Sprite, `rareIcon` a Node.
  const parts = {
    img: ref(RuntimeImg),
    rareIcon: ref(Node),
    hero_name: ref(Label),
    force: ref(Sprite),
    hpLabel: ref(NumLabel),
    attLabel: ref(NumLabel),
    attriNode: ref(Node),
    strengthLabel: ref(NumLabel),
    speedLabel: ref(NumLabel),
    intellectLabel: ref(NumLabel),
    strengthbg: ref(Sprite),
    speedBg: ref(Sprite),
    intellectBg: ref(Sprite),
    mask: ref(Sprite),
    usedIcon: ref(Sprite),
    recommendNode: ref(Sprite),
    preNode: ref(Sprite),
    heroAliveState: ref(Sprite),
    zslNode: ref(Node),
  };
  // The order is the order of drawing. The veil of NotOwn comes before name, badges and
  // attributes, so these stay clear when it shows; the veil in Top comes after them and dims them
  // too. `children` follow Top, so what a caller adds lies in front of everything. The three
  // plates, 54 wide and 56 apart, span 166 of the 191.
  return (
    <node name="heroItem" {...HERO_SIZE} {...place}>
      <HeroItemComp ref={hero} {...parts} {...top} {...flags} />
      <LoadedPicture ref={parts.img} name="art" {...HERO_SIZE} />
      <RareGlow ref={parts.rareIcon} {...HERO_SIZE} />
      <NotOwn refs={top} />
      <Text ref={parts.hero_name} y={-81} size={23} color={colors.title} outline={1.5} />
      <Emblem sprite={parts.force} />
      <Value digits={parts.attLabel} picture="kit/attack" x={-71} />
      <Value digits={parts.hpLabel} picture="kit/health" x={71} />
      <node ref={parts.attriNode} name="attributes" y={-110}>
        <AttributePlate icon={parts.strengthbg} digits={parts.strengthLabel} x={-56} />
        <AttributePlate icon={parts.speedBg} digits={parts.speedLabel} />
        <AttributePlate icon={parts.intellectBg} digits={parts.intellectLabel} x={56} />
      </node>
      <Mark sprite={parts.mask} name="mask" />
      <Mark ref={parts.zslNode} name="token" picture="kit/heroFree" y={-8} />
      <Mark sprite={parts.recommendNode} name="recommend" picture="battle/select2v2/recommend" y={72} />
      <Mark sprite={parts.preNode} name="preSelected" picture="battle/select2v2/preselect" y={24} />
      <Mark sprite={parts.usedIcon} name="used" y={24} />
      <Mark sprite={parts.heroAliveState} name="aliveState" y={24} />
      <Top refs={top} />
      {children}
    </node>
  );
}

/** A hero's skin with all its marks, 191 × 266; `skinId` fills it. */
export function SkinView({ ref: skin = ref(HeroSkinComp), ...place }: NodeAttributes & { ref?: Ref<HeroSkinComp> }) {
  // The default in the parameter gives each view its own component ref, which the get-way button
  // needs for its call even when the caller passes none.
  const top = topRefs();
  // `countdownLabel` is a CountdownLabel component here, not a Label. Countdown itself takes an
  // attribute of the same name that is the Label.
  const parts = {
    runtimeImg: ref(RuntimeImg),
    skin_name: ref(Label),
    forceIcon: ref(Sprite),
    qualityIcon: ref(Sprite),
    isUsing: ref(Node),
    getWayNode: ref(Node),
    countdownLabel: ref(CountdownLabel),
  };
  // The get-way button comes after Top, so neither the veil nor the selection frame covers it. In
  // the foot, name and quality sign take 26 + 2 + 27 = 55 in height and centre on y -95, which
  // keeps them inside the lower edge at -133.
  return (
    <node name="heroSkin" {...HERO_SIZE} {...place}>
      <HeroSkinComp ref={skin} {...parts} {...top} />
      <LoadedPicture ref={parts.runtimeImg} name="art" {...HERO_SIZE} />
      <NotOwn refs={top} />
      <Emblem sprite={parts.forceIcon} />
      <node name="foot" y={-95}>
        <Layout kind="column" spacing={2} align="center" fit="height" />
        <Text ref={parts.skin_name} height={26} size={18} color={colors.title} outline={1.3} />
        <node width={64} height={27}>
          <Sprite ref={parts.qualityIcon} />
        </node>
      </node>
      <Mark ref={parts.isUsing} name="using" picture="battle/hero/bg_shioyngzhong" y={-8} />
      <Countdown ref={parts.countdownLabel} active={false} y={-50} />
      <Top refs={top} />
      <node ref={parts.getWayNode} active={false} y={-32}>
        <SmallButton label={words_ch.title_howtoget} onClick={call(skin, 'onClickGetWay')} />
      </node>
    </node>
  );
}

/** A hero's attack or health in words, behind its sign. */
export const SignedValue = ({ label, picture }: { label: Ref<Label>; picture: string }) => (
  <node height={44}>
    <Layout kind="row" spacing={4} align="center" fit="width" />
    <node width={40} height={40}>
      <Sprite picture={asset('picture', picture)} />
    </node>
    <Text ref={label} size={24} />
  </node>
);
