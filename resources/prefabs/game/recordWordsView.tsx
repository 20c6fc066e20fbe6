/*
 * Builds the battle record window: a panel with a title, a close button, a grid of tabs and a
 * scrolling list. RecordWordsView gets refs to the list's controller, the tab container and the
 * content node, and the close button calls its clickHide. The window starts inactive.
 */
import { asset, call, InputBlocker, Layout, Node, type Ref, ref, Sprite, Widget } from '#engine';
import { CloseButton, colors, Rule, ScrollList, Text } from '#kit';
import { RecordWordsView } from '#src/battle/views/log/recordWordsView.ts';
import { words_ch } from '#src/shell/words.ts';
import { ListViewCtrl } from '#src/ui/lists/listViewCtrl.ts';

const WIDTH = 630;
/**
 * Five tabs of 108 with four gaps of 6 take 564, which just fits in 570; wider tabs or a sixth
 * column would not.
 */
const INSIDE = 570;
const TAB = { width: 108, height: 60 };

/** Ends above the hand and the toasts, so that one can play on while it is open, and read its last line. */
export default ({ ref: view = ref(RecordWordsView) }: { ref?: Ref<RecordWordsView> } = {}) => {
  // The view ref has a default because the close button needs it even when no caller passes one.
  const parts = { ctrl: ref(ListViewCtrl), tabContainer: ref(Node), content: ref(Node) };
  // The panel's x is half its width, 315, so its left edge falls on the origin of the content.
  // Tabs and list share a column, so a second row of tabs pushes the list down instead of covering
  // it.
  return (
    <node name="recordView" anchorX={0} y={173} active={false}>
      <Widget left={4} />
      <RecordWordsView ref={view} {...parts} />
      <node ref={parts.content} name="content">
        <node name="panel" x={WIDTH / 2} width={WIDTH} height={544}>
          <Sprite picture={asset('picture', 'battle/ui/record_bg')} />
          <InputBlocker />
          <Text y={225} text={words_ch.battle_record} size={30} color={colors.title} />
          <CloseButton name="closeRecord" x={264} y={225} silent={false} onClick={call(view, 'clickHide')} />
          <node y={191}>
            <Rule width={INSIDE} />
          </node>
          <node y={177} anchorY={1} width={INSIDE}>
            <Layout kind="column" spacing={10} align="center" fit="height" />
            <node ref={parts.tabContainer} name="tabs" width={INSIDE} height={TAB.height}>
              <Layout kind="grid" columns={5} cell={TAB} spacing={6} fit="height" />
            </node>
            <ScrollList ref={parts.ctrl} width={INSIDE} height={350} list={{ spacingy: 4 }} />
          </node>
        </node>
      </node>
    </node>
  );
};
