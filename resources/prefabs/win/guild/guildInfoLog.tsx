/*
 * Builds one line of the guild's log: a shaded row with a mark and a text at the left and the time
 * at the right, filled through GuildInfoLogItem.
 */
import { Label, Node, RichText, ref, Sprite, Widget } from '#engine';
import { colors, FillsParent, FixedPicture, Text } from '#kit';
import { GuildInfoLogItem } from '#src/windows/guild/own/guildInfoLogItem.ts';

export default () => {
  const parts = { shade: ref(Node), mark: ref(Sprite), lbTime: ref(Label), lbContent: ref(RichText) };
  // The row stretches with its parent. Text and time hang on nodes of width 0, so the widget fixes
  // the point they grow from, whatever their length. The mark ends at 16 + 42 = 58, which leaves
  // 18 before the text.
  return (
    <node name="guildInfoLog" width={800} height={64}>
      <Widget left={0} right={0} />
      <GuildInfoLogItem {...parts} />
      <FixedPicture ref={parts.shade} path="kit/row">
        <FillsParent />
      </FixedPicture>
      <node width={42} height={42}>
        <Widget left={16} />
        <Sprite ref={parts.mark} />
      </node>
      <node anchorX={0} width={0}>
        <Widget left={76} />
        <node anchorX={0}>
          <RichText ref={parts.lbContent} size={23} color={colors.text} />
        </node>
      </node>
      <node anchorX={1} width={0}>
        <Widget right={20} />
        <Text ref={parts.lbTime} anchorX={1} size={20} color={colors.quiet} />
      </node>
    </node>
  );
};
