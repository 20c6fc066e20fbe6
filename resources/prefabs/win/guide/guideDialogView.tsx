/*
 * Builds a speech bubble with a speaker's picture and a text beside it, for use inside another
 * prefab. GuideDialogView gets the refs of the three pieces, while the caller may pass a ref to
 * reach that component.
 */
import { asset, Label, Node, type Ref, ref, Sprite, Widget } from '#engine';
import { colors, LoadedPicture, Text } from '#kit';
import { GuideDialogView } from '#src/ui/guide/guideDialogView.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

/** A speaker and his words, hanging from an edge of the screen. */
export default ({ ref: dialog }: { ref?: Ref<GuideDialogView> } = {}) => {
  const parts = { bubble: ref(Node), dialogLabel: ref(Label), avatarImg: ref(RuntimeImg) };
  const words = { size: 24, lineHeight: 35, color: colors.title };
  // The panel is 44 wider at both ends and 16 higher at top and bottom than the bubble: 644 by 132
  // around 556 by 100. Bubble and text hang by their top edges, so a longer text grows downwards.
  return (
    <node name="guideDialogView">
      <GuideDialogView ref={dialog} {...parts} />
      <node ref={parts.bubble} name="bubble" y={-9} width={556} height={100} anchorY={1}>
        {/* Its near end lies beyond the screen. */}
        <node>
          <Widget left={-44} right={-44} top={-16} bottom={-16} />
          <Sprite picture={asset('picture', 'kit/panel')} />
        </node>
      </node>
      <LoadedPicture ref={parts.avatarImg} name="avatar" width={128} height={152} anchorY={0.92} />
      <Text
        ref={parts.dialogLabel}
        name="words"
        width={384}
        anchorX={0}
        anchorY={1}
        box="grow"
        align="left"
        balanced
        {...words}
      />
    </node>
  );
};
