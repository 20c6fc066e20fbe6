/*
 * Stacks a row of tabs, a story and a place for voice lines in one column whose height follows its
 * content. `SkinTexts` gets refs to the tabs, both pages and the story's labels, and works on them
 * from there. At first the story is active and the lines are not.
 */
import { Label, Layout, Node, type NodeAttributes, type Ref, ref } from '#engine';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { SkinTexts } from '#src/windows/collection/skins/skinTexts.ts';
import { colors } from './colors.ts';
import { TopTabs } from './tabs.tsx';
import { Text } from './text.tsx';

/** A skin's story and voice lines under two tabs. It hangs down from its place, as far as they reach. */
export function SkinTales({ ref: tales, width = 460, ...place }: NodeAttributes & { ref?: Ref<SkinTexts> }) {
  // `dubNode` gets no children here, only a column layout; `SkinTexts` has its ref and, as
  // `dubWidth`, the width to keep to.
  const parts = {
    tabGroup: ref(TabGroup),
    storyNode: ref(Node),
    storyTitle: ref(Label),
    story: ref(Label),
    dubNode: ref(Node),
  };
  // The tabs start at the left edge: a width of 460 puts them at -230.
  return (
    <node name="tales" anchorY={1} width={width} {...place}>
      <SkinTexts ref={tales} {...parts} dubWidth={width} />
      <Layout kind="column" spacing={16} fit="height" />
      <node width={width} height={40}>
        <TopTabs ref={parts.tabGroup} x={-width / 2} tabWidth={150} />
      </node>
      <node ref={parts.storyNode} name="story" width={width}>
        <Layout kind="column" spacing={10} align="start" fit="height" />
        <Text ref={parts.storyTitle} size={26} color={colors.title} addFontSize={2} />
        <Text ref={parts.story} width={width} box="grow" align="left" size={22} lineHeight={36} addFontSize={2} />
      </node>
      <node ref={parts.dubNode} name="lines" active={false} width={width}>
        <Layout kind="column" spacing={10} align="start" fit="height" />
      </node>
    </node>
  );
}
