/*
 * Builds a text message in its bubble, with the text, ground and bubble handed to ChatTextContent.
 */
import { Node, RichText, ref, Widget } from '#engine';
import { FillsParent, LoadedPicture } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ChatTextContent } from '#src/windows/social/chat/chatTextContent.ts';

export default () => {
  const parts = { lbText: ref(RichText), ndTextBg: ref(Node), bubble: ref(RuntimeImg) };
  // Ground and bubble both fill the root, so sizing the root sizes them too. The text comes last
  // to stay on top.
  return (
    <node name="chatTextContent">
      <Widget left={142} top={52} />
      <ChatTextContent {...parts} />
      <node ref={parts.ndTextBg}>
        <FillsParent />
        <LoadedPicture ref={parts.bubble}>
          <FillsParent />
        </LoadedPicture>
      </node>
      <node>
        <RichText ref={parts.lbText} size={26} color={0xffffff} />
      </node>
    </node>
  );
};
