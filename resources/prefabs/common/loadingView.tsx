/*
 * Covers its parent with a dimmed waiting sign and blocks input meanwhile. A ring turns around a
 * still picture from the moment of loading, and `LoadingView` gets the label below it.
 */
import { Animation, asset, type Clip, InputBlocker, Label, ref, Sprite } from '#engine';
import { colors, Dim, FillsParent, Text } from '#kit';
import { LoadingView } from '#src/ui/feedback/loadingView.ts';

/**
 * `ring` is the name of the node to turn, so the two must stay alike. A full turn ends as it
 * began, which lets the loop run on without a jump.
 */
const turn: Clip = { name: 'turn', seconds: 1.2, loop: true, moves: { ring: { angle: [0, -360] } } };

export default () => {
  const info = ref(Label);
  return (
    <node name="loadingView">
      <FillsParent />
      <InputBlocker />
      <LoadingView infoLabel={info} />
      <Animation clips={[turn]} playOnLoad />
      <Dim />
      <node width={340} height={236}>
        <Sprite picture={asset('picture', 'kit/note')} />
      </node>
      <node name="ring" y={30} width={128} height={128}>
        <Sprite picture={asset('picture', 'kit/spinner')} />
      </node>
      <node y={30} width={52} height={52}>
        <Sprite picture={asset('picture', 'kit/waiting')} />
      </node>
      <Text ref={info} y={-70} anchorX={0} size={24} color={colors.title} />
    </node>
  );
};
