/*
 * Lays out one voice line row: a title, the spoken text under it and a play button on the right
 * that calls startDub on the row's DubItemView.
 */
import { asset, call, Label, ref, Sprite, Widget } from '#engine';
import { colors, SignButton, Text } from '#kit';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { DubItemView } from '#src/windows/collection/skins/dubItemView.ts';

const WIDTH = 460;

export default () => {
  const row = ref(DubItemView);
  const parts = { titleLabel: ref(Label), lineLabel: ref(Label), btnDub: ref(CommonBtn) };
  // The text begins at x 24 and is 336 wide, so it wraps at 360 and leaves 100 for the button. It
  // is pinned by its top edge, so longer text grows downwards, away from the title.
  return (
    <node name="dubItem" anchorX={0} anchorY={1} width={WIDTH} height={80}>
      <Sprite picture={asset('picture', 'kit/row')} />
      <DubItemView ref={row} {...parts} />
      <Text ref={parts.titleLabel} x={24} y={-24} anchorX={0} size={19} color={colors.value} />
      <Text
        ref={parts.lineLabel}
        x={24}
        y={-42}
        anchorX={0}
        anchorY={1}
        width={WIDTH - 124}
        box="grow"
        align="left"
        size={21}
        lineHeight={30}
      />
      <node>
        <Widget right={46} centerY={0} />
        <SignButton
          ref={parts.btnDub}
          name="play"
          picture="base/userinfo/btn_play"
          silent
          onClick={call(row, 'startDub')}
        />
      </node>
    </node>
  );
};
