/*
 * Builds the cell of a title: its picture, a mark for the one in use, a countdown, and two lines
 * of text. TitleItemComp receives the refs and fills them in.
 */
import { asset, Label, Node, ref, Sprite } from '#engine';
import { Countdown, LoadedPicture, Text } from '#kit';
import { CountdownLabel } from '#src/ui/heroes/countdownLabel.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { TitleItemComp } from '#src/windows/profile/titles/titleItemComp.ts';

/**
 * The selected frame uses the same size, so it covers the ground exactly.
 */
export const TITLE_ITEM = { width: 376, height: 208 };

export default () => {
  const parts = {
    img: ref(RuntimeImg),
    usedIcon: ref(Sprite),
    countdownLabel: ref(CountdownLabel),
    selectedNode: ref(Node),
    sourceLabel: ref(Label),
    getTimeLabel: ref(Label),
  };
  // The selected frame comes right after the ground, so it lies over that but beneath the picture
  // and the texts. It and the countdown start hidden and are shown through their refs.
  return (
    <node name="titleItemView" {...TITLE_ITEM}>
      <Sprite picture={asset('picture', 'kit/row')} />
      <TitleItemComp {...parts} />
      <node ref={parts.selectedNode} name="selected" active={false} {...TITLE_ITEM}>
        <Sprite picture={asset('picture', 'kit/rowOn')} />
      </node>
      <LoadedPicture ref={parts.img} y={32} width={316} height={110} />
      <node name="using" x={140} y={78} scaleX={0.8} scaleY={0.8}>
        <Sprite ref={parts.usedIcon} sizeMode="own" />
      </node>
      <Countdown ref={parts.countdownLabel} x={-134} y={82} active={false} />
      <Text ref={parts.sourceLabel} y={-42} size={19} addFontSize={2} />
      <Text ref={parts.getTimeLabel} y={-74} size={18} color={0x8899c5} addFontSize={2} />
    </node>
  );
};
