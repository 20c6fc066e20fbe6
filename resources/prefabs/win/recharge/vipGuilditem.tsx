/*
 * Builds one list row with rich text on the left and a button on the right, whose click goes to
 * `clickBtn` on the row's VipGuildComp.
 */
import { call, Node, RichText, ref } from '#engine';
import { colors, ListRow, SmallButton } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { LabelSizeChangeComponent } from '#src/ui/display/labelSizeChangeComponent.ts';
import { VipGuildComp } from '#src/windows/recharge/vipGuildComp.ts';

export default () => {
  const row = ref(VipGuildComp);
  const parts = { text: ref(RichText), button: ref(Node) };
  // The text starts at -396, 24 inside the row's left edge at -420, and may run 640 wide to 244;
  // the button spans 276 to 396.
  return (
    <ListRow name="vipGuilditem" width={840} height={76}>
      <VipGuildComp ref={row} {...parts} />
      <node x={-396} anchorX={0}>
        <RichText ref={parts.text} size={22} lineHeight={30} maxWidth={640} color={colors.text} />
        <LabelSizeChangeComponent addFontSize={3} isRichText isRun />
      </node>
      <node ref={parts.button} x={336} width={120} height={44}>
        <SmallButton name="goto" label={words_ch.goto} onClick={call(row, 'clickBtn')} />
      </node>
    </ListRow>
  );
};
