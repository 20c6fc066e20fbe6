/*
 * Builds one day's reward card: background, glow, item, day picture and status text, all inside
 * one Press. The ActSevenLoginRewardItem component sits on the root and gets the refs, including
 * the button, as no click handler is set here.
 */
import { Label, Node, ref, Skeleton, Sprite } from '#engine';
import { FixedPicture, Press, RareGlow, Text } from '#kit';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { ActSevenLoginRewardItem } from '#src/windows/activity/actSevenLoginRewardItem.ts';

const SIZE = { width: 150, height: 220 };

export default () => {
  // `body` holds everything drawn, one level below the root with the component, so the visible
  // part can be changed without touching the component's own node.
  const parts = {
    body: ref(Node),
    bg: ref(Sprite),
    dayIcon: ref(Sprite),
    itemIcon: ref(Node),
    labStatus: ref(Label),
    mask: ref(Node),
    selectNode: ref(Node),
    effNode: ref(Node),
    canGetBgEff: ref(RuntimeSpine),
    button: ref(CommonBtn),
  };
  // The spine precedes the Press and is drawn behind the card. Shade and selection frame start
  // inactive; the frame, 170 by 240, reaches 10 past the card on every side.
  return (
    <node name="actSevenRewardItems" {...SIZE}>
      <ActSevenLoginRewardItem {...parts} />
      <node ref={parts.body}>
        <node>
          <Skeleton />
          <RuntimeSpine ref={parts.canGetBgEff} />
        </node>
        <Press ref={parts.button} name="day" {...SIZE}>
          <node {...SIZE}>
            <Sprite ref={parts.bg} />
          </node>
          <RareGlow ref={parts.effNode} {...SIZE} />
          <node ref={parts.itemIcon} y={-4} scaleX={0.9} scaleY={0.9} />
          <node y={84} width={120} height={40}>
            <Sprite ref={parts.dayIcon} />
          </node>
          <Text ref={parts.labStatus} y={-85} size={20} outline={2} />
          <FixedPicture ref={parts.mask} active={false} {...SIZE} path="kit/veil" />
          <FixedPicture ref={parts.selectNode} active={false} width={170} height={240} path="kit/cardSelected" />
        </Press>
      </node>
    </node>
  );
};
