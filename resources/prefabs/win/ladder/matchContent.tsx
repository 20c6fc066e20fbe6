import { InputBlocker, Label, Node, type Ref, RichText, ref, Widget } from '#engine';
import { colors, type ElementProps, FixedPicture, PlainButton, Press, type PressProps, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { MatchBlock } from '#src/windows/ladder/matchBlock.ts';

const START = { y: -334, width: 340, height: 88 };
const GOLDEN = { picture: 'base/baseui/btn_02', pictureOff: 'kit/buttonOff', hover: 'kit/buttonHover' };
const BELOW_START = { y: -362, width: 250 };
const ALARM = 0xff8a9c;

const Note = (props: ElementProps & { ref?: Ref<Node> }) => (
  <FixedPicture path="kit/ladder/note" height={42} {...props} />
);

type Click = PressProps['onClick'];
type Props = { ref?: Ref<MatchBlock>; onStart?: Click; onTeam?: Click; onCancel?: Click };

/** As large as the window and in front of all else, which its mask closes to input. */
export default ({ ref: block, onStart, onTeam, onCancel }: Props = {}) => {
  const word = ref(Label);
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
  };
  return (
    <node name="matchContent">
      <Widget left={0} right={0} top={0} bottom={0} />
      <MatchBlock ref={block} {...parts} />
      <node ref={parts.startPlace}>
        <Press ref={parts.startMatchBtn} name="startMatch" {...START} {...GOLDEN} word={word} silent onClick={onStart}>
          <Text ref={word} y={2} text={words_ch.btl_startMatch} size={36} color={0x3b2208} />
          <FixedPicture
            ref={parts.punishTip}
            name="punishTip"
            path="kit/pill"
            active={false}
            y={2}
            width={290}
            height={56}
          >
            <Text x={-122} anchorX={0} text={words_ch.ladder_penalty} size={26} color={colors.title} />
            <Text ref={parts.punishCountdown} x={22} anchorX={0} size={34} color={ALARM} />
          </FixedPicture>
        </Press>
        <Note ref={parts.noCommonDeck} name="noCommonDeck" active={false} y={START.y + 68} width={460}>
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
      <Note ref={parts.conditionNode} name="condition" active={false} y={-420} width={860}>
        <node>
          <RichText ref={parts.conditionText} size={24} color={colors.text} />
        </node>
      </Note>
      <node ref={parts.matchMask} name="matchMask" active={false}>
        <Widget left={0} right={0} top={0} bottom={0} />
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
