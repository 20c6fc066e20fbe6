/*
 * Builds the frame of a chat row: the sender's head, channel sign, VIP picture and name along the
 * top. ChatPrivateItem gets these through refs, and a press on the head calls its onClickUserInfo.
 * The message itself is not part of this prefab.
 */
import { call, Label, Node, ref, Sprite, Widget } from '#engine';
import { Avatar, FillsParent, LoadedPicture } from '#kit';
import { UserHeadComp } from '#src/ui/player/userHeadComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ChatPrivateItem, ROW_WIDTH } from '#src/windows/social/chat/chatPrivateItem.ts';

// All beside the head is as wide for every player but the name, which comes last: so the row can be mirrored.
export default () => {
  const row = ref(ChatPrivateItem);
  const parts = {
    author: ref(Node),
    userHead: ref(UserHeadComp),
    lbNickName: ref(Label),
    lbLevel: ref(Label),
    vipLv: ref(RuntimeImg),
    spChannel: ref(Sprite),
  };
  // The row hangs from its top edge. After the head, which ends at 116, come the sign at 148 to
  // 178, the picture at 186 to 222 and the name at 230, with 8 between them. The sign and the
  // picture share a middle line: 14 + 15 and 11 + 18 are both 29.
  return (
    <node name="chatPrivateItem" anchorY={1} width={ROW_WIDTH} height={160}>
      <ChatPrivateItem ref={row} {...parts} />
      <node ref={parts.author} name="author">
        <FillsParent />
        <node name="headPlace" width={92} height={92}>
          <Widget left={24} top={14} />
          <Avatar
            name="head"
            silent
            head={parts.userHead}
            level={parts.lbLevel}
            onClick={call(row, 'onClickUserInfo')}
          />
        </node>
        <node width={30} height={30}>
          <Widget left={148} top={14} />
          <Sprite ref={parts.spChannel} />
        </node>
        <LoadedPicture ref={parts.vipLv} width={36} height={36}>
          <Widget left={186} top={11} />
        </LoadedPicture>
        <node>
          <Widget left={230} top={14} />
          <Label ref={parts.lbNickName} size={24} />
        </node>
      </node>
    </node>
  );
};
