/*
 * Lays out one rank reward card: the rank's picture and sprite on top, the reward item below them
 * and a progress meter at the foot. LadderRankRewardItem receives refs to these parts, to the
 * ground and to the effect on the item.
 */
import { asset, Node, ProgressBar, ref, Sprite } from '#engine';
import { Effect, ItemView, LoadedPicture, Meter } from '#kit';
import { ItemComp } from '#src/ui/items/itemComp.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { LadderRankRewardItem } from '#src/windows/ladder/tasks/ladderRankRewardItem.ts';

/**
 * Also the cell size of the reward list in ladderRankRewardView, so card and cell change together.
 */
export const RANK_REWARD_SIZE = { width: 224, height: 470 };

export default () => {
  const parts = {
    ground: ref(Sprite),
    rankIcon: ref(RuntimeImg),
    rankSp: ref(Sprite),
    reward: ref(ItemComp),
    effect: ref(Node),
    progress: ref(ProgressBar),
  };
  // The effect is a child of the item view, so it moves with the item. It starts inactive and
  // stays unseen until it is switched on.
  return (
    <node name="ladderRankRewardItem" {...RANK_REWARD_SIZE}>
      <LadderRankRewardItem {...parts} />
      <Sprite ref={parts.ground} picture={asset('picture', 'popup/ladder/bg_dw_02')} />
      <LoadedPicture ref={parts.rankIcon} name="rankIcon" y={148} width={120} height={120} />
      <node name="rank" y={62} scaleX={1.4} scaleY={1.4}>
        <Sprite ref={parts.rankSp} sizeMode="own" />
      </node>
      <ItemView ref={parts.reward} y={-66} flags={{ enableTips: true, enableName: true, enableNativeTips: false }}>
        <node ref={parts.effect} name="ready" active={false} scaleX={1.4} scaleY={1.4}>
          <Effect skeleton="UI/daily_reward/daily_reward" loop />
        </node>
      </ItemView>
      <Meter ref={parts.progress} y={-196} width={180} />
    </node>
  );
};
