/*
 * Builds the node tree of one hero card in a battle and wires its pieces to HeroCardComp. Each
 * card gets a fresh set of refs: the component receives them as attributes, and the nodes, labels
 * and sprites further down fill the same refs, so a piece is reached by its ref and not by its
 * name. Small helpers draw the repeated shapes, such as a picture with digits or a card back with
 * a count. The isBoss flag swaps the border picture, the health badge and the card counter, and
 * withholds four refs from the component.
 */
import {
  asset,
  Button,
  call,
  FingerReach,
  Label,
  Layout,
  Node,
  type NodeAttributes,
  type Ref,
  ref,
  Skeleton,
  Sprite,
} from '#engine';
import { colors, Effect, HERO_SIZE, LoadedPicture, Text } from '#kit';
import { CardCountArea } from '#src/battle/views/cards/cardCountArea.ts';
import { HeroCardComp } from '#src/battle/views/hero/heroCardComp.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import type { ElementProps } from '../../kit/element.ts';

const scaled = (scale: number) => ({ scaleX: scale, scaleY: scale });
const square = (side: number) => ({ width: side, height: side });

/** The card sets the scale of the digits' own node, and lets it pop. */
const Digits = ({ digits, scale, x }: { digits: Ref<NumLabel>; scale: number; x?: number }) => (
  <node x={x} {...scaled(scale)}>
    <node>
      <NumLabel ref={digits} />
    </node>
  </node>
);

/**
 * The ref is required here because it travels with the remaining attributes through the spread and
 * ends on the outermost node of the shape, while digits goes to the NumLabel inside.
 */
type NumberProps = NodeAttributes & { ref: Ref<Node>; digits: Ref<NumLabel>; picture: string };

/**
 * Picture and digits both follow size: the digits' scale is size / 46, so the attack badge of 60
 * gets about 1.30 and the health badge of 76 about 1.65. The other attributes come after the
 * square, so a width passed by a caller would change the outer node but not the picture's node.
 */
const Value = ({ digits, picture, size, ...place }: NumberProps & { size: number }) => (
  <node {...square(size)} {...place}>
    {/* A child, so that a weapon's light can lie behind it. */}
    <node {...square(size)}>
      <Sprite picture={asset('picture', picture)} />
    </node>
    <Digits digits={digits} scale={size / 46} />
  </node>
);

/**
 * The defaults stand before the spread, so a caller's own place wins. The three uses share y -112
 * and differ in x: -61, none and 61, which leaves one unit between plates 60 wide.
 */
const Attribute = ({ digits, picture, ...place }: NumberProps) => (
  <node y={-112} width={60} height={34} {...place}>
    <Sprite picture={asset('picture', `battle/hero/${picture}`)} />
    <Digits digits={digits} scale={1.35} x={13} />
  </node>
);

/**
 * Two refs lead into a frame: the one among the node's attributes switches the whole frame on and
 * off, the other reaches the skeleton inside it. It starts inactive unless the caller passes its
 * own value.
 */
const Frame = ({ skeleton, ...node }: NodeAttributes & { ref: Ref<Node>; skeleton: Ref<Skeleton> }) => (
  <node active={false} {...node}>
    <Skeleton ref={skeleton} data={asset('skeleton', 'resruntime/animate/battle/hero_frame/hero_frame')} />
  </node>
);

/**
 * The back number ends the picture's path, so 1 takes card_0_1 and 2 takes card_0_2. Both counters
 * pair 1 with the pub label and 2 with the build label.
 */
const Count = ({ label, back, y }: { label: Ref<Label>; back: number; y: number }) => (
  <node y={y}>
    <node x={-17} width={18} height={25}>
      <Sprite picture={asset('picture', `base/card/card_0_${back}`)} />
    </node>
    <Text ref={label} x={12} text="0" size={27} color={0xffffff} />
  </node>
);

/**
 * Props stay whole because a destructured ref would hide the imported ref function, which the body
 * calls. The prop shape matches PileCount, so the card can put either one in the same place.
 */
