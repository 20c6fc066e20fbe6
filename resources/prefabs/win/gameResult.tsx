/*
 * Lays out the screen after a battle: the result animation on top, a sheet with player, experience
 * and rewards below it, a statistics sheet beside that, and the buttons at the bottom. Parts that
 * depend on the outcome start hidden or at zero, and the window component holds refs to fill and
 * reveal them. The experience bar has a component of its own, which the window reaches through
 * expBar. Back and continue both end in onClose, while again goes to onemoreClick.
 */
import { asset, call, Label, Layout, Node, type Ref, ref, Skeleton, Sprite } from '#engine';
import { Backdrop, colors, LoadedPicture, PlainButton, PrimaryButton, Rule, Text, UserHead, WindowFrame } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { GameResultWin } from '#src/windows/battlewin/end/gameResultWin.ts';
import { MvpInfoView } from '#src/windows/battlewin/end/mvpInfoView.ts';
import { BAR_WIDTH, ResultExpBar } from '#src/windows/battlewin/end/resultExpBar.ts';
import { Light } from '../../kit/effects.tsx';
import Statistics from './battle/mvpInfoView.tsx';

/** Where name, bar and gains begin. */
const LEFT = -160;
/** Of the panel: the player above, below him his rewards. */
const HALF = 240;
/**
 * Common to the three buttons. Back and again at x -200 and 200 span -325 to -75 and 75 to 325;
 * continue has no x and spans -125 to 125, so it would overlap the other two if shown with them.
 */
const BUTTON = { y: -372, width: 250, height: 78, silent: true };

/**
 * The node's origin is the bar's left end, so x inside it reads as distance along the bar: the
 * badge sits at -62, the experience text ends at BAR_WIDTH.
 */
function ExpBar({ ref: bar }: { ref: Ref<ResultExpBar> }) {
  // progressaUITrans is the coloured fill and progressLabel the glowing marker, which holds no
  // text.
  const parts = {
    levelLabel: ref(Label),
    levelExpLabel: ref(Label),
    progressaUITrans: ref(Node),
    progressLabel: ref(Node),
  };
  // BAR_WIDTH comes from the bar's component, so drawing and calculation share one length. The
  // track is 6 longer and 6 higher than the full bar and starts at -3, which leaves a rim of 3 all
  // round. The fill is anchored at its left end with width 0, so setting the width makes it grow
  // to the right.
  return (
    <node name="exp" x={LEFT} y={-8}>
      <ResultExpBar ref={bar} {...parts} />
      <node name="level" x={-62} y={-46} width={56} height={56}>
        <Sprite picture={asset('picture', 'kit/level')} />
        <Text ref={parts.levelLabel} size={27} color={0xffffff} />
      </node>
      <node x={-3} anchorX={0} width={BAR_WIDTH + 6} height={24}>
        <Sprite picture={asset('picture', 'kit/track')} />
      </node>
      <node ref={parts.progressaUITrans} name="fill" anchorX={0} width={0} height={18}>
        <Sprite picture={asset('picture', 'kit/barFill')} tint={colors.exp} />
      </node>
      <node ref={parts.progressLabel} name="marker" active={false}>
        <Light tint={colors.exp} size={76} />
        <Light tint={0xffffff} size={22} height={60} />
      </node>
      <Text ref={parts.levelExpLabel} x={BAR_WIDTH} y={38} anchorX={1} size={24} color={colors.soft} />
    </node>
  );
}

/**
 * ref is the label of the amount, not the row that holds it. active acts on the row and may be
 * left out, as it is for the base experience.
 */
type GainProps = { ref: Ref<Label>; x: number; caption: string; active?: boolean };
/**
 * The amount starts 122 to the right of the caption's beginning, so a longer caption would run
 * into it. The second gain begins 280 after the first, leaving 280 - 122 = 158 for the first
 * amount.
 */
