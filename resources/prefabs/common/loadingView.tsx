import { Animation, asset, type Clip, InputBlocker, Label, ref, Sprite, Widget } from '#engine';
import { colors, Dim, Text } from '#kit';
import { GameCore } from '#src/shell/gameCore.ts';
import { LoadingView } from '#src/ui/feedback/loadingView.ts';

const turn: Clip = { name: 'turn', seconds: 1.2, loop: true, moves: { ring: { angle: [0, -360] } } };

export default () => {
  const info = ref(Label);
  return (
    <node name="loadingView" layer={GameCore.WIN_LAYER}>
      <Widget left={0} right={0} top={0} bottom={0} />
      <InputBlocker />
      <LoadingView infoLabel={info} />
      <Animation clips={[turn]} playOnLoad />
      <Dim />
      <node name="ring" y={10} width={128} height={128}>
        <Sprite picture={asset('picture', 'kit/spinner')} />
      </node>
      <node y={10} width={52} height={52}>
        <Sprite picture={asset('picture', 'kit/waiting')} />
      </node>
      <Text ref={info} y={-84} anchorX={0} size={26} color={colors.title} outline={1.5} />
    </node>
  );
};
