/*
 * Builds a row for a player who is to be answered, with one button to agree and one to remove.
 * SocialPopItem receives refs to the player details, the status text and both buttons, and the
 * clicks return to it by method name.
 */
import { call, Label, ref } from '#engine';
import { ListRow, PlainButton, PlayerRow, PrimaryButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { SocialUserItem } from '#src/ui/player/socialUserItem.ts';
import { SocialPopItem } from '#src/windows/social/friends/phone/socialPopItem.ts';
import { SOCIAL_ROW } from './socialItem.tsx';

const BUTTON = { width: 150, height: 60 };

/**
 * A guard against a second tap matters here because rows shift after an answer: a quick repeat at
 * the same spot could otherwise hit the next player.
 */
export default () => {
  const row = ref(SocialPopItem);
  const parts = {
    social: ref(SocialUserItem),
    lbStatus: ref(Label),
    btnRemove: ref(CommonBtn),
    btnAgree: ref(CommonBtn),
  };
  // The buttons reach from 273 to 423 and from 443 to 593, which leaves 20 between them and 32 to
  // the row's right edge at 625.
  return (
    <ListRow name="socialPopItem" {...SOCIAL_ROW}>
      <SocialPopItem ref={row} {...parts} />
      {/* Whoever is answered leaves, and the next one moves up. */}
      <SecondTapGuard />
      <PlayerRow ref={parts.social} x={-562} widestName={220} guild={{}} title={{ x: 408 }} rank={{ x: 524 }} />
      <Text ref={parts.lbStatus} x={96} size={24} outline={1.3} />
      <PrimaryButton
        ref={parts.btnAgree}
        name="agree"
        x={348}
        {...BUTTON}
        label={words_ch.SocialPopItem2}
        onClick={call(row, 'onClickAgree')}
      />
      <PlainButton
        ref={parts.btnRemove}
        name="remove"
        x={518}
        {...BUTTON}
        label={words_ch.SocialPopItem1}
        onClick={call(row, 'onClickRemove')}
      />
    </ListRow>
  );
};
