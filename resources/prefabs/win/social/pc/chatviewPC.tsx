/*
 * Builds the desktop chat bar and the message panel that stands on top of it. ChatViewPC controls
 * the whole through refs, but does not receive the two list controllers: MessageRows gets the one
 * for messages and PrivatePartners the one for the tabs of private chats, and the panel works
 * through these two. The sizes exported here also bind the chat line and tab prefabs, so the lists
 * and their items stay in step.
 */
import { asset, call, EditBox, InputBlocker, Layout, Node, ref, Sprite, Widget } from '#engine';
import { DropDown, FillsParent, ScrollList, SignButton, SmallButton, SpeakerLine, TextField, WarningDot } from '#kit';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { ComboBox } from '#src/ui/controls/comboBox.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ChatViewPC } from '#src/windows/social/chat/desktop/chatViewPC.ts';
import { PrivatePartners } from '#src/windows/social/chat/desktop/privatePartners.ts';
import { MessageRows } from '#src/windows/social/chat/messageRows.ts';

/** As much as the lobby's footer leaves free. */
const WIDTH = 376;
/**
 * Room for the column of signs at the right: 32 for a sign and 6 for its margin.
 */
const BUTTONS = 38;
/**
 * Height of the bottom bar. The panel's lower edge is placed from it, at 38 / 2 + 2 = 21, which is
 * 2 above the bar.
 */
const INPUT = 38;
/**
 * Comes to 376 - 38 - 14 = 324. Starting 12 from the left, the list ends at 336, just short of the
 * signs, which begin at 338.
 */
const LIST = WIDTH - BUTTONS - 14;
/**
 * Comes to 300. Text wrapped at this width keeps 24 free within the list.
 */
export const LINE_WIDTH = LIST - 24;
/**
 * Used both as the item size of the partner list and as the size of the tab prefab, so the two
 * cannot drift apart.
 */
export const TAB = { width: 118, height: 34 };

export default () => {
  const panel = ref(ChatViewPC);
  // The first belongs to the vertical message list, the second to the horizontal row of partners;
  // swapping them would feed messages into the tabs.
  const [ctrl, ctrlChat] = [ref(ListViewCtrl), ref(ListViewCtrl)];
  const parts = {
    rows: ref(MessageRows),
    partners: ref(PrivatePartners),
    chatInput: ref(EditBox),
    channelBox: ref(ComboBox),
    sendBtn: ref(CommonBtn),
    disableEdit: ref(Node),
    arrowNode: ref(Node),
    contentBg: ref(Node),
  };
  const sign = { width: 32, height: 32 };
  // The panel is anchored at its bottom, so a change of its height moves the upper edge, and the
  // partners and broadcast aligned to that edge go with it. In the bar, the channel box spans -188
  // to -80, the input -76 to 92 and the send button 96 to 188, with gaps of 4. The disableEdit
  // node has the input's exact place and size and starts inactive; once active, its blocker keeps
  // clicks from the field.
  return (
    <node name="chatviewPC" width={WIDTH} height={INPUT}>
      <Widget left={6} bottom={3} />
      <ChatViewPC ref={panel} {...parts} />
      <node ref={parts.contentBg} name="content" y={INPUT / 2 + 2} anchorY={0} width={WIDTH} height={160}>
        <node opacity={240}>
          <FillsParent />
          <Sprite picture={asset('picture', 'kit/note')} />
          <InputBlocker />
        </node>
        <ScrollList ref={ctrl} width={LIST} list={{ spacingy: 2, column: 1 }}>
          <Widget left={12} top={7} bottom={7} />
          <MessageRows ref={parts.rows} ctrl={ctrl} />
        </ScrollList>
        <node {...sign}>
          <Widget right={6} top={8} />
          <node ref={parts.arrowNode}>
            <SignButton
              name="height"
              {...sign}
              angle={-90}
              picture="kit/back"
              onClick={call(panel, 'resetListHeight')}
            />
          </node>
        </node>
        <node {...sign}>
          <Widget right={6} bottom={50} />
          <SignButton name="friends" {...sign} picture="kit/friends" onClick={call(panel, 'showFriendWin')}>
            <node {...sign} x={3} y={9} scaleX={0.75} scaleY={0.75}>
              <WarningDot warningType={UserDataWarningType.friend} />
            </node>
          </SignButton>
        </node>
        <node {...sign}>
          <Widget right={6} bottom={8} />
          <SignButton name="speaker" {...sign} picture="kit/room/speaker" onClick={call(panel, 'onClickTrumpet')} />
        </node>
        <node width={WIDTH} height={0}>
          <Widget top={-2} />
          {/* A broadcast stands above the partners, if these are shown. */}
          <node anchorY={0} width={WIDTH}>
            <Layout kind="column" fit="height" />
            <node width={WIDTH} height={0}>
              <SpeakerLine name="broadcast" x={-WIDTH / 2} textWidth={WIDTH - 40} />
            </node>
            <node name="partners" width={WIDTH} height={TAB.height}>
              <PrivatePartners ref={parts.partners} ctrlChat={ctrlChat} />
              <ScrollList
                ref={ctrlChat}
                horizontal
                width={WIDTH}
                height={TAB.height}
                list={{ itemWidth: TAB.width, itemHeight: TAB.height, spacingx: 4 }}
              />
            </node>
          </node>
        </node>
      </node>
      <TextField ref={parts.chatInput} name="input" x={8} width={168} height={INPUT} size={18} placeholder="" />
      <node ref={parts.disableEdit} name="disableEdit" x={8} active={false} width={168} height={INPUT}>
        <InputBlocker />
      </node>
      <SmallButton
        ref={parts.sendBtn}
        name="send"
        x={WIDTH / 2 - 46}
        width={92}
        height={INPUT}
        label={words_ch.btl_send}
        onClick={call(panel, 'sendMsg')}
      />
      <DropDown ref={parts.channelBox} name="channel" opensUp x={-WIDTH / 2 + 54} width={108} height={INPUT} />
    </node>
  );
};
