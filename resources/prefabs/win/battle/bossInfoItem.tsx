/*
 * Builds a boss's head as a toggle: BossHeadItem gets the picture, and Toggle the frame that marks
 * the checked state.
 */
import { asset, FingerReach, Node, ref, Sprite, Toggle } from '#engine';
import { LoadedPicture } from '#kit';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { BossHeadItem } from '#src/windows/battlewin/bossHeadItem.ts';

export default () => {
  const [head, mark] = [ref(RuntimeImg), ref(Node)];
  // The frame is 116 wide on a head of 92, so it stands out by 12 on each side.
  return (
    <node name="bossInfoItem" width={92} height={92}>
      <FingerReach />
      <Toggle mark={mark} />
      <BossHeadItem head={head} />
      <LoadedPicture ref={head} width={92} height={92} />
      <node ref={mark} name="checked" active={false} width={116} height={116}>
        <Sprite picture={asset('picture', 'base/baseui/head_rare_2')} />
      </node>
    </node>
  );
};