function HandCounts(props: { ref: Ref<Node>; pub: Ref<Label>; build: Ref<Label> }) {
  // CardCountArea and the small Sprite at the left must share this one ref, or the component could
  // not reach that picture.
  const icon = ref(Sprite);
  return (
    <node ref={props.ref} name="cardCountArea" x={78} y={100} width={66} height={66}>
      <CardCountArea icon={icon} />
      <Sprite picture={asset('picture', 'battle/hero/hand_counts')} />
      <Count label={props.pub} back={1} y={15} />
      <Count label={props.build} back={2} y={-15} />
      <node x={-50} y={14} {...square(34)}>
        <Sprite ref={icon} />
      </node>
    </node>
  );
}

/** In place of his hand, the badge of a boss counts his pile and shows what is in it. */
function PileCount(props: { ref: Ref<Node>; pub: Ref<Label>; build: Ref<Label> }) {
  // The area ref is there for the button, whose click calls showBossInfoWin on this very
  // CardCountArea.
  const [area, icon] = [ref(CardCountArea), ref(Sprite)];
  // Only the build count starts in view. The icon and the pub count sit in an inactive node, which
  // still gives their refs something to point at; without that node both would stay empty.
  return (
    <node ref={props.ref} name="cardCountArea" x={74} y={112} width={74} height={42}>
      <CardCountArea ref={area} icon={icon} />
      <Sprite picture={asset('picture', 'battle/hero/pile_count')} />
      <FingerReach />
      <Button clicks={call(area, 'showBossInfoWin')} />
      <Count label={props.build} back={2} y={0} />
      <node active={false}>
        <Sprite ref={icon} />
        <Count label={props.pub} back={1} y={0} />
      </node>
    </node>
  );
}

/**
 * Has the place and size of the ordinary health badge, 76 square at x -84, y 66, but shows a
 * picture instead of digits and fills no ref, so hpLabel and hpBg have nothing to point at on a
 * boss.
 */
const EndlessHealth = () => (
  <node name="hp" x={-84} y={66} {...square(76)}>
    <Sprite picture={asset('picture', 'kit/health')} />
    <node {...square(46)}>
      <Sprite picture={asset('picture', 'battle/hero/endless')} />
    </node>
  </node>
);

/** A boss neither loses life nor dies, and no player stands behind him. */
const NOT_ON_A_BOSS = { hpLabel: undefined, hpBg: undefined, splitNode: undefined, borderNode: undefined };

/**
 * The keys are attribute names of HeroCardComp, since the whole object is spread into it, so a key
 * can be renamed only together with the component. It is a function and not a constant because one
 * shared object would make several cards fill the same refs.
 */
const partRefs = () => ({
  img: ref(RuntimeImg),
  forceSp: ref(Sprite),
  hero_name: ref(Label),
  sideSp: ref(Sprite),
  hpLabel: ref(NumLabel),
  attLabel: ref(NumLabel),
  hpBg: ref(Node),
  attBg: ref(Node),
  secAttriNode: ref(Node),
  strengthLabel: ref(NumLabel),
  speedLabel: ref(NumLabel),
  intellectLabel: ref(NumLabel),
  strengthNode: ref(Node),
  speedNode: ref(Node),
  intellectNode: ref(Node),
  actioningNode: ref(Node),
  actionSkel: ref(Skeleton),
  selectableNode: ref(Node),
  selectedNode: ref(Node),
  selectSkel: ref(Skeleton),
  cardCountArea: ref(Node),
  pubCardLabel: ref(Label),
  buildCardLabel: ref(Label),
  shieldNode: ref(Node),
  borderNode: ref(Node),
  effectNode: ref(Node),
  otherUINode: ref(Node),
  splitNode: ref(Node),
  comboLabel: ref(Label),
  seatSp: ref(Sprite),
  playerStateIcon: ref(Sprite),
  defeatedNode: ref(Node),
  nicknameLabel: ref(Label),
  figureNode: ref(Node),
});

