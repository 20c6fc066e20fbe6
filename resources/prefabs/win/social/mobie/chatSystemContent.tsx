/*
 * Builds the content of a system message: a rich text on a ground, with a fixed channel icon to
 * its left.
 */
import { asset, RichText, ref, Sprite, Widget } from '#engine';
import { colors, FixedPicture } from '#kit';
import { ChatSystemContent } from '#src/windows/social/chat/chatSystemContent.ts';

export default () => {
  const lbText = ref(RichText);
  // The icon hangs outside the box, from 40 to 76 within the row.
  return (
    <node name="chatSystemContent">
      <Widget left={90} top={0} />
      <Sprite picture={asset('picture', 'kit/row')} />
      <ChatSystemContent lbText={lbText} />
      <FixedPicture path="popup/chat/channel_6" width={36} height={36}>
        <Widget left={-50} centerY={0} />
      </FixedPicture>
      <node>
        <RichText ref={lbText} size={24} color={colors.text} />
      </node>
    </node>
  );
};
