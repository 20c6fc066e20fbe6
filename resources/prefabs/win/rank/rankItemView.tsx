/*
 * Lays out one ladder ranking row with a part that can unfold below it. RankItemComp gets the refs
 * of the shared place, player and standing pieces together with those of the fold, and handles
 * presses on the head and on the arrow.
 */
import { asset, call, Node, ref, Sprite } from '#engine';
import { LadderStanding, Press, placeRefs, RankedPlayer, RankPlace, Rule, rankedRefs, standingRefs } from '#kit';
import { RankItemComp } from '#src/windows/rank/rankItemComp.ts';

/** The columns of every ranking. */
export const ROW = { width: 1240, height: 114 };
/**
 * The values are measured from the row's centre, so the row runs from -620 to 620. The 60 wide
 * arrow button at 540 ends at 570, 50 short of the edge.
 */
export const COLUMNS = { place: -540, player: -410, result: 70, more: 540 };

export default () => {
  const row = ref(RankItemComp);
  const refs = { place: placeRefs(), player: rankedRefs(), standing: standingRefs() };
  // The arrow ref is on the outer node and the mirroring scaleX on an inner one, so turning or
  // scaling the outer node keeps the mirroring.
  const fold = { arrow: ref(Node), line: ref(Node), moreInfoNode: ref(Node) };
  const ground = ref(Sprite);
  // The top anchor puts y = 0 at the upper edge, so the head's centre is at -57, the line at -114
  // and the centre of the unfolded part at -116 - 57 = -173. More height then extends downward and
  // the head stays put.
  return (
    <node name="rankItemView" {...ROW} anchorY={1}>
      <Sprite ref={ground} picture={asset('picture', 'kit/row')} />
      <RankItemComp ref={row} {...refs.place} {...refs.player} {...refs.standing} {...fold} ground={ground} />
      <node y={-ROW.height / 2}>
        <RankPlace refs={refs.place} x={COLUMNS.place} />
        <RankedPlayer refs={refs.player} x={COLUMNS.player} onHead={call(row, 'showSimpleInfo')} />
        <LadderStanding refs={refs.standing} x={COLUMNS.result} />
        <Press name="more" x={COLUMNS.more} width={60} height={60} silent onClick={call(row, 'showMoreRankInfo')}>
          <node ref={fold.arrow}>
            <node width={44} height={44} scaleX={-1}>
              <Sprite picture={asset('picture', 'kit/back')} />
            </node>
          </node>
        </Press>
      </node>
      <node ref={fold.line} active={false} y={-ROW.height}>
        <Rule width={1160} />
      </node>
      <node y={-ROW.height - 2}>
        <node ref={fold.moreInfoNode} active={false} y={-ROW.height / 2} width={ROW.width} />
      </node>
    </node>
  );
};
