/*
 * Builds the battle pass task page: two side tabs, a row of week buttons along a progress track,
 * and a scrolling task list. Refs are made first, then handed both to the nodes and to the
 * BattlepassTaskView component on the root, which reaches the pieces through them. Clicks travel
 * back the other way: the tabs call onTabChanged with 'week' or 'season', and a week button calls
 * onSelectNode with its number as a string.
 */
import { asset, call, Label, Node, type NodeAttributes, type Ref, ref, Sprite, ToggleGroup, Widget } from '#engine';
import { colors, FillsParent, FixedPicture, Press, RedDot, ScrollList, Text, ToggleTab, WarningDot } from '#kit';
import { UserDataWarningType } from '#src/shell/gameEnum.ts';
import { words_ch } from '#src/shell/words.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { BattlepassTaskView } from '#src/windows/battlepass/battlepassTaskView.ts';
import { BattlepassWeekBtn } from '#src/windows/battlepass/battlepassWeekBtn.ts';

const WEEKS = [1, 2, 3, 4, 5];
/**
 * Track length. The fill node starts at -BAR / 2 = -380 with anchorX 0, so widening it extends the
 * bar to the right from the track's left end.
 */
const BAR = 760;
const TAB = { width: 206, height: 66 };

type WeekProps = NodeAttributes & { ref: Ref<BattlepassWeekBtn>; onClick: ReturnType<typeof call> };

/**
 * The incoming ref goes to the BattlepassWeekBtn component, not to the node that holds it. The
 * remaining props are spread after the 60 by 60 size, so a caller that passes width or height
 * overrides it on the outer node but not on the Press. The highlight and the pointer start hidden,
 * waiting for the component to show them.
 */
function Week({ ref: button, onClick, ...place }: WeekProps) {
  const parts = { num: ref(Label), activeSp: ref(Node), selectedSp: ref(Node), dueSp: ref(Node) };
  const size = { width: 60, height: 60 };
  return (
    <node {...size} {...place}>
      <BattlepassWeekBtn ref={button} {...parts} />
      <Press {...size} hover="kit/roundHover" onClick={onClick}>
        <FixedPicture path="kit/level" {...size} />
        <node ref={parts.selectedSp} active={false} width={84} height={84}>
          <Sprite picture={asset('picture', 'kit/roundHover')} tint={colors.value} />
        </node>
        <Text ref={parts.num} y={1} size={28} color={colors.title} outline={1.5} />
        <FixedPicture ref={parts.activeSp} active={false} path="kit/pointer" y={42} width={18} height={24} />
        <RedDot ref={parts.dueSp} />
      </Press>
    </node>
  );
}

export default () => {
  const view = ref(BattlepassTaskView);
  const parts = {
    dailyCtrl: ref(ListViewCtrl),
    progressBar: ref(Node),
    weeklylb: ref(Label),
    weeklyScoreLabel: ref(Label),
    weekNode: ref(Node),
  };
  // One ref per week, in WEEKS order. The array index is zero-based while onSelectNode receives
  // the week itself, so weeks[0] belongs to the button that sends '1'.
  const weeks = WEEKS.map(() => ref(BattlepassWeekBtn));
  // Week buttons are spread evenly from end to end: with five weeks and BAR 760 they stand at
  // -380, -190, 0, 190 and 380. The divisor is WEEKS.length - 1, so a list of a single week would
  // give 0 / 0 and no valid position. The tabs sit at -33 and -113, which leaves 14 between two
  // plates 66 high.
  return (
    <node name="bpPassTaskView">
      <FillsParent />
      <BattlepassTaskView ref={view} {...parts} weekChildren={weeks} />
      <node width={TAB.width}>
        <Widget left={10} top={24} />
        <ToggleGroup />
        <ToggleTab
          side
          isOn
          label={words_ch.l_passWeekTasks}
          y={-TAB.height / 2}
          onClick={call(view, 'onTabChanged', 'week')}
        >
          <node {...TAB}>
            <WarningDot warningType={UserDataWarningType.pbPassWeek} />
          </node>
        </ToggleTab>
        <ToggleTab
          side
          label={words_ch.l_passSeasonTasks}
          y={-TAB.height * 1.5 - 14}
          onClick={call(view, 'onTabChanged', 'season')}
        >
          <node {...TAB}>
            <WarningDot warningType={UserDataWarningType.pbPassSeason} />
          </node>
        </ToggleTab>
      </node>
      <node ref={parts.weekNode} name="weeks" height={72}>
        <Widget left={240} right={40} top={22} />
        <node width={140}>
          <Widget left={0} />
          <Text ref={parts.weeklylb} size={28} color={colors.title} outline={1.5} />
        </node>
        <node width={BAR} height={10}>
          <Widget left={180} />
          <Sprite picture={asset('picture', 'kit/track')} />
          <node ref={parts.progressBar} anchorX={0} x={-BAR / 2} height={8}>
            <Sprite picture={asset('picture', 'kit/barFill')} tint={colors.value} />
          </node>
          {WEEKS.map((week, i) => (
            <Week
              ref={weeks[i]}
              name={`week${week}`}
              x={(BAR * i) / (WEEKS.length - 1) - BAR / 2}
              onClick={call(view, 'onSelectNode', String(week))}
            />
          ))}
        </node>
        <node anchorX={1} width={0}>
          <Widget right={0} />
          <Text ref={parts.weeklyScoreLabel} anchorX={1} size={24} color={colors.soft} />
        </node>
      </node>
      <ScrollList ref={parts.dailyCtrl} list={{ itemHeight: 92, spacingy: 6 }}>
        <Widget left={230} right={16} top={94} bottom={12} />
      </ScrollList>
    </node>
  );
};
