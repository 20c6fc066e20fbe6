import { asset, call, Label, Node, type Ref, ref, Sprite, Widget } from '#engine';
import { colors, PrimaryButton, QuestChest, ScrollList, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { CommonBtn } from '#src/ui/controls/commonBtn.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { DailyContent } from '#src/windows/quest/dailyContent.ts';

/** Where the chests of the day stand along their bar: at their scores, of which the last is the end. */
const DAILY_PLACES = [10, 20, 40, 60, 80, 120].map((score) => score / 120);
const BAR = 1060;
const CHEST = 0.84;

/** The tab of the day's quests, over the whole panel. */
export default ({ ref: content = ref(DailyContent) }: { ref?: Ref<DailyContent> } = {}) => {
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
  return (
    <node name="dailyContent" width={1330} height={786}>
      <Widget left={0} right={0} top={0} bottom={0} />
      <DailyContent ref={content} {...parts} />
      <node name="day" width={1270} height={120}>
        <Widget top={26} />
        <node x={-570}>
          <Text ref={parts.dailyScoreLabel} y={14} size={46} color={colors.value} outline={2} />
          <Text y={-26} text={words_ch.l_questScore} size={20} color={colors.soft} />
        </node>
        <node ref={parts.progressBg} x={-480} y={4} anchorX={0} width={BAR} height={14}>
          <Sprite picture={asset('picture', 'kit/track')} />
          <node ref={parts.progressTransform} anchorX={0} width={0} height={12}>
            <Sprite picture={asset('picture', 'kit/barFill')} tint={colors.value} />
          </node>
        </node>
        <node ref={parts.dailyContainer} x={-480} y={4}>
          {DAILY_PLACES.map((place, i) => (
            <QuestChest name={`dailyScore${i + 1}`} x={BAR * place} scaleX={CHEST} scaleY={CHEST} />
          ))}
        </node>
      </node>
      <ScrollList ref={parts.dailyCtrl} list={{ column: 1, spacingy: 8 }}>
        <Widget left={28} right={20} top={156} bottom={136} />
      </ScrollList>
      <node name="week" width={1270} height={104}>
        <Widget bottom={20} />
        <node x={-570}>
          <Text ref={parts.weeklyScoreLabel} y={22} size={34} color={colors.value} outline={2} />
          <Text y={-8} text={words_ch.l_questWeekScore} size={20} color={colors.soft} />
          <Text y={-34} text={words_ch.l_questWeekReset} size={16} color={colors.quiet} />
        </node>
        <node ref={parts.weeklyContainer} x={-440}>
          {DAILY_PLACES.map((_, i) => (
            <QuestChest name={`weeklyScore${i + 1}`} x={i * 124} scaleX={CHEST} scaleY={CHEST} />
          ))}
        </node>
        <PrimaryButton
          ref={parts.getAllBtn}
          name="getAll"
          x={520}
          label={words_ch.btl_getAll}
          onClick={call(content, 'getAllRewards')}
        />
      </node>
    </node>
  );
};
