/*
 * Shows a hero card under a time bar in a dialog, both handed by ref to the window component,
 * whose onClose ends the dialog.
 */
import { call, ref } from '#engine';
import { Dialog, HeroView, PrimaryButton } from '#kit';
import { TimeBar } from '#src/battle/views/controls/timeBar.ts';
import { words_ch } from '#src/shell/words.ts';
import { HeroItemComp } from '#src/ui/heroes/heroItemComp.ts';
import { RoleInfoWin } from '#src/windows/battlewin/roleInfoWin.ts';
import Timebar from '../../game/timebar.tsx';

export default () => {
  const win = ref(RoleInfoWin);
  const parts = { heroCard: ref(HeroItemComp), timebar: ref(TimeBar) };
  // One callback serves the dialog's own close and the confirm button, so confirming does nothing
  // beyond closing, and cleanup belongs in onClose to cover both ways.
  const close = call(win, 'onClose');
  const confirm = <PrimaryButton name="confirm" label={words_ch.confirm} onClick={close} silent />;
  return (
    <Dialog
      name="roleInfoWin"
      title={words_ch.roleinfo_title}
      width={760}
      height={660}
      onClose={close}
      buttons={confirm}
    >
      <RoleInfoWin ref={win} {...parts} />
      <Timebar ref={parts.timebar} y={218} />
      <HeroView ref={parts.heroCard} y={-4} scaleX={1.35} scaleY={1.35} />
    </Dialog>
  );
};
