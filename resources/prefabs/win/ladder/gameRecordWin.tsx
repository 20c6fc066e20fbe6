/*
 * Lays out the ladder's record window by reusing the battle record view of the user's windows and
 * adding a row with totals of wins and losses. GameRecordWin gets the embedded view's component
 * and the two count labels.
 */
import { call, Label, Layout, ref, Widget } from '#engine';
import { colors, FullWindow, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { GameRecordWin } from '#src/windows/ladder/gameRecordWin.ts';
import { UserBattleInfoView } from '#src/windows/profile/records/userBattleInfoView.ts';
import Records from '../user/userBattleInfoView.tsx';

export default () => {
  const win = ref(GameRecordWin);
  const parts = { userBattleInfoView: ref(UserBattleInfoView), winCount: ref(Label), loseCount: ref(Label) };
  // The totals come after the records so that they are drawn on top. The empty node 30 wide parts
  // the two pairs: with the row's spacing of 14 on either side, 58 lie between the win count and
  // the next label.
  return (
    <FullWindow name="gameRecordWin" title={words_ch.ladder_records} onBack={call(win, 'onClose')}>
      <GameRecordWin ref={win} {...parts} />
      <Records ref={parts.userBattleInfoView} />
      <node name="totals" height={44}>
        <Widget left={150} top={26} />
        <Layout kind="row" spacing={14} align="center" fit="width" />
        <Text text={words_ch.match_wins} size={26} color={colors.soft} />
        <Text ref={parts.winCount} size={34} color={colors.gain} />
        <node width={30} />
        <Text text={words_ch.match_losses} size={26} color={colors.soft} />
        <Text ref={parts.loseCount} size={34} color={0xff8a9c} />
      </node>
    </FullWindow>
  );
};
