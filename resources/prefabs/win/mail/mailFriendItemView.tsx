/*
 * Builds one row of the friend list used when writing a mail: a selection frame with the player's
 * head, name and title over it. Its size comes from FRIEND_ROW in the write sheet.
 */
import { asset, Node, ref, Sprite } from '#engine';
import { ListRow, PlayerRow } from '#kit';
import { SocialUserItem } from '#src/ui/player/socialUserItem.ts';
import { MailFriendItemComp } from '#src/windows/mail/mailFriendItemComp.ts';
import { FRIEND_ROW } from '../../../kit/writeSheet.tsx';

/** Below the name, which may be too long for both in one line. */
const TITLE = { x: 118, y: -21, width: 122, height: 42 };

export default () => {
  const parts = { selectedNode: ref(Node), player: ref(SocialUserItem) };
  // The frame is 12 larger each way, so 6 of it show on every side of the row.
  return (
    <ListRow name="mailFriendItemView" {...FRIEND_ROW}>
      <MailFriendItemComp {...parts} />
      <node
        ref={parts.selectedNode}
        name="selected"
        active={false}
        width={FRIEND_ROW.width + 12}
        height={FRIEND_ROW.height + 12}
      >
        <Sprite picture={asset('picture', 'kit/cardSelected')} />
      </node>
      <PlayerRow ref={parts.player} x={-158} widestName={246} onHead={false} title={TITLE} />
    </ListRow>
  );
};
