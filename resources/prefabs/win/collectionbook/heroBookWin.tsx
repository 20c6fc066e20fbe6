/*
 * Sets up the hero book's page: a night sky, a skeleton, an empty node for entries and a counter
 * near the bottom edge. The window component gets the skeleton, counter and empty node by ref and
 * answers the back button.
 */
import { call, Node, RichText, ref, Widget } from '#engine';
import { Backdrop, colors, LoadedSkeleton, WindowFrame, WindowHeader } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { HeroBookWin } from '#src/windows/collection/books/heroBookWin.ts';

export default () => {
  const win = ref(HeroBookWin);
  // content points to the "sky" node, which has no children, size or layout here, so whatever is
  // put into it must bring its own position.
  const parts = { bgSpine: ref(RuntimeSpine), countText: ref(RichText), content: ref(Node) };
  return (
    <WindowFrame name="heroBookWin" growth={0.04} content={<HeroBookWin ref={win} {...parts} />}>
      <Backdrop picture="kit/nightSky" />
      <node name="panel">
        <LoadedSkeleton ref={parts.bgSpine} />
        <node ref={parts.content} name="sky" />
      </node>
      <WindowHeader title={words_ch.heroBook_title} onBack={call(win, 'onClose')} />
      <node name="count" height={40}>
        <Widget bottom={36} />
        <RichText ref={parts.countText} size={26} color={colors.text} />
      </node>
    </WindowFrame>
  );
};
