/*
 * Builds a skin card from two stacked pictures of equal size with a quality icon near the lower
 * edge, handing all three to the item component.
 */
import { ref, Sprite } from '#engine';
import { LoadedPicture } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { SkinBookInfoItem } from '#src/windows/collection/books/skinBookInfoItem.ts';

/**
 * Equals the itemWidth and itemHeight of the list in skinBookWin.tsx; change both together or
 * cards and cells no longer match.
 */
const SIZE = { width: 230, height: 330 };

export default () => {
  const parts = { bg: ref(RuntimeImg), img: ref(RuntimeImg), qualityIcon: ref(Sprite) };
  return (
    <node name="skinBookInfoItem" {...SIZE}>
      <SkinBookInfoItem {...parts} />
      <LoadedPicture ref={parts.bg} {...SIZE} />
      <LoadedPicture ref={parts.img} {...SIZE} />
      <node y={-138} width={90} height={38}>
        <Sprite ref={parts.qualityIcon} />
      </node>
    </node>
  );
};
