/*
 * Builds the battle's panel at the upper left: the round, the pile count, the time and a gauge
 * with three stars. `GameInfoView` gets refs to the changing labels, the spines, the stars and the
 * gauge's mask. The gauge fills from below through the height of that mask, which starts at 0. The
 * panel itself starts inactive.
 */
import { asset, Label, Mask, Node, type Ref, ref, Skeleton, Sprite } from '#engine';
import { AtSide, colors, Text } from '#kit';
import { GAUGE_HEIGHTS, GameInfoView } from '#src/battle/views/hud/gameInfoView.ts';
import { words_ch } from '#src/shell/words.ts';
import { NumLabel } from '#src/ui/display/numLabel.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';

/**
 * Taken from the component's own table, so the drawn gauge and the heights used there agree.
 */
const FULL = GAUGE_HEIGHTS[3];
/**
 * Counted from the gauge's foot, because its node stands at `-FULL / 2` and its bars are anchored
 * at their lower edge.
 */
const STAR_Y = [42, 92, 142];

/**
 * Square by rule: the height is taken from the width, whatever the picture's proportions.
 */
const Picture = ({ path, ...place }: { path: string; ref?: Ref<Node>; x?: number; y?: number; width: number }) => (
  <node {...place} height={place.width}>
    <Sprite picture={asset('picture', path)} />
  </node>
);

export default ({ ref: view }: { ref?: Ref<GameInfoView> } = {}) => {
  // One ref for each height, lowest first: `starNode[0]` is the star at 42. The star's ground,
  // drawn beneath it, has no ref.
  const starNode = STAR_Y.map(() => ref(Node));
  // `mask` is the node and not the `Mask` on it, since the node holds the height that sets the
  // fill.
  const parts = {
    pileCountLabel: ref(Label),
    timeLabel: ref(Label),
    turnLabel: ref(NumLabel),
    runSpine: ref(RuntimeSpine),
    xinxinSpine: ref(RuntimeSpine),
    mask: ref(Node),
  };
  // The picture inside the mask keeps its full height and stands on the same foot. At a mask
  // height of 60 its lowest 60 are seen, uncompressed.
  return (
    <node name="gameInfo" width={220} height={186} active={false}>
      <AtSide left={12} top={10} />
      <Sprite picture={asset('picture', 'battle/ui/round_bg')} />
      <GameInfoView ref={view} {...parts} starNode={starNode} />
      <node name="gauge" x={-76} y={-FULL / 2}>
        <node anchorY={0} width={10} height={FULL}>
          <Sprite picture={asset('picture', 'battle/ui/gauge_bg')} />
        </node>
        <node ref={parts.mask} name="mask" anchorY={0} width={10} height={0}>
          <Mask />
          <node anchorY={0} width={10} height={FULL}>
            <Sprite picture={asset('picture', 'battle/ui/gauge')} />
          </node>
        </node>
        {STAR_Y.flatMap((y, index) => [
          <Picture path="battle/ui/star_bg" y={y} width={32} />,
          <Picture ref={starNode[index]} path="popup/ladder/start" y={y} width={36} />,
        ])}
        <node name="sparkle" y={STAR_Y[2]} scaleX={0.5} scaleY={0.5}>
          <Skeleton />
          <RuntimeSpine ref={parts.xinxinSpine} />
        </node>
      </node>
      <node name="glow" x={58} y={46} scaleX={0.3} scaleY={0.3}>
        <Skeleton />
        <RuntimeSpine ref={parts.runSpine} />
      </node>
      <Text x={-14} y={44} text={words_ch.battle_round} size={26} color={colors.title} />
      <node name="round" x={58} y={46}>
        <NumLabel ref={parts.turnLabel} />
      </node>
      <Picture path="battle/ui/pile" x={-24} y={-14} width={32} />
      <Text ref={parts.pileCountLabel} name="pileCount" x={0} y={-14} anchorX={0} size={26} />
      <Picture path="battle/ui/time" x={-24} y={-58} width={26} />
      <Text ref={parts.timeLabel} name="time" x={-2} y={-58} anchorX={0} size={21} color={colors.soft} />
    </node>
  );
};
