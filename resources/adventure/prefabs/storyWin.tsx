/*
 * Shows a dialogue over a dimmed backdrop: two portraits, a name, a text that a typewriter writes,
 * and an arrow that starts hidden. A click on the dialog node, which fills the panel, calls
 * `clickNext` on StoryWin. The automatic and skip controls are a sibling of that node and not its
 * children, and they have handlers of their own.
 */
import { Animation, asset, Button, type Clip, call, Label, Layout, Node, ref, Sprite, Widget } from '#engine';
import { AtSide, colors, Dim, FillsParent, LoadedPicture, PlainButton, Text, TickBox, WindowFrame } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CheckBox } from '#src/ui/controls/checkBox.ts';
import { Typewriter } from '#src/ui/display/typewriter.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { StoryWin } from '#src/windows/adventure/stages/storyWin.ts';

/** Their feet are hidden by the strip. */
const PORTRAIT = { y: -200, width: 474, height: 660, anchorY: 0.13 };
/**
 * The key `arrow` has to be the name of a node below the one that carries the animation. The arrow
 * goes from 0 to -8 and back to 0 within 1.2 seconds; as it ends where it began, the loop has no
 * jump.
 */
const waiting: Clip = { name: 'waiting', seconds: 1.2, loop: true, moves: { arrow: { y: [0, -8, 0] } } };

/** The speakers stand behind the strip in which their words appear. */
export default () => {
  const win = ref(StoryWin);
  // The typewriter shares its node with a label that has no ref, so StoryWin is given the
  // typewriter and not the label.
  const words = ref(Typewriter);
  const parts = {
    backdrop: ref(Node),
    dialog: ref(Node),
    controls: ref(Node),
    autoBox: ref(CheckBox),
    leftImg: ref(RuntimeImg),
    rightImg: ref(RuntimeImg),
    nameLabel: ref(Label),
    more: ref(Node),
  };
  // The stage is 900 high, so its lower edge is at -450 and the top of the 250 high strip at -200,
  // just where the portraits are placed. Their anchor of 0.13 leaves 0.13 * 660, about 86, below
  // that line. The strip must come after the portraits among the children to cover this. The words
  // start at -285: three lines of 50 end at -435, a fourth would run past the strip.
  return (
    <WindowFrame name="storyWin" growth={0} content={<StoryWin ref={win} {...parts} words={words} />}>
      <Dim ref={parts.backdrop} />
      <node name="panel">
        <FillsParent />
        <node ref={parts.dialog} name="dialog">
          <FillsParent />
          <Button clicks={call(win, 'clickNext')} />
          <node name="stage" height={900}>
            <Widget left={0} right={0} bottom={0} />
            <LoadedPicture ref={parts.leftImg} name="left" x={-430} {...PORTRAIT} />
            <LoadedPicture ref={parts.rightImg} name="right" x={430} {...PORTRAIT} />
            <node name="strip" height={250}>
              <Widget left={0} right={0} bottom={0} />
              <Sprite picture={asset('picture', 'kit/footer')} />
            </node>
            <Text ref={parts.nameLabel} name="name" y={-240} size={34} color={colors.title} outline={2} />
            <node name="words" x={-600} y={-285} width={1200} anchorX={0} anchorY={1}>
              <Label size={32} lineHeight={50} color={colors.text} box="grow" align="left" />
              <Typewriter ref={words} />
            </node>
            <node ref={parts.more} name="more" x={640} y={-410} active={false}>
              <Animation clips={[waiting]} playOnLoad />
              <node name="arrow" width={27} height={36} angle={180}>
                <Sprite picture={asset('picture', 'kit/arrow')} tint={colors.value} />
              </node>
            </node>
          </node>
        </node>
        <node ref={parts.controls} name="controls" height={66}>
          <AtSide right={40} top={24} />
          <Layout kind="row" spacing={28} fit="width" />
          <TickBox
            ref={parts.autoBox}
            name="auto"
            label={words_ch.wsqz_story_auto}
            onClick={call(win, 'clickAutoBox')}
          />
          <PlainButton name="skip" label={words_ch.wsqz_story_skip} onClick={call(win, 'onClose')} />
        </node>
      </node>
    </WindowFrame>
  );
};
