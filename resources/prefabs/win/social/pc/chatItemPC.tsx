/*
 * Builds one chat line for the desktop chat, hung from its top edge so that longer text grows
 * downwards, and wrapped at LINE_WIDTH, which is 300.
 */
import { RichText, ref } from '#engine';
import { colors } from '#kit';
import { RichtextComp } from '#src/ui/display/richtextComp.ts';
import { ChatItemPC } from '#src/windows/social/chat/desktop/chatItemPC.ts';
import { LINE_WIDTH } from './chatviewPC.tsx';

export default () => {
  const content = ref(RichText);
  return (
    <node name="chatItemPC" anchorY={1}>
      <RichText ref={content} size={18} lineHeight={24} maxWidth={LINE_WIDTH} color={colors.text} outline={1} />
      <RichtextComp />
      <ChatItemPC content={content} />
    </node>
  );
};
