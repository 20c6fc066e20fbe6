/*
 * Lays out a small strip with two word pictures and an arrow between them; the item component sets
 * the words through refs.
 */
import { asset, ref, Sprite } from '#engine';
import { FigureInfoChangItem } from '#src/windows/battlewin/pick/figureInfoChangItem.ts';

/**
 * Both words share one box, so they look equal in size; centred at 74, a word spans 14 to 134 of
 * the strip's half width of 138.
 */
const WORD = { width: 120, height: 35 };

export default () => {
  // figureOriginal stands left of the arrow and figureSp right of it, so the strip reads from the
  // first to the second.
  const parts = { figureSp: ref(Sprite), figureOriginal: ref(Sprite) };
  return (
    <node name="figureInfoChangeItem" width={276} height={44}>
      <Sprite picture={asset('picture', 'kit/note')} />
      <FigureInfoChangItem {...parts} />
      <node x={-74} {...WORD}>
        <Sprite ref={parts.figureOriginal} />
      </node>
      <node width={32} height={24}>
        <Sprite picture={asset('picture', 'kit/ladder/arrow')} />
      </node>
      <node x={74} {...WORD}>
        <Sprite ref={parts.figureSp} />
      </node>
    </node>
  );
};
