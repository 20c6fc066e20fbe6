/*
 * Shows a scrolling list, two bare rows, a row of sample items and a hero card on one page. The
 * buttons in the list report through a `Reporter`, which is given the text at the top left to
 * write to.
 */
import { call, instantiate, Label, Layout, type Node, ref } from '#engine';
import { Backdrop, colors, FillsParent, HeroView, ListRow, ScrollArea, SmallButton, Text } from '#kit';
import { Reporter } from '../reporter.ts';
import { SampleItems } from '../sampleItems.ts';

function panels() {
  const reporter = ref(Reporter);
  const said = ref(Label);
  // The text passed here is what tells one row's button from another's, as all thirty call the
  // same method.
  const click = (name: string) => call(reporter, 'onClick', name);
  // Thirty rows of 86 units need at least 2580, far more than the 400 the area is high, so the
  // list has to scroll. Index 1, the second row, is drawn as on. Names and ranks count from one:
  // the first button is `entry1`.
  return (
    <node width={1600} height={900}>
      <FillsParent />
      <Reporter ref={reporter} said={said} />
      <Backdrop picture="resruntime/popup/bg_lobby" dim={0.4} />
      <Text ref={said} x={-760} y={420} anchorX={0} text="还没有操作" size={24} color={colors.value} />

      <ScrollArea name="list" x={-440} y={180} width={640} height={400}>
        {Array.from({ length: 30 }, (_, i) => (
          <ListRow width={616} height={86} isOn={i === 1}>
            <Text x={-276} anchorX={0} text={`第 ${i + 1} 名`} size={22} color={colors.title} />
            <Text x={-90} anchorX={0} text="云游四海" />
            <SmallButton name={`entry${i + 1}`} x={220} label="查看" onClick={click(`第 ${i + 1} 名`)} />
          </ListRow>
        ))}
      </ScrollArea>

      <ListRow x={-533} y={-130} width={454} height={170} />
      <ListRow x={-435} y={-300} width={650} height={114} />

      <node x={280} y={20} width={680} height={118}>
        <Layout kind="row" spacing={32} />
        <SampleItems />
      </node>

      <HeroView x={36} y={-258} flags={{ heroId: 7 }} />
    </node>
  );
}

/** What windows are filled with: lists, rows, cards. */
export const open = (parent: Node) => parent.addChild(instantiate(panels()));
