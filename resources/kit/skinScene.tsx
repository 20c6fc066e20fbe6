import { asset, Label, Node, type Ref, ref, Sprite, Widget } from '#engine';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { SkinScene as SkinSceneComp } from '#src/windows/collection/skins/skinScene.ts';
import { Cover } from './backdrop.tsx';
import { colors } from './colors.ts';
import { FillsParent } from './frame.tsx';
import { Text } from './text.tsx';

/** Art that is loaded, as large as the screen. */
export const FullPicture = ({ ref: picture, loading }: { ref: Ref<RuntimeImg>; loading?: Ref<Label> }) => (
  <node name="art">
    <Sprite />
    <RuntimeImg ref={picture} loading={loading} hideLoading={!loading} />
    <Cover />
  </node>
);

const NIGHT = 620;

/**
 * A hero's art behind a screen, moved so far to the right, or left, that he stands free beside its texts. It may end before
 * the screen does: there is night.
 */
export const AsideScene = ({ ref: picture, shift }: { ref: Ref<RuntimeImg>; shift: number }) => (
  <node name="ground">
    <FillsParent />
    <node name="scene">
      <Widget left={shift} right={-shift} top={0} bottom={0} />
      <FullPicture ref={picture} />
    </node>
    <node name="night" width={NIGHT} scaleX={-Math.sign(shift)}>
      <Widget {...(shift > 0 ? { left: 0 } : { right: 0 })} top={0} bottom={0} />
      <Sprite picture={asset('picture', 'kit/darkRight')} />
    </node>
  </node>
);

/** Lies behind a detail window: a skin's art with, at the upper edge, the time that is left of it. */
export function SkinScene({ ref: scene }: { ref: Ref<SkinSceneComp> }) {
  const parts = {
    skinImg: ref(RuntimeImg),
    leftMask: ref(Node),
    countdownNode: ref(Node),
    countdownLabel: ref(Label),
  };
  return (
    <node name="scene">
      <FillsParent />
      <SkinSceneComp ref={scene} {...parts} />
      <FullPicture ref={parts.skinImg} />
      <node ref={parts.leftMask} name="mask">
        <FillsParent />
        <Sprite picture={asset('picture', 'kit/collection/mask')} />
      </node>
      <node ref={parts.countdownNode} name="countdown" active={false} width={280} height={40}>
        <Widget top={96} />
        <Sprite picture={asset('picture', 'kit/pill')} />
        <Text ref={parts.countdownLabel} size={21} color={colors.gain} />
      </node>
    </node>
  );
}
