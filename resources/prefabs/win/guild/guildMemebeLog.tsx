/*
 * Builds one row of a guild log, with the head and level on the left, name and status beside them
 * and the message to the right. The refs made first go both to GuildMemeberLogItem and to the tags
 * that fill them, so the two sides share the same objects.
 */
import { Label, Node, RichText, ref, Widget } from '#engine';
import { colors, FillsParent, FixedPicture, PlayerHead, Text } from '#kit';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { GuildMemeberLogItem } from '#src/windows/guild/own/guildMemeberLogItem.ts';

export default () => {
  const parts = {
    shade: ref(Node),
    userHead: ref(UserHeadComp),
    lbLevel: ref(Label),
    lbNickName: ref(Label),
    lbStatus: ref(Label),
    lbContent: ref(RichText),
  };
  // The zero-width nodes put their origin right at the left inset, so texts with anchorX 0 begin
  // there. The name starts at 108 and may be 186 wide, which ends it at 294, just short of the
  // message at 300.
  return (
    <node name="guildMemebeLog" width={800} height={96}>
      <Widget left={0} right={0} />
      <GuildMemeberLogItem {...parts} />
      <FixedPicture ref={parts.shade} path="kit/row">
        <FillsParent />
      </FixedPicture>
      <node width={72}>
        <Widget left={18} />
        <PlayerHead head={parts.userHead} level={parts.lbLevel} scaleX={0.72} scaleY={0.72} />
      </node>
      <node anchorX={0} width={0}>
        <Widget left={108} />
        <Text ref={parts.lbNickName} y={15} anchorX={0} widest={186} size={23} />
        <Text ref={parts.lbStatus} y={-17} anchorX={0} size={20} color={colors.quiet} />
      </node>
      <node anchorX={0} width={0}>
        <Widget left={300} />
        <node anchorX={0}>
          <RichText ref={parts.lbContent} size={22} lineHeight={30} color={colors.text} />
        </node>
      </node>
    </node>
  );
};
