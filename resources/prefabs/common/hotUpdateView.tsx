/*
 * Builds the view shown while the game updates: a version label, a progress bar with its
 * description and percentage, and a dialog that starts hidden. `HotUpdateView` gets refs to the
 * labels, the bar and the dialog's `ConfirmHotWin`. The dialog's buttons call back into
 * `ConfirmHotWin`, not into the view.
 */
import { asset, call, Label, Node, ProgressBar, type Ref, RichText, ref, Sprite } from '#engine';
import { colors, Dialog, Dim, FillsParent, Meter, PlainButton, PrimaryButton, Text } from '#kit';
import { WidgetPlatform } from '#src/shell/view/widgetPlatform.ts';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ConfirmHotWin } from '#src/windows/launch/update/confirmHotWin.ts';
import { HotUpdateView } from '#src/windows/launch/update/hotUpdateView.ts';

/**
 * The texts and wings are placed from this width, so they follow when it changes: the bar reaches
 * from -520 to 520, where the description starts and the percentage ends.
 */
const BAR = 1040;

/**
 * An ornament beyond one end of the bar. Its middle is at 520 + 68 = 588 and it is 116 wide, so it
 * starts at 530 and leaves a gap of 10. `side` also mirrors the picture for the left end.
 */
const Wing = ({ side }: { side: 1 | -1 }) => (
  <node x={side * (BAR / 2 + 68)} width={116} height={14} scaleX={side}>
    <Sprite picture={asset('picture', 'kit/wing')} />
  </node>
);

function Outcome({ ref: win }: { ref: Ref<ConfirmHotWin> }) {
  // These two go to both `ConfirmHotWin` and `Dialog`: the dialog takes them as `parts` for its
  // own heading and close button, and the component works on the same ones.
  const [heading, close] = [ref(Node), ref(CommonBtn)];
  const [content, confirm, cancel] = [ref(RichText), ref(CommonBtn), ref(CommonBtn)];
  return (
    <node name="tipsDialog" active={false}>
      <FillsParent />
      <ConfirmHotWin ref={win} title={heading} closeBtn={close} content={content} confirm={confirm} cancel={cancel} />
      <Dim />
      <Dialog
        title={words_ch.l_prompt}
        height={380}
        parts={{ heading, close }}
        onClose={call(win, 'onClose')}
        buttons={
          <>
            <PlainButton ref={cancel} name="cancel" label={words_ch.cancel} onClick={call(win, 'onCancel')} />
            <PrimaryButton ref={confirm} name="confirm" label={words_ch.confirm} onClick={call(win, 'onConfirm')} />
          </>
        }
      >
        <node name="content" y={22}>
          <RichText ref={content} size={30} maxWidth={560} align="center" />
        </node>
      </Dialog>
    </node>
  );
}

/** Covers the launch scene: the bar at its foot, the versions in a corner, and the dialog that ends an update. */
export default ({ ref: view }: { ref?: Ref<HotUpdateView> } = {}) => {
  // The default `{}` lets the prefab be made without props; a scene that includes it can pass a
  // ref to reach the view.
  const [version, description, percent] = [ref(Label), ref(Label), ref(Label)];
  const bar = ref(ProgressBar);
  const dialog = ref(ConfirmHotWin);
  return (
    <node name="hotUpdateView" width={1600} height={900}>
      <FillsParent />
      <HotUpdateView
        ref={view}
        versionLabel={version}
        updateProgress={bar}
        lbHotDesc={description}
        lbProgress={percent}
        tipsDialog={dialog}
      />
      <node anchorX={0} anchorY={1}>
        <WidgetPlatform left={24} top={18} leftPc={24} topPc={18} />
        <Text ref={version} name="version" anchorX={0} anchorY={1} size={18} color={colors.soft} outline={1.5} />
      </node>
      <node y={-340}>
        <Text ref={description} name="description" x={-BAR / 2} y={32} anchorX={0} size={22} outline={1.5} />
        <Text
          ref={percent}
          name="percent"
          x={BAR / 2}
          y={32}
          anchorX={1}
          size={26}
          color={colors.value}
          outline={1.5}
        />
        <Wing side={-1} />
        <Meter ref={bar} width={BAR} height={16} />
        <Wing side={1} />
      </node>
      <Outcome ref={dialog} />
    </node>
  );
};
