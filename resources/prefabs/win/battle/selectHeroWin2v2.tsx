/*
 * Builds the hero choice for two partners as two equal halves, the friend on the left and the own
 * side on the right. Each half has a head, a seat, a state picture, a hero grid and a deck row,
 * run by its own side component. The window component holds both halves by ref and takes the calls
 * from the tabs and buttons, which are placed on the own side alone. The selection and the waiting
 * view are separate nodes, so one can replace the other.
 */
import { asset, type Children, call, Label, Node, type Ref, ref, Sprite, Toggle } from '#engine';
import {
  colors,
  DeckRow,
  HERO_SIZE,
  HeroTabs,
  PickWindow,
  PlainButton,
  PrimaryButton,
  ScrollList,
  Text,
  UserHead,
  WaitingView,
} from '#kit';
import { DirectorType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { SelectBuildItemComp } from '#src/ui/cards/selectBuildItemComp.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { FocusType, GuidePromptComp } from '#src/ui/guide/guidePromptComp.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { ITEM_SCALE, PartnerSide } from '#src/windows/battlewin/pick/partnerSide.ts';
import { PickFrame } from '#src/windows/battlewin/pick/pickFrame.ts';
import { SelectHeroWaitingView } from '#src/windows/battlewin/pick/selectHeroWaitingView.ts';
import { SelectHeroWin2v2 } from '#src/windows/battlewin/pick/selectHeroWin2v2.ts';

/**
 * The width of one half. Centred at -400 and 400, the halves span -788 to -12 and 12 to 788, which
 * leaves 24 between them.
 */
const WIDTH = 776;
/**
 * Cells are shrunk by the scale exported with the side component, so that the grid and the items
 * use one number; changing the scale there changes the cells here too.
 */
const GRID = {
  itemWidth: HERO_SIZE.width * ITEM_SCALE,
  itemHeight: HERO_SIZE.height * ITEM_SCALE,
  spacingx: 12,
  spacingy: 9,
  column: 4,
};
/**
 * Smaller than its panel of 776 by 514: the list is 748 by 490, which leaves 14 at each side and
 * 12 above and below.
 */
const LIST = { width: WIDTH - 28, height: 490 };
/**
 * Rows from top to bottom, measured from the centre. The grid's panel is 514 high around 34, so it
 * spans 291 down to -223, with the head row above it and the deck and foot rows below.
 */
const [HEAD_Y, LIST_Y, DECK_Y, FOOT_Y] = [331, 34, -296, -407];
/**
 * Shared by both hints on the own side. The offset is half the width, 388, so it follows when the
 * halves are resized.
 */
const HINT = { focusType: FocusType.rect, arrowDirection: DirectorType.right, offsetx: WIDTH / 2 };

/**
 * Without isOwn a half is the friend's. The children are required because the two halves differ
 * below the common parts: the friend's get texts, the own get tabs and buttons.
 */
type SideProps = { ref: Ref<PartnerSide>; isOwn?: boolean; x: number; children: Children };

/** A player, the heroes from whom he chooses, and the deck of the one he wants. */
function Side({ ref: side, isOwn = false, x, children }: SideProps) {
  // Made afresh for each call of Side, so the two halves never share a head, list or deck row.
  const parts = {
    head: ref(UserHeadComp),
    seatLabel: ref(Label),
    stateImg: ref(Sprite),
    statusIcon: ref(Sprite),
    ctrl: ref(ListViewCtrl),
    deckRow: ref(SelectBuildItemComp),
  };
  // isOwn sets the node's name, is passed to the component and adds the two guide hints, which the
  // friend's half therefore lacks. The status picture is a child of the deck row, which starts
  // inactive, so it stays hidden until the row is shown.
  return (
    <node name={isOwn ? 'ownSide' : 'friendSide'} x={x}>
      <PartnerSide ref={side} {...parts} isOwn={isOwn} />
      <UserHead ref={parts.head} x={-342} y={HEAD_Y} scaleX={0.72} scaleY={0.72} />
      <Text ref={parts.seatLabel} x={-294} y={HEAD_Y} anchorX={0} size={28} color={colors.title} outline={1.5} />
      <node name="state" x={-136} y={HEAD_Y}>
        <Sprite ref={parts.stateImg} sizeMode="own" />
      </node>
      <node name="heroes" y={LIST_Y} width={WIDTH} height={514}>
        <Sprite picture={asset('picture', 'kit/panel')} />
        {isOwn && <GuidePromptComp pid={10001} {...HINT} />}
        <ScrollList ref={parts.ctrl} {...LIST} list={GRID} />
      </node>
      <DeckRow ref={parts.deckRow} isNarrow active={false} y={DECK_Y}>
        {isOwn && <GuidePromptComp pid={10002} isFinished {...HINT} />}
        <node name="status" x={326} y={51} scaleX={0.76} scaleY={0.76}>
          <Sprite ref={parts.statusIcon} sizeMode="own" />
        </node>
      </DeckRow>
      {children}
    </node>
  );
}

export default () => {
  const win = ref(SelectHeroWin2v2);
  // own and friend are two refs to the same component type; the window has to keep them apart,
  // since their layout differs just by isOwn, the position and the children.
  const parts = {
    frame: ref(PickFrame),
    selectNode: ref(Node),
    own: ref(PartnerSide),
    friend: ref(PartnerSide),
    builtTab: ref(Toggle),
    commonTab: ref(Toggle),
    changeBtn: ref(Node),
    confirmBtn: ref(CommonBtn),
    waitingView: ref(SelectHeroWaitingView),
  };
  // Goes to the own side's tabs, so filtering starts from the player's own choice of tab; the
  // friend's half has no control that calls the window.
  const tab = { onToggle: call(win, 'filterHeros'), onClick: call(win, 'onTabClick') };
  // The confirm button, 260 wide around x 258, ends at 388, flush with the own half's right edge.
  // The change button starts hidden through its surrounding node, whereas the confirm button is
  // visible from the start and reached by its own ref.
  return (
    <PickWindow name="selectHeroWin2v2" frame={parts.frame}>
      <SelectHeroWin2v2 ref={win} {...parts} />
      <node ref={parts.selectNode} name="selection">
        <Side ref={parts.friend} x={-400}>
          <Text
            text={words_ch.selectHero_friend}
            x={384}
            y={HEAD_Y}
            anchorX={1}
            size={28}
            color={colors.title}
            outline={1.5}
          />
          <Text text={words_ch.selectHero_notSame} y={FOOT_Y} size={24} color={colors.soft} outline={1.5} />
        </Side>
        <Side ref={parts.own} isOwn x={400}>
          <HeroTabs built={parts.builtTab} common={parts.commonTab} x={218} y={HEAD_Y} {...tab} />
          <node ref={parts.changeBtn} active={false} x={0} y={FOOT_Y}>
            <PlainButton
              name="changeDeck"
              label={words_ch.selectHero_changeDeck}
              onClick={call(win, 'changeDeckClick')}
            />
          </node>
          <PrimaryButton
            ref={parts.confirmBtn}
            name="confirmHero"
            label={words_ch.confirm}
            x={258}
            y={FOOT_Y}
            width={260}
            height={74}
            onClick={call(win, 'selectClick')}
          />
        </Side>
      </node>
      <WaitingView ref={parts.waitingView} />
    </PickWindow>
  );
};
