import { asset, call, Label, Layout, Node, ref, Sprite } from '#engine';
import { Celebration } from '#kit';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { LadderStars } from '#src/windows/ladder/ladderStars.ts';
import { LadderUpgradeWin } from '#src/windows/ladder/ladderUpgradeWin.ts';
import { RankStars } from '../../../kit/ladder/playerCards.tsx';

const RANK = { width: 300, height: 90 };

export default () => {
  const win = ref(LadderUpgradeWin);
  const stars = { ladderStars: ref(LadderStars), topStar: ref(Node), topCount: ref(Label) };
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
        <node ref={parts.arrow} width={60} height={44}>
          <Sprite picture={asset('picture', 'kit/ladder/arrow')} />
        </node>
        <node {...RANK}>
          <Sprite ref={parts.rankNewLv} />
        </node>
      </node>
    </Celebration>
  );
};
