/*
 * Puts a force picture, an emblem, a title and a row for winners on a celebration screen, hands
 * them by ref to the window component and routes the close call back to it.
 */
import { call, Node, ref, Sprite } from '#engine';
import { Celebration, LoadedPicture, WinnerRow } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { CampWin } from '#src/windows/battlewin/end/campWin.ts';

export default () => {
  const win = ref(CampWin);
  // Neither force sprite is given a picture here, so each stays without one until it is set
  // through its ref; forceBg has the 560 square, forceAni the 110 square above the title.
  const parts = { titleIcon: ref(RuntimeImg), userContent: ref(Node), forceAni: ref(Sprite), forceBg: ref(Sprite) };
  return (
    <Celebration name="campWin" footY={-406} onClose={call(win, 'onClose')}>
      <CampWin ref={win} {...parts} />
      <node name="force" y={90} width={560} height={560}>
        <Sprite ref={parts.forceBg} />
      </node>
      <LoadedPicture ref={parts.titleIcon} name="title" y={216} width={630} height={165} />
      <node name="emblem" y={336} width={110} height={110}>
        <Sprite ref={parts.forceAni} />
      </node>
      <WinnerRow ref={parts.userContent} />
    </Celebration>
  );
};
