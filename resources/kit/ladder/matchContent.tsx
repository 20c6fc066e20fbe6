/*
 * Lays out the controls for starting a ladder match and the mask shown during the search.
 * `MatchBlock` drives both, though they are separate trees: it receives the refs made in
 * `MatchContent` together with those from `searchRefs`, which `SearchMask` attaches to its own
 * elements. The caller therefore has to make one `search` object and pass it to both components.
 * Clicks go to the window by method name, and both trees start inactive.
 */
import { asset, call, InputBlocker, Label, Layout, Node, type Ref, RichText, ref, Sprite } from '#engine';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import type { LadderWin } from '#src/windows/ladder/ladderWin.ts';
import { MatchBlock } from '#src/windows/ladder/matchBlock.ts';
import { PlainButton } from '../buttons.tsx';
import { colors } from '../colors.ts';
import { FillsParent } from '../frame.tsx';
import { Press } from '../press.tsx';
import { Text } from '../text.tsx';

const START = { width: 340, height: 88 };
/**
 * Shared by the start button and the note about the missing deck, which sits 70 higher, at -334 +
 * 70 = -264. Both hang in `startPlace`, so moving that node moves them together.
 */
const START_Y = -334;
const ALARM = 0xff8a9c;

/** What the match block drives, though it lies in front of the whole window. */
export const searchRefs = () => ({
  matchMask: ref(Node),
  cancelMatchBtn: ref(CommonBtn),
  matchTimeingLabel: ref(Label),
});
/**
 * `search` takes its type from `searchRefs`, so a ref added there reaches `MatchBlock` through the
 * spread, but it stays unfilled until an element in `SearchMask` carries it.
 */
type Props = { win: Ref<LadderWin>; search: ReturnType<typeof searchRefs> };

export function MatchContent({ ref: block, win, search }: Props & { ref: Ref<MatchBlock> }) {
  // Goes both to `Press` and to the text inside it, which gives the button access to a label that
  // is written as its child.
  const word = ref(Label);
  // The keys are the property names of `MatchBlock`, because the object is spread into it. The
  // elements below fill the same refs, so renaming a key means renaming it in the block as well.
  const parts = {
    startPlace: ref(Node),
    startMatchBtn: ref(CommonBtn),
    gotoTeamBtn: ref(CommonBtn),
    noCommonDeck: ref(Node),
    conditionNode: ref(Node),
    conditionText: ref(RichText),
    punishTip: ref(Node),
    punishCountdown: ref(Label),
  };
  const look = { picture: 'base/baseui/btn_02', pictureOff: 'kit/buttonOff', hover: 'kit/buttonHover' };
  return (
    <node name="matchContent" active={false}>
      <MatchBlock ref={block} {...parts} {...search} />
      <node ref={parts.startPlace}>
        <Press
          ref={parts.startMatchBtn}
          name="startMatch"
          y={START_Y}
          {...START}
          {...look}
          word={word}
          silent
          onClick={call(win, 'startMatch')}
        >
          <Text ref={word} y={2} text={words_ch.btl_startMatch} size={36} color={0x3b2208} />
          <node ref={parts.punishTip} name="punishTip" active={false} y={2} height={44}>
            <Layout kind="row" spacing={12} align="center" fit="width" />
            <Text text={words_ch.ladder_penalty} size={26} color={0xffffff} outline={2} />
            <Text ref={parts.punishCountdown} size={34} color={ALARM} outline={2} />
          </node>
        </Press>
        <node ref={parts.noCommonDeck} name="noCommonDeck" active={false} y={START_Y + 70} width={460} height={42}>
          <Sprite picture={asset('picture', 'kit/ladder/note')} />
          <Text text={words_ch.ladder_noCommonDeck} size={24} color={ALARM} />
        </node>
      </node>
      <PlainButton
        ref={parts.gotoTeamBtn}
        name="gotoTeam"
        label={words_ch.btl_goteam}
        y={-364}
        width={250}
        onClick={call(win, 'clickGotoTeam')}
      />
      <node ref={parts.conditionNode} name="condition" active={false} y={-420} width={860} height={42}>
        <Sprite picture={asset('picture', 'kit/ladder/note')} />
        <node>
          <RichText ref={parts.conditionText} size={24} color={colors.text} />
        </node>
      </node>
    </node>
  );
}

/**
 * `InputBlocker` lies on the whole mask, so while it is active the controls beneath get no
 * touches, and the cancel button has to be inside it. The caption ends at x 30 and the time starts
 * at x 50, so the gap of 20 stays the same however long either text becomes.
 */
export const SearchMask = ({ win, search }: Props) => (
  <node ref={search.matchMask} name="matchMask" active={false}>
    <FillsParent />
    <InputBlocker />
    <node y={-290} width={560} height={56}>
      <Sprite picture={asset('picture', 'kit/ladder/note')} />
      <Text x={30} anchorX={1} text={words_ch.ladder_searching} size={28} color={colors.title} />
      <Text ref={search.matchTimeingLabel} x={50} anchorX={0} size={30} color={colors.value} />
    </node>
    <PlainButton
      ref={search.cancelMatchBtn}
      label={words_ch.ladder_cancelSearch}
      y={-364}
      width={250}
      silent
      onClick={call(win, 'cancelMath')}
    />
  </node>
);
