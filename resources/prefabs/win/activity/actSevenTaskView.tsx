/*
 * Builds the task view: total score and a row for score steps on top, day toggles down the left
 * side and the task list beside them. ActSevenTaskView gets the two empty containers, the list
 * control and the score label.
 */
import { Label, Layout, Node, ref, ToggleGroup } from '#engine';
import { colors, FixedPicture, ScrollList, Text } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';
import { ActSevenTaskView } from '#src/windows/activity/actSevenTaskView.ts';

const SIZE = { width: 1300, height: 660 };

export default () => {
  const parts = {
    actSevenDayItem: ref(Node),
    actSevenNewBieItem: ref(Node),
    actTaskCtrl: ref(ListViewCtrl),
    lbScore: ref(Label),
  };
  // The toggles end at -552 + 75 = -477 and the list begins at 86 - 545 = -459, which leaves 18
  // between them. One task takes 94 + 12 = 106, so the list's height of 476 shows four and part of
  // a fifth. The score row has no spacing, so its steps touch.
  return (
    <node name="actSevenTaskView" y={-34} {...SIZE}>
      {/* Down to the frame: what the window is painted with would shine through beside it. */}
      <FixedPicture y={-10} width={1326} height={678} path="kit/note" />
      <ActSevenTaskView {...parts} />
      <node x={-572} y={254}>
        <Text text={words_ch.l_sevenDaysScore} y={28} size={20} color={colors.soft} />
        <Text ref={parts.lbScore} y={-10} size={44} color={colors.value} outline={2} />
      </node>
      <node ref={parts.actSevenNewBieItem} x={74} y={254} height={120}>
        <Layout kind="row" countScale fit="width" />
      </node>
      <node ref={parts.actSevenDayItem} x={-552} y={-74} width={150}>
        <ToggleGroup />
        <Layout kind="column" spacing={10} fit="height" />
      </node>
      <ScrollList
        ref={parts.actTaskCtrl}
        x={86}
        y={-74}
        width={1090}
        height={476}
        list={{ itemWidth: 1056, itemHeight: 94, spacingy: 12 }}
      />
    </node>
  );
};
