/*
 * Builds the small chat strip: a list of recent lines, a button that opens the chat window and a
 * speaker line above. ChatLobbyView passes its messages through MessageRows, which in turn drives
 * the list's controller.
 */
import { asset, call, ref, Sprite } from '#engine';
import { AtSide, ScrollList, SignButton, SpeakerLine } from '#kit';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { MessageRows } from '#src/windows/social/chat/messageRows.ts';
import { ChatLobbyView } from '#src/windows/social/strip/chatLobbyView.ts';

/** In the free left end of the lobby's footer. */
export default () => {
  const strip = ref(ChatLobbyView);
  const lines = ref(ListViewCtrl);
  const rows = ref(MessageRows);
  // The list reaches from -126 to 174, which leaves the left end to the button at -155.
  return (
    <node name="chatView" width={366} height={108}>
      <AtSide left={12} bottom={6} />
      <ChatLobbyView ref={strip} rows={rows} />
      <MessageRows ref={rows} ctrl={lines} />
      <Sprite picture={asset('picture', 'kit/note')} />
      <ScrollList ref={lines} x={24} width={300} height={84} />
      <SignButton name="openChat" picture="popup/chat/channel_0" x={-155} onClick={call(strip, 'showChatWin')} />
      <SpeakerLine x={-183} y={64} textWidth={620} />
    </node>
  );
};
