/*
 * Lays out the screen on which a player picks a hero, names the character and creates it. A tap on
 * a head passes its index to the window component, which holds refs to the figure, texts, tags and
 * background that depend on the chosen hero. The naming row reports edits, the dice and the create
 * button to the same component. The hero stands in nested nodes so that his idle hover and his
 * entrance can run at the same time.
 */
import {
  Animation,
  asset,
  type Clip,
  call,
  EditBox,
  FingerReach,
  Label,
  Layout,
  Node,
  type Ref,
  ref,
  Sprite,
  Widget,
} from '#engine';
import {
  AtSide,
  colors,
  FillsParent,
  FixedPicture,
  Heading,
  LoadedBackdrop,
  LoadedPicture,
  Press,
  PrimaryButton,
  Rule,
  Text,
  TextField,
  WindowFrame,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { CreaterHeroHead } from '#src/windows/createrole/createrHeroHead.ts';
import { CreateroleWin } from '#src/windows/createrole/createroleWin.ts';
import { Light } from '../../../kit/effects.tsx';
import { Face, faceRefs } from '../../../kit/press.tsx';
import { light, spot } from '../../../standin/skeletons/lights.ts';

/**
 * Width of the hero's description at the left, shared by the box, the text column, the rule and
 * the introduction so that their edges line up.
 */
const COLUMN = 400;
/**
 * Side of the square portrait; button face, picture and shade all use it and so cover one another
 * exactly. The ring around it is 138, reaching 14 beyond on each side.
 */
const HEAD = 110;
/**
 * Indices are strings because they go unchanged into the node names, "head0" to "head3", and to
 * clickHeroTab. Four heads of 128 with gaps of 10 make the row 4 * 128 + 3 * 10 = 542 wide.
 */
const HEADS = ['0', '1', '2', '3'];
/**
 * Number of tag labels made up front. The component gets them as an array in the order in which
 * they are drawn.
 */
const TAGS = 3;

/** He steps out of a flash. */
const ENTRANCE: Clip = {
  name: 'entrance',
  seconds: 0.6,
  easing: 'sineOut',
  moves: {
    figure: { scale: [0.82, 1.03, 1] },
    flash: { opacity: [190, 90, 0], scale: [0.4, 1, 1.3] },
  },
};
/**
 * Starts and ends at 0, so the loop repeats without a jump. It plays on the "hero" node, the
 * parent of "entrance", and therefore never writes to the nodes that the entrance clip scales and
 * fades.
 */
const HOVER: Clip = { name: 'hover', seconds: 5, loop: true, easing: 'sineInOut', moves: { '': { y: [0, 9, 0] } } };

/**
 * One selectable hero in the bottom row. Its refs go to its own CreaterHeroHead and are not handed
 * to the window, which has a ref to the row as a whole.
 */
function Head({ index, win }: { index: string; win: Ref<CreateroleWin> }) {
  // The star group, ring included, starts inactive while the shade is visible, so a head begins in
  // its unselected look.
  const parts = { picture: ref(Sprite), heroName: ref(Label), star: ref(Node), mask: ref(Node) };
  // One set of refs serves both CommonBtn and Face: Face attaches them to the nodes it draws and
  // the button works on those same nodes. Two separate sets would leave the button without its
  // face.
  const refs = faceRefs();
  // The box is taller than the portrait to make room for the name: the face sits 14 above the
  // centre and the name 62 below it, both within the 152 of height.
  return (
    <node name={`head${index}`} width={128} height={152}>
      <CreaterHeroHead {...parts} />
      <FingerReach />
      <CommonBtn {...refs} originSizeMode={false} clicks={call(win, 'clickHeroTab', index)} />
      <Face refs={refs} hover="kit/roundHover" y={14} width={HEAD} height={HEAD}>
        <node width={HEAD} height={HEAD}>
          <Sprite ref={parts.picture} />
        </node>
        <FixedPicture ref={parts.mask} path="kit/createRole/shade" width={HEAD} height={HEAD} />
        <node ref={parts.star} name="star" active={false}>
          <FixedPicture path="kit/createRole/ring" width={138} height={138} />
          <FixedPicture path="kit/createRole/star" y={54} width={40} height={40} />
        </node>
      </Face>
      <Text ref={parts.heroName} y={-62} size={21} color={colors.title} outline={1.5} />
    </node>
  );
}

/**
 * A pill as wide as its text plus 24 at either end, so a label of 60 gives 108. The height stays
 * 36, the same as the row that holds the tags.
 */
const Tag = ({ ref: label }: { ref: Ref<Label> }) => (
  <node height={36}>
    <Sprite picture={asset('picture', 'kit/createRole/tag')} />
    <Layout kind="row" padding={{ left: 24, right: 24 }} align="center" fit="width" />
    <Text ref={label} size={20} color={colors.title} addFontSize={2} />
  </node>
);

/** A hall with its stage: the hero in the middle, who he is on his left, what the player decides at his feet. */
export default () => {
  // Made before parts and markup because the handlers refer to it; call names the component's
  // method as a string, so a method renamed there must be renamed here as well.
  const win = ref(CreateroleWin);
  // Most entries are single refs, but heroTypeTag and changeFaces are arrays whose order matters.
  // Face 0 shows picture 1 and starts active, face 1 shows picture 2 and starts hidden, since
  // active is !i.
  const parts = {
    bgImg: ref(RuntimeImg),
    heroImg: ref(RuntimeImg),
    aura: ref(RuntimeSpine),
    embers: ref(RuntimeSpine),
    dubLines: ref(Label),
    speech: ref(Node),
    nicknameEdit: ref(EditBox),
    btnCreate: ref(CommonBtn),
    heroName: ref(Label),
    heroForce: ref(RuntimeImg),
    heroIntroduce: ref(Label),
    heroTypeTag: Array.from({ length: TAGS }, () => ref(Label)),
    container: ref(Node),
    entrance: ref(Animation),
    changeFaces: [ref(Node), ref(Node)],
    creatorView: ref(Node),
    middleHero: ref(Node),
    leftNode: ref(Node),
    detailNode: ref(Node),
  };
  // The names "figure" and "flash" must stay as they are, because the entrance clip finds its
  // targets by them. The left column hangs from y 260, the top edge of its 520 high box, and grows
  // downwards with the introduction. In the speech bubble, paddings of 40 and 22 leave exactly 290
  // of 352 for the text. The create button starts disabled, so something has to enable it before a
  // character can be made.
  return (
    <WindowFrame name="createroleWin" growth={0.04} content={<CreateroleWin ref={win} {...parts} />}>
      <LoadedBackdrop ref={parts.bgImg} />
      <node name="panel">
        <FillsParent />
        <node ref={parts.middleHero} name="middleHero">
          <node name="aura" y={50}>
            <RuntimeSpine ref={parts.aura} />
          </node>
          <node name="hero">
            <Animation clips={[HOVER]} playOnLoad />
            <node name="entrance" y={50}>
              <Animation ref={parts.entrance} clips={[ENTRANCE]} />
              <node name="figure">
                <LoadedPicture ref={parts.heroImg} width={602} height={757} />
              </node>
              <Light name="flash" picture={spot} tint={light.gold} size={900} opacity={0} />
            </node>
          </node>
          <node name="embers" y={50}>
            <RuntimeSpine ref={parts.embers} />
          </node>
        </node>

        <node ref={parts.creatorView} name="creatorView">
          <FillsParent />
          <node name="left" width={COLUMN} height={520}>
            <AtSide left={70} top={120} />
            <Light picture={spot} tint={0x03060f} size={920} height={1100} y={60} />
            <node ref={parts.leftNode} name="column" width={COLUMN} anchorY={1} y={260}>
              <Layout kind="column" spacing={20} align="start" fit="height" />
              <node height={84}>
                <Layout kind="row" spacing={16} align="center" fit="width" />
                <LoadedPicture ref={parts.heroForce} width={76} height={76} />
                <Text ref={parts.heroName} size={54} color={colors.title} outline={2} />
              </node>
              <node name="tags" height={36}>
                <Layout kind="row" spacing={10} fit="width" />
                {parts.heroTypeTag.map((label) => (
                  <Tag ref={label} />
                ))}
              </node>
              <Rule width={COLUMN} />
              <Text text={words_ch.createRole_about} size={26} color={colors.value} outline={1.5} />
              <Text
                ref={parts.heroIntroduce}
                width={COLUMN}
                box="grow"
                align="left"
                size={23}
                lineHeight={38}
                outline={1.3}
                addFontSize={2}
              />
            </node>
          </node>
          <node ref={parts.speech} name="speech" x={300} y={214} width={352} anchorX={0} anchorY={1}>
            <Sprite picture={asset('picture', 'kit/createRole/speech')} />
            <Layout kind="column" padding={{ left: 40, right: 22, top: 20, bottom: 20 }} align="start" fit="height" />
            <Text
              ref={parts.dubLines}
              width={290}
              box="grow"
              align="left"
              size={24}
              lineHeight={36}
              color={colors.title}
              addFontSize={2}
            />
          </node>
        </node>
        <node ref={parts.detailNode} name="details">
          <FillsParent />
        </node>
        <node width={64} height={64}>
          {/* Beside the upper corner of the details. */}
          <Widget right={136} top={104} />
          <Press
            name="btnChange"
            width={64}
            height={64}
            hover="kit/roundHover"
            onClick={call(win, 'onClickDetailView')}
          >
            {parts.changeFaces.map((face, i) => (
              <FixedPicture ref={face} path={`guidescene/createrole/${i + 1}`} active={!i} width={64} height={64} />
            ))}
          </Press>
        </node>

        <node name="foot" height={112}>
          <Widget left={0} right={0} bottom={0} />
          <Sprite picture={asset('picture', 'kit/footer')} />
        </node>
        <node ref={parts.container} name="heads" height={152}>
          <AtSide left={60} bottom={8} />
          <Layout kind="row" spacing={10} fit="width" />
          {HEADS.map((index) => (
            <Head index={index} win={win} />
          ))}
        </node>
        <node name="naming" height={72}>
          <AtSide right={60} bottom={20} />
          <Layout kind="row" spacing={20} align="center" fit="width" />
          <TextField
            ref={parts.nicknameEdit}
            name="nickname"
            width={300}
            height={60}
            size={25}
            placeholder={words_ch.createRole_name}
            changes={call(win, 'onEditChanged')}
          />
          <Press
            name="dice"
            width={64}
            height={64}
            picture="kit/createRole/dice"
            hover="kit/roundHover"
            onClick={call(win, 'randomNameClick')}
          />
          <PrimaryButton
            ref={parts.btnCreate}
            name="create"
            label={words_ch.btl_create}
            disabled
            onClick={call(win, 'createRole')}
          />
        </node>
        <node y={0} height={50}>
          <Widget top={26} />
          <Light picture={spot} tint={0x03060f} size={900} height={190} opacity={200} />
          <Heading text={words_ch.createRole_title} size={34} />
        </node>
      </node>
    </WindowFrame>
  );
};
