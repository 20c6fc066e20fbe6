/*
 * Builds a friend's row for the grouped desktop list, with a selection frame, player details, one
 * button and an unread mark. SocialUserItemPC receives refs to these parts, and clicks on the head
 * and on the button come back to it as separate calls.
 */
import { call, Node, ref } from '#engine';
import { FixedPicture, ListRow, PlayerRow, SmallButton } from '#kit';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { WarningComponent } from '#src/ui/display/warningComponent.ts';
import { SocialUserItem } from '#src/ui/player/socialUserItem.ts';
import { SocialUserItemPC } from '#src/windows/social/friends/desktop/socialUserItemPC.ts';
import { GROUP_WIDTH } from './socialtitlePC.tsx';

/**
 * The frame adds 10 to this and to the width, so it stands out by 5 on each side of the row.
 */
const HEIGHT = 108;

export default () => {
  const row = ref(SocialUserItemPC);
  const parts = {
    social: ref(SocialUserItem),
    btnAdd: ref(CommonBtn),
    selectNode: ref(Node),
    unread: ref(WarningComponent),
  };
  // With the anchor at the left edge, x counts from 0 to 336 and not from the middle. This is why
  // the frame is placed at GROUP_WIDTH / 2 = 168, and why the unread mark at 317 lies 19 from the
  // right edge.
  return (
    <ListRow name="socialitemPC" anchorX={0} width={GROUP_WIDTH} height={HEIGHT}>
      <SocialUserItemPC ref={row} {...parts} />
      <FixedPicture
        ref={parts.selectNode}
        active={false}
        path="kit/cardSelected"
        x={GROUP_WIDTH / 2}
        width={GROUP_WIDTH + 10}
        height={HEIGHT + 10}
      />
      <PlayerRow
        ref={parts.social}
        x={50}
        y={10}
        widestName={166}
        onHead={call(row, 'onClickUserInfo')}
        guild={{ y: -14 }}
        title={{ x: 112, y: -42, scaleX: 0.74, scaleY: 0.74 }}
      />
      <SmallButton
        ref={parts.btnAdd}
        name="btn"
        x={256}
        y={-26}
        width={84}
        height={40}
        label=""
        onClick={call(row, 'onClickButton')}
      />
      <node>
        <WarningComponent ref={parts.unread} offsetx={317} offsety={-12} />
      </node>
    </ListRow>
  );
};
