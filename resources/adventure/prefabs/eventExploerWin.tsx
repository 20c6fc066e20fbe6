/*
 * Shows an encounter as a dialog: a portrait on the left, a tale typed out on the right, and a
 * column of options below it. EventExploerWin receives refs to the title, the portrait, the
 * typewriter and the empty options node, and supplies what they show.
 */
import { Button, call, Label, Layout, Node, ref } from '#engine';
import { colors, Dialog, LoadedPicture, PlainButton, Rule } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { Typewriter } from '#src/ui/display/typewriter.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { EventExploerWin } from '#src/windows/adventure/stages/eventExploerWin.ts';

/** Its left part belongs to whoever is met there, who stands half outside. */
const TEXT = { x: 90, width: 800 };

export default () => {
  const win = ref(EventExploerWin);
  const parts = {
    titleLabel: ref(Label),
    dialogImg: ref(RuntimeImg),
    words: ref(Typewriter),
    eventNode: ref(Node),
  };
  // The way out offered here is this button, since the Dialog below is given no `onClose`.
  const leave = <PlainButton name="leave" label={words_ch.wsqz_event_leave} onClick={call(win, 'onClose')} />;
  // The text column spans -310 to 490, and the portrait, 474 wide around -560, ends at -323, so
  // they do not meet. The options node hangs from its top edge at 108, so more options push
  // downwards and never into the rule at 126.
  return (
    <Dialog
      name="eventExploerWin"
      title=""
      width={1100}
      height={760}
      parts={{ title: parts.titleLabel }}
      buttons={leave}
    >
      <EventExploerWin ref={win} {...parts} />
      {/* Portraits look left by themselves. */}
      <LoadedPicture ref={parts.dialogImg} name="portrait" x={-560} y={-20} scaleX={-1} width={474} height={660} />
      <node name="tale" x={TEXT.x} y={200} width={TEXT.width} height={140}>
        <Button clicks={call(win, 'clickQuitStory')} />
        <node x={-TEXT.width / 2} y={70} width={TEXT.width} anchorX={0} anchorY={1}>
          <Label size={26} lineHeight={40} color={colors.text} box="grow" align="left" />
          <Typewriter ref={parts.words} framesPerCharacter={2} />
        </node>
      </node>
      <node x={TEXT.x} y={126}>
        <Rule width={TEXT.width} />
      </node>
      <node ref={parts.eventNode} name="options" x={TEXT.x} y={108} width={TEXT.width} anchorY={1}>
        <Layout kind="column" spacing={10} fit="height" />
      </node>
    </Dialog>
  );
};