const Gain = ({ ref: value, x, caption, active }: GainProps) => (
  <node x={x} active={active}>
    <Text anchorX={0} text={caption} size={24} />
    <Text ref={value} x={122} anchorX={0} text="+0" size={28} color={colors.gain} />
  </node>
);

export default () => {
  const win = ref(GameResultWin);
  // baseExpValue and addExpValue are labels nested in expGains, which starts hidden, so a new
  // amount shows only once that node is active. rewards is likewise the hidden lower half, and
  // rewardContainer the row inside it that takes the items.
  const parts = {
    result: ref(RuntimeSpine),
    userHead: ref(UserHeadComp),
    nickNameLabel: ref(Label),
    genderSP: ref(RuntimeImg),
    expBar: ref(ResultExpBar),
    expGains: ref(Node),
    baseExpValue: ref(Label),
    addExpValue: ref(Label),
    rewards: ref(Node),
    rewardContainer: ref(Node),
    mvpInfo: ref(MvpInfoView),
    btnAgain: ref(CommonBtn),
    btnBack: ref(CommonBtn),
    btnContinue: ref(CommonBtn),
  };
  // The gains sheet fits its height to its column: 240 for the player and another 240 for the
  // rewards, 480 together. The statistics sheet is drawn at 0.8, and countScale makes the row
  // reckon with that reduced width when it places the two sheets. SecondTapGuard goes into content
  // next to the window component, so both belong to the same frame.
  return (
    <WindowFrame name="gameResult" growth={0.06} content={[<GameResultWin ref={win} {...parts} />, <SecondTapGuard />]}>
      <Backdrop picture="resruntime/popup/gameresult_bg" dim={0.1} />
      <node name="panel">
        <node name="result" y={306} scaleX={1.4} scaleY={1.4}>
          <Skeleton />
          <RuntimeSpine ref={parts.result} />
        </node>
        <node name="sheets" y={-66}>
          <Layout kind="row" spacing={22} align="center" fit="width" countScale />
          <node name="gains" width={900}>
            <Layout kind="column" fit="height" />
            <Sprite picture={asset('picture', 'kit/panel')} />
            <node height={HALF}>
              <UserHead ref={parts.userHead} x={-276} y={-4} scaleX={1.4} scaleY={1.4} />
              <node name="player" x={LEFT} y={36} anchorX={0}>
                <Layout kind="row" spacing={10} align="center" fit="width" />
                <Text ref={parts.nickNameLabel} name="nickname" size={32} color={colors.title} />
                <LoadedPicture ref={parts.genderSP} name="gender" width={32} height={32} />
              </node>
              <ExpBar ref={parts.expBar} />
              <node ref={parts.expGains} name="expGains" active={false} y={-54}>
                <Gain ref={parts.baseExpValue} x={LEFT} caption={words_ch.result_baseExp} />
                <Gain ref={parts.addExpValue} x={LEFT + 280} caption={words_ch.result_addExp} active={false} />
              </node>
            </node>
            <node ref={parts.rewards} active={false} height={HALF}>
              <node y={128}>
                <Rule width={780} />
              </node>
              <node ref={parts.rewardContainer} name="rewards" y={30} height={118}>
                <Layout kind="row" spacing={22} align="center" fit="width" />
              </node>
            </node>
          </node>
          <Statistics ref={parts.mvpInfo} active={false} scaleX={0.8} scaleY={0.8} />
        </node>
        <PlainButton
          ref={parts.btnBack}
          name="back"
          label={words_ch.back}
          x={-200}
          {...BUTTON}
          onClick={call(win, 'onClose')}
        />
        <PrimaryButton
          ref={parts.btnAgain}
          name="again"
          label={words_ch.btl_onemoreBattle}
          x={200}
          {...BUTTON}
          onClick={call(win, 'onemoreClick')}
        />
        <PrimaryButton
          ref={parts.btnContinue}
          name="back"
          label={words_ch.continue}
          {...BUTTON}
          onClick={call(win, 'onClose')}
        />
      </node>
    </WindowFrame>
  );
};
