/*
 * Shows a newly won card, either a hero on a full-screen page or a building in a panel. Both start
 * inactive, and NewGetWin holds the refs to them. The hero page has its own component,
 * HeroCardNewInfo, with refs to all that changes with the hero. One entrance clip on the panel
 * moves parts of both kinds, addressing nodes by their path of names, so renaming or moving such a
 * node means changing the clip as well.
 */
import { Animation, asset, type Clip, Label, Layout, Node, type Ref, ref, Skeleton, Sprite, Widget } from '#engine';
import {
  AttributePlate,
  Backdrop,
  colors,
  Effect,
  FillsParent,
  NewCardPanel,
  RareGlow,
  Rule,
  SignedValue,
  Text,
  TouchNote,
  WindowFrame,
} from '#kit';
import { BuildCardNewInfo } from '#src/ui/cards/buildCardNewInfo.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { HeroCardNewInfo } from '#src/windows/reward/heroCardNewInfo.ts';
import { NewGetWin } from '#src/windows/reward/newGetWin.ts';
import { Cover } from '../../kit/backdrop.tsx';

/**
 * The column starts 190 into the mask, which is 613 wide, so 69 remain free at the right.
 */
const COLUMN = 354;
/**
 * The hero's picture hangs on the right edge of the screen, so half of this, 1000, is the distance
 * from that edge to the picture's middle. The line of speech uses it to stay under the picture on
 * any screen width. On a screen 1600 wide that is 200 left of the centre.
 */
const PICTURE_WIDTH = 2000;
/**
 * Given to both the quality icon's node and the glow, so that they cover each other.
 */
const TAG = { width: 106, height: 44 };
/**
 * Scales the attribute plates. Their row sets countScale, so that it reckons with the enlarged
 * width when it spaces them.
 */
const LARGER = { scaleX: 1.5, scaleY: 1.5 };

/** Out of a flash the picture settles, the word drops onto it, and the texts slide in. */
// biome-ignore format: a table of times
const ENTRANCE: Clip = {
  name: 'entrance',
  seconds: 1.2,
  easing: 'sineOut',
  moves: {
    flash: { opacity: [[0, 235], [0.55, 0]] },
    'heroCardInfo/art': { scale: [[0, 1.22], [1.2, 1]] },
    'heroCardInfo/mask/column/texts': { x: [[0.25, 140], [0.7, 0]], opacity: [[0.25, 0], [0.7, 255]] },
    buildCardInfo: { scale: [[0, 0.6], [0.3, 1.05], [0.5, 1]] },
    'top/newGet': { scale: [[0.3, 2.6], [0.5, 0.92, 'sineIn'], [0.65, 1]], opacity: [[0.3, 0], [0.45, 255]] },
  },
};

