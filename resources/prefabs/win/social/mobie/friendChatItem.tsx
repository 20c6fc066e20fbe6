/*
 * Builds one row in the private chat's list of peers: the player, a status line, a mark with the
 * unread count and a ground for the chosen row. FriendChatItem gets all of these as refs.
 */
import { asset, Label, Node, ref, Sprite } from '#engine';
import { FixedPicture, ListRow, PlayerRow, Text } from '#kit';
import { SocialUserItem } from '#src/ui/player/socialUserItem.ts';
import { FriendChatItem } from '#src/windows/social/chat/phone/friendChatItem.ts';

/**
 * The chat window sizes its list and cells by this.
 */
export const PEER_ROW = { width: 366, height: 104 };

export default () => {
  const parts = {
    social: ref(SocialUserItem),
    lbStatus: ref(Label),
    unRead: ref(Node),
    lbUnRead: ref(Label),
    selectNode: ref(Node),
  };
  // The chosen ground comes first, so it lies behind everything else, and it starts hidden.
  return (
    <ListRow name="friendChatItem" {...PEER_ROW}>
      <FriendChatItem {...parts} />
      <FixedPicture ref={parts.selectNode} active={false} path="kit/rowOn" {...PEER_ROW} />
      <PlayerRow
        ref={parts.social}
        onHead={false}
        x={-126}
        widestName={188}
        rank={{ x: 276, y: -18, scaleX: 0.7, scaleY: 0.7 }}
      />
      <Text ref={parts.lbStatus} x={-64} y={-22} anchorX={0} size={21} />
      <node ref={parts.unRead} name="unRead" x={-88} y={32} width={34} height={34}>
        <Sprite picture={asset('picture', 'base/baseui/icon_warning')} />
        <Text ref={parts.lbUnRead} size={18} color={0xffffff} />
      </node>
    </ListRow>
  );
};
