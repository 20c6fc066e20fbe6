/*
 * Builds the row of a mail from another player, with the sender's head and nickname, on the ground
 * and marks of the ordinary mail row.
 */
import { Label, Node, ref } from '#engine';
import { colors, Text, UserHead } from '#kit';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { MailPlayerItemComp } from '#src/windows/mail/mailPlayerItemComp.ts';
import { MAIL_ROW, MailRowGround, MailRowMarks, mailRowRefs } from './mailItemView.tsx';

export default () => {
  const parts = mailRowRefs();
  const player = { userHead: ref(UserHeadComp), lbNickName: ref(Label), greyNode: ref(Node) };
  // The title and the reward node show nothing here. They are present so that each ref of the
  // shared set is bound to a node. The ground stays outside greyNode, so what is done to that node
  // leaves the row's ground and selection frame alone.
  return (
    <node name="mailPlayerItemView" {...MAIL_ROW}>
      <MailPlayerItemComp {...parts} {...player} />
      <MailRowGround parts={parts} plain />
      <Text ref={parts.title} />
      <node ref={parts.rewardNode} active={false} />
      <node ref={player.greyNode}>
        <UserHead ref={player.userHead} x={-160} scaleX={0.72} scaleY={0.72} />
        <Text ref={player.lbNickName} x={-112} y={20} anchorX={0} widest={178} size={24} />
        <Text ref={parts.senderLabel} x={-112} y={-24} anchorX={0} size={18} addFontSize={3} color={colors.soft} />
        <MailRowMarks parts={parts} />
      </node>
    </node>
  );
};
