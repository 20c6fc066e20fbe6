/*
 * Builds the tab of one private chat partner, with a name, a picture for the selected state and a
 * close button that calls the tab's own controller.
 */
import { asset, call, Label, Node, ref, Sprite } from '#engine';
import { FixedPicture, SignButton, Text } from '#kit';
import { PrivateChatItemPC } from '#src/windows/social/chat/desktop/privateChatItemPC.ts';
import { TAB } from './chatviewPC.tsx';

export default () => {
  const tab = ref(PrivateChatItemPC);
  const parts = { nickLab: ref(Label), selectedNode: ref(Node) };
  // Positions derive from the tab's width of 118: the name starts at -47, and the close button
  // covers 32 to 56, which leaves 79 for the name.
  return (
    <node name="privateChatItemPC" {...TAB}>
      <Sprite picture={asset('picture', 'kit/topTab')} />
      <PrivateChatItemPC ref={tab} {...parts} />
      <FixedPicture ref={parts.selectedNode} active={false} path="kit/topTabOn" {...TAB} />
      <Text ref={parts.nickLab} x={-TAB.width / 2 + 12} anchorX={0} size={17} outline={1} />
      <SignButton
        name="close"
        silent
        x={TAB.width / 2 - 15}
        width={24}
        height={24}
        picture="kit/close"
        onClick={call(tab, 'onClickClose')}
      />
    </node>
  );
};
