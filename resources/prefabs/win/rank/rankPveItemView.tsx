/*
 * Lays out one PvE ranking row from the shared place and player pieces, with a map line, a result
 * line and a detail button. It uses the ladder row's size and columns, so both kinds of ranking
 * line up.
 */
import { asset, call, Label, Node, type NodeAttributes, type Ref, ref, Sprite } from '#engine';
import { placeRefs, RankedPlayer, RankPlace, rankedRefs, SmallButton, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { RankPveItemComp } from '#src/windows/rank/rankPveItemComp.ts';
import { COLUMNS, ROW } from './rankItemView.tsx';

type Props = NodeAttributes & { ref?: Ref<RankPveItemComp> };

/**
 * A caller may pass its own ref and node attributes, as the ranking window does to embed this row
 * inactive. The attributes are spread after ROW, so a width or height among them would win.
 */
export default ({ ref: row = ref(RankPveItemComp), ...node }: Props = {}) => {
  const refs = { place: placeRefs(), player: rankedRefs() };
  const result = { statusSp: ref(Sprite), mapLabel: ref(Label), resultLabel: ref(Label), moreInfo: ref(Node) };
  const ground = ref(Sprite);
  // The status picture and the detail button occupy the same 120 by 44 box at COLUMNS.more, so
  // showing both at once would make them overlap.
  return (
    <node name="rankPveItemView" {...ROW} {...node}>
      <Sprite ref={ground} picture={asset('picture', 'kit/row')} />
      <RankPveItemComp ref={row} {...refs.place} {...refs.player} {...result} ground={ground} />
      <RankPlace refs={refs.place} x={COLUMNS.place} />
      <RankedPlayer refs={refs.player} x={COLUMNS.player} onHead={call(row, 'showSimpleInfo')} />
      <node x={COLUMNS.more} width={120} height={44}>
        <Sprite ref={result.statusSp} />
      </node>
      <Text ref={result.mapLabel} x={COLUMNS.result - 60} y={20} anchorX={0} size={24} />
      <Text ref={result.resultLabel} x={COLUMNS.result - 60} anchorX={0} size={24} />
      <node ref={result.moreInfo} x={COLUMNS.more} width={120} height={44}>
        <SmallButton name="detail" label={words_ch.rank_pve_title3} silent onClick={call(row, 'showDetail')} />
      </node>
    </node>
  );
};
