/*
 * Builds the activity window: side tabs, a background picture and an empty `content` node drawn
 * over it. ActivityCenterWin gets all three as refs and can change picture and content
 * independently.
 */
import { call, Mask, Node, ref, Sprite, Widget } from '#engine';
import { Cover, FullWindow, SideTabs } from '#kit';
import { words_ch } from '#src/shell/words.ts';
import { TabGroup } from '#src/ui/controls/tabGroup.ts';
import { RuntimeImg } from '#src/ui/runtime/runtimeImg.ts';
import { ActivityCenterWin } from '#src/windows/activity/activityCenterWin.ts';

/** Inside the panel's edge. */
const EDGE = 13;

export default () => {
  const win = ref(ActivityCenterWin);
  const parts = { tabGroup: ref(TabGroup), content: ref(Node), bg: ref(RuntimeImg) };
  // Made ahead because FullWindow takes the tabs as a prop and places them itself; the ref inside
  // still reaches the component through `parts`.
  const tabs = <SideTabs ref={parts.tabGroup} />;
  // The widget pins all four sides, so the scenery stretches with the window and stays 13 inside
  // it. The picture covers that area and may be larger, and the mask cuts off the excess.
  return (
    <FullWindow name="activityCenterWin" title={words_ch.lobby_activity} onBack={call(win, 'onClose')} tabs={tabs}>
      <ActivityCenterWin ref={win} {...parts} />
      <node name="scenery">
        <Widget left={EDGE} right={EDGE} top={EDGE} bottom={EDGE} />
        <Mask />
        <node>
          <Cover />
          <Sprite />
          <RuntimeImg ref={parts.bg} />
        </node>
      </node>
      <node ref={parts.content} name="content" />
    </FullWindow>
  );
};
