import { call, ref, Widget } from '#engine';
import { colors, PrimaryButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { LoginHomeWin } from '#src/windows/login/loginHomeWin.ts';
import GameTitle from '../../common/gameTitle.tsx';

/** It has no ground of its own: the scene's backdrop shows through. */
export default () => {
  const win = ref(LoginHomeWin);
  const enter = ref(CommonBtn);
  return (
    <node name="homeWin" width={1600} height={900}>
      <Widget left={0} right={0} top={0} bottom={0} />
      <LoginHomeWin ref={win} btnEntryGame={enter} />
      <GameTitle />
      <PrimaryButton
        ref={enter}
        y={-312}
        scaleX={1.35}
        scaleY={1.35}
        label={words_ch.login_enter}
        onClick={call(win, 'onClickEntryGame')}
      />
      <Text y={-390} text={words_ch.login_guestOnly} size={18} color={colors.soft} outline={1.5} />
    </node>
  );
};
