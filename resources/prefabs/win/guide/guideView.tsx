/*
 * Builds the tutorial's full-screen layer from three parts: a dimmed cover with a hole, a pointer
 * with an arrow and a prompt, and the speaker's dialog. It starts inactive. GuideView holds the
 * refs of the parts, and pointer and dialog have components of their own that hold the refs of
 * their inner nodes.
 */
import { asset, Graphics, InputBlocker, Mask, Node, type Ref, RichText, ref, Sprite } from '#engine';
import { colors, Dim, FillsParent } from '#kit';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuideDialogView } from '#src/ui/guide/guideDialogView.ts';
import { GuidePointer } from '#src/ui/guide/guidePointer.ts';
import { GuideView } from '#src/ui/guide/guideView.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import Arrow from '../../../resruntime/animate/UI/ydts/jiantou.tsx';
import Dialog from './guideDialogView.tsx';

/**
 * The ref from the caller lands on the GuidePointer component, not on the node, so GuideView talks
 * to the component and never needs the inner refs. The prompt's plate starts hidden.
 */
function Pointer({ ref: pointer }: { ref: Ref<GuidePointer> }) {
  const parts = { focus: ref(RuntimeSpine), arrow: ref(Node), plate: ref(Node), operateText: ref(RichText) };
  return (
    <node name="pointer">
      <GuidePointer ref={pointer} {...parts} />
      <node name="focus">
        <RuntimeSpine ref={parts.focus} />
      </node>
      <node ref={parts.arrow} name="guideArrow" width={60} height={80}>
        <Arrow />
      </node>
      <node ref={parts.plate} name="operatePrompt" active={false}>
        <Sprite picture={asset('picture', 'kit/battle/prompt')} />
        <node name="operateText">
          <RichText ref={parts.operateText} size={26} color={colors.title} outline={2} outlineColor={colors.rim} />
        </node>
      </node>
    </node>
  );
}

/** The tutorial's layer of a scene. Most steps point into full-screen windows, so it is drawn with them. */
export default () => {
  // The blocker is held as a component, apart from the node it sits on, so it can be addressed
  // without touching the whole layer.
  const parts = {
    maskNode: ref(Node),
    graphic: ref(Graphics),
    rim: ref(Graphics),
    pointer: ref(GuidePointer),
    dialog: ref(GuideDialogView),
    blocker: ref(InputBlocker),
  };
  // The rim is a child of the masked node, so whatever part of its line falls into the hole is cut
  // off: a line of 6 drawn right on the edge would show its outer 3.
  return (
    <node name="guide" active={false} width={1600} height={900} layer={GameCore.WIN_LAYER}>
      <FillsParent />
      <InputBlocker ref={parts.blocker} />
      <GuideView {...parts} />
      <node ref={parts.maskNode} name="cover">
        <FillsParent />
        <Mask inverted />
        <Graphics ref={parts.graphic} />
        <Dim />
        <node name="rim">
          <Graphics ref={parts.rim} strokeColor={colors.value} lineWidth={6} />
        </node>
      </node>
      <Pointer ref={parts.pointer} />
      <Dialog ref={parts.dialog} />
    </node>
  );
};
