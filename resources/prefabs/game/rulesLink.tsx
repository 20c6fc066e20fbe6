/*
 * Shows a question mark and the underlined goal of a game in the upper right corner, as one
 * button. A click anywhere on the row goes to RulesLink, which also holds the ref to the goal's
 * label.
 */
import { asset, call, Label, Layout, ref, Sprite, Widget } from '#engine';
import { colors } from '#kit';
import { RulesLink } from '#src/battle/views/hud/rulesLink.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';

export default () => {
  const link = ref(RulesLink);
  const goal = ref(Label);
  // The right end is fixed by anchorX 1 and the Widget, so a longer goal widens the row to the
  // left. The row runs in reverse, which keeps the question mark, its first child, at that right
  // end. The underline is tied to both sides of the goal's node and so follows the text's width.
  return (
    <node name="rulesLink" anchorX={1} height={100}>
      <Widget right={22} top={0} />
      <Layout kind="row" reverse spacing={8} fit="width" />
      <RulesLink ref={link} goal={goal} />
      <CommonBtn clicks={call(link, 'onClick')} />
      <node width={40} height={40}>
        <Sprite picture={asset('picture', 'base/baseui/btn_question')} />
      </node>
      <node name="goal">
        <Label
          ref={goal}
          size={22}
          lineHeight={30}
          align="right"
          color={0xffffff}
          outline={1.5}
          outlineColor={colors.rim}
        />
        <node name="underline" height={2}>
          <Widget left={0} right={0} bottom={-2} />
          <Sprite picture={asset('picture', 'battle/operate/timebar_yellow')} />
        </node>
      </node>
    </node>
  );
};
