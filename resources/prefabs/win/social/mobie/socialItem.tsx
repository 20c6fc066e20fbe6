/*
 * Supplies the player row of the phone friends list, together with the row size and the list
 * component that other prefabs import. The default export wires one SocialItem to its player
 * details, status text and buttons through refs, and the talk and unfriend buttons call back into
 * that same row.
 */
import { call, Label, Layout, Node, ref } from '#engine';
import {
  AddFriendButton,
  FixedPicture,
  ListRow,
  PlayerRow,
  type PressProps,
  ScrollList,
  type ScrollListProps,
  SmallButton,
  Text,
} from '#kit';
import { AddFriendBtn } from '#src/ui/player/addFriendBtn.ts';
import { SocialUserItem } from '#src/ui/player/socialUserItem.ts';
import { SocialItem } from '#src/windows/social/friends/phone/socialItem.ts';

/**
 * Shared by the list and by the rows themselves, so a change here moves both together. PlayerList
 * spreads its caller's props last: a caller that passes list replaces the whole object, including
 * these item sizes.
 */
export const SOCIAL_ROW = { width: 1250, height: 112 };
/** Holds rows of that size. */
export const PlayerList = (props: ScrollListProps) => (
  <ScrollList
    width={SOCIAL_ROW.width + 24}
    list={{ itemWidth: SOCIAL_ROW.width, itemHeight: SOCIAL_ROW.height, spacingy: 8, column: 1 }}
    {...props}
  />
);

const BUTTON = { width: 104, height: 60 };

/**
 * Takes picture out of the props and hands the rest to the button, after the label and size, so a
 * press prop of the same name would win.
 */
const Action = ({ picture, ...press }: PressProps & { picture: string }) => (
  <SmallButton label="" {...BUTTON} {...press}>
    <FixedPicture path={picture} width={38} height={38} />
  </SmallButton>
);

export default () => {
  const row = ref(SocialItem);
  const parts = {
    social: ref(SocialUserItem),
    lbStatus: ref(Label),
    friendButtons: ref(Node),
    add: ref(AddFriendBtn),
  };
  // The three buttons span 3 * 104 + 2 * 16 = 344 around x 418 and so end at 590, as does the add
  // button at 518 + 72. The two overlap, so showing both at once would stack them.
  return (
    <ListRow name="socialItem" {...SOCIAL_ROW}>
      <SocialItem ref={row} {...parts} />
      <PlayerRow ref={parts.social} x={-562} widestName={220} guild={{}} title={{ x: 408 }} rank={{ x: 524 }} />
      <Text ref={parts.lbStatus} x={96} size={24} outline={1.3} />
      <node ref={parts.friendButtons} x={418} height={60}>
        <Layout kind="row" spacing={16} fit="width" />
        <Action name="gift" picture="kit/gift" disabled />
        <Action name="talk" picture="kit/talk" onClick={call(row, 'onClickChat')} />
        <Action name="unfriend" picture="kit/unfriend" onClick={call(row, 'onClickDelete')} />
      </node>
      <AddFriendButton ref={parts.add} x={518} width={144} height={60} />
    </ListRow>
  );
};
