/*
 * Lays out the celebration of a new ladder rank: emblem, stars, and the old and new rank with an
 * arrow between them. The emblem's ref goes both to Celebration and to LadderUpgradeWin, so they
 * work on one spine; the star refs are shared with RankStars in the same way.
 */
import { call, Layout, Node, ref, Sprite } from '#engine';
import { Celebration, FixedPicture } from '#kit';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { LadderUpgradeWin } from '#src/windows/ladder/ladderUpgradeWin.ts';
import RankStars, { starRefs } from './rankStars.tsx';

/**
 * Both rank sprites get this box, so with the arrow the row is 300 + 12 + 60 + 12 + 300 = 684
 * wide.
 */
const RANK = { width: 300, height: 90 };

export default () => {
  const win = ref(LadderUpgradeWin);
  const stars = starRefs();
  const parts = { mainRank: ref(RuntimeSpine), rankOldLv: ref(Sprite), arrow: ref(Node), rankNewLv: ref(Sprite) };
  return (
    <Celebration name="ladderUpgradeWin" spine={parts.mainRank} onClose={call(win, 'onClose')}>
      <LadderUpgradeWin ref={win} {...parts} {...stars} />
      <RankStars {...stars} />
      <node name="ranks" y={-262} height={RANK.height}>
        <Layout kind="row" spacing={12} align="center" fit="width" />
        <node {...RANK}>
          <Sprite ref={parts.rankOldLv} />
        </node>
        <FixedPicture ref={parts.arrow} width={60} height={44} path="kit/ladder/arrow" />
        <node {...RANK}>
          <Sprite ref={parts.rankNewLv} />
        </node>
      </node>
    </Celebration>
  );
};