function HeroPage({ ref: page }: { ref: Ref<HeroCardNewInfo> }) {
  // The order of attributeNodes matters: the three digits are paired by index with the icons for
  // stengthSp, speedSp and intellectSp, in that order.
  const parts = {
    itemImg: ref(RuntimeImg),
    burst: ref(Skeleton),
    bgMask: ref(Node),
    itemName: ref(Label),
    forceIcon: ref(Sprite),
    qualityIcon: ref(Sprite),
    rareGlow: ref(Node),
    numbersNode: ref(Node),
    atkLabel: ref(Label),
    hpLabel: ref(Label),
    stengthSp: ref(Sprite),
    speedSp: ref(Sprite),
    intellectSp: ref(Sprite),
    attributeNodes: [ref(NumLabel), ref(NumLabel), ref(NumLabel)],
    spellContainer: ref(Node),
    bgLines1: ref(Node),
    labelLines1: ref(Label),
  };
  // The names heroCardInfo, art, mask, column and texts form paths in ENTRANCE. The slide moves
  // texts and not column, because column is held in place by a Widget. The texts stand in a layout
  // that fits its height, so the column follows a longer or shorter content. The spell container
  // starts empty, with a layout ready for whatever is put into it. Sparks loop by themselves,
  // while the burst is a bare skeleton whose ref goes to the component.
  return (
    <node name="heroCardInfo" active={false}>
      <FillsParent />
      <HeroCardNewInfo ref={page} {...parts} />
      <node name="art">
        <FillsParent />
        {/* The picture is wider than most screens: kept to the right, its figure stands beside the texts. */}
        <node anchorX={1}>
          <Widget right={0} />
          <Sprite />
          <RuntimeImg ref={parts.itemImg} />
          <Cover />
          <node>
            <Widget centerX={0} />
            <Effect skeleton="UI/reward/sparks" loop />
            <node>
              <Skeleton ref={parts.burst} data={asset('skeleton', 'resruntime/animate/UI/reward/burst')} />
            </node>
          </node>
        </node>
      </node>
      <node ref={parts.bgMask} name="mask" width={613} height={900}>
        <Widget right={0} top={0} bottom={0} />
        <Sprite picture={asset('picture', 'kit/darkRight')} />
        <node name="column" width={COLUMN}>
          <Widget left={190} />
          <node name="texts" width={COLUMN}>
            <Layout kind="column" spacing={16} align="center" fit="height" />
            <node height={64}>
              <Layout kind="row" spacing={16} align="center" fit="width" />
              <node width={64} height={64}>
                <Sprite ref={parts.forceIcon} />
              </node>
              <node {...TAG}>
                <Sprite ref={parts.qualityIcon} />
                <RareGlow ref={parts.rareGlow} {...TAG} />
              </node>
            </node>
            <Text ref={parts.itemName} size={46} color={colors.title} outline={2} />
            <Rule width={COLUMN} />
            <node ref={parts.numbersNode}>
              <Layout kind="column" spacing={10} padding={{ bottom: 8 }} align="center" fit="height" />
              <node height={44}>
                <Layout kind="row" spacing={28} fit="width" />
                <SignedValue label={parts.atkLabel} picture="kit/attackSign" />
                <SignedValue label={parts.hpLabel} picture="kit/healthSign" />
              </node>
              <node height={44}>
                <Layout kind="row" spacing={22} fit="width" countScale />
                <AttributePlate icon={parts.stengthSp} digits={parts.attributeNodes[0]} {...LARGER} />
                <AttributePlate icon={parts.speedSp} digits={parts.attributeNodes[1]} {...LARGER} />
                <AttributePlate icon={parts.intellectSp} digits={parts.attributeNodes[2]} {...LARGER} />
              </node>
            </node>
            <node ref={parts.spellContainer} width={COLUMN}>
              <Layout kind="column" spacing={18} align="start" fit="height" />
            </node>
          </node>
        </node>
      </node>
      <node y={-310}>
        <Widget right={PICTURE_WIDTH / 2} />
        <node ref={parts.bgLines1} name="line" height={72}>
          <Sprite picture={asset('picture', 'kit/band')} />
          <Layout kind="row" padding={{ left: 80, right: 80 }} fit="width" />
          <Text ref={parts.labelLines1} size={28} color={colors.title} />
        </node>
      </node>
    </node>
  );
}

export default () => {
  // No ref to NewGetWin is needed, since nothing here calls one of its methods.
  const parts = {
    bgImg: ref(RuntimeImg),
    heroCardInfo: ref(HeroCardNewInfo),
    buildCardInfo: ref(BuildCardNewInfo),
    entrance: ref(Animation),
    jumpNode: ref(Node),
  };
  // The clip does not play on load; NewGetWin has the ref to the animation for starting it. Its
  // parts overlap in time: the flash fades from 235 to 0 within 0.55 seconds, the texts slide in
  // from 0.25 to 0.7, the word lands from 0.3 to 0.65, and the picture shrinks from 1.22 to 1 over
  // the full 1.2. The flash stands last in the panel to cover everything there, and its opacity of
  // 0 keeps it unseen until the clip runs.
  return (
    <WindowFrame name="newGet" growth={0} content={[<NewGetWin {...parts} />, <SecondTapGuard />]}>
      <Backdrop picture="popup/bg/bg" />
      <node name="panel">
        <FillsParent />
        <Animation ref={parts.entrance} clips={[ENTRANCE]} />
        <node name="bg">
          <Sprite tint={0x707890} />
          <RuntimeImg ref={parts.bgImg} />
          <Cover />
          <Effect skeleton="UI/reward/sparks" loop />
        </node>
        <HeroPage ref={parts.heroCardInfo} />
        <NewCardPanel ref={parts.buildCardInfo} active={false} />
        <node name="top">
          <Widget left={220} top={84} />
          <node name="newGet" width={384} height={112}>
            <Sprite picture={asset('picture', 'base/newget/icon_newget')} />
          </node>
        </node>
        <node ref={parts.jumpNode} name="next">
          <Widget right={360} bottom={64} />
          <TouchNote x={170} />
        </node>
        <node name="flash" opacity={0}>
          <FillsParent />
          <Sprite picture={asset('picture', 'kit/flash')} />
        </node>
      </node>
    </WindowFrame>
  );
};
