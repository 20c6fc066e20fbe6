/*
 * Builds the match window, where two phases share one ring: searching, with a dial and a cancel
 * button, and ready, with the seconds and the accept and reject buttons. The searching phase
 * starts active, the ready one inactive. MatchReadyWin gets the components of both phases, the
 * buttons, the prompt, the mode name and the tip, while the dial's and the ring's small parts go
 * to SearchDial and ReadyRing. The mode name and the tip lie outside both phases, so they stay in
 * sight when the phase changes.
 */
import { asset, call, Label, Node, type NodeAttributes, type Ref, ref, Skeleton, Sprite, Widget } from '#engine';
import { colors, Dim, LoadedPicture, PlainButton, PrimaryButton, Rule, Text, WindowFrame } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { MatchReadyWin } from '#src/windows/ladder/matchReadyWin.ts';
import { ReadyRing } from '#src/windows/ladder/readyRing.ts';
import { SearchDial } from '#src/windows/ladder/searchDial.ts';

/**
 * Other places are worked out from this y, so moving the ring here takes the dial, the seconds and
 * the mode name along, while the buttons keep their height.
 */
const RING = { y: 92, width: 560, height: 560 };
/** The searching part's skeleton stands so far below that part's origin. */
const DIAL_DROP = 74;
/**
 * Height in the panel, not in a phase, so the buttons subtract the offsets of their parents.
 * Cancel gets -268 - 92 - 74 = -434 in a node at 166, which gives -268. The other two get -268 -
 * 92 = -360 in a node at 92, which gives -268 again, so the buttons keep their height from phase
 * to phase.
 */
const BUTTONS_Y = -268;

/**
 * Names the node after the last part of the path: matchingNode/ring_loop gives ring_loop. A name
 * among the other props would win, as they are spread later. The Skeleton is left without data
 * here; the path and the looping animation go to RuntimeSpine.
 */
const Loop = ({ spine, path, ...place }: NodeAttributes & { spine: Ref<RuntimeSpine>; path: string }) => (
  <node name={path.split('/').at(-1)} {...place}>
    <Skeleton />
    <RuntimeSpine ref={spine} prefabPath={`UI/matchReady/${path}`} prefabAnimateName="animation" prefabIsLoop />
  </node>
);

