/*
 * Builds a list row for one player, showing level, nickname and rank, with a reject and an apply
 * button that both call the row's GuildPlayerItemComp. The row size and the column positions are
 * exported, so headings elsewhere can use the same numbers.
 */
import { call, Label, ref, Sprite } from '#engine';
import { colors, ListRow, LoadedPicture, PlainButton, PrimaryButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { SecondTapGuard } from '#src/ui/controls/secondTapGuard.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { GuildPlayerItemComp } from '#src/windows/guild/members/guildPlayerItemComp.ts';

export const PLAYER_ROW = { width: 1270, height: 96 };
/**
 * Positions count from the middle of the row, whose edges lie at -635 and 635.
 */
export const PLAYER_COLUMNS = { level: -560, name: -460, rank: 20, buttons: 430 };
const { level, name, rank, buttons } = PLAYER_COLUMNS;
/**
 * Standing 88 to either side of 430, the buttons span 262 to 422 and 438 to 598, which leaves 16
 * between them. A width above 176 would make them overlap.
 */
const BUTTON = { width: 160, height: 60 };

export default () => {
  const row = ref(GuildPlayerItemComp);
  const parts = {
    level: ref(Label),
    nickname: ref(Label),
    rankRuntime: ref(RuntimeImg),
    rankNameSp: ref(Sprite),
    btnReject: ref(CommonBtn),
    btnApply: ref(CommonBtn),
  };
  // The nickname's limit follows the rank column: 20 - 110 + 460 = 370, so it ends at -90, 8
  // before the 76-wide rank picture that begins at -82.
  return (
    <ListRow name="guildPlayerItem" {...PLAYER_ROW}>
      <GuildPlayerItemComp ref={row} {...parts} />
      {/* Whoever is answered leaves, and the next one moves up. */}
      <SecondTapGuard />
      <Text ref={parts.level} x={level} size={28} color={colors.value} />
      <Text ref={parts.nickname} x={name} anchorX={0} widest={rank - 110 - name} size={26} />
      <LoadedPicture ref={parts.rankRuntime} x={rank - 64} width={76} height={76} />
      <node x={rank + 40}>
        <Sprite ref={parts.rankNameSp} sizeMode="own" />
      </node>
      <PlainButton
        ref={parts.btnReject}
        name="reject"
        x={buttons - 88}
        {...BUTTON}
        label={words_ch.btl_reject}
        onClick={call(row, 'onClickReject')}
      />
      <PrimaryButton
        ref={parts.btnApply}
        name="apply"
        x={buttons + 88}
        {...BUTTON}
        label=""
        onClick={call(row, 'onClickButton')}
      />
    </ListRow>
  );
};