/** A hero in a battle. Effects come in among the first five children, so that the numbers stay in front of them. */
export default ({
  ref: card = ref(HeroCardComp),
  isBoss = false,
  children,
  ...place
}: ElementProps & { ref?: Ref<HeroCardComp>; isBoss?: boolean } = {}) => {
  // The figure's button calls clickFigure through card, so that ref has a default and exists even
  // when the caller passes none.
  const parts = partRefs();
  const Counts = isBoss ? PileCount : HandCounts;
  // NOT_ON_A_BOSS must be spread after parts, so that its undefined values overwrite four of the
  // refs; when isBoss is false, that spread adds nothing. The border and split nodes are still
  // built for a boss, but the component is not given them. The caller's children come last and so
  // lie in front of the card's own pieces.
  return (
    <node name="hero" {...HERO_SIZE} {...place}>
      <HeroCardComp ref={card} {...parts} {...(isBoss && NOT_ON_A_BOSS)} />
      <LoadedPicture ref={parts.img} name="art" {...HERO_SIZE} />
      <node ref={parts.borderNode} name="border" width={200} height={275}>
        <Sprite picture={isBoss ? asset('picture', 'battle/hero/boss_border') : undefined} />
        <RuntimeImg />
      </node>
      <Frame ref={parts.actioningNode} name="acting" skeleton={parts.actionSkel} />
      <Frame ref={parts.selectedNode} name="selected" opacity={90} skeleton={parts.selectSkel} />
      <node ref={parts.selectableNode} name="selectable" active={false}>
        <Effect skeleton="battle/select/selectable" loop />
      </node>
      <node ref={parts.effectNode} name="effects" />

      <node name="side" y={-79} width={180} height={30}>
        <Sprite ref={parts.sideSp} />
      </node>
      <Text ref={parts.hero_name} y={-79} size={24} color={colors.title} outline={2} />
      <node name="force" x={-72} y={114} {...square(38)}>
        <Sprite picture={asset('picture', 'kit/level')} />
        <node {...square(27)}>
          <Sprite ref={parts.forceSp} />
        </node>
      </node>
      <node ref={parts.secAttriNode} name="attributes">
        <Attribute ref={parts.strengthNode} digits={parts.strengthLabel} picture="stength" x={-61} />
        <Attribute ref={parts.speedNode} digits={parts.speedLabel} picture="speed" />
        <Attribute ref={parts.intellectNode} digits={parts.intellectLabel} picture="intellect" x={61} />
      </node>
      <node name="seat" active={false} x={80} y={-46} {...square(28)}>
        <Sprite ref={parts.seatSp} />
      </node>
      <Value ref={parts.attBg} name="attack" digits={parts.attLabel} picture="kit/attack" size={60} x={-84} y={-44} />
      {isBoss ? (
        <EndlessHealth />
      ) : (
        <Value ref={parts.hpBg} name="hp" digits={parts.hpLabel} picture="kit/health" size={76} x={-84} y={66} />
      )}
      <Counts ref={parts.cardCountArea} pub={parts.pubCardLabel} build={parts.buildCardLabel} />
      <node ref={parts.shieldNode} name="shields" x={84} y={62} anchorY={1}>
        <Layout kind="column" spacing={2} fit="height" />
      </node>
      <node name="playerState" y={54} {...scaled(1.4)} {...square(48)}>
        <Sprite ref={parts.playerStateIcon} />
      </node>
      <node ref={parts.figureNode} name="figure" active={false} x={-75} y={120} {...scaled(1.15)} {...square(48)}>
        <FingerReach />
        <Button clicks={call(card, 'clickFigure')} />
      </node>
      <Text ref={parts.comboLabel} active={false} x={6} y={-38} size={32} color={colors.value} outline={3} />
      <node ref={parts.defeatedNode} name="defeated" active={false} y={-4} width={150} height={56}>
        <Sprite picture={asset('picture', 'battle/hero/icon_defeated')} />
      </node>
      <Text ref={parts.nicknameLabel} active={false} y={-182} widest={230} size={24} outline={1.5} />
      <node ref={parts.splitNode} name="split" />
      <node ref={parts.otherUINode} name="otherUI" active={false} />
      {children}
    </node>
  );
};
