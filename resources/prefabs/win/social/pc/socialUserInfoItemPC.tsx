/*
 * Builds the desktop row for a player in the request and recommended lists. It carries both sets
 * of controls, the agree and reject pair and the add button, and SocialUserInfoItemPC holds refs
 * to both and so can choose between them.
 */
import { call, Layout, Node, ref } from '#engine';
import { AddFriendButton, ListRow, PlainButton, PlayerRow, PrimaryButton } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { AddFriendBtn } from '#src/ui/player/addFriendBtn.ts';
import { SocialUserItem } from '#src/ui/player/socialUserItem.ts';
import { SocialUserInfoItemPC } from '#src/windows/social/friends/desktop/socialUserInfoItemPC.ts';

/**
 * The lists of the desktop friends window take their item size from this, so the row and its slot
 * change together.
 */
export const ASKED_ROW = { width: 772, height: 100 };
const BUTTON = { width: 108, height: 54 };
/** On the second line, so that the first is free for a long name. */
const TITLE = { x: 332, y: -26, width: 116, height: 40 };

export default () => {
  const row = ref(SocialUserInfoItemPC);
  const parts = { social: ref(SocialUserItem), add: ref(AddFriendBtn), answers: ref(Node) };
  // The pair measures 2 * 108 + 10 = 226 around x 252 and so ends at 365, while the add button
  // ends at 300 + 66 = 366. They occupy the same area, so one has to be hidden while the other
  // shows.
  return (
    <ListRow name="socialUserInfoItemPC" {...ASKED_ROW}>
      <SocialUserInfoItemPC ref={row} {...parts} />
      {/* Whoever is answered leaves, and the next one moves up. */}
      <SecondTapGuard />
      <PlayerRow ref={parts.social} x={-334} widestName={276} guild={{}} title={TITLE} rank={{ x: 434 }} />
      <node ref={parts.answers} x={252} height={54}>
        <Layout kind="row" spacing={10} fit="width" />
        <PrimaryButton
          name="agree"
          {...BUTTON}
          label={words_ch.SocialUserInfoItemPC3}
          onClick={call(row, 'onClickAgree')}
        />
        <PlainButton name="reject" {...BUTTON} label={words_ch.btl_reject} onClick={call(row, 'onClickReject')} />
      </node>
      <AddFriendButton ref={parts.add} x={300} width={132} height={54} caption={words_ch.SocialUserInfoItemPC1} />
    </ListRow>
  );
};
