/*
 * Lays out the match controls in two layers: the start and team buttons with their notes, and
 * above them a mask for the time of the search. The team button, the notes about decks and
 * conditions, and the mask start inactive, and MatchBlock gets refs to them. The click handlers
 * come from the caller, so this layout knows nothing of the window that holds it.
 */
import { InputBlocker, Label, Node, type Ref, RichText, ref } from '#engine';
import {
  colors,
  type ElementProps,
  FillsParent,
  FixedPicture,
  PlainButton,
  type PressProps,
  START_PLACE,
  StartButton,
  Text,
} from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { MatchBlock } from '#src/windows/ladder/matchBlock.ts';

/**
 * Shared by the team button and the cancel button. The mask lies over the first, so cancelling is
 * offered in the same spot.
 */
const BELOW_START = { y: -362, width: 250 };
const ALARM = 0xff8a9c;

/**
 * The props are spread after path and height, so a caller can override both: the search note
 * passes height 56 in place of 42.
 */
const Note = (props: ElementProps & { ref?: Ref<Node> }) => (
  <FixedPicture path="kit/ladder/note" height={42} {...props} />
);

type Click = PressProps['onClick'];
type Props = { ref?: Ref<MatchBlock>; onStart?: Click; onTeam?: Click; onCancel?: Click };

/** As large as the window and in front of all else, which its mask closes to input. */
export default ({ ref: block, onStart, onTeam, onCancel }: Props = {}) => {
  const parts = {
    startPlace: ref(Node),
    startMatchBtn: ref(CommonBtn),
    gotoTeamBtn: ref(CommonBtn),
    noCommonDeck: ref(Node),
    conditionNode: ref(Node),
    conditionText: ref(RichText),
    punishTip: ref(Node),
    punishCountdown: ref(Label),
    matchMask: ref(Node),
    cancelMatchBtn: ref(CommonBtn),
    matchTimeingLabel: ref(Label),
    guard: ref(SecondTapGuard),
  };
  // startPlace groups the start button with the deck note, so one switch hides both and leaves the
  // team button alone. In the search note the words end at x 40 and the time begins at 56, so a
  // longer time grows to the right and the words stay put.
  return (
    <node name="matchContent">
      <FillsParent />
      <MatchBlock ref={block} {...parts} />
      {/* Without a size, as the window's other buttons lie behind it. */}
      <node>
        <SecondTapGuard ref={parts.guard} />
        <node ref={parts.startPlace}>
          <StartButton
            button={parts.startMatchBtn}
            tip={parts.punishTip}
            countdown={parts.punishCountdown}
            onClick={onStart}
          />
          <Note ref={parts.noCommonDeck} name="noCommonDeck" active={false} y={START_PLACE.y + 68} width={460}>
            <Text text={words_ch.ladder_noCommonDeck} size={24} color={ALARM} />
          </Note>
        </node>
        <PlainButton
          ref={parts.gotoTeamBtn}
          name="gotoTeam"
          active={false}
          label={words_ch.btl_goteam}
          {...BELOW_START}
          onClick={onTeam}
        />
      </node>
      <Note ref={parts.conditionNode} name="condition" active={false} y={-420} width={860}>
        <node>
          <RichText ref={parts.conditionText} size={24} color={colors.text} />
        </node>
      </Note>
      <node ref={parts.matchMask} name="matchMask" active={false}>
        <FillsParent />
        <InputBlocker />
        <Note y={-286} width={560} height={56}>
          <Text x={40} anchorX={1} text={words_ch.ladder_searching} size={28} color={colors.title} />
          <Text ref={parts.matchTimeingLabel} x={56} anchorX={0} size={30} color={colors.value} />
        </Note>
        <PlainButton
          ref={parts.cancelMatchBtn}
          label={words_ch.ladder_cancelSearch}
          {...BELOW_START}
          silent
          onClick={onCancel}
        />
      </node>
    </node>
  );
};
