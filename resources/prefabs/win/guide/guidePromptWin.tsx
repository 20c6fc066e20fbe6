/*
 * Builds a dialog that shows one picture, loaded at run time, under a title and a rule.
 */
import { call, Label, Node, ref, Sprite } from '#engine';
import { Dialog, Rule } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { GuidePromptWin } from '#src/ui/guide/guidePromptWin.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';

export default () => {
  const win = ref(GuidePromptWin);
  // Dialog attaches bg to its panel and title to its heading; img and line are attached below.
  // GuidePromptWin receives the four together.
  const parts = { title: ref(Label), img: ref(RuntimeImg), bg: ref(Node), line: ref(Node) };
  return (
    <Dialog
      name="guidePromptWin"
      title={words_ch.l_prompt}
      height={690}
      parts={{ panel: parts.bg, title: parts.title }}
      onClose={call(win, 'onClose')}
    >
      <GuidePromptWin ref={win} {...parts} />
      <Rule ref={parts.line} y={252} width={610} />
      <node name="rules" y={-34}>
        <Sprite sizeMode="own" />
        <RuntimeImg ref={parts.img} />
      </node>
    </Dialog>
  );
};
