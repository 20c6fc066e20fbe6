/*
 * Lays out a button for choosing a ladder mode, with a picture, a lock and a name. ModeDataComp
 * gets these as refs and receives the tap through onBtnClick.
 */
import { asset, call, Label, Node, ref, Sprite } from '#engine';
import { FixedPicture, Press, Text } from '#kit';
import { ModeDataComp } from '#src/windows/ladder/modeDataComp.ts';

/**
 * The picture's size, not the tap area's: that is 84 high, so it reaches 6 beyond the picture
 * above and below.
 */
export const MODE_BUTTON = { width: 250, height: 72 };
/** The buttons touch each other, so that a finger never falls between two. */
const PITCH = 84;

export default () => {
  const button = ref(ModeDataComp);
  const parts = { nameLabel: ref(Label), iconNode: ref(Node), lock: ref(Node) };
  // The hover picture is held to the visible 72 through at, or it would follow the taller tap
  // area. The lock spans -118 to -94 and the name starts at -86, so they don't touch.
  return (
    <node name="ladderButton" width={MODE_BUTTON.width} height={PITCH}>
      <ModeDataComp ref={button} {...parts} />
      <Press
        width={MODE_BUTTON.width}
        height={PITCH}
        hover="kit/sideTabHover"
        at={{ y: 0, ...MODE_BUTTON }}
        onClick={call(button, 'onBtnClick')}
      >
        <node ref={parts.iconNode} {...MODE_BUTTON}>
          <Sprite picture={asset('picture', 'kit/ladder/tab')} />
          <FixedPicture ref={parts.lock} name="lock" x={-106} width={24} height={24} path="lobby/ui/bg_suozi" />
        </node>
        <Text ref={parts.nameLabel} x={-86} anchorX={0} size={26} addFontSize={2} />
      </Press>
    </node>
  );
};
