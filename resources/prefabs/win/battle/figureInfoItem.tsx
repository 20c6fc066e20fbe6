/*
 * Lays out a small note with a head on the left and, to its right, a figure picture over a seat
 * text, which the item component fills through refs.
 */
import { asset, Label, ref, Sprite } from '#engine';
import { colors, LoadedPicture, Text } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { FigureInfoItem } from '#src/windows/battlewin/pick/figureInfoItem.ts';

export default () => {
  // The loaded head, 52 square, shares its centre with a fixed 48 square figure picture, so the
  // place is not empty while no head is loaded.
  const parts = { heroHead: ref(RuntimeImg), figureLabel: ref(Sprite), seatLabel: ref(Label) };
  return (
    <node name="figureInfoItem" width={184} height={64}>
      <Sprite picture={asset('picture', 'kit/note')} />
      <FigureInfoItem {...parts} />
      <node x={-58} width={48} height={48}>
        <Sprite picture={asset('picture', 'battle/hero/hero_figure_0')} />
      </node>
      <LoadedPicture ref={parts.heroHead} name="head" x={-58} width={52} height={52} />
      <node x={28} y={13} width={110} height={32}>
        <Sprite ref={parts.figureLabel} />
      </node>
      <Text ref={parts.seatLabel} x={28} y={-15} size={20} color={colors.title} />
    </node>
  );
};
