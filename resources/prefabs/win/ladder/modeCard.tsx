/*
 * Lays out one mode card as a large button with a picture, the number of players, a shine, a lock
 * and a warning dot. ModeCard gets refs to the parts and takes the click, while Button gets the
 * face, the light and the sprite.
 */
import { asset, Button, call, Label, Node, ref, Sprite } from '#engine';
import { colors, Effect, ModeLock, Text, WarningDot } from '#kit';
import { FuncOpenComponet } from '#src/ui/display/funcOpenComponet.ts';
import { WarningComponent } from '#src/ui/display/warningComponent.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { CARD_FACE, ModeCard } from '#src/windows/ladder/modeCard.ts';

export const CARD_CELL = { width: 418, height: 540 };

export default () => {
  const card = ref(ModeCard);
  const parts = {
    picture: ref(RuntimeImg),
    players: ref(Label),
    lock: ref(FuncOpenComponet),
    warning: ref(WarningComponent),
  };
  const look = { face: ref(Node), light: ref(Node), sprite: ref(Sprite) };
  // The face is shifted by -x and -y, and children placed at x and y land back on the cell's
  // origin. The light, the shine and the warning's node thus stay centred in the cell whatever
  // CARD_FACE holds, while the picture keeps the shift.
  const { x, y } = CARD_FACE;
  return (
    <node name="modeCard" {...CARD_CELL}>
      <ModeCard ref={card} {...parts} />
      <Button {...look} clicks={call(card, 'onClick')} />
      <node ref={look.face} x={-x} y={-y}>
        <node width={410} height={516}>
          <Sprite ref={look.sprite} />
          <RuntimeImg ref={parts.picture} isEnableFit decRefImmidiate />
        </node>
        <Text ref={parts.players} x={x} y={-205} size={23} color={colors.soft} />
        <Effect skeleton="UI/ladder/mode_shine" loop x={x} y={y} />
        <node ref={look.light} active={false} {...CARD_FACE}>
          <Sprite picture={asset('picture', 'kit/ladder/cardHover')} />
        </node>
        <ModeLock ref={parts.lock} active={false} />
        <node {...CARD_FACE}>
          <WarningDot ref={parts.warning} />
        </node>
      </node>
    </node>
  );
};
