/*
 * Builds the full-screen hint layer: a dimmed cover with a hole, an effect and a frame to point at
 * something, and the bubble that explains it. The layer starts inactive, blocks input to what lies
 * below and sends its clicks to GuidePromptView, which holds the refs of the pieces.
 */
import { asset, Button, call, Graphics, InputBlocker, Mask, Node, ref, Sprite, Widget } from '#engine';
import { Dim, Effect, FillsParent } from '#kit';
import { GameCore } from '#src/shell/gameCore.ts';
import { GuidePromptDialog } from '#src/ui/guide/guidePromptDialog.ts';
import { GuidePromptView } from '#src/ui/guide/guidePromptView.ts';
import Bubble from './guidePromptDialog.tsx';

/** A scene's layer for hints. Some point into full-screen windows, so it is drawn with them. */
export default () => {
  const view = ref(GuidePromptView);
  const parts = {
    content: ref(Node),
    graphic: ref(Graphics),
    focus: ref(Node),
    frame: ref(Node),
    dialog: ref(GuidePromptDialog),
  };
  // The mask is inverted, so the dimming shows wherever the graphic has drawn nothing. Focus and
  // frame stand outside the cover, otherwise the hole would cut them. The frame's picture reaches
  // 10 beyond its node: a node of 100 by 60 gets a border of 120 by 80.
  return (
    <node name="guidePrompt" active={false} width={1600} height={900} layer={GameCore.WIN_LAYER}>
      <FillsParent />
      <InputBlocker />
      <Button clicks={call(view, 'onClick')} />
      <GuidePromptView ref={view} {...parts} />
      <node ref={parts.content} name="hint">
        <FillsParent />
        <node name="cover">
          <FillsParent />
          <Mask inverted />
          <Graphics ref={parts.graphic} />
          <Dim />
        </node>
        <node ref={parts.focus} name="focus">
          <Effect skeleton="UI/ydts/ydts" loop scaleX={0.6} scaleY={0.6} />
        </node>
        <node ref={parts.frame} name="frame">
          <node>
            <Widget left={-10} right={-10} top={-10} bottom={-10} />
            <Sprite picture={asset('picture', 'kit/cardSelected')} />
          </node>
        </node>
        <Bubble ref={parts.dialog} />
      </node>
    </node>
  );
};
