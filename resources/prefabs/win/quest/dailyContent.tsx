/*
 * Lays out a panel in three bands: the day's score with its bar and chests, a scrolling list of
 * quests, and the week's score with its chests and a claim button. DailyContent receives the refs
 * of the parts that change and drives them. The caller may pass in the ref for DailyContent;
 * without one the panel makes its own, and the button calls through whichever is used.
 */
import { asset, call, Label, Node, type Ref, ref, Sprite, Widget } from '#engine';
import { colors, FillsParent, PrimaryButton, QuestChest, ScrollList, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { DailyContent } from '#src/windows/quest/dailyContent.ts';

/**
 * Each number ends a chest's name, from dailyScore1 to dailyScore6 and from weeklyScore1 to
 * weeklyScore6. In the week it also sets the place: (n - 1) * 124 puts the first chest at 0 and
 * the sixth at 620.
 */
const CHESTS = [1, 2, 3, 4, 5, 6];
const CHEST = 0.84;
/** The room of the scores beside the chests. */
const SCORE = 190;

/** The tab of the day's quests, over the whole panel. */
export default ({ ref: content = ref(DailyContent) }: { ref?: Ref<DailyContent> } = {}) => {
  // The keys are the property names that DailyContent takes, since the whole object is spread onto
  // it; renaming one here means renaming it there.
  const parts = {
    dailyCtrl: ref(ListViewCtrl),
    progressBg: ref(Node),
    progressTransform: ref(Node),
    dailyScoreLabel: ref(Label),
    weeklyScoreLabel: ref(Label),
    dailyContainer: ref(Node),
    weeklyContainer: ref(Node),
    getAllBtn: ref(CommonBtn),
  };
  // The bar and the daily chests' container both start at SCORE - 30 = 160 and are anchored at
  // their left, so an x inside one means the same place in the other; move them together. The
  // list's margins clear the bands around it: the day ends at 26 + 120 = 146 and the list starts
  // at 156, while the week takes 20 + 104 = 124 from the bottom and the list stops at 136.
  return (
    <node name="dailyContent" width={1330} height={786}>
      <FillsParent />
      <DailyContent ref={content} {...parts} />
      <node name="day" height={120}>
        <Widget left={28} right={28} top={26} />
        <node width={SCORE}>
          <Widget left={0} />
          <Text ref={parts.dailyScoreLabel} x={-20} y={14} size={46} color={colors.value} outline={2} />
          <Text x={-20} y={-26} text={words_ch.l_questScore} size={22} color={colors.soft} />
        </node>
        <node ref={parts.progressBg} anchorX={0} height={14}>
          <Widget left={SCORE - 30} right={54} />
          <Sprite picture={asset('picture', 'kit/track')} />
          <node ref={parts.progressTransform} anchorX={0} width={0} height={12}>
            <Sprite picture={asset('picture', 'kit/barFill')} tint={colors.value} />
          </node>
        </node>
        {/* The chests find their places along the bar by their scores. */}
        <node ref={parts.dailyContainer} anchorX={0} width={0}>
          <Widget left={SCORE - 30} />
          {CHESTS.map((n) => (
            <QuestChest name={`dailyScore${n}`} scaleX={CHEST} scaleY={CHEST} />
          ))}
        </node>
      </node>
      <ScrollList ref={parts.dailyCtrl} list={{ column: 1, spacingy: 8 }}>
        <Widget left={28} right={20} top={156} bottom={136} />
      </ScrollList>
      <node name="week" height={104}>
        <Widget left={28} right={28} bottom={20} />
        <node width={SCORE}>
          <Widget left={0} />
          <Text ref={parts.weeklyScoreLabel} x={-20} y={26} size={34} color={colors.value} outline={2} />
          <Text x={-20} y={-6} text={words_ch.l_questWeekScore} size={22} color={colors.soft} />
          <Text x={-20} y={-34} text={words_ch.l_questWeekReset} size={18} color={colors.quiet} />
        </node>
        <node ref={parts.weeklyContainer} width={0}>
          <Widget left={SCORE + 20} />
          {CHESTS.map((n) => (
            <QuestChest name={`weeklyScore${n}`} x={(n - 1) * 124} scaleX={CHEST} scaleY={CHEST} />
          ))}
        </node>
        <node width={202}>
          <Widget right={8} />
          <PrimaryButton
            ref={parts.getAllBtn}
            name="getAll"
            label={words_ch.btl_getAll}
            onClick={call(content, 'getAllRewards')}
          />
        </node>
      </node>
    </node>
  );
};
