/*
 * Puts sample sheets of controls into a full window with side tabs. The refs tie the parts
 * together: the Gallery receives the tabs and the sheets to show, along with the label above them
 * for its reports. Going back closes nothing; it calls the Gallery's onClick with the name 返回,
 * like a click on any other control.
 */
import { call, instantiate, Label, type Node, ref } from '#engine';
import { Backdrop, colors, FillsParent, FullWindow, SideTabs, Text } from '#kit';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { Choices } from '../widgets/choices.tsx';
import { Gallery } from '../widgets/gallery.ts';
import { Grid } from '../widgets/grid.tsx';
import { Marks } from '../widgets/marks.tsx';
import { Players } from '../widgets/players.tsx';
import { Rows } from '../widgets/rows.tsx';

function widgets() {
  const gallery = ref(Gallery);
  const tabs = ref(TabGroup);
  const said = ref(Label);
  const sheets = { 网格: Grid, 列表: Rows, 选择: Choices, 标记: Marks, 玩家: Players };
  return (
    <node width={1600} height={900}>
      <FillsParent />
      <Backdrop picture="popup/bg/bg" dim={0.35} />
      <FullWindow title="控件" onBack={call(gallery, 'onClick', '返回')} tabs={<SideTabs ref={tabs} />}>
        <Gallery ref={gallery} tabs={tabs} said={said} sheets={sheets} />
      </FullWindow>
      <Text name="said" ref={said} x={760} y={413} anchorX={1} size={22} color={colors.value} />
    </node>
  );
}

/** The game's lists, tabs and controls at work; what they report stands at the top. */
export const open = (parent: Node) => parent.addChild(instantiate(widgets()));
