/*
 * Shows two large book covers side by side over a picture, with a press on either calling its own
 * opener on the window component. Covers and background name no asset here; the component holds
 * refs to all three.
 */
import { call, type Ref, ref } from '#engine';
import { colors, FullPicture, LoadedSkeleton, Press, Text, WindowFrame, WindowHeader } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { BookWin } from '#src/windows/collection/books/bookWin.ts';

/**
 * onClick takes what call returns rather than a plain function, and its type is read off call so
 * the two stay in step.
 */
type BookProps = { ref: Ref<RuntimeSpine>; x: number; title: string; onClick: ReturnType<typeof call> };

/**
 * The title serves as node name and as caption. At x -330 and 330 with a width of 420, the two
 * press areas end at -120 and 120, leaving 240 between the books.
 */
const Book = ({ ref: cover, x, title, onClick }: BookProps) => (
  <Press name={title} x={x} y={10} width={420} height={620} silent onClick={onClick}>
    <LoadedSkeleton ref={cover} y={20} scaleX={1.3} scaleY={1.3} />
    <Text y={-286} text={title} size={36} color={colors.title} outline={2} />
  </Press>
);

export default () => {
  const win = ref(BookWin);
  const parts = { bgImg: ref(RuntimeImg), heroBook: ref(RuntimeSpine), skinBook: ref(RuntimeSpine) };
  return (
    <WindowFrame name="bookWin" growth={0.04} content={<BookWin ref={win} {...parts} />}>
      <FullPicture ref={parts.bgImg} />
      <node name="panel">
        <Book ref={parts.heroBook} x={-330} title={words_ch.heroBook_title} onClick={call(win, 'openHeroBook')} />
        <Book ref={parts.skinBook} x={330} title={words_ch.skinBook_title} onClick={call(win, 'openSkinBook')} />
      </node>
      <WindowHeader title={words_ch.lobby_book} onBack={call(win, 'onClose')} />
    </WindowFrame>
  );
};
