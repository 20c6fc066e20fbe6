/*
 * Builds one line of the lobby's chat strip, a single rich text that ChatLobbytem fills, hung by
 * its top left corner.
 */
import { RichText, ref } from '#engine';
import { colors } from '#kit';
import { RichtextComp } from '#src/ui/display/richtextComp.ts';
import { ChatLobbytem } from '#src/windows/social/strip/chatLobbytem.ts';

export default () => {
  const content = ref(RichText);
  return (
    <node name="chatLobbyItem" anchorX={0} anchorY={1}>
      <ChatLobbytem content={content} />
      <RichText ref={content} size={20} lineHeight={28} color={colors.text} />
      <RichtextComp />
    </node>
  );
};