export default () => {
  const win = ref(MatchReadyWin);
  const buttons = { confirmBtn: ref(CommonBtn), rejectBtn: ref(CommonBtn), cancelBtn: ref(CommonBtn) };
  // These refs lead to the phases' components, not to the nodes of the same names.
  const phases = { matchingNode: ref(SearchDial), readyNode: ref(ReadyRing) };
  const parts = { modeName: ref(Label), readyPrompt: ref(Sprite), punishTip: ref(Node), ...phases, ...buttons };
  const [lines, triangles, loop] = [ref(RuntimeSpine), ref(RuntimeSpine), ref(RuntimeSpine)];
  // SearchDial gets three spines, though just the loop lies inside the searching node and is
  // hidden with it; the lines and triangles belong to the panel. The points run from left to
  // right, at x 102, 116 and 130, so their order here is their order on screen.
  const dial = { numLabel: ref(NumLabel), points: [ref(Node), ref(Node), ref(Node)], spines: [lines, triangles, loop] };
  // The arm's origin is the ring's centre, and its round picture stands 268 above it, a little
  // within the ring's radius of 280. Turning the arm therefore carries that picture around the
  // ring.
  const ring = {
    spine: ref(RuntimeSpine),
    track: ref(Node),
    arm: ref(Node),
    handle: ref(RuntimeImg),
    seconds: ref(Label),
    alarm: ref(Node),
  };
  return (
    <WindowFrame
      name="matchReadyWin"
      growth={0.15}
      content={[<MatchReadyWin ref={win} {...parts} />, <SecondTapGuard />]}
    >
      {/* Once more than under a dialog: the ladder window's own emblem lies right behind the ring. */}
      <Dim />
      <node name="foot" y={-400} height={520}>
        <Widget left={0} right={0} />
        <Sprite picture={asset('picture', 'kit/match/foot')} />
      </node>
      <node name="bgImg" y={RING.y} height={340}>
        <Widget left={0} right={0} />
        <Sprite picture={asset('picture', 'popup/match/matchready_bg')} />
      </node>
      <node name="panel">
        <Loop spine={lines} path="pipei_line" y={RING.y} />
        <Loop spine={triangles} path="ring_tringle" y={RING.y} />
        <node name="bg2Img" {...RING}>
          <Sprite picture={asset('picture', 'popup/match/matchready_bg2')} />
        </node>

        <node name="matchingNode" y={RING.y + DIAL_DROP}>
          <SearchDial ref={parts.matchingNode} {...dial} />
          <Loop spine={loop} path="matchingNode/ring_loop" y={-DIAL_DROP} />
          <node name="numLabel" y={12 - DIAL_DROP}>
            <NumLabel ref={dial.numLabel} />
          </node>
          <Text
            x={-14}
            y={-DIAL_DROP - 92}
            text={words_ch.ladder_searching}
            size={34}
            color={colors.title}
            outline={2}
          />
          {dial.points.map((point, i) => (
            <node ref={point} name={`point${i + 1}`} x={102 + 14 * i} y={-DIAL_DROP - 102} width={10} height={10}>
              <Sprite picture={asset('picture', 'base/baseui/pageindex')} />
            </node>
          ))}
          <PlainButton
            ref={parts.cancelBtn}
            name="cancelBtn"
            label={words_ch.cancel}
            y={BUTTONS_Y - RING.y - DIAL_DROP}
            onClick={call(win, 'cancel')}
          />
        </node>

        <node name="readyNode" y={RING.y} active={false}>
          <ReadyRing ref={parts.readyNode} {...ring} />
          <node name="heat" width={2200} height={334}>
            <Sprite picture={asset('picture', 'kit/match/heat')} />
          </node>
          <node name="ring_pipei">
            <Skeleton />
            <RuntimeSpine ref={ring.spine} />
          </node>
          <node ref={ring.alarm} name="alarm" width={900} height={900} opacity={0}>
            <Sprite picture={asset('picture', 'kit/match/alarm')} />
          </node>
          <node ref={ring.track} name="track" width={RING.width} height={RING.height} />
          <node ref={ring.arm} name="arm">
            <node y={268} width={110} height={110}>
              <Sprite picture={asset('picture', 'kit/roundHover')} />
            </node>
            <LoadedPicture ref={ring.handle} />
          </node>
          <Text ref={ring.seconds} name="seconds" y={18} size={130} outline={4} />
          <node name="readyPrompt" y={-104} width={420} height={110}>
            <Sprite ref={parts.readyPrompt} picture={asset('picture', 'kit/match/found')} />
          </node>
          <node y={BUTTONS_Y - RING.y}>
            <PlainButton
              ref={parts.rejectBtn}
              name="rejectBtn"
              label={words_ch.btl_reject}
              x={-150}
              onClick={call(win, 'reject')}
            />
            <PrimaryButton
              ref={parts.confirmBtn}
              name="confirmBtn"
              label={words_ch.btl_jieshou}
              x={150}
              onClick={call(win, 'confirm')}
            />
          </node>
        </node>

        <node y={RING.y + 136}>
          <Text ref={parts.modeName} size={28} color={colors.soft} outline={2} />
          <node y={-30}>
            <Rule width={220} />
          </node>
        </node>
        <node ref={parts.punishTip} name="punishTip" y={-350}>
          <Text text={words_ch.match_punishTip} size={22} addFontSize={4} color={colors.soft} outline={2} />
        </node>
      </node>
    </WindowFrame>
  );
};
