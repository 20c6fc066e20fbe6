/*
 * Builds the invitation card within a chat row: a title, a wrapped text, a line with icon and
 * ladder label, and a button that calls onClickJoinTeam. ChatInviteContent fills the title and
 * labels through the refs.
 */
import { asset, call, Label, Layout, Node, RichText, ref, Sprite, Widget } from '#engine';
import { colors, FixedPicture, SmallButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ChatInviteContent } from '#src/windows/social/chat/chatInviteContent.ts';

export default () => {
  const card = ref(ChatInviteContent);
  const parts = { rbTitle: ref(RichText), lbLadder: ref(Label), iconLadder: ref(Node), lbContent: ref(Label) };
  // The heights are tied together: the text begins at 54 and is 60 high, so it ends at 114, just
  // where the lower line begins (172 - 18 - 40). A higher text needs a higher card.
  return (
    <node name="chatInviteContent" height={172}>
      {/* It reaches from one head's place to the other's, in rows of any width. */}
      <Widget left={148} right={148} top={52} />
      <Sprite picture={asset('picture', 'kit/note')} />
      <ChatInviteContent ref={card} {...parts} />
      <node anchorX={0}>
        <Widget left={24} top={18} />
        <RichText ref={parts.rbTitle} size={26} color={colors.title} />
      </node>
      <node height={60}>
        <Widget left={24} right={24} top={54} />
        <Label ref={parts.lbContent} box="wrap" valign="top" size={21} color={colors.text} />
      </node>
      <node height={40}>
        <Widget left={24} bottom={18} />
        <Layout kind="row" spacing={6} fit="width" />
        <FixedPicture ref={parts.iconLadder} path="popup/chat/channel_5" width={32} height={32} />
        <Text ref={parts.lbLadder} size={22} color={colors.value} />
      </node>
      <node width={130} height={46}>
        <Widget right={20} bottom={16} />
        <SmallButton width={130} height={46} label={words_ch.chat_invite_go} onClick={call(card, 'onClickJoinTeam')} />
      </node>
    </node>
  );
};
