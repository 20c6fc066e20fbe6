/*
 * Shows the current rank in a column on the left and the list of rank rewards in the space to its
 * right. LadderRankRewardView gets refs to the emblem, the rank sprite, the season label and the
 * list, plus the star refs, through which it reaches stars that RankStars lays out.
 */
import { asset, Label, ref, Skeleton, Sprite, Widget } from '#engine';
import { colors, FillsParent, ScrollList, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { RuntimeSpine } from '#src/ui/runtime/runtimeSpine.ts';
import { LadderRankRewardView } from '#src/windows/ladder/tasks/ladderRankRewardView.ts';
import { RANK_REWARD_SIZE } from './ladderRankRewardItem.tsx';
import RankStars, { starRefs } from './rankStars.tsx';

/**
 * The rewards start at STANDING_WIDTH + 36 = 436. The column ends at 16 + 400 = 416, which leaves
 * a gap of 20; a new left margin for the column needs a new 36 as well.
 */
const STANDING_WIDTH = 400;
/**
 * Cards repeat every 224 + 12 = 236 along a horizontal list that is 470 + 10 = 480 high.
 */
const ROW = { itemWidth: RANK_REWARD_SIZE.width, itemHeight: RANK_REWARD_SIZE.height, spacingx: 12 };

export default () => {
  // One set for both the view and RankStars. A second call would leave the view with refs that no
  // star carries.
  const stars = starRefs();
  const parts = {
    seasonLabel: ref(Label),
    emblem: ref(RuntimeSpine),
    rankSp: ref(Sprite),
    ctrl: ref(ListViewCtrl),
  };
  return (
    <node name="ladderRankRewardView">
      <FillsParent />
      <LadderRankRewardView {...parts} {...stars} />
      <node name="standing" width={STANDING_WIDTH}>
        <Widget left={16} top={20} bottom={20} />
        <Sprite picture={asset('picture', 'kit/note')} />
        <Text y={318} text={words_ch.ladder_currentRank} size={30} color={colors.title} />
        <node y={60} scaleX={0.86} scaleY={0.86}>
          <node name="emblem">
            <Skeleton />
            <RuntimeSpine ref={parts.emblem} />
          </node>
          <RankStars {...stars} />
        </node>
        <node name="rank" y={-240} scaleX={2} scaleY={2}>
          <Sprite ref={parts.rankSp} sizeMode="own" />
        </node>
      </node>
      <node name="rewards">
        <Widget left={STANDING_WIDTH + 36} right={20} top={20} bottom={20} />
        <Text y={318} text={words_ch.ladder_rankReward} size={26} color={colors.text} />
        <ScrollList ref={parts.ctrl} horizontal height={RANK_REWARD_SIZE.height + 10} list={ROW}>
          <Widget left={0} right={0} centerY={0} />
        </ScrollList>
        <Text ref={parts.seasonLabel} y={-318} size={24} color={colors.soft} />
      </node>
    </node>
  );
};
